#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

Vec2 At(int column, int row) { return Vec2{-212, 260} + Vec2{106, -106} * Vec2(column, row); }

struct Step {
    int column, row, x, y;
};

}  // namespace

TEST(Baskets, MayBelongToAnyLitter) {
    MiniGame game("mg_baskets");
    game.Wait(0.6f).Screenshot("baskets_1_start");
    const auto isOpen = [&](const char* way) { return game.PlaceToPress(game.Find(way)).has_value(); };
    game.Press(At(0, 2)).Settle();
    EXPECT_TRUE(isOpen("ways/right"));
    EXPECT_FALSE(isOpen("ways/left")) << "there is the edge";
    game.Press(At(0, 2)).Settle();
    EXPECT_FALSE(isOpen("ways/right")) << "a kitten pressed twice is let go";

    for (int i = 0; i < 2; ++i) game.Drag(At(0, 2), At(0, 2) + Vec2{24, 12}).Frames(1);
    EXPECT_EQ(Vec2(game.Wait(0.4f).Find("kitten_0_2").Position()), At(0, 2)) << "let go halfway it returns";

    const std::vector<Step> way = {{4, 4, 0, -1}, {3, 3, 0, -1}, {0, 1, 0, -1}, {0, 2, 0, -1}, {4, 3, -1, 0},
                                   {4, 2, 0, 1},  {4, 1, 0, 1},  {4, 3, 0, 1},  {4, 2, 0, 1},  {3, 2, 1, 0},
                                   {3, 1, 0, 1},  {4, 2, 0, -1}, {3, 2, 1, 0},  {3, 3, 0, -1}, {4, 3, -1, 0},
                                   {4, 2, 0, 1},  {3, 2, 0, -1}};
    for (std::size_t i = 0; i < way.size(); ++i) {
        const auto [column, row, x, y] = way[i];
        EXPECT_FALSE(game.IsWon());
        if (i % 2 == 0)
            game.Press(At(column, row)).Settle().Press(At(column + x, row + y)).Settle();  // its arrow stands there
        else
            game.Drag(At(column, row), At(column + x, row + y)).Settle();
        if (i == 9) game.Screenshot("baskets_2_half").Restart();
    }
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("baskets_3_won", 1600, 720);
}

// The light comes with the pointer and lies over what it shines on. A chip may be its own body.
TEST(AnyBaskets, HaveALightThatStaysOnWhoIsChosen) {
    const std::string kind = R"({ "type": "MG::Corners::MmgCorners)";
    const std::string light = R"({ "name": "light", "active": false, "components": [
                                   { "type": "UiRect" }, { "type": "Image" } ] })";
    const auto lit = [&](const std::string& path) {
        return Listens + R"(, { "type": "PointerEnterHandler", "_focusObject": ")" + path + "\" }";
    };
    SmallGame game(Stage(kind + R"(Stage", "_board": "board", "_chips": ["whole", "part"] })",
                         Thing("board", {}, kind + R"(Scheme", "Scheme": [[1], [1]], "UpperLeftCorner": "../a",
                                                      "UpperRightCorner": "../b", "BottomLeftCorner": "../c" })") +
                             "," + Thing("a", {-100, 50}, "") + "," + Thing("b", {100, 50}, "") + "," +
                             Thing("c", {-100, -50}, "") + "," +
                             Picture("whole", {}, kind + R"(Chip", "_chip": "." }, )" + lit("light"), light) + "," +
                             Thing("part", {}, kind + R"(Chip", "_chip": "body" })",
                                   Picture("body", {}, lit("../light")) + "," + light)));
    const auto isLit = [&](const char* chip) { return game.IsShown("stage/" + std::string(chip) + "/light"); };
    game.Point(game.Find("part/body").Position()).Wait(0.5f).Press("part/body").Wait(0.5f);
    EXPECT_TRUE(isLit("part"));
    game.Press("whole").Wait(0.5f);
    EXPECT_TRUE(isLit("whole") && !isLit("part"));
}
