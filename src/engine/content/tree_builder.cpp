#include "engine/content/tree_builder.h"

#include "engine/base/content_errors.h"
#include "engine/content/prefabs.h"
#include "engine/reflection/field_types.h"
#include "engine/reflection/named_types.h"
#include "engine/reflection/reading.h"
#include "engine/reflection/target_path.h"

#include <algorithm>
#include <cstdlib>

namespace {

constexpr int DeepestPrefab = 16;

SceneObject* ChildNamed(const std::vector<SceneObject*>& children, std::string_view name) {
    const auto find = [&](std::string_view wanted, int toSkip) -> SceneObject* {
        for (SceneObject* child : children)
            if (child->Name() == wanted && toSkip-- == 0) return child;
        return nullptr;
    };
    if (SceneObject* exact = find(name, 0)) return exact;
    const int index = TakeIndex(name);
    return find(name, index);
}

constexpr std::string_view SceneMark = "{scene}";

void NameAfter(const std::string& scene, Json& json) {
    if (const std::string* text = json.AsText()) {
        const auto at = text->find(SceneMark);
        if (at != text->npos) json = std::string(*text).replace(at, SceneMark.size(), scene);
    } else if (Json::List* list = json.AsList()) {
        for (Json& element : *list) NameAfter(scene, element);
    } else if (Json::Object* members = json.AsObject()) {
        for (auto& [name, value] : *members) NameAfter(scene, value);
    }
}

}  // namespace

// Complaints name the file, the object and the component; paths start at the object or at the file's top.
class TreeBuilder::PlaceReading final : public Reading {
public:
    PlaceReading(const SceneObject& object, std::string component, const Source& source)
        : _object(object), _component(std::move(component)), _source(source) {}

    SceneObject* FindObject(std::string_view path) override {
        if (path.starts_with(TargetPath::PrefabMark))
            return Prefabs::Get().Find(std::string(path.substr(TargetPath::PrefabMark.size())));
        const SceneObject* at = &_object;
        bool isAtRoots = false;
        if (path.starts_with('/')) {
            at = _source.top;
            isAtRoots = !at;
            path.remove_prefix(1);
        }
        while (!path.empty()) {
            const std::string_view step = path.substr(0, path.find('/'));
            path.remove_prefix(std::min(path.size(), step.size() + 1));
            if (step == ".") continue;
            if (step == "..") {
                if (isAtRoots) return nullptr;
                at = at->Parent();
                isAtRoots = !at;
                continue;
            }
            at = ChildNamed(isAtRoots ? _object.GetScene().Roots() : at->Children(), step);
            isAtRoots = false;
            if (!at) return nullptr;
        }
        return const_cast<SceneObject*>(at);
    }

protected:
    void Tell(const std::string& place, const std::string& problem) override {
        std::string where = _source.file + ": " + _object.Path();
        if (!_component.empty()) where += ": " + _component;
        if (!place.empty()) where += (_component.empty() ? ": " : ".") + place;
        Report::ContentError(where + ": " + problem);
    }

private:
    const SceneObject& _object;
    std::string _component;
    const Source& _source;
};

SceneObject& TreeBuilder::Add(const Json& json, SceneObject* parent) {
    SceneObject& object = parent ? World::Get().Create("object", parent) : World::Get().Create("object", _scene);
    Apply(object, json, _source);
    return object;
}

SceneObject& TreeBuilder::AddPrefab(const Json& json) {
    SceneObject& object = World::Get().Create("object", _scene);
    _source.top = &object;
    Apply(object, json, _source);
    return object;
}

void TreeBuilder::Apply(SceneObject& object, const Json& json, const Source& source) {
    using reflection::TypeOf;
    PlaceReading reading(object, "", source);
    const Json::Object* members = json.AsObject();
    if (!members) return reading.Misfit(std::string("this must be an object, not ") + json.KindName());

    if (const Json* prefab = json.Find("prefab")) ApplyPrefab(object, *prefab, source);
    for (const auto& [name, value] : *members) {
        const Reading::Inside inside(reading, name);
        const auto read = [&, &value = value](auto present) {
            TypeOf<decltype(present)>().Read(&present, value, reading);
            return present;
        };
        if (name == "name")
            object.SetName(read(object.Name()));
        else if (name == "tag")
            object.SetTag(read(object.Tag()));
        else if (name == "active")
            object.SetActive(read(object.IsActive()));
        else if (name == "at")
            object.SetLocalPosition(read(object.LocalPosition()));
        else if (name == "angle")
            object.SetLocalAngle(read(object.LocalAngle()));
        else if (name == "scale" && !value.AsList())
            object.SetLocalScale(Vec3(1, 1, 1) * read(1.0f));
        else if (name == "scale")
            object.SetLocalScale(read(object.LocalScale()));
        else if (name == "components")
            ApplyComponents(object, value, source);
        else if (name == "children")
            ApplyChildren(object, value, source);
        else if (name == "overrides")
            ApplyOverrides(object, value, source);
        else if (name != "prefab")
            reading.Misfit("objects have no such member" +
                           NearestName(name, {"name", "tag", "active", "at", "angle", "scale", "components", "children",
                                              "overrides", "prefab"}));
    }
}

void TreeBuilder::ApplyPrefab(SceneObject& object, const Json& key, const Source& source) {
    PlaceReading reading(object, "", source);
    const Reading::Inside inside(reading, "prefab");
    std::string name;
    reflection::TypeOf<std::string>().Read(&name, key, reading);
    if (name.empty()) return;

    int depth = 0;
    for (const Source* user = &source; user; user = user->user) ++depth;
    if (depth > DeepestPrefab) return reading.Misfit("'" + name + "' holds itself");
    std::string problem;
    const Asset<Json> text = Assets::Get().Load<Json>("prefabs/" + name, problem);
    if (!text) return reading.Misfit(problem.empty() ? "'" + name + "' can't be used" : problem);
    _texts.push_back(text);
    _prefabs.push_back(std::make_unique<Source>(Source{"prefabs/" + name + ".json", &object, &source}));
    if (object.Parent()) return Apply(object, *text, *_prefabs.back());
    _frames.push_back(std::make_unique<Json>(*text));
    NameAfter(_scene.Name(), *_frames.back());
    Apply(object, *_frames.back(), *_prefabs.back());
}

void TreeBuilder::ApplyOverrides(SceneObject& object, const Json& overrides, const Source& source) {
    PlaceReading reading(object, "", source);
    const Reading::Inside inside(reading, "overrides");
    const Json::Object* members = overrides.AsObject();
    if (!members) return reading.Misfit("this must be an object with the paths of children");
    for (const auto& [path, changes] : *members) {
        if (SceneObject* child = reading.FindObject(path))
            Apply(*child, changes, source);
        else
            reading.Misfit("nothing lies at '" + path + "'");
    }
}

void TreeBuilder::ApplyComponents(SceneObject& object, const Json& components, const Source& source) {
    PlaceReading reading(object, "", source);
    const Reading::Inside inside(reading, "components");
    const Json::List* list = components.AsList();
    if (!list) return reading.Misfit("this must be a list");

    std::vector<Component*> present = object.Components();
    for (const Json& json : *list) {
        const Reading::Inside element(reading, static_cast<int>(&json - list->data()));
        const Json* name = json.Find("type");
        if (!name || !name->AsText()) {
            reading.Misfit("this must be an object that says its \"type\"");
            continue;
        }
        std::string problem;
        const NamedType* type = NamedTypes::Components().Find(*name->AsText(), *json.AsObject(), problem);
        if (!type) {
            reading.Misfit(problem);
            continue;
        }
        const auto same =
            std::find_if(present.begin(), present.end(), [&](Component* c) { return c && typeid(*c) == *type->type; });
        Component* component = same == present.end() ? nullptr : std::exchange(*same, nullptr);
        if (!component)
            component = &object.AddComponent(std::unique_ptr<Component>(static_cast<Component*>(type->create())));
        _fields.push_back({component, json.AsObject(), &source});
    }
}

void TreeBuilder::ApplyChildren(SceneObject& object, const Json& children, const Source& source) {
    const Json::List* list = children.AsList();
    if (!list) {
        PlaceReading reading(object, "", source);
        const Reading::Inside inside(reading, "children");
        return reading.Misfit("this must be a list");
    }
    for (const Json& child : *list)
        if (child.Find("grid"))
            AddGrid(object, child, source);
        else
            Apply(World::Get().Create("object", &object), child, source);
}

void TreeBuilder::AddGrid(SceneObject& parent, const Json& child, const Source& source) {
    constexpr float Most = 100;
    PlaceReading reading(parent, "", source);
    const auto read = [&](const char* name, auto value) {
        const Reading::Inside inside(reading, name);
        if (const Json* json = child.Find(name)) reflection::TypeOf<decltype(value)>().Read(&value, *json, reading);
        return value;
    };
    const Vec2 size = read("grid", Vec2{}), step = read("step", Vec2{});
    const auto names = read("names", std::string("1"));
    if (!(size.x >= 1 && size.y >= 1 && size.x <= Most && size.y <= Most))
        return reading.Misfit("a grid has columns and rows, at most 100 of each");

    Json::Object members = *child.AsObject();
    std::erase_if(members, [](const Json::Member& member) {
        return member.first == "grid" || member.first == "step" || member.first == "names" || member.first == "name";
    });
    const Json& cell = *_frames.emplace_back(std::make_unique<Json>(std::move(members)));
    const std::string name = names.substr(0, names.find_last_not_of("0123456789") + 1);
    const int first = std::atoi(names.c_str() + name.size());
    const int columns = static_cast<int>(size.x), rows = static_cast<int>(size.y);
    for (int i = 0; i < columns * rows; ++i) {
        const int column = i % columns, row = i / columns;
        SceneObject& object = World::Get().Create("object", &parent);
        Apply(object, cell, source);
        object.SetName(name.size() == 1 ? static_cast<char>(name[0] + column) + std::to_string(first + row)
                                        : name + std::to_string(first + i));
        const Vec2 fromMiddle{static_cast<float>(2 * column - columns + 1) / 2,
                              static_cast<float>(rows - 1 - 2 * row) / 2};
        object.SetLocalPosition(object.LocalPosition() + Vec3(fromMiddle.x * step.x, fromMiddle.y * step.y));
    }
}

bool TreeBuilder::ReadFields(std::size_t atMost) {
    for (; _readFields < _fields.size() && atMost > 0; ++_readFields, --atMost) ReadFieldsOf(_fields[_readFields]);
    return _readFields == _fields.size();
}

bool TreeBuilder::ShareField(std::string_view name, FindOther find) {
    s_sharedField = name;
    s_findOther = find;
    return true;
}

void TreeBuilder::ReadFieldsOf(const Fields& fields) {
    Component& component = *fields.component;
    const NamedType* type = NamedTypes::Components().Find(typeid(component));
    PlaceReading reading(component.Object(), type->name, *fields.source);
    for (const Json::Member& member : *fields.members) {
        if (member.first == "enabled") {
            bool isEnabled = component.IsEnabled();
            const Reading::Inside inside(reading, member.first);
            reflection::TypeOf<bool>().Read(&isEnabled, member.second, reading);
            component.SetEnabled(isEnabled);
        } else if (member.first != "type") {
            void* part = dynamic_cast<void*>(&component);
            const bool isOthers = member.first == s_sharedField && !type->info().FindField(member.first, part);
            Component* other = isOthers ? s_findOther(component) : nullptr;
            const ClassInfo& info = other ? NamedTypes::Components().Find(typeid(*other))->info() : type->info();
            info.ReadMember(dynamic_cast<void*>(other ? other : &component), member, reading);
        }
    }
}
