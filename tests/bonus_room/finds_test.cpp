#include "scenes/finds.h"

#include "core/saving/saver_adapter.h"
#include "interface/achievements_controller.h"
#include "scenes/collectibles_puzzles_controller.h"
#include "scenes/location_controller.h"
#include "tests/driver/scenes_with.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class Place : private ErrorsFail, public Play {
public:
    using Play::Play;

    std::vector<std::string> Finds() const {
        std::vector<std::string> names;
        for (const auto* find : World::Get().FindAll<CollectiblesPuzzlesController>())
            names.push_back(find->Object().Name());
        return names;
    }
};

class Finds : public testing::TestWithParam<std::string> {};

INSTANTIATE_TEST_SUITE_P(Places, Finds, testing::ValuesIn(ScenesWith("finds/")),
                         [](const auto& place) { return place.param; });

}  // namespace

// Covered in part, yes, but never so that a finger can't get at it; and it is found once and for all.
TEST_P(Finds, CanBeReachedAndStayFound) {
    Place game(GetParam());
    game.HearOut().Wait(0.5f);
    if (game.IsShown("cats_eye/open")) game.Press("cats_eye/open").Wait(3).HearOut();  // the cave is dark at first
    game.Screenshot("finds_" + GetParam());
    const std::vector<std::string> finds = game.Finds();
    for (const std::string& find : finds) {
        ASSERT_TRUE(game.PlaceToPress(game.Find(find))) << find << " is covered";
        game.Press(find).Wait(1);
        EXPECT_FALSE(game.IsShown(find));
    }
    game.Wait(0.5f)
        .Screenshot("finds_" + GetParam() + "_told")
        .Screenshot("finds_" + GetParam() + "_told_phone", 1707, 768)
        .Restart();
    EXPECT_EQ(game.Finds(), std::vector<std::string>());
}

TEST(FindMessages, GoWhereTheFindsAre) {
    Place game("rm_quay");
    game.HearOut().Press("bottle_1");
    game.Until("it is told", [&] { return game.IsShown("find_messages/message_1"); });
    game.Press("buttons/map").Wait(0.3f).Press("kept/bottles").ComeTo("BonusRoom").Frames(3);
    EXPECT_FALSE(game.IsShown("find_messages/message_1"));
}

TEST(FoundLists, AreNotShortenedByAKill) {
    Place game("rm_quay");
    FoundList bottles("Collectibles");
    for (int i = 1; i < bottles.Length(); ++i) bottles.Set(i, FoundList::Found);
    bottles.Keep();
    game.Press("bottle_1").Restart().Wait(1);
    EXPECT_TRUE(FoundList("Collectibles").IsComplete());
    EXPECT_TRUE(AchievementsController::IsEarned(ACHIEVEMENTTYPE::ALLCOLLECTIBLES));
}

TEST(FoundLists, GoOnWhereAnOlderVersionHadLessToFind) {
    Place game("rm_quay");
    SaverAdapter::CommonPlayerSetInt("rm_workshop_collectibles", 0);  // "nothing left", when there was nothing yet
    SaverAdapter::CommonPlayerSetString("Collectibles", "[2,1,0]");
    SaverAdapter::CommonPlayerSetString("SecretRoom", "damaged");
    EXPECT_TRUE(LocationController::HasActiveCollectibles("rm_workshop"));
    FoundList bottles("Collectibles");
    EXPECT_EQ(bottles.CountFound(), 2);
    EXPECT_GT(bottles.CountAll(), 3);
    EXPECT_EQ(FoundList("SecretRoom").CountFound(), 0);
    for (int i = 0; i < bottles.Length(); ++i) bottles.Set(i, FoundList::Found);
    EXPECT_TRUE(bottles.IsComplete()) << "whatever lies in rooms that are still to be built";
    SaverAdapter::CommonPlayerSetString("SecretRoom", "[0,0,0,0,0,0,0,0,0,0,0,0,1]");
    FoundList("SecretRoom").Keep();
    EXPECT_EQ(SaverAdapter::CommonPlayerGetString("SecretRoom"), "[0,0,0,0,0,0,0,0,0,0,0,0,1]") << "of a later version";
}

TEST(FoundLists, LeaveOtherPlacesToWhatWasSeenThere) {
    Place game("rm_quay");
    EXPECT_FALSE(LocationController::HasActiveCollectibles("rm_of_somebody_else"));
    SaverAdapter::CommonPlayerSetInt("rm_of_somebody_else_collectibles", 1);
    EXPECT_TRUE(LocationController::HasActiveCollectibles("rm_of_somebody_else"));
}
