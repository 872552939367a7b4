#include "core/settings.h"
#include "interface/hint_animation_controller.h"
#include "interface/inventory.h"
#include "interface/skip_hint_timer_manager.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

namespace {

// What the pointers of the last hint stand on.
std::vector<SceneObject*> PointedAt() {
    std::vector<SceneObject*> targets;
    for (const auto* pointer : World::Get().FindAll<HintAnimationController>())
        targets.push_back(pointer->Object().Parent());
    return targets;
}

}  // namespace

TEST(Hints, LeadThroughAPlace) {
    Play game("rm_quay");
    int hints = 0;
    for (; hints < 40; ++hints) {
        game.Press("buttons/hint").Wait(0.4f);
        const auto targets = PointedAt();
        if (hints == 0) game.Screenshot("hint");
        if (targets.empty()) break;  // nothing is left here: it advises to go on
        for (const SceneObject* target : targets) ASSERT_TRUE(game.PlaceToPress(*target)) << target->Path();
        const std::string name = targets.front()->Name();
        if (targets.size() == 2)
            game.Drag(*game.PlaceToPress(*targets[0]), targets[1]->Position());
        else if (name == "to_jumpboard" || name == "to_storehouse" || name == "to_workshop")
            break;  // out of this place
        else
            game.Press(*game.PlaceToPress(*targets.front()));
        game.Wait(3.5f).Settle();
        if (hints == 0) game.Screenshot("hint_charging");
        game.Until(
            "the hint is there again", [] { return SkipHintTimerManager::IsHintLoaded(); }, 90);
    }
    game.Screenshot("hint_last");
    EXPECT_TRUE(game.IsShown("to_workshop")) << "the door has been opened after " << hints << " hints";
}
