#include "core/sound/audio_system.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/classic/covers.h"
#include "hidden_objects/framework/hide_effect_kinds.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "hidden_objects/pages/ho_pages_in_a_row.h"
#include "hidden_objects/universal/mini_ho_controller.h"
#include "scenes/actions/pointer_input.h"
#include "scenes/zz_controller.h"
#include "tests/engine/author.h"
#include "tests/hidden_objects/hidden_place.h"

#include <set>

namespace {

class HOStagesTest : public HiddenPlace {
protected:
    // Two shells, and the given stage that asks for them.
    void Begin(const std::string& stage) {
        AddAll(R"([
            { "name": "shell_1", "prefab": "hidden_objects/thing" }, { "name": "shell_2", "prefab": "hidden_objects/thing" },
            { "name": "win", "tag": "Action", "active": false },
            { "name": "scene", "components": [ { "type": "HOController", "WinType": "WithoutDialogWindow",
              "WinObject": "/win", "HOStages": [ { "StageName": "one", )" +
               stage + " } ] } ] } ]");
        WakeWithPanels();
    }
    static void FindThing(const char* name) { Get<OnHOSpriteFoundClickEvent>(name).TaskFound(); }
    static bool IsWon() { return Find("win").IsActive(); }
};

constexpr auto Both =
    R"("type": "HOStageWithTaskPanel",
       "TaskList": [ { "TaskName": "shells", "ListTaskGameObjects": [ "/shell_1", "/shell_2" ] } ])";

}  // namespace

// A drop, for one, is stored when the thing is let go, and reported when it has come to rest.
TEST_F(HOStagesTest, AMoveMayBeStoredBeforeItIsReported) {
    Begin(Both);
    Get<StagedHOController>("scene").SetEvents({{"one_shell_1", true}, {"one_shell_2", true}});
    FindThing("shell_2");
    Wait(1);
    EXPECT_TRUE(IsWon());
}

// Both are saved as done before anything comes of them.
TEST_F(HOStagesTest, WhatAFindAndAWinGiveIsStillGivenToWhoeverLeftTooEarly) {
    SaverAdapter::CommonPlayerSetString("rm_hall_events", R"(["by_find", "by_win"])");
    const auto isGiven = [](const char* what) { return PlayerInfo::IsEventDone("rm_hall", what); };
    const auto beginAnew = [this] {
        Executor::Instance->Unload();  // as on the way to the menu
        Executor::Instance->Load();
        Enter("rm_yard");
        Enter("rm_hall");
        Begin(
            R"("type": "HOStageWithTaskPanel", "WinActionList": [ { "WAITFORSECONDS": 1 }, { "SAVEACTION": "by_win" } ],
            "TaskList": [ { "TaskName": "shell", "ListTaskGameObjects": [ "/shell_1" ],
              "_completeEffectsList": { "_effectsList": [ { "type": "AdditionalHideEffectExecuteSteps",
                "_actionSteps": [ { "WAITFORSECONDS": 1 }, { "SAVEACTION": "by_find" } ] } ] } } ])");
    };
    beginAnew();
    FindThing("shell_1");
    Wait(0.3f);
    beginAnew();
    EXPECT_FALSE(isGiven("by_find") || isGiven("by_win"));
    Wait(1.2f);
    EXPECT_TRUE(isGiven("by_find") && isGiven("by_win"));

    for (const char* what : {"by_find", "by_win"}) PlayerInfo::Instance->SetEventDone(what, "rm_hall", false);
    beginAnew();
    Wait(1.2f);
    EXPECT_FALSE(isGiven("by_find") || isGiven("by_win")) << "once is enough";
}

TEST_F(HOStagesTest, NoNoteHoldsUpAWin) {
    AddAll(R"([ { "name": "big", "children": [ { "name": "sheet", "components": [
                  { "type": "HOBigNoteController", "_openNoteTime": 100 } ] } ] },
                { "name": "note", "components": [ { "type": "HOSmallNoteController", "_bigNote": "/big" } ] } ])");
    Begin(Both);
    Get<HOSmallNoteController>("note").OpenNote(true);
    ASSERT_TRUE(HOManager::CurrentOpenedNote);
    FindThing("shell_1");
    FindThing("shell_2");
    Wait(4);
    EXPECT_TRUE(IsWon());
}

namespace {

// A chest, and the close-up of what is in it. Hints lead in there step by step.
class HOChestTest : public HOStagesTest {
protected:
    void BeginWith(const std::string& inside, const std::string& pearl, const std::string& more = "") {
        AddAll(R"([ { "name": "letter", "tag": "Action" },
            { "name": "chest", "components": [ { "type": "GateToZzController", "_zoomZone": "/inside" } ] },
            { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
              { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/letter" ] } ], "children": [)" +
               inside + "] } ]");
        Begin(R"("type": "HOStageWithTaskPanel", "TaskList": [ { "ListTaskGameObjects": [ ")" + pearl + "\" ] } ]" +
              more);
        EXPECT_EQ(Hint(), "chest");
        Get<ZZController>("inside").OpenZone();
        Wait(1);
    }
    static std::string Hint() { return HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint.at(0)->Name(); }
};

}  // namespace

TEST_F(HOChestTest, MayHoldANote) {
    BeginWith(
        R"({ "name": "note", "components": [ { "type": "HOSmallNoteController", "_bigNote": "/inside/folder" } ] },
                 { "name": "shade", "active": false, "components": [ { "type": "SpriteRenderer" } ] },
                 { "name": "folder", "active": false, "children": [ { "name": "big", "children": [ { "name": "sheet", "components": [
                   { "type": "HOBigNoteController", "_fader": "/inside/shade" } ], "children": [
                     { "name": "pearl", "prefab": "hidden_objects/thing" } ] } ] } ] })",
        "/inside/folder/big/sheet/pearl");
    const auto openNote = [&] {
        EXPECT_EQ(Hint(), "note");
        Get<HOSmallNoteController>("note").OpenNote(true);
        Wait(1);
    };
    openNote();
    EXPECT_EQ(Hint(), "pearl");
    Get<ZZController>("inside").CloseZone();
    Wait(1);
    EXPECT_FALSE(Find("shade").IsActive()) << "it goes with the note";
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    openNote();
    FindThing("pearl");
    Wait(4);
    EXPECT_TRUE(IsWon());
    EXPECT_FALSE(InputLock::Get().IsHeld()) << "note and close-up go at once";
    EXPECT_FALSE(Find("big").IsActive()) << "it would lie there when the close-up is opened again";
}

TEST_F(HOChestTest, MayHoldABook) {
    BeginWith(
        R"({ "name": "first" }, { "name": "last", "children": [ { "name": "pearl", "prefab": "hidden_objects/thing" } ] },
                 { "name": "turn" }, { "name": "book", "components": [ { "type": "HOPagesBook", "_rightButton": "/inside/turn", "Pages": [
                   { "PageGameObjects": [ "/inside/first" ] }, { "PageGameObjects": [ "/inside/last" ] } ] } ] })",
        "/inside/last/pearl", R"(, "PageComponent": "/inside/book")");
    EXPECT_EQ(Hint(), "turn");
    Get<HOPagesBook>("book").SwitchPage(true);
    Wait(0.5f);
    EXPECT_EQ(Hint(), "pearl");
}

TEST_F(HOStagesTest, ANoteNeedsOnlyItsSheet) {
    AddAll(R"([ { "name": "note", "components": [ { "type": "HOSmallNoteController", "_bigNote": "/sheet" } ] },
                { "name": "sheet", "components": [ { "type": "HOBigNoteController" } ] } ])");
    Begin(Both);
    EXPECT_FALSE(Find("sheet").IsActive()) << "the scene has left it lying open";
    Get<HOSmallNoteController>("note").OpenNote(true);
    Wait(1);
    EXPECT_TRUE(Find("sheet").IsActive());
}

TEST_F(HOStagesTest, OneTaskIsCountedAtOnce) {
    Begin(R"("type": "HOStage13Task", "Task": { "TaskName": "shells",
             "ListTaskGameObjects": [ "/shell_1", "/shell_2" ] })");
    const Color color = ColorOfTask("shells");
    const std::string before = Get<Text>("shellsLabelText").GetText();
    Find("shell_2").SetActive(false);
    FindThing("shell_1");
    EXPECT_NE(Get<Text>("shellsLabelText").GetText(), before);
    Wait(1);
    EXPECT_EQ(ColorOfTask("shells"), color) << "it is never shown as locked";
}

TEST_F(HOStagesTest, TasksWithoutANameAreToldApart) {
    Begin(R"("type": "HOStageWithTaskPanel", "TaskList": [ { "ListTaskGameObjects": [ "/shell_1" ] },
                                                           { "ListTaskGameObjects": [ "/shell_2" ] } ])");
    FindThing("shell_2");
    Wait(1);
    EXPECT_NE(ColorOfTask("task_1"), ColorOfTask("task_2"));
}

TEST_F(HOStagesTest, MarksMayNameTheirZones) {
    AddAll(R"([ { "name": "lid", "components": [ { "type": "BoxCollider2D" } ] },
                { "name": "cloth", "components": [ { "type": "BoxCollider2D" } ] } ])");
    Begin(std::string(Both) + R"(, "MarkList": [
        { "MarkName": "open", "_clickZone": "/lid", "UnlockObjects": ["/shell_1"] },
        { "MarkName": "pull", "_clickZone": "/cloth", "UnlockOtherMarks": ["open"] } ])");
    EXPECT_FALSE(SetInputStepMethods::IsInputOn(Find("lid"))) << "the cloth lies over it";
    EXPECT_TRUE(SetInputStepMethods::IsInputOn(Find("cloth")));
    HOManager::MarkExecute("pull");
    EXPECT_TRUE(SetInputStepMethods::IsInputOn(Find("lid")));
}

TEST_F(HOStagesTest, WhatFadesAwayHoldsBackTheNextStage) {
    Begin(Both);
    const auto isHeld = [] { return HOManager::CurrentHO()->IsNextStageHeld(); };
    bool wasHeldAtTheEnd = true;
    AdditionalHideEffectHideImagesWithParticles().ShowEffect({}, [&] { wasHeldAtTheEnd = isHeld(); });
    EXPECT_TRUE(isHeld());
    Wait(0.6f);
    EXPECT_FALSE(wasHeldAtTheEnd);
}

// Copies of things made of several pictures fly before close-ups, too.
TEST_F(HOStagesTest, WhatFliesToThePanelIsSeen) {
    Begin(Both);
    Add(R"({ "name": "pair", "components": [ { "type": "UiRect" } ],
             "children": [ { "name": "left", "components": [ { "type": "Image" } ] } ] })");
    HOManager::HideFlightToPanel(Find("pair"), {});
    ASSERT_TRUE(Get<Canvas>("pair found").IsEnabled());
    EXPECT_GT(Get<Canvas>("pair found").SortingOrder(), 100);
    Wait(2);
}

TEST_F(HOStagesTest, AFigureThatCannotSpeakIsHeardAllTheSame) {
    AddAll(R"([ { "name": "sound", "prefab": "audio_system" },
                { "name": "gull", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/gull" } ] } ])");
    Begin(R"("type": "HOStageHighlightedWords", "_spineObject": "/gull", "_lipsyncAnimationName": "speaks",
             "_staticAnimationName": "rests", "_lipsyncAudioClip": "sound/bell_1",
             "TaskList": [ { "TaskName": "shells", "ListTaskGameObjects": [ "/shell_1" ] } ])");
    EXPECT_TRUE(AudioSystem::Instance->VoiceSource().IsPlaying());
}

TEST_F(HOStagesTest, WhoWaitedSwitchedOffIsSeenSpeaking) {
    AddAll(R"([ { "name": "sound", "prefab": "audio_system" }, { "name": "octopus", "active": false,
                  "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/octopus" } ] } ])");
    Begin(R"("type": "HOStageHighlightedWords", "_spineObject": "/octopus", "_lipsyncAnimationName": "asks",
             "_staticAnimationName": "waits", "_lipsyncAudioClip": "sound/bell_1",
             "TaskList": [ { "TaskName": "shells", "ListTaskGameObjects": [ "/shell_1" ] } ])");
    EXPECT_TRUE(Find("octopus").IsActive());
    EXPECT_TRUE(AudioSystem::Instance->VoiceSource().IsPlaying());
}

TEST_F(HOStagesTest, AClockThatWaitedSwitchedOffIsSeen) {
    AddAll(R"([ { "name": "clock", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ], "children": [
                  { "name": "time", "active": false, "components": [ { "type": "UiRect" }, { "type": "Text" } ] } ] },
                { "name": "hearts", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" },
                  { "type": "HoRitualHealthView", "_canvasGroup": "." } ] } ])");
    Begin(R"("type": "HOSystem::HoRitual::HoRitualStage2Controller", "_timerSeconds": 60, "_timerGroup": "/clock",
             "_timerTxt": "/clock/time", "_enemyHealthView": "/hearts",
             "TaskList": [ { "TaskName": "shells", "ListTaskGameObjects": [ "/shell_1" ] } ])");
    EXPECT_TRUE(Find("time").IsActive());
}

TEST_F(HOStagesTest, WhatALaterStageShowsIsntSeenBeforeIt) {
    AddAll(R"([ { "name": "pearlItemPanelObject", "components": [ { "type": "UiRect" }, { "type": "Image" } ] },
                { "name": "clock", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ] },
                { "name": "hearts", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" },
                  { "type": "HoRitualHealthView", "_canvasGroup": "." } ] } ])");
    Begin(R"("type": "HOStageWithTaskPanel", "TaskList": [ { "ListTaskGameObjects": [ "/shell_1" ] } ] },
             { "StageName": "two", "type": "HOStageWithItemPanel",
               "TaskList": [ { "TaskName": "pearl", "ListTaskGameObjects": [ "/shell_2" ] } ] },
             { "StageName": "three", "type": "HOSystem::HoRitual::HoRitualStage2Controller", "_timerGroup": "/clock",
               "_enemyHealthView": "/hearts")");
    EXPECT_FALSE(Find("pearlItemPanelObject").IsActive());
    for (const char* group : {"clock", "hearts"}) EXPECT_EQ(Get<CanvasGroup>(group).Alpha(), 0);
    FindThing("shell_1");
    Wait(1);
    EXPECT_TRUE(Find("pearlItemPanelObject").IsActive());
}

// Those that fill up stay on the panel until the stage is over.
TEST_F(HOStagesTest, ALaterStageMayListTheSamePictures) {
    const auto stage = [](const std::string& thing) {
        return R"("type": "HOStageWithItemPanel", "_itemPanelConterMode": "Fill",
                  "TaskList": [ { "TaskName": "pearl", "ListTaskGameObjects": [ ")" +
               thing + "\" ] } ]";
    };
    AddAll(R"([ { "name": "pearlItemPanelObject", "components": [ { "type": "UiRect" }, { "type": "Image" } ] } ])");
    Begin(stage("/shell_1") + R"( }, { "StageName": "two", )" + stage("/shell_2"));
    FindThing("shell_1");
    Wait(1);
    EXPECT_TRUE(Find("pearlItemPanelObject").IsActive());
    FindThing("shell_2");
    Wait(1);
    EXPECT_TRUE(IsWon());
}

TEST_F(HOStagesTest, WhatGoesWithAFoundThingStaysAwayAfterAReturn) {
    const auto begin = [&] {
        AddAll(R"([ { "name": "shadow" }, { "name": "fish", "prefab": "hidden_objects/thing", "components": [
            { "type": "OnHOSpriteFoundClickEvent", "disableAfterFoundObjects": [ "/shadow" ] } ] } ])");
        Begin(R"("type": "HOStageWithTaskPanel",
                 "TaskList": [ { "TaskName": "shells", "ListTaskGameObjects": [ "/fish", "/shell_1" ] } ])");
    };
    begin();
    EXPECT_TRUE(Find("shadow").IsActive());
    FindThing("fish");
    Wait(1);
    EXPECT_FALSE(Find("shadow").IsActive());
    Enter("rm_yard");
    Enter("rm_hall");
    begin();
    EXPECT_FALSE(Find("shadow").IsActive());
}

TEST_F(HOStagesTest, WhoFindsTwoThingsHasFoundTwoHoweverOftenTheyComeBack) {
    const auto thing = [](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "prefab": "hidden_objects/thing", "components": [
            { "type": "OnHOSpriteFoundClickEvent", "AdditionalHideEffects": [
              { "type": "AdditionalHideEffectActionsByCounter", "hOActionsByCounter": "/counter" } ] } ] },)";
    };
    AddAll("[" + thing("crab") + thing("eel") + thing("cod") + R"( { "name": "mark", "active": false },
        { "name": "counter", "components": [ { "type": "HOActionsByCounter", "_actionsByCounter": [
          { "Count": 3, "ActionSteps": [ { "PUTONLOCATION": "/mark" } ] } ] } ] },
        { "name": "won", "tag": "Action", "active": false },
        { "name": "search", "components": [ { "type": "MiniHOController", "WinObject": "/won", "Stages": [
          { "type": "MiniHOStageWithTaskPanel", "StageName": "one", "TaskList": [
            { "TaskName": "fish", "ListTaskGameObjects": [ "/crab", "/eel", "/cod" ] } ] } ] } ] } ])");
    WakeWithPanels();
    auto& search = Get<MiniHOController>("search");
    search.TryLoad();
    FindThing("crab");
    Wait(1);
    for (int i = 0; i < 3; ++i) {
        search.TryClose();
        Wait(1);
        search.TryLoad();
        Wait(1);
    }
    EXPECT_FALSE(Find("mark").IsActive());
    FindThing("eel");
    Wait(1);
    EXPECT_FALSE(Find("mark").IsActive());
    FindThing("cod");
    Wait(1);
    EXPECT_TRUE(Find("mark").IsActive());
}

TEST_F(HOStagesTest, ASearchGoesOnWhenTheOneInACloseUpWithinIsClosed) {
    const auto search = [](const std::string& name, const std::string& kind) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "OnMiniHOLoadOnEnableEvent", "MiniHOController": "." },
            { "type": "MiniHOController", "WinObject": "/won", "Stages": [ { "type": ")" +
               kind + R"(", "StageName": "one", "TaskList": [ { "TaskName": "fish",
              "ListTaskGameObjects": [ "/)" +
               name + R"(_crab", "/eel" ] } ] } ] } ] })";
    };
    AddAll(R"([ { "name": "outer_crab", "prefab": "hidden_objects/thing" }, { "name": "inner_crab" }, { "name": "eel" },
        { "name": "won", "tag": "Action", "active": false }, { "name": "chest" },
        { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
            { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/won" ] } ], "children": [ )" +
           search("outer", "MiniHOStageHighlightedWords") + R"(,
          { "name": "box", "active": false, "children": [ )" +
           search("inner", "MiniHOStageWithTaskPanel") + " ] } ] } ]");
    WakeWithPanels();
    const auto isPlayed = [](const char* name) { return HOManager::CurrentHO() == &Get<MiniHOController>(name); };
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    ASSERT_TRUE(isPlayed("outer"));
    FindThing("outer_crab");  // it is still on its way out
    Find("box").SetActive(true);
    Wait(2);
    EXPECT_TRUE(isPlayed("inner"));
    EXPECT_TRUE(World::Get().Find("fishLabelText")) << "what is to be found there";
    Find("box").SetActive(false);
    Wait(1);
    EXPECT_TRUE(isPlayed("outer"));

    Find("box").SetActive(true);
    Wait(1);
    Get<ZZController>("inside").CloseZone();
    Wait(0.1f);
    Find("box").SetActive(false);
    Wait(0.2f);
    EXPECT_FALSE(HOManager::CurrentHO()) << "the player leaves both";
}

TEST_F(HOStagesTest, WhoeverClosesASearchBeforeAFindHasGoneHasFoundIt) {
    AddAll(R"([ { "name": "won", "tag": "Action", "active": false }, { "name": "chest" },
        { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
            { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/won" ] } ], "children": [
          { "name": "search", "components": [ { "type": "OnMiniHOLoadOnEnableEvent", "MiniHOController": "." },
            { "type": "MiniHOController", "WinObject": "/won", "Stages": [ { "type": "MiniHOStageWithTaskPanel", "StageName": "one",
              "TaskList": [ { "TaskName": "sea", "ListTaskGameObjects": [ "/inside/crab", "/inside/eel" ] } ] } ] } ] },
          { "name": "crab", "prefab": "hidden_objects/thing", "components": [ { "type": "OnHOSpriteFoundClickEvent",
            "AdditionalHideEffects": [ { "type": "AdditionalHideEffectExecuteSteps", "_actionSteps": [ { "WAITFORSECONDS": 3 } ] } ] } ] },
          { "name": "eel", "prefab": "hidden_objects/thing" } ] } ])");
    WakeWithPanels();
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    FindThing("crab");
    Wait(0.2f);
    Get<ZZController>("inside").CloseZone();
    Wait(5);
    EXPECT_TRUE(Get<MiniHOController>("search").IsEventDone("one_crab"));
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

// A lamp may have to be lit in the scene itself.
TEST_F(HOStagesTest, ASearchBeginsOnceWhatComesBeforeItIsDone) {
    SaverAdapter::CommonPlayerSetString("rm_hall_events", R"(["lamp", "won"])");
    const std::string whole =
        R"("type": "HOController", "EventsBeforeStartHO": [ "/lamp" ], "HOStages": [ { "type": "HO)";
    const std::string small = R"("type": "OnMiniHOLoadOnEnableEvent", "MiniHOController": "." },
        { "type": "MiniHOController", "EventsBeforeStartMiniHO": [ "/lamp" ], "Stages": [ { "type": "MiniHO)";
    for (const std::string& search : {whole, small}) {
        Enter("rm_yard");
        Enter("rm_hall");
        AddAll(
            R"([ { "name": "lamp" }, { "name": "crab", "prefab": "hidden_objects/thing" }, { "name": "won", "active": false },
            { "name": "inside", "components": [ { "type": "ZZController" } ], "children": [ { "name": "search", "components": [ { )" +
            search + R"(StageWithTaskPanel", "StageName": "one", "TaskList": [ { "TaskName": "crab",
                 "ListTaskGameObjects": [ "/crab" ] } ] } ], "WinObject": "/won" } ] } ] } ])");
        WakeWithPanels();
        EXPECT_FALSE(HOManager::CurrentHO());
        PlayerInfo::Instance->SetEventDone("lamp", "rm_hall");
        EXPECT_TRUE(HOManager::CurrentHO()) << search;
        PlayerInfo::Instance->SetEventDone("lamp", "rm_hall", false);
    }
}

// What is pressed in front of it would go, and never count.
TEST_F(HOStagesTest, NothingOfASearchCanBePressedBeforeItBeginsAgain) {
    AddAll(R"([ { "name": "won", "tag": "Action", "active": false }, { "name": "chest" },
        { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
            { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/won" ] } ], "children": [
          { "name": "search", "components": [ { "type": "MiniHOController", "WinObject": "/won", "Stages": [
            { "type": "MiniHOStageWithTaskPanel", "StageName": "one", "MarkList": [ { "MarkName": "lid", "_clickZone": "/inside/lid" } ],
              "TaskList": [ { "TaskName": "crab", "ListTaskGameObjects": [ "/inside/crab" ] } ] } ] } ] },
          { "name": "crab", "prefab": "hidden_objects/thing" }, { "name": "lid", "prefab": "hidden_objects/thing" } ] } ])");
    WakeWithPanels();
    const auto canBePressed = [] { return Get<Collider2D>("crab").IsEnabled() + Get<Collider2D>("lid").IsEnabled(); };
    for (int visit = 0; visit < 2; ++visit) {
        Get<ZZController>("inside").OpenZone();
        Wait(1);
        EXPECT_EQ(canBePressed(), 0);
        Get<MiniHOController>("search").TryLoad();
        EXPECT_EQ(canBePressed(), 2);
        Get<ZZController>("inside").CloseZone();
        Wait(1);
    }
}

TEST_F(HOStagesTest, TheListKnowsOfWhatHasComeIntoTheCloseUp) {
    SaverAdapter::CommonPlayerSetString("rm_hall_events", R"(["won", "lid"])");
    AddAll(R"([ { "name": "won", "tag": "Action", "active": false }, { "name": "chest" },
        { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
            { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/won", "lid" ] } ], "children": [
          { "name": "search", "components": [ { "type": "OnMiniHOLoadOnEnableEvent", "MiniHOController": "." },
            { "type": "MiniHOController", "WinObject": "/won", "Stages": [ { "type": "MiniHOStageWithTaskPanel", "StageName": "one",
              "TaskList": [ { "TaskName": "crab", "ListTaskGameObjects": [ "/inside/crab" ] } ] } ] } ] },
          { "name": "crab", "active": false, "prefab": "hidden_objects/thing" },
          { "name": "lid", "tag": "Action", "components": [ { "type": "OnClickEvent",
            "_actionSteps": [ { "PUTONLOCATION": "/inside/crab" }, { "SAVEACTION": "lid" } ] } ] } ] } ])");
    WakeWithPanels();
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    EXPECT_TRUE(IsLocked("crab"));
    Find("lid").Get<IPointerDown>()->OnPointerDown({});
    Wait(1);
    EXPECT_FALSE(IsLocked("crab"));
}

// What lies in a chest comes in as it is opened, and the last one found takes the rest along.
TEST_F(HOStagesTest, WhatAFindTakesAwayStaysAwayThoughAMarkHasBroughtIt) {
    const auto begin = [&] {
        AddAll(R"([ { "name": "straw", "active": false }, { "name": "lid", "components": [ { "type": "BoxCollider2D" },
              { "type": "OnClickEvent", "_actionSteps": [ { "PUTONLOCATION": "/straw" } ] } ] },
            { "name": "crab", "prefab": "hidden_objects/thing", "components": [
              { "type": "OnHOSpriteFoundClickEvent", "AdditionalHideEffects": [ { "type": "AdditionalHideEffectExecuteSteps",
                "_actionSteps": [ { "REMOVEFROMLOCATION": "/straw" } ] } ] } ] } ])");
        Begin(R"("type": "HOStageWithTaskPanel", "MarkList": [ { "MarkName": "open", "_clickZone": "/lid",
                 "UnlockObjects": ["/crab"] } ], "TaskList": [ { "TaskName": "crab", "ListTaskGameObjects": ["/crab"] },
                 { "TaskName": "shells", "ListTaskGameObjects": ["/shell_1"] } ])");
    };
    begin();
    HOManager::MarkExecute("open");
    FindThing("crab");
    Wait(1);
    Enter("rm_yard");
    Enter("rm_hall");
    begin();
    EXPECT_FALSE(Find("straw").IsActive());
}

TEST_F(HOStagesTest, WhatAPairHasOpenedStaysOpenAfterAReturn) {
    const auto begin = [&] {
        AddAll(R"([ { "name": "open_1", "active": false }, { "name": "open_2", "active": false },
                    { "name": "shell_3", "prefab": "hidden_objects/thing" } ])");
        Begin(R"("type": "HOStagePairSearch", "_selectionMode": "PlaySteps", "_isNotPlayStepsAfterSuccessFind": true,
            "PairTaskList": [ { "Name": "shells", "Object1": "/shell_1", "Object2": "/shell_2",
              "OpenActionSteps1": [ { "PUTONLOCATION": "/open_1" } ], "OpenActionSteps2": [ { "PUTONLOCATION": "/open_2" } ] },
              { "Name": "others", "Object1": "/shell_3", "Object2": "/win" } ])");
    };
    begin();
    for (const char* shell : {"shell_1", "shell_2"}) {
        FindThing(shell);
        Wait(1);
    }
    EXPECT_TRUE(Find("open_1").IsActive() && Find("open_2").IsActive());
    Enter("rm_yard");
    Enter("rm_hall");
    begin();
    EXPECT_TRUE(Find("open_1").IsActive() && Find("open_2").IsActive());
}

TEST_F(HOStagesTest, AFindCountsThoughItsOwnEffectsPutItAway) {
    Add(R"({ "name": "crab", "prefab": "hidden_objects/thing", "components": [
             { "type": "OnHOSpriteFoundClickEvent", "AdditionalHideEffects": [ { "type": "AdditionalHideEffectExecuteSteps",
               "_actionSteps": [ { "REMOVEFROMLOCATION": "/crab" }, { "WAITFORSECONDS": 0.5 } ] } ] } ] })");
    Begin(
        R"("type": "HOStageWithTaskPanel", "TaskList": [ { "TaskName": "crab", "ListTaskGameObjects": [ "/crab" ] } ])");
    FindThing("crab");
    Wait(2);
    EXPECT_TRUE(IsWon());
}

TEST_F(HOStagesTest, LampsOfFoundPairsBurnOnAfterAReturn) {
    const auto begin = [&] {
        AddAll(R"([ { "name": "lamp_1", "active": false, "components": [ { "type": "SpriteRenderer" } ] },
                    { "name": "lamp_2", "components": [ { "type": "SpriteRenderer" }, { "type": "BoxCollider2D" } ] },
                    { "name": "shell_3", "prefab": "hidden_objects/thing" } ])");
        Begin(R"("type": "HOStagePairSearch", "_isNotChangeLightAfterSuccessFind": true, "PairTaskList": [
            { "Name": "shells", "Object1": "/shell_1", "Light1": "/lamp_1", "Object2": "/shell_2", "Light2": "/lamp_2" },
            { "Name": "others", "Object1": "/shell_3", "Light1": "/shell_3", "Object2": "/win", "Light2": "/shell_3" } ])");
    };
    begin();
    EXPECT_FALSE(SetInputStepMethods::IsInputOn(Find("lamp_2"))) << "it may lie over a shell";
    for (const char* shell : {"shell_1", "shell_2"}) {
        FindThing(shell);
        Wait(1);
    }
    EXPECT_EQ(Get<SpriteRenderer>("lamp_1").GetColor().a, 1);
    EXPECT_TRUE(Find("lamp_1").IsActive()) << "it was off until then";
    Enter("rm_yard");
    Enter("rm_hall");
    begin();
    EXPECT_EQ(Get<SpriteRenderer>("lamp_1").GetColor().a, 1);
    EXPECT_EQ(Get<SpriteRenderer>("lamp_2").GetColor().a, 1);
}

TEST_F(HOStagesTest, LightsOfFoundThingsShineOnAfterAReturn) {
    const auto begin = [&] {
        AddAll(R"([ { "name": "crab", "prefab": "hidden_objects/thing" },
                    { "name": "crabLight", "components": [ { "type": "SpriteRenderer", "_color": "#ffffff00" },
                                                                  { "type": "BoxCollider2D" } ] } ])");
        Begin(R"("type": "HOStageWithTaskPanel", "TaskFoundDisappearMode": "SHOWLIGHT", "TaskList": [
            { "TaskName": "crab", "ListTaskGameObjects": ["/crab"] }, { "TaskName": "win", "ListTaskGameObjects": ["/win"] } ])");
    };
    begin();
    EXPECT_FALSE(SetInputStepMethods::IsInputOn(Find("crabLight"))) << "it lies over the crab";
    FindThing("crab");
    Wait(1);
    EXPECT_EQ(Get<SpriteRenderer>("crabLight").GetColor().a, 1);
    Enter("rm_yard");
    Enter("rm_hall");
    begin();
    EXPECT_EQ(Get<SpriteRenderer>("crabLight").GetColor().a, 1);
}

TEST_F(HOStagesTest, UnderCoversTheFirstWholePairIsHinted) {
    AddAll(R"([ { "name": "covered" }, { "name": "shell_3", "prefab": "hidden_objects/thing" },
        { "name": "shell_4", "prefab": "hidden_objects/thing" }, { "name": "shell_5", "prefab": "hidden_objects/thing" } ])");
    Begin(R"("type": "HOStagePairSearchWithCover", "PairTaskList": [
        { "Name": "half", "Object1": "/shell_1", "Object2": "/covered" },
        { "Name": "whole", "Object1": "/shell_2", "Object2": "/shell_3" },
        { "Name": "later", "Object1": "/shell_4", "Object2": "/shell_5" } ])");
    std::set<std::string> first;
    for (int i = 0; i < 20; ++i) first.insert(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint[0]->Name());
    EXPECT_EQ(first, (std::set<std::string>{"shell_2"}));
}

TEST_F(HOStagesTest, APairBehindADoorIsHintedThroughIt) {
    AddAll(
        R"([ { "name": "won", "tag": "Action", "active": false }, { "name": "door" }, { "name": "cupboard", "children": [
          { "name": "cup", "prefab": "hidden_objects/thing" }, { "name": "saucer", "prefab": "hidden_objects/thing" } ] },
        { "name": "doors", "components": [ { "type": "HOPagesCovers", "_pages": [
          { "PageGameObjects": [ "/cupboard" ], "Button": "/door" } ] } ] },
        { "name": "search", "components": [ { "type": "MiniHOController", "WinObject": "/won", "Stages": [
          { "type": "MiniHOStagePairSearch", "StageName": "one", "_selectionMode": "PlaySteps", "PageComponent": "/doors",
            "PairTaskList": [ { "Name": "set", "Object1": "/cupboard/cup", "Object2": "/cupboard/saucer" } ] } ] } ] } ])");
    WakeWithPanels();
    Get<MiniHOController>("search").TryLoad();
    EXPECT_EQ(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint, SceneObjects{Find("door")});
}

TEST_F(HOStagesTest, AChestBehindADoorIsHintedThroughIt) {
    AddAll(R"([ { "name": "door" }, { "name": "letter", "tag": "Action" },
        { "name": "chest", "components": [ { "type": "GateToZzController", "_zoomZone": "/inside" } ] },
        { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
            { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/letter" ] } ], "children": [
          { "name": "pearl", "prefab": "hidden_objects/thing" } ] },
        { "name": "doors", "components": [ { "type": "HOPagesCovers", "_pages": [
          { "PageGameObjects": [ "/chest" ], "Button": "/door" } ] } ] } ])");
    Begin(R"("type": "HOStageWithTaskPanel", "PageComponent": "/doors",
             "TaskList": [ { "ListTaskGameObjects": [ "/inside/pearl" ] } ])");
    EXPECT_EQ(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint, SceneObjects{Find("door")});
}

TEST_F(HOStagesTest, ADoorThatIsAPictureOfTheInterfaceIsInNobodysWayWhileItIsOpen) {
    AddAll(R"([ { "name": "doors", "components": [ { "type": "UiRect" }, { "type": "Canvas" } ], "children": [
        { "name": "left", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CoverController" } ] },
        { "name": "right", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CoverController" } ] } ] } ])");
    Begin(
        R"("type": "HOStagePairSearchWithCover", "PairTaskList": [ { "Name": "pair", "Object1": "/shell_1", "Object2": "/shell_2" } ],
        "_additionalMechanics": [ { "type": "MarkMechanicCovers", "_covers": [ "/doors/left", "/doors/right" ], "_coversOpenMax": 1 } ])");
    Get<CoverController>("left").OnPointerDown({});
    EXPECT_FALSE(Get<Image>("left").IsRaycastTarget());
    Get<CoverController>("right").OnPointerDown({});
    EXPECT_TRUE(Get<Image>("left").IsRaycastTarget()) << "it has closed again";
}

TEST_F(HOStagesTest, TheDoorsOfAStageAreShutWhateverThoseBeforeItLeft) {
    AddAll(R"([ { "name": "left", "components": [ { "type": "BoxCollider2D" }, { "type": "CoverController" } ] },
                { "name": "right", "components": [ { "type": "BoxCollider2D" }, { "type": "CoverController" } ] },
                { "name": "shell_3", "prefab": "hidden_objects/thing" } ])");
    Begin(
        R"("type": "HOStagePairSearchWithCover", "PairTaskList": [ { "Name": "pair", "Object1": "/shell_1", "Object2": "/shell_3" } ],
        "_additionalMechanics": [ { "type": "MarkMechanicCovers", "_covers": [ "/left" ], "_coversOpenMax": 1 } ] },
        { "StageName": "two", "type": "HOStagePairSearchWithCover", "PairTaskList": [ { "Name": "pair", "Object1": "/shell_2" } ],
        "_additionalMechanics": [ { "type": "MarkMechanicCovers", "_covers": [ "/right" ], "_coversOpenMax": 1 } ])");
    FindThing("shell_1");
    Wait(0.3f);
    FindThing("shell_3");
    Wait(2);
    EXPECT_FALSE(Get<Collider2D>("left").IsEnabled());
    EXPECT_TRUE(Get<Collider2D>("right").IsEnabled());
}

TEST_F(HOStagesTest, ADoorStaysShutUntilItsStageBegins) {
    AddAll(R"([ { "name": "door", "components": [ { "type": "BoxCollider2D" }, { "type": "CoverController" } ] },
                { "name": "shell_3", "prefab": "hidden_objects/thing" } ])");
    Begin(
        R"("type": "HOStage13Task", "Task": { "TaskName": "shell", "ListTaskGameObjects": [ "/shell_3" ] } },
        { "StageName": "two", "type": "HOStagePairSearchWithCover", "PairTaskList": [ { "Name": "pair", "Object1": "/shell_1", "Object2": "/shell_2" } ],
        "_additionalMechanics": [ { "type": "MarkMechanicCovers", "_covers": [ "/door" ], "_coversOpenMax": 1 } ])");
    for (const bool isOpen : {false, true}) {
        Get<CoverController>("door").OnPointerDown({});
        EXPECT_EQ(Get<Collider2D>("door").IsEnabled(), !isOpen);
        FindThing("shell_3");
        Wait(2);
    }
}

TEST_F(HOStagesTest, ColumnsBeginAtNothingWhateverTheyHave) {
    Add(R"({ "name": "names" })");
    Begin(R"("type": "HOStageSlotsInPanel", "_isSubstage1Enabled": false, "_isSubstage2Enabled": false, "TaskList": [
        { "TaskName": "figure", "PanelSlot2": "/names", "ItemInPanelGameObjects": "/shell_1",
          "DropZoneForItemInPanelGameObjects": "/shell_2" } ])");
    EXPECT_FALSE(Find("names").IsActive()) << "they would lie over the figure for ever";
    EXPECT_EQ(HOManager::CurrentHO()->GetCurrentCorrectClicksCount(), 0);
    EXPECT_FALSE(IsWon());
    FindThing("shell_2");
    Wait(2);
    EXPECT_TRUE(IsWon());
}

// Whatever waits for its column to be woken, or was done before.
TEST_F(HOStagesTest, ColumnsShowLocksAndWhatWasDone) {
    const auto begin = [&] {
        AddAll(R"([ { "name": "veil" }, { "name": "shell_3", "prefab": "hidden_objects/thing" },
            { "name": "lidClickZone", "prefab": "hidden_objects/thing" },
            { "name": "panel", "children": [ { "name": "slot", "components": [ { "type": "UiRect", "_sizeDelta": [100, 80] } ] } ] } ])");
        Begin(
            R"("type": "HOStageSlotsInPanel", "_isSubstage1Enabled": false, "_isSubstage3Enabled": false, "_customPanelObject": "/panel",
            "TaskList": [ { "TaskName": "column", "PanelSlot2": "/panel/slot", "SubtaskList": [
                { "TaskName": "one", "ListTaskGameObjects": [ "/shell_1" ], "_completeEffectsList": { "_effectsList": [
                    { "type": "AdditionalHideEffectExecuteSteps", "_actionSteps": [ { "REMOVEFROMLOCATION": "/veil" } ] } ] } },
                { "TaskName": "two", "ListTaskGameObjects": [ "/shell_2", "/shell_3" ] } ] } ],
            "MarkList": [ { "MarkName": "lid", "UnlockObjects": [ "/shell_3" ] } ])");
    };
    begin();
    EXPECT_TRUE(IsLocked("two")) << "one of its things is held";
    EXPECT_FALSE(IsLocked("one"));
    FindThing("shell_1");
    Wait(1);
    EXPECT_FALSE(Find("veil").IsActive());
    Enter("rm_yard");
    Enter("rm_hall");
    begin();
    EXPECT_FALSE(Find("veil").IsActive());
}

// A lid that has to be opened, a page that isn't seen, and what has still to come.
TEST_F(HOStagesTest, ALockTellsWhyItIsThere) {
    AddAll(R"([ { "name": "lidClickZone", "prefab": "hidden_objects/thing" },
        { "name": "later", "active": false, "prefab": "hidden_objects/thing" },
        { "name": "first_page" }, { "name": "last_page", "children": [
            { "name": "far", "prefab": "hidden_objects/thing" }, { "name": "under", "prefab": "hidden_objects/thing" } ] },
        { "name": "book", "components": [ { "type": "HOPagesBook", "Pages": [
            { "PageGameObjects": [ "/first_page" ] }, { "PageGameObjects": [ "/last_page" ] } ] } ] } ])");
    Begin(R"("type": "HOStageWithTaskPanel", "PageComponent": "/book", "TaskList": [
        { "TaskName": "free", "ListTaskGameObjects": [ "/shell_1" ] },
        { "TaskName": "covered", "ListTaskGameObjects": [ "/shell_2" ] },
        { "TaskName": "elsewhere", "ListTaskGameObjects": [ "/last_page/far" ] },
        { "TaskName": "covered_there", "ListTaskGameObjects": [ "/last_page/under" ] },
        { "TaskName": "not_yet", "ListTaskGameObjects": [ "/later" ] } ],
        "MarkList": [ { "MarkName": "lid", "UnlockObjects": [ "/shell_2", "/last_page/under" ] } ])");
    auto& panel = *HOManager::Instance->TaskPanel;
    panel.Object().SetActive(true);
    const auto why = [&](const std::string& task) {
        const CountedTask* locked = panel.LockedTaskAt(panel.GetTaskPositionInPanel(task));
        return locked ? locked->Lock : TaskLock::None;
    };
    EXPECT_EQ(why("free"), TaskLock::None);
    EXPECT_EQ(why("covered"), TaskLock::Covered);
    EXPECT_EQ(why("elsewhere"), TaskLock::Elsewhere);
    EXPECT_EQ(why("not_yet"), TaskLock::NotYet);
    EXPECT_EQ(why("covered_there"), TaskLock::Elsewhere) << "nobody should lift every lid on this page for it";
    Get<HOPagesBook>("book").SwitchPage(true);
    Wait(0.5f);
    EXPECT_EQ(why("covered_there"), TaskLock::Covered);
}

TEST_F(HOStagesTest, WhatHasFadedFromAPageStaysAwayWhenItIsTurned) {
    AddAll(R"([ { "name": "veil", "components": [ { "type": "CanvasGroup" } ] }, { "name": "other" },
        { "name": "book", "components": [ { "type": "HOPagesBook", "Pages": [
            { "PageGameObjects": [ "/veil" ] }, { "PageGameObjects": [ "/other" ] } ] } ] } ])");
    WakeWithPanels();
    Get<CanvasGroup>("veil").SetAlpha(0);
    for (const bool isForwards : {true, false}) {
        Get<HOPagesBook>("book").SwitchPage(isForwards);
        Wait(0.5f);
        EXPECT_EQ(Find("veil").IsActive(), !isForwards);
    }
    EXPECT_EQ(Get<CanvasGroup>("veil").Alpha(), 0);
}

TEST_F(HOStagesTest, OfSeveralAlikeTheHintTakesAFreeOne) {
    AddAll(
        R"([ { "name": "place_1", "prefab": "hidden_objects/thing" }, { "name": "place_2", "prefab": "hidden_objects/thing" },
                { "name": "lidClickZone", "prefab": "hidden_objects/thing" } ])");
    Begin(R"("type": "HOStageSlotsInPanel", "_substage1Type": "IdenticalItems", "_isSubstage2Enabled": false,
        "_isSubstage3Enabled": false, "TaskList": [
            { "TaskName": "a", "ItemInSceneGameObjects": "/shell_1", "DropZoneForItemInSceneGameObjects": "/place_1" },
            { "TaskName": "b", "ItemInSceneGameObjects": "/shell_2", "DropZoneForItemInSceneGameObjects": "/place_2" } ],
        "MarkList": [ { "MarkName": "lid", "UnlockObjects": [ "/shell_1" ] } ])");
    std::set<std::string> first;
    for (int i = 0; i < 30; ++i) first.insert(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint[0]->Name());
    EXPECT_EQ(first, (std::set<std::string>{"lidClickZone", "shell_2"}));
}

TEST_F(HOStagesTest, PicturesAreDraggedWithoutCollidersAndWithoutAPlaceInThePanel) {
    AddAll(
        R"([ { "name": "canvas", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Canvas" } ], "children": [
        { "name": "cup", "at": [-200, 0], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "DraggableObject",
          "_dropZone": "../shelf", "DropEvent": [ { "target": "../shelf:OnHOSpriteFoundClickEvent", "method": "TaskFound" } ] } ] },
        { "name": "shelf", "at": [200, 0], "components": [ { "type": "UiRect" }, { "type": "Image" },
          { "type": "OnHOSpriteFoundClickEvent", "_isClickAvailable": false } ] } ] } ])");
    Begin(R"("type": "HOStageDragDrop", "_panelMode": "ItemPanel", "TaskList": [
        { "TaskName": "cup", "DropItemGameObjects": "/canvas/cup", "DropZoneGameObjects": "/canvas/shelf" } ])");
    const auto drag = [this](Vec2 to) {
        Hold({-200, 0});
        Point(to);
        Release();
        Wait(2);
    };
    drag({0, 0});
    EXPECT_FALSE(IsWon());
    drag({180, 20});
    EXPECT_TRUE(IsWon());
}

TEST_F(HOStagesTest, AThingFromACloseUpGoesBackIntoIt) {
    AddAll(R"([ { "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] },
        { "name": "closeup", "at": [300, 200], "scale": 0.01, "children": [ { "name": "cup", "at": [-200, 0], "components": [
          { "type": "SpriteRenderer" }, { "type": "BoxCollider2D", "_size": [40, 40] }, { "type": "DraggableObjectForStageCorrelate" } ] } ] } ])");
    Begin(R"("type": "HOStageCorrelate", "TaskList": [
        { "TaskName": "cup", "DropItemGameObjects": "/closeup/cup", "DropZoneGameObjects": "/shell_1" } ])");
    Find("closeup").SetLocalScale({1, 1, 1});
    Find("closeup").SetPosition({0, 0});
    Hold({-200, 0});
    Point({-100, -200});
    Release();
    Wait(1);
    EXPECT_LT((Vec2(Find("cup").Position()) - Vec2(-200, 0)).Length(), 0.1f);
}

TEST_F(HOStagesTest, AStageThatDoesNotExistIsLeftOut) {
    Report::Capture told;
    Begin(std::string(Both) + R"( }, { "type": "HOStageOfAnotherGame")");
    EXPECT_TRUE(told.Has("lists stages that aren't there"));
    FindThing("shell_1");
    FindThing("shell_2");
    Wait(2);
    EXPECT_TRUE(IsWon());
}

TEST_F(HOStagesTest, AnExecutedMarkIsNoLongerInTheWay) {
    AddAll(
        R"([ { "name": "lidClickZone", "at": [300, 0], "components": [ { "type": "SpriteRenderer", "_sortingOrder": 9 },
        { "type": "BoxCollider2D" }, { "type": "OnHOMarkExecuteClickEvent", "MarkName": "lid" } ] },
        { "name": "pearl", "at": [300, 0], "prefab": "hidden_objects/thing" } ])");
    Begin(
        R"("type": "HOStageWithTaskPanel", "TaskList": [ { "TaskName": "pearl", "ListTaskGameObjects": [ "/pearl" ] } ],
             "MarkList": [ { "MarkName": "lid", "UnlockObjects": [ "/pearl" ] } ])");
    for (const bool isOpen : {false, true}) {
        EXPECT_EQ(HOManager::CurrentHO()->IsEventDone("one_lid"), isOpen);
        Hold({300, 0});
        Release();
    }
    Wait(2);
    EXPECT_TRUE(IsWon());
}

TEST_F(HOStagesTest, AThingMayLieBehindAllOthers) {
    AddAll(R"([ { "name": "pearl", "at": [300, 0], "components": [ { "type": "SpriteRenderer", "_sortingOrder": -20 },
        { "type": "BoxCollider2D" }, { "type": "OnHOSpriteFoundClickEvent" } ] } ])");
    Begin(
        R"("type": "HOStageWithTaskPanel", "TaskList": [ { "TaskName": "pearl", "ListTaskGameObjects": [ "/pearl" ] } ])");
    Hold({300, 0});
    Release();
    Wait(2);
    EXPECT_TRUE(IsWon());
}

TEST_F(HOStagesTest, AThingIsTakenFromAPlaceThatIsDrawnAboveIt) {
    std::string objects;
    for (const std::string name : {"cup", "hat"}) {
        const std::string height = name == "cup" ? "100" : "-100";
        objects +=
            R"({ "name": ")" + name + R"(", "at": [-200, )" + height +
            R"(], "components": [ { "type": "SpriteRenderer" }, { "type": "BoxCollider2D", "_size": [40, 40] },
                       { "type": "DraggableObjectForStageCorrelate" } ] },
                     { "name": ")" +
            name + R"(_place", "at": [200, )" + height +
            R"(], "components": [ { "type": "SpriteRenderer", "_sortingOrder": 9 }, { "type": "BoxCollider2D" } ] },)";
    }
    AddAll("[" + objects + R"({ "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] } ])");
    Begin(R"("type": "HOStageCorrelate", "TaskList": [
        { "TaskName": "cup", "DropItemGameObjects": "/cup", "DropZoneGameObjects": "/cup_place" },
        { "TaskName": "hat", "DropItemGameObjects": "/hat", "DropZoneGameObjects": "/hat_place" } ])");
    const auto drag = [this](Vec2 from, Vec2 to) {
        Hold(from);
        Point(to);
        Release();
        Wait(1);
    };
    drag({-200, 100}, {200, -100});
    drag({200, -100}, {200, 100});
    EXPECT_EQ(Vec2(Find("cup").Position()), (Vec2{200, 100}));
    drag({-200, -100}, {200, -100});
    Wait(1);
    EXPECT_TRUE(IsWon());
}

// A hat may lie in a box that belongs to another.
TEST_F(HOStagesTest, AThingMayHangOnAnothersPlace) {
    std::string objects, tasks;
    int height = -100;
    for (const std::string name : {"cup", "hat"}) {
        const std::string other = name == "cup" ? "hat" : "cup";
        objects += R"({ "name": ")" + name + R"(_place", "at": [200, )" + std::to_string(height) +
                   R"(], "components": [ { "type": "BoxCollider2D", "_size": [40, 40] } ], "children": [
            { "name": ")" +
                   other + R"(", "at": [-400, 0], "components": [ { "type": "SpriteRenderer" },
              { "type": "BoxCollider2D", "_size": [40, 40] }, { "type": "DraggableObjectForStageCorrelate" } ] } ] },)";
        tasks += (tasks.empty() ? "" : ",") + (R"({ "DropItemGameObjects": "/)" + other) + "_place/" + name +
                 R"(", "DropZoneGameObjects": "/)" + name + R"(_place" })";
        height += 200;
    }
    AddAll("[" + objects + R"({ "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] } ])");
    Begin(R"("type": "HOStageCorrelate", "TaskList": [ )" + tasks + " ]");
    for (const std::string thing : {"hat", "cup"}) {
        Hold(Find(thing).Position());
        Point(Find(thing + "_place").Position());
        Release();
        Wait(1);
        HOManager::UpdateInputs();  // as when a note is closed
    }
    EXPECT_TRUE(IsWon());
}

TEST_F(HOStagesTest, ASmallPanelWithoutAPlaceHidesNothing) {
    AddAll(
        R"([ { "name": "pearl" }, { "name": "done", "tag": "Action", "active": false }, { "name": "closeup", "components": [
        { "type": "UiRect", "_sizeDelta": [800, 500] }, { "type": "MiniHOController", "WinObject": "/done", "Stages": [
          { "type": "MiniHOStageWithTaskPanel", "StageName": "one", "TaskList": [
            { "TaskName": "shells", "ListTaskGameObjects": [ "/pearl" ] } ] } ] } ] } ])");
    Begin(Both);
    Get<MiniHOController>("closeup").TryLoad();
    const Box panel = Find("closeup").FindChild("root")->Need<UiRect>().WorldBox();
    EXPECT_GE(panel.min.x, -400);
    EXPECT_LT(panel.max.x, -100);
}
