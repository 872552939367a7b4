#include "tests/play/beginner.h"

#include "core/player_info.h"
#include "core/settings.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/hint_animation_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "scenes/scene_transition.h"

#include <gtest/gtest.h>

namespace {

std::vector<SceneObject*> PointedAt() {
    std::vector<SceneObject*> targets;
    for (const auto* pointer : World::Get().FindAll<HintAnimationController>())
        targets.push_back(pointer->Object().Parent());
    return targets;
}

bool Complain(const SceneObject& target) {
    ADD_FAILURE() << "the hint points at " << target.Path() << ", which can't be reached";
    return false;
}

}  // namespace

Beginner::Beginner(int kills) : HiddenScene("rm_quay"), _kills(kills) { ChargeFast(); }

void Beginner::ChargeFast() {
    for (const INTOPTIONS button : {INTOPTIONS::HINTTIME, INTOPTIONS::SKIPTIME})
        Settings::Instance->IntGamemodeOptions[button] = 1;
}

std::string Beginner::Place() const { return SceneTransition::CurrentSceneName(); }

void Beginner::FollowHintsToTheEnd(const std::function<void()>& betweenSteps) {
    for (int steps = 0; Place() != "rm_outro"; ++steps) {
        ASSERT_LT(steps, 200) << "still in " << Place();
        const bool goesOn = HOManager::CurrentHO()       ? Search()
                            : Place().starts_with("mg_") ? PlayGameOfItsOwn()
                                                         : FollowHint();
        if (!goesOn) Screenshot("hints_end");
        ASSERT_TRUE(goesOn) << "after " << steps << " steps in " << Place();
        if (betweenSteps) betweenSteps();
    }
}

bool Beginner::FollowHint() {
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

bool Beginner::PlayGameOfItsOwn() {
    const std::string game = Place();
    Until("it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); });
    Press("buttons/skip").Wait(1).Settle();
    Until(game + " is won", [&] { return PlayerInfo::IsEventDone(game, "win_" + game); });
    Settle().Wait(1);
    return Place() != game || Go("buttons/back");
}

bool Beginner::Search() {
    if (!FindEverything(3)) return false;
    Wait(2).Press("win/box/ok").Settle().Wait(2);
    return !Place().starts_with("ho_") || Go("buttons/back");
}

bool Beginner::Go(std::string_view way) {
    Press(way);
    return Pause();
}

bool Beginner::Pause() {
    if (_kills > 0) Kill();
    Wait(1).Until("the way is over", [] { return !SceneTransition::IsLoadingInProgress(); });
    Settle().Wait(3);
    return true;
}

void Beginner::Kill() {
    Wait(0.15f * static_cast<float>(_kills-- % 10));
    const std::string scene = PlayerInfo::Instance->GetCurrentScene();
    Restart(scene);
    ChargeFast();
}
