#include "engine/content/prefabs.h"

#include "engine/base/content_errors.h"
#include "engine/content/prefetch.h"
#include "engine/content/tree_builder.h"

SceneObject* Prefabs::Find(const std::string& key) {
    std::string problem;
    SceneObject* pattern = Find(key, problem);
    if (!problem.empty()) Report::ContentError(problem);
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

// What is wrong with it is told to those who ask for it.
Routine Prefabs::Prepare(std::string key) {
    constexpr std::size_t ComponentsPerFrame = 50;
    const auto text = Assets::Get().LoadInBackground<Json>("prefabs/" + key);
    while (!text.IsDone()) co_await NextFrame();
    const Asset<Json> json = Assets::Get().Peek<Json>("prefabs/" + key);
    if (!json || _patterns[key]) co_return;
    PrefetchFilesOf(json);
    do co_await NextFrame();
    while (Assets::Get().IsBusy());

    struct Unfinished {  // whoever waits may be switched off
        Ref<SceneObject> pattern;
        ~Unfinished() {
            if (pattern) World::Get().DestroyNow(*pattern);
        }
    };
    TreeBuilder builder(World::Get().Workshop(), "prefabs/" + key + ".json");
    Unfinished tree{builder.AddPrefab(*json)};
    while (!builder.ReadFields(ComponentsPerFrame)) co_await NextFrame();
    if (!_patterns[key]) _patterns[key] = std::exchange(tree.pattern, nullptr);  // else somebody couldn't wait
}
