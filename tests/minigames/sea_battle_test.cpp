#include "minigames/sea_battle/sea_battle.h"

#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class SeaBattle : public testing::Test {
public:
    SeaBattle& Set(const std::string& unit, int zone) {
        game.Drag(stage + "/" + unit + "/picture", Zone(zone)).Settle();
        return *this;
    }
    SeaBattle& Turn(const std::string& cannon, int quarters) {
        while (quarters-- > 0) game.Press(stage + "/" + cannon + "/turn").Settle();
        return *this;
    }
    std::string Zone(int zone) const { return stage + "/zone_" + std::to_string(zone); }
    Vec2 PlaceOf(const std::string& thing) { return game.Find(stage + "/" + thing).Position(); }
    bool IsAt(const std::string& unit, int zone) { return PlaceOf(unit) == Vec2(game.Find(Zone(zone)).Position()); }
    void WinTheSkirmish() {
        Set("cannon", 1).Turn("cannon", 2).Set("diver", 6).Set("rowers", 9);
        game.Wait(1.5f).Settle();
        stage = "battle";
    }

    MiniGame game{"mg_sea_battle"};
    std::string stage = "skirmish";
};

}  // namespace

TEST_F(SeaBattle, IsWonWhenAllArePlacedWell) {
    game.Screenshot("sea_battle_1_start")
        .Press("skirmish/ask")
        .Settle()
        .Screenshot("sea_battle_1_rules")
        .Press("rules_1/close_rules")
        .Settle();
    const Vec2 bench = PlaceOf("diver");
    Set("diver", 1);
    EXPECT_EQ(PlaceOf("diver"), bench) << "not on a deck";
    Set("cannon", 5);
    EXPECT_FALSE(IsAt("cannon", 5)) << "not in the water";
    WinTheSkirmish();
    game.Screenshot("sea_battle_2_start")
        .Press("battle/ask")
        .Settle()
        .Screenshot("sea_battle_2_rules")
        .Press("rules_2/close_rules")
        .Settle();

    Set("cannon_1", 1);
    Set("cannon_2", 2).Turn("cannon_2", 2);
    game.Drag("cannon_2/picture", "board").Settle();
    EXPECT_TRUE(IsAt("cannon_2", 2)) << "who is dropped beside a place goes back to where they stood";
    game.Restart();
    EXPECT_TRUE(IsAt("cannon_2", 2));
    Set("rowers", 11).Set("drummer", 3);
    EXPECT_TRUE(game.IsShown("battle/rowers/braver")) << "the drum touches their reach";
    EXPECT_FALSE(game.IsShown("battle/cannon_1/braver"));
    game.Screenshot("sea_battle_3_half");
    EXPECT_FALSE(game.IsWon());
    Set("diver", 12);
    game.Screenshot("sea_battle_4_won");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(SeaBattle, BeginsAnewWhenAllStandAndAShipIsLeft) {
    const Vec2 bench = PlaceOf("rowers");
    Set("cannon", 1).Set("diver", 6);
    game.Drag("rowers/picture", Zone(9)).Wait(1);
    EXPECT_TRUE(game.IsShown("enemy_5/taunt")) << "the cannon looks the other way";
    EXPECT_FALSE(game.IsShown("enemy_1/taunt")) << "who is down keeps silent";
    game.Screenshot("sea_battle_1_lost").Settle();
    EXPECT_EQ(PlaceOf("rowers"), bench);
    EXPECT_FALSE(game.IsShown("enemy_5/taunt"));
    Set("cannon", 4);
    EXPECT_TRUE(IsAt("cannon", 4));
    Set("diver", 6).Set("rowers", 9);
    game.Restart();
    EXPECT_EQ(PlaceOf("rowers"), bench) << "also if it was left right then";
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
