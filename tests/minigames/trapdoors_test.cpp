#include "minigames/trapdoors/trapdoors.h"

#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class Trapdoors : public testing::Test {
protected:
    int Floor() const { return game.Manager().State().CurrentStageIndex; }
    std::string Door(int door) const {
        return "stage_" + std::to_string(Floor() + 1) + "/door_" + std::to_string(door + 1);
    }

    // What one finds by following the chute upwards from the pillow.
    int DoorOfThePillow() const {
        for (int i = 0; i < 5; ++i)
            if (game.Get<MmgBypassTrapItem>(Door(i)).IsCorrect()) return i;
        return -1;
    }

    MiniGame game{"mg_trapdoors"};
};

}  // namespace

TEST_F(Trapdoors, LeadToBedFloorByFloor) {
    game.Screenshot("trapdoors_1_start").Press(Door(DoorOfThePillow())).Wait(1.3f).Screenshot("trapdoors_2_slides");
    game.Settle();
    ASSERT_EQ(Floor(), 1);
    game.Restart();
    ASSERT_EQ(Floor(), 1);
    game.Screenshot("trapdoors_3_second").Press(Door((DoorOfThePillow() + 1) % 5)).Wait(0.5f);
    game.Screenshot("trapdoors_4_boxed").Settle();
    EXPECT_EQ(Floor(), 0) << "who is boxed begins under the roof";
    for (int i = 0; i < 2; ++i) game.Press(Door(DoorOfThePillow())).Settle();
    game.Screenshot("trapdoors_5_third").Press(Door(DoorOfThePillow())).Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("trapdoors_6_won");
}

// No pillow lies below its own door, and its door is another one on each floor.
TEST_F(Trapdoors, HaveChutesToBeFollowed) {
    std::set<std::string> right;
    for (const auto& item : World::Get().FindAll<MmgBypassTrapItem>()) {
        if (!item->IsCorrect()) continue;
        right.insert(item->Object().Name());
        EXPECT_NE(item->Way().front().x, item->Way().back().x) << item->Object().Path();
    }
    EXPECT_EQ(right.size(), 3);
}

TEST_F(Trapdoors, DoNotOpenForThoseWhoTryOneAfterAnother) {
    for (int i = 0; i < 60 && !game.IsWon(); ++i) game.Press(Door(i % 5)).Settle();
    EXPECT_FALSE(game.IsWon());
}
