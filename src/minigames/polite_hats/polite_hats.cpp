#include "minigames/polite_hats/polite_hats.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MG::Opensafe {

void MoveSlider(std::vector<float>& values, int slider, float to, const std::vector<Pull>& pulls, float highest) {
    to = std::clamp(to, 0.0f, highest);
    const float way = to - values[slider];
    values[slider] = to;
    for (const Pull& pull : pulls)
        values[pull.follower] = std::clamp(values[pull.follower] + way * pull.multiplier, 0.0f, highest);
}

bool MmgOpensafeSlider::SetActiveLightObjects(bool isActive) {
    bool isNew = false;
    for (const auto& light : _correctLights) {
        if (!light) continue;
        isNew |= light->IsActive() != isActive;
        light->SetActive(isActive);
    }
    return isNew;
}

// ---- the state

void MmgOpensafeStage::Init() {
    for (const auto& slider : _sliders) {
        _lowest.push_back(slider->Object().LocalPosition().y);
        std::vector<Pull>& pulls = _pulls.emplace_back();
        for (const Dependency& follower : slider->Dependencies)
            pulls.push_back({IndexOf(_sliders, follower.Slider.Get()), follower.Multiplier});
    }
    _presses = TellNumbers(_sliders, &MmgOpensafeSlider::OnPointerDownAction, [this](int slider) { Take(slider); });
}

bool MmgOpensafeStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.OpensafeState, [this](float value) { return value >= 0 && value <= Highest(); });
}

void MmgOpensafeStage::UpdateState(const State& state) {
    _values = state.OpensafeState;
    ShowValues();
    UpdateSlidersLights(false);
}

bool MmgOpensafeStage::CheckWin() { return _state.OpensafeState == _winState; }

void MmgOpensafeStage::ShowValues() {
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        SceneObject& hat = _sliders[i]->Object();
        hat.SetLocalPosition({hat.LocalPosition().x, _lowest[i] + _values[i] * _stepHeight});
    }
}

void MmgOpensafeStage::UpdateSlidersLights(bool isWithSound) {
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        const bool isRight = std::abs(_values[i] - _winState[i]) < 0.5f;
        if (_sliders[i]->SetActiveLightObjects(isRight) && isRight && isWithSound) PlayIfSet(_correctLightsShowSound);
    }
}

// ---- play

void MmgOpensafeStage::Take(int slider) {
    if (!IsActiveStage()) return;
    PlayIfSet(_startDragSound);
    _hold = Input::Get().Position().y - _values[slider] * _stepHeight;
    Hold(slider);
}

void MmgOpensafeStage::Follow(int slider, Vec2 pointer) {
    MoveSlider(_values, slider, (pointer.y - _hold) / _stepHeight, _pulls[slider], Highest());
    ShowValues();
    UpdateSlidersLights(true);
}

// Each comes to rest on a whole step; a half goes to the even one.
Routine MmgOpensafeStage::LetGo(int) {
    PlayIfSet(_endDragSound);
    for (float& value : _values) value = std::nearbyint(value);
    ShowValues();
    UpdateSlidersLights(true);
    _state.OpensafeState = _values;
    RaiseStateUpdateEvent();
    if (CheckWin()) co_await Seconds(0.5f);
}

void MmgOpensafeStage::PutBack() {
    HoldStage::PutBack();
    UpdateState(_state);
}

}  // namespace MG::Opensafe

REGISTER_COMPONENT(MG::Opensafe::MmgOpensafeSlider);
REGISTER_COMPONENT(MG::Opensafe::MmgOpensafeStage);
