#include "minigames/polite_hats/polite_hats.h"

#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/places.h"

#include <algorithm>
#include <cmath>

namespace MG::Opensafe {

// ---- a slider

void MmgOpensafeSlider::OnPointerDown(const PointerEvent&) {
    if (OnPointerDownAction) OnPointerDownAction();
    _startDragSound.PlayRandomClip();
}

void MmgOpensafeSlider::OnPointerUp(const PointerEvent&) {
    if (OnPointerUpAction) OnPointerUpAction();
    _endDragSound.PlayRandomClip();
}

void MmgOpensafeSlider::SetActiveLightObjects(bool isActive, bool isWithSound) {
    for (const auto& light : _correctLights)
        if (light) light->SetActive(isActive);
    if (std::exchange(_isWasCorrectInPastTime, isActive) == isActive || !isWithSound) return;
    (isActive ? _correctLightsShowSound : _correctLightsHideSound).PlayRandomClip();
}

// ---- the state

static void PutStraight(SceneObject& hat) {
    Tween::KillAllOf(hat);
    hat.SetLocalAngle(0);
}

void MmgOpensafeStage::Init() {
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i) {
        Slider& slider = _sliders[i]->Slider();
        slider.SetRange(0, Highest());
        _hears.push_back(slider.OnValueChanged.Listen([this, i](float) { OnSliderValueChanged(i); }));
        _sliders[i]->OnPointerDownAction = [this, i] { Swell(i, 1.07f, 0.1f); };
        _sliders[i]->OnPointerUpAction = [this, i] {
            if (IsActiveStage() && _sliders[i]->Slider().Value() == _state.OpensafeState[i]) Greet(i);
            Swell(i, 1, 0.1f);
            OnSliderFinishMove();
        };
    }
}

bool MmgOpensafeStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.OpensafeState, [this](float value) { return value >= 0 && value <= Highest(); });
}

void MmgOpensafeStage::UpdateState(const State& state) {
    _told = state.OpensafeState;
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i) {
        _sliders[i]->Slider().SetValueWithoutNotify(_told[i]);
        if (const UiRect* handle = _sliders[i]->Slider().Handle()) PutStraight(handle->Object());
        Swell(i, 1, 0);
    }
    UpdateSlidersLights(false);
}

bool MmgOpensafeStage::IsRight(int slider, float value) const {
    return std::abs(value - _winState[slider]) < _valueDeltaForWin;
}

bool MmgOpensafeStage::CheckWin() {
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i)
        if (!IsRight(i, _state.OpensafeState[i])) return false;
    return true;
}

void MmgOpensafeStage::UpdateSlidersLights(bool isWithSound) {
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i)
        _sliders[i]->SetActiveLightObjects(IsRight(i, _sliders[i]->Slider().Value()), isWithSound);
}

// ---- play

// While it is held, or a finger would see nothing.
void MmgOpensafeStage::Swell(int slider, float size, float seconds) {
    if (const UiRect* handle = _sliders[slider]->Slider().Handle()) Tween::Scale(handle->Object(), size, seconds);
}

// So a press tells whom a hat takes along, and whether they go its way.
void MmgOpensafeStage::Greet(int slider) const {
    if (_greeting == 0) return;
    const auto nod = [this](const MmgOpensafeSlider& who, float way) {
        SceneObject& hat = who.Slider().Handle()->Object();
        PutStraight(hat);
        Tween::PunchAngle(hat, _greeting * way, 0.8f, {.vibrato = 3}).TiedTo(Object());
    };
    nod(*_sliders[slider], 1);
    for (const Dependency& follower : _sliders[slider]->Dependencies) nod(*follower.Slider, follower.Multiplier);
}

// Only the player's hand is heard of here. So those who follow take nobody along.
void MmgOpensafeStage::OnSliderValueChanged(int slider) {
    const float value = _sliders[slider]->Slider().Value(), way = value - std::exchange(_told[slider], value);
    for (const Dependency& follower : _sliders[slider]->Dependencies) {
        Slider& along = follower.Slider->Slider();
        along.SetValueWithoutNotify(along.Value() + way * follower.Multiplier);
        _told[IndexOf(_sliders, follower.Slider.Get())] = along.Value();
    }
    UpdateSlidersLights(true);
}

// Halves go to the even neighbour.
void MmgOpensafeStage::OnSliderFinishMove() {
    if (!IsActiveStage()) return;
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        const float value = _sliders[i]->Slider().Value();
        _told[i] = _isRoundAfterDrop ? std::nearbyint(value) : value;
        _sliders[i]->Slider().SetValueWithoutNotify(_told[i]);
    }
    _state.OpensafeState = _told;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MmgOpensafeStage::Skip(bool) {
    ChangeTo({{}, _winState});
    co_await Seconds(_moveAnimationTime);
    CompleteIfWon();
}

}  // namespace MG::Opensafe

REGISTER_COMPONENT(MG::Opensafe::MmgOpensafeSlider);
REGISTER_COMPONENT(MG::Opensafe::MmgOpensafeStage);
