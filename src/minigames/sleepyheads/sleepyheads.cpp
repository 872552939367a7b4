#include "minigames/sleepyheads/sleepyheads.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MiniGames::mmg_sunrays::Scripts {

// The glass turns, the light is there at once.
void MmgSunraysLens::Show(const MmgSunraysLensInfo& info, float seconds) {
    Tween::TurnLocal(Object(), static_cast<float>(info.CurrentAngle), seconds);
    bool hasOtherCore = false;
    for (const LensRotation& one : _lensRotations) {
        const bool isLit = !info.IsBlocked && one.Angle == info.CurrentAngle;
        ShowIfSet(one._coreRay, nullptr, isLit);
        ShowIfSet(one._reflectedRay, nullptr, isLit);
        hasOtherCore |= isLit && one._coreRay;
    }
    ShowIfSet(_coreRay, nullptr, !info.IsBlocked && !hasOtherCore);
}

// ---- the state

void MmgSunraysStage::Init() {
    _presses = TellNumbers(_lenses, &PointerEventsHandler::OnMouseClick, [this](int lens) { DoRotation(lens); });
    for (const TurnSequence& turn : Turns()) _restAngles.push_back(turn.FlowerDim->Object().LocalAngle());
}

State MmgSunraysStage::GetDefaultState() {
    State state;
    for (const auto& lens : _lenses) {
        state.LensInfos.push_back(lens->GetLensInfo());
        state.LensInfos.back().CurrentAngle = lens->GetLensInfo().StartAngle;
    }
    Block(state);
    return state;
}

bool MmgSunraysStage::IsValid(const State& state) const {
    const auto isRight = [](const MmgSunraysLensInfo& info) {
        return info.CurrentAngle >= 0 && info.CurrentAngle < 360;
    };
    return state.CurrentTurn >= 0 && state.CurrentTurn <= CountTurns() && std::ranges::all_of(state.LensInfos, isRight);
}

void MmgSunraysStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _lenses.size(); ++i) _lenses[i]->Show(state.LensInfos[i], 0);
    for (int i = 0; i < CountTurns(); ++i) {
        LayDown(i);
        ShowFlower(i, 0);
    }
    ShowYawn();
}

// Light spreads from the lenses that depend on no other one.
void MmgSunraysStage::Block(State& state) const {
    const auto infoOf = [&](const Ref<MmgSunraysLens>& lens) -> MmgSunraysLensInfo& {
        return state.LensInfos[IndexOf(_lenses, lens.Get())];
    };
    const List<LensCondition>& conditions = _rotationController->LensConditions();
    for (const LensCondition& one : conditions) infoOf(one.DependentLens).IsBlocked = true;
    for (std::size_t i = 0; i < conditions.size(); ++i)
        for (const LensCondition& one : conditions) {
            const MmgSunraysLensInfo& source = infoOf(one.DependsOfLens);
            const bool isFed = !source.IsBlocked && IndexOf(one.DependsOfLensAngles, source.CurrentAngle) != -1;
            if (isFed) infoOf(one.DependentLens).IsBlocked = false;
        }
}

bool MmgSunraysStage::IsLitBy(const State& state, const TurnSequence& turn) const {
    const MmgSunraysLensInfo& info = state.LensInfos[IndexOf(_lenses, turn.Lens.Get())];
    return !info.IsBlocked && IndexOf(turn.CorrectAngles, info.CurrentAngle) != -1;
}

void MmgSunraysStage::ShowFlower(int turn, float seconds) {
    const TurnSequence& flower = Turns()[turn];
    ShowIfSet(flower.FlowerDim->Object(), flower.FlowerDim, turn >= _state.CurrentTurn, seconds);
    ShowIfSet(flower.FlowerLit->Object(), flower.FlowerLit, turn < _state.CurrentTurn, seconds);
}

// However it has just been turning over.
SceneObject& MmgSunraysStage::LayDown(int turn) {
    SceneObject& sleeper = Turns()[turn].FlowerDim->Object();
    Tween::KillAllOf(Ref<const Mortal>(sleeper));
    sleeper.SetLocalAngle(_restAngles[turn]);
    return sleeper;
}

void MmgSunraysStage::ShowYawn() {
    for (int i = 0; i < CountTurns(); ++i) ShowIfSet(Turns()[i].Yawn, nullptr, i == _state.CurrentTurn);
}

// ---- play

// No press has to wait for a flower.
void MmgSunraysStage::DoRotation(int lens) {
    if (!IsActiveStage() || CheckWin()) return;
    PlayIfSet(_lensClick);
    MmgSunraysLensInfo& info = _state.LensInfos[lens];
    info.CurrentAngle = (info.CurrentAngle + _rotationAngle) % 360;
    info.IsBlocked = false;  // a lens that began in the dark, though it depends on no other one, has light from now on
    Block(_state);
    const int before = _state.CurrentTurn;
    while (!CheckWin() && IsLitBy(_state, Turns()[_state.CurrentTurn])) ++_state.CurrentTurn;
    RaiseStateUpdateEvent();

    for (std::size_t i = 0; i < _lenses.size(); ++i) _lenses[i]->Show(_state.LensInfos[i], 0.2f);
    for (int i = before; i < _state.CurrentTurn; ++i) ShowFlower(i, _flowerFadeTime);
    ShowYawn();
    if (_state.CurrentTurn > before) PlayIfSet(_flowerOpens);
    for (int i = _state.CurrentTurn; i < CountTurns(); ++i) {
        if (!IsLitBy(_state, Turns()[i])) continue;
        PlayIfSet(_tooEarly);
        if (_turnsOver != 0) Tween::PunchAngle(LayDown(i), _turnsOver, 0.6f).TiedTo(Object());
    }
    if (CheckWin()) StartRoutine(WaitForTheAnimationEnd());
}

Routine MmgSunraysStage::WaitForTheAnimationEnd() {
    co_await Seconds(_flowerFadeTime);
    Complete();
}

// They open by themselves, one after the other.
Routine MmgSunraysStage::Skip(bool /*isChained*/) {
    while (!CheckWin()) {
        ++_state.CurrentTurn;
        ShowFlower(_state.CurrentTurn - 1, _flowerFadeTime);
        ShowYawn();
        co_await Seconds(_flowerFadeTime);
    }
    RaiseStateUpdateEvent();
    Complete();
}

}  // namespace MiniGames::mmg_sunrays::Scripts

REGISTER_COMPONENT(MiniGames::mmg_sunrays::Scripts::MmgSunraysLens);
REGISTER_COMPONENT(MiniGames::mmg_sunrays::Scripts::MmgSunraysLensRotationController);
REGISTER_COMPONENT(MiniGames::mmg_sunrays::Scripts::MmgSunraysStage);
