#include "kits/base_drag_n_drop.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

// Each patch lies on the box whose own patch comes next, so that the player carries on from one to the other.
TEST(ToyBoxes, GetTheirColoursBackOneAfterAnother) {
    MiniGame game("mg_toy_boxes");
    game.Screenshot("toy_boxes_1_start_phone", 1707, 768).Screenshot("toy_boxes_1_start");
    const auto patchAt = [&](int box) { return Vec2(game.Find("box_" + std::to_string(box) + "/hole").Position()); };

    game.Drag("patch_1", "box_4/hole").Wait(0.3f);
    game.Screenshot("toy_boxes_2_next");
    EXPECT_GT((game.Find("patch_4").Position() - game.Find("patch_1").Position()).Length(), 90) << "both can be seen";
    for (const int box : {7, 5, 2}) {
        EXPECT_TRUE(BaseDragNDrop::IsDragging());
        game.Press(patchAt(box)).Wait(0.3f);
    }
    EXPECT_TRUE(BaseDragNDrop::IsDragging()) << "even the last one, whose own box is free";
    game.Press(patchAt(1)).Wait(0.3f);
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    game.Screenshot("toy_boxes_2_half").Restart();

    const std::string half = game.Saved();
    game.Drag("patch_3", "box_4/hole").Wait(0.3f);
    EXPECT_EQ(game.Saved(), half) << "a box that has its colours takes no other patch";
    game.Drag("patch_3", "box_6/hole").Wait(0.3f);
    game.Press(patchAt(8)).Wait(0.3f);
    EXPECT_FALSE(game.IsWon()) << "one is still in the hand";
    game.Press(patchAt(3)).Settle();
    EXPECT_TRUE(game.IsWon());
}

// Two that lie on top of each other in the tree, each with the other one's patch.
TEST(ToyBoxes, HoldTheirPatches) {
    const auto painting = [](const std::string& name, const std::string& x) {
        const std::string look =
            R"("components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, )";
        return R"({ "name": ")" + name + R"(", "at": [)" + x + ", 0], " + look +
               R"({ "type": "MmgRestorePaintingsContainer", "_swapItemBase": "hole", "_painting": "." } ], "children": [
                   { "name": "hole", "children": [ { "name": "patch", )" +
               look + R"({ "type": "MmgRestorePaintingSwapItem" } ] } ] } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MmgRestorePaintingsStage", "_tempParent": "hand", "_swapContainers": [
            { "SwapItem": "cat/hole/patch", "Container": "cat", "CorrectIndex": 1 }, { "SwapItem": "dog/hole/patch", "Container": "dog" } ] } ], "children": [ )" +
        painting("cat", "-200") + painting("dog", "200") + R"({ "name": "hand" } ] } ])");
    const SceneObject &first = game.Find("cat/hole/patch"), &second = game.Find("dog/hole/patch");
    game.Press(Vec2(-200, 0)).Point({0, 0}).Frames(3);
    EXPECT_EQ(first.Parent()->Name(), "hand");
    game.Press(Vec2(200, 0)).Wait(0.3f);
    EXPECT_TRUE(first.IsWithin(game.Find("stage/dog")));
    EXPECT_EQ(second.Parent()->Name(), "hand");
    game.Press(Vec2(-200, 0)).Settle();
    EXPECT_TRUE(second.IsWithin(game.Find("stage/cat")));
    EXPECT_TRUE(game.IsWon());
}
