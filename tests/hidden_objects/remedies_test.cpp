#include "core/player_info.h"
#include "engine/physics/collider.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

class Cabinet : public HiddenScene {
public:
    Cabinet() : HiddenScene("ho_remedies") {}

    bool IsOpen(int door) const { return !Get<Collider2D>("door_" + std::to_string(door)).IsEnabled(); }
    Cabinet& Open(int door) {
        if (!IsOpen(door)) Press("door_" + std::to_string(door)).Wait(0.5f);
        return *this;
    }
    Cabinet& Bring(const std::string& patient, int door, int doorOfCure) {
        Open(door).Open(doorOfCure);
        Press("things/" + patient).Settle();
        Press("things/" + patient + "_cure").Settle().Wait(0.7f);
        return *this;
    }
};

}  // namespace

TEST(Remedies, OnlyTwoDoorsStayOpen) {
    Cabinet game;
    game.Screenshot("remedies_1");
    game.Open(1).Open(2).Press("things/rabbit").Settle().Screenshot("remedies_2_open");
    const SceneObjects hint = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
    EXPECT_EQ(hint, SceneObjects{game.Find("door_7")}) << "behind it lies the carrot";

    game.Open(7).Settle();
    EXPECT_FALSE(game.IsOpen(1) || game.IsOpen(2));
    game.Press("things/rabbit_cure").Settle();
    EXPECT_EQ(game.CountFound(), 0) << "the rabbit was let go when its door closed";

    game.Restart().Wait(1);
    EXPECT_TRUE(game.IsOpen(7)) << "as it was left";
    EXPECT_FALSE(game.IsOpen(2));
}

TEST(Remedies, AreDraggedToThePatientToo) {
    Cabinet game;
    game.Open(2).Open(7).Drag("things/rabbit_cure", "things/rabbit").Settle().Wait(0.7f);
    EXPECT_EQ(game.CountFound(), 1);
    game.Open(3).Open(9).Press("things/frog_cure").Settle();
    game.Drag("things/frog_cure", "things/frog").Settle().Wait(0.7f);
    EXPECT_EQ(game.CountFound(), 2) << "also if it was picked before";
}

TEST(Remedies, AreWonWhenNobodyLongsForAnything) {
    Cabinet game;
    game.Bring("bee", 8, 1).Bring("rabbit", 2, 7).Bring("frog", 3, 9);
    EXPECT_EQ(game.CountFound(), 3);
    game.Restart().Wait(1).Screenshot("remedies_3_half");
    game.Bring("bat", 10, 4).Bring("squirrel", 5, 12).Bring("butterfly", 11, 6);
    game.Wait(2);
    ASSERT_TRUE(game.FindEverything(1)) << "they play hide-and-seek";
    game.Wait(4).Screenshot("remedies_4_won").Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_remedies", "win_ho_remedies"));
}
