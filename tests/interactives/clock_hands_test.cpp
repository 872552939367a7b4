#include "core/player_info.h"
#include "tests/driver/give.h"
#include "tests/interactives/by_hand.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

TEST(ClockHands, AreSetToTheHourOfAllTheOthers) {
    Play game("rm_workshop");
    game.HearOut();
    Give(game, "inv_clockhand");
    game.Press("into_cuckoo").Settle().Wait(1).Drag("items/inv_clockhand_slot", "use_clockhand_cuckoo").Wait(1);
    game.HearOut().Screenshot("cuckoo_1_goes").Screenshot("cuckoo_1_goes_wide", 1707, 768);
    const auto tip = [&](const char* hand) { return Vec2(game.Find(std::string(hand) + "/tip").Position()); };
    game.Drag(tip("intr_cuckoo/hour"), tip("intr_cuckoo/minute")).Wait(0.5f);
    TurnHand(game, "hour");
    game.Restart().Press("into_cuckoo").Settle().Wait(1).Screenshot("cuckoo_2_hour");
    game.Press(Vec2(game.Find("intr_cuckoo/minute_there").Position()));  // on the dial: it needn't be led
    game.Wait(3).HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", "use_clockhand"));
    EXPECT_TRUE(game.IsShown("zz_cuckoo/bird"));
    game.Restart().Press("into_cuckoo").Settle().Wait(1).Screenshot("cuckoo_3_later");
    EXPECT_FALSE(game.IsShown("intr_cuckoo"));
    EXPECT_TRUE(game.IsShown("zz_cuckoo/minute"));
}

// It used to need nothing but its hand.
TEST(ClockHands, AreSetInOldSaves) {
    Play game("rm_workshop");
    game.HearOut();
    for (const char* event : {"use_clockhand", "get_winder"}) PlayerInfo::Instance->SetEventDone(event);
    game.Restart().HearOut();
    EXPECT_FALSE(game.IsShown("into_cuckoo/light"));
    EXPECT_FALSE(game.Find("use_clockhand_cuckoo").IsActive());
    EXPECT_FALSE(game.Find("intr_cuckoo").IsActive());
}
