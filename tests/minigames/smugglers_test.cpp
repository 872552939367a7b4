#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Smugglers, HangWithTheirGoodsAndExcusesUntilTheWallOpens) {
    MiniGame game("mg_smugglers");
    const auto hangsAt = [&](const std::string& item, const std::string& place) {
        return std::abs(game.Find(item).Position().x - game.Find(place).Position().x) < 1;
    };
    game.Point({-640, 300}).Screenshot("smugglers_1_start");

    // Faces don't trade with excuses, and a press on the door lets go.
    const std::string start = game.Saved();
    game.Press("face_piglet").Press("excuse_eel").Settle();
    game.Press("face_piglet").Press(Vec2{-480, -150}).Press("face_eel").Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Press("face_eel").Settle();

    game.Press("note_folded").Wait(0.5f).Screenshot("smugglers_2_note").HearOut().Press(Vec2{0, 0}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("note_read"));
    game.Press("docs").Wait(0.5f).Screenshot("smugglers_2_docs").HearOut().Press(Vec2{0, 0}).Wait(0.5f);

    for (const std::string kind : {"face", "excuse"})
        for (const std::string thing : {"eel", "piglet", "clock", "cat", "parrot"}) {
            EXPECT_FALSE(game.IsWon());
            const std::string item = kind + "_" + thing, place = (kind == "face" ? "above_" : "below_") + thing;
            for (const std::string other : {"eel", "piglet", "clock", "cat", "parrot", "barrel"})
                if (other != thing && hangsAt(kind + "_" + other, place)) {
                    game.Press(item);
                    if (item != "face_eel") game.Press("face_eel");  // it hangs right, and doesn't even hear that
                    game.Press(kind + "_" + other).Wait(0.9f);
                    break;
                }
            if (thing == "clock") game.Settle().Screenshot("smugglers_3_" + kind).Restart();
        }
    game.Wait(1.2f).Screenshot("smugglers_4_open").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Smugglers, FoldTheirNoteUpAgainForAReset) {
    MiniGame game("mg_smugglers");
    game.Press("note_folded").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("wall/note/paper"));
    game.Reset().Wait(0.5f);
    EXPECT_FALSE(game.IsShown("wall/note/paper"));
    EXPECT_TRUE(game.IsShown("note_folded"));
}
