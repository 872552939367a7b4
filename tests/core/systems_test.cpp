#include "core/game_mode_settings.h"
#include "core/game_systems_manager.h"
#include "core/options/options_script.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/drawing/screen.h"
#include "engine/input/input_lock.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "tests/core/failing_disk.h"
#include "tests/engine/author.h"
#include "tests/engine/trace.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <limits>

namespace {

// Says what is asked of it, and takes its time.
class Machine : public Component, public IGameSystem {
public:
    void Initialize() override {
        s_trace += Object().Name() + " initializes; ";
        _readyAt = Clock::Get().Frame() + delay;
        OnUpdate();
    }
    void Load() override { s_trace += Object().Name() + " loads; ", _isLoaded = true; }
    void Unload() override { s_trace += Object().Name() + " unloads; ", _isLoaded = false; }

    int delay = 0;

protected:
    void OnUpdate() override { _isInitialized = Clock::Get().Frame() >= _readyAt; }

private:
    long _readyAt = std::numeric_limits<long>::max();
};

class SystemsTest : public testing::Test {
protected:
    SystemsTest() {
        TakeTrace();
        Ports::Get().SetDataFolder("saves");
        SaverAdapter::Restart();
    }
    ~SystemsTest() override { SaverAdapter::Restart(); }

    Machine& Make(const std::string& name) { return world.Create(name).AddComponent<Machine>(); }
    GameSystemsManager& Start(Machine& executor, Machine& map, std::vector<Ref<SceneObject>> others) {
        SceneObject& object = world.Create("systems");
        object.SetActive(false);
        auto& manager = object.AddComponent<GameSystemsManager>();
        Author(manager, "_executor", Ref<IGameSystem>(executor));
        Author(manager, "_mapManager", Ref<IGameSystem>(map));
        Author(manager, "_others", std::move(others));
        object.SetActive(true);
        return manager;
    }
    Settings& MakeSettings() {
        auto& settings = world.Create("settings").AddComponent<Settings>();
        settings.Initialize();
        return settings;
    }

    Engine engine;
    FailingDisk disk;
    World& world = World::Get();
};

}  // namespace

TEST_F(SystemsTest, StartOneAfterAnotherAndEndBackwards) {
    Report::Capture reports;
    Machine &executor = Make("executor"), &map = Make("map"), &lens = Make("lens");
    MakeSettings();
    executor.delay = 2;
    auto& manager = Start(executor, map, {lens.Object(), map.Object(), world.Create("nothing")});
    EXPECT_EQ(TakeTrace(), "executor initializes; ");
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "");
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "map initializes; lens initializes; ");
    EXPECT_TRUE(manager.IsInitialized());
    EXPECT_TRUE(reports.Has("Not found any IGameSystem"));
    EXPECT_TRUE(reports.Has("Duplicated IGameSystem"));

    SceneTransition::OnSceneLoaded("rm_quay");
    EXPECT_EQ(TakeTrace(), "");
    for (int i = 0; i < 2; ++i) {
        SceneTransition::OnSceneLoaded("InitializationScene");
        EXPECT_EQ(TakeTrace(), "executor loads; map loads; lens loads; ");
        OptionsScript::OnGoToMainMenu();
        EXPECT_EQ(TakeTrace(), "lens unloads; map unloads; executor unloads; ");
    }
    EXPECT_TRUE(manager.IsInitialized());
    EXPECT_FALSE(manager.IsLoaded());
}

TEST_F(SystemsTest, OptionsAreKeptForAllProfiles) {
    Settings& settings = MakeSettings();
    EXPECT_EQ(settings.SoundSettingsCurrent()->VoiceVolume, 50);
    EXPECT_TRUE(settings.OtherSettingsCurrent()->WideScreen);
    EXPECT_FALSE(SaverAdapter::CommonHasKey("_OtherOptions")) << "not before there is a profile";

    world.Create("player").AddComponent<PlayerInfo>();
    settings.OtherSettingsCurrent()->CustomIcons = false;
    settings.SoundSettingsCurrent()->MusicVolume = 7;
    settings.OptionsChanged(settings.OtherSettingsCurrent(), settings.SoundSettingsCurrent());
    EXPECT_EQ(SaverAdapter::CommonGetInt("_OtherOptions"), 0b1011);
    world.DestroyNow(settings.Object());

    Screen::Get().SetSize({1024, 768});
    Settings& again = MakeSettings();
    EXPECT_FALSE(again.OtherSettingsCurrent()->CustomIcons);
    EXPECT_EQ(again.SoundSettingsCurrent()->MusicVolume, 7);
    EXPECT_FALSE(again.OtherSettingsCurrent()->WideScreen) << "the screen decides";
    EXPECT_EQ(again.CurrentGamemode, 0);
    EXPECT_TRUE(again.BoolGamemodeOptions[BOOLOPTIONS::SKIP]);
    EXPECT_EQ(again.IntGamemodeOptions[INTOPTIONS::HINTTIME], 60);
}

TEST_F(SystemsTest, AConfirmedModeIsStoredAndHolds) {
    Settings& settings = MakeSettings();
    SaverAdapter::LoadPlayerFile(0);
    auto& window = world.Create("modes").AddComponent<GameModeSettings>();
    const struct {
        Gamemode mode;
        int mask, seconds;
    } cases[] = {{Gamemode::Advanced, 229, 90}, {Gamemode::Hardcore, 33, 90}, {Gamemode::Casual, 255, 45}};
    for (const auto& [mode, mask, seconds] : cases) {
        window.GameModeChange(static_cast<int>(mode));
        window.Confirm();
        EXPECT_EQ(SaverAdapter::CommonPlayerGetInt("boolOptions"), mask);
        EXPECT_EQ(settings.IntGamemodeOptions[INTOPTIONS::SKIPTIME], seconds);
        EXPECT_EQ(settings.BoolGamemodeOptions[BOOLOPTIONS::HINT], mode != Gamemode::Hardcore);
        EXPECT_FALSE(window.Object().IsActive());
    }

    auto& custom = world.Create("custom").AddComponent<CustomModeSettings>();
    Slider& slider = world.Create("HintTimeSlider").AddComponent<Slider>();
    for (const auto& [value, seconds] : {std::pair{0.f, 15}, {0.5f, 52}, {1.f, 90}}) {
        slider.SetValueWithoutNotify(value);
        custom.DragSlider(slider);
        EXPECT_EQ(CustomModeSettings::Current.ints[0], seconds);
    }
    window.GameModeChange(static_cast<int>(Gamemode::Custom));
    window.Confirm();
    EXPECT_EQ(settings.IntGamemodeOptions[INTOPTIONS::HINTTIME], 90);
    EXPECT_EQ(settings.CurrentGamemode, 3);
}

TEST_F(SystemsTest, EveryPlayerHasAModeOfTheirOwn) {
    Settings& settings = MakeSettings();
    auto& player = world.Create("player").AddComponent<PlayerInfo>();
    auto& window = world.Create("modes").AddComponent<GameModeSettings>();
    const auto chooseOwnMode = [&] {
        window.GameModeChange(static_cast<int>(Gamemode::Custom));
        window.Confirm();
        return settings.IntGamemodeOptions[INTOPTIONS::HINTTIME];
    };
    player.LoadPlayer(0);
    window.Load();
    CustomModeSettings::Current.ints[0] = 20;
    EXPECT_EQ(chooseOwnMode(), 20);
    player.LoadPlayer(1);
    window.Load();
    EXPECT_EQ(chooseOwnMode(), 60);
    player.LoadPlayer(0);
    EXPECT_EQ(settings.IntGamemodeOptions[INTOPTIONS::HINTTIME], 20);

    window.Load();
    window.GameModeChange(static_cast<int>(Gamemode::Casual));
    window.Confirm();
    player.LoadPlayer(0);
    window.Load();
    EXPECT_EQ(chooseOwnMode(), 20) << "it is still there after another one was played";
}

// ---- from scene to scene

namespace {

class SceneChangeTest : public SystemsTest {
protected:
    SceneChangeTest() {
        files::Use(nullptr);  // content lies on the real disk
        files::Write(content / "scenes/rm_attic.json", R"({"name": "trunk"})");
        files::Write(content / "scenes/rm_cellar.json", R"({"name": "barrel")");
        files::Write(content / "scenes/MainMenuPort.json", R"({"name": "menu"})");
        files::Use(&disk);
        Assets::Get().AddRoot(content);
        Scene& quay = world.AddScene("rm_pier");
        world.SetActiveScene(quay);
        world.Wake(quay);
        boat = world.Create("boat", quay);
        loaded = SceneTransition::OnSceneLoaded.Listen([](const std::string& name) { s_trace += name + " loaded; "; });
    }
    ~SceneChangeTest() override { std::filesystem::remove_all(content); }

    bool GoTo(const std::string& name) {
        return SceneTransition::SwitchToScene(
            name, [] { s_trace += "complete; "; }, false, [] { s_trace += "failed; "; });
    }
    void Finish() {
        for (int i = 0; i < 500 && SceneTransition::IsLoadingInProgress(); ++i) engine.Frame(0.05f);
    }

    std::filesystem::path content = OwnFolder("scene_change");
    Ref<SceneObject> boat;
    Subscription loaded;
};

}  // namespace

TEST_F(SceneChangeTest, TheOldSceneGoesBeforeTheNewOneWakes) {
    Report::Capture reports;
    EXPECT_TRUE(GoTo("RM_attic"));
    EXPECT_TRUE(InputLock::Get().IsHeld());
    EXPECT_TRUE(boat) << "until the screen is covered";
    EXPECT_FALSE(GoTo("rm_attic"));
    EXPECT_TRUE(reports.Has("previous loading still in progress"));
    Finish();
    EXPECT_EQ(TakeTrace(), "complete; RM_attic loaded; ");
    EXPECT_FALSE(boat);
    EXPECT_TRUE(world.Find("trunk"));
    EXPECT_EQ(world.Find("fader"), nullptr);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_EQ(world.ActiveScene().Name(), "rm_attic");
}

TEST_F(SceneChangeTest, AnotherLogicMayLeadTheWay) {
    files::Use(nullptr);
    files::Write(content / "scenes/rm_pier.json", R"({"name": "bollard"})");
    files::Use(&disk);
    const std::vector<std::shared_ptr<ISceneTransitionLogic>> logics = {
        std::make_shared<SceneTransitionLogicDefaultAsync>(), std::make_shared<SceneTransitionLogicCatalog>()};
    for (const auto& logic : logics) {
        SceneTransition::SetLoadLogic(logic);
        TakeTrace();
        ASSERT_TRUE(GoTo("rm_attic"));
        Finish();
        EXPECT_TRUE(world.Find("trunk"));
        ASSERT_TRUE(GoTo("rm_pier"));
        Finish();
        EXPECT_EQ(TakeTrace(), "complete; rm_attic loaded; complete; rm_pier loaded; ");

        ASSERT_TRUE(GoTo("rm_cellar"));  // it is damaged
        Finish();
        EXPECT_EQ(TakeTrace(), "failed; ");
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_pier");
        EXPECT_TRUE(world.Find("bollard")) << "it has been brought back";
        EXPECT_FALSE(InputLock::Get().IsHeld());
    }
}

TEST_F(SceneChangeTest, WithoutAWayOnThePlayerStays) {
    Report::Capture reports;
    EXPECT_FALSE(GoTo("rm_moon"));
    EXPECT_TRUE(reports.Has("rm_moon"));
    auto& player = world.Create("player").AddComponent<PlayerInfo>();
    SaverAdapter::LoadPlayerFile(0);
    EXPECT_TRUE(GoTo("rm_cellar"));
    EXPECT_EQ(player.GetCurrentScene(), "rm_cellar") << "should the game be killed on the way";
    Finish();
    EXPECT_FALSE(SaverAdapter::HasKey(player.CurrentSceneKey())) << "all is as it was";
    EXPECT_TRUE(reports.Has("rm_cellar.json"));
    EXPECT_EQ(TakeTrace(), "failed; ");
    EXPECT_TRUE(boat);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_pier");
    EXPECT_TRUE(GoTo("rm_attic")) << "and may go elsewhere";
    Finish();
    EXPECT_FALSE(boat);
}

// The whole way of a player: the start, the menu, into the game, back and in again.
TEST_F(SceneChangeTest, PlayBeginsAndEndsWithTheSystems) {
    MakeSettings();
    auto& player = world.Create("player").AddComponent<PlayerInfo>();
    SaverAdapter::LoadPlayerFile(0);
    PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
    player.FirstSceneStandartLevel = "rm_attic";
    Machine &executor = Make("executor"), &map = Make("map");
    for (const char* kept : {"settings", "player", "executor", "map"}) world.KeepAlive(*world.Find(kept));
    executor.delay = 3;
    auto& manager = Start(executor, map, {});
    for (int i = 0; i < 5; ++i) engine.Frame(0.05f);
    EXPECT_EQ(TakeTrace(), "executor initializes; map initializes; ");

    for (int visit = 0; visit < 2; ++visit) {
        EXPECT_TRUE(GoTo("MainMenuPort"));
        Finish();
        EXPECT_EQ(TakeTrace(), "complete; MainMenuPort loaded; ");
        EXPECT_TRUE(GoTo("InitializationScene"));
        EXPECT_EQ(TakeTrace(), "") << "not before the screen is covered";
        for (int i = 0; i < 100 && !world.Find("trunk"); ++i) engine.Frame(0.05f);
        Finish();
        EXPECT_TRUE(manager.IsLoaded());
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_attic");
        const std::string trace = TakeTrace();
        const std::string unloaded = visit == 0 ? "" : "map unloads; executor unloads; ";
        EXPECT_NE(trace.find(unloaded + "complete; InitializationScene loaded; executor loads; map loads; "),
                  trace.npos)
            << trace;
        EXPECT_TRUE(trace.ends_with("rm_attic loaded; ")) << trace;
    }
}
