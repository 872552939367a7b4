#include "core/time_manager.h"
#include "engine/ui/canvas_group.h"
#include "interface/cursor_manager.h"
#include "kits/base_drag_n_drop.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

class TinHearts : public MiniGame {
public:
    TinHearts() : MiniGame("mg_tin_hearts") {}
    Vec2 Chest(int toy) const { return Find("slot_" + std::to_string(toy)).Position(); }
};

}  // namespace

// Whose heart was driven out is in the hand at once, while the other one still flies. In the end every toy has what it
// seems to want, and half of them aren't glad.
TEST(TinHearts, ArePassedOnFromToyToToy) {
    TinHearts game;
    game.Screenshot("tin_hearts_1_start").Screenshot("tin_hearts_1_start_phone", 1707, 768);
    game.Drag(game.Chest(7), game.Chest(4)).Wait(0.3f);
    for (const auto& [heart, toy] : {std::pair(3, 8), {4, 1}, {6, 6}, {2, 2}, {7, 7}}) {
        EXPECT_TRUE(BaseDragNDrop::IsDragging());
        game.Point(game.Chest(toy)).Wait(0.2f);
        EXPECT_LT((Vec2(game.Find("heart_" + std::to_string(heart)).Position()) - game.Chest(toy)).Length(), 1);
        game.Press(game.Chest(toy)).Wait(1.2f);
    }
    for (const int toy : {5, 3, 5}) game.Press(game.Chest(toy)).Wait(1.2f);
    game.Screenshot("tin_hearts_2_half_glad");
    EXPECT_FALSE(game.IsWon());
    for (const int toy : {3, 8, 3, 1, 4}) game.Press(game.Chest(toy)).Wait(1.2f);
    game.Screenshot("tin_hearts_3_in_hand");
    game.Press(game.Chest(1)).Wait(2.5f).Screenshot("tin_hearts_4_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// It waits beside the toy that has got another one, until finger or mouse move on.
TEST(TinHearts, DontHideWhoDroveThemOut) {
    for (const bool isTouch : {false, true}) {
        TinHearts game;
        const auto press = [&](int toy) { isTouch ? game.Touch(game.Chest(toy)) : game.Press(game.Chest(toy)); };
        press(1);
        game.Wait(0.5f);
        press(4);
        game.Wait(1.5f).Screenshot(isTouch ? "tin_hearts_touch" : "tin_hearts_mouse", 1600, 720);
        EXPECT_TRUE(BaseDragNDrop::IsDragging());
        std::vector<float> ways;
        for (int heart = 1; heart <= 8; ++heart)
            ways.push_back((Vec2(game.Find("heart_" + std::to_string(heart)).Position()) - game.Chest(4)).Length());
        std::ranges::sort(ways);
        EXPECT_LT(ways[0], 1) << isTouch;
        EXPECT_GT(ways[1], 60) << isTouch;
    }
}

// The last heart of a ring is still in the hand when time stops, and is put where it belongs.
TEST(TinHearts, AreWonWhenTheLastOneIsPutBack) {
    TinHearts game;
    for (const int toy : {1, 6, 2, 7, 1, 3, 5, 8, 4}) game.Press(game.Chest(toy)).Wait(1.2f);
    TimeManager::SetPause(true);
    game.Wait(1);
    EXPECT_FALSE(game.IsWon());
    TimeManager::SetPause(false);
    game.Wait(0.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

// Its light stays with the toy until it is back.
TEST(TinHearts, TakeNoGladnessAlongInTheHand) {
    TinHearts game;
    const auto isShining = [&] {
        const SceneObject& light = game.Find("heart_6/light");
        return light.IsActive() && CanvasGroup::AlphaOf(light) == 1;
    };
    game.Press(game.Chest(1)).Wait(0.5f).Press(game.Chest(6)).Wait(1);
    EXPECT_TRUE(isShining());
    game.Press(game.Chest(1)).Wait(0.5f).Press(game.Chest(6)).Wait(0.5f);
    EXPECT_FALSE(isShining()) << "it is carried";
    game.Press(game.Chest(6)).Wait(1);
    EXPECT_TRUE(isShining());
}

// Who can't keep the button down may look about with one in the hand.
TEST(TinHearts, StayInTheHandUntilTheyFindAChest) {
    TinHearts game;
    const Vec2 beside{0, -200};
    const auto isInChest = [&] {
        for (int heart = 1; heart <= 8; ++heart)
            if ((Vec2(game.Find("heart_" + std::to_string(heart)).Position()) - game.Chest(1)).Length() < 1)
                return true;
        return false;
    };
    game.Press(game.Chest(1)).Wait(0.3f).Point(beside).Wait(0.2f);
    EXPECT_FALSE(isInChest()) << "it goes with the mouse";
    game.Press(beside).Wait(0.6f);
    EXPECT_TRUE(BaseDragNDrop::IsDragging());
    game.Press(game.Chest(1)).Wait(1.2f);
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    game.Drag(game.Chest(1), beside).Wait(1.2f);
    EXPECT_FALSE(BaseDragNDrop::IsDragging()) << "one that was held is let go";
    EXPECT_TRUE(isInChest());
}

// The interface is no place to keep one.
TEST(TinHearts, GoHomeWhenTheyAreLeftOnAButton) {
    TinHearts game;
    const std::string start = game.Saved();
    game.Press(game.Chest(2)).Wait(0.3f);
    EXPECT_TRUE(BaseDragNDrop::IsDragging());
    game.Point(game.Find("skip").Position()).Wait(0.2f);
    EXPECT_TRUE(CursorManager::Instance->IsOverInterface);
    game.Press(Vec2(game.Find("skip").Position())).Wait(1.2f);
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    EXPECT_EQ(game.Saved(), start);
    EXPECT_LT((Vec2(game.Find("heart_7").Position()) - game.Chest(2)).Length(), 1);
}

// Two chests, and hearts that let presses through.
TEST(TinHearts, AreTakenOutWhereverTheirChestIsPressed) {
    std::string chests, hearts;
    for (const auto& [heart, other, x] : {std::tuple("red", "blue", -200), {"blue", "red", 200}}) {
        chests += R"({ "name": "chest_of_)" + std::string(heart) + R"(", "at": [)" + std::to_string(x) +
                  R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [220, 220] }, { "type": "Image" },
                      { "type": "MmgTerribleToysSlot", "_setHeart": "../hearts/)" +
                  heart + R"(", "_correctHeart": "../hearts/)" + other + R"(" } ] }, )";
        hearts +=
            std::string(hearts.empty() ? "" : ", ") + R"({ "name": ")" + heart +
            R"(", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image", "_isRaycastTarget": false },
                      { "type": "MmgTerribleToysHeart", "_highlightImage": "light" } ], "children": [ { "name": "light" } ] })";
    }
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgTerribleToysFirstStage", "_heartSlots": ["chest_of_red", "chest_of_blue"], "_setHearts": ["hearts/red", "hearts/blue"],
          "_hearts": "hearts" } ], "children": [ )" +
        chests + R"({ "name": "hearts", "children": [ )" + hearts + " ] } ] } ]");
    const Vec2 left{-270, 70}, right{270, 70};
    game.Press(left).Wait(0.5f);
    EXPECT_TRUE(BaseDragNDrop::IsDragging());
    game.Press(right).Wait(1.2f).Press(left).Settle();
    EXPECT_TRUE(game.IsWon());
}
