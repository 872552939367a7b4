#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Send(MiniGame& game, const std::string& mouse, const std::string& cell) { game.Press(mouse).Press(cell).Settle(); }

}  // namespace

TEST(CheesePlan, WorksInOneOrderOnly) {
    MiniGame game("mg_cheese_plan");
    game.Press("mouse_basket").Wait(0.4f).Screenshot("cheese_plan_1_start").Press("mouse_basket");
    const std::string start = game.Saved();
    Send(game, "mouse_bone", "cell_3_4");
    Send(game, "mouse_sock", "cell_3_3");
    const std::string half = game.Saved();
    EXPECT_NE(half, start);
    game.Screenshot("cheese_plan_2_half").Restart();
    Send(game, "mouse_key", "cell_1_2");
    Send(game, "mouse_basket", "cell_3_2");
    EXPECT_FALSE(game.IsWon());
    Send(game, "mouse_broom", "cell_0_0");
    EXPECT_TRUE(game.IsWon());
}

TEST(CheesePlan, FailsWhenSomebodyStandsWrong) {
    MiniGame game("mg_cheese_plan");
    const std::string start = game.Saved();
    Send(game, "mouse_basket", "cell_3_2");
    const std::string barred = game.Saved();
    EXPECT_NE(barred, start) << "whoever takes the cheese first is right, though it stands in the way of others";
    Send(game, "mouse_bone", "cell_3_4");
    game.Press("mouse_sock").Press("cell_4_3").Wait(1.5f).Screenshot("cheese_plan_3_alarm").Settle();
    EXPECT_EQ(game.Saved(), start) << "there was nothing to be done with a sock";
}

// Cells lie in the scene. A line leads round a corner, as far as the first taken one. Steps hang on a move and on the
// reset.
TEST(CheesePlan, FiguresFollowLinesOfTheirOwn) {
    std::string cells;
    for (int i = 0; i < 9; ++i)
        cells += R"({ "name": "cell_)" + std::to_string(i % 3) + "_" + std::to_string(i / 3) + R"(", "at": [)" +
                 std::to_string(i % 3 * 100) + ", " + std::to_string(i / 3 * -100) + R"(], "components": [
                    { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "MG::Chessburglaryplan::Cell", "_add": "mark" } ],
                    "children": [ { "name": "mark", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image", "_color": "#ffffff00" } ] } ] },)";
    SmallGame game(R"([ { "name": "plan", "components": [
        { "type": "UiRect", "_sizeDelta": [900, 600] },
        { "type": "CanvasGroup" },
        { "type": "MG::Chessburglaryplan::ChessburglaryplanContoller", "_map": ["board/cell_*"],
          "_figurines": ["one", "board/two"], "_onReset": [ { "REMOVEFROMLOCATION": "crumbs" } ] } ],
      "children": [
        { "name": "crumbs", "active": false },
        { "name": "board", "scale": 0.8, "children": [)" +
                   cells + R"(
          { "name": "two", "prefab": "minigames/plan_mouse", "at": [0, -200], "components": [ { "type": "MG::Chessburglaryplan::ChessFigurine",
            "_startCell": "../cell_0_2", "_rightMove": "../cell_2_2", "_move": [ [ "../cell_1_2", "../cell_2_2" ] ] } ] }
        ] },
        { "name": "one", "prefab": "minigames/plan_mouse", "components": [ { "type": "MG::Chessburglaryplan::ChessFigurine",
          "_startCell": "../board/cell_0_0", "_rightMove": "../board/cell_2_1", "_onRightMove": [ { "PUTONLOCATION": "../crumbs" } ],
          "_move": [ [ "../board/cell_1_0", "../board/cell_1_1", "../board/cell_2_1" ],
                     [ "../board/cell_0_1", "../board/cell_0_2", "../board/cell_1_2" ] ] } ] }
      ] } ])");
    game.Press("one");
    EXPECT_TRUE(game.PlaceToPress(game.Find("cell_0_1")));
    EXPECT_EQ(game.Get<Tintable>("cell_0_1/mark").GetColor().a, 1) << "hidden by its colour until then";
    EXPECT_FALSE(game.PlaceToPress(game.Find("cell_1_2"))) << "behind somebody";
    game.Press("cell_2_1").Settle();
    EXPECT_TRUE(game.IsShown("crumbs"));
    EXPECT_NEAR(game.Find("one").Position().x, 160, 0.1f);
    game.Reset();
    EXPECT_FALSE(game.IsShown("crumbs"));
    game.Skip();
    EXPECT_TRUE(game.IsWon() && game.IsShown("crumbs"));
}
