/*
 * Gathers a row of buttons, remembers which were active at the start and fades the whole row in or
 * out. SetButtonsView picks the direction and hands over to the base class; the fade itself is the
 * routine Show. Init has to come before Find and Reset, which work on the list it fills.
 */
#include "interface/buttons_view_controller.h"

#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/skip_hint_timer_manager.h"

#include <algorithm>

void ButtonsViewController::Init(float mobileOffset) {
    for (SceneObject* child : Object().Children())
        if (child->Get<Button>()) _buttons.push_back(child);
    for (const auto& button : _otherButtons)
        if (button) _buttons.push_back(button);
    Object().SetPosition(Object().Position() + Vec3(0, mobileOffset));
    // Runs parallel to _buttons, index by index, so it is filled only after both sources have been
    // gathered.
    for (const auto& button : _buttons) _startState.push_back(button->IsActive());
}

void ButtonsViewController::Reset() {
    for (std::size_t i = 0; i < _buttons.size(); ++i)
        if (_buttons[i]) _buttons[i]->SetActive(_startState[i]);
}

SceneObject* ButtonsViewController::Find(const std::string& name) const {
    const auto found = std::find_if(_buttons.begin(), _buttons.end(),
                                    [&](const auto& button) { return button && button->Name() == name; });
    return found == _buttons.end() ? nullptr : found->Get();
}

void ButtonsViewController::SetButtonsView(bool state, std::function<void()> onComplete) {
    if (state)
        UIController::Show(std::move(onComplete));
    else
        UIController::Hide(std::move(onComplete));
}

Routine ButtonsViewController::Show(bool state, std::function<void()> onComplete) {
    constexpr float Speed = 3;
    // Held through every wait below and released before onComplete, so the callback starts without
    // this lock.
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Until([] { return !SkipHintTimerManager::IsSkipPressedAnimationPlaying(); });
    if (auto* group = Object().Get<CanvasGroup>()) {
        // Starts from the present alpha, in real time: at speed 3 a full fade takes about a third
        // of a second, and one from 0.4 up to 1 takes 0.2.
        while (state ? group->Alpha() < 1 : group->Alpha() > 0) {
            const float step = Speed * Clock::Get().RealDelta();
            group->SetAlpha(std::clamp(group->Alpha() + (state ? step : -step), 0.0f, 1.0f));
            co_await NextFrame();
        }
    }
    Object().SetActive(state);
    lock.Release();
    if (onComplete) onComplete();
}

REGISTER_COMPONENT(ButtonsViewController);
