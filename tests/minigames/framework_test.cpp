#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/time_manager.h"
#include "engine/base/list.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"
#include "engine/input/input_lock.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "kits/stages/asks_for_win.h"
#include "kits/stages/stage_shell.h"
#include "kits/stages/stage_tasks.h"
#include "minigames/framework/parallel_staged_manager.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/actions/executor.h"
#include "tests/core/failing_disk.h"

#include <gtest/gtest.h>

namespace {

struct KnotState : IMgStageState {
    int Loops = 2;
};
BOOST_DESCRIBE_STRUCT(KnotState, (), (Loops))

// A knot that is undone loop by loop; its skip takes half a second.
class Knot final : public AMgStageController<KnotState> {
    BOOST_DESCRIBE_CLASS(Knot, (AMgStageController<KnotState>), (), (), ())

public:
    void Undo(int loops) {
        _state.Loops -= loops;
        RaiseStateUpdateEvent();
        OnStageCompleted();
    }
    int Loops() const { return _state.Loops; }

    void Init() override { ++inits; }
    KnotState GetDefaultState() override { return {{}, loops}; }
    bool IsValid(const KnotState& state) const override { return state.Loops >= 0; }
    void UpdateState(const KnotState&) override {}
    bool CheckWin() override { return _state.Loops == 0; }
    void SetVisibleForReset(bool, Callback onComplete) override {
        if (resetTime > 0)
            StartRoutine(TakeTime(std::move(onComplete)));
        else
            End(onComplete);
    }
    Routine TakeTime(Callback onComplete) {
        co_await Seconds(resetTime);
        End(onComplete);
    }
    void End(const Callback& onComplete) const {
        if (isTorn) throw std::runtime_error("a loop is missing");
        onComplete();
    }
    Routine Skip(bool isChained) override {
        skips += isChained ? 'c' : 's';
        co_await Seconds(0.5f);
        if (!isStuck) Undo(_state.Loops);
    }

    int inits = 0, loops = 2;
    float resetTime = 0;  // out and in
    bool isStuck = false, isTorn = false;
    std::string skips;
};

// A latch that is turned, and only then pulled.
class Latch final : public AMgStageController<KnotState>, public IMgAsksForWin {
    BOOST_DESCRIBE_CLASS(Latch, (AMgStageController<KnotState>), (), (), ())

public:
    void Turn() {
        _state.Loops = 0;
        RaiseStateUpdateEvent();
    }
    void Init() override {}
    KnotState GetDefaultState() override { return {}; }
    void UpdateState(const KnotState&) override {}
    bool CheckWin() override { return _state.Loops == 0; }
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    Routine Skip(bool) override { co_return; }
};

class MiniGameFramework : public testing::Test {
protected:
    MiniGameFramework() { Start(); }
    ~MiniGameFramework() override { SaverAdapter::Restart(); }

    // The game is killed and started again on the same disk.
    void Start() {
        _engine.reset();
        _engine = std::make_unique<Engine>();
        Ports::Get().SetDataFolder("saves");
        SaverAdapter::Restart();
        World::Get().Create("systems").AddComponent<Executor>();
        World::Get().Create("player").AddComponent<PlayerInfo>().LoadPlayer(0);
        PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
        PlayerInfo::Instance->IsStoryMode = isStory;

        Scene& scene = World::Get().AddScene("rm_cabin");
        World::Get().SetActiveScene(scene);
        std::string error;
        const Json json = Json::Parse(game, error);
        ASSERT_EQ(error, "");
        TreeBuilder builder(scene, "rm_cabin");
        for (const Json& root : *json.AsList()) builder.Add(root);
        builder.ReadFields();
        World::Get().Wake(scene);
    }
    void Wait(float seconds) {
        for (float passed = 0; passed < seconds - 0.01f; passed += 0.1f) _engine->Frame(0.1f);
    }
    MgStagedManager& Manager() { return *World::Get().FindAll<MgStagedManager>().front(); }
    Knot& Stage(int index) { return static_cast<Knot&>(*Manager().StageControllers()[index]); }
    std::string Saved() const { return SaverAdapter::GetString("knots"); }

    bool isStory = true;
    std::string game = R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/won"] } ] },
        { "name": "game", "components": [ { "type": "MgStagedManager", "_mgName": "knots", "_winAction": "/won", "_stageControllers": ["a", "b", "c"] } ],
          "children": [
            { "name": "a", "components": [ { "type": "Knot" } ] },
            { "name": "b", "components": [ { "type": "Knot", "IsSkippableInChain": true } ] },
            { "name": "c", "components": [ { "type": "Knot", "IsSkippableInChain": true } ] }
        ] },
        { "name": "won", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "won" } ] } ] }
    ])";
    FailingDisk _disk;
    std::unique_ptr<Engine> _engine;
};

// A candle that burns down by itself. It can be carried about, and blown at, which takes half a second.
class Candle final : public StageShell<KnotState> {
    BOOST_DESCRIBE_CLASS(Candle, (StageShell<KnotState>), (), (), (_smoke, _flame))

public:
    void Blow() {
        if (IsActiveStage()) PlayOpen(Shorten());
    }
    void Cut() { Play(Shorten()); }
    void Take() { isCarried = IsActiveStage(); }
    void PutBack() override { isCarried = false; }

    void Init() override {}
    KnotState GetDefaultState() override { return {{}, 4}; }
    void UpdateState(const KnotState& state) override { shown = state.Loops; }
    bool CheckWin() override { return _state.Loops == 0; }
    bool IsLost() override { return _state.Loops == 1; }
    void OnReset() override { _smoke.Undo(); }

    int shown = 0, burnt = 0;
    bool travels = false, isCarried = false;

protected:
    KnotState GetSolvedState() const override { return {{}, 0}; }
    bool ShowsItsLoss() const override { return !_smoke.empty(); }
    Fading::Pieces FadingPieces() const override { return _flame; }
    std::optional<Routine> JourneyTo(const KnotState& state) override {
        if (!travels) return {};
        return Travel(state);
    }
    Routine Run() override {
        for (burnt = 0;; ++burnt) co_await Seconds(1);
    }

private:
    Routine Shorten() {
        co_await Seconds(0.5f);
        co_await RunSteps(_smoke);
        --_state.Loops;
        RaiseStateUpdateEvent();
    }
    Routine Travel(KnotState state) {
        for (; shown != state.Loops; shown += shown < state.Loops ? 1 : -1) co_await Seconds(0.1f);
    }

    StepList _smoke;
    Fading::Pieces _flame;
};

struct NecklaceState : IMgStageState {
    List<int> Beads;
    std::vector<int> Moves;
};
BOOST_DESCRIBE_STRUCT(NecklaceState, (), (Beads, Moves))

// Beads on a string; without the first one it is lost.
class Necklace final : public AMgStageController<NecklaceState> {
    BOOST_DESCRIBE_CLASS(Necklace, (AMgStageController<NecklaceState>), (), (), ())

public:
    void Init() override {}
    NecklaceState GetDefaultState() override { return {{}, {1, 2, 3}, {}}; }
    void UpdateState(const NecklaceState&) override {}
    bool IsLost() override { return _state.Beads.front() == 0; }
    bool CheckWin() override { return false; }
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    Routine Skip(bool) override { co_return; }

    const NecklaceState& State() const { return _state; }
    void Add(int bead) {
        _state.Beads.push_back(bead);
        RaiseStateUpdateEvent();
    }
};

REGISTER_COMPONENT(Knot);
REGISTER_COMPONENT(Candle);
REGISTER_COMPONENT(Latch);

}  // namespace

TEST_F(MiniGameFramework, SavesHowFarTheStagesAre) {
    EXPECT_EQ(Saved(),
              R"({"_serializedStageStates":["{\"Loops\":2}","",""],"CurrentStageIndex":0,"SkippingStageIndex":-1})");
    Stage(0).Undo(1);
    EXPECT_EQ(Manager().State().CurrentStageIndex, 0) << "it isn't solved yet";
    Stage(0).Undo(1);
    Stage(1).Undo(1);
    EXPECT_EQ(Saved(),
              R"({"_serializedStageStates":["","{\"Loops\":1}",""],"CurrentStageIndex":1,"SkippingStageIndex":-1})");
    Start();
    EXPECT_EQ(Stage(1).Loops(), 1);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(MiniGameFramework, ASkipGoesThroughItsChainEvenIfTheGameIsKilled) {
    for (const float moment : {0.1f, 0.6f, 0.9f, 1.2f}) {
        SaverAdapter::DeleteAll();
        Start();
        Manager().SkipMg();
        Wait(moment);
        EXPECT_FALSE(Manager().IsMgWon());
        Start();
        EXPECT_TRUE(InputLock::Get().IsHeld());
        Wait(1.8f);
        EXPECT_TRUE(Manager().IsMgWon()) << "killed after " << moment;
        EXPECT_FALSE(InputLock::Get().IsHeld());
    }
}

TEST_F(MiniGameFramework, AChainEndsAtAStageThatMustBePlayed) {
    Stage(2).IsSkippableInChain = false;
    Manager().SkipMg();
    Wait(1.3f);
    EXPECT_EQ(Stage(0).skips + Stage(1).skips + Stage(2).skips, "sc");
    EXPECT_EQ(Manager().State().CurrentStageIndex, 2);
    EXPECT_EQ(Manager().State().SkippingStageIndex, -1);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(MiniGameFramework, WhatWasSavedWronglyBeginsAnew) {
    const char* texts[] = {
        "", "nonsense", "{}", R"({"_serializedStageStates":["","",""],"CurrentStageIndex":7,"SkippingStageIndex":-1})",
        R"({"_serializedStageStates":["{\"Loops\":-5}","",""],"CurrentStageIndex":0,"SkippingStageIndex":-1})"};
    for (const char* text : texts) {
        SaverAdapter::SetString("knots", text);
        SaverAdapter::Save();
        Start();
        EXPECT_EQ(Manager().State().CurrentStageIndex, 0) << text;
        EXPECT_EQ(Stage(0).Loops(), 2) << text;
    }
}

TEST_F(MiniGameFramework, SavedListsFitTheSceneThatHasThemNow) {
    auto& necklace = World::Get().Create("necklace").AddComponent<Necklace>();
    const struct {
        const char* saved;
        std::vector<int> beads;
    } cases[] = {{R"({"Beads":[9,8,7],"Moves":[5,5]})", {9, 8, 7}},
                 {R"({"Beads":[9],"Moves":[5,5]})", {9, 2, 3}},
                 {R"({"Beads":[9,8,7,6],"Moves":[5,5]})", {9, 8, 7}},
                 {R"({"Beads":[0,8,7],"Moves":[]})", {1, 2, 3}}};
    for (const auto& [saved, beads] : cases) {
        necklace.SetSerializedState(saved);
        EXPECT_EQ(necklace.State().Beads, beads) << saved;
        EXPECT_EQ(necklace.State().Moves.size(), beads[0] == 9 ? 2 : 0) << "this one grows";
    }
    Report::Capture reports;
    necklace.Add(4);
    EXPECT_TRUE(reports.Has("HasGrowingLists")) << "it would be cut when it is loaded";
}

TEST_F(MiniGameFramework, AGameWithoutStagesSavesItsStateAlone) {
    game = R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/win_rm_cabin"] } ] },
        { "name": "game", "components": [ { "type": "MgSingleStageManager" }, { "type": "Knot" } ] },
        { "name": "win_rm_cabin", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "win_rm_cabin" } ] } ] }
    ])";
    Start();
    Stage(0).Undo(1);
    EXPECT_EQ(SaverAdapter::GetString("rm_cabin"), R"({"Loops":1})");
    Start();
    EXPECT_EQ(Stage(0).Loops(), 1);
    Stage(0).Undo(1);
    EXPECT_TRUE(Manager().IsMgWon());
}

TEST_F(MiniGameFramework, LinesOfStagesLieSideBySideInBlocks) {
    game = R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/win_knots"] } ] },
        { "name": "game", "components": [ { "type": "MgParallelStagedManager", "_mgName": "knots", "_parallelStagesBlocks": [
            { "_parallelStagesLines": [ { "_stageControllers": ["a", "b"] }, { "_stageControllers": ["c"] } ] },
            { "_parallelStagesLines": [ { "_stageControllers": ["d"] } ] } ] } ],
          "children": [ { "name": "a", "components": [ { "type": "Knot" } ] }, { "name": "b", "components": [ { "type": "Knot" } ] },
                        { "name": "c", "components": [ { "type": "Knot" } ] }, { "name": "d", "components": [ { "type": "Knot" } ] } ] },
        { "name": "win_knots", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "win_knots" } ] } ] }
    ])";
    Start();
    const auto knot = [](const char* name) -> Knot& { return *World::Get().Find(name)->Get<Knot>(); };
    const auto manager = []() -> MgParallelStagedManager& {
        return *World::Get().FindAll<MgParallelStagedManager>().front();
    };
    EXPECT_EQ(
        Saved(),
        R"({"_serializedBlockStates":[{"SerializedLineStates":[)"
        R"({"CurrentStageIndex":0,"SkippingStageIndex":-1,"SerializedStageStates":["{\"Loops\":2}","{\"Loops\":2}"],"IsWon":false},)"
        R"({"CurrentStageIndex":0,"SkippingStageIndex":-1,"SerializedStageStates":["{\"Loops\":2}"],"IsWon":false}]},)"
        R"({"SerializedLineStates":[{"CurrentStageIndex":0,"SkippingStageIndex":-1,"SerializedStageStates":["{\"Loops\":2}"],"IsWon":false}]}],)"
        R"("CurrentBlockIndex":0})");
    knot("a").Undo(2);
    knot("c").Undo(1);
    knot("b").Undo(2);
    EXPECT_EQ(manager().CurrentBlock(), 0) << "the other line is still open";
    Start();
    EXPECT_EQ(knot("c").Loops(), 1);
    manager().SkipMg();
    Wait(0.8f);
    EXPECT_EQ(manager().CurrentBlock(), 1);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    knot("d").Undo(2);
    EXPECT_TRUE(manager().IsMgWon());
}

TEST_F(MiniGameFramework, LinesBeginOneAfterAnother) {
    game = R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/win_knots"] } ] },
        { "name": "game", "components": [ { "type": "MgParallelStagedManager", "_mgName": "knots", "_parallelStagesBlocks": [
            { "_parallelStagesLines": [ { "_stageControllers": ["a"] }, { "_stageControllers": ["b"] } ] } ] } ],
          "children": [ { "name": "a", "components": [ { "type": "Knot", "_beginTasks": [
                            { "type": "MgStageTaskSteps", "_steps": [ { "WAITFORSECONDS": 1 } ] } ] } ] },
                        { "name": "b", "components": [ { "type": "Knot" } ] } ] },
        { "name": "win_knots", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "win_knots" } ] } ] }
    ])";
    for (const char* visit : {"the first", "a later one"}) {
        Start();
        const Knot &a = *World::Get().Find("a")->Get<Knot>(), &b = *World::Get().Find("b")->Get<Knot>();
        EXPECT_TRUE(a.IsUnderWay() && !b.IsUnderWay()) << visit;
        Wait(1.2f);
        EXPECT_TRUE(a.IsUnderWay() && b.IsUnderWay()) << visit;
    }
}

TEST_F(MiniGameFramework, ALineThatIsSolvedIsOverOnlyWhenItsLeverWasPulled) {
    game = R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/win_knots"] } ] },
        { "name": "game", "components": [ { "type": "MgParallelStagedManager", "_mgName": "knots", "_parallelStagesBlocks": [
            { "_parallelStagesLines": [ { "_stageControllers": ["a"] }, { "_stageControllers": ["b"] } ] } ] } ],
          "children": [ { "name": "a", "components": [ { "type": "Latch" } ] }, { "name": "b", "components": [ { "type": "Knot" } ] } ] },
        { "name": "win_knots", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "win_knots" } ] } ] }
    ])";
    Start();
    const auto isWon = [] { return World::Get().FindAll<MgParallelStagedManager>().front()->IsMgWon(); };
    const auto latch = []() -> Latch& { return *World::Get().Find("a")->Get<Latch>(); };
    latch().Turn();
    Start();
    World::Get().Find("b")->Get<Knot>()->Undo(2);
    EXPECT_FALSE(isWon());
    Start();
    latch().OnStageCompleted();
    EXPECT_TRUE(isWon());
}

TEST_F(MiniGameFramework, AFailedStageIsResetAndNoOther) {
    Stage(0).Undo(2);
    Stage(1).Undo(1);
    Stage(1).OnStageFailed();
    EXPECT_EQ(Manager().State().CurrentStageIndex, 1);
    EXPECT_EQ(Stage(1).Loops(), 2);
    EXPECT_EQ(Stage(1).inits, 1);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(MiniGameFramework, AResetThatFailsEndsAllTheSame) {
    Report::Capture reports;
    Stage(0).isTorn = true;
    for (const float resetTime : {0.0f, 0.5f}) {
        Stage(0).resetTime = resetTime;
        Stage(0).Undo(1);
        Manager().ResetMg();
        Wait(2 * resetTime + 0.5f);
        EXPECT_EQ(Stage(0).Loops(), 2);
        EXPECT_FALSE(InputLock::Get().IsHeld());
    }
}

TEST_F(MiniGameFramework, AResetMayTakeItsTime) {
    Stage(0).resetTime = 20;
    Stage(0).Undo(1);
    Manager().ResetMg();
    Wait(19);
    EXPECT_EQ(Stage(0).Loops(), 1);
    Wait(20);
    EXPECT_EQ(Stage(0).Loops(), 2);
    EXPECT_TRUE(InputLock::Get().IsHeld());
    Wait(2);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(MiniGameFramework, TheHintShowsTheWayIntoItsCloseUp) {
    game = R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/won"] } ] },
        { "name": "gate" },
        { "name": "close_up", "active": false, "components": [ { "type": "ZZController", "_gate": "/gate" } ], "children": [
            { "name": "game", "components": [ { "type": "MgStagedManager", "_mgName": "knots", "_winAction": "/won", "_stageControllers": ["."] }, { "type": "Knot" } ] }
        ] },
        { "name": "won", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "won" } ] } ] }
    ])";
    Start();
    SceneObject &gate = *World::Get().Find("gate"), &closeUp = *World::Get().Find("close_up", Search::WithInactive);
    auto& manager = *World::Get().FindAll<MgStagedManager>(Search::WithInactive).front();
    bool isReset = true;
    EXPECT_TRUE(manager.IsHintable());
    EXPECT_EQ(manager.GetHintTarget(isReset), std::vector{&gate});
    EXPECT_FALSE(isReset);
    gate.SetActive(false);
    EXPECT_FALSE(manager.IsHintable()) << "nobody gets there yet";
    closeUp.SetActive(true);
    EXPECT_TRUE(manager.IsHintable());
    Stage(0).Undo(2);
    EXPECT_FALSE(manager.IsHintable()) << "it is won";
}

TEST_F(MiniGameFramework, ASkipThatSolvesNothingCountsAsWon) {
    Report::Capture reports;
    Stage(0).isStuck = true;
    Manager().SkipMg();
    Wait(8);
    EXPECT_TRUE(Manager().IsMgWon());
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_TRUE(reports.Has("isn't solved by its skip"));
}

TEST_F(MiniGameFramework, ASkipCanEndWithoutAWin) {
    Stage(0).isStuck = true;
    Manager().SkipMg();
    Wait(0.6f);
    Stage(0).OnSkipEnded();
    EXPECT_FALSE(InputLock::Get().IsHeld());
    Wait(8);
    EXPECT_EQ(Manager().State().CurrentStageIndex, 0);
    EXPECT_EQ(Manager().State().SkippingStageIndex, -1);
}

TEST_F(MiniGameFramework, AStageThatBeginsSolvedWaitsForNobody) {
    Stage(1).loops = 0;
    Stage(0).Undo(2);
    EXPECT_EQ(Manager().State().CurrentStageIndex, 2);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

// ---- the shell

class StageShells : public MiniGameFramework {
protected:
    StageShells() {
        game = R"([
            { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/won"] } ] },
            { "name": "game", "components": [ { "type": "MgStagedManager", "_mgName": "knots", "_winAction": "/won", "_stageControllers": ["a", "b"] } ],
              "children": [
                { "name": "a", "components": [ { "type": "CanvasGroup" }, { "type": "Candle", "_canvasGroup": "." } ] },
                { "name": "b", "components": [ { "type": "CanvasGroup" }, { "type": "Candle", "_canvasGroup": "." } ] }
            ] },
            { "name": "won", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "won" } ] } ] }
        ])";
        Start();
    }
    Candle& Light(int index) { return static_cast<Candle&>(*Manager().StageControllers()[index]); }
    bool IsOpen(int index) { return Light(index).Object().Get<CanvasGroup>()->BlocksRaycasts(); }
};

// A candle that smokes for two seconds, and is lost when it has burnt down to its last loop.
class SmokingCandle : public StageShells {
protected:
    SmokingCandle() {
        game = R"([
            { "name": "location", "components": [ { "type": "LocationController" } ] },
            { "name": "game", "components": [ { "type": "MgStagedManager", "_mgName": "knots", "_stageControllers": ["a"] } ], "children": [
                { "name": "a", "components": [ { "type": "CanvasGroup" }, { "type": "Candle", "_flame": ["flame"], "_smoke": [
                    { "WAITFORSECONDS": 2 }, { "PUTONLOCATION": "smoke" } ] } ], "children": [
                    { "name": "smoke", "active": false },
                    { "name": "flame" }
            ] } ] }
        ])";
        Start();
    }
    bool Smokes() { return World::Get().Find("smoke", Search::WithInactive)->IsActive(); }
};

TEST_F(SmokingCandle, StepsEndWithTheMoveOrWithAReset) {
    Light(0).Blow();
    Wait(2);
    EXPECT_FALSE(Smokes());
    Wait(1);
    EXPECT_TRUE(Smokes());
    Light(0).Blow();
    Wait(1);
    Manager().ResetMg();
    Wait(1.3f);
    EXPECT_FALSE(Smokes()) << "the reset waits for no steps, and takes back what they did";
    EXPECT_EQ(Light(0).shown, 4);
    Wait(3);
    EXPECT_FALSE(Smokes()) << "and they come to nobody's mind again";
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(SmokingCandle, ALossIsSeenAgainWhenItIsOpened) {
    for (int i = 0; i < 3; ++i) {
        Light(0).Blow();
        Wait(3);
    }
    Start();
    EXPECT_EQ(Light(0).shown, 1);
    Wait(1.5f);
    EXPECT_EQ(Light(0).shown, 4);
}

TEST_F(SmokingCandle, OnlyTheNamedPiecesFade) {
    const SceneObject& flame = *World::Get().Find("flame");
    Manager().ResetMg();
    Wait(0.3f);
    ASSERT_TRUE(flame.Get<IFader>());
    EXPECT_LT(flame.Get<IFader>()->Opacity(), 0.7f);
    EXPECT_EQ(Light(0).Object().Get<CanvasGroup>()->Alpha(), 1);
    Wait(1);
    EXPECT_FALSE(flame.Get<IFader>()) << "it is there as before";
}

TEST_F(StageShells, ABoardIsDeafBeforeItsBeginAndAfterItsEnd) {
    EXPECT_TRUE(IsOpen(0) && !IsOpen(1));
    Manager().SkipMg();
    Wait(1.2f);
    EXPECT_TRUE(!IsOpen(0) && IsOpen(1));
    Start();
    EXPECT_TRUE(!IsOpen(0) && IsOpen(1));
}

// Whatever ends it, it stands still at once and begins anew from the state.
TEST_F(StageShells, WhatGoesOnByItselfEndsWithTheRound) {
    const auto expectBurnt = [this](int first, int second, const char* when) {
        EXPECT_EQ(Light(0).burnt, first) << when;
        EXPECT_EQ(Light(1).burnt, second) << when;
    };
    Wait(3.2f);
    expectBurnt(3, 0, "only the stage that is played");

    SceneObject& board = Manager().Object();
    const Candle& first = Light(0);
    board.SetActive(false);
    Wait(3);
    EXPECT_EQ(first.burnt, 3) << "closed";
    board.SetActive(true);
    Wait(1.2f);
    expectBurnt(1, 0, "opened again");

    _engine->Frame(5);
    expectBurnt(2, 0, "a long frame");

    Light(0).Blow();
    Manager().ResetMg();
    Wait(1.4f);
    expectBurnt(2, 0, "a reset that waits for a move, and fades");
    Wait(1.3f);
    expectBurnt(1, 0, "after the reset");

    Light(0).OnStageFailed();
    Wait(0.9f);
    expectBurnt(1, 0, "lost");
    Wait(1.3f);
    expectBurnt(1, 0, "after the loss");

    Manager().SkipMg();
    Wait(4.2f);
    expectBurnt(1, 3, "skipped");
    for (int i = 0; i < 4; ++i) {
        Light(1).Blow();
        Wait(0.6f);
    }
    const int burnt = Light(1).burnt;
    Wait(3);
    expectBurnt(1, burnt, "won");
}

TEST_F(StageShells, AnOpenMoveKeepsOnlyTheStageBusyAndSkipAndResetWaitForIt) {
    Light(0).Blow();
    EXPECT_FALSE(InputLock::Get().IsHeld());
    Light(0).Blow();
    Wait(0.6f);
    EXPECT_TRUE(Saved().find("Loops\\\":3") != std::string::npos) << "pressed twice, it counts once: " << Saved();

    Light(0).Blow();
    Manager().ResetMg();
    Wait(2);
    EXPECT_TRUE(Saved().find("Loops\\\":4") != std::string::npos) << Saved();
    Light(0).Blow();
    Manager().SkipMg();
    Wait(2);
    EXPECT_EQ(Manager().State().CurrentStageIndex, 1);
}

TEST_F(StageShells, SkipAndResetWaitForALockedMoveToo) {
    Light(0).Cut();
    Manager().ResetMg();
    Wait(2);
    EXPECT_TRUE(Saved().find("Loops\\\":4") != std::string::npos) << Saved();
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(StageShells, AResetOfTheWholeGameThatComesTooLateBarsNothing) {
    game.replace(game.find("MgStagedManager"), 15, "MgStagedManagerResettable");
    Start();
    for (int i = 0; i < 4; ++i) {
        if (i > 0) Wait(0.6f);
        Light(0).Blow();
    }
    Manager().ResetMg();
    Wait(2);
    EXPECT_EQ(Manager().State().CurrentStageIndex, 1) << "the move has won";
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(StageShells, WhatIsCarriedIsPutBackBeforeAnythingElseHappens) {
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"time stops", [] { TimeManager::SetPause(true); }},
        {"reset", [this] { Manager().ResetMg(); }},
        {"skip", [this] { Manager().SkipMg(); }},
    };
    for (const auto& [what, happens] : cases) {
        Candle& light = Light(0);
        light.Take();
        EXPECT_TRUE(light.isCarried);
        happens();
        EXPECT_FALSE(light.isCarried) << what;
        light.Take();
        EXPECT_EQ(light.isCarried, TimeManager::Pause()) << what << ": nothing can be taken any more";
        TimeManager::SetPause(false);
        Wait(2);
    }
}

TEST_F(StageShells, ABoardMayTravelInsteadOfFading) {
    Candle& light = Light(0);
    light.travels = true;
    Manager().SkipMg();
    Wait(0.2f);
    EXPECT_EQ(light.shown, 2);
    EXPECT_EQ(light.Object().Get<CanvasGroup>()->Alpha(), 1);
    Wait(0.4f);
    EXPECT_EQ(Manager().State().CurrentStageIndex, 1);
}

// ---- tasks

TEST_F(MiniGameFramework, AKilledSequenceFreesTheInputAndNeverCompletes) {
    std::string error;
    TreeBuilder builder(World::Get().ActiveScene(), "rm_cabin");
    const Json json = Json::Parse(R"({ "name": "r", "components": [ { "type": "CanvasGroup" }, { "type": "Knot",
        "_beginTasks": [ { "type": "MgStageTaskFade", "_canvasGroup": ".", "_isVisible": true },
                         { "type": "MgStageTaskSetActive", "_target": "/location", "_isStoryModeOnly": true } ] } ] })",
                                  error);
    const SceneObject& knot = builder.Add(json);
    builder.ReadFields();
    auto& stage = *knot.Get<Knot>();
    const auto& group = *knot.Get<CanvasGroup>();
    int ends = 0;

    stage.InitBeginTasks();
    EXPECT_EQ(group.Alpha(), 0);
    stage.BeginStage([&] { ++ends; });
    Wait(0.2f);
    EXPECT_TRUE(InputLock::Get().IsHeld());
    stage.OnManagerDisabled();
    EXPECT_FALSE(InputLock::Get().IsHeld());
    Wait(1);
    EXPECT_EQ(ends, 0);

    PlayerInfo::Instance->IsStoryMode = false;
    stage.BeginStage([&] { ++ends; });
    Wait(1);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(group.Alpha(), 1);
    EXPECT_TRUE(World::Get().Find("location")) << "a task of the story only";
}
