#include "engine/ui/image.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>

TEST(KitchenWire, HoldsWhenEachThingHooksIntoTheNext) {
    MiniGame game("mg_kitchen_wire");
    game.Screenshot("kitchen_wire_1_start");
    const std::string start = game.Saved();
    game.Press("thing_6").Settle().Press("thing_6").Settle();
    EXPECT_EQ(game.Saved(), start) << "it was only looked at";

    // By presses and by hand: each comes to where the wanted one hangs.
    std::vector<int> wall{6, 3, 8, 1, 4, 7, 2, 5};
    const std::vector<int> wanted{1, 2, 3, 4, 5, 6, 7, 8};
    for (int slot = 0; slot < 7; ++slot) {
        if (slot == 5) {
            game.Press("wall/button").Wait(0.9f).Screenshot("kitchen_wire_2_half");
            EXPECT_GT(game.Get<Tintable>("lamp_1/lit").GetColor().a, 0.9f);
            EXPECT_LT(game.Get<Tintable>("lamp_2/lit").GetColor().a, 0.1f);
            EXPECT_GT(game.Get<Tintable>("thing_1/live").GetColor().a, 0.9f);
            EXPECT_LT(game.Get<Tintable>("thing_6/live").GetColor().a, 0.1f) << "it hooks into nothing yet";
            game.Settle().Restart();
            EXPECT_FALSE(game.IsWon());
        }
        if (wall[slot] == wanted[slot]) continue;
        const auto other = std::ranges::find(wall, wanted[slot]);
        const std::string first = "thing_" + std::to_string(wall[slot]), second = "thing_" + std::to_string(*other);
        if (slot % 2 == 0)
            game.Drag(first, second).Settle();
        else
            game.Press(first).Settle().Press(second).Settle();
        std::swap(wall[slot], *other);
    }
    EXPECT_FALSE(game.IsWon()) << "nobody has pressed the button";
    game.Press("wall/button").Wait(1.8f).Screenshot("kitchen_wire_3_burns");
    game.Until("both lamps burn", [&] { return game.IsWon(); });
}

TEST(KitchenWire, LeavesNothingChosenAfterASkip) {
    MiniGame game("mg_kitchen_wire");
    const auto& light = game.Get<Tintable>("slot_1/chosen");
    game.Press("thing_6").Wait(0.5f);
    EXPECT_EQ(light.GetColor().a, 1);
    game.Manager().SkipMg();
    game.Wait(0.8f);
    EXPECT_EQ(light.GetColor().a, 0);
}

// Slots are pressed beside what lies in them, and each has a place of its own for that.
TEST(KitchenWire, MayHangInSlotsOfAnyKind) {
    const auto slot = [](const char* name, int x, int lift, int angle, const char* contacts) {
        const std::string place = std::to_string(x), high = std::to_string(lift);
        return R"({ "name": ")" + std::string(name) + R"(", "at": [)" + place +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [90, 200] }, { "type": "Image" },
            { "type": "MG::Distractingmachine::SlotController", "_currentElement": "element", "_add": "add" } ], "children": [
            { "name": "element", "at": [0, )" +
               high + R"(], "angle": )" + std::to_string(angle) +
               R"(, "components": [ { "type": "UiRect", "_sizeDelta": [80, 20] }, { "type": "Image", "_isRaycastTarget": false }, )" +
               contacts + R"(, { "type": "MG::Distractingmachine::ElementData" } ] },
            { "name": "add", "components": [ { "type": "UiRect", "_sizeDelta": [90, 200] }, { "type": "Image", "_color": "#ffffff00", "_isRaycastTarget": false } ] } ] })";
    };
    const auto end = [](const char* name, const char* x) {
        return R"({ "name": ")" + std::string(name) + R"(", "at": [)" + x +
               R"(, 30], "components": [ { "type": "BoxCollider2D", "_size": [20, 20], "_isTrigger": true },
            { "type": "MG::Distractingmachine::TargetController", "_conductorImage": "lit", "_targetImage": "lit" } ], "children": [
            { "name": "lit", "components": [ { "type": "UiRect", "_sizeDelta": [20, 20] }, { "type": "Image", "_color": "#ffffff00", "_isRaycastTarget": false } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [800, 600] }, { "type": "CanvasGroup" },
        { "type": "MG::Distractingmachine::MgDistractingmachineController", "_startConductor": "start", "_otherConductors": ["end"], "_slots": ["slot_*"], "_swapLayer": "layer" } ], "children": [ )" +
        end("start", "-50") + ", " + end("end", "50") + ", " +
        slot("slot_1", 0, 30, 0, R"({ "type": "BoxCollider2D", "_size": [10, 10], "_isTrigger": true })") + ", " +
        slot("slot_2", 200, -60, 90, R"({ "type": "BoxCollider2D", "_size": [10, 90], "_isTrigger": true })") + R"(,
        { "name": "layer" },
        { "name": "button", "at": [0, -200], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "Button",
          "OnClick": [ { "target": "..:MG::Distractingmachine::MgDistractingmachineController", "method": "OnButtonPressed" } ] } ] } ] } ])");
    game.Press("button").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press(Vec2{0, -80}).Settle().Press(Vec2{200, 80}).Settle();
    game.Reset();
    game.Drag(Vec2{0, -80}, Vec2{200, 80}).Settle();
    EXPECT_EQ(Vec2(game.Find("slot_1/element").Position()), (Vec2{0, 30})) << "where the other one lay";
    game.Press("button").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.CloseAndReopen().Get<Tintable>("end/lit").GetColor().a, 1) << "whoever comes back sees it, too";
}
