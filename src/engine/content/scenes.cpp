#include "engine/content/scenes.h"

#include "engine/assets/assets.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"

#include <algorithm>

Scene* Scenes::Load(const std::string& name) {
    const Asset<Json> json = Assets::Get().Load<Json>("scenes/" + name);
    if (!json) return nullptr;
    Scene& scene = World::Get().AddScene(name);
    TreeBuilder builder(scene, "scenes/" + name + ".json");
    if (const Json::List* roots = json->AsList())
        for (const Json& root : *roots) builder.Add(root, nullptr);
    else
        builder.Add(*json, nullptr);
    builder.ReadFields();
    World::Get().Wake(scene);
    return &scene;
}
