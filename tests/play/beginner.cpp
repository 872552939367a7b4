#include "tests/play/beginner.h"

#include "core/player_info.h"
#include "core/settings.h"
#include "engine/input/pointer.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/hint_animation_controller.h"
#include "interface/hint_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "scenes/scene_transition.h"

#include <gtest/gtest.h>

Beginner::Beginner(int kills) : HiddenScene("rm_quay"), _kills(kills) {
    ChargeFast();
    _seesOne = HintController::OnClickShowed.Listen([this](Vec2 place) { _shown.push_back(place); });
    _seesPair = HintController::OnUseShowed.Listen([this](Vec2 item, Vec2 place) { _shown = {item, place}; });
}

void Beginner::ChargeFast() {
    for (const INTOPTIONS button : {INTOPTIONS::HINTTIME, INTOPTIONS::SKIPTIME})
        Settings::Instance->IntGamemodeOptions[button] = 1;
}

std::string Beginner::Place() const { return SceneTransition::CurrentSceneName(); }

void Beginner::FollowHintsToTheEnd(const std::function<void()>& betweenSteps) {
    for (int steps = 0; Place() != "rm_outro"; ++steps) {
        ASSERT_LT(steps, 200) << "still in " << Place();
        const bool isGame = Place().starts_with("mg_") && !PlayerInfo::IsEventDone(Place(), "win_" + Place());
        const bool goesOn = HOManager::CurrentHO()    ? Search()
                            : isGame                  ? PlayGameOfItsOwn()
                            : IsShown("buttons/skip") ? PlayGameInCloseUp()
                                                      : FollowHint();
        if (!goesOn) Screenshot("hints_end");
        ASSERT_TRUE(goesOn) << "after " << steps << " steps in " << Place();
        if (betweenSteps && Place() != "rm_outro") betweenSteps();
    }
}

bool Beginner::FollowHint() {
    Until("the hint is there again", [] { return SkipHintTimerManager::IsHintLoaded(); });
    Until("the last one has gone", [] { return World::Get().FindAll<HintAnimationController>().empty(); });
    _shown.clear();
    Press("buttons/hint").Wait(0.5f);
    if (IsShown("go_to_location")) return Go("go_to_location/sheet/go");
    if (_shown.empty()) return false;
    for (const Vec2 place : _shown)
        if (!CanPress(place)) return false;
    if (_shown.size() == 2)
        Drag(_shown[0], _shown[1]);
    else
        Press(_shown[0]);
    return Pause();
}

// Whether what lies there is what the hint marks, and not something before it.
bool Beginner::CanPress(Vec2 shown) const {
    const SceneObject* hit = Pointer::Get().HitAt(shown);
    for (const SceneObject* object = hit; object; object = object->Parent())
        for (const SceneObject* child : object->Children())
            if (child->Get<HintAnimationController>()) return true;
    std::string marked;
    for (const auto* mark : World::Get().FindAll<HintAnimationController>()) marked += " " + mark->Object().Path();
    ADD_FAILURE() << (hit ? hit->Path() : "nothing") << " lies where the hint points:" << marked;
    return false;
}

bool Beginner::PlayGameOfItsOwn() {
    const std::string game = Place();
    Until("it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); });
    Press("buttons/skip").Wait(1).Settle();
    Until(game + " is won", [&] { return PlayerInfo::IsEventDone(game, "win_" + game); });
    return Pause();
}

bool Beginner::PlayGameInCloseUp() {
    Until("it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); });
    Press("buttons/skip").Wait(1).Settle();
    Until("it is won", [&] { return !IsShown("buttons/skip"); });
    return Pause();
}

bool Beginner::Search() {
    if (!FindEverything(3)) return false;
    Wait(2).Press("win/box/ok");
    return Pause();
}

bool Beginner::Go(std::string_view way) {
    Press(way);
    return Pause();
}

bool Beginner::Pause() {
    if (_kills > 0) Kill();
    Wait(1).Until("the way is over", [] { return !SceneTransition::IsLoadingInProgress(); });
    HearOut().Wait(3).HearOut();
    return true;
}

void Beginner::Kill() {
    Wait(0.15f * static_cast<float>(_kills-- % 10));
    const std::string scene = PlayerInfo::Instance->GetCurrentScene();
    Restart(scene);
    ChargeFast();
}
