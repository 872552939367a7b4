#include "core/player_info.h"

#include "core/application.h"
#include "core/game_services.h"
#include "core/saving/saver_adapter.h"
#include "engine/assets/assets.h"
#include "engine/base/report.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "inventory/inv_zone_controller.h"
#include "tests/core/failing_disk.h"

#include <gmock/gmock.h>
#include "tests/own_folder.h"

#include <gtest/gtest.h>

using testing::Contains;
using testing::ElementsAre;
using testing::Pair;

namespace {

struct Notebook : ports::Analytics {
    void SetConsent(bool) override {}
    void Report(const std::string& event, const ports::Properties& properties) override {
        events.push_back(event);
        last = properties;
    }
    std::vector<std::string> events;
    ports::Properties last;
};

class PlayerInfoTest : public testing::Test {
protected:
    PlayerInfoTest() {
        Ports::Get().SetDataFolder("saves");
        SaverAdapter::Restart();
        auto analytics = std::make_unique<Notebook>();
        _analytics = analytics.get();
        Ports::Get().analytics = std::move(analytics);
        GameServices::Construct();
        World::Get().SetActiveScene(World::Get().AddScene("rm_hall"));
        World::Get().Wake(World::Get().ActiveScene());
        _player = &World::Get().Create("PlayerInfo").AddComponent<PlayerInfo>();
        _player->FirstSceneStandartLevel = "rm_quay";
        PlayerInfo::SetCurrentLevelMode(LevelMode::none);
    }
    ~PlayerInfoTest() override { SaverAdapter::Restart(); }

    // The events of a location are named "e0", "e1"...
    static void AddLocation(const std::string& name, int eventCount) {
        Json::List events;
        for (int i = 0; i < eventCount; ++i) events.push_back("e" + std::to_string(i));
        SaverAdapter::CommonPlayerSetString(name + "_events", Json(events).ToText());
    }

    void Wait(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.25f) _engine.Frame(0.25f);
    }

    Engine _engine;
    FailingDisk _disk;
    Notebook* _analytics;
    PlayerInfo* _player;
};

TEST_F(PlayerInfoTest, RemembersEventsForEachModeApart) {
    _player->LoadPlayer(0);
    AddLocation("rm_hall", 40);
    PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
    _player->SetEventDone("e31");
    _player->SetEventDone("e32");
    EXPECT_EQ(SaverAdapter::CommonPlayerGetInt("standart_rm_hall0"), std::numeric_limits<int>::min());
    EXPECT_EQ(SaverAdapter::CommonPlayerGetInt("standart_rm_hall1"), 1);
    EXPECT_EQ(_player->LastCompletedEventName, "e32");
    EXPECT_THAT(_analytics->last, Contains(Pair("progress_name", "e32")));

    SaverAdapter::Restart();
    _player->LoadPlayer(0);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "e32", LevelMode::standart));
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "e32", LevelMode::bonus));
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "e33", LevelMode::standart));
    _player->SetEventDone("e32", "rm_hall", false, LevelMode::standart);
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "e32", LevelMode::standart));
}

TEST_F(PlayerInfoTest, WarnsOfEventsThatALocationDoesNotKnow) {
    const Report::Capture reports;
    _player->LoadPlayer(0);
    AddLocation("rm_hall", 2);
    _player->SetEventDone("e2");
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "e2"));
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_cellar", "e0"));
    EXPECT_TRUE(reports.Has("SetEventDone: Location rm_hall does not contain 'e2' event. Check eventName"));
    EXPECT_TRUE(reports.Has("IsEventDone: location rm_hall does not contain 'e2' event. Check eventName"));
    EXPECT_FALSE(reports.Has("rm_cellar"));
    EXPECT_TRUE(_analytics->events.empty());
}

TEST_F(PlayerInfoTest, GoesOnWhereItWasLeft) {
    SaverAdapter::CommonSetString("saveSlot2", "Ines");
    _player->LoadPlayer(2);
    EXPECT_EQ(_player->CurrentSceneKey(), "Ines_currentScene");
    PlayerInfo::SetCurrentLevelMode(LevelMode::bonusRoom);
    EXPECT_EQ(_player->GetCurrentScene(), "BonusRoom");
    PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
    EXPECT_EQ(_player->GetCurrentScene(), "rm_quay");
    _player->SetCurrentScene("rm_workshop");
    _player->SetCurrentScene("");
    _player->LoadPlayer(2);
    PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
    EXPECT_EQ(_player->GetCurrentScene(), "rm_workshop");
    for (const auto& [saved, goesOnIn] : std::map<std::string, std::string>{
             {"attic", "attic"}, {"rm_outro", "rm_outro"}, {"MainMenuPort", "rm_quay"}, {"film_voyage", "rm_quay"}}) {
        _player->SetCurrentScene(saved);
        EXPECT_EQ(_player->GetCurrentScene(), goesOnIn);
    }
}

TEST_F(PlayerInfoTest, OpensTheBonusChapterOnceTheStoryIsFinished) {
    const std::filesystem::path edition = OwnFolder("player_info_test");
    std::filesystem::create_directories(edition);
    std::ofstream(edition / "EditionConfig.json") << R"({"type": "EditionConfig", "_currentEdition": "Port"})";
    Assets::Get().AddRoot(edition);
    _player->LastLocationInStandartProgress = "rm_hall";
    _player->LastEventInStandartProgress = "e1";
    _player->LoadPlayer(0);
    AddLocation("rm_hall", 2);
    EXPECT_FALSE(PlayerInfo::IsBonusLevelAvailable());
    _player->SetEventDone("e1", "rm_hall", true, LevelMode::standart);
    _player->LoadPlayer(0);
    EXPECT_TRUE(PlayerInfo::IsBonusLevelAvailable());
    EXPECT_FALSE(PlayerInfo::IsBonusLevelComplete());
    _player->LoadPlayer(1);
    EXPECT_FALSE(PlayerInfo::IsBonusLevelAvailable()) << "another player";
    std::filesystem::remove_all(edition);
}

TEST_F(PlayerInfoTest, ReportsTheFirstStartOnlyOnce) {
    _player->LoadPlayer(0);
    EXPECT_TRUE(_analytics->events.empty()) << "waits for where the player came from";
    Wait(1.5f);
    EXPECT_THAT(_analytics->events, ElementsAre("StartGame", "FirstOpen", "first_open"));
    _player->LoadPlayer(1);
    Wait(1.5f);
    EXPECT_THAT(_analytics->events, ElementsAre("StartGame", "FirstOpen", "first_open", "StartGame"));
    EXPECT_THAT(_analytics->last, Contains(Pair("session", "2")));
}

TEST_F(PlayerInfoTest, StaysAloneAndAcrossScenes) {
    PlayerInfo& second = World::Get().Create("second").AddComponent<PlayerInfo>();
    const Ref<PlayerInfo> later = second;
    World::Get().Unload(World::Get().ActiveScene());
    _engine.Frame(0.1f);
    EXPECT_EQ(PlayerInfo::Instance, _player);
    EXPECT_FALSE(later);
}

TEST_F(PlayerInfoTest, CountsThingsInsideACarriedItemForTheItem) {
    SceneObject& zone = World::Get().Create("inv_box");
    zone.AddComponent<InvZoneController>();
    SceneObject& lid = World::Get().Create("lid", &zone);
    EXPECT_EQ(PlayerInfo::GetEventObjectSaveDestination(lid), "rm_hall");
    World::Get().KeepAlive(zone);
    EXPECT_EQ(PlayerInfo::GetEventObjectSaveDestination(lid), "inv_box");
}

}  // namespace
