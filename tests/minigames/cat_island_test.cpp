#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(AnyCatIsland, HasPiecesAsLargeAsTheirSlots) {
    const auto slot = [](const std::string& name, float x, const std::string& scale, const std::string& target) {
        return With(
            R"("scale": )" + scale,
            Picture(name, {x, 0},
                    R"({ "type": "MmgStashSlot", "_selectionAdd": "light", "_targetItem": "../)" + target + "\" }",
                    Picture("light", {})));
    };
    SmallGame game(Stage(R"({ "type": "MmgStashStage", "_items": ["sun", "moon"], "_slots": ["near", "far"] })",
                         slot("near", -100, "1", "moon") + "," + slot("far", 100, "0.5", "sun") + "," +
                             Picture("sun", {}) + "," + Picture("moon", {})));
    game.Press("near").Settle().Press("far").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FLOAT_EQ(game.Find("sun").Scale().x, 0.5f);
    EXPECT_FLOAT_EQ(game.Find("moon").Scale().x, 1);
}

TEST(AnyCatIsland, HasPiecesThatStayBelowTheirButtons) {
    const std::string slot =
        R"({ "type": "MmgStashSlot", "_selectionAdd": "light", "_targetItem": "../sun", "_rotateBtn": "../turn", "_deltaRotation": 90 })";
    SmallGame game(Stage(R"({ "type": "MmgStashStage", "_items": ["sun"], "_slots": ["nest"] })",
                         Picture("nest", {}, slot, Picture("light", {})) + "," +
                             With(R"("angle": 270)", Picture("sun", {})) + "," +
                             With(R"("scale": 0.4)", Picture("turn", {20, 20}, R"({ "type": "Button" })"))));
    game.Press("nest").Wait(1).Press("turn").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
