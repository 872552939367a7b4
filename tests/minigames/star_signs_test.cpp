#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Join(Play& game, const std::vector<std::pair<int, int>>& stars) {
    for (const auto& [a, b] : stars)
        game.Press("star_" + std::to_string(a)).Press("star_" + std::to_string(b)).Settle();
}

long CountLines(Play& game) {
    return std::ranges::count_if(game.Find("lines").Children(),
                                 [](const SceneObject* line) { return line->IsActive(); });
}

const std::vector<std::pair<int, int>> Kite = {{1, 2}, {1, 3}, {2, 4}, {3, 4}, {4, 5}};

}  // namespace

TEST(StarSigns, AreFoundInTheSkyAndDrawn) {
    MiniGame game("mg_star_signs");
    game.Screenshot("star_signs_1_start").Press("arrow_up").Settle();
    Join(game, {{1, 2}, {1, 3}, {2, 4}});
    game.Screenshot("star_signs_2_kite");
    game.Restart();
    Join(game, {{4, 3}, {5, 4}});
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1) << "whichever star comes first";
    game.Press("arrow_up").Settle().Press("arrow_right").Settle();
    const Vec3 sky = game.Find("sky").Position();
    game.Press(Vec2(game.Find("arrow_right").Position())).Settle();
    EXPECT_EQ(game.Find("sky").Position(), sky) << "there it ends";
    Join(game, {{6, 7}, {7, 9}, {9, 8}, {8, 6}, {9, 10}, {10, 11}, {11, 9}});
    game.Press("arrow_right").Settle();
    Join(game, {{12, 13}, {13, 14}, {14, 15}, {15, 16}, {16, 12}, {16, 17}});
    game.Screenshot("star_signs_3_boat");
    Join(game, {{17, 15}});
    game.Screenshot("star_signs_4_won", 1600, 720);
    EXPECT_TRUE(game.IsWon());
}

TEST(StarSigns, BeginAnewWhenTheLightIsUsedUp) {
    MiniGame game("mg_star_signs");
    game.Press("arrow_up").Settle();
    Join(game, {{1, 4}, {4, 1}, {2, 3}});  // one is taken back
    Join(game, {Kite[0], Kite[1], Kite[2]});
    EXPECT_EQ(CountLines(game), 4);
    Join(game, {Kite[3]});
    EXPECT_EQ(CountLines(game), 0);
    Join(game, Kite);
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1);
}

TEST(StarSigns, AreAlsoDrawnInOneGo) {
    MiniGame game("mg_star_signs");
    game.Press("arrow_up").Settle();
    const auto draw = [&game](const std::vector<int>& stars) {
        for (const int star : stars) {
            game.Point(game.Find("star_" + std::to_string(star)).Position());
            if (star == stars.front()) game.Hold();
        }
        game.Release().Wait(2).Settle();
    };
    draw({1, 2, 4, 3, 1});
    EXPECT_EQ(CountLines(game), 4);
    game.Screenshot("star_signs_5_drawn").Press("star_2").Settle();
    draw({5, 4});
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1) << "whatever was picked before";
}

namespace {

// The line between the outer ones covers the one in their middle.
std::string Stars() {
    const auto star = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "MgIntosecondstoryStar", "_activeImage": "light" })",
                       Picture("light", {}));
    };
    return Stage(R"({ "type": "MgIntosecondstoryStage", "_cosmosController": "sky", "_stars": ["sky/star_*"],
                      "_winRelationsForStages": [ { "Stars": ["sky/star_1", "sky/star_3"] },
                                                  { "Stars": ["sky/star_1", "sky/star_2"] } ],
                      "_linesRoot": "sky/lines", "_line": "line" })",
                 Thing("sky", {}, R"({ "type": "MgIntosecondstoryCosmosController",
                                       "_positionColums": [ { "Positions": [[0, 0]] } ] })",
                       star("star_1", -200) + "," + star("star_2", 0) + "," + star("star_3", 200) + "," +
                           R"({ "name": "lines", "active": false, "components": [ { "type": "UiRect" } ] })") +
                     "," +
                     Thing("line", {0, 900}, R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" })"));
}

}  // namespace

TEST(AnyStarSigns, CanBeWonInAPlainScene) { SmallGame(Stars()).WinBy({"star_1", "star_3", "star_2", "star_1"}); }

TEST(AnyStarSigns, HaveLinesWhoseGroupMayWaitSwitchedOff) {
    SmallGame game(Stars());
    game.Press("star_1").Wait(0.5f).Press("star_3").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("lines"));
}

TEST(AnyStarSigns, HaveArrowsThatTakeNoPressesWhereTheyLeadNowhere) {
    SmallGame game(Stage(R"({ "type": "MgIntosecondstoryStage", "_cosmosController": "sky" })",
                         Thing("sky", {}, R"({ "type": "MgIntosecondstoryCosmosController", "_arrows": ["../arrow"],
                                               "_positionColums": [ { "Positions": [[0, 0]] } ] })") +
                             "," +
                             Picture("arrow", {}, R"({ "type": "MgIntosecondstoryArrow", "_arrowDirection": [1, 0] })",
                                     Thing("shine", {}, R"({ "type": "UiRect" }, { "type": "Image" })"))));
    EXPECT_FALSE(game.PlaceToPress(game.Find("arrow")));
    game.Warned("is solved before it is played");
}

TEST(AnyStarSigns, MayHavePlacesThatAreMarkedInTheScene) {
    const std::string kind = R"({ "type": "MgIntosecondstory)";
    SmallGame game(Stage(
        kind + R"(Stage", "_cosmosController": "sky", "_stars": ["sky/a", "sky/b"], "_line": "line",
                  "_winRelationsForStages": [ { "Stars": ["sky/a", "sky/b"] } ] })",
        Picture("line", {}) + "," + Thing("here", {-40, 0}, "") + "," + Thing("there", {60, 20}, "") + "," +
            Picture("arrow", {0, -200}, kind + R"(Arrow", "_arrowDirection": [1, 0] })") + "," +
            Thing(
                "sky", {},
                kind +
                    R"(CosmosController", "_positionColums": [ { "Positions": ["../here"] }, { "Positions": ["../there"] } ],
                       "_arrows": ["../arrow"] })",
                Picture("a", {-100, 0}, kind + R"(Star" })") + "," + Picture("b", {100, 0}, kind + R"(Star" })"))));
    EXPECT_EQ(Vec2(game.Find("sky").LocalPosition()), Vec2(-40, 0));
    game.Press("arrow").Settle();
    EXPECT_EQ(Vec2(game.Find("sky").LocalPosition()), Vec2(60, 20));
}
