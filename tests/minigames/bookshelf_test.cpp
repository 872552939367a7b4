#include "kits/stages/stage_controller_base.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Bookshelf, IsWonWhenAllSignsAreWhole) {
    MiniGame game("mg_bookshelf");
    const auto trade = [&](int first, int second) {
        game.Press("book_" + std::to_string(first)).Settle().Press("book_" + std::to_string(second)).Settle();
    };
    game.Point({-600, 300}).Screenshot("bookshelf_1_start");
    const std::string start = game.Saved();
    trade(3, 3);
    EXPECT_EQ(game.Saved(), start) << "pressed again, it is let go";

    for (const auto& [first, second] : {std::pair{7, 1}, {4, 2}, {9, 3}, {7, 4}, {10, 5}}) trade(first, second);
    game.Press("book_9").Settle().Screenshot("bookshelf_2_picked").Press("book_6").Wait(0.5f);
    game.Screenshot("bookshelf_3_trading").Settle().Restart();
    EXPECT_FALSE(game.IsWon());
    trade(10, 8);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.3f).Screenshot("bookshelf_4_won");
}

TEST(Bookshelf, KnowsWhatHelpsWithoutTouchingIt) {
    MiniGame game("mg_bookshelf");
    auto& stage = *World::Get().FindAll<AMgStageControllerBase>().front();
    for (int trades = 0; trades < 9 && !game.IsWon(); ++trades) {
        const std::vector<SceneObject*> hint = stage.GetHintObject();
        ASSERT_EQ(hint.size(), 2U);
        for (SceneObject* book : hint) game.Press(*game.PlaceToPress(*book)).Settle();
    }
    EXPECT_TRUE(game.IsWon());
}
