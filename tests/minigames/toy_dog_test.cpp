#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const char* const Bones[] = {"skull", "ribs", "back", "hips", "tail", "foreleg", "hindleg", "snack"};

// Turns them on, and takes whatever comes to stand upright, without waiting for that.
void PutBonesBack(MiniGame& game, int count) {
    for (int turn = 0; turn < 6 && count > 0; ++turn) {
        std::vector<std::string> upright;
        for (const std::string bone : Bones)
            if (std::abs(std::remainder(game.Find("loose/" + bone).LocalAngle() - 60, 360.0f)) < 1)
                upright.push_back(bone);
        game.Press("turn_right").Wait(0.2f);
        for (const std::string& bone : upright) {
            const SceneObject& loose = game.Find("loose/" + bone);
            if (!loose.IsActive() || count == 0) continue;
            game.Drag("loose/" + bone, "zones/" + bone).Settle().Wait(0.5f);
            EXPECT_FALSE(loose.IsActive()) << bone;
            --count;
        }
        game.Wait(0.4f);
    }
}

}  // namespace

TEST(ToyDog, IsGivenBackItsBones) {
    MiniGame game("mg_toy_dog");
    game.Wait(1.6f).Screenshot("toy_dog_1_sneezes").Settle().Wait(0.3f).Screenshot("toy_dog_2_start");
    const std::string start = game.Saved();
    game.Drag("loose/skull", "zones/skull").Settle();
    EXPECT_EQ(game.Saved(), start) << "nobody stands upright at first";
    PutBonesBack(game, 5);
    game.Wait(0.5f).Screenshot("toy_dog_3_half").Restart();
    EXPECT_FALSE(game.IsShown("falls_apart")) << "it sneezes once";
    PutBonesBack(game, 3);
    game.Wait(0.4f).Screenshot("toy_dog_4_glad").Until("it is free", [&] { return game.IsWon(); });
    EXPECT_EQ(game.Get<Tintable>("collar").GetColor().a, 0);
}

TEST(AnyToyDog, HasBonesWhoseGroupMayWaitSwitchedOff) {
    SmallGame game(Stage(
        R"({ "type": "MgDogAssemblingStage", "_puzzleGroup": "loose", "_leftButton": "left", "_rightButton": "right",
             "_boneDependencies": [ { "PuzzlePiece": "loose/bone", "Bone": "place", "Zone": "place" } ] })",
        Picture("left", {-200, 0}, R"({ "type": "Button" })") + "," +
            Picture("right", {200, 0}, R"({ "type": "Button" })") + "," +
            Picture("place", {0, 100}, R"({ "type": "MgDogAssemblingBaseZone" })") +
            R"(, { "name": "loose", "active": false, "components": [ { "type": "CanvasGroup" } ], "children": [)" +
            Picture("bone", {0, -100}, R"({ "type": "MgDogAssemblingPuzzlePiece" })") + "] }"));
    EXPECT_TRUE(game.IsShown("bone"));
}
