#include "minigames/wave_machine/wave_machine.h"

#include "engine/drawing/line_renderer.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace MG::SubdueGhoul {

// ---- a wave

void SinewaveLineOld::SetAmplitude(float value, bool useAnim) {
    Change(&SinewaveLineOld::_waveAmplitude, _amplitudeChange, _amplitudeOffset + value, useAnim);
}
void SinewaveLineOld::SetFrequency(float value, bool useAnim) {
    Change(&SinewaveLineOld::_waveFrequency, _frequencyChange, _frequencyOffset + value, useAnim);
}

void SinewaveLineOld::Change(float SinewaveLineOld::*value, Tween& change, float to, bool useAnim) {
    change.Kill();
    if (useAnim)
        change = Tween::Range(*this, this->*value, to, ChangeTime, [this, value](float now) { this->*value = now; });
    else
        this->*value = to;
}

void Water::Draw(Painter& painter) {
    const auto& surface = Object().Need<LineRenderer>();
    const float alpha = surface.GetColor().a;
    Mesh& mesh = Mesh::Scratch();
    for (const Vec2 point : surface.Points()) {
        const int next = static_cast<int>(mesh.vertices.size());
        mesh.vertices.push_back({point, {}, _shallow.WithAlpha(_shallow.a * alpha)});
        mesh.vertices.push_back({{point.x, _bottom}, {}, _deep.WithAlpha(_deep.a * alpha)});
        if (next > 0) mesh.indices.insert(mesh.indices.end(), {next - 2, next - 1, next, next - 1, next, next + 1});
    }
    mesh.MoveTo(Object().ToWorld());
    painter.Triangles(nullptr, mesh.vertices, mesh.indices);
}

void Floating::OnLateUpdate() {
    const std::vector<Vec2>& points = _surface->Points();
    const float x = Object().LocalPosition().x;
    const auto next = std::ranges::find_if(points, [&](Vec2 point) { return point.x > x; });
    if (next == points.begin() || next == points.end()) return;
    const Vec2 before = *(next - 1), way = *next - before;
    Object().SetLocalPosition(Vec2{x, before.y + way.y * (x - before.x) / way.x});
    Object().SetLocalAngle(std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    const Ref<Tintable> picture = OwnPicture(Object());
    picture->SetColor(picture->GetColor().WithAlpha(_surface->GetColor().a));
}

// ---- the state

void MgSubdueGhoulOld::Init() {
    const auto listen = [this](const Ref<PointerEventsHandler>& button, Dial dial, int steps) {
        _presses.push_back(button->OnMouseClick.Listen([=, this](PointerEventsHandler&) { OnClick(dial, steps); }));
    };
    listen(_addAmplitudeBtn, AmplitudeDial, 1);
    listen(_subAmplitudeBtn, AmplitudeDial, -1);
    listen(_addFrequencyBtn, FrequencyDial, 1);
    listen(_subFrequencyBtn, FrequencyDial, -1);
    for (const auto& flash : {_amplitudeClickAdd, _frequencyClickAdd}) Conceal(flash);
}

bool MgSubdueGhoulOld::IsValid(const StepsState& state) const {
    const auto isStep = [this](int step) { return step >= 0 && step < _stepsCount; };
    return isStep(state.Amplitude) && isStep(state.Frequency);
}

void MgSubdueGhoulOld::UpdateState(const StepsState& state) {
    for (const auto& button : {_addAmplitudeBtn, _subAmplitudeBtn, _addFrequencyBtn, _subFrequencyBtn}) Appear(button);
    const float alpha = CheckWin() ? 0 : 1;
    _sineWaveRenderer->SetAlpha(alpha);
    _sineWaveTargetRenderer->SetAlpha(alpha);
    ShowWave(*_sineWaveTargetRenderer, _targetAmplitudeStep, _targetFrequencyStep);
    ShowWave(*_sineWaveRenderer, state.Amplitude, state.Frequency);
}

void MgSubdueGhoulOld::ShowWave(SinewaveLineOld& line, int amplitude, int frequency) {
    line.SetAmplitude(static_cast<float>(amplitude) * _amplitudeStep, true);
    line.SetFrequency(static_cast<float>(frequency) * _frequencyStep, true);
}

void MgSubdueGhoulOld::SetValue(int dial, int value) {
    (dial == AmplitudeDial ? _state.Amplitude : _state.Frequency) = value;
}

// ---- play

void MgSubdueGhoulOld::OnClick(Dial dial, int steps) {
    const int value = Value(dial) + steps;
    if (!IsActiveStage() || value < 0 || value >= _stepsCount) return;
    PlayIfSet(_stepSound);
    if (dial == AmplitudeDial)
        _amplitudeFlash.Run(_amplitudeClickAdd.Get());
    else
        _frequencyFlash.Run(_frequencyClickAdd.Get());
    Press(dial, steps);
}

// The wave needs a while for it, but the next press needn't wait.
Routine MgSubdueGhoulOld::ShowTurn(int dial, int steps) {
    const int value = Value(dial) + steps;
    ShowWave(*_sineWaveRenderer, dial == AmplitudeDial ? value : _state.Amplitude,
             dial == FrequencyDial ? value : _state.Frequency);
    co_return;
}

void MgSubdueGhoulOld::Judge() {
    if (CheckWin()) _winAnimation = StartRoutine(PlayWinAnimation());
}

Routine MgSubdueGhoulOld::PlayWinAnimation() {
    _sineWaveTargetRenderer->SetAlpha(0);
    co_await _sineWaveRenderer->SetAlpha(0);
    Complete();
}

Routine MgSubdueGhoulOld::Skip(bool /*isChained*/) {
    _state = {{}, _targetAmplitudeStep, _targetFrequencyStep};
    ShowWave(*_sineWaveRenderer, _state.Amplitude, _state.Frequency);
    RaiseStateUpdateEvent();
    co_await Seconds(WaveLine::ChangeTime);
    co_await PlayWinAnimation();
}

}  // namespace MG::SubdueGhoul

REGISTER_COMPONENT(MG::SubdueGhoul::SinewaveLineOld);
REGISTER_COMPONENT(MG::SubdueGhoul::Water);
REGISTER_COMPONENT(MG::SubdueGhoul::Floating);
REGISTER_COMPONENT(MG::SubdueGhoul::MgSubdueGhoulOld);
