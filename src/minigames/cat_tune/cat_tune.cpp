#include "minigames/cat_tune/cat_tune.h"

#include "engine/reflection/register.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace MG::Entercode {

void MgEntercodeButton::Sound() {
    PlayIfSet(_sound);
    Tween::Fade(_down, 1, 0);
    Tween::Fade(_down, 0, 0.3f).Delay(0.1f).TiedTo(Object());
}

// ---- the state

void MgEntercodeStage::Init() {
    _presses = TellNumbers(_buttons, &MgEntercodeButton::OnPressed, [this](int key) {
        if (IsActiveStage()) _buttons[key]->Sound();
        Press(*_buttons[key]);
    });
}

void MgEntercodeStage::UpdateState(const State& state) {
    for (const auto& button : _buttons) button->Rest();
    Wake(false);
    for (int i = 0; i < Count(); ++i) Tween::Fade(_codeElements[i].Print, i < state.EnteredCodeLength ? 0 : 1, 0);
}

Routine MgEntercodeStage::ShowPrints(int entered, float seconds) {
    for (int i = 0; i < Count(); ++i)
        Tween::Fade(_codeElements[i].Print, i < entered ? 0 : 1, seconds).TiedTo(Object());
    co_await Seconds(seconds);
}

// ---- play

// She goes back to sleep by herself.
void MgEntercodeStage::Wake(bool isAwake) {
    constexpr float Awake = 1, Quickly = 0.06f;
    Tween::Fade(_disturbed, isAwake ? 1 : 0, 0);
    Tween::Fade(_asleep, isAwake ? 0 : 1, 0);
    if (!isAwake) return;
    Tween::Fade(_disturbed, 0, Quickly).Delay(Awake).TiedTo(Object());
    Tween::Fade(_asleep, 1, Quickly).Delay(Awake).TiedTo(Object());
}

bool MgEntercodeStage::IsNext(const Component& button) const {
    return static_cast<const MgEntercodeButton&>(button).Value() == _codeElements[_state.EnteredCodeLength].Value;
}

void MgEntercodeStage::Enter() {
    Tween::Fade(_codeElements[_state.EnteredCodeLength].Print, 0, 0.3f).TiedTo(Object());
    ++_state.EnteredCodeLength;
    RaiseStateUpdateEvent();
}

// The next key needn't wait, only the end does.
Routine MgEntercodeStage::DoNext(const Component&) {
    Enter();
    if (CheckWin()) co_await Seconds(0.6f);
}

Routine MgEntercodeStage::Miss(const Component&) {
    PlayIfSet(_wrongSound);
    Wake(true);
    if (_isFailResets) {
        OnStageFailed();
        co_return;
    }
    _state = {};
    RaiseStateUpdateEvent();
    co_await ShowPrints(0, 0.3f);
}

Routine MgEntercodeStage::Skip(bool) {
    while (!CheckWin()) {
        for (const auto& button : _buttons)
            if (IsNext(*button)) {
                button->Sound();
                break;
            }
        Enter();
        co_await Seconds(0.3f);
    }
    CompleteIfWon();
}

}  // namespace MG::Entercode

REGISTER_COMPONENT(MG::Entercode::MgEntercodeButton);
REGISTER_COMPONENT(MG::Entercode::MgEntercodeStage);
