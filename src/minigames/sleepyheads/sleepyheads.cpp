#include "minigames/sleepyheads/sleepyheads.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MiniGames::mmg_sunrays::Scripts {

// The glass turns, the light is there at once.
void MmgSunraysLens::Show(const MmgSunraysLensInfo& info, float seconds) {
    Tween::TurnLocal(_rotationPoint, static_cast<float>(info.CurrentAngle), seconds);
    Tween::Fade(_coreRay, info.IsBlocked ? 0 : 1, seconds);
    for (const LensRotation& one : _lensRotations)
        Tween::Fade(one._reflectedRay, !info.IsBlocked && one.Angle == info.CurrentAngle ? 1 : 0, seconds);
}

// ---- the state

void MmgSunraysStage::Init() {
    _presses = TellNumbers(_lenses, &PointerEventsHandler::OnMouseClick, [this](int lens) { DoRotation(lens); });
}

State MmgSunraysStage::GetDefaultState() {
    State state;
    for (const auto& lens : _lenses) state.LensInfos.push_back({lens->StartAngle(), lens->StartAngle()});
    Block(state);
    return state;
}

bool MmgSunraysStage::IsValid(const State& state) const {
    const auto isRight = [](const MmgSunraysLensInfo& info) {
        return info.CurrentAngle >= 0 && info.CurrentAngle < 360 && info.CurrentAngle % _rotationAngle == 0;
    };
    return state.CurrentTurn >= 0 && state.CurrentTurn <= static_cast<int>(_turnSequences.size()) &&
           std::ranges::all_of(state.LensInfos, isRight);
}

void MmgSunraysStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _lenses.size(); ++i) _lenses[i]->Show(state.LensInfos[i], 0);
    for (int i = 0; i < static_cast<int>(_turnSequences.size()); ++i) {
        LayDown(i);
        ShowFlower(i, 0);
    }
    ShowYawn();
}

// Sources come before those that depend on them.
void MmgSunraysStage::Block(State& state) const {
    for (const LensCondition& one : _lensConditions) {
        const MmgSunraysLensInfo& source = state.LensInfos[IndexOf(_lenses, one.DependsOfLens.Get())];
        const bool isFed = IndexOf(one.DependsOfLensAngles, source.CurrentAngle) != -1;
        state.LensInfos[IndexOf(_lenses, one.DependentLens.Get())].IsBlocked = source.IsBlocked || !isFed;
    }
}

bool MmgSunraysStage::IsLitBy(const State& state, const TurnSequence& turn) const {
    const MmgSunraysLensInfo& info = state.LensInfos[IndexOf(_lenses, turn.Lens.Get())];
    return !info.IsBlocked && IndexOf(turn.CorrectAngles, info.CurrentAngle) != -1;
}

void MmgSunraysStage::ShowFlower(int turn, float seconds) {
    const bool isOpen = turn < _state.CurrentTurn;
    const TurnSequence& flower = _turnSequences[turn];
    for (const auto& look : {flower.FlowerDim, flower.FlowerLit}) Tween::KillAllOf(look);  // one may just be opening
    Tween::Fade(flower.FlowerDim, isOpen ? 0 : 1, seconds);
    Tween::Fade(flower.FlowerLit, isOpen ? 1 : 0, seconds);
}

// However it has just been turning over.
SceneObject& MmgSunraysStage::LayDown(int turn) {
    SceneObject& sleeper = _turnSequences[turn].FlowerDim->Object();
    Tween::KillAllOf(Ref<const Mortal>(sleeper));
    sleeper.SetLocalAngle(0);
    return sleeper;
}

void MmgSunraysStage::ShowYawn() {
    for (int i = 0; i < static_cast<int>(_turnSequences.size()); ++i)
        _turnSequences[i].Yawn->SetActive(i == _state.CurrentTurn);
}

// ---- play

// No press has to wait for a flower.
void MmgSunraysStage::DoRotation(int lens) {
    if (!IsActiveStage() || CheckWin()) return;
    PlayIfSet(_lensClick);
    int& angle = _state.LensInfos[lens].CurrentAngle;
    angle = (angle + _rotationAngle) % 360;
    Block(_state);
    const int before = _state.CurrentTurn;
    while (!CheckWin() && IsLitBy(_state, _turnSequences[_state.CurrentTurn])) ++_state.CurrentTurn;
    RaiseStateUpdateEvent();

    for (std::size_t i = 0; i < _lenses.size(); ++i) _lenses[i]->Show(_state.LensInfos[i], 0.2f);
    for (int i = before; i < _state.CurrentTurn; ++i) ShowFlower(i, _flowerFadeTime);
    ShowYawn();
    if (_state.CurrentTurn > before) PlayIfSet(_flowerOpens);
    for (int i = _state.CurrentTurn; i < static_cast<int>(_turnSequences.size()); ++i) {
        if (!IsLitBy(_state, _turnSequences[i])) continue;  // and who is woken too early turns over
        PlayIfSet(_tooEarly);
        Tween::PunchAngle(LayDown(i), 14, 0.6f).TiedTo(Object());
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
REGISTER_COMPONENT(MiniGames::mmg_sunrays::Scripts::MmgSunraysStage);
