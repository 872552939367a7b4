#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Marionettes, AreWonWhenTheirShadowsJoin) {
    MiniGame game("mg_marionettes");
    const auto trade = [&](const char* first, const char* second) { game.Press(first).Press(second).Settle(); };
    const auto standsBelowItsShadow = [&](const char* figure, const char* shadow) {
        return game.Find(figure).Position().x == game.Find(shadow).Position().x;
    };
    game.Point({-640, 0}).Screenshot("marionettes_1_start");
    trade("clock", "teapot");
    EXPECT_TRUE(standsBelowItsShadow("clock", "shadow_1"));
    trade("hat", "umbrella");
    game.Press("clock").Wait(0.2f).Screenshot("marionettes_2_picked").Press("boot").Wait(0.2f);
    game.Screenshot("marionettes_3_on_their_way").Settle().Restart();
    EXPECT_TRUE(standsBelowItsShadow("clock", "shadow_1"));

    trade("bell", "lantern");
    trade("plant", "clock");
    EXPECT_FALSE(game.IsWon());
    trade("hat", "bell");
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.2f).Screenshot("marionettes_4_won");
}

// Only the scene tells of presses on them.
TEST(AnyMarionettes, CanBeWonInAPlainScene) {
    const std::string stage = "MG::Figures::MmgFiguresStage";
    const std::string press = Bound(stage, "OnFigureClick", R"(".")");
    SmallGame game(Stage(R"({ "type": ")" + stage + R"(", "_figures": ["king", "crocodile"], "_shadows": ["shadow_*"],
                                                       "_winFiguresOrder": ["crocodile", "king"] })",
                         Picture("king", {-100, 0}, press) + "," + Picture("crocodile", {100, 0}, press) + "," +
                             Picture("shadow_1", {-100, -100}) + "," + Picture("shadow_2", {100, -100})));
    game.WinBy({"king", "crocodile"});
}

// A puppet's first child is its light, and the scene has left it on.
TEST(AnyMarionettes, ShineThoughNobodyHearsThePointer) {
    const auto puppet = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, Bound("MmgFiguresStage", "OnFigureClick", "\"/game/stage/" + name + "\""),
                       Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MmgFiguresStage", "_figures": ["ann", "ben"], "_shadows": ["shade_1", "shade_2"],
                              "_winFiguresOrder": ["ben", "ann"] })",
                         puppet("ann", -100) + "," + puppet("ben", 100) + "," + Picture("shade_1", {-100, -100}) + "," +
                             Picture("shade_2", {100, -100})));
    EXPECT_FALSE(game.IsShown("ann/light") || game.IsShown("ben/light"));
    game.Press("ann").Settle();
    EXPECT_TRUE(game.IsShown("ann/light") && !game.IsShown("ben/light"));
}

// The first child of a figure is its light, whether its handler names it or not.
TEST(AnyMarionettes, ShineByTheirFirstChild) {
    const auto figure = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, Listens + R"(, { "type": "PointerEnterHandler" })", Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MmgFiguresStage", "_figures": ["hat", "boot"], "_shadows": ["first", "other"],
                              "_winFiguresOrder": ["boot", "hat"] })",
                         figure("hat", -100) + "," + figure("boot", 100) + "," + Picture("first", {-100, -100}) + "," +
                             Picture("other", {100, -100})));
    EXPECT_FALSE(game.IsShown("hat/light"));
    game.Press("hat").Settle().Point({0, 300}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("hat/light"));
    EXPECT_FALSE(game.IsShown("boot/light"));
}
