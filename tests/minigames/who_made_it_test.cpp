#include "engine/ui/canvas_group.h"
#include "interface/pointer_enter_handler.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WhoMadeIt, IsWonWhenTheFirstOfThemAllIsFound) {
    MiniGame game("mg_who_made_it");
    const std::string start = game.Saved();
    game.Screenshot("who_made_it_1_start").Screenshot("who_made_it_1_start_phone", 1707, 768);
    game.Press("stage_1/gap_snake").Press("stage_1/half_cat").Screenshot("who_made_it_2_chosen");
    game.Press("stage_1/gap_snake").Wait(0.3f).Screenshot("who_made_it_2_offended").Settle();
    game.Press("stage_1/half_snake").Press("stage_1/half_bee").Settle().Press("stage_1/gap_bee").Settle();
    EXPECT_EQ(game.Saved(), start) << "a cat lays no eggs, and another half lets go of the first";
    const auto isOffended = [&game](const std::string& who) {
        return game.Get<CanvasGroup>("stage_1/half_" + who + "/picture/cross").Alpha() > 0.9f;
    };
    game.Wait(2).Drag("stage_1/half_hen/picture", "stage_1/gap_snake").Settle().Wait(0.3f);
    EXPECT_TRUE(isOffended("hen")) << "this egg isn't hers, which she lets us know";
    EXPECT_FALSE(isOffended("cat")) << "her wrong is forgotten";
    game.Wait(2);
    EXPECT_FALSE(isOffended("hen"));

    game.Press("stage_1/half_snake").Press("stage_1/gap_snake").Settle();
    EXPECT_TRUE(game.IsShown("stage_1/finished/snake"));
    EXPECT_EQ(game.Get<PointerEnterHandler>("stage_1/gap_snake").CursorType(), CURSORTYPE::DEFAULT)
        << "nothing to do here";
    EXPECT_EQ(game.Get<PointerEnterHandler>("stage_1/gap_bee").CursorType(), CURSORTYPE::FINGER);
    game.Drag("stage_1/half_bee/picture", "stage_1/gap_bee").Settle();
    EXPECT_TRUE(game.IsShown("stage_1/finished/bee")) << "or it is carried there";
    game.Restart();
    EXPECT_TRUE(game.IsShown("stage_1/finished/snake"));
    EXPECT_FALSE(game.IsShown("stage_1/half_snake/picture"));
    for (const std::string who : {"hen", "sheep", "beaver", "cat"})
        game.Press("stage_1/half_" + who).Press("stage_1/gap_" + who).Settle();
    game.Wait(1).Screenshot("who_made_it_3_backs").Screenshot("who_made_it_3_backs_phone", 1707, 768);

    const std::vector<std::string> row = {"beaver", "bee", "sheep", "hen", "snake", "cat"};
    for (std::size_t i = 1; i < row.size(); ++i)
        game.Press("stage_2/half_" + row[i - 1]).Press("stage_2/gap_" + row[i]).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Restart().Screenshot("who_made_it_4_one_is_missing");
    game.Press("stage_2/half_lorenz/picture").Screenshot("who_made_it_5_found");
    game.Press("stage_2/gap_beaver").Wait(2).Screenshot("who_made_it_6_won").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("stage_2/finished/cat")) << "to be looked at";
    game.Screenshot("who_made_it_7_finished");
}
