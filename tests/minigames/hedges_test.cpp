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
    PressArrows(game, {"up", "up", "right", "up"});
    game.Screenshot("hedges_2_half").Restart();
    PressArrows(game, {"right", "down", "right", "right"});
    EXPECT_FALSE(game.IsWon());
    PressArrows(game, {"up"});
    EXPECT_TRUE(game.IsWon());
}

TEST(Hedges, KeepASprinklerInSightOnceItWasFound) {
    MiniGame game("mg_hedges");
    PressArrows(game, {"up", "right"});
    game.Press("arrows/right").Wait(1.3f).Screenshot("hedges_3_wet").Settle();
    const std::string known = game.Saved();
    EXPECT_NE(known.find("[0,6,0,20]"), std::string::npos) << "it begins anew: " << known;
    EXPECT_NE(known.find("TrapX\\\":[3]"), std::string::npos) << known;
    game.Reset().Restart().Screenshot("hedges_4_known");
    EXPECT_EQ(game.Saved(), known);
}

TEST(Hedges, SprinkleAgainWhoeverLeftWhileItWasWet) {
    MiniGame game("mg_hedges");
    PressArrows(game, {"up", "right"});
    game.Press("arrows/right").Wait(1.2f);
    const std::string wet = game.Saved();
    game.Reopen().Wait(0.3f);
    EXPECT_EQ(game.Saved(), wet) << "it is seen once more";
    game.Wait(2).Settle();
    EXPECT_NE(game.Saved(), wet);
    EXPECT_NE(game.Saved().find("TrapX\\\":[3]"), std::string::npos) << game.Saved();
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

namespace {

std::string Maze() {
    const auto arrow = [](const std::string& name, Vec2 at) {
        return Cutout(name, at, R"({ "type": "DirectionButton" })");
    };
    return Stage(R"({ "type": "MG::Escape::EscapeController", "_map": "board", "_player": "girl" })",
                 Cutout("trap", {0, 2000}, R"({ "type": "MG::Escape::EventCell", "_sprite": "." })") + "," +
                     Thing("board", {-200, 0}, R"({ "type": "MG::Escape::EscapeScheme", "_layout": ["xS..W"],
                                                    "_patterns": { "x": "../trap" } })") +
                     "," +
                     Thing("girl", {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
            { "type": "MG::Escape::FigurineController", "_sprites": ["."], "_moveUp": "way_up", "_moveDown": "way_down",
              "_moveLeft": "way_left", "_moveRight": "way_right" })",
                           arrow("way_up", {0, 60}) + "," + arrow("way_down", {0, -60}) + "," +
                               arrow("way_left", {-60, 0}) + "," + arrow("way_right", {60, 0})));
}

}  // namespace

TEST(AnyHedges, CanBeWonInAPlainScene) { SmallGame(Maze()).WinBy({"way_left", "way_right"}); }

// With a trap at its end.
TEST(AnyHedges, CanBeWonOnAPathThatLiesInTheScene) {
    const std::string kind = R"({ "type": "MG::Escape::)", cell = kind + R"(EventCell" })";
    SmallGame game(
        Stage(kind + R"(EscapeController", "_cellsInfo": [["trap", "stone_1", "stone_2"]], "_player": "girl" })",
              Picture("trap", {-200, 0}, kind + R"(EventCell", "_type": "trap", "_sprite": "." })") + "," +
                  Picture("stone_1", {-100, 0}, cell) + "," + Picture("stone_2", {100, 0}, cell) + "," +
                  Picture("girl", {}, kind + R"(FigurineController", "_sprites": ["."], "_startX": 1, "_winX": 2,
                                                "_moveRight": "way_right" })",
                          Picture("way_right", {60, 0}, kind + R"(DirectionButton" })"))));
    game.WinBy({"way_right"});
}

TEST(AnyHedges, AreWalkedThroughByWhoeverLiesBesideThem) {
    SmallGame game(Maze());
    EXPECT_NEAR(game.Find("girl").Position().x, -100, 0.1f);  // the second cell of a board that begins at -200
    game.Press("way_right").Wait(1.5f);
    EXPECT_NEAR(game.Find("girl").Position().x, 200, 0.1f);
}

// A trap that was met, and whoever met it.
TEST(AnyHedges, HaveTrapsThatMayWaitSwitchedOff) {
    const std::string look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    const std::string cell = R"({ "type": "MG::Escape::EventCell")";
    const auto mark = [&](const std::string& name) { return Off(Thing(name, {}, look)); };
    SmallGame game(Stage(
        R"({ "type": "MG::Escape::EscapeController", "_player": "girl", "_cellsInfo": [["start", "trap", "end"]] })",
        Thing("start", {-100, 0}, cell + " }") + "," +
            Thing("trap", {},
                  R"({ "type": "Animator", "_clips": ["clips/wobbles"] }, )" + cell +
                      R"(, "_type": "trap", "_sprite": "mark", "_animationName": "wobbles" })",
                  mark("mark")) +
            "," + Thing("end", {100, 0}, cell + " }") + "," +
            Thing(
                "girl", {},
                R"({ "type": "MG::Escape::FigurineController", "_sprites": ["look"], "_moveRight": "right", "_winX": 2 })",
                mark("look") + "," + Cutout("right", {60, 0}, R"({ "type": "DirectionButton" })"))));
    EXPECT_TRUE(game.IsShown("girl/look"));
    game.Press("girl/right").Wait(1.3f);
    EXPECT_TRUE(game.IsShown("trap/mark")) << "as it springs";
    game.Wait(3).Settle();
    EXPECT_TRUE(game.IsShown("trap/mark"));
}
