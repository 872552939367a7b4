#include "engine/content/prefabs.h"

#include "engine/base/report.h"
#include "engine/content/tree_builder.h"

SceneObject* Prefabs::Find(const std::string& key) {
    std::string problem;
    SceneObject* pattern = Find(key, problem);
    if (!problem.empty()) Report::Error(problem);
    return pattern;
}

SceneObject* Prefabs::Find(const std::string& key, std::string& problem) {
    Ref<SceneObject>& pattern = _patterns[key];
    if (pattern) return pattern.Get();
    const Asset<Json> json = Assets::Get().Load<Json>("prefabs/" + key, problem);
    if (!json) return nullptr;
    TreeBuilder builder(World::Get().Workshop(), "prefabs/" + key + ".json");
    pattern = builder.AddPrefab(*json);  // before its fields are read: one of them may ask for it
    builder.ReadFields();
    return pattern.Get();
}
