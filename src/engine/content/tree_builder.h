#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/world.h"
#include "engine/reflection/json.h"

// Builds trees of objects from their JSON, asleep. First come all objects and components, then the fields,
// so that a reference finds its target wherever it stands. Whatever is wrong is reported with its place,
// and the rest is built all the same.
//
//   { "name", "tag", "active", "at": [x, y, z], "angle", "scale": 1 or [x, y, z],
//     "prefab": "slots/slot", "overrides": { "child/path": {…what differs…} },
//     "components": [ { "type", "enabled", …fields… } ], "children": [ … ] }
//
// A child with a grid stands for as many alike, row by row from the upper left, with their middle at its place:
//
//   { "grid": [6, 5], "step": [92, 92], "names": "tile_1", "prefab": … }   tile_1, tile_2… tile_30
//                                       "names": "a1"                      a1, b1… f5
//
// In a prefab that is a root of a scene "{scene}" stands for the scene's name.
//
// What an object says itself comes on top of its prefab; a component named again is changed, not added.
class TreeBuilder {
public:
    TreeBuilder(Scene& scene, std::string file) : _scene(scene), _source{std::move(file), nullptr, nullptr} {}

    SceneObject& Add(const Json& json, SceneObject* parent = nullptr);  // null: a root of the scene
    SceneObject& AddPrefab(const Json& json);  // a root, too; paths that begin with "/" start at its children
    bool ReadFields(std::size_t atMost = -1);  // of so many components; true when all are done

    // Some components may be written as one with another that they can't do without. That is found or made when its
    // field is read. Null: they have none.
    using FindOther = Component* (*)(Component& written);
    static bool ShareField(std::string_view name, FindOther find);

private:
    // What paths and messages depend on: the file, and for a prefab the object that it became.
    struct Source {
        std::string file;
        SceneObject* top;
        const Source* user;
    };
    struct Fields {
        Component* component;
        const Json::Object* members;
        const Source* source;
    };
    class PlaceReading;

    void Apply(SceneObject& object, const Json& json, const Source& source);
    void ApplyPrefab(SceneObject& object, const Json& key, const Source& source);
    void ApplyOverrides(SceneObject& object, const Json& overrides, const Source& source);
    void ApplyComponents(SceneObject& object, const Json& components, const Source& source);
    void ApplyChildren(SceneObject& object, const Json& children, const Source& source);
    void AddGrid(SceneObject& parent, const Json& child, const Source& source);
    static void ReadFieldsOf(const Fields& fields);

    inline static std::string_view s_sharedField;
    inline static FindOther s_findOther = nullptr;

    Scene& _scene;
    Source _source;
    std::vector<std::unique_ptr<Source>> _prefabs;
    std::vector<Asset<Json>> _texts;             // the prefabs' texts, which _fields points into
    std::vector<std::unique_ptr<Json>> _frames;  // likewise, of the prefabs that are roots, and what fills grids
    std::vector<Fields> _fields;
    std::size_t _readFields = 0;
};
