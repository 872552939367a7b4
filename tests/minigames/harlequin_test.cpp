#include "minigames/harlequin/harlequin.h"

#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>

static int Sewn(const MiniGame& game) {
    return static_cast<int>(
        std::ranges::count(SavedState<MG::Mansionowner::MmgMansionownerState>(game).PicturePartsState, 1));
}

TEST(Harlequin, WantsEachPatchUnlikeItsNeighbours) {
    MiniGame game("mg_harlequin");
    game.Screenshot("harlequin_1_start");
    const std::vector<int> cloths{2, 1, 0, 2, 1, 1, 1, 0, 0, 2};
    const Asset<Sprite> thread = game.Get<Pictured>("needle").GetSprite();
    game.Press("bale_2").Settle();
    EXPECT_NE(game.Get<Pictured>("needle").GetSprite(), thread) << "it is sewn on with its own colour";
    game.Press("patch_1").Wait(0.9f).Screenshot("harlequin_2_hurt").Settle();
    EXPECT_EQ(Sewn(game), 0) << "his neighbour wears the same";
    game.Press(Vec2(game.Find("sewn_8").Position())).Frames(6);
    EXPECT_NE(game.Find("head").LocalAngle(), 0) << "it only tickles";
    for (int cloth = 0; cloth < 3; ++cloth) {
        game.Press("bale_" + std::to_string(cloth + 1)).Settle();
        for (int i = 0; i < 10; ++i)
            if (cloths[i] == cloth) game.Press("patch_" + std::to_string(i + 1)).Settle();
        if (cloth == 1) game.Restart().Screenshot("harlequin_3_half");
    }
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("harlequin_4_won");
}

// Two leaves that are swept away by the right broom.
TEST(Harlequin, PartsMayAlsoGo) {
    const auto leaf = [](int number) {
        const std::string waits = number == 1 ? R"(", "active": false, "at": [)" : R"(", "at": [)";
        return R"({ "name": "leaf_)" + std::to_string(number) + waits + std::to_string(200 * number) +
               R"(, 100], "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "CanvasGroup" },
                  { "type": "Image" }, { "type": "MG::Mansionowner::MmgMansionownerObject" } ] })";
    };
    const auto broom = [](int number) {
        return R"({ "name": "broom_)" + std::to_string(number) + R"(", "at": [)" + std::to_string(200 * number) +
               R"(, -100], "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" }, { "type": "PointerEnterHandler" },
                  { "type": "Button", "OnClick": [ { "target": "..:MG::Mansionowner::MmgMansionownerStage", "method": "ChangeThreadColor", "argument": )" +
               std::to_string(number) + R"( } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Mansionowner::MmgMansionownerStage", "_pictureParts": ["leaf_*"], "_winColorIndexes": [1, 0], "_colors": ["broom_*"],
          "_thread": "thread", "_threadSprites": ["art/pieces/arrow_left", "art/pieces/arrow_right"], "_isReversedMechanics": true,
          "_correctColorSteps": [ { "BOUNDEVENT": [ { "target": ".:MG::Mansionowner::MmgMansionownerStage", "method": "ShowColoredPartAlphaAndResetAnimation" } ] } ] } ],
        "children": [ { "name": "thread", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] }, )" +
        leaf(0) + ", " + leaf(1) + ", " + broom(0) + ", " + broom(1) + " ] } ]");
    const auto alpha = [&](const std::string& part) { return game.Get<CanvasGroup>(part).GetColor().a; };
    const std::string start = game.Saved();
    EXPECT_EQ(alpha("leaf_0"), 1);
    game.Press("leaf_0").Settle();
    EXPECT_EQ(game.Saved(), start) << "with the wrong broom nothing happens";
    game.Press("broom_1").Press("leaf_0").Settle().Wait(0.6f);
    EXPECT_EQ(alpha("leaf_0"), 0);
    EXPECT_FALSE(game.PlaceToPress(game.Find("leaf_0")));
    game.CloseAndReopen();
    EXPECT_EQ(alpha("leaf_0"), 0);
    game.Reset();
    EXPECT_EQ(alpha("leaf_0"), 1);
    game.Press("broom_1").Press("leaf_0").Settle().Press("broom_0").Press("leaf_1").Settle();
    EXPECT_TRUE(game.IsWon());
}

// The parts of the picture have no groups to fade with, and the needle lies on one of them.
TEST(AnyHarlequin, CanBeWonInAPlainScene) {
    const std::string kind = "MG::Mansionowner::MmgMansionowner";
    SmallGame game(Stage(R"({ "type": ")" + kind + R"(Stage", "_pictureParts": ["sky"], "_winColorIndexes": [0],
           "_colors": ["blue"], "_thread": "thread", "_threadSprites": ["art/ui/glow"], "_animationObject": "needle" })",
                         Cutout("sky", {}, R"({ "type": ")" + kind + R"(Object" })") + "," +
                             Picture("blue", {0, 100}, R"({ "type": "PointerEnterHandler" })") + "," +
                             Picture("thread", {0, 200}) + "," +
                             Picture("needle", {}, R"({ "type": "CanvasGroup" })")));
    game.WinBy({"sky"});
}
