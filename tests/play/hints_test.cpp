#include "core/player_info.h"
#include "core/settings.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/hint_animation_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "scenes/scene_transition.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

// Knows nothing of the story and does what the hint button points at.
class Beginner : public HiddenScene {
public:
    Beginner() : HiddenScene("rm_quay") { Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME] = 1; }

    std::string Place() const { return SceneTransition::CurrentSceneName(); }

    // False if the hint leads nowhere.
    bool FollowHint() {
        Until("the hint is there again", [] { return SkipHintTimerManager::IsHintLoaded(); });
        Press("buttons/hint").Wait(0.5f);
        if (IsShown("go_to_location")) return Go("go_to_location/sheet/go");
        const auto targets = PointedAt();
        if (targets.empty()) return false;
        for (const SceneObject* target : targets)
            if (!PlaceToPress(*target)) return Complain(*target);
        if (targets.size() == 2)
            Drag(*PlaceToPress(*targets[0]), targets[1]->Position());
        else
            Press(*PlaceToPress(*targets[0]));
        return Pause();
    }

    bool PlayGameOfItsOwn() {
        const std::string game = Place();
        Press("buttons/skip").Wait(1).Settle();
        Until(game + " is won", [&] { return PlayerInfo::IsEventDone(game, "win_" + game); });
        Settle().Wait(1);
        return Place() != game || Go("gates/way_back");
    }

    bool Search() {
        if (!FindEverything(3)) return false;
        Wait(2).Press("win/box/ok").Settle().Wait(2);
        return !Place().starts_with("ho_") || Go("gates/back");
    }

private:
    static std::vector<SceneObject*> PointedAt() {
        std::vector<SceneObject*> targets;
        for (const auto* pointer : World::Get().FindAll<HintAnimationController>())
            targets.push_back(pointer->Object().Parent());
        return targets;
    }
    bool Complain(const SceneObject& target) {
        ADD_FAILURE() << "the hint points at " << target.Path() << ", which can't be reached";
        return false;
    }
    bool Go(std::string_view way) {
        Press(way);
        return Pause();
    }
    bool Pause() {
        Wait(1).Until("the way is over", [] { return !SceneTransition::IsLoadingInProgress(); });
        Settle().Wait(3);
        return true;
    }
};

}  // namespace

TEST(Hints, LeadFromTheFirstEveningToTheEnd) {
    Beginner game;
    for (int steps = 0; game.Place() != "rm_outro"; ++steps) {
        ASSERT_LT(steps, 150) << "still in " << game.Place();
        const bool goesOn = HOManager::CurrentHO()            ? game.Search()
                            : game.Place().starts_with("mg_") ? game.PlayGameOfItsOwn()
                                                              : game.FollowHint();
        if (!goesOn) game.Screenshot("hints_end");
        ASSERT_TRUE(goesOn) << "after " << steps << " steps in " << game.Place();
    }
}
