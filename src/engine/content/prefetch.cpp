#include "engine/content/prefetch.h"

#include "engine/reflection/json.h"
#include "engine/reflection/target_path.h"

#include <set>

namespace {

void PrefetchAll(const Json& json, std::set<std::string>& known) {
    const auto follow = [&](const std::string& key) {
        if (!known.insert(key).second) return;
        if (const Asset<Json> tree = Assets::Get().Peek<Json>(key)) PrefetchAll(*tree, known);
    };
    if (const std::string* text = json.AsText()) {
        const auto slash = text->find('/');
        if (text->starts_with(TargetPath::PrefabMark))
            follow("prefabs/" + text->substr(TargetPath::PrefabMark.size()));
        else if (text->starts_with("skeletons/") || text->starts_with("clips/"))
            follow(*text);
        else if (slash != text->npos && slash > 0 && text->front() != '.' && known.insert(*text).second)
            Assets::Get().Prefetch(*text);
    } else if (const Json::List* list = json.AsList()) {
        for (const Json& element : *list) PrefetchAll(element, known);
    } else if (const Json::Object* members = json.AsObject()) {
        for (const auto& [name, value] : *members) {
            const std::string* prefab = name == "prefab" ? value.AsText() : nullptr;
            if (prefab)
                follow("prefabs/" + *prefab);
            else
                PrefetchAll(value, known);
        }
    }
}

}  // namespace

void PrefetchFilesOf(Asset<Json> tree) {
    Assets::Get().DoInBackground([tree = std::move(tree)] {
        std::set<std::string> known;
        PrefetchAll(*tree, known);
    });
}
