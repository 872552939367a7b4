#include "engine/reflection/bound_event.h"

#include "engine/objects/missing.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/field_types.h"
#include "engine/reflection/named_types.h"
#include "engine/reflection/reading.h"
#include "engine/reflection/target_path.h"

namespace {

const ClassInfo& InfoOf(const Mortal& target) {
    if (dynamic_cast<const SceneObject*>(&target)) return reflection::ClassOf<SceneObject>();
    const NamedType* type = NamedTypes::Components().Find(typeid(target));
    return type ? type->info() : reflection::ClassOf<Component>();
}

const Method* FindMethod(Mortal& target, std::string_view name, void** self = nullptr) {
    void* object = dynamic_cast<void*>(&target);
    const Method* method = InfoOf(target).FindMethod(name, object);
    if (self) *self = object;
    return method;
}

class Conversion final : public Reading {
public:
    bool fits = true;

private:
    void Tell(const std::string&, const std::string&) override { fits = false; }
};

std::shared_ptr<void> Convert(const Argument& from, const void* value, const Argument& to) {
    std::shared_ptr<void> converted = to.create();
    Conversion conversion;
    if (from.type && to.type) to.type().Read(converted.get(), from.type().Write(value), conversion);
    return from.type && to.type && conversion.fits ? converted : nullptr;
}

}  // namespace

// ---- calling

SceneObject* BoundCall::Object() const {
    if (auto* component = dynamic_cast<Component*>(target.Get())) return &component->Object();
    return dynamic_cast<SceneObject*>(target.Get());
}

void BoundCalls::SetCalls(std::vector<BoundCall> calls) {
    _calls = std::make_shared<std::vector<BoundCall>>(std::move(calls));
}

void BoundCalls::Raise(const std::vector<BoundCall>& calls, const void* ownValue) {
    for (const BoundCall& call : calls) try {
            void* self = nullptr;
            if (!call.target) continue;
            FindMethod(*call.target, call.method->name, &self);
            std::shared_ptr<void> argument = call.argument;
            if (call.own) argument = Convert(*call.own, ownValue, *call.method->argument);
            if (!call.own || argument) call.method->call(self, argument ? argument.get() : ownValue);
        } catch (...) {
            ReportFailure(call.target.Get(), "hearing of an event");
        }
}

// ---- reading

void BoundEventType::Read(void* value, const Json& json, Reading& reading) const {
    const Json::List* list = json.AsList();
    if (!list) return reading.Misfit("this must be a list of calls");
    std::vector<BoundCall> calls;
    for (const Json& call : *list) {
        const Reading::Inside inside(reading, static_cast<int>(&call - list->data()));
        if (auto bound = Bind(call, reading)) calls.push_back(std::move(*bound));
    }
    _calls(value).SetCalls(std::move(calls));
}

std::optional<BoundCall> BoundEventType::Bind(const Json& json, Reading& reading) const {
    const Json::Object* members = json.AsObject();
    std::string path, name;
    const Json* fixed = nullptr;
    if (!members || !json.Find("method")) {
        reading.Misfit("this must be an object with \"target\" and \"method\"");
        return std::nullopt;
    }
    for (const auto& [member, value] : *members) {
        const Reading::Inside inside(reading, member);
        if (member == "target")
            reflection::TypeOf<std::string>().Read(&path, value, reading);
        else if (member == "method")
            reflection::TypeOf<std::string>().Read(&name, value, reading);
        else if (member == "argument")
            fixed = &value;
        else
            reading.Misfit("calls have only \"target\", \"method\" and \"argument\"");
    }
    if (name.empty()) return std::nullopt;

    const TargetPath place(path);
    SceneObject* object = reading.FindObject(place.object);
    if (!object) {
        reading.Misfit("nothing lies at '" + path + "'");
        return std::nullopt;
    }
    const Reading::Inside inside(reading, "method");
    std::vector<std::string_view> known;
    Mortal* target = FindTarget(*object, place, name, known);
    if (!target) {
        reading.Misfit((path.empty() ? "this object" : "'" + path + "'") + " has no method '" + name + "'" +
                       NearestName(name, known));
        return std::nullopt;
    }
    BoundCall call{target, FindMethod(*target, name), {}};
    return SetArgument(call, fixed, reading) ? std::optional(std::move(call)) : std::nullopt;
}

// The object itself or, in order, the first of its components that has the method.
Mortal* BoundEventType::FindTarget(SceneObject& object, const TargetPath& place, const std::string& method,
                                   std::vector<std::string_view>& known) {
    std::vector<Mortal*> candidates;
    if (place.component.empty()) candidates.push_back(&object);
    for (Component* component : object.Components())
        if (place.IsNamed(*component)) candidates.push_back(component);
    int toSkip = place.index;
    for (Mortal* candidate : candidates) {
        const auto names = InfoOf(*candidate).MethodNames();
        known.insert(known.end(), names.begin(), names.end());
        if (FindMethod(*candidate, method) && toSkip-- == 0) return candidate;
    }
    return nullptr;
}

bool BoundEventType::SetArgument(BoundCall& call, const Json* fixed, Reading& reading) const {
    const Argument* wanted = call.method->argument;
    const auto refuse = [&](const std::string& why) {
        reading.Misfit("'" + std::string(call.method->name) + "' " + why);
        return false;
    };
    if (!call.method->call) return refuse("takes more than one argument");
    if (!wanted) return fixed && !fixed->IsNull() ? refuse("takes no argument") : true;
    if (fixed) {
        if (!wanted->type) return refuse("takes an argument that no scene can give");
        call.argument = wanted->create();
        wanted->type().Read(call.argument.get(), *fixed, reading);
        return true;
    }
    if (_own && *_own->typeInfo == *wanted->typeInfo) return true;
    if (_own && _own->type && Convert(*_own, _own->create().get(), *wanted)) {
        call.own = _own;
        return true;
    }
    if (wanted->type) return refuse("needs an \"argument\"");
    call.argument = wanted->create();  // such as a callback that nobody waits for
    return true;
}

Json BoundEventType::Write(const void*) const { return {}; }

void BoundEventType::Copy(void* to, const void* from, const Twins& twins) const {
    std::vector<BoundCall> calls = _calls(const_cast<void*>(from)).Calls();
    for (BoundCall& call : calls) {
        if (call.target) call.target = twins.TwinOf(call.target.Get());
        if (!call.argument || !call.method->argument->type) continue;
        const std::shared_ptr<void> original = std::exchange(call.argument, call.method->argument->create());
        call.method->argument->type().Copy(call.argument.get(), original.get(), twins);
    }
    _calls(to).SetCalls(std::move(calls));
}
