#include "minigames/sea_battle/sea_battle.h"

#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class SeaBattle : public testing::Test {
public:
    SeaBattle& Set(const std::string& unit, int zone) {
        game.Drag(unit + "/picture", "zone_" + std::to_string(zone)).Settle();
        return *this;
    }
    SeaBattle& TurnCannon(int cannon, int quarters) {
        while (quarters-- > 0) game.Press("cannon_" + std::to_string(cannon) + "/turn").Settle();
        return *this;
    }
    bool IsAt(const std::string& unit, int zone) {
        return Vec2(game.Find(unit).Position()) == Vec2(game.Find("zone_" + std::to_string(zone)).Position());
    }

    MiniGame game{"mg_sea_battle"};
};

}  // namespace

TEST_F(SeaBattle, IsWonWhenAllArePlacedWell) {
    game.Screenshot("sea_battle_1_start")
        .Press("ask")
        .Settle()
        .Screenshot("sea_battle_2_rules")
        .Press("close_rules")
        .Settle();
    const Vec2 bench = game.Find("diver").Position();
    Set("diver", 1);
    EXPECT_EQ(Vec2(game.Find("diver").Position()), bench) << "not on a deck";
    Set("cannon_1", 5);
    EXPECT_FALSE(IsAt("cannon_1", 5)) << "not in the water";

    Set("cannon_1", 1);
    Set("cannon_2", 2).TurnCannon(2, 3);
    game.Drag("cannon_2/picture", "board").Settle();
    EXPECT_TRUE(IsAt("cannon_2", 2)) << "who is dropped beside a place goes back to where they stood";
    game.Restart();
    EXPECT_TRUE(IsAt("cannon_2", 2));
    Set("rowers", 11).Set("diver", 12);
    game.Screenshot("sea_battle_3_half");
    EXPECT_FALSE(game.IsWon());
    Set("drummer", 3);
    game.Screenshot("sea_battle_4_won");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(SeaBattle, BeginsAnewWhenAllStandAndAShipIsLeft) {
    const Vec2 bench = game.Find("drummer").Position();
    Set("cannon_1", 1).Set("cannon_2", 2).Set("rowers", 11).Set("diver", 12).Set("drummer", 3);
    EXPECT_EQ(Vec2(game.Find("drummer").Position()), bench);
    Set("cannon_1", 4);
    EXPECT_TRUE(IsAt("cannon_1", 4));
    Set("cannon_2", 2).Set("rowers", 11).Set("diver", 12).Set("drummer", 3);
    game.Restart();
    EXPECT_EQ(Vec2(game.Find("drummer").Position()), bench) << "also if it was left right then";
}

TEST(AnySeaBattle, IsFoughtOnSpritesAndWithoutRulesToo) {
    const auto swimmer = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, -90], "components": [ { "type": "SpriteRenderer", "_sprite": "art/storehouse/boot", "_sortingOrder": 1 },
            { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
            { "type": "MgFinalBattleSwordsman", "PlayerUnitInfo": { "AttackValue": 1 }, "_image": ".", "_zoneNormal": "reach", "_zoneRed": "too_far",
              "_zoneCollider": "reach", "_pointerEnterHandler": "." } ],
          "children": [ { "name": "reach", "components": [ { "type": "SpriteRenderer", "_sprite": "art/storehouse/book" },
              { "type": "BoxCollider2D", "_size": [60, 240], "_isTrigger": true } ], "active": false },
            { "name": "too_far", "components": [ { "type": "SpriteRenderer", "_sprite": "art/storehouse/book" } ], "active": false } ] })";
    };
    SmallGame game(R"([ { "name": "sea", "components": [
        { "type": "MgFinalBattleStage", "_playerUnits": ["board/diver", "board/swimmer"], "_enemyUnits": ["board/ship"], "_allZones": ["board/wave"], "_gameGroup": "board" } ],
      "children": [
        { "name": "board", "active": false, "children": [
        { "name": "wave", "components": [ { "type": "SpriteRenderer", "_sprite": "art/storehouse/anchor" },
            { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true }, { "type": "MgFinalBattleBaseZone" } ] },
        { "name": "ship", "at": [0, 100], "components": [ { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
            { "type": "MgFinalBattleEnemyUnit", "EnemyUnitInfo": { "StartHealthPoints": 2 }, "_deathIcon": "sunk", "_health": "health" } ],
          "children": [ { "name": "sunk", "components": [ { "type": "SpriteRenderer", "_sprite": "art/storehouse/feather" } ] },
            { "name": "health", "components": [ { "type": "UiRect" }, { "type": "Text" } ] } ] },
)" + swimmer("diver", 0) +
                   "," + swimmer("swimmer", -300) + R"(
        ] } ] } ])");
    game.Drag("swimmer", "wave").Settle();  // its reach lies over the other one now
    game.Drag("diver", "wave").Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// The scene may name the units first.
TEST(AnySeaBattle, HasUnitsThatStandOnTheirZonesNotBelow) {
    SmallGame game(Stage(R"({ "type": "MgFinalBattleStage", "_playerUnits": ["bench/diver", "bench/other"],
                              "_enemyUnits": ["enemy"], "_allZones": ["sea"] })",
                         Thing("bench", {0, -200}, "",
                               Picture("diver", {}, R"({ "type": "MgFinalBattleSeaman", "_image": ".",
                                                         "_zoneNormal": "area", "_zoneCollider": "area" })",
                                       Picture("area", {}, Area + R"(, { "type": "CanvasGroup" })")) +
                                   "," +
                                   Picture("other", {100, 0}, R"({ "type": "MgFinalBattleSeaman", "_image": ".",
                                                                   "_zoneNormal": "area", "_zoneCollider": "area" })",
                                           Picture("area", {}, Area + R"(, { "type": "CanvasGroup" })"))) +
                             "," + Picture("sea", {}, R"({ "type": "MgFinalBattleBaseZone" })") + "," +
                             Picture("enemy", {300, 0}, Area + R"(, { "type": "MgFinalBattleEnemyUnit",
                                                                  "EnemyUnitInfo": { "StartHealthPoints": 1 } })")));
    const SceneObject& diver = game.Find("bench/diver");
    game.Drag(diver.Position(), Vec2{}).Settle();
    EXPECT_EQ(Vec2(diver.Position()), Vec2());
    EXPECT_TRUE(game.PlaceToPress(diver)) << "it can be taken again";
}
