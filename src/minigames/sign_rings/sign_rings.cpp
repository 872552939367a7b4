#include "minigames/sign_rings/sign_rings.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "kits/track.h"

#include <algorithm>

namespace MG::Floormosaic2 {

// ---- a ring and a sign

float CircleController::NearestAngle() const { return ::NearestAngle(Object().LocalAngle(), NumberOfElements); }

void SymbolController::Show(bool isShown, float seconds) {
    FadeLight(Object().Get<Tintable>(), isShown, seconds);  // it may lie on a ring
}

// ---- the state

void MgFloormosaic2Controller::Init() {
    if (_circles.size() != _symbols.size()) Report::Warning("number of circles and number of symbols are not equal");
    for (const auto& circle : _circles) circle->OnStartRotate.Add(this, &MgFloormosaic2Controller::Rotate);
}

void MgFloormosaic2Controller::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _circles.size(); ++i) _circles[i]->Object().SetLocalAngle(state.CircleAngles[i]);
    ShowSymbols(0);
}

bool MgFloormosaic2Controller::IsShown(const SymbolController& symbol) const {
    return std::ranges::find(_state.CircleAngles, symbol.RightAngle()) != _state.CircleAngles.end();
}

void MgFloormosaic2Controller::ShowSymbols(float seconds) {
    for (const auto& symbol : _symbols) symbol->Show(IsShown(*symbol), seconds);
}

bool MgFloormosaic2Controller::CheckWin() {
    return std::ranges::all_of(_symbols, [this](const auto& symbol) { return IsShown(*symbol); });
}

// ---- play

void MgFloormosaic2Controller::Rotate(CircleController& circle) {
    if (!IsActiveStage()) return;
    _grip = circle.Object().Angle() - DirectionOf(Input::Get().Position() - circle.Position());
    Hold(IndexOf(_circles, &circle));
}

void MgFloormosaic2Controller::Follow(int circle, Vec2 pointer) {
    const Vec2 way = pointer - _circles[circle]->Position();
    if (way != Vec2()) _circles[circle]->Object().SetAngle(DirectionOf(way) + _grip);
}

Routine MgFloormosaic2Controller::LetGo(int circle) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    _state.CircleAngles[circle] = _circles[circle]->NearestAngle();
    RaiseStateUpdateEvent();
    PlayIfSet(_turnSound);
    ShowSymbols(TurnTime);
    co_await TurnTo(circle, _state.CircleAngles[circle]);
}

Tween MgFloormosaic2Controller::TurnTo(int circle, float angle) {
    return Tween::TurnLocal(_circles[circle]->Object(), angle, TurnTime).TiedTo(Object());
}

Routine MgFloormosaic2Controller::Skip(bool /*isChained*/) {
    for (std::size_t i = 0; i < std::min(_circles.size(), _symbols.size()); ++i) {
        _state.CircleAngles[i] = _symbols[i]->RightAngle();
        TurnTo(static_cast<int>(i), _state.CircleAngles[i]);
    }
    RaiseStateUpdateEvent();
    ShowSymbols(TurnTime);
    co_await Seconds(TurnTime);
    CompleteIfWon();
}

}  // namespace MG::Floormosaic2

REGISTER_COMPONENT(MG::Floormosaic2::CircleController);
REGISTER_COMPONENT(MG::Floormosaic2::SymbolController);
REGISTER_COMPONENT(MG::Floormosaic2::MgFloormosaic2Controller);
