#include "engine/drawing/sprite_renderer.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void PressArrows(MiniGame& game, std::initializer_list<const char*> ways) {
    for (const char* way : ways) game.Press("arrows/" + std::string(way)).Settle().Wait(0.5f);
}

}  // namespace

TEST(Hedges, AreLeftOnTheWayWithoutSprinklers) {
    MiniGame game("mg_hedges");
    game.Wait(0.6f).Screenshot("hedges_1_start");
    PressArrows(game, {"up", "up", "right", "up", "right", "down"});
    game.Screenshot("hedges_2_half").Restart();
    PressArrows(game, {"down", "right", "right", "up", "up", "left", "up"});
    EXPECT_FALSE(game.IsWon());
    PressArrows(game, {"right"});
    EXPECT_TRUE(game.IsWon());
}

TEST(Hedges, KeepASprinklerInSightOnceItWasFound) {
    MiniGame game("mg_hedges");
    game.Press("arrows/right").Wait(1.3f).Screenshot("hedges_3_wet").Settle();
    const std::string known = game.Saved();
    EXPECT_NE(known.find("[0,6,0,20]"), std::string::npos) << "it begins anew: " << known;
    EXPECT_NE(known.find("TrapX\\\":[1]"), std::string::npos) << known;
    game.Reset().Restart().Screenshot("hedges_4_known");
    EXPECT_EQ(game.Saved(), known);
}

TEST(Hedges, SprinkleAgainWhoeverLeftWhileItWasWet) {
    MiniGame game("mg_hedges");
    game.Press("arrows/right").Wait(1.2f);
    const std::string wet = game.Saved();
    game.Reopen().Wait(0.3f);
    EXPECT_EQ(game.Saved(), wet) << "it is seen once more";
    game.Wait(2).Settle();
    EXPECT_NE(game.Saved(), wet);
    EXPECT_NE(game.Saved().find("TrapX\\\":[1]"), std::string::npos) << game.Saved();
    PressArrows(game, {"up"});
    EXPECT_FALSE(game.IsWon());
}

TEST(Hedges, AllowOnlySoManySteps) {
    MiniGame game("mg_hedges");
    const std::string start = game.Saved();
    for (int i = 0; i < 9; ++i) PressArrows(game, {"up", "down"});
    PressArrows(game, {"up"});
    EXPECT_NE(game.Saved(), start);
    PressArrows(game, {"down"});
    EXPECT_EQ(game.Saved(), start);
}

// A trap that only has the colour of the hedge, and moves by itself.
TEST(Hedges, ShowATrapInItsOwnColourOnceItHasSnapped) {
    const auto arrow = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + R"(, 60], "components": [
            { "type": "SpriteRenderer", "_sprite": "art/ui/glow" }, { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
            { "type": "DirectionButton" } ] })";
    };
    const auto cell = [](const std::string& name, int x, const std::string& more) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + R"(, 0], "components": [ )" + more +
               R"( { "type": "SpriteRenderer", "_sprite": "art/ui/glow", "_color": [0.2, 0.5, 0.2, 1] } ] }, )";
    };
    SmallGame game(R"([ { "name": "stage", "components": [ { "type": "MG::Escape::EscapeController", "_player": "girl",
        "_cellsInfo": [["first", "trap", "last"]] } ], "children": [ )" +
                   cell("first", -100, "") + cell("trap", 0, R"({ "type": "Animator", "_clips": ["clips/wobbles"] },
                       { "type": "MG::Escape::EventCell", "_type": "trap", "_animationName": "wobbles", "_sprite": "." }, )") +
                   cell("last", 100, "") + R"({ "name": "girl", "components": [
            { "type": "SpriteRenderer", "_sprite": "art/ui/glow" }, { "type": "MG::Escape::FigurineController", "_sprites": ["."], "_winX": 2,
              "_moveLeft": "left", "_moveRight": "right" } ], "children": [ )" +
                   arrow("left", -60) + ", " + arrow("right", 60) + " ] } ] } ]");
    game.Press("game/stage/girl/right").Wait(1.2f);
    EXPECT_NE(game.Find("game/stage/trap").Angle(), 0) << "it snaps";
    game.Settle().Wait(2);
    EXPECT_EQ(game.Get<SpriteRenderer>("game/stage/trap").GetColor(), Color(1, 1, 1, 1));
    EXPECT_EQ(Vec2(game.Find("game/stage/girl").Position()), Vec2(-100, 0));
}
