#include "minigames/light_waves/light_waves.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"

#include <algorithm>

namespace MG::SubdueGhoul {

void SinewaveLine::SetParameter(int index, float value, bool useAnim) {
    _changes[index].Kill();
    if (useAnim)
        _changes[index] = Tween::Range(*this, _parameters[index], value, ChangeTime,
                                       [this, index](float now) { _parameters[index] = now; });
    else
        _parameters[index] = value;
}

// ---- the state

void MgSubdueGhoul::Init() {
    for (const ParameterData& parameter : _parameters)
        parameter.Control->OnValueChanged.Add(this, &MgSubdueGhoul::OnParameterChanged);
}

State MgSubdueGhoul::GetDefaultState() {
    return {{}, std::vector<float>(_parameters.size())};  // a flat line
}

void MgSubdueGhoul::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(_parameters.size()); ++i) {  // other stages may have the same controls
        ParameterData& parameter = _parameters[i];
        parameter.Control->Initialize(parameter.MinMax.x, parameter.MinMax.y, state.Parameters[i]);
        parameter.Target = parameter.Control->GetSnappedValue(parameter.Target);  // so that it can be reached
        _sineWaveTargetRenderer->SetParameter(i, parameter.Target, false);
        _sineWaveRenderer->SetParameter(i, state.Parameters[i], true);
    }
    const float alpha = CheckWin() ? 0 : 1;
    _sineWaveRenderer->SetAlpha(alpha);
    _sineWaveTargetRenderer->SetAlpha(alpha);
    ShowView(0);
}

bool MgSubdueGhoul::CheckWin() {
    for (std::size_t i = 0; i < _parameters.size(); ++i) {
        const auto& [range, target, start, error, control] = _parameters[i];
        const float sliver = (range.y - range.x) / 10000;  // of sums that aren't quite exact
        if (std::abs(_state.Parameters[i] - target) > error + sliver) return false;
    }
    return true;
}

// Dim enough for the waves before it, until they are one.
void MgSubdueGhoul::ShowView(float seconds) {
    if (!_view) return;
    float nearness = 1;
    for (std::size_t i = 0; i < _parameters.size(); ++i) {
        const ParameterData& parameter = _parameters[i];
        const float way = std::abs(_state.Parameters[i] - parameter.Target);
        nearness *= std::pow(1 - way / (parameter.MinMax.y - parameter.MinMax.x), 2.0f);
    }
    Tween::Fade(_view, CheckWin() ? 1 : 0.25f + 0.35f * nearness, seconds).TiedTo(Object());
}

// ---- play

void MgSubdueGhoul::SetOpen(bool isOpen) {
    StageShell::SetOpen(isOpen);
    for (const ParameterData& parameter : _parameters) {
        if (isOpen) Appear(parameter.Control);
        parameter.Control->SetInteractable(isOpen);
    }
}

void MgSubdueGhoul::OnParameterChanged(AValueControl& control, float value) {
    if (!IsUnderWay()) return;
    const auto parameter = std::ranges::find(_parameters, &control, [](const auto& p) { return p.Control.Get(); });
    const auto index = static_cast<int>(parameter - _parameters.begin());
    _state.Parameters[index] = value;
    RaiseStateUpdateEvent();
    _sineWaveRenderer->SetParameter(index, value, true);
    ShowView(WaveLine::ChangeTime);
    if (CheckWin()) _winAnimation = StartRoutine(PlayWinAnimation());
}

Routine MgSubdueGhoul::PlayWinAnimation() {
    SetOpen(false);
    _sineWaveTargetRenderer->SetAlpha(0);
    co_await _sineWaveRenderer->SetAlpha(0);
    Complete();
}

Routine MgSubdueGhoul::Skip(bool /*isChained*/) {
    for (int i = 0; i < static_cast<int>(_parameters.size()); ++i) {
        _state.Parameters[i] = _parameters[i].Target;
        _sineWaveRenderer->SetParameter(i, _parameters[i].Target, true);
    }
    RaiseStateUpdateEvent();
    ShowView(WaveLine::ChangeTime);
    co_await Seconds(WaveLine::ChangeTime);
    co_await PlayWinAnimation();
}

}  // namespace MG::SubdueGhoul

REGISTER_COMPONENT(MG::SubdueGhoul::SinewaveLine);
REGISTER_COMPONENT(MG::SubdueGhoul::MgSubdueGhoul);
