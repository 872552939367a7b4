#include "minigames/slippers/slippers.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MG::Lockfitting {

// A part may have none.
static StepList StepsOf(const List<StepsList>& parts, int index) {
    return index < static_cast<int>(parts.size()) ? parts[index].Steps : StepList();
}

// ---- the state

void MmgLockfittingStage::Init() {
    for (const auto& parent : _bulbsParents) {
        std::vector<Ref<SceneObject>>& bulbs = _bulbImages.emplace_back();
        std::vector<Asset<Sprite>>& pictures = _ownPictures.emplace_back();
        for (SceneObject* bulb : parent->Children()) {
            bulbs.emplace_back(bulb);
            pictures.push_back(bulb->Need<Pictured>().GetSprite());
        }
    }
}

bool MmgLockfittingStage::IsValid(const State& state) const {
    for (int i = 0; i < Count(); ++i)
        if (state.ClicksCount[i] < 0 || state.ClicksCount[i] > static_cast<int>(_bulbImages[i].size())) return false;
    return !state.IsLockerTryingToOpen || state.ClicksCount == _winState;
}

void MmgLockfittingStage::UpdateState(const State&) {
    SetBulbsState();
    const bool isBrokenOff = std::exchange(_isBeingTried, false);
    if (isBrokenOff && !CheckWin()) {
        _failCheckWinSteps.Show();
        for (const StepsList& part : _failStepsForEachPart) part.Steps.Show();
        UndoUntold();
    }
    if (CheckWin()) {
        _checkWinSteps.Show();
        for (const StepsList& part : _winStepsForEachPart) part.Steps.Show();
    } else {
        for (const StepsList& part : _winStepsForEachPart) part.Steps.Undo();
        _checkWinSteps.Undo();
    }
}

void MmgLockfittingStage::SetBulbsState() {
    for (int i = 0; i < Count(); ++i) {
        PaintBulbs(i, _greenBulbSprite);
        ShowBulbs(i, _state.ClicksCount[i], 0);
    }
}

void MmgLockfittingStage::ShowBulbs(int index, int lit, float seconds) {
    for (int i = 0; i < static_cast<int>(_bulbImages[index].size()); ++i) {
        const Ref<Tintable> bulb = OwnPicture(*_bulbImages[index][i]);
        Tween::KillAllOf(_bulbImages[index][i]->Need<Drawable>());  // of the last press
        FadeLight(bulb, i < lit, seconds).TiedTo(Object());
    }
}

void MmgLockfittingStage::PaintBulbs(int index, const Asset<Sprite>& sprite) {
    for (std::size_t i = 0; i < _ownPictures[index].size(); ++i)
        _bulbImages[index][i]->Need<Pictured>().SetSprite(sprite ? sprite : _ownPictures[index][i]);
}

Fading::Pieces MmgLockfittingStage::FadingPieces() const {
    Fading::Pieces bulbs;
    for (const auto& part : _bulbImages)
        for (const auto& bulb : part) bulbs.push_back(bulb);
    return bulbs;
}

// ---- play

void MmgLockfittingStage::Turn(int index, int step, const Asset<AudioClip>& sound) {
    if (!IsActiveStage()) return;
    PlayIfSet(sound);
    const int count = _state.ClicksCount[index] + step;
    if (count < 0 || count > static_cast<int>(_bulbImages[index].size())) {
        if (!_guests.empty()) Play(Shake(index));
        return;
    }
    _state.ClicksCount[index] = count;
    RaiseStateUpdateEvent();
    ShowBulbs(index, count, BULB_FADE_DURATION);
}

void MmgLockfittingStage::OnTryOpenClick() {
    if (IsActiveStage()) Play(TryOpen());
}

// One part after another shows whether it is right.
Routine MmgLockfittingStage::TryOpen() {
    _state.IsLockerTryingToOpen = _isBeingTried = true;
    if (CheckWin()) {
        RaiseStateUpdateEvent();
        PlayIfSet(_springMoveAudio);
    }
    co_await RunSteps(_checkWinSteps);
    for (int i = 0; i < Count(); ++i) {
        if (IsRight(i)) {
            co_await RunSteps(StepsOf(_winStepsForEachPart, i));
        } else {
            PaintBulbs(i, _redBulbSprite);
            if (!_guests.empty()) co_await Shake(i);
        }
    }
    co_await Seconds(_checkwinWaitTime);
    if (CheckWin()) {
        _isBeingTried = false;
        Complete();
    } else {
        co_await GiveBack();
    }
}

Routine MmgLockfittingStage::Shake(int index) {
    PlayIfSet(_wrongAudio);
    co_await Tween::PunchPosition(_guests[index], {12, 0, 0}, 0.45f);
}

Routine MmgLockfittingStage::GiveBack() {
    co_await RunSteps(_failCheckWinSteps);
    for (int i = 0; i < Count(); ++i) {
        if (IsRight(i)) co_await RunSteps(StepsOf(_failStepsForEachPart, i));
        ShowBulbs(i, 0, 0);
    }
    UndoUntold();
    _isBeingTried = false;
    ChangeTo(GetDefaultState());
}

void MmgLockfittingStage::UndoUntold() {
    if (_failCheckWinSteps.empty()) _checkWinSteps.Undo();
    for (int i = 0; i < Count(); ++i)
        if (StepsOf(_failStepsForEachPart, i).empty()) StepsOf(_winStepsForEachPart, i).Undo();
}

Routine MmgLockfittingStage::Skip(bool) {
    _state = {{}, _winState, true};
    RaiseStateUpdateEvent();
    SetBulbsState();
    co_await TryOpen();
}

}  // namespace MG::Lockfitting

REGISTER_COMPONENT(MG::Lockfitting::MmgLockfittingStage);
