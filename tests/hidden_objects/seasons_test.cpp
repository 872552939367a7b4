#include "core/player_info.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Seasons, AreInOrderWhenTwoAndTwoHaveTradedPlaces) {
    HiddenScene game("ho_seasons");
    const auto countRight = [&] { return game.Controller().GetCurrentCorrectClicksCount(); };
    const auto trade = [&](const std::string& first, const std::string& second) {
        game.Press(first).Wait(0.3f).Press(second).Wait(1);
    };
    game.Screenshot("seasons_1").Screenshot("seasons_1_phone", 1707, 768).Press("snowman").Wait(0.3f);
    game.Screenshot("seasons_2_picked");
    const SceneObjects hint = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
    ASSERT_EQ(hint.size(), 1u);
    EXPECT_EQ(hint[0]->Parent()->Name(), "cell_11") << "that is where it belongs";
    game.Press("snowman").Wait(0.3f);
    EXPECT_EQ(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint.size(), 2u) << "it is let go again";

    trade("snowman", hint[0]->Name());
    EXPECT_GE(countRight(), 1);
    const int right = countRight();
    const std::string place = game.Find("snowman").Parent()->Name();
    EXPECT_FALSE(game.PlaceToPress(game.Find("snowman"))) << "what stands right stays there";
    game.Restart().Wait(1);
    EXPECT_EQ(countRight(), right);
    EXPECT_EQ(game.Find("snowman").Parent()->Name(), place);
    ASSERT_TRUE(game.FindEverything(1));
    game.Screenshot("seasons_3_won").Restart().Wait(2).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_seasons", "win_ho_seasons"));
}

TEST(Seasons, AreDraggedOntoEachOtherToo) {
    HiddenScene game("ho_seasons");
    const auto placeOf = [&](const std::string& thing) { return game.Find(thing).Parent()->Name(); };
    game.Drag("snowman", "honeybee").Wait(1).Settle();
    EXPECT_EQ(placeOf("snowman"), "cell_11");
    EXPECT_EQ(placeOf("honeybee"), "cell_8");
    game.Press("honeybee").Settle().Drag("honeybee", "hatching_chick").Wait(1).Settle();
    EXPECT_EQ(placeOf("honeybee"), "cell_5") << "also if it was picked before";
}

TEST(Seasons, TradeOnceIfOneIsDraggedOntoWhatWasPicked) {
    HiddenScene game("ho_seasons");
    const Vec2 from = game.Find("honeybee").Position(), to = game.Find("snowman").Position();
    game.Press("snowman").Settle().Point(from).Hold().Point(to).Release().Wait(1).Settle();
    EXPECT_EQ(game.Find("snowman").Parent()->Name(), "cell_11");
    EXPECT_EQ(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint.size(), 2u) << "nothing is picked any more";
}
