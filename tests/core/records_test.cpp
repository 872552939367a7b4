#include "core/build_data.h"
#include "core/editions.h"
#include "core/localization.h"
#include "core/mini_back_storage.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

namespace {

class RecordsTest : public testing::Test {
protected:
    RecordsTest() { Assets::Get().AddRoot(_folder); }
    ~RecordsTest() override { std::filesystem::remove_all(_folder); }

    void Put(const std::string& file, const std::string& text) { files::Write(_folder / file, text); }
    SceneObject& Build(const std::string& text) {
        std::string problem;
        _json = Json::Parse(text, problem);
        Scene& scene = World::Get().AddScene("scene");
        TreeBuilder builder(scene, "scene.json");
        SceneObject& object = builder.Add(_json, nullptr);
        builder.ReadFields();
        World::Get().Wake(scene);
        return object;
    }

    const std::filesystem::path _folder = OwnFolder("records_test");
    Engine _engine;
    Json _json;
    Report::Capture _reports;
};

TEST_F(RecordsTest, HideAndShowObjectsByEdition) {
    Put("EditionConfig.json", R"({"type": "EditionConfig", "_currentEdition": "StandardEdition"})");
    const SceneObject& menu = Build(R"({"name": "menu", "components": [
        {"type": "EditionDependencyManager", "_editionTypesToHideIn": ["StandardEdition"],
         "_hideObjects": ["extras", null], "_showObjects": ["offer"]},
        {"type": "EditionDependencyManager", "_editionTypesToHideIn": ["Port"], "_hideObjects": ["play"]}],
        "children": [{"name": "extras"}, {"name": "offer", "active": false}, {"name": "play"},
            {"name": "bonus", "components": [{"type": "EditionDependency",
                "_editionTypesToHideIn": ["Port", "StandardEdition"]}]}]})");
    EXPECT_FALSE(EditionManager::IsBonusContentAvailable());
    for (const auto& [name, isShown] : {std::pair("extras", false), {"offer", true}, {"play", true}, {"bonus", false}})
        EXPECT_EQ(menu.FindChild(name)->IsActive(), isShown) << name;
    EXPECT_TRUE(_reports.Has("HideObject: 1 is null."));
}

TEST_F(RecordsTest, GiveDefaultsWhenTheyAreMissing) {
    Put("EditionConfig.json", "{");
    Put("BuildData.json", "{");
    EXPECT_EQ(EditionManager::CurrentEdition(), EditionType::StandardEdition);
    EXPECT_EQ(BuildData::Instance().BuildNumber, "0");
    EXPECT_TRUE(_reports.Has("EditionConfig.json"));
}

TEST_F(RecordsTest, ShowLocationsInSmall) {
    Build(R"({"name": "store", "components": [{"type": "MiniBackStorage"}]})");
    for (const char* place : {"rm_quay", "rm_sea_cave", "rm_toy_loft"})
        EXPECT_TRUE(MiniBackStorage::Instance->GetMiniBackImage(place)) << place;
    EXPECT_EQ(_reports.Lines(), std::vector<std::string>());
    EXPECT_FALSE(MiniBackStorage::Instance->GetMiniBackImage("rm_attic"));
    EXPECT_TRUE(_reports.Has("Location rm_attic does not exist, check location name."));
}

TEST_F(RecordsTest, ShowOtherPicturesOfLocationsIfTheyAreListed) {
    Put("Minibacks.json", R"({"type": "MiniBackStorageContainer",
                              "Minibacks": {"rm_quay": "art/workshop/card", "rm_workshop": null}})");
    Build(R"({"name": "store", "components": [{"type": "MiniBackStorage", "_container": "Minibacks"}]})");
    const auto picture = [](const char* place) { return MiniBackStorage::Instance->GetMiniBackImage(place); };
    EXPECT_EQ(picture("rm_quay"), Assets::Get().Load<Sprite>("art/workshop/card"));
    EXPECT_TRUE(picture("rm_toy_loft")) << "it isn't listed";
    EXPECT_EQ(_reports.Lines(), std::vector<std::string>());
    EXPECT_FALSE(picture("rm_workshop"));
    EXPECT_TRUE(_reports.Has("Location rm_workshop exists in MiniBackStorage, but value is null"));
}

TEST_F(RecordsTest, TextsAreLookedUpInTheirTable) {
    Put("strings/en/Menu.json", R"({"quit": "Leave"})");
    Put("strings/en/Notes.json", R"({"letter": "Dear Ines"})");
    EXPECT_EQ(LocalizationController::GetLocalizedString("Menu", "quit"), "Leave");
    EXPECT_EQ(LocalizationController::GetLocalizedString("Menu", "letter"), "NOT FOUND!");
    EXPECT_EQ(LocalizationController::GetLocalizedString("Nowhere", "quit"), "NOT FOUND!");
    EXPECT_EQ(LocalizationController::GetLocalizedString(LocalizedString{}), "NOT FOUND!");
    EXPECT_TRUE(_reports.Has("Localization string 'letter' not found in table 'Menu'!"));
    EXPECT_TRUE(_reports.Has("Localization table 'Nowhere' not found!"));
}

}  // namespace
