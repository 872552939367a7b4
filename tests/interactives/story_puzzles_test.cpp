#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

TEST(NameTags, TradePlacesWhetherPressedOrDragged) {
    OpenPuzzle game("rm_glasshouse", "name_tags");
    const auto place = [&](const char* tag) { return Vec2(game.Find(tag).Position()); };
    const Vec2 cap = place("tag_mayor"), hat = place("tag_ines"), bun = place("tag_cat");
    game.Press("tag_mayor").Settle().Press("tag_ines").Settle();
    EXPECT_EQ(place("tag_mayor"), hat);
    EXPECT_EQ(place("tag_ines"), cap);
    game.Drag("tag_ines", "tag_cat").Settle();
    EXPECT_EQ(place("tag_ines"), bun);
    game.Drag("tag_cat", "tag_finn").Settle().Drag("tag_finn", "tag_odile").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("tag_odile", "tag_tobias").Wait(1.6f).Screenshot("name_tags_won");
    game.Wait(2).HearOut();
    EXPECT_TRUE(game.IsWon());
}
