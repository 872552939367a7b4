#include "core/hidden_pointer.h"
#include "engine/base/clock.h"
#include "engine/ui/image.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn popcorn("mg_popcorn");

class Popcorn : public testing::Test {
protected:
    // Holds the bag in the way of the one that is furthest out and can still be caught.
    void Catch() {
        const SceneObject* next = nullptr;
        float furthest = 0;
        for (const SceneObject* corn : game.Find("pot").Children()) {
            const float far = Vec2(corn->Position()).Length();
            if (corn->IsActive() && far > furthest && far < 390) next = corn, furthest = far;
        }
        if (next) game.Point(next->Position());
    }
    float Filled() { return game.Get<Fillable>("bucket").FillAmount(); }

    MiniGame game{"mg_popcorn"};
};

}  // namespace

TEST_F(Popcorn, FillsTheBucketWithWhatIsCaught) {
    game.Wait(2).Screenshot("popcorn_1_start");
    EXPECT_TRUE(HiddenPointer::IsWanted()) << "the bag stands for it";
    game.Until(
        "half a bucket", [&] { return Catch(), Filled() > 0.5f; }, 60);
    game.Screenshot("popcorn_2_half");
    game.Restart();
    EXPECT_NEAR(Filled(), 0.5f, 0.06f);
    game.Until(
        "a full one", [&] { return Catch(), game.IsWon(); }, 60);
    game.Wait(0.5f).Screenshot("popcorn_3_won");
    EXPECT_FALSE(HiddenPointer::IsWanted());
}

TEST_F(Popcorn, LosesWhatGetsPast) {
    game.Until(
        "some", [&] { return Catch(), Filled() > 0.25f; }, 60);
    game.Point({0, -230});
    game.Until(
        "nothing is left", [&] { return Filled() == 0; }, 60);
    game.Wait(5);
    EXPECT_EQ(Filled(), 0) << "and never less";
}

TEST_F(Popcorn, FliesAlikeOnFastAndSlowMachines) {
    for (const float frame : {1 / 144.f, 1 / 60.f, 1 / 20.f}) {
        const double begin = Clock::Get().Now();
        while (Filled() < 0.5f && Clock::Get().Now() - begin < 60) {
            Catch();
            game.Frames(static_cast<int>(0.15f / frame), frame);
        }
        EXPECT_NEAR(Clock::Get().Now() - begin, 19, 4) << "with frames of " << frame;
        game.Reset();
    }
}

// What is copied was left on, and they touch by colliders that lie below them.
TEST(AnyPopcorn, IsCaughtByAreasBelow) {
    const std::string area = Thing("area", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })");
    SmallGame game(Stage(R"({ "type": "MgDarkcreaturesStage", "_destroyCountToWin": 1, "_scale": "bar",
                              "_monsterController": "cave", "_dragable": "net" })",
                         Picture("bar", {0, 300}) + "," + Thing("exit", {400, 0}, "") + "," +
                             Thing("cave", {}, R"({ "type": "MgDarkcreaturesMonstersController",
                                                    "_monsterPrefabs": ["../bat"], "_endPositions": ["../exit"] })") +
                             "," + Picture("net", {}, R"({ "type": "MgDarkcreaturesDragable" })", area) + "," +
                             Picture("bat", {0, -300}, R"({ "type": "MgDarkcreaturesMonster" })", area)));
    game.Point({200, 0}).Wait(0.1f);
    EXPECT_FALSE(game.IsShown("stage/bat"));
    game.Wait(5);
    EXPECT_TRUE(game.IsWon());
}

// Two are caught so quickly one after another that the second is still counted when the next wave begins.
TEST(AnyPopcorn, LeavesTheNetToTheNextWave) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [100, 100], "_isTrigger": true })";
    const auto wave = [](const std::string& name, const std::string& count) {
        return Thing(name, {},
                     R"({ "type": "MgDarkcreaturesStage", "_scale": "../bar", "_monsterController": "../cave",
                          "_dragable": "../net", "_destroyCountToWin": )" +
                         count + "}");
    };
    SmallGame game("[" + wave("first", "2") + "," + wave("second", "90") + "," + Picture("bar", {0, 300}) + "," +
                   Thing("exit", {400, 0}, "") + "," +
                   Thing("cave", {}, R"({ "type": "MgDarkcreaturesMonstersController", "_monsterPrefabs": ["../bat"],
                                          "_endPositions": ["../exit"], "_spawnDelay": 0.15, "_speedOfMonsters": 2400 })") +
                   "," + Picture("net", {}, R"({ "type": "MgDarkcreaturesDragable" },)" + area) + "," +
                   Picture("bat", {0, -300}, R"({ "type": "MgDarkcreaturesMonster" },)" + area) + "]");
    game.Point({40, 0}).Wait(1).Point({90, 0}).Wait(0.1f);
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1);
    EXPECT_EQ(game.Find("net").Position().x, 90);
}
