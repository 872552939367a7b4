#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(DarkAttic, HasNothingInItOnceItIsLit) {
    MiniGame game("mg_dark_attic");
    const Vec2 corner = game.Find("floor").Position() + Vec2{-330, 165};
    const auto tile = [&](int column, int row) {
        return corner + Vec2{110 * static_cast<float>(column), -110 * static_cast<float>(row)};
    };
    const auto put = [&](const std::string& lamp, int column, int row) {
        game.Drag(game.Find(lamp).Position(), tile(column, row)).Settle();
    };
    game.Screenshot("dark_attic_1_start");
    const Vec2 home = game.Find("lamp_1").Position();
    put("lamp_1", 1, 1);
    EXPECT_EQ(game.Find("lamp_1").Position().x, home.x) << "a board is missing there";
    put("lamp_1", 3, 0);
    put("lamp_2", 0, 3);
    game.Screenshot("dark_attic_2_half").Restart();
    game.Press("lamp_1").Press(game.Find("lamp_1").Position()).Settle();
    EXPECT_EQ(game.Find("lamp_1").Position().x, home.x) << "who only presses takes it back";
    put("lamp_1", 4, 1);
    put("lamp_3", 5, 3);
    EXPECT_FALSE(game.IsWon());
    game.Drag(game.Find("lamp_4").Position(), tile(6, 0)).Wait(1.4f).Screenshot("dark_attic_3_lit");
    game.Until("there is nothing", [&] { return game.IsWon(); });
}
