#include "core/player_info.h"
#include "engine/drawing/sprite_renderer.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "kits/draggable_objects_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Hats, FindTheirHeadsOneDrivingOutTheOther) {
    HiddenScene game("ho_hats");
    const auto countRight = [&] { return game.Controller().GetCurrentCorrectClicksCount(); };
    const auto isSeen = [&](const std::string& mark) { return game.Get<SpriteRenderer>(mark).IsEnabled(); };
    const auto give = [&](const std::string& hat, const std::string& head) {
        game.Drag(*game.PlaceToPress(game.Find(hat + "_hat")), game.Find("heads/" + head).Position()).Settle();
    };
    game.Screenshot("hats_1").Screenshot("hats_1_phone", 1707, 768);
    give("baker", "fisher");
    EXPECT_TRUE(isSeen("fisher_wrong"));
    give("fisher", "fisher");
    EXPECT_EQ(countRight(), 1);
    EXPECT_TRUE(DraggableObjectsController::IsDraggingNow()) << "the baker's hat is in the player's hand";
    game.Wait(0.3f).Screenshot("hats_2_driven_out").Press(game.Find("heads/baker").Position()).Settle();
    EXPECT_EQ(countRight(), 2);

    give("lady", "widow");
    game.Restart().Wait(1).Screenshot("hats_3_back");
    EXPECT_EQ(countRight(), 2);
    EXPECT_TRUE(isSeen("widow_wrong") && isSeen("baker_right"));
    for (const std::string who : {"lady", "widow", "captain", "lamplighter", "girl", "sailor"}) give(who, who);
    EXPECT_TRUE(game.Wait(2).Screenshot("hats_4_drawings").IsShown("captain_drawing")) << "of what else is gone";

    using Pair = std::pair<const char*, const char*>;
    for (const auto& [thing, who] : {Pair{"pipe", "captain"}, Pair{"rolling_pin", "baker"}, Pair{"fish", "fisher"},
                                     Pair{"fan", "lady"}, Pair{"ladder", "lamplighter"}, Pair{"ballet_shoes", "girl"},
                                     Pair{"accordion", "sailor"}, Pair{"yarn", "widow"}})
        game.Drag(*game.PlaceToPress(game.Find("lost/" + std::string(thing))),
                  game.Find(who + std::string("_hands")).Position())
            .Settle();
    game.Wait(4).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_hats", "win_ho_hats"));
}

// The hat goes back onto the head that it was taken from, where it also lies for the next one to come.
TEST(Hats, AreWhereTheyWereWhenTheMenuOpensInTheMiddle) {
    HiddenScene game("ho_hats");
    const SceneObject& hat = game.Find("baker_hat");
    game.Drag(*game.PlaceToPress(hat), game.Find("heads/fisher").Position()).Settle();
    const Vec3 onTheHead = hat.Position();
    game.Point(*game.PlaceToPress(hat)).Hold().Frames(4).Point({0, -200}).Frames(2).PressKey(Key::Escape);
    game.Release().Wait(1).PressKey(Key::Escape).Wait(1);
    EXPECT_EQ(hat.Position(), onTheHead);
    EXPECT_TRUE(game.Get<SpriteRenderer>("fisher_wrong").IsEnabled());
}
