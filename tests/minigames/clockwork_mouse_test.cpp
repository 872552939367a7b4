#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Order(MiniGame& game, const std::string& ways) {
    for (const char way : ways)
        game.Press(way == 'l'   ? "ways/left"
                   : way == 'r' ? "ways/right"
                   : way == 'u' ? "ways/up"
                                : "ways/down")
            .Settle();
}

}  // namespace

TEST(ClockworkMouse, FindsItsKeyAndThenSomeCheese) {
    MiniGame game("mg_clockwork_mouse");
    game.Screenshot("clockwork_mouse_1_start");
    Order(game, "r");
    game.Press("orders/go").Settle();
    EXPECT_TRUE(game.IsShown("trap_5_0/sprung")) << "that was a trap";
    Order(game, "drrrru");
    game.Screenshot("clockwork_mouse_2_orders").Restart();
    EXPECT_TRUE(game.IsShown("order_6")) << "they are still there";
    game.Press("orders/go").Settle().Wait(2).Settle();

    Order(game, "drrdruuur");
    game.Screenshot("clockwork_mouse_3_cheese", 1600, 720).Press("orders/go").Settle().Wait(2).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(ClockworkMouse, AlsoListensToOneOrderAtATime) {
    MiniGame game("mg_clockwork_mouse");
    game.Press("orders/at_once").Settle();
    Order(game, "drr");
    const std::string saved = game.Saved();
    const Vec2 place = game.Find("stage_1/mouse").Position();
    game.Restart();
    EXPECT_EQ(game.Saved(), saved);
    EXPECT_EQ(Vec2(game.Find("stage_1/mouse").Position()), place);
    Order(game, "lrlrlr");
    EXPECT_FALSE(game.IsShown("order_1")) << "after nine it has run down";
}
