#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Link(Play& game, const std::string& stage, int from, int to) {
    game.Press(stage + "/clue_" + std::to_string(from)).Press(stage + "/clue_" + std::to_string(to)).Settle();
}

}  // namespace

TEST(Trail, IsFollowedClueByClue) {
    MiniGame game("mg_trail");
    game.Screenshot("trail_1_start");
    const std::string start = game.Saved();
    const auto isRefused = [&](int from, int to) {
        Link(game, "way_there", from, to);
        game.HearOut();
        return game.Saved() == start && !game.IsShown("way_there/arrow_1");
    };
    EXPECT_TRUE(isRefused(2, 1)) << "backwards";
    EXPECT_TRUE(isRefused(1, 3)) << "one is left out";
    EXPECT_TRUE(isRefused(2, 3)) << "not yet";
    EXPECT_TRUE(isRefused(1, 1));
    Link(game, "way_there", 2, 4);
    EXPECT_TRUE(InterfaceController::IsLineToBeRead()) << "it has to begin at its beginning";
    game.HearOut();

    game.Press("way_there/clue_1").Point({0, -60}).Frames(2);
    EXPECT_TRUE(game.IsShown("way_there/clue_1/light")) << "who plays by finger sees no arrow yet";
    EXPECT_NEAR(game.Get<UiRect>("way_there/arrow_1").Size().x, std::hypot(70, 90), 1) << "it runs to the pointer";
    game.Press(Vec2(0, -60)).Settle().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("way_there/arrow_1")) << "a press beside the clues lets it go";
    EXPECT_FALSE(game.IsShown("way_there/clue_1/light"));

    game.Drag("way_there/clue_1", "way_there/clue_2").Settle();
    EXPECT_TRUE(game.IsShown("way_there/arrow_1")) << "in one go, too";
    EXPECT_TRUE(game.IsShown("way_there/clue_2/light")) << "it goes on from there";
    Link(game, "way_there", 2, 3);
    game.Wait(0.5f);
    EXPECT_FALSE(game.IsShown("way_there/clue_1/light"));
    game.Press("way_there/clue_4")
        .Settle()
        .Point({-60, -120})
        .Frames(2)
        .Screenshot("trail_2_half")
        .Press(Vec2(-60, -120))
        .Settle();
    game.Restart();
    Link(game, "way_there", 4, 5);
    game.Settle().Screenshot("trail_3_fog");
    for (int i = 1; i <= 7; ++i) {
        if (i == 4) game.Press("in_fog/clue_6").Settle();  // a wrong one changes nothing
        const std::string clue = "in_fog/clue_" + std::to_string(i);
        i % 2 ? game.Press(clue).Settle() : game.Touch(game.Find(clue).Position()).Settle();
        EXPECT_FALSE(i > 1 && i < 7 && game.IsShown("in_fog/arrow_" + std::to_string(i)))
            << "nothing hangs on the pointer";
        EXPECT_TRUE(i == 1 || game.IsShown("in_fog/arrow_" + std::to_string(i - 1))) << i;
    }
    game.Settle().Screenshot("trail_4_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(Slate, IsDrawnSlowlyBySkipsButSolvedAtOnce) {
    MiniGame game("mg_slate");
    game.Screenshot("slate_1_start");
    for (int i = 1; i < 5; ++i) Link(game, "way", i, i + 1);
    game.Screenshot("slate_2_half");
    game.Manager().SkipMg();
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("way/arrow_5"));
    game.Restart();
    EXPECT_TRUE(game.IsWon()) << "it was written down before it was drawn";
}

TEST(Slate, IsWonByGoingBackForTheChalk) {
    MiniGame game("mg_slate");
    for (int i = 1; i < 7; ++i) Link(game, "way", i, i + 1);
    game.Screenshot("slate_3_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(Trail, ItsArrowsRunFromRimToRim) {
    const auto circle = [](const char* name, const char* x, const char* size) {
        return R"({ "name": ")" + std::string(name) + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [)" + size + ", " + size +
               R"(] }, { "type": "Image" }, { "type": "MgDeductionCircle" } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MgDeductionStage", "_circles": ["circle_*"], "_arrows": ["arrow_*"] } ], "children": [ )" +
        circle("circle_1", "-300", "80") + circle("circle_2", "0", "200") + circle("circle_3", "300", "80") +
        R"({ "name": "arrow_1", "prefab": "minigames/clue_arrow" }, { "name": "arrow_2", "prefab": "minigames/clue_arrow" } ] } ])");
    game.Press("circle_1").Press("circle_2").Settle();
    EXPECT_NEAR(game.Get<UiRect>("arrow_1").Size().x, 300 - 40 - 100, 1);
    EXPECT_NEAR(game.Find("arrow_1").Position().x, -150, 1);
}

// Plain circles and arrows below a manager; the first circle is pressed by its button.
TEST(Slate, CanBeDrawnOnWithAnything) {
    const std::string look = R"({ "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" })";
    const auto circle = [&](const std::string& number, const std::string& x, const std::string& more = "") {
        return R"({ "name": "circle_)" + number + R"(", "at": [)" + x + R"(, 0], "components": [ )" + look + more +
               " ] }, ";
    };
    const std::string arrow =
        R"("active": false, "components": [ { "type": "UiRect", "_sizeDelta": [10, 50] }, { "type": "CanvasGroup" } ] })";
    SmallGame game(
        "[ " +
            circle(
                "1", "-300",
                R"(, { "type": "Button", "OnClick": [ { "target": "..:MgDeduction1", "method": "ClickCircle", "argument": "." } ] })") +
            circle("2", "0") + circle("3", "300") + R"({ "name": "arrow_1", )" + arrow + R"(, { "name": "arrow_2", )" +
            arrow + " ]",
        R"({ "type": "MgDeduction1", "_circles": ["circle_*"], "_arrows": ["arrow_*"] })");
    game.Press("circle_1").Press("circle_3").Settle();
    EXPECT_FALSE(game.IsShown("arrow_1"));
    game.Press("circle_1").Press("circle_2").Settle();
    EXPECT_NEAR(game.Get<UiRect>("arrow_1").Size().x, 300 - 80, 1);
    EXPECT_NEAR(game.Get<UiRect>("arrow_1").Size().y, 50, 1);
    game.CloseAndReopen();
    EXPECT_TRUE(game.IsShown("arrow_1"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("arrow_1"));
    game.Drag("circle_1", "circle_2").Settle();
    EXPECT_TRUE(game.IsShown("arrow_1")) << "in one go, though its button hears only whole clicks";
    game.Reset();
    game.Press("circle_1").Press("circle_2").Settle().Press("circle_2").Press("circle_3").Settle();
    EXPECT_TRUE(game.IsWon());
}
