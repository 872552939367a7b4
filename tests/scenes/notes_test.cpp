#include "bonus_room/collectibles_mechanics.h"
#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "core/scene_transition.h"
#include "engine/base/files.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/text/text.h"
#include "interface/interface_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/notes/small_universal_note_controller.h"
#include "tests/driver/give.h"
#include "tests/interactives/by_hand.h"
#include "tests/own_folder.h"
#include "tests/scenes/authored_place.h"

#include <gtest/gtest.h>

namespace {

constexpr Vec2 OnPaper{100, -150}, BesidePaper{-560, 0};

SceneObject* Hint(Play& game, std::string_view object) {
    bool isReset = false;
    const auto targets = game.Find(object).Get<IHintable>()->GetHintTarget(isReset);
    return targets.empty() ? nullptr : targets.front();
}

bool IsCarried(const std::string& item) { return Inventory::Instance->FindObjectInInventory(item); }

// Both pictures of a note that it's worth to look at: on a desktop and on a phone.
void Show(Play& game, const std::string& name) {
    game.Settle().Wait(0.5f).Screenshot("note_" + name).Screenshot("note_" + name + "_phone", 1707, 768);
}

}  // namespace

// ---- as players meet them

TEST(Notes, ALetterThatWasReadCanBeReadAgain) {
    Play game("rm_workshop");
    game.Press("into_stove").Settle().Wait(1).Press("get_letter");
    Show(game, "stove");
    game.Restart();
    EXPECT_TRUE(game.Find("get_letter").IsActive()) << "it was never put away";

    game.Press("into_stove").Settle().Wait(1).Press("get_letter").Settle().Press(BesidePaper).Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("zz_stove")) << "there was nothing else in it";
    for (int visit = 0; visit < 2; ++visit) {
        EXPECT_FALSE(game.Find("get_letter").IsActive());
        game.Press("into_stove").Settle().Wait(1).Press("letter_read").Settle();
        EXPECT_TRUE(game.IsShown("zz_stove/letter/paper/text"));
        game.Press(OnPaper).Wait(0.05f);
        const SceneObject* hit = Pointer::Get().HitAt(OnPaper);
        EXPECT_FALSE(hit && hit->IsWithin(game.Find("zz_stove/letter"))) << "it takes no press on its way back";
        game.Settle();
        EXPECT_FALSE(game.IsShown("zz_stove/letter"));
        EXPECT_TRUE(game.IsShown("letter_read"));
        game.Restart();
    }
}

TEST(Notes, ALetterPressedTwiceBeforeItLayThereAgainIsOpenOnce) {
    Play game("rm_workshop");
    PlayerInfo::Instance->SetEventDone("get_letter", "rm_workshop");
    game.Restart().Press("into_stove").Settle().Wait(1).Press("letter_read").Settle();
    const Vec2 place = game.Find("letter_read").Position();
    game.Press(BesidePaper).Press(place - Vec2{30, 0}).Press(place + Vec2{30, 0}).Settle().Wait(1).Settle();
    ASSERT_TRUE(game.IsShown("zz_stove/letter"));
    game.Press(BesidePaper).Settle().Wait(1);
    EXPECT_TRUE(game.PlaceToPress(game.Find("letter_read"))) << "a shade lies over it";
}

TEST(Notes, ALetterOpenedAsALineComesUpIsReadFirst) {
    Play game("rm_workshop");
    game.Wait(1).HearOut().Press("into_stove").Settle().Wait(1);
    InterfaceController::ShowBbtRequest("cuckoo_opens");
    game.Wait(0.2f);
    ASSERT_TRUE(game.IsShown("bubble"));
    game.Press(Vec2(game.Find("get_letter").Position())).Settle().Wait(1);
    ASSERT_TRUE(game.IsShown("zz_stove/letter/paper"));
    EXPECT_FALSE(game.IsShown("bubble"));
    game.Press(BesidePaper).Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("bubble"));
}

TEST(Notes, PagesAreTurnedAndBeginAnew) {
    Play game("rm_harbour_office");
    game.Wait(1).HearOut();
    for (int reading = 0; reading < 2; ++reading) {
        game.Press("log_book");
        for (const char* page : {"monday", "tuesday", "since", "evening"}) {
            Show(game, std::string("log_") + page);
            EXPECT_TRUE(game.IsShown(page));
            game.Press(page == std::string("monday") ? OnPaper : BesidePaper).Settle();
            EXPECT_FALSE(game.IsShown(page));
        }
        EXPECT_FALSE(PlayerInfo::Instance->ActiveNote);
        EXPECT_FALSE(game.IsShown("backscreen"));
    }
    game.Press("log_book").Settle().Press("tooth").Wait(1);
    EXPECT_EQ(PlayerInfo::GetEventObjectSaveDestination(game.Find("tooth")), "rm_harbour_office");
    EXPECT_TRUE(game.IsShown("bubble")) << "what lies on a page answers, and the page stays";
    game.HearOut().PressKey(Key::Escape).Settle();
    EXPECT_FALSE(game.IsShown("backscreen"));
}

TEST(Notes, ASlowPressTurnsOnePage) {
    Play game("rm_harbour_office");
    game.Wait(1).HearOut().Press("log_book").Settle().Point(OnPaper).Hold().Wait(1).Release().Settle();
    EXPECT_TRUE(game.IsShown("tuesday"));
}

TEST(Notes, ABookIsTurnedBack) {
    Play game("rm_harbour_office");
    game.Wait(1).HearOut().Press("log_book").Settle().Press(BesidePaper).Settle().Press(BesidePaper).Settle();
    game.Press("since/back").Settle();
    EXPECT_TRUE(game.IsShown("tuesday"));
    game.Press("tuesday/back").Settle();
    EXPECT_TRUE(game.IsShown("monday"));
    EXPECT_FALSE(game.IsShown("back")) << "no page comes before it";
}

TEST(Notes, TwoHandsMayWriteOnOne) {
    Play game("rm_harbour_office");
    for (const auto& [gate, note, sheet] :
         {std::tuple("into_keys", "key_note", "house_rules"), std::tuple("into_chest", "drawing", "cave_by_finn")}) {
        game.Wait(1).HearOut().Press(gate).Settle().Wait(1).Press(note);
        Show(game, sheet);
        EXPECT_TRUE(game.IsShown(std::string(sheet) + "/paper/below"));
        game.Press(BesidePaper).Settle().PressKey(Key::Escape).Settle();
    }
}

TEST(Notes, GoWithTheCloseUpAndWithThePlace) {
    Play game("rm_workshop");
    game.Press("into_stove").Settle().Wait(1).Press("get_letter").Settle().Press("zz_stove/close").Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("zz_stove"));
    EXPECT_EQ(game.Find("letter").Parent()->Name(), "zz_stove");

    // While it still opens, and while it lies open.
    for (const float wait : {0.1f, 1.f}) {
        game.Restart("rm_harbour_office").Wait(1).HearOut().Press("log_book").Wait(wait);
        SceneTransition::SwitchToScene("rm_quay");
        game.Until("the player is elsewhere", [] { return !SceneTransition::IsLoadingInProgress(); }).Wait(1).HearOut();
        EXPECT_FALSE(game.IsShown("backscreen"));
        EXPECT_FALSE(PlayerInfo::Instance->ActiveNote);
        game.Wait(4).Press("to_office").Wait(3).Settle().Press("log_book").Settle();
        EXPECT_TRUE(game.IsShown("monday"));
    }
}

TEST(Notes, WhatLiesOnThemIsTakenAndHintedAt) {
    Play game("rm_workshop");
    Give(game, "inv_clockhand");
    game.Press("into_cuckoo")
        .Settle()
        .Wait(1)
        .Drag("items/inv_clockhand_slot", "use_clockhand_cuckoo")
        .Wait(2)
        .HearOut();
    for (const char* hand : {"hour", "minute"}) TurnHand(game, hand);
    game.Wait(2).HearOut();
    game.Wait(1).Screenshot("note_envelope");
    EXPECT_EQ(Hint(game, "get_winder"), &game.Find("get_envelope"));
    game.Press("get_envelope");
    Show(game, "cuckoo");
    EXPECT_EQ(Hint(game, "get_winder"), &game.Find("get_winder"));
    game.Press("get_winder").Wait(3).HearOut().Wait(1);
    EXPECT_TRUE(IsCarried("inv_winder"));
    EXPECT_TRUE(game.IsShown("zz_cuckoo/letter")) << "the player may read on";
    game.Press(OnPaper).Settle().Wait(1.5f);
    EXPECT_FALSE(game.IsShown("zz_cuckoo")) << "it closes after its last thing";
    game.Press("into_cuckoo").Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("envelope_open"));
}

TEST(Notes, WhatStillLiesInOneComesAlong) {
    Play game("rm_workshop");
    PlayerInfo::Instance->SetEventDone("use_clockhand");
    game.Restart().HearOut().Press("into_cuckoo").Settle().Wait(1).Press("get_envelope").Settle();
    EXPECT_TRUE(game.IsShown("get_winder"));
    game.Press(BesidePaper).Wait(0.5f).Screenshot("note_winder_comes_along").Wait(3).HearOut();
    EXPECT_TRUE(IsCarried("inv_winder"));
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", "get_winder"));
    EXPECT_FALSE(game.IsShown("zz_cuckoo"));
}

// Whatever was pressed just before.
TEST(Notes, AreReadBeforeWhatIsSaidOfThePlaceBelow) {
    Play game("rm_workshop");
    game.Press("into_stove").Settle().Wait(1);
    StepList late(2);
    late[0].Steptype = STEPTYPE::WAITFORSECONDS;
    late[0].Float1 = 1;
    late[1].Steptype = STEPTYPE::SHOWBBT;
    late[1].String1 = "bench";
    Executor::Execute(late);
    game.Press("get_letter").Settle().Wait(2);
    EXPECT_FALSE(game.IsShown("bubble"));

    InterfaceController::ShowBbtRequest("bench");  // but what is said of the letter is read on it
    game.Wait(1);
    ASSERT_TRUE(game.IsShown("bubble"));
    game.Point(OnPaper).Hold().Frames(2).Release().Wait(1);
    EXPECT_FALSE(game.IsShown("bubble"));
    EXPECT_TRUE(game.IsShown("zz_stove/letter")) << "the press has closed the line";
    game.Press(OnPaper).Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("zz_stove/letter"));
    EXPECT_TRUE(game.IsShown("bubble")) << "what was to be said before";
}

// Whoever took the key before there was an envelope finds a letter without it.
TEST(Notes, AnOldSaveKeepsWhatWasTaken) {
    Play game("rm_workshop");
    for (const char* event : {"use_clockhand", "get_winder", "get_letter"}) PlayerInfo::Instance->SetEventDone(event);
    game.Restart().Press("into_cuckoo").Settle().Wait(1).Press("get_envelope").Settle();
    EXPECT_FALSE(game.IsShown("get_winder"));
    game.Press(OnPaper).Settle().Wait(1.5f).Press("into_stove").Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("letter_read"));
}

TEST(Notes, SomeBecomeThingsToCarry) {
    Play game("rm_quay");
    game.Wait(1).HearOut().Press("into_boat").Settle().Wait(1).Press("get_paperboat");
    Show(game, "paper_boat");
    game.PressKey(Key::Escape).Settle();
    EXPECT_TRUE(game.IsShown("get_paperboat")) << "closed by the key it is only put back";
    game.Press("get_paperboat").Settle().Press(OnPaper).Press(OnPaper).Frames(2);
    game.Restart();  // in the middle of its flight
    EXPECT_TRUE(IsCarried("inv_paperboat"));
    EXPECT_FALSE(game.Find("get_paperboat").IsActive());

    game.Restart("rm_harbour_office").Wait(1).HearOut();
    game.Drag("items/inv_paperboat_slot", "use_paperboat")
        .Wait(3)
        .HearOut()
        .Wait(2)
        .Screenshot("note_paper_boat_at_home");
    EXPECT_TRUE(game.IsShown("layers/middle/paper_boat"));
    EXPECT_FALSE(IsCarried("inv_paperboat"));
}

// Before somebody sits on it.
TEST(Notes, ThePaperBoatIsTakenOutOfTheBoatThatIsNeeded) {
    Play game("rm_harbour_office");
    PlayerInfo::Instance->SetEventDone("get_boathook");
    game.Restart("rm_quay").Wait(3).HearOut();
    EXPECT_TRUE(IsCarried("inv_paperboat"));
    EXPECT_FALSE(game.Find("get_paperboat").IsActive());
    game.Restart().Wait(1);
    EXPECT_FALSE(game.Find("get_paperboat").IsActive());
}

TEST(Notes, OneLiesInTheMusicBox) {
    Play game("rm_glasshouse");
    Give(game, "inv_musicbox");
    Give(game, "inv_winder");
    game.Press("items/inv_musicbox_slot").Settle().Wait(1).Drag("items/inv_winder_slot", "use_winder").Wait(3);
    game.HearOut().Wait(1).Screenshot("note_slip_small").Press("slip");
    Show(game, "slip");
    game.Press(BesidePaper).Settle();
    EXPECT_TRUE(game.IsShown("slip"));
    game.Press("slip").Settle();
    SceneTransition::SwitchToScene("rm_lighthouse");
    game.Until("the player is elsewhere", [] { return !SceneTransition::IsLoadingInProgress(); }).Wait(1).HearOut();
    game.Press("items/inv_musicbox_slot").Settle().Wait(1).Press("slip").Settle();
    EXPECT_TRUE(game.IsShown("song")) << "it goes where the box goes";
    EXPECT_EQ(PlayerInfo::GetEventObjectSaveDestination(game.Find("song/paper")), "inv_musicbox");
}

TEST(Notes, AreReadInACloseUpWithinAnother) {
    const std::filesystem::path folder = OwnFolder("notes_in_close_ups");
    std::filesystem::create_directories(folder / "scenes");
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController" } ] },
        { "name": "fader", "prefab": "places/fader" },
        { "name": "into_chest", "prefab": "places/gate", "components": [ { "type": "GateToZzController", "_zoomZone": "/chest" } ],
          "children": [ { "name": "seen", "components": [ { "type": "SpriteRenderer", "_sprite": "art/items/rope" } ] } ] },
        { "name": "chest", "prefab": "places/closeup", "components": [
            { "type": "ZZController", "_fader": "/fader", "_gate": "/into_chest", "_nestedZones": [ "drawer" ],
              "_actionsInZone": [ "drawer/small" ] } ], "children": [
          { "name": "into_drawer", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" },
            { "type": "GateToZzController", "_zoomZone": "../drawer" } ] },
          { "name": "drawer", "prefab": "places/nested_closeup", "components": [
              { "type": "NestedZoneController", "_gate": "../into_drawer", "_actionsInZone": [ "small" ] } ], "children": [
            { "name": "small", "tag": "Note", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" },
              { "type": "SmallUniversalNoteController", "_bigNote": "../letter" } ] },
            { "name": "letter", "prefab": "notes/sheet" } ] } ] } ])");
    Play game("rm_quay", Play::Player::Experienced, folder);
    game.Press("into_chest").Settle().Wait(1).Press("into_drawer").Settle().Wait(1).Press("small").Settle().Wait(1);
    game.Press(Vec2(game.Find("letter").Position())).Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("letter"));
    std::filesystem::remove_all(folder);
}

TEST(Notes, ShowNothingAgainThatHasBeenTaken) {
    const std::filesystem::path folder = OwnFolder("notes_that_show_things");
    std::filesystem::create_directories(folder / "scenes");
    const auto thing = [](const std::string& item, int x) {
        return R"({ "name": "get_)" + item + R"(", "tag": "Action", "active": false, "at": [)" + std::to_string(x) +
               R"(, 0], "components": [
            { "type": "SpriteRenderer", "_sprite": "art/items/rope" }, { "type": "BoxCollider2D" },
            { "type": "OnClickEvent", "_actionSteps": [ { "ADDTOINVENTORY": ".", "item": "items/inv_)" +
               item + R"(" }, { "SAVEACTION": "get_)" + item + R"(" } ] } ] })";
    };
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/get_rope", "/get_oil", "/get_lens", "/wish" ] } ] },
        { "name": "letter", "tag": "Note", "at": [-300, 100], "components": [ { "type": "SpriteRenderer", "_sprite": "art/notes/envelope" },
          { "type": "BoxCollider2D" }, { "type": "SmallUniversalNoteController", "_bigNote": "/papers/sheet" } ] },
        { "name": "wish", "tag": "Note", "active": false, "at": [-300, -100], "components": [ { "type": "SpriteRenderer", "_sprite": "art/notes/envelope" },
          { "type": "BoxCollider2D" }, { "type": "SmallUniversalNoteController", "_bigNote": "/papers/wish_sheet" } ] },
        { "name": "papers", "children": [
          { "name": "sheet", "prefab": "notes/sheet", "components": [ { "type": "BigUniversalNoteController",
            "_stepsOnEachOpen": [ { "PUTONLOCATION": "/get_rope" } ],
            "_onOpen": [ { "target": "/get_oil", "method": "SetActive", "argument": true } ],
            "_onClose": [ { "target": "/get_lens", "method": "SetActive", "argument": true },
                          { "target": "/wish", "method": "SetActive", "argument": true } ] } ] },
          { "name": "wish_sheet", "prefab": "notes/sheet", "components": [ { "type": "BigUniversalNoteController",
            "_convertToGetAfterReading": true, "_onNoteGetAction": "taken" } ], "children": [
            { "name": "taken", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [
              { "ADDTOINVENTORY": "..", "item": "items/inv_paperboat" } ] } ] } ] } ] }, )" +
                                                     thing("rope", -100) + ", " + thing("oil", 100) + ", " +
                                                     thing("lens", 300) + "]");
    {
        Play game("rm_quay", Play::Player::Experienced, folder);
        const auto read = [&] { game.Press("letter").Settle().Wait(1).Press(OnPaper).Settle().Wait(1); };
        read();
        for (const char* shown : {"get_rope", "get_oil", "get_lens", "wish"}) game.Press(shown).Settle().Wait(1);
        game.Press("wish_sheet").Settle().Wait(1);
        ASSERT_TRUE(IsCarried("inv_paperboat"));
        for (int visit = 0; visit < 2; ++visit) {
            read();
            for (const char* taken : {"get_rope", "get_oil", "get_lens", "wish"})
                EXPECT_FALSE(game.IsShown(taken)) << taken << " in visit " << visit;
            game.Restart();
        }
    }
    std::filesystem::remove_all(folder);
}

// ---- as authors write them

class AuthoredNotes : public AuthoredPlace {
protected:
    // A note of two pages. Whatever an author adds to the sheet or to the small note is given as JSON.
    void Write(const std::string& ofSheet, const std::string& ofSmall = "") {
        AddAll(R"([
            { "name": "small", "tag": "Action", "components": [
                { "type": "SmallUniversalNoteController", "_bigNote": "/papers/sheet")" +
               ofSmall + R"( } ] },
            { "name": "papers", "children": [ { "name": "sheet", "active": false, "components": [
                { "type": "BigUniversalNoteController", "_isMultipage": true, "_onNoteGetAction": "taken", "_pages": [
                    { "PageCanvas": "first", "StepsOnEachPageOpen": [ { "SHOWBBT": "x" }, { "PUTONLOCATION": "/said_first" } ] },
                    { "PageCanvas": "last", "StepsOnEachPageOpen": [ { "SHOWBBT": "x" }, { "PUTONLOCATION": "/said_last" } ] }
                ] )" +
               ofSheet + R"( } ], "children": [
                { "name": "first", "components": [ { "type": "CanvasGroup" } ] },
                { "name": "last", "components": [ { "type": "CanvasGroup" } ] },
                { "name": "taken", "active": false, "components": [
                    { "type": "OnEnableEvent", "_actionSteps": [ { "PUTONLOCATION": "/given" } ] } ] }
            ] } ] },
            { "name": "said_first", "active": false }, { "name": "said_last", "active": false },
            { "name": "given", "active": false },
            { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/small" ] } ] }
        ])");
        Wake();
    }
    void Press() { Get<BigUniversalNoteController>("sheet").OnPointerDown({}); }
    static bool IsOn(const std::string& name) { return Find(name).IsActiveInHierarchy(); }
};

TEST_F(AuthoredNotes, AreTakenWithTheLastPage) {
    Write(R"(, "_convertToGetAfterReading": true)");
    bool isReset = true;
    Get<SmallUniversalNoteController>("small").AutoOpen();
    Wait(1);
    EXPECT_EQ(Get<BigUniversalNoteController>("sheet").GetHint(isReset), &Find("sheet"));
    EXPECT_FALSE(isReset) << "that is only the way there";
    Press();
    Press();  // nothing, while the page turns
    Wait(1);
    EXPECT_TRUE(IsOn("last"));
    Get<BigUniversalNoteController>("sheet").GetHint(isReset);
    EXPECT_TRUE(isReset);
    Press();
    EXPECT_TRUE(IsOn("given"));
    EXPECT_FALSE(IsOn("small"));
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "small"));
    EXPECT_FALSE(PlayerInfo::Instance->ActiveNote);
}

// The first of two things on it can't be taken yet.
TEST_F(AuthoredNotes, PointAtWhatCanBeTaken) {
    AddAll(R"([ { "name": "sheet", "components": [
                    { "type": "BigUniversalNoteController", "_containedGetEvents": ["glued", "loose"] } ], "children": [
                    { "name": "glued", "components": [ { "type": "CanvasGroup", "_blocksRaycasts": false } ] },
                    { "name": "loose" } ] } ])");
    Wake();
    bool isReset = false;
    EXPECT_TRUE(Get<BigUniversalNoteController>("sheet").HasActions());
    EXPECT_EQ(Get<BigUniversalNoteController>("sheet").GetHint(isReset), &Find("loose"));
}

TEST_F(AuthoredNotes, MayEachBeReplacedByTheNext) {
    SavedLists::Add("rm_hall_events", {"first", "second", "third"});
    for (const char* read : {"first", "second"}) PlayerInfo::Instance->SetEventDone(read, "rm_hall");
    AddAll(R"([
        { "name": "first", "components": [
            { "type": "SmallUniversalNoteController", "_replaceSmallNoteAfterFirstRead": "/second" } ] },
        { "name": "second", "active": false, "components": [
            { "type": "SmallUniversalNoteController", "_replaceSmallNoteAfterFirstRead": "/third" } ] },
        { "name": "third", "active": false, "components": [ { "type": "SmallUniversalNoteController" } ] }
    ])");
    Wake();
    EXPECT_FALSE(IsOn("first"));
    EXPECT_FALSE(IsOn("second"));
    EXPECT_TRUE(IsOn("third"));
}

TEST_F(AuthoredNotes, WaitForTheOneWhosePlaceTheyTake) {
    SavedLists::Add("rm_hall_events", {"first", "second"});
    PlayerInfo::Instance->SetEventDone("first", "rm_hall");
    AddAll(R"([
        { "name": "first", "components": [
            { "type": "SmallUniversalNoteController", "_replaceSmallNoteAfterFirstRead": "/second" } ] },
        { "name": "second", "components": [
            { "type": "SmallUniversalNoteController", "_replaceSmallNoteAfterFirstRead": "/third" } ] },
        { "name": "third", "components": [ { "type": "SmallUniversalNoteController" } ] }
    ])");
    Wake();
    EXPECT_TRUE(IsOn("second"));
    EXPECT_FALSE(IsOn("third")) << "though the scene has left it on";
}

TEST_F(AuthoredNotes, CanBeReadAgainWhereverTheirSheetsLie) {
    AddAll(R"([ { "name": "sheet", "active": false, "components": [ { "type": "BigUniversalNoteController" } ] },
                { "name": "small", "components": [ { "type": "SmallUniversalNoteController", "_bigNote": "/sheet" } ] } ])");
    Wake();
    for (int reading = 0; reading < 2; ++reading) {
        Get<SmallUniversalNoteController>("small").AutoOpen();
        Wait(1);
        EXPECT_TRUE(IsOn("sheet"));
        Press();
        Wait(1);
        EXPECT_FALSE(IsOn("sheet"));
    }
}

TEST_F(AuthoredNotes, LetThePlayerReadBeforeTheySpeak) {
    Write("");
    auto& small = Get<SmallUniversalNoteController>("small");
    small.AutoOpen();
    Wait(1);
    Press();
    Wait(2);
    EXPECT_FALSE(IsOn("said_first")) << "the player has turned on";
    EXPECT_FALSE(IsOn("said_last"));
    Wait(1);
    EXPECT_TRUE(IsOn("said_last"));
    Press();
    Wait(1);
    small.AutoOpen();
    Wait(1);
    Get<BigUniversalNoteController>("sheet").CloseNote();
    Wait(3);
    EXPECT_FALSE(IsOn("said_first")) << "it was closed before";
}

TEST_F(AuthoredNotes, OpenAndCloseWithoutTheClipOfTheirOwn) {
    Write(R"(, "_addCustomShowAnimation": true, "_addCustomHideAnimation": true)",
          R"(, "_addCustomHideAnimation": true, "_addCustomShowAnimation": true)");
    Get<SmallUniversalNoteController>("small").AutoOpen();
    Wait(0.2f);
    EXPECT_EQ(PlayerInfo::Instance->ActiveNote, &Get<BigUniversalNoteController>("sheet"));
    Get<BigUniversalNoteController>("sheet").CloseNote();
    Wait(0.2f);
    EXPECT_FALSE(IsOn("sheet"));
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_FALSE(Get<SmallUniversalNoteController>("small").IsInTransition());
}

TEST_F(AuthoredNotes, ThatWereLeftOpenInTheSceneWaitUntilTheyAreRead) {
    AddAll(R"([
        { "name": "sheet", "components": [ { "type": "BigUniversalNoteController" } ] },
        { "name": "small", "components": [ { "type": "SmallUniversalNoteController", "_bigNote": "/sheet" } ] }
    ])");
    Wake();
    EXPECT_FALSE(IsOn("sheet"));
    Get<SmallUniversalNoteController>("small").AutoOpen();
    Wait(1);
    EXPECT_TRUE(IsOn("sheet"));
    EXPECT_EQ(PlayerInfo::Instance->ActiveNote, &Get<BigUniversalNoteController>("sheet"));
}

// Whatever the usual way to close them has left of place and size.
TEST_F(AuthoredNotes, LieWhereTheSceneHasThemIfTheyComeInAWayOfTheirOwn) {
    AddAll(R"([
        { "name": "sheet", "at": [150, -40], "scale": 0.6, "active": false, "components": [
            { "type": "Animator", "_clips": ["clips/wobbles"] },
            { "type": "BigUniversalNoteController", "_addCustomShowAnimation": true,
              "_showAnimation": { "Animator": ".", "Clip": "wobbles" } } ] },
        { "name": "small", "components": [ { "type": "SmallUniversalNoteController", "_bigNote": "/sheet" } ] }
    ])");
    Wake();
    for (int reading = 0; reading < 2; ++reading) {
        Get<SmallUniversalNoteController>("small").AutoOpen();
        Wait(2);
        EXPECT_EQ(Find("sheet").LocalPosition(), Vec3(150, -40, 0));
        EXPECT_FLOAT_EQ(Find("sheet").LocalScale().x, 0.6f);
        Press();
        Wait(1);
        EXPECT_FALSE(IsOn("sheet"));
    }
}

TEST_F(AuthoredNotes, OfTheKeepsakeRoomShineAgainHoweverTheyComeBack) {
    AddAll(R"([
        { "name": "sheet", "active": false, "components": [ { "type": "CollectiblesBigNoteController" } ] },
        { "name": "small", "components": [
            { "type": "Animator", "_clips": ["clips/wobbles"] },
            { "type": "CollectiblesNotesMechanics", "_nonUiVfxToPlayIfCollected": ["/shine"] },
            { "type": "CollectiblesNoteController", "_bigNote": "/sheet", "_addCustomShowAnimation": true,
              "_showAnimation": { "Animator": ".", "Clip": "wobbles" } } ] },
        { "name": "shine" }
    ])");
    Wake();
    Get<SmallUniversalNoteController>("small").AutoOpen();
    Wait(1);
    EXPECT_FALSE(IsOn("shine"));
    Press();
    Wait(2);
    EXPECT_TRUE(IsOn("shine"));
}

TEST_F(AuthoredNotes, OfTheKeepsakeRoomOpenOnceTheyAreFound) {
    AddAll(R"([
        { "name": "sheet", "active": false, "components": [ { "type": "CollectiblesBigNoteController" } ] },
        { "name": "small", "components": [ { "type": "SpriteRenderer" }, { "type": "CollectiblesNotesMechanics" },
            { "type": "CollectiblesNoteController", "_bigNote": "/sheet" } ] }
    ])");
    Wake();
    Get<CollectiblesNotesMechanics>("small").Init();
    EXPECT_FALSE(Get<SmallUniversalNoteController>("small").IsEnabled());
    Get<CollectiblesNotesMechanics>("small").SetFound();
    EXPECT_TRUE(Get<SmallUniversalNoteController>("small").IsEnabled());
}

TEST_F(AuthoredNotes, LieThereAgainHoweverTheyWent) {
    AddAll(R"([
        { "name": "sheet", "active": false, "components": [ { "type": "BigUniversalNoteController" } ] },
        { "name": "small", "angle": 20, "scale": 0.8, "components": [
            { "type": "Animator", "_clips": ["clips/slips_away"] },
            { "type": "SmallUniversalNoteController", "_bigNote": "/sheet", "_addCustomHideAnimation": true,
              "_hideAnimation": { "Animator": ".", "Clip": "slips_away" } } ] }
    ])");
    Wake();
    Get<SmallUniversalNoteController>("small").AutoOpen();
    Wait(2);
    Press();
    Wait(1);
    EXPECT_FLOAT_EQ(Find("small").LocalAngle(), 20);
    EXPECT_FLOAT_EQ(Find("small").LocalScale().x, 0.8f);
}

TEST_F(AuthoredNotes, CountAmongTheEventsIfSomethingFollowsFromReading) {
    Write(R"(, "_onClose": [ { "target": "/small", "method": "SetActive", "argument": true } ])");
    EXPECT_TRUE(Get<SmallUniversalNoteController>("small").MustBeAddedToLocationController());
    EXPECT_TRUE(Get<SmallUniversalNoteController>("small").IsHintable());
    PlayerInfo::Instance->SetEventDone("small", "rm_hall");
    EXPECT_TRUE(Get<SmallUniversalNoteController>("small").MustBeAddedToLocationController());
    EXPECT_FALSE(Get<SmallUniversalNoteController>("small").IsHintable()) << "it has happened";
}

TEST_F(AuthoredNotes, HoldWhatIsHintedAtEvenInACloseUpThatWasNeverOpen) {
    AddAll(R"([ { "name": "chest" },
                { "name": "inside", "active": false, "components": [ { "type": "ZZController", "_gate": "/chest" } ], "children": [
                  { "name": "sheet", "active": false, "components": [ { "type": "BigUniversalNoteController" } ], "children": [
                    { "name": "key", "components": [ { "type": "OnClickEvent" } ] } ] },
                  { "name": "small", "components": [ { "type": "SmallUniversalNoteController", "_bigNote": "../sheet" } ] } ] } ])");
    Wake();
    bool isReset = false;
    ASSERT_TRUE(Get<OnClickEvent>("key").IsHintable());
    EXPECT_EQ(Get<OnClickEvent>("key").GetHintTarget(isReset), std::vector{&Find("chest")});
}

TEST_F(AuthoredNotes, AreNotHintedAtOnceWhatTheyShowLiesThere) {
    AddAll(R"([ { "name": "key", "tag": "Action", "active": false },
                { "name": "sheet", "components": [ { "type": "BigUniversalNoteController",
                    "_onClose": [ { "target": "/key", "method": "SetActive", "argument": true } ] } ] },
                { "name": "small", "components": [ { "type": "SmallUniversalNoteController", "_bigNote": "/sheet" } ] } ])");
    Wake();
    auto& small = Get<SmallUniversalNoteController>("small");
    EXPECT_TRUE(small.IsHintable());
    small.AutoOpen();
    Wait(1);
    Press();
    Wait(1);
    ASSERT_TRUE(IsOn("key"));
    EXPECT_FALSE(small.IsHintable());
}

TEST_F(AuthoredNotes, AreNothingToBeDoneIfTheyAreOnlyToBeRead) {
    Write("");
    auto& small = Get<SmallUniversalNoteController>("small");
    EXPECT_FALSE(small.MustBeAddedToLocationController());
    EXPECT_FALSE(small.IsHintable());
}
