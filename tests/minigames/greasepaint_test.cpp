#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Greasepaint, IsSneezedOffWhereItCameTooEarly) {
    MiniGame game("mg_greasepaint");
    const auto isOn = [&](const std::string& look) { return game.Get<Tintable>("head/" + look).GetColor().a > 0.5f; };
    game.Screenshot("greasepaint_1_start").Press("drawer_paints").Settle().Screenshot("greasepaint_2_drawer");
    game.Drag(game.Find("place_brows/brows").Position(), game.Find("face").Position()).Settle();
    EXPECT_FALSE(isOn("brows")) << "not on a bare skin";
    game.Drag("place_nose/nose", "nose_zone").Settle();
    EXPECT_TRUE(isOn("nose"));
    EXPECT_TRUE(game.IsShown("place_nose/nose/used"));
    EXPECT_FALSE(game.IsShown("place_brows/brows/used")) << "that has to wait, which is something else";
    game.Drag("place_powder/powder", "skin").Wait(0.35f).Screenshot("greasepaint_3_sneeze").Settle();
    EXPECT_FALSE(isOn("nose"));
    EXPECT_FALSE(game.IsShown("place_nose/nose/used"));
    EXPECT_TRUE(isOn("powder"));

    game.Drag("place_brows/brows", "face").Settle().Press("drawer_hair").Settle();
    game.Drag("place_hat/hat", "crown").Settle().Restart().Press("drawer_hair").Settle();
    game.Drag("place_moustache/moustache", "lip").Settle().Press("drawer_paints").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("place_nose/nose", "nose_zone").Wait(0.6f).Screenshot("greasepaint_4_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Greasepaint, GoesBackToTheOpenDrawer) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Applymakeup::MmgApplymakeupStage", "_dragObjectApplymakeups": ["tools/brush"] } ], "children": [
        { "name": "face", "at": [0, 200], "components": [ { "type": "BoxCollider2D", "_size": [60, 60] }, { "type": "MG::Applymakeup::DropZoneApplymakeup" } ] },
        { "name": "tools", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ], "children": [
          { "name": "brush", "at": [-500, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
            { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, { "type": "MG::Applymakeup::DragObjectApplymakeup", "_dropZone": "../../face" } ] } ] },
        { "name": "drawer", "at": [-500, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
          { "type": "MG::Applymakeup::MmgApplymakeupDropDownMenu", "_movableObjectsCanvasGroup": "../tools", "_movableObjects": ["../tools/brush"], "_distance": 120 } ] } ] } ])");
    game.Press("drawer").Settle().Drag(Vec2{-380, 0}, Vec2{0, -200}).Settle();
    EXPECT_EQ(game.Find("brush").Position().x, -380);
}

// They lie over it while it is shut.
TEST(Greasepaint, MayHaveItsToolsInTheDrawerItself) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Applymakeup::MmgApplymakeupStage", "_dragObjectApplymakeups": ["drawer/tools/brush"] } ], "children": [
        { "name": "drawer", "at": [-500, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
          { "type": "MG::Applymakeup::MmgApplymakeupDropDownMenu", "_movableObjectsCanvasGroup": "tools", "_movableObjects": ["tools/brush"] } ],
          "children": [ { "name": "tools", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ], "children": [
            { "name": "brush", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
              { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, { "type": "MG::Applymakeup::DragObjectApplymakeup" } ] } ] } ] } ] } ])");
    game.Press(Vec2{-500, 0}).Settle();
    EXPECT_EQ(game.Find("brush").Position().x, -400) << "the drawer has opened";
    game.Press("brush").Wait(0.6f).Press(Vec2{0, 200}).Settle();
    EXPECT_TRUE(game.Get<CanvasGroup>("drawer/tools").BlocksRaycasts()) << "it is still open";
    EXPECT_EQ(game.Find("brush").Position().x, -400);
}

TEST(Greasepaint, FindsItsToolsInADrawerThatWaitedSwitchedOff) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect" }, { "type": "MG::Applymakeup::MmgApplymakeupStage" } ] },
        { "name": "drawer", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
          { "type": "MG::Applymakeup::MmgApplymakeupDropDownMenu", "_movableObjectsCanvasGroup": "../tools", "_movableObjects": ["../tools/brush"] } ] },
        { "name": "tools", "active": false, "components": [ { "type": "CanvasGroup" } ], "children": [ { "name": "brush" } ] } ])");
    game.Press("drawer").Settle();
    EXPECT_TRUE(game.IsShown("tools/brush"));
    game.Warned("is solved before it is played");  // there are no tools to use
}

TEST(Greasepaint, LetsOneToolBeTakenWhileAnotherStillWorks) {
    const auto brush = [](const std::string& name, int y) {
        return R"({ "name": ")" + name + R"(", "at": [-300, )" + std::to_string(y) +
               R"(], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
            { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
            { "type": "MG::Applymakeup::DragObjectApplymakeup", "_dropZone": "../face", "_correctDropSteps": [ { "WAITFORSECONDS": 1 } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Applymakeup::MmgApplymakeupStage", "_dragObjectApplymakeups": ["red", "blue"] } ], "children": [
        { "name": "face", "at": [0, 200], "components": [ { "type": "BoxCollider2D", "_size": [60, 60] }, { "type": "MG::Applymakeup::DropZoneApplymakeup" } ] }, )" +
        brush("red", 0) + ", " + brush("blue", 150) + "] } ]");
    game.Drag("red", "face").Wait(0.2f).Drag("blue", "face").Wait(0.9f);
    EXPECT_FALSE(game.IsWon());
    game.Drag(Vec2{-300, 150}, Vec2{0, 200}).Wait(0.3f);
    EXPECT_TRUE(game.IsWon()) << "who is still at work can't be taken again";
}

// Its wrinkles aren't needed.
TEST(AnyGreasepaint, ComesOffWithAResetAndASkip) {
    const auto brush = [](const std::string& name, float x, const std::string& more) {
        return Picture(
            name, {x, -200},
            Area + R"(, { "type": "MG::Applymakeup::DragObjectApplymakeup", "_dropZone": "../face", )" + more + " }");
    };
    SmallGame game(
        Stage(R"({ "type": "MG::Applymakeup::MmgApplymakeupStage", "_dragObjectApplymakeups": ["grey", "red"] })",
              Picture("face", {}, Area + R"(, { "type": "MG::Applymakeup::DropZoneApplymakeup" })") + "," +
                  brush("grey", -100, R"("_isRequiredForCompleteStage": false,
                                         "_correctDropSteps": [ { "PUTONLOCATION": "../wrinkles" } ])") +
                  "," + brush("red", 100, R"("_correctDropSteps": [ { "PUTONLOCATION": "../cheeks" } ])") + "," +
                  Off(Picture("wrinkles", {0, 200})) + "," + Off(Picture("cheeks", {0, 200}))));
    const auto wrinkle = [&] {
        game.Drag(Vec2(-100, -200), Vec2()).Settle();
        EXPECT_TRUE(game.IsShown("wrinkles"));
    };
    wrinkle();
    game.Reset();
    EXPECT_FALSE(game.IsShown("wrinkles"));
    wrinkle();
    game.Skip();
    EXPECT_FALSE(game.IsShown("wrinkles"));
    EXPECT_TRUE(game.IsShown("cheeks"));
}
