#include "engine/objects/missing.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/objects/world.h"
#include "engine/reflection/field_visitor.h"
#include "engine/reflection/named_types.h"

#include <stdexcept>
#include <thread>
#include <unordered_map>

namespace {

// `type` is that of the field, where the message can't name it: then what was used was a copy.
struct Missing : std::runtime_error {
    explicit Missing(const std::string& message, std::string type = "")
        : std::runtime_error(message), type(std::move(type)) {}
    std::string type;
};

const std::thread::id s_mainThread = std::this_thread::get_id();

void ShowFields(const Component& component, FieldVisitor& visitor) {
    const NamedType* type = NamedTypes::Components().Find(typeid(component));
    if (type) type->info().Show(dynamic_cast<const void*>(&component), visitor);
}

std::string NameOf(const Component& component) {
    return ReadableName(typeid(component)) + " of " + component.Object().Path();
}

// ---- whose field lies at an address

class PlaceSearch final : public FieldVisitor {
public:
    explicit PlaceSearch(const void* place) : _place(place) {}
    std::string found;

private:
    void Meet(const void* value, const ValueType&) override {
        if (value == _place) found = Place();
    }
    const void* _place;
};

std::string SearchTree(const SceneObject& object, PlaceSearch& search) {
    for (const Component* component : object.Components()) {
        ShowFields(*component, search);
        if (!search.found.empty()) return NameOf(*component);
    }
    for (const SceneObject* child : object.Children())
        if (std::string owner = SearchTree(*child, search); !owner.empty()) return owner;
    return {};
}

// "Till of shop:counter needs its _drawers[3].Lock", or nothing if no component has it among its authored fields.
std::string Need(const void* place) {
    if (std::this_thread::get_id() != s_mainThread || !World::Exists()) return {};
    PlaceSearch search(place);
    std::string owner;
    World::Get().ForEachRoot([&](const SceneObject& root) {
        if (owner.empty()) owner = SearchTree(root, search);
    });
    return owner.empty() ? "" : owner + " needs its " + search.found;
}

// ---- what a component lacks

class Gaps final : public FieldVisitor {
public:
    explicit Gaps(const std::string& type) : _type(type) {}
    std::string names;

private:
    void Meet(const void* value, const ValueType& type) override {
        const std::type_info* lacks = type.Lacks(value);
        if (lacks && ReadableName(*lacks) == _type) names += (names.empty() ? "" : ", ") + Place();
    }
    const std::string& _type;
};

// From "T* Ref<T>::Present() const [with T = {anonymous}::Till]".
std::string TypeIn(std::string function) {
    const std::string start = "T = ", unnamed = "{anonymous}::", constant = "const ";
    function.erase(0, function.find(start) + start.size());
    function.erase(std::min(function.find_first_of(";]"), function.size()));
    for (const std::string& part : {unnamed, constant})
        for (auto at = function.find(part); at != function.npos; at = function.find(part))
            function.erase(at, part.size());
    return function;
}

// What fails in every frame is told in the first.
void TellOnce(const std::string& text) {
    if (std::this_thread::get_id() != s_mainThread) return Report::Error(text);
    static std::unordered_map<std::string, long> s_lastFrames;
    const long frame = Clock::Exists() ? Clock::Get().Frame() : 0;
    if (s_lastFrames.size() > 1000) s_lastFrames.clear();
    const auto [last, isNew] = s_lastFrames.try_emplace(text, frame);
    const bool goesOn = !isNew && frame > 0 && frame - std::exchange(last->second, frame) <= 1;
    if (!goesOn) Report::Error(text);
}

}  // namespace

void ThrowUnset(const void* place, const char* function, bool wasSet) {
    const std::string type = TypeIn(function), need = Need(place), what = wasSet ? "is gone" : "isn't set";
    if (need.empty()) throw Missing("some " + type + " is needed, which " + what, type);
    throw Missing(need + ", which " + what);
}

void ThrowBeyondList(const void* place, std::size_t count, std::size_t index) {
    const std::string number = "[" + std::to_string(static_cast<std::ptrdiff_t>(index)) + "]";
    const std::string need = Need(place);
    throw Missing((need.empty() ? "a list's " : need) + number + ", but has " + std::to_string(count));
}

void ThrowLacking(const SceneObject& object, const char* function) {
    throw Missing(object.Path() + " needs its " + TypeIn(function) + ", which isn't there");
}

void ReportFailure(const Mortal* who, const char* moment) noexcept try {
    const auto* component = dynamic_cast<const Component*>(who);
    const auto* object = dynamic_cast<const SceneObject*>(who);
    std::string text = component ? NameOf(*component) : object ? object->Path() : "something";
    text += std::string(" failed while ") + moment + ": ";
    try {
        throw;
    } catch (const Missing& missing) {
        text += missing.what();
        if (!component || missing.type.empty()) return TellOnce(text);
        Gaps gaps(missing.type);
        ShowFields(*component, gaps);
        TellOnce(text + (gaps.names.empty() ? "" : "; it has no " + gaps.names));
    } catch (const std::exception& error) {
        TellOnce(text + error.what());
    } catch (...) {
        TellOnce(text + "it threw something");
    }
} catch (...) {  // there isn't even memory for a message
}
