#include "minigames/wind_vanes/wind_vanes.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"

#include <cmath>

namespace MG::MgCulpritinterrogation {

// ---- vanes

int ElementController::State() const { return static_cast<int>(std::nearbyint(_root->LocalAngle())) % 360; }

void ElementController::SetState(int angle) { Appear(_root)->SetLocalAngle(static_cast<float>(angle)); }

Tween ElementController::Rotate(int rotateTo) {
    return Tween::TurnLocal(_root, static_cast<float>(rotateTo), TURN_TIME).TiedTo(Object());
}

void ElementController::SetSelected(bool isSelected) {
    if (_selection) _selection->SetSelected(isSelected, true);
}

void ElementController::Feel(bool isItsWind) {
    if (!_breeze) return;
    if (isItsWind) return Appear(_breeze)->Play();
    _breeze->Stop();
    _breeze->Object().SetLocalAngle(0);
}

// ---- the state

void MgCulpritinterrogation::Init() {
    for (const auto& element : _elemtnts) {
        element->Init();
        element->OnSelect.Add(this, &MgCulpritinterrogation::Select);
    }
}

State MgCulpritinterrogation::GetDefaultState() {
    State state;
    for (const auto& element : _elemtnts) state.Angles.push_back(element->StartAngle());
    return state;
}

void MgCulpritinterrogation::ShowState(const State& state) {
    for (std::size_t i = 0; i < _elemtnts.size(); ++i) {
        _elemtnts[i]->SetState(state.Angles[i]);
        _elemtnts[i]->SetSelected(false);
        _elemtnts[i]->Feel(state.Angles[i] == _elemtnts[i]->RightAngle());
    }
}

bool MgCulpritinterrogation::IsEachRight() const {
    for (std::size_t i = 0; i < _elemtnts.size(); ++i)
        if (!IsRight(static_cast<int>(i))) return false;
    return true;
}

void MgCulpritinterrogation::Report() {
    _state.IsWin = CheckWin();
    RaiseStateUpdateEvent();
}

// ---- play

void MgCulpritinterrogation::Select(ElementController& selected) { Press(IndexOf(_elemtnts, &selected)); }

bool MgCulpritinterrogation::MayExchange(int first, int second) const {
    return _elemtnts[first]->Type() == _elemtnts[second]->Type();
}

Routine MgCulpritinterrogation::ShowPicked(int piece, bool isPicked) {
    _elemtnts[piece]->SetSelected(isPicked);
    co_return;
}

Routine MgCulpritinterrogation::Exchange(int first, int second) {
    std::swap(_state.Angles[first], _state.Angles[second]);
    Report();
    _elemtnts[second]->SetSelected(true);
    for (const int vane : {first, second}) _elemtnts[vane]->Feel(false);
    _elemtnts[first]->Rotate(_state.Angles[first]);
    co_await _elemtnts[second]->Rotate(_state.Angles[second]);
    for (const int vane : {first, second}) {
        _elemtnts[vane]->SetSelected(false);
        _elemtnts[vane]->Feel(IsRight(vane));
    }
}

// All turn into their own wind.
Routine MgCulpritinterrogation::Skip(bool /*isChained*/) {
    LetGo();
    _state.IsSkipped = true;
    for (std::size_t i = 0; i < _elemtnts.size(); ++i) {
        _state.Angles[i] = _elemtnts[i]->RightAngle();
        _elemtnts[i]->SetSelected(false);
        _elemtnts[i]->Rotate(_state.Angles[i]);
    }
    Report();
    co_await Seconds(ElementController::TURN_TIME);
    for (const auto& element : _elemtnts) element->Feel(true);
    CompleteIfWon();
}

}  // namespace MG::MgCulpritinterrogation

REGISTER_COMPONENT(MG::MgCulpritinterrogation::ElementController);
REGISTER_COMPONENT(MG::MgCulpritinterrogation::MgCulpritinterrogation);
