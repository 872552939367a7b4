#include "engine/assets/assets.h"
#include "engine/base/report.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "engine/content/strings.h"
#include "engine/engine.h"
#include "engine/reflection/json.h"
#include "engine/sound/audio_clip.h"
#include "engine/video/video_clip.h"
#include "interface/bbt_controller.h"
#include "story/dialogues/runtime_dialogue.h"
#include "tests/driver/scenes_with.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>

namespace {

using Steps = std::set<std::pair<std::string, std::string>>;  // each with its first word

// Of a scene or prefab, and of all that it is put together from.
void FindSteps(const Json& json, Steps& steps, std::set<std::string>& prefabs) {
    if (const Json::List* parts = json.AsList())
        for (const Json& part : *parts) FindSteps(part, steps, prefabs);
    if (!json.AsObject()) return;
    for (const auto& [name, value] : *json.AsObject()) {
        FindSteps(value, steps, prefabs);
        const std::string* word = value.AsText();
        if (word) steps.emplace(name, *word);
        if (word && name == "prefab" && prefabs.insert(*word).second)
            if (const auto prefab = Assets::Get().Load<Json>("prefabs/" + *word)) FindSteps(*prefab, steps, prefabs);
    }
}

}  // namespace

// Whatever is authored in content/ can be read without a complaint.
TEST(AuthoredContent, EverySceneListAndPrefabIsSound) {
    Engine engine;
    const Report::Capture reports;
    for (const std::string& key : Assets::Get().KeysOf("scenes")) {
        const auto loading = Scenes::Get().LoadInBackground(key.substr(key.find('/') + 1));
        while (!loading->IsReady()) engine.Frame(0.02f);
    }
    for (const auto& root : Assets::Get().Roots()) {
        std::error_code ignored;
        for (const auto& file : std::filesystem::directory_iterator(root, ignored)) {
            const std::string key = file.path().stem().string();
            const auto list = file.path().extension() == ".json" ? Assets::Get().Load<Json>(key) : nullptr;
            if (list && list->Find("type")) Assets::Get().Load<Record>(key);
        }
        const auto folder = root / "prefabs";
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder, ignored))
            if (file.path().extension() == ".json") {
                const auto key = std::filesystem::relative(file.path(), folder).replace_extension().string();
                // A puzzle inside a place may name what lies around it there, where it has just been read.
                const auto uses = UsesOf(key);
                if (key.starts_with("interactives/") && std::ranges::count(uses, key, &UsedPrefab::prefab)) continue;
                Prefabs::Get().Find(key);
            }
    }
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
}

TEST(AuthoredContent, EverySoundAndFilmCanBePlayed) {
    Engine engine;
    const Report::Capture reports;
    for (const char* folder : {"sound", "sound/places", "sound/music"})
        for (const std::string& key : Assets::Get().KeysOf(folder))
            EXPECT_TRUE(Assets::Get().Load<AudioClip>(key)) << key;
    for (const std::string& key : Assets::Get().KeysOf("video")) EXPECT_TRUE(Assets::Get().Load<VideoClip>(key)) << key;
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
}

// Of two texts with one name players would see only the second.
TEST(AuthoredContent, NoTextHasTheNameOfAnother) {
    const Engine engine;
    for (const auto& root : Assets::Get().Roots()) {
        std::error_code ignored;
        for (const auto& file : std::filesystem::recursive_directory_iterator(root / "strings", ignored)) {
            if (file.path().extension() != ".json") continue;
            std::ifstream stream(file.path());
            std::string error;
            const Json table = Json::Parse(std::string(std::istreambuf_iterator<char>(stream), {}), error);
            ASSERT_TRUE(table.AsObject()) << file.path() << ": " << error;
            std::set<std::string> names;
            for (const auto& [name, text] : *table.AsObject())
                EXPECT_TRUE(names.insert(std::string(name)).second) << file.path() << ": " << name;
        }
    }
}

TEST(AuthoredContent, WhatIsSaidInAPlaceHasItsWords) {
    const Engine engine;
    for (const std::string& key : Assets::Get().KeysOf("scenes")) {
        const std::string scene = key.substr(key.find('/') + 1);
        Steps steps;
        std::set<std::string> prefabs = {"game_systems"};
        FindSteps(*Assets::Get().Load<Json>(key), steps, prefabs);
        std::vector<std::string> remarks = BbtController::BbtTables();
        remarks.push_back(scene.starts_with("mg_") ? "games/" + scene.substr(3) : "places/" + scene);
        const auto talks = GetDialoguesFromDirectory(scene);
        const auto isIn = [](const std::string& word) {
            return [&word](const std::string& table) { return Strings::Get().Has(table, word); };
        };
        for (const auto& [step, word] : steps) {
            const bool isThere = step == "SHOWBBT"             ? std::ranges::any_of(remarks, isIn(word))
                                 : step == "SHOWNEWGLOBALTASK" ? isIn(word)("GlobalTasks")
                                                               : step != "STARTDIALOGUE" || talks.contains(word);
            EXPECT_TRUE(isThere) << scene << ": " << step << " " << word;
        }
    }
}
