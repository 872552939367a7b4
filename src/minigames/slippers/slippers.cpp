#include "minigames/slippers/slippers.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

namespace MG::Lockfitting {

// ---- the state

void MmgLockfittingStage::Init() {
    for (const auto& parent : _bulbsParents) {
        std::vector<Ref<Image>>& bulbs = _bulbImages.emplace_back();
        for (SceneObject* bulb : parent->Children()) bulbs.emplace_back(bulb->Get<Image>());
    }
    for (const auto& guest : _guests) _homes.push_back(guest->LocalPosition());
}

bool MmgLockfittingStage::IsValid(const State& state) const {
    for (int i = 0; i < Count(); ++i)
        if (state.ClicksCount[i] < 0 || state.ClicksCount[i] > static_cast<int>(_bulbImages[i].size())) return false;
    return !state.IsLockerTryingToOpen || state.ClicksCount == _winState;
}

void MmgLockfittingStage::UpdateState(const State&) {
    for (int i = 0; i < Count(); ++i) {
        Tween::KillAllOf(_guests[i]);
        _guests[i]->SetLocalPosition(_homes[i]);
        PaintBulbs(i, _greenBulbSprite);
    }
    ShowBulbs(0);
}

void MmgLockfittingStage::ShowBulbs(float seconds) {
    for (int i = 0; i < Count(); ++i)
        for (int bulb = 0; bulb < static_cast<int>(_bulbImages[i].size()); ++bulb) {
            Tween::KillAllOf(_bulbImages[i][bulb]);  // of the last press
            Tween::Fade(_bulbImages[i][bulb], bulb < _state.ClicksCount[i] ? 1 : 0, seconds).TiedTo(Object());
        }
}

void MmgLockfittingStage::PaintBulbs(int index, const Asset<Sprite>& sprite) {
    for (const auto& bulb : _bulbImages[index]) bulb->SetSprite(sprite);
}

// ---- play

void MmgLockfittingStage::Turn(int index, int step, const Asset<AudioClip>& sound) {
    if (!IsActiveStage()) return;
    PlayIfSet(sound);
    const int count = _state.ClicksCount[index] + step;
    if (count < 0 || count > static_cast<int>(_bulbImages[index].size())) return;
    _state.ClicksCount[index] = count;
    RaiseStateUpdateEvent();
    ShowBulbs(BULB_FADE_DURATION);
}

void MmgLockfittingStage::OnTryOpenClick() {
    if (IsActiveStage()) Play(TryOpen());
}

// One after another shows whether he is content.
Routine MmgLockfittingStage::TryOpen() {
    _state.IsLockerTryingToOpen = true;
    PlayIfSet(_ringAudio);
    co_await Seconds(0.4f);
    for (int i = 0; i < Count(); ++i) {
        PlayIfSet(IsRight(i) ? _rightAudio : _wrongAudio);
        if (IsRight(i)) {
            Tween::JumpLocal(_guests[i], _homes[i], 34, 1, 0.45f).TiedTo(Object());
        } else {
            PaintBulbs(i, _redBulbSprite);
            Tween::PunchPosition(_guests[i], {12, 0, 0}, 0.45f).TiedTo(Object());
        }
        co_await Seconds(0.5f);
    }
    co_await Seconds(_checkwinWaitTime);
    if (CheckWin()) {
        Complete();
        co_return;
    }
    _state = GetDefaultState();
    RaiseStateUpdateEvent();
    ShowBulbs(BULB_FADE_DURATION);
    co_await Seconds(BULB_FADE_DURATION);
    UpdateState(_state);
}

Routine MmgLockfittingStage::Skip(bool) {
    ChangeTo({{}, _winState, true});
    co_await TryOpen();
}

}  // namespace MG::Lockfitting

REGISTER_COMPONENT(MG::Lockfitting::MmgLockfittingStage);
