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
    explicit Beginner(int kills = 0) : HiddenScene("rm_quay"), _kills(kills) { ChargeFast(); }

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
        Until("it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); });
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

    int KillsLeft() const { return _kills; }

private:
    static void ChargeFast() {
        for (const INTOPTIONS button : {INTOPTIONS::HINTTIME, INTOPTIONS::SKIPTIME})
            Settings::Instance->IntGamemodeOptions[button] = 1;
    }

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
        if (_kills > 0) Kill();
        Wait(1).Until("the way is over", [] { return !SceneTransition::IsLoadingInProgress(); });
        Settle().Wait(3);
        return true;
    }

    // In the middle of whatever the last press has begun.
    void Kill() {
        Wait(0.15f * static_cast<float>(_kills-- % 10));
        const std::string scene = PlayerInfo::Instance->GetCurrentScene();
        Restart(scene);
        ChargeFast();
    }

    int _kills;
};

void FollowHintsToTheEnd(Beginner& game) {
    for (int steps = 0; game.Place() != "rm_outro"; ++steps) {
        ASSERT_LT(steps, 200) << "still in " << game.Place();
        const bool goesOn = HOManager::CurrentHO()            ? game.Search()
                            : game.Place().starts_with("mg_") ? game.PlayGameOfItsOwn()
                                                              : game.FollowHint();
        if (!goesOn) game.Screenshot("hints_end");
        ASSERT_TRUE(goesOn) << "after " << steps << " steps in " << game.Place();
    }
}

}  // namespace

TEST(Hints, LeadFromTheFirstEveningToTheEnd) {
    Beginner game;
    FollowHintsToTheEnd(game);
}

TEST(Hints, LeadToTheSameEndThroughThirtySuddenDeaths) {
    Beginner game(30);
    FollowHintsToTheEnd(game);
    EXPECT_EQ(game.KillsLeft(), 0);
}
