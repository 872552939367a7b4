#include "kits/acting.h"
#include "kits/puppet.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Find(MiniGame& game, std::initializer_list<const char*> names) {
    for (const char* name : names) game.Press(std::string("bed_") + name).Settle();
}

}  // namespace

TEST(ColdFeet, TellWhoseBedItIs) {
    MiniGame game("mg_cold_feet");
    game.Screenshot("cold_feet_1_start");
    Find(game, {"octopus", "duck", "pirate"});
    game.Screenshot("cold_feet_2_half").Restart();
    Find(game, {"elephant", "rooster", "cat", "mermaid"});
    EXPECT_FALSE(game.IsWon());
    Find(game, {"snail"});
    game.Wait(1).Screenshot("cold_feet_3_tails");
    Find(game, {"pig", "mouse", "lion", "beaver", "chipmunk", "fox", "cow"});
    EXPECT_FALSE(game.IsWon());
    Find(game, {"raccoon"});
    EXPECT_TRUE(game.IsWon());
}

TEST(ColdFeet, LieElsewhereAfterAWrongOneWasWoken) {
    MiniGame game("mg_cold_feet");
    Find(game, {"octopus"});
    const Vec2 before = game.Find("bed_duck").Position();
    Find(game, {"elephant"});
    EXPECT_GT((Vec2(game.Find("bed_duck").Position()) - before).Length(), 100);
    EXPECT_TRUE(game.Find("bed_octopus").IsActive());
    const std::string turned = game.Saved();
    game.Press(Vec2(game.Find("bed_octopus").Position())).Settle();  // who is found can't be woken again
    EXPECT_EQ(game.Saved(), turned);
    for (int i = 0; i < 3; ++i) Find(game, {"snail"});
    EXPECT_NEAR(game.Find("bed_duck").Position().x, before.x, 1);
}

// Nothing of it lies in the interface.
TEST(AnyColdFeet, CanBeWonInAPlainScene) {
    const auto sleeper = [](const std::string& name, float x, int index) {
        return Cutout(name, {x, 0},
                      R"({ "type": "MgTarotcardsSmallCard", "_cap": ".", "_bigCardSpriteIndex": )" +
                          std::to_string(index) + " }");
    };
    SmallGame game(
        Stage(R"({ "type": "MgTarotcardsStage", "_bigCard": "sought", "_smallCards": ["bed_*"] })",
              sleeper("bed_1", -100, 1) + "," + sleeper("bed_2", 100, 0) + "," +
                  Cutout("sought", {0, 200},
                         R"({ "type": "MgTarotcardsBigCard", "_sprites": ["art/ui/glow", "art/ui/badge"] })")));
    game.WinBy({"bed_2", "bed_1"});
}

// Some act, and one is only turned round.
TEST(AnyColdFeet, HasFiguresThatAppearWhereTheyAct) {
    const auto off = [](const std::string& name, const std::string& components) {
        return R"(, { "name": ")" + name + R"(", "active": false, )" + components + " }";
    };
    SmallGame game(Stage(
        R"({ "type": "MgTarotcardsStage", "_bigCard": "sought", "_smallCards": ["bed"], "_rotatingGroups": ["row"] })",
        Cutout("bed", {}, R"({ "type": "MgTarotcardsSmallCard", "_cap": "." })") + "," +
            Cutout("sought", {0, 200}, R"({ "type": "MgTarotcardsBigCard", "_sprites": ["art/ui/glow"] })") +
            off("row", R"("components": [])") +
            off("boxers", R"("components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/boxing" } ])") +
            off("gate", R"("components": [ { "type": "Animator", "_clips": ["clips/grows"] } ])") +
            off("berta",
                R"("prefab": "puppets/puppet", "components": [ { "type": "SkeletonAnimator", "_skins": ["berta"] } ])")));
    EXPECT_TRUE(game.IsShown("stage/row"));

    for (const auto& [figure, animation] : {std::pair("boxers", "tam_strikes"), std::pair("gate", "grows")}) {
        EXPECT_FALSE(game.IsShown(figure));
        EXPECT_GT(Act(game.Find(figure), animation), 0);
        EXPECT_TRUE(game.IsShown(figure));
    }
    game.Get<Puppet>("berta").Act("glad");
    EXPECT_TRUE(game.IsShown("berta"));
}
