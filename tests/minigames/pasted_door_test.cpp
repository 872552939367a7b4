#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(PastedDoor, LetsItsPeopleOut) {
    MiniGame game("mg_pasted_door");
    const auto paste = [&](int scrap, int place) {
        game.Drag("scrap_" + std::to_string(scrap), "place_" + std::to_string(place)).Settle().Wait(0.3f);
    };
    game.Point({-600, -300}).Screenshot("pasted_door_1_start");
    const std::string start = game.Saved();
    paste(1, 2);
    EXPECT_EQ(game.Saved(), start) << "that hinge is elsewhere";
    const Vec2 edge{0, 60};  // there the scrap stays under the pointer, however far its middle is
    game.Drag(Vec2(game.Find("scrap_1").Position()) + edge, Vec2(game.Find("place_1").Position()) + edge).Settle();
    EXPECT_NE(game.Saved(), start);
    game.Drag(Vec2(game.Find("scrap_2").Position()) + edge, Vec2(game.Find("place_2").Position())).Settle();
    for (int i = 3; i <= 8; ++i) paste(i, i);
    game.Screenshot("pasted_door_2_half").Restart();
    paste(9, 9);
    game.Wait(2).Settle().Wait(0.5f).Screenshot("pasted_door_3_slip");
    game.Press("note").Settle().Screenshot("pasted_door_4_note");
    EXPECT_FALSE(game.IsWon());
    game.Press("note").Wait(1.9f).Screenshot("pasted_door_5_open");
    game.Until("they are out", [&] { return game.IsWon(); });
}

TEST(AnyPastedDoor, HasScrapsThatDontFallOff) {
    SmallGame game(
        Stage(R"({ "type": "MG::WhosNext::MgWhosNextPuzzleStage", "_puzzles": ["loose/scrap"], "_puzzlesGroup": "loose",
                   "_puzzlesInPlaceGroup": "loose" })",
              Thing("loose", {}, R"({ "type": "CanvasGroup" })",
                    Picture("scrap", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60] }, { "type": "Body2D" },
                                              { "type": "PuzzleImage" })"))));
    game.Wait(1);
    EXPECT_EQ(Vec2(game.Find("scrap").Position()), Vec2());
}
