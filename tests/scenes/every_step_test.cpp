#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/base/files.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/field_types.h"
#include "engine/ui/button.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "interface/video_controller.h"
#include "inventory/inventory.h"
#include "inventory/swith_character_window.h"
#include "scenes/actions/executor.h"
#include "scenes/notes/big_universal_note_controller.h"
#include "scenes/zone_controller_base.h"
#include "story/characters_info_controller.h"
#include "story/choice_controller.h"
#include "story/comics_controller.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "story/flashback_controller.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <deque>
#include <functional>
#include <map>
#include <set>

// Every kind of step, wherever a list of steps can run: the list ends, the player's hands are free, what it gives is in
// the bag once, and the place can be played on. A new kind of step is one line of `Steps`, a new place for lists one
// entry of `Situations`.

namespace {

const std::string Here = "rm_glasshouse", NextDoor = "rm_quay";  // a small room takes their place

std::string Fill(std::string text, const std::vector<std::pair<std::string, std::string>>& words) {
    for (const auto& [name, value] : words)
        for (auto at = text.find(name); at != text.npos; at = text.find(name, at + value.size()))
            text.replace(at, name.size(), value);
    return text;
}

struct Tried {
    std::string name, steps;
    friend std::ostream& operator<<(std::ostream& out, const Tried& tried) { return out << tried.name; }
};

const Tried Steps[] = {
    {"Line", R"({ "SHOWBBT": "bbt_default_wrong_drop" })"},
    {"LineRead", R"({ "SHOWBBT": "bbt_default_wrong_drop", "waits": true })"},
    {"Task", R"({ "SHOWNEWGLOBALTASK": "find_odile" })"},
    {"TaskRead", R"({ "SHOWNEWGLOBALTASK": "find_odile", "waits": true })"},
    {"Tip", R"({ "SHOWTUTORIAL": "HintTutorial" })"},
    {"Film", R"({ "SHOWVIDEO": "birthday_1" })"},
    {"Cutscene", R"({ "SHOWCUTSCENE": "/props/cutscene" })"},
    {"Flashback", R"({ "PUTONLOCATION": "/props/flashback" })"},
    {"Comic", R"({ "PUTONLOCATION": "/props/comic" })"},
    {"Choice", R"({ "PUTONLOCATION": "/props/sleeper_stirs" })"},
    {"Talk", R"({ "STARTDIALOGUE": "other" })"},
    {"Animation", R"({ "PLAYANIMATION": "/props/moves", "clip": "hops" })"},
    {"HiddenAnimation", R"({ "PLAYANIMATION": "/props/hidden", "clip": "hops" })"},
    {"Figure", R"({ "PLAYSPINEANIMATION": "/props/figure", "animation": "offers" })"},
    {"FigureOnAndOn", R"({ "PLAYSPINEANIMATION": "/props/figure", "animation": "rests", "loop": true })"},
    {"Switch", R"({ "CHANGESTATICANIM": "/props/switch", "parameter": "burns", "value": true })"},
    {"Wait", R"({ "WAITFORSECONDS": 1.5 })"},
    {"LockedWait", R"({ "WAITFORSECONDS": 1.5, "locked": true })"},
    {"Zoom", R"({ "ZOOMCAMERA": [200, 100, 200], "moveSeconds": 0.6, "zoomSeconds": 0.6 },
                { "ZOOMCAMERA": [0, 0, 384], "moveSeconds": 0.6, "zoomSeconds": 0.6 })"},
    {"CloseUpShut", R"("FORCECLOSEZONE")"},
    {"Gift", R"({ "ADDTOINVENTORY": "/props/rope", "item": "items/inv_rope" })"},
    {"HalfGift", R"({ "ADDMULTITOINVENTORY": "/props/rope", "item": "items/inv_gear", "part": 1 })"},
    {"TakenThing", R"({ "AUTOGET": "/props/get_lens" })"},
    {"Loss", R"({ "DELETEFROMINVENTORY": "items/inv_winder" })"},
    {"ItemsLook", R"({ "SETINVICON": "inv_musicbox", "part": "music_box_open", "shown": true })"},
    {"ItemAsWay",
     R"({ "COMPLEXINVINTOGATE": "inv_musicbox", "scene": "rm_quay" }, { "COMPLEXINVINTOGATE": "inv_musicbox" })"},
    {"SomebodyElse", R"({ "CHANGEINVENTORY": "finn" })"},
    {"SomebodyElseForAWhile", R"({ "CHANGEINVENTORY": "finn" }, { "CHANGEINVENTORY": "ines" })"},
    {"Note", R"({ "DIARYNOTE": "Janet", "note": "win_organs" })"},
    {"FlyingNote", R"({ "DIARYNOTE": "Janet", "note": "win_organs", "flying": "/props/rope" })"},
    {"Trait", R"({ "CHANGETRAITS": "ADRIAN", "trait": "IRIS", "by": 1 })"},
    {"Journey", R"({ "GOTOLOCATION": "rm_quay" })"},
    {"ClosedWay", R"({ "BLOCKLOCATION": "rm_quay" }, { "BLOCKLOCATION": "rm_quay", "unblock": true })"},
    {"Thing", R"({ "PUTONLOCATION": "/props/thing" }, { "SETINPUT": "/props/thing", "on": false },
                 { "REMOVEFROMLOCATION": "/props/thing" })"},
    {"Voice", R"({ "PLAYSOUND": "Voice", "sound": "sound/puppet_laughs", "text": "lens_1" })"},
    {"Sound",
     R"({ "PLAYSOUND": "Effects", "sound": "sound/water", "loop": true }, { "STOPSOUND": "Effects", "sound": "sound/water" })"},
    {"CallThatOpensALetter",
     R"({ "BOUNDEVENT": [ { "target": "/props/small:SmallUniversalNoteController", "method": "AutoOpen" } ] })"},
    {"Saving", R"({ "SAVEACTION": "something", "location": "rm_quay" })"},
};

// ---- the room

// What steps need beside them, in the room as in a close-up that is carried.
const std::string Props = R"(
  { "name": "props", "at": [0, -1000], "children": [
    { "name": "thing", "active": false, "components": [ { "type": "SpriteRenderer", "_sprite": "art/items/rope" }, { "type": "BoxCollider2D" } ] },
    { "name": "moves", "components": [ { "type": "SpriteRenderer", "_sprite": "art/items/rope" }, { "type": "Animator", "_clips": [ "clips/hops" ] } ] },
    { "name": "hidden", "active": false, "components": [ { "type": "SpriteRenderer", "_sprite": "art/items/rope" }, { "type": "Animator", "_clips": [ "clips/hops" ] } ] },
    { "name": "figure", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/hands", "_skins": ["finn"] } ] },
    { "name": "switch", "components": [ { "type": "Animator", "_clips": [ "clips/hops" ], "_parameters": [ { "name": "burns" } ] }, { "type": "ChangeStaticAnimationHelper" } ] },
    { "name": "rope", "components": [ { "type": "SpriteRenderer", "_sprite": "art/items/rope" } ] },
    { "name": "get_lens", "tag": "Action", "components": [
      { "type": "SpriteRenderer", "_sprite": "art/items/rope" }, { "type": "BoxCollider2D" },
      { "type": "OnClickEvent", "_actionSteps": [ { "ADDTOINVENTORY": ".", "item": "items/inv_lens" }, { "SAVEACTION": "get_lens", "location": "$PLACE" } ] } ] },
    { "name": "small", "tag": "Note", "components": [
      { "type": "UiRect", "_sizeDelta": [170, 90] }, { "type": "Image" },
      { "type": "SmallUniversalNoteController", "_bigNote": "../sheet" } ] },
    { "name": "sheet", "prefab": "notes/sheet" },
    { "name": "flashback", "prefab": "story/flashback", "active": false, "components": [ { "type": "FlashbackController", "_videoKeys": [ "birthday_1" ] } ] },
    { "name": "comic", "prefab": "story/ninth_evening_page" },
    { "name": "sleeper_stirs", "prefab": "story/sleeper_stirs", "components": [ { "type": "ChoiceController", "_choices": [ {}, {}, {} ] } ] },
    { "name": "cutscene", "prefab": "story/cutscene", "active": false, "components": [ { "type": "CutsceneController", "_stages": [
      { "SubtitleKey": "lens_1", "Duration": 2, "Tasks": { "_tasks": [ { "type": "CutsceneTaskZoom", "position": [0, 100, 200], "_duration": 1 } ] } },
      { "Duration": 1, "Tasks": { "_tasks": [ { "type": "CutsceneTaskZoom", "position": [0, 0, 384], "_duration": 0.5 } ] } } ] } ] }
  ] })";

// What every situation ends with: a gift, which is used in the room.
const std::string Room = R"([
  { "name": "location", "components": [ { "type": "LocationController", "_gatesRoot": "/gates", "_areaEvents": [ $EVENTS "/use_oil", "/props/get_lens", "/props/sleeper_stirs" ] } ] },
  { "name": "gates", "children": [ { "name": "grm_back", "components": [ { "type": "GateToSceneController", "_sceneName": "$NEXT" } ] } ] },
  { "name": "fader", "prefab": "places/fader" },
  { "name": "look", "at": [-450, 150], "components": [
    { "type": "BoxCollider2D", "_size": [100, 100], "_isTrigger": true },
    { "type": "OnClickEvent", "_actionSteps": [ { "SHOWBBT": "bbt_default_wrong_drop" } ] } ] },
  { "name": "use_oil", "tag": "Action", "at": [450, 50], "components": [
    { "type": "BoxCollider2D", "_size": [150, 150], "_isTrigger": true },
    { "type": "OnDropEvent", "_invObj": "items/inv_oil", "_actionSteps": [ { "SAVEACTION": "use_oil" } ] } ] },
  $THINGS,
  $PROPS
])";

const std::string Elsewhere = R"([
  { "name": "location", "components": [ { "type": "LocationController", "_gatesRoot": "/gates", "_areaEvents": [ "/been", "/something" ] } ] },
  { "name": "gates", "children": [ { "name": "grm_back", "components": [ { "type": "GateToSceneController", "_sceneName": "$HERE" } ] } ] },
  { "name": "been", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "been" } ] } ] },
  { "name": "something", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "something" } ] } ] }
])";

// A press on this runs the steps.
const std::string Pressed = R"(
  { "name": "tried", "tag": "Action", "components": [
    { "type": "UiRect", "_sizeDelta": [120, 120] }, { "type": "Image", "_sprite": "art/items/oil_can" },
    { "type": "OnClickEvent", "_actionSteps": [ $STEPS ] } ] })";

const std::string MusicBox = R"(
{ "name": "inv_musicbox", "active": false, "components": [
    { "type": "UiRect", "_sizeDelta": [960, 580] }, { "type": "CanvasGroup", "_alpha": 0 },
    { "type": "InvZoneController", "_actionsInZone": [ "tried"$ALSO ] } ],
  "children": [
    { "name": "picture", "components": [ { "type": "UiRect", "_sizeDelta": [960, 580] }, { "type": "Image", "_sprite": "art/closeups/musicbox" } ] },
    $PROPS, )" + Pressed + " ] }";

const std::string Board = R"([
  { "name": "frame", "prefab": "minigames/frame" },
  $PROPS,
  { "name": "game", "prefab": "minigames/game", "children": [
    { "name": "stage", "components": [
      { "type": "UiRect", "_sizeDelta": [900, 500] }, { "type": "CanvasGroup" },
      { "type": "MmgClicksInTheRightOrderStage", "_clicksInTheRightOrder": [ { "ObjToClick": "piece", "ActionSteps": [ $TRIED ] } ], "_wrongClicks": [ {} ] } ],
      "children": [ { "name": "piece", "components": [
        { "type": "UiRect", "_sizeDelta": [120, 120] }, { "type": "Image" }, { "type": "CanvasGroup" }, { "type": "MmgClicksInTheRightOrderObject" } ] } ] } ] }
])";

const std::string Said =
    R"({ "up_here": "Up here!", "no_lantern": "Without a lantern?", "in_pieces": "It is in pieces." })";
const std::string Remark = R"({ "people": { "tobias": -450 }, "lines": [ { "tobias/calm": "up_here" } ] })";

// Somebody asks, and is answered.
std::string Talk(const std::string& steps, const std::string& afterwards = R"({ "switchesOn": "tried" })") {
    return R"({ "people": { "tobias": -450, "ines": 450 }, "lines": [
      { "tobias/calm": "up_here", "answers": [ { "text": "no_lantern", "steps": [ )" +
           steps + R"( ] }, { "text": "in_pieces" } ] },
      { "tobias/glad": "in_pieces" } ], "afterwards": [ )" +
           afterwards + " ] }";
}

// ---- where lists run

struct Situation {
    std::string name;
    std::vector<std::string> events;                // which the room lists
    std::string things;                             // what of it lies in the room
    std::function<void(Play&)> begin;               // so that the list runs; whoever was broken off does it again
    std::map<std::string, std::string> files = {};  // what it needs besides, by its place in the content
    friend std::ostream& operator<<(std::ostream& out, const Situation& situation) { return out << situation.name; }
};

const std::string InTheRoom = R"(
  { "name": "tried", "tag": "Action", "at": [-200, 0], "components": [
    { "type": "BoxCollider2D", "_size": [150, 150], "_isTrigger": true }, { "type": "OnClickEvent", "_actionSteps": [ $STEPS ] } ] })";

std::string CloseUp(const std::string& actions, const std::string& things, const std::string& more = "") {
    return R"(
      { "name": "into", "prefab": "places/gate", "at": [-200, 0], "components": [ { "type": "GateToZzController", "_zoomZone": "/zz" } ] },
      { "name": "zz", "prefab": "places/closeup", "components": [
        { "type": "ZZController", "_fader": "/fader", "_gate": "/into", "_actionsInZone": [ )" +
           actions + " ]" + (more.empty() ? "" : ", " + more) + R"( } ], "children": [ )" + things + " ] }";
}

// Something else to do there, or the close-up would shut by itself, and its gate go.
const std::string More = R"(
  { "name": "more", "tag": "Action", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" },
    { "type": "OnClickEvent", "_actionSteps": [ { "SAVEACTION": "more" } ] } ] })";

void OpenCloseUp(Play& game) { game.Press("into").Wait(1).Settle(); }

// A field of a close-up or a letter that switches the event on.
std::string Begins(const std::string& field) {
    return '"' + field + R"(": [ { "target": "/tried", "method": "SetActive", "argument": true } ])";
}

// An event that happens by itself, as soon as it is switched on.
const std::string ByItself = R"(
  { "name": "tried", "tag": "Action", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ $STEPS ] } ] })";

std::string ALetter(const std::string& fields, const std::string& onIt = "") {
    return R"(
      { "name": "envelope", "tag": "Note", "at": [0, 100], "components": [
        { "type": "SpriteRenderer", "_sprite": "art/notes/envelope" }, { "type": "BoxCollider2D", "_size": [150, 150], "_isTrigger": true },
        { "type": "SmallUniversalNoteController", "_bigNote": "/papers/letter" } ] },
      { "name": "papers", "children": [ { "name": "letter", "prefab": "notes/sheet", "components": [ { "type": "BigUniversalNoteController"
        )" +
           (fields.empty() ? "" : ", " + fields) + R"( } ], "overrides": { "paper": { "children": [ )" + onIt +
           " ] } } } ] }";
}

// What the steps have begun by then may lie before it.
Play& PressIfThere(Play& game, std::string_view name) {
    if (const auto place = game.PlaceToPress(game.Find(name))) game.Press(*place);
    return game;
}

Play& OpenLetter(Play& game) { return PressIfThere(game, "envelope").Wait(1); }

// Two seconds after it was pressed the event happens.
std::string Clock(const std::string& more = "") {
    return R"(
      { "name": "clock", "at": [-200, 0], "components": [
        { "type": "BoxCollider2D", "_size": [150, 150], "_isTrigger": true },
        { "type": "OnClickEvent", "_actionSteps": [ { "PUTONLOCATION": "/tried" })" +
           more + R"( ] } ] },
      { "name": "tried", "tag": "Action", "active": false, "components": [
        { "type": "OnTimerEvent", "_timerId": 1, "_durationSec": 2, "_actionSteps": [ $STEPS ] } ] })";
}

Play& PressClock(Play& game) { return game.Press("clock"); }

Play& StartTalk(Play& game) {
    DialogueManager& talks = *DialogueManager::Instance;
    if (talks.IsDialogueCompleted("talk", Here)) return game;  // it was gone on with after a break
    talks.StartDialogue("talk");
    return game.Until("somebody speaks", &DialogueManager::IsDialogueActive).Wait(1).Settle().Wait(1);
}

void Answer(Play& game) {
    StartTalk(game);
    if (World::Get().Find("Answer0")) game.Press("Answer0");
}

const Situation Situations[] = {
    {"InAPlace", {"/tried"}, InTheRoom, [](Play& game) { game.Press("tried"); }},

    {"WhereAnItemIsUsed",
     {"/tried"},
     R"(
      { "name": "tried", "tag": "Action", "at": [-200, 0], "components": [
        { "type": "BoxCollider2D", "_size": [150, 150], "_isTrigger": true },
        { "type": "OnDropEvent", "_invObj": "items/inv_crank", "_actionSteps": [ $STEPS ] } ] })",
     [](Play& game) {
         if (!Inventory::Instance->FindObjectInInventory("inv_crank")) Give(game, "inv_crank");
         game.Drag("items/inv_crank_slot", "tried");
     }},

    {"InACloseUp",
     {"/zz/tried"},
     CloseUp(R"("tried")", Pressed),
     [](Play& game) {
         OpenCloseUp(game);
         game.Press("tried");
     }},

    {"InACloseUpWithMore",
     {"/zz/tried"},
     CloseUp(R"("tried", "more")", Pressed + ", " + More),
     [](Play& game) {
         OpenCloseUp(game);
         game.Press("tried");
     }},

    {"InACloseUpWithinAnother",
     {"/zz/inner/tried"},
     CloseUp(R"("inner/tried")",
             R"(
      { "name": "further", "at": [100, 0], "components": [
        { "type": "UiRect", "_sizeDelta": [120, 120] }, { "type": "Image", "_sprite": "art/items/oil_can" },
        { "type": "GateToZzController", "_zoomZone": "../inner" } ] },
      { "name": "inner", "prefab": "places/nested_closeup", "components": [
        { "type": "NestedZoneController", "_gate": "../further", "_actionsInZone": [ "tried" ] } ], "children": [ )" +
                 Pressed + "] }",
             R"("_nestedZones": [ "inner" ])"),
     [](Play& game) {
         OpenCloseUp(game);
         game.Press("further").Wait(1).Settle().Press("tried");
     }},

    {"AsACloseUpOpens",
     {"/zz/tried"},
     CloseUp(R"("tried")", R"(
      { "name": "tried", "tag": "Action", "components": [ { "type": "OnEnableEvent", "_actionSteps": [ $STEPS ] } ] })"),
     [](Play& game) { game.Press("into"); }},

    {"AsACloseUpHasOpened",
     {"/tried"},
     CloseUp(R"("more")", More, Begins("_onOpen")) + ", " + ByItself,
     [](Play& game) { game.Press("into"); }},

    {"AsACloseUpCloses",
     {"/tried"},
     CloseUp(R"("more")", More, Begins("_onPreClose")) + ", " + ByItself,
     [](Play& game) {
         OpenCloseUp(game);
         game.Press("zz/close");
     }},

    {"AsACloseUpHasClosed",
     {"/tried"},
     CloseUp(R"("more")", More, Begins("_onClose")) + ", " + ByItself,
     [](Play& game) {
         OpenCloseUp(game);
         game.Press("zz/close");
     }},

    {"InACarriedItem",
     {"/get_musicbox"},
     R"(
      { "name": "get_musicbox", "tag": "Action", "at": [-200, 0], "components": [
        { "type": "SpriteRenderer", "_sprite": "art/items/music_box" }, { "type": "BoxCollider2D", "_isTrigger": true },
        { "type": "OnClickEvent", "_actionSteps": [ { "ADDTOINVENTORY": ".", "item": "items/inv_musicbox" }, { "SAVEACTION": "get_musicbox" } ] } ] })",
     [](Play& game) {
         if (!Inventory::Instance->FindObjectInInventory("inv_musicbox"))
             game.Press("get_musicbox").Wait(1.5f).Settle();
         game.Press("items/inv_musicbox_slot").Wait(1).Settle().Press("tried");
     },
     {{"prefabs/inv_zones/inv_musicbox.json", MusicBox}}},

    {"OnALetter",
     {"/papers/letter/paper/tried"},
     ALetter(R"("_containedGetEvents": [ "paper/tried" ])", Pressed),
     [](Play& game) { OpenLetter(game).Press("tried"); }},

    {"AsALetterIsOpened",
     {"/tried"},
     ALetter(Begins("_onOpen")) + ", " + ByItself,
     [](Play& game) { OpenLetter(game); }},

    {"AsALetterIsPutAway",
     {"/tried"},
     ALetter(Begins("_onClose")) + ", " + ByItself,
     [](Play& game) { OpenLetter(game).PressKey(Key::Escape); }},

    {"AsALetterIsTaken",
     {"/tried", "/envelope"},
     ALetter(R"("_convertToGetAfterReading": true, "_onNoteGetAction": "/tried")") + ", " + ByItself,
     [](Play& game) { OpenLetter(game).Press("letter/paper"); }},

    {"InAnAnswer",
     {"/tried"},
     R"(
      { "name": "tried", "tag": "Action", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [ $GIFT ] } ] })",
     &Answer,
     {{"dialogues/$HERE/talk.json", Talk("$TRIED")}}},

    {"AfterATalk", {"/tried"}, ByItself, &Answer, {{"dialogues/$HERE/talk.json", Talk("")}}},

    {"OnABoard",
     {"/tried"},
     R"(
      { "name": "tried", "tag": "Action", "components": [ { "type": "OnEnableEvent", "_isWaitingForLoad": true, "_actionSteps": [
        { "IF": "win_mg_canal", "location": "mg_canal" }, $GIFT ] } ] },
      { "name": "gmg_canal", "at": [-200, 0], "components": [
        { "type": "BoxCollider2D", "_size": [150, 150], "_isTrigger": true }, { "type": "GateToSceneController", "_sceneName": "mg_canal" } ] })",
     [](Play& game) {
         if (SceneTransition::CurrentSceneName() == Here) game.Press("gmg_canal").ComeTo("mg_canal").Settle();
         PressIfThere(game, "piece");  // else it is won already
     },
     {{"scenes/mg_canal.json", Board}}},

    {"AsTimePasses", {"/tried"}, Clock(), [](Play& game) { PressClock(game).Wait(2.5f); }},

    {"WithSomethingInTheHand",
     {"/tried"},
     Clock(),
     [](Play& game) {
         if (!Inventory::Instance->FindObjectInInventory("inv_crank")) Give(game, "inv_crank");
         PressClock(game);
         PressIfThere(game, "items/inv_crank_slot").Point({0, 100}).Wait(2.5f);
     }},

    // Which stops the time.
    {"UnderTheMap",
     {"/tried"},
     InTheRoom,
     [](Play& game) { PressIfThere(game.Press("tried"), "buttons/map").Wait(1); }},

    // Which stops the time, too. The press that opens it ends a line.
    {"AsSomebodyIsLookedUp",
     {"/tried"},
     Fill(InTheRoom, {{"$STEPS", R"({ "SHOWBBT": "bbt_default_wrong_drop", "waits": true }, $STEPS)"}}),
     [](Play& game) {
         CharactersInfoController::Instance->ChangeCharacterInfo("ADRIAN", "PEACEFUL", 1);
         const auto button = game.Wait(1).PlaceToPress(game.Find("characterInfoButton"));
         game.Press("tried").Wait(0.6f).Press(button.value()).Wait(1);
     }},

    {"WhileAListHoldsTheInput",
     {"/tried"},
     Clock(R"(, { "WAITFORSECONDS": 5, "locked": true })"),
     [](Play& game) {
         PressClock(game);
         game.Wait(2.5f);
     }},

    {"WhileALetterIsRead",
     {"/tried"},
     Clock() + ", " + ALetter(""),
     [](Play& game) {
         PressClock(game);
         OpenLetter(game).Wait(2.5f);
     }},

    {"DuringATalk",
     {"/tried"},
     Clock(),
     [](Play& game) {
         PressClock(game);
         StartTalk(game).Wait(2.5f);
     },
     {{"dialogues/$HERE/talk.json", Talk("", "")}}},

    {"OnArrival",
     {"/tried"},
     R"(
      { "name": "tried", "tag": "Action", "components": [ { "type": "OnEnableEvent", "_isWaitingForLoad": true, "_actionSteps": [
        { "IF": "been", "location": "$NEXT" }, $STEPS ] } ] })",
     [](Play& game) {
         PlayerInfo::Instance->SetEventDone("been", NextDoor);
         game.Press("buttons/back").ComeTo(NextDoor).Settle().Press("buttons/back").Wait(1);
     }},
};

class StepsRoom : public Play {
public:
    StepsRoom(const Situation& situation, const std::string& steps)
        : Play(Here, Player::Experienced, Write(situation, steps)), _situation(situation) {}
    ~StepsRoom() { std::filesystem::remove_all(Folder()); }

    // As somebody who deals with whatever comes up, until nothing does.
    StepsRoom& PlayOn() {
        int quiet = 0;
        for (int turns = 0; quiet < 2 && turns < 80; ++turns) quiet = AnswerWhatIsUp() ? 0 : quiet + 1;
        EXPECT_EQ(quiet, 2) << "it doesn't end: " << WhatIsUp();
        return *this;
    }

    bool IsDone() const {
        const bool isCarried = _situation.events.front() == "/get_musicbox";
        return PlayerInfo::IsEventDone(isCarried ? "inv_musicbox" : Here, "tried");
    }

    // Whoever was kept from it does it again.
    StepsRoom& DoAgain() {
        PlayOn().ComeBack();
        if (!IsDone()) _situation.begin(*this);
        return PlayOn();
    }

    std::string WhatIsUp() const {
        std::string up;
        const auto add = [&up](bool isUp, const char* what) {
            if (isUp) up += std::string(up.empty() ? "" : ", ") + what;
        };
        const BbtController* text = InterfaceController::Bbt();
        add(TimeManager::Pause() && !IsShown("map/view"), "the menu");
        add(IsStoryShown(), "a story");
        add(VideoController::Instance && VideoController::Instance->IsPlaying(), "a film");
        add(SwithCharacterWindow::Instance && SwithCharacterWindow::Instance->IsShown(), "somebody else");
        add(TutorialCanvas::IsTipShown(), "a tip");
        add(IsShown("map/view"), "the map");
        add(text && text->IsToBeRead(), "a line");
        add(DialogueManager::IsDialogueActive(), "a talk");
        add(PlayerInfo::Instance && PlayerInfo::Instance->ActiveNote, "a letter");
        add(Executor::Instance && Executor::Instance->IsExecuteInProgress(), "a list");
        add(InputLock::Get().IsHeld(), "a lock");
        add(SceneTransition::IsLoadingInProgress(), "a journey");
        return up;
    }

    // The gift is there, once, and of use; things answer, and the map opens.
    void ExpectToGoOn() {
        ComeBack();
        EXPECT_TRUE(IsDone());
        EXPECT_EQ(Count("inv_oil"), 1) << "in the bag of '" << Inventory::Instance->CurrentInventoryName() << "'";
        Until(
            "it can be taken", [this] { return Count("inv_oil") == 0 || PlaceToPress(Find("items/inv_oil_slot")); }, 2);
        Wait(0.5f).Drag("items/inv_oil_slot", "use_oil").Wait(1);
        PlayOn();
        EXPECT_TRUE(PlayerInfo::IsEventDone(Here, "use_oil"));
        EXPECT_EQ(Count("inv_oil"), 0);
        Press("look").Wait(0.7f);
        EXPECT_TRUE(IsShown("bubble"));
        PlayOn();
        if (!Inventory::Instance->CurrentInventoryName().empty()) return;  // only the heroine has a map
        Press("buttons/map").Wait(1);
        EXPECT_TRUE(IsShown("map/view"));
        Press("map/view/close").Wait(1);
        PlayOn();
    }

private:
    static long Count(const std::string& item) {
        return std::ranges::count_if(Inventory::Instance->InventoryList(),
                                     [&](const auto& icon) { return icon && icon->Name() == item; });
    }

    void ComeBack() {
        for (int i = 0; i < 3 && SceneTransition::CurrentSceneName() != Here; ++i) {
            Press("buttons/back").Wait(1);
            PlayOn();
        }
        for (int i = 0; i < 3 && PlayerInfo::Instance->ActiveZone(); ++i) {
            Press("buttons/back").Wait(1);
            PlayOn();
        }
    }

    static std::filesystem::path Folder() { return OwnFolder("every_step"); }

    static std::filesystem::path Write(const Situation& situation, const std::string& steps) {
        static const std::string Gift = R"({ "ADDTOINVENTORY": ".", "item": "items/inv_oil" },
                                           { "SAVEACTION": "tried", "location": "$PLACE" })";
        std::map<std::string, std::string> all = situation.files;
        all["scenes/$HERE.json"] = Room;
        all["scenes/$NEXT.json"] = Elsewhere;
        for (const char* talk : {"$HERE/talk", "$HERE/other", "mg_canal/other"}) {
            all.try_emplace(std::string("dialogues/") + talk + ".json", Remark);
            all[std::string("strings/en/dialogues/") + talk + ".json"] = Said;
        }
        std::string events;
        for (const std::string& event : situation.events) events += "\"" + event + "\", ";
        for (const auto& [name, text] : all) {
            const bool isCarried = name.find("inv_zones") != name.npos;
            const auto fill = [&](const std::string& text) {
                return Fill(text, {{"$PROPS", Props},
                                   {"$THINGS", situation.things},
                                   {"$EVENTS", events},
                                   {"$ALSO", steps.find("get_lens") == steps.npos ? "" : R"(, "props/get_lens")"},
                                   {"$STEPS", "$TRIED, $GIFT"},
                                   {"$TRIED", steps},
                                   {"$GIFT", Gift},
                                   {"$PLACE", isCarried ? "inv_musicbox" : Here},
                                   {"$HERE", Here},
                                   {"$NEXT", NextDoor}});
            };
            const std::filesystem::path file = Folder() / fill(name);
            std::filesystem::create_directories(file.parent_path());
            files::Write(file, fill(text));
        }
        return Folder();
    }

    static bool IsStoryShown() {
        return FlashbackController::IsAnyShown() || CutsceneController::IsAnyShown() ||
               !World::Get().FindAll<ChoiceController>().empty() || !World::Get().FindAll<ComicsController>().empty();
    }

    bool AnswerWhatIsUp() {
        const std::string up = WhatIsUp();
        Wait(0.5f);
        if (up.starts_with("the menu"))
            PressKey(Key::Escape);
        else if (up.starts_with("a story"))
            PressOn();
        else if (up.starts_with("somebody"))
            PressIfThere(*this, "character_change/sheet/ok");
        else if (up.starts_with("a tip"))
            PressIfThere(*this, "accept");
        else if (up.starts_with("the map"))
            PressIfThere(*this, "map/view/close");
        else if (up.starts_with("a talk"))
            TalkOn();
        else if (up.starts_with("a line") || up.starts_with("a letter") || up == "a lock")
            Press(Vec2{0, 380});  // beside everything; an item in the hand is a lock, too
        return !up.empty();
    }

    const Situation& _situation;
};

// What comes between.
struct Interruption {
    std::string name;
    void (*happen)(StepsRoom&);
    friend std::ostream& operator<<(std::ostream& out, const Interruption& one) { return out << one.name; }
};

const Interruption Interruptions[] = {
    {"Menu", [](StepsRoom& game) { PressIfThere(game, "hud/menu").Wait(1); }},
    {"Map", [](StepsRoom& game) { PressIfThere(game, "buttons/map").Wait(1); }},
    {"Journey",
     [](StepsRoom& game) {
         for (int i = 0; i < 4 && SceneTransition::CurrentSceneName() != NextDoor; ++i)
             PressIfThere(game, "buttons/back").Wait(1.5f);
     }},
    {"Kill", [](StepsRoom& game) { game.Restart(); }},
};

// What no author would write.
const char* WhyNot(const Tried& tried, const Situation& situation, bool isLeft = false) {
    const std::string& steps = tried.steps;
    const auto has = [&steps](const char* word) { return steps.find(word) != steps.npos; };
    const bool goesAway = isLeft || has("GOTOLOCATION");
    const auto becomes = steps.rfind("CHANGEINVENTORY");
    if (goesAway && becomes != steps.npos && steps.find("ines", becomes) == steps.npos)
        return "only the heroine travels, and the gift lies in the other's bag";
    if (steps.find("GOTOLOCATION") < steps.rfind("STARTDIALOGUE") && has("STARTDIALOGUE"))
        return "whoever has left talks to nobody";
    if (has("/props/flashback") && has("SHOWVIDEO")) return "one film at a time";
    if (situation.name == "InAnAnswer" && has("/props")) return "a talk knows no things of the place";
    if (situation.name == "OnABoard" && (has("AUTOGET") || has("stirs"))) return "boards have no events of their own";
    if (situation.name == "InACarriedItem" && has("CHANGEINVENTORY")) return "its owner has taken it along";
    if (situation.name == "InACarriedItem" && has("SHOWCUTSCENE")) return "a cut-scene tells in the place itself";
    if (situation.name == "InACarriedItem" && has("stirs")) return "a choice is an event of its place";
    return nullptr;
}

// Steps that stand somewhere, and what interrupts them.
struct Try {
    const Tried& tried;
    const Situation& situation;
    const Interruption* interruption = nullptr;
    friend std::ostream& operator<<(std::ostream& out, const Try& one) { return out << Name(one); }
    static std::string Name(const Try& one) {
        return one.tried.name + one.situation.name + (one.interruption ? "_" + one.interruption->name : "");
    }
};

std::vector<Try> Everywhere() {
    std::vector<Try> all;
    for (const Tried& tried : Steps)
        for (const Situation& situation : Situations)
            if (!WhyNot(tried, situation)) all.push_back({tried, situation});
    return all;
}

// One after the other, each pair somewhere else.
std::vector<Try> Pairs() {
    static std::deque<Tried> s_pairs;
    std::vector<Try> all;
    std::size_t place = 0;
    for (const Tried& first : Steps)
        for (const Tried& second : Steps) {
            const Situation& situation = Situations[++place % std::size(Situations)];
            const Tried& pair =
                s_pairs.emplace_back(Tried{first.name + second.name, first.steps + ", " + second.steps});
            if (!WhyNot(pair, situation)) all.push_back({pair, situation});
        }
    return all;
}

std::vector<Try> Interrupted() {
    std::vector<Try> all;
    for (const Try& one : Everywhere())
        for (const Interruption& interruption : Interruptions)
            if (!WhyNot(one.tried, one.situation, interruption.name == "Journey"))
                all.push_back({one.tried, one.situation, &interruption});
    return all;
}

// Enough for every day, with what has gone wrong before.
std::vector<Try> SometimesInterrupted() {
    static const std::set<std::string> Again = {"WaitAsALetterIsTaken_Kill", "SomebodyElseForAWhileInAPlace_Journey",
                                                "FilmAsACloseUpHasClosed_Menu"};
    constexpr int Skipped = 97;
    std::vector<Try> some;
    int count = 0;
    for (const Try& one : Interrupted())
        if (count++ % Skipped == 0 || Again.contains(Try::Name(one))) some.push_back(one);
    return some;
}

class EveryStep : public testing::TestWithParam<Try> {};
class BrokenOff : public testing::TestWithParam<Try> {};

const auto Named = [](const auto& info) { return Try::Name(info.param); };
INSTANTIATE_TEST_SUITE_P(Steps, EveryStep, testing::ValuesIn(Everywhere()), Named);
INSTANTIATE_TEST_SUITE_P(DISABLED_Pairs, EveryStep, testing::ValuesIn(Pairs()), Named);
INSTANTIATE_TEST_SUITE_P(Steps, BrokenOff, testing::ValuesIn(SometimesInterrupted()), Named);
INSTANTIATE_TEST_SUITE_P(DISABLED_AllSteps, BrokenOff, testing::ValuesIn(Interrupted()), Named);

}  // namespace

TEST_P(EveryStep, EndsAndLetsPlayGoOn) {
    const auto& [tried, situation, _] = GetParam();
    StepsRoom game(situation, tried.steps);
    situation.begin(game);
    game.PlayOn().ExpectToGoOn();
}

// All of them, and all pairs: ./test -R StepsThoroughly
TEST_P(BrokenOff, GoesOnOrBeginsAnew) {
    const auto& [tried, situation, interruption] = GetParam();
    for (const float moment : {0.05f, 0.6f, 1.5f}) {
        SCOPED_TRACE("after " + std::to_string(moment));
        StepsRoom game(situation, tried.steps);
        situation.begin(game);
        game.Wait(moment);
        interruption->happen(game);
        game.DoAgain().ExpectToGoOn();
    }
}

// Nothing waits for a tip that isn't shown, but a moment later the window is open.
TEST(Steps, ShowNoFilmOverAWindowThatStopsTheTime) {
    const auto* situation = std::ranges::find(Situations, "AsSomebodyIsLookedUp", &Situation::name);
    StepsRoom game(*situation, R"({ "SHOWTUTORIAL": "HintTutorial" }, { "SHOWVIDEO": "birthday_1" })");
    situation->begin(game);
    game.PlayOn().ExpectToGoOn();
}

TEST(Steps, OfEveryKindAreTried) {
    std::string all;
    for (const Tried& tried : Steps) all += tried.steps;
    for (const auto& [name, kind] : reflection::EntriesOf(boost::describe::describe_enumerators<STEPTYPE>()))
        EXPECT_TRUE(static_cast<STEPTYPE>(kind) <= STEPTYPE::AND || all.find('"' + std::string(name) + '"') != all.npos)
            << name << " is missing in the list of `Steps` above";
}
