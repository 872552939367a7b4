#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(PartyLine, IsWonWhenEachNeighbourHasOneTin) {
    MiniGame game("mg_party_line");
    game.Screenshot("party_line_1_start").Screenshot("party_line_1_start_phone", 1707, 768);
    const auto hang = [&](const std::string& tins, const std::string& hook) {
        game.Drag(game.Find(tins + "/body/left").Position(), game.Find(hook).Position()).Settle();
    };
    hang("tins_1", "hook_2_1");
    EXPECT_NE(game.Find("tins_1/body/left").Position(), game.Find("hook_2_1").Position()) << "somebody hangs there";
    hang("tins_2", "hook_2_2");
    hang("tins_3", "hook_3_8");
    EXPECT_EQ(game.Find("tins_3/body/right").Position(), game.Find("hook_3_8").Position())
        << "as far as the string allows";
    game.Restart().Screenshot("party_line_2_half");
    EXPECT_FALSE(game.IsWon());
    hang("tins_2", "hook_2_4");
    hang("tins_4", "hook_4_2");
    game.Screenshot("party_line_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PartyLine, HangsWhereItIsLetGoOnASmallWallToo) {
    MiniGame game("mg_party_line");
    SceneObject& wall = game.Find("stage");
    wall.SetLocalPosition({40, -30});
    wall.SetLocalScale({0.5f, 0.5f, 1});
    const SceneObject &tin = game.Find("tins_3/body/left"), &hook = game.Find("hook_3_6");
    game.Drag(tin.Position(), hook.Position()).Settle();
    EXPECT_LT((tin.Position() - hook.Position()).Length(), 1);
}

TEST(PartyLine, HangsByItsFirstTinHoweverLargeItIs) {
    MiniGame game("mg_party_line");
    game.Find("tins_3").SetLocalScale({0.8f, 0.8f, 1});
    const SceneObject &tin = game.Find("tins_3/body/left"), &hook = game.Find("hook_3_6");
    game.Drag(tin.Position(), hook.Position()).Settle();
    EXPECT_LT((tin.Position() - hook.Position()).Length(), 1);
}
