#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/assets/assets.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/reflection/saved_record.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"
#include "scenes/replay.h"
#include "story/characters_info_controller.h"
#include "story/dialogue_manager.h"
#include "story/dialogues/character_view.h"
#include "story/dialogues/dialogue_state.h"
#include "story/dialogues/runtime_dialogue.h"
#include "story/diary/diary_manager.h"
#include "tests/driver/give.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>

namespace {

bool IsTalking() { return DialogueManager::IsDialogueActive(); }
bool Carries(const std::string& item) { return Inventory::Instance->FindObjectInInventory(item) != nullptr; }

// Stands before somebody with something in the pocket, and begins a talk.
class Talk : public Play {
public:
    Talk(const std::string& place, const std::string& talk, const std::string& item = "") : Play(place, Player::New) {
        InterfaceController::Tutorials()->SkipAll();
        Wait(4).HearOut();
        if (!item.empty()) Give(*this, item);
        Wait(4);
        DialogueManager::Instance->StartDialogue(talk);
        Until("they talk", IsTalking);
    }
};

}  // namespace

TEST(Talks, RememberAnswersAndTellWhatTobiasThinks) {
    Play game("rm_harbour_office", Play::Player::New);
    game.Until("they talk", IsTalking).Wait(1.5f).Screenshot("talk_1");
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("layers/middle/tobias")), 0) << "he has come nearer";
    game.Press(Vec2{0, 380}).Wait(1).Press(Vec2{0, 380}).Wait(2).Screenshot("talk_2_tutorial");
    game.Press("DialogueOptionsTutorial/box/accept").Wait(2).Screenshot("talk_3").Screenshot("talk_3_wide", 1707, 768);
    game.Press("Answer0").Wait(1).HearOut().Wait(1);
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("layers/middle/tobias")), 1);
    EXPECT_EQ(CharactersInfoController::Instance->GetValue(CHARACTERNAMES::ADRIAN, CHARACTERRELATIONSHIPS::IRIS), 5);
    EXPECT_EQ(SaverAdapter::GetInt("promised_tobias"), 1);

    game.Restart().HearOut().Wait(1).Press("characterInfoButton").Wait(1);
    EXPECT_TRUE(game.IsShown("relationships/bars/bar_2/5"));
    EXPECT_FALSE(game.IsShown("relationships/bars/bar_2/6"));
    game.Screenshot("character_info").Screenshot("character_info_wide", 1707, 768);
}

// All of it waits switched off.
TEST(Talks, BringTheirWholeStage) {
    const std::filesystem::path prefab = "prefabs/dialogues/dialogues.json", folder = OwnFolder("talk_stage");
    std::ifstream file(Folders::Content() / prefab);
    std::string view{std::istreambuf_iterator<char>(file), {}};
    const auto parts = {"talk_view/talk_background", "talk_view/dimmer",     "talk_stage/behind",
                        "talk_stage/front",          "talk_view/talk_panel", "talk_panel/text",
                        "talk_view/talk_answers",    "talk_corner/skip_talk"};
    for (const std::string part : parts) {
        const std::string name = "\"name\": \"" + part.substr(part.find('/') + 1) + "\",";
        view.replace(view.find(name), name.size(), name + " \"active\": false,");
    }
    std::filesystem::create_directories((folder / prefab).parent_path());
    std::ofstream(folder / prefab) << view;
    Play game("rm_harbour_office", Play::Player::New, folder);
    game.Until("they talk", IsTalking).Wait(1.5f);
    for (const std::string part : parts) EXPECT_TRUE(game.IsShown(part)) << part;
    std::filesystem::remove_all(folder);
}

TEST(Talks, TellWhatAHandWantsOnlyWhoeverHesitates) {
    Play game("rm_workshop", Play::Player::New);
    game.Wait(4).HearOut();
    Give(game, "inv_herring");
    DialogueManager::Instance->StartDialogue("cat");
    game.Until("they talk", IsTalking);
    const auto hand = [] { return DialogueManager::Instance->GetHintTarget(); };
    for (int steps = 0; steps < 20 && !hand(); ++steps) game.TalkOn().Wait(1);
    ASSERT_TRUE(hand());
    game.Wait(2);
    EXPECT_FALSE(World::Get().Find("DialogueUseTutorial"));
    game.Until("it is told", [] { return World::Get().Find("DialogueUseTutorial"); });
}

// What was begun before them speaks only afterwards.
TEST(Talks, AreNotInterruptedByThePlace) {
    Play game("rm_workshop");
    game.Wait(3).HearOut();
    Give(game, "inv_herring");
    ActionStep pause, line;
    pause.Steptype = STEPTYPE::WAITFORSECONDS;
    pause.Float1 = 2;
    line.Steptype = STEPTYPE::SHOWBBT;
    line.String1 = "bbt_default_wrong_drop";
    Executor::Execute({pause, line}, nullptr);
    DialogueManager::Instance->StartDialogue("cat");
    game.Until("they talk", IsTalking).Wait(4);
    EXPECT_FALSE(game.IsShown("bubble"));
    while (IsTalking()) game.TalkOn().Wait(0.5f);
    game.Until("it speaks", [&] { return game.IsShown("bubble"); });
}

TEST(Talks, WaitForWhoeverLeavesBeforeTheyBegin) {
    for (const bool isLeavingFirst : {true, false}) {
        Play game("rm_workshop");
        game.Wait(3).HearOut();
        if (isLeavingFirst) SceneTransition::SwitchToScene("rm_quay");
        DialogueManager::Instance->StartDialogue("cat");
        if (!isLeavingFirst) SceneTransition::SwitchToScene("rm_quay");
        game.ComeTo("rm_quay").Wait(4);
        EXPECT_FALSE(IsTalking());
        SceneTransition::SwitchToScene("rm_workshop");
        game.ComeTo("rm_workshop").Until("they talk", IsTalking);
    }
}

// Their pictures would fill the memory.
TEST(Talks, KeepNobodyWhoHasTalked) {
    const auto countPeople = [] {
        return std::ranges::count_if(World::Get().Workshop().Roots(),
                                     [](const SceneObject* pattern) { return pattern->Get<CharacterView>(); });
    };
    Talk game("rm_workshop", "cat", "inv_herring");
    EXPECT_GT(countPeople(), 0);
    game.HearOut().Wait(1);
    EXPECT_FALSE(IsTalking());
    EXPECT_EQ(countPeople(), 0);
}

// Whoever is at it when the tip would come needs none, nor ever again.
TEST(Talks, TellNobodyWhatTheyAreDoing) {
    for (const float hesitation : {4.2f, 4.5f, 4.8f}) {
        SCOPED_TRACE(hesitation);
        Play game("rm_workshop", Play::Player::New);
        game.Wait(4).HearOut();
        Give(game, "inv_herring");
        DialogueManager::Instance->StartDialogue("cat");
        game.Until("they talk", IsTalking);
        const auto hand = [] { return DialogueManager::Instance->GetHintTarget(); };
        for (const std::string tip : {"DialogueUseTutorial", "DialogueGetTutorial"}) {
            for (int steps = 0; steps < 20 && !hand(); ++steps) game.TalkOn().Frames(1);
            game.Wait(hesitation);
            const Vec2 place = *game.PlaceToPress(*hand());
            if (Carries("inv_herring"))
                game.Point(*game.PlaceToPress(game.Find("inv_herring"))).Hold().Wait(0.5f).Point(place).Release();
            else
                game.Press(place);
            for (int frame = 0; frame < 90; ++frame) {
                game.Frames(1);
                ASSERT_FALSE(World::Get().Find(tip));
            }
            EXPECT_TRUE(InterfaceController::Tutorials()->IsTutorialRead(tip));
        }
    }
}

TEST(Talks, LetPeopleGo) {
    Talk game("rm_harbour_office", "questions");
    game.Find("layers/middle/tobias").SetActive(false);  // as a step does that the talk switches on
    game.HearOut().Wait(1);
    EXPECT_FALSE(game.IsShown("layers/middle/tobias"));
}

// However often and wherever it dies: nothing is told twice, lost or given twice.
TEST(Talks, GoOnWhereTheyWere) {
    Talk game("rm_workshop", "cat", "inv_herring");
    for (int deaths = 0; !DialogueManager::Instance->IsDialogueCompleted("cat", "rm_workshop"); ++deaths) {
        ASSERT_LT(deaths, 40);
        for (int steps = 0; steps <= deaths % 3; ++steps) game.TalkOn().Wait(0.1f * static_cast<float>(deaths % 7));
        game.Restart().Wait(3);
        EXPECT_FALSE(Carries("inv_herring") && Carries("inv_captain"));
        const bool isInPlace = game.IsShown("cat_by_times") && CanvasGroup::AlphaOf(game.Find("cat_by_times/cat")) > 0;
        EXPECT_EQ(IsTalking() + isInPlace + game.IsShown("beside_panel/companion"), 1) << "there is one cat";
    }
    game.HearOut().Wait(1);
    EXPECT_TRUE(Carries("inv_captain"));
    EXPECT_FALSE(Carries("inv_herring"));
    for (const char* event : {"use_herring", "get_captain"})
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", event)) << event;
}

// A talk that begins in a close-up, in which nothing else is to be done.
static std::filesystem::path MouseInACloseUp(const std::string& firstOfAll = "", bool isToldByLine = false) {
    const auto folder = OwnFolder("talk_in_close_up");
    const auto write = [&](const std::string& name, const std::string& text) {
        std::filesystem::create_directories((folder / name).parent_path());
        std::ofstream(folder / name) << text;
    };
    write("strings/en/dialogues/rm_glasshouse/mouse.json", R"({ "squeaks": "Eek." })");
    write("dialogues/rm_glasshouse/mouse.json",
          R"({ "people": { "ines": 450 }, "lines": [ { "ines/glad": "squeaks")" +
              std::string(isToldByLine
                              ? R"(, "after": [ { "does": "offers", "who": "ines" }, { "switchesOn": "told" } ] } ] })"
                              : R"( } ], "afterwards": [ { "switchesOn": "told" } ] })"));
    write("scenes/rm_glasshouse.json", R"([
        { "name": "location", "components": [
          { "type": "LocationController", "_areaEvents": [ "/zz/clk_mouse", "/zz/told" ] } ] },
        { "name": "into", "components": [
          { "type": "BoxCollider2D", "_size": [100, 100], "_isTrigger": true },
          { "type": "GateToZzController", "_zoomZone": "/zz" } ] },
        { "name": "zz", "prefab": "places/closeup", "components": [
          { "type": "ZZController", "_gate": "/into", "_actionsInZone": [ "clk_mouse" ] } ], "children": [
          { "name": "clk_mouse", "tag": "Action", "components": [
            { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "EmptyGraphic" },
            { "type": "OnClickEvent", "_actionSteps": [ { "STARTDIALOGUE": "mouse" } ] } ] },
          { "name": "told", "tag": "Action", "active": false, "components": [
            { "type": "OnEnableEvent", "_actionSteps": [ )" +
                                           firstOfAll + R"( { "SAVEACTION": "clk_mouse" }, { "SAVEACTION": "told" } ] }
          ] } ] } ])");
    return folder;
}

// Whoever comes back to it stands before the close-up.
TEST(Talks, AreHeardOfInACloseUpThatIsShut) {
    const auto folder = MouseInACloseUp();
    {
        Play game("rm_glasshouse", Play::Player::Experienced, folder);
        DialogueManager::Instance->StartDialogue("mouse");
        game.Until("they talk", IsTalking).HearOut().Wait(1);
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_glasshouse", "told"));
        EXPECT_FALSE(game.IsShown("into"));
    }
    std::filesystem::remove_all(folder);
}

// It had not saved anything yet, or not even begun, and the talk isn't held again.
TEST(Talks, BringAboutWhatWasBrokenOff) {
    for (const bool isToldByLine : {false, true})
        for (const float seconds : {0.2f, 1.f}) {
            SCOPED_TRACE(seconds + static_cast<float>(isToldByLine));
            const auto folder = MouseInACloseUp(R"({ "WAITFORSECONDS": 3 },)", isToldByLine);
            {
                Play game("rm_glasshouse", Play::Player::Experienced, folder);
                game.Press("into").Wait(1).Press("clk_mouse").Until("they talk", IsTalking).Wait(1).TalkOn();
                game.Wait(seconds).Restart().Wait(5);
                EXPECT_TRUE(PlayerInfo::IsEventDone("rm_glasshouse", "told"));
                EXPECT_FALSE(game.IsShown("into"));
            }
            std::filesystem::remove_all(folder);
        }
}

TEST(Talks, BringItAboutOnceThoughTheLineIsSkipped) {
    const auto folder =
        MouseInACloseUp(R"({ "WAITFORSECONDS": 0.5 }, { "CHANGETRAITS": "ADRIAN", "trait": "IRIS", "by": 1 },)", true);
    {
        Play game("rm_glasshouse", Play::Player::Experienced, folder);
        const auto value = [] {
            return CharactersInfoController::Instance->GetValue(CHARACTERNAMES::ADRIAN, CHARACTERRELATIONSHIPS::IRIS);
        };
        const int before = value();
        DialogueManager::Instance->StartDialogue("mouse");
        game.Until("they talk", IsTalking).Wait(1).Press("skip_talk").Wait(2);
        EXPECT_EQ(value(), before + 1);
    }
    std::filesystem::remove_all(folder);
}

TEST(Talks, ShutTheCloseUpIfNothingElseIsToBeDoneThere) {
    const auto folder = MouseInACloseUp();
    {
        Play game("rm_glasshouse", Play::Player::Experienced, folder);
        game.Press("into").Wait(1).Press("clk_mouse").Until("they talk", IsTalking);
        while (IsTalking()) game.Wait(0.5f).TalkOn();
        game.Wait(2);
        EXPECT_FALSE(game.IsShown("zz"));
        EXPECT_FALSE(game.IsShown("into"));
    }
    std::filesystem::remove_all(folder);
}

TEST(Talks, BeginAnewWhereANewVersionHasOtherLines) {
    Talk game("rm_workshop", "cat", "inv_herring");
    game.Wait(1).TalkOn().Wait(1);
    for (const int more : {0, 1}) {
        DialogueState state;
        FromJson(SaverAdapter::GetString(DialogueManager::STATE_KEY), state);
        EXPECT_GT(state.CurrentNodeIndex, 0);
        state.NodesCount += more;
        SaverAdapter::SetString(DialogueManager::STATE_KEY, ToJson(state));
        SaverAdapter::Save();
        game.Restart().Wait(3);
        FromJson(SaverAdapter::GetString(DialogueManager::STATE_KEY), state);
        EXPECT_EQ(state.CurrentNodeIndex == 0, more > 0);
    }
}

// A journey that something in the place had begun before.
TEST(Talks, StayWhereTheyAreHeld) {
    Talk game("rm_workshop", "cat", "inv_herring");
    game.Wait(1).TalkOn().Wait(1);
    SceneTransition::SwitchToScene("rm_quay");
    game.ComeTo("rm_quay").Settle().HearOut().Screenshot("talk_left");
    EXPECT_FALSE(IsTalking());
    EXPECT_TRUE(game.IsShown("buttons/map"));
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop").Until("it goes on", IsTalking).Wait(1).Screenshot("talk_gone_on");
    DialogueState state;
    FromJson(SaverAdapter::GetString(DialogueManager::STATE_KEY), state);
    EXPECT_GT(state.CurrentNodeIndex, 0);
}

TEST(Talks, GoOnWhereTheyWereLeftWhateverIsSaidElsewhere) {
    for (const int frames : {0, 1, 2, 5, 20, 120}) {
        Play game("rm_quay");
        game.HearOut();
        DialogueManager::Instance->StartDialogue("lantern");
        game.Frames(frames);
        if (frames == 120) game.TalkOn().Wait(1);
        DialogueState left;
        FromJson(SaverAdapter::GetString(DialogueManager::STATE_KEY), left);
        SceneTransition::SwitchToScene("rm_harbour_office");  // where Tobias begins by himself
        game.ComeTo("rm_harbour_office").Until("they talk", IsTalking).HearOut().Restart("rm_harbour_office").Wait(1);
        EXPECT_FALSE(IsTalking());
        EXPECT_EQ(DialogueManager::Instance->DialogueLeftIn("rm_quay"), "lantern") << "hints lead there";
        SceneTransition::SwitchToScene("rm_quay");
        game.ComeTo("rm_quay").Until("it goes on", IsTalking);
        DialogueState now;
        FromJson(SaverAdapter::GetString(DialogueManager::STATE_KEY), now);
        EXPECT_EQ(now.ActiveDialogueId, "lantern") << frames;
        EXPECT_EQ(now.CurrentNodeIndex, std::max(0, left.CurrentNodeIndex)) << frames;
    }
}

// As when a clock runs out while somebody speaks. The first talk may be over as soon as the game is started again.
TEST(Talks, AreHeldOneAfterAnother) {
    for (const int next : {DialogueState::RequestedNextNodeIndexNone, -1}) {
        Talk game("rm_lighthouse", "cat");
        for (const char* talk : {"woken", "on_time", "woken"}) DialogueManager::Instance->StartDialogue(talk);
        game.Wait(1);
        DialogueState state;
        FromJson(SaverAdapter::GetString(DialogueManager::STATE_KEY), state);
        state.RequestedNextNodeIndex = next;
        SaverAdapter::SetString(DialogueManager::STATE_KEY, ToJson(state));
        SaverAdapter::Save();
        game.Restart().Wait(3).HearOut().Wait(1).HearOut();
        for (const char* talk : {"cat", "woken", "on_time"})
            EXPECT_TRUE(DialogueManager::Instance->IsDialogueCompleted(talk, "rm_lighthouse")) << talk;
    }
}

// It doesn't say yet where they were held.
TEST(Talks, GoOnFromAnOlderSave) {
    Play game("rm_workshop");
    game.HearOut();
    SaverAdapter::SetString(DialogueManager::STATE_KEY,
                            R"({"ActiveDialogueId":"cat","CurrentNodeIndex":1,"RequestedNextNodeIndex":-2,
                                "CompletedNodes":[0],"CompletedDialogues":{"rm_quay":["lantern"]},"NodesCount":0})");
    SaverAdapter::Save();
    SceneTransition::SwitchToScene("rm_quay");
    game.ComeTo("rm_quay").Wait(1);
    DialogueManager::Instance->Unload();
    DialogueManager::Instance->Load();
    EXPECT_TRUE(DialogueManager::Instance->IsDialogueCompleted("lantern", "rm_quay"));
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop").Until("it goes on", IsTalking);
    SceneTransition::SwitchToScene("rm_harbour_office");
    game.ComeTo("rm_harbour_office").Until("they talk", IsTalking).HearOut();
    EXPECT_EQ(DialogueManager::Instance->DialogueLeftIn("rm_workshop"), "cat");
}

TEST(Talks, AreSkippedUpToWhatThePlayerHasToDo) {
    Talk game("rm_harbour_office", "questions");
    game.Wait(1).Press("skip_talk").Wait(1);
    EXPECT_TRUE(game.IsShown("Answer3"));
    EXPECT_FALSE(game.Get<Button>("skip_talk").IsInteractable()) << "an answer is waited for";
    game.Press("Answer0").Wait(1).Press("skip_talk").Wait(2).TalkOn().Wait(1.5f).Screenshot("talk_note");
    game.Press(Vec2{0, 300}).Wait(2).Press("skip_talk").Wait(1);
    EXPECT_EQ(World::Get().Find("Answer3"), nullptr) << "what was asked isn't asked again";
    game.Press("Answer2").Wait(1).Press("skip_talk").Until("it is over", [] { return !IsTalking(); }).Wait(1);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_harbour_office", "asked_tobias"));
    EXPECT_TRUE(game.IsShown("buttons/map"));
}

TEST(Talks, AskForNoKeyThatIsInThePocket) {
    Talk game("rm_harbour_office", "questions");
    PlayerInfo::Instance->SetEventDone("get_key", "rm_quay");
    game.Wait(1).Press("skip_talk").Wait(1);
    EXPECT_TRUE(game.IsShown("Answer2"));
    EXPECT_EQ(World::Get().Find("Answer3"), nullptr);
}

TEST(Talks, ShowEveryAnswerHoweverMany) {
    const auto folder = OwnFolder("many_answers");
    std::filesystem::create_directories(folder / "dialogues/rm_workshop");
    std::string answers = R"({ "text": "please" })";
    for (int i = 1; i < 9; ++i) answers += R"(, { "text": "please" })";
    std::ofstream(folder / "dialogues/rm_workshop/cat.json")
        << R"({ "people": { "ines": 450 }, "lines": [ { "ines/calm": "mrr", "answers": [)" + answers + "] } ] }";
    Play game("rm_workshop", Play::Player::Experienced, folder);
    DialogueManager::Instance->StartDialogue("cat");
    game.Until("there are answers", [] { return World::Get().Find("Answer8"); }).Wait(1.5f);
    EXPECT_TRUE(game.PlaceToPress(game.Find("Answer0")));
    game.Press("Answer0").Wait(1);
    EXPECT_FALSE(IsTalking());
    std::filesystem::remove_all(folder);
}

// A talk written by hand, node by node, with somebody of its own.
TEST(Talks, HoldNobodyUpWhoeverWroteThem) {
    const auto folder = OwnFolder("talks");
    const auto write = [&](const std::string& name, const std::string& text) {
        std::filesystem::create_directories((folder / name).parent_path());
        std::ofstream(folder / name) << text;
    };
    write("prefabs/characters/stranger.json", R"({ "name": "stranger", "active": false, "scale": 0.5,
        "components": [ { "type": "CanvasGroup" }, { "type": "CharacterView", "_canvasGroup": "." } ] })");
    write("prefabs/characters/waver.json", R"({ "name": "waver",
        "components": [ { "type": "CanvasGroup" }, { "type": "CharacterView", "_canvasGroup": ".", "_skeletonAnimator": "arms" } ],
        "children": [ { "name": "arms", "active": false, "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/hands", "_skins": ["cat"] } ] } ] })");
    write("prefabs/hat.json", R"({ "name": "hat", "active": false, "components": [
        { "type": "UiRect" }, { "type": "EmptyGraphic" }, { "type": "BoxCollider2D", "_size": [100, 100] },
        { "type": "OnDropEvent" } ] })");
    write("prefabs/letter.json", R"({ "name": "letter", "components": [
        { "type": "UiRect" }, { "type": "Image" }, { "type": "DialogueSmallUniversalNoteController" } ] })");
    const auto writeTalk = [&](const std::string& name, const std::string& transition) {
        write("dialogues/rm_workshop/" + name + ".json",
              R"({ "StartTasks": [ { "type": "TaskCharacterAddData", "CharacterId": "stranger", "PositionX": 200 },
                                   { "type": "TaskCharacterAddData", "CharacterId": "waver" },
                                   { "type": "TaskCharacterPlayAnimationData", "CharacterId": "waver", "AnimationName": "offers" } ],
                   "Nodes": [ { "Transition": { "NextNodeIndex": 1, "AttachToBoneData": { "CharacterId": "stranger" },)" +
                  transition + "} }, {} ] }");
    };
    writeTalk("nothing", R"("type": "NodeTransitionUseEventData")");
    writeTalk("letter", R"("type": "NodeTransitionReadNoteData", "NotePrefab": "letter")");
    writeTalk("hat", R"("type": "NodeTransitionUseEventData", "InventoryObjectData": "items/inv_oil",
                        "CustomUseEventPrefab": "hat")");
    std::ifstream systems(Folders::Content() / "prefabs/game_systems.json");
    std::string ofTheGame(std::istreambuf_iterator<char>(systems), {});
    const std::string_view key = R"("ADRIAN": "ADRIAN")";
    write("prefabs/game_systems.json", ofTheGame.replace(ofTheGame.find(key), key.size(), R"("his": "ADRIAN")"));
    write("dialogues/rm_workshop/circle.json", R"({ "Nodes": [
        { "Transition": { "type": "NodeTransitionAnswerData", "SkipToNextNodeIndex": 1 } },
        { "Transition": { "type": "NodeTransitionAnswerData", "SkipToNextNodeIndex": 0 } } ] })");

    write("strings/en/dialogues/rm_workshop/no_choice.json",
          R"({ "asks": "Ready?", "only_one": "Yes.", "hears": "Good." })");
    write("dialogues/rm_workshop/no_choice.json", R"({ "people": { "ines": 450 }, "lines": [
        { "ines/calm": "asks", "answers": [ { "text": "only_one" } ] }, { "ines/glad": "hears" } ] })");

    Play game("rm_workshop", Play::Player::Experienced, folder);
    DialogueManager::Instance->StartDialogue("no_choice");
    game.Until("there is an answer", [&] { return World::Get().Find("Answer0"); }).Press(Vec2{0, 380}).Wait(0.2f);
    EXPECT_TRUE(game.IsShown("Answer0")) << "nobody has read it yet";
    game.Wait(1.5f).Press(Vec2{0, 380}).Wait(0.3f);
    EXPECT_EQ(World::Get().Find("Answer0"), nullptr) << "any press goes on where there is nothing to choose";
    game.HearOut().Wait(1);
    DialogueManager::Instance->StartDialogue("circle");
    game.Wait(2);
    EXPECT_FALSE(IsTalking());
    EXPECT_TRUE(game.Warned("goes round in a circle"));
    DialogueManager::Instance->StartDialogue("nothing");
    game.Until("they talk", IsTalking).Wait(1);
    EXPECT_TRUE(game.Warned("doesn't say what"));
    EXPECT_TRUE(game.IsShown("stranger"));
    EXPECT_TRUE(game.IsShown("waver/arms"));
    EXPECT_EQ(game.Find("stranger").LocalPosition().x, 200);
    EXPECT_FLOAT_EQ(game.Find("stranger").LocalScale().x, 0.45f) << "a little behind, and still as small";
    game.HearOut().Wait(1);
    game.Get<Text>("talk_panel/text").SetText("said in another talk");
    DialogueManager::Instance->StartDialogue("letter");
    game.Until("they talk", IsTalking);
    EXPECT_EQ(game.Get<Text>("talk_panel/text").GetText(), "");
    game.HearOut().Wait(1);
    EXPECT_TRUE(game.Warned("isn't made for talks"));
    Give(game, "inv_oil");
    DialogueManager::Instance->StartDialogue("hat");
    game.Until("they talk", IsTalking).Wait(2).Drag("items/inv_oil_slot", "hat").Wait(2);
    EXPECT_FALSE(Carries("inv_oil"));
    game.HearOut();
    EXPECT_TRUE(game.Warned("Skeleton animator is null"));
    EXPECT_TRUE(game.Warned("Not found container"));
    EXPECT_TRUE(game.Warned("Could not attach"));

    CharactersInfoController::Instance->ChangeCharacterInfo("ADRIAN", "PEACEFUL", 1);
    game.Press("characterInfoButton").Wait(1);
    EXPECT_EQ(game.Find("window/sheet/title").Get<Text>()->GetText(), "Tobias Crane") << "by another key";
    std::filesystem::remove_all(folder);
}

TEST(Talks, LetThePlayerTakeWhatSomebodyWithoutHandsGives) {
    const auto folder = OwnFolder("puppet_gives");
    files::Write(folder / "dialogues/rm_workshop/puppet.json", R"({ "people": { "pim": -430, "ines": 450 }, "lines": [
        { "gives": "items/inv_oil", "who": "pim", "picture": "art/items/oil_can" } ] })");
    Play game("rm_workshop", Play::Player::Experienced, folder);
    DialogueManager::Instance->StartDialogue("puppet");
    game.Until("they talk", IsTalking).Wait(1).HearOut().Wait(1);
    EXPECT_TRUE(Carries("inv_oil"));
    for (const char* missing : {"offers", "rests", "has no bone", "Not found container", "Could not attach"})
        EXPECT_TRUE(game.Warned(missing)) << missing;
    std::filesystem::remove_all(folder);
}

// A game may be played again out of the story, and brings with it what its end has once changed there.
TEST(Story, StaysAsItIsWhileAPartOfItIsPlayedAgain) {
    Play game("rm_quay");
    game.Wait(3).HearOut();
    const auto peaceful = [] {
        return CharactersInfoController::Instance->GetValue(CHARACTERNAMES::ADRIAN, CHARACTERTRAITS::PEACEFUL);
    };
    const int before = peaceful();
    Replay::Begin("mg_mosaic");
    game.ComeTo("mg_mosaic").Settle();
    ActionStep change{.Steptype = STEPTYPE::CHANGETRAITS, .Int = 2, .String1 = "ADRIAN", .String2 = "PEACEFUL"};
    ActionStep conclude{.Steptype = STEPTYPE::DIARYNOTE, .String1 = "Conclusions", .String2 = "where"};
    StepList({change, conclude}).Run();
    game.Wait(2);
    EXPECT_FALSE(DiaryManager::Instance->IsOpen());
    Replay::Leave();
    game.ComeTo("rm_quay").Settle();
    EXPECT_EQ(peaceful(), before);
}

// Finn is drawn looking to the left. Here he has come to the other side.
TEST(Talks, TurnPeopleToEachOther) {
    const auto folder = OwnFolder("talk_sides");
    std::filesystem::create_directories(folder / "dialogues/rm_workshop");
    std::ofstream(folder / "dialogues/rm_workshop/oil.json") << R"({ "people": { "finn": -450, "ines": 450 }, "lines": [
        { "gives": "items/inv_oil", "who": "finn", "picture": "art/items/oil_can" } ] })";
    Play game("rm_workshop", Play::Player::Experienced, folder);
    DialogueManager::Instance->StartDialogue("oil");
    game.Until("he holds it out", [] { return World::Get().Find("receivable"); })
        .Wait(1)
        .Screenshot("talk_turned_round");
    EXPECT_GT(game.Find("receivable").Position().x, -450) << "between them, and not beyond the edge";
    game.Press("receivable").HearOut();
    EXPECT_TRUE(Carries("inv_oil"));
    std::filesystem::remove_all(folder);
}

// What it turns into may lie on the small note, which is gone by then.
TEST(Talks, GoOnOnceAPaperIsTaken) {
    const auto folder = OwnFolder("talk_paper");
    files::Write(folder / "prefabs/slip.json",
                 R"({ "name": "slip", "components": [ { "type": "UiRect" }, { "type": "Image" },
        { "type": "DialogueSmallUniversalNoteController", "_bigNote": "sheet" } ], "children": [
        { "name": "sheet", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "DialogueBigUniversalNoteController",
          "_convertToGetAfterReading": true, "_onNoteGetAction": "../taken" } ] },
        { "name": "taken", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [
          { "ADDTOINVENTORY": "../sheet", "item": "items/inv_oil" } ] } ] } ] })");
    files::Write(folder / "dialogues/rm_workshop/paper.json", R"({ "people": { "tobias": -450 }, "lines": [
        { "shows": "slip", "who": "tobias" } ] })");
    Play game("rm_workshop", Play::Player::Experienced, folder);
    DialogueManager::Instance->StartDialogue("paper");
    game.Until("they talk", IsTalking).Wait(1).HearOut().Wait(1);
    EXPECT_FALSE(IsTalking());
    EXPECT_TRUE(Carries("inv_oil"));
    std::filesystem::remove_all(folder);
}

// Every text, person and item that a talk names is there, and every line can be left.
TEST(Talks, AreAllSound) {
    Engine engine;
    const Report::Capture reports;
    int lines = 0;
    for (const auto& place : std::filesystem::directory_iterator(Folders::Content() / "dialogues"))
        for (const auto& [id, key] : GetDialoguesFromDirectory(place.path().filename().string())) {
            const auto talk = Assets::Get().Load<DialogueData>(key);
            ASSERT_TRUE(talk) << key;
            for (const DialogueNode& node : talk->Nodes) {
                ++lines;
                ASSERT_TRUE(node.Transition) << key;
                EXPECT_LT(node.Transition->SkipToNodeIndex(), std::ssize(talk->Nodes)) << key;
                for (const auto& task : node.Tasks)
                    if (const auto* line = dynamic_cast<const TaskSetTextLineData*>(task.get())) {
                        EXPECT_TRUE(line->SpeechLine.Find()) << key << ": " << line->SpeechLine.entry;
                        EXPECT_TRUE(line->LocalizedCharacterName.Find()) << key;
                    }
                if (const auto* choice = dynamic_cast<const NodeTransitionAnswerData*>(node.Transition.get())) {
                    for (const auto& answer : choice->Answers)
                        EXPECT_TRUE(answer->Text.Find()) << key << ": " << answer->Text.entry;
                }
            }
        }
    EXPECT_GT(lines, 40);
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
}
