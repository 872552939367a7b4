#include "minigames/polite_hats/polite_hats.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/cut_to_length.h"
#include "kits/pictures.h"
#include "kits/places.h"

#include <algorithm>
#include <cmath>

namespace MG::Opensafe {

// ---- a slider

void MmgOpensafeSlider::Init() {
    if (const UiRect* handle = Slider().Handle()) _handle = handle->Object();
    if (_handle) _angle = _handle->LocalAngle();
}

void MmgOpensafeSlider::PutStraight() {
    if (!Appear(_handle)) return;
    Tween::KillAllOf(_handle);
    _handle->SetLocalAngle(_angle);
}

void MmgOpensafeSlider::Swell(float size, float seconds) {
    if (_handle) Tween::Scale(_handle, OwnSize(*_handle) * size, seconds);
}

void MmgOpensafeSlider::Nod(float degrees) {
    PutStraight();
    if (_handle) Tween::PunchAngle(_handle, degrees, 0.8f, {.vibrato = 3}).TiedTo(Object());
}

void MmgOpensafeSlider::OnPointerDown(const PointerEvent&) {
    OnPointerDownAction();
    _startDragSound.PlayRandomClip();
}

void MmgOpensafeSlider::OnPointerUp(const PointerEvent&) {
    OnPointerUpAction();
    _endDragSound.PlayRandomClip();
}

void MmgOpensafeSlider::SetActiveLightObjects(bool isActive, bool isWithSound) {
    for (const auto& light : _correctLights) ShowIfSet(light, {}, isActive);
    if (std::exchange(_isWasCorrectInPastTime, isActive) == isActive || !isWithSound) return;
    (isActive ? _correctLightsShowSound : _correctLightsHideSound).PlayRandomClip();
}

// ---- the state

void MmgOpensafeStage::Init() {
    CutToLengthOf(_startState, _winState, _sliders.size());
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i) {
        _sliders[i]->Init();
        MmgOpensafeSlider& slider = *_sliders[i];
        _hears.push_back(slider.Slider().OnValueChanged.Listen([this, i](float) { OnSliderValueChanged(i); }));
        _hears.push_back(slider.OnPointerDownAction.Listen([this, i] { _sliders[i]->Swell(1.07f, 0.1f); }));
        _hears.push_back(slider.OnPointerUpAction.Listen([this, i] {
            if (IsActiveStage() && _sliders[i]->Slider().Value() == _state.OpensafeState[i]) Greet(i);
            _sliders[i]->Swell(1, 0.1f);
            OnSliderFinishMove();
        }));
    }
}

bool MmgOpensafeStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.OpensafeState, [this](float value) { return value >= 0 && value <= Highest(); });
}

void MmgOpensafeStage::UpdateState(const State& state) {
    _told = state.OpensafeState;
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i) {
        _sliders[i]->Slider().SetRange(0, Highest());  // other stages may have the same sliders
        _sliders[i]->Slider().SetValueWithoutNotify(_told[i]);
        Appear(_sliders[i])->PutStraight();
        _sliders[i]->Swell(1, 0);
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

// So a press tells whom a hat takes along, and whether they go its way.
void MmgOpensafeStage::Greet(int slider) const {
    if (_greeting == 0) return;
    _sliders[slider]->Nod(_greeting);
    for (const Dependency& follower : _sliders[slider]->Dependencies)
        follower.Slider->Nod(_greeting * follower.Multiplier);
}

// Only the player's hand is heard of here. So those who follow take nobody along.
void MmgOpensafeStage::OnSliderValueChanged(int slider) {
    if (!IsUnderWay()) return;
    const float value = _sliders[slider]->Slider().Value(), way = value - std::exchange(_told[slider], value);
    for (const Dependency& follower : _sliders[slider]->Dependencies) {
        Slider& along = follower.Slider->Slider();
        along.SetValueWithoutNotify(along.Value() + way * follower.Multiplier);
        const int index = IndexOf(_sliders, follower.Slider.Get());
        if (index != -1) _told[index] = along.Value();  // else it only goes along, and isn't part of the code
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
