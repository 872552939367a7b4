#include "minigames/dragon_cake/dragon_cake.h"

#include "engine/reflection/register.h"
#include "kits/around.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::LightBulbs {

// ---- the state

bool MmgLightBulbsStage::IsValid(const State& state) const {
    const int count = static_cast<int>(_bulbs.size());
    return state.BulbArrowPointsTo >= 0 && state.BulbArrowPointsTo < count &&
           std::ranges::all_of(state.BulbsState, [](int bulb) { return bulb == 0 || bulb == 1; });
}

State MmgLightBulbsStage::GetSolvedState() const {
    return {{}, _state.BulbArrowPointsTo, std::vector<int>(_bulbs.size(), 1)};
}

float MmgLightBulbsStage::DiskAngle(const State& state) const {
    return _angleStep * static_cast<float>(_doBulbsRotateWithDisk ? -state.BulbArrowPointsTo : state.BulbArrowPointsTo);
}

void MmgLightBulbsStage::UpdateState(const State& state) {
    _disk->SetActive(true);
    _disk->SetLocalAngle(DiskAngle(state));
    for (std::size_t i = 0; i < _bulbs.size(); ++i) FadeLight(_bulbs[i], state.BulbsState[i] == 1, 0);
    for (const auto& sign : {_lights, _putsOut})
        if (sign) Tween::Fade(sign, 0, 0);
}

bool MmgLightBulbsStage::CheckWin() { return std::ranges::find(_state.BulbsState, 0) == _state.BulbsState.end(); }

void MmgLightBulbsStage::OnLateUpdate() {
    if (!_doHoldersHang) return;
    for (const auto& bulb : _bulbs)
        for (SceneObject* holder = ObjectWith(*bulb).Parent();
             holder && holder->IsWithin(*_disk) && holder != _disk.Get(); holder = holder->Parent())
            holder->SetAngle(0);
}

// ---- play

void MmgLightBulbsStage::OnArrowClick(int bulbsToSkip) {
    if (IsActiveStage()) Play(Turn(bulbsToSkip));
}

Routine MmgLightBulbsStage::Turn(int bulbsToSkip) {
    PlayIfSet(_onArrowClickAudio);
    const float angle = _disk->LocalAngle() + _angleStep * static_cast<float>(bulbsToSkip);
    co_await Tween::TurnLocal(_disk, angle, _turnTime).TiedTo(Object());

    const int way = _doBulbsRotateWithDisk ? -bulbsToSkip : bulbsToSkip;
    const int index = _state.BulbArrowPointsTo = Around(_bulbs, _state.BulbArrowPointsTo + way);
    const int isLit = _state.BulbsState[index] = _state.BulbsState[index] == 1 ? 0 : 1;
    RaiseStateUpdateEvent();

    PlayIfSet(isLit ? _bulbTurnsOnAudio : _bulbTurnsOffAudio);
    if (const Ref<Tintable> sign = isLit ? _lights : _putsOut) {
        Tween::Fade(sign, 1, 0);
        Tween::Fade(sign, 0, TWEEN_DURATION).Ease(Ease::QuadIn).TiedTo(Object());
    }
    co_await Tween::Fade(_bulbs[index], static_cast<float>(isLit), TWEEN_DURATION).TiedTo(Object());
}

Routine MmgLightBulbsStage::Travel(State state) {
    if (state.BulbArrowPointsTo == _state.BulbArrowPointsTo && state.BulbsState == _state.BulbsState) co_return;
    for (std::size_t i = 0; i < _bulbs.size(); ++i)
        Tween::Fade(_bulbs[i], static_cast<float>(state.BulbsState[i]), TWEEN_DURATION).TiedTo(Object());
    co_await Tween::TurnLocal(_disk, DiskAngle(state), _turnTime).TiedTo(Object());
}

}  // namespace MG::LightBulbs

REGISTER_COMPONENT(MG::LightBulbs::MmgLightBulbsStage);
