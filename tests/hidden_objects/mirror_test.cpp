#include "core/player_info.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Mirror, ThingsTradePlacesUntilTheRoomIsAsItWas) {
    HiddenScene game("ho_mirror");
    const auto countRight = [&] { return game.Controller().GetCurrentCorrectClicksCount(); };
    const auto trade = [&](const std::string& first, const std::string& second) {
        game.Press("things/" + first).Settle().Press("things/" + second).Settle();
    };
    game.Screenshot("mirror_1")
        .Screenshot("mirror_1_phone", 1707, 768)
        .Press("things/horse")
        .Screenshot("mirror_2_picked");
    const SceneObjects hint = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
    EXPECT_EQ(hint, SceneObjects{game.Find("things/kite")}) << "it stands where the horse belongs";
    game.Press("things/horse").Settle();

    trade("horse", "kite");
    EXPECT_EQ(countRight(), 2);
    trade("bear", "trumpet");
    const Vec3 bear = game.Find("things/bear").Position();
    game.Restart().Wait(1);
    EXPECT_EQ(game.Find("things/bear").Position(), bear);
    while (!game.IsShown("ghosts/ghost_1")) {
        const SceneObjects pair = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
        ASSERT_EQ(pair.size(), 2u);
        trade(pair[0]->Name(), pair[1]->Name());
        game.Wait(3);
    }
    ASSERT_TRUE(game.FindEverything(1)) << "who has no reflection";
    game.Wait(3).Screenshot("mirror_3_won").Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_mirror", "win_ho_mirror"));
}

TEST(Mirror, ThingsAreDraggedOntoEachOtherToo) {
    HiddenScene game("ho_mirror");
    game.Drag("things/horse", "things/kite").Settle();
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 2);
    game.Press("things/bear").Settle().Drag("things/bear", "things/duck").Settle();
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 3) << "also if it was picked before";
}
