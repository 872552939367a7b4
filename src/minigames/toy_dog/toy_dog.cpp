#include "minigames/toy_dog/toy_dog.h"

#include "core/spine_utils.h"
#include "engine/base/random.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MiniGames::mg_dogassembling::Scripts {

// ---- the state

void MgDogAssemblingStage::Init() {
    for (const BoneDependency& one : _boneDependencies) {
        _pieces.push_back(one.PuzzlePiece);
        _zones.push_back(one.Zone);
    }
    _leftButton->OnClick.Add(this, &MgDogAssemblingStage::TurnLeft);
    _rightButton->OnClick.Add(this, &MgDogAssemblingStage::TurnRight);
    Base::Init();
}

// Nobody stands upright at first.
State MgDogAssemblingStage::GetDefaultState() {
    State state{.IsStartAnimationPlayed = _isStartAnimationPlayed};
    for (std::size_t i = 0; i < _boneDependencies.size(); ++i)
        state.PuzzlePieceInfo.push_back({.CurrentAngle = ROTATION_ANGLE * Random::Get().Range(1, 6)});
    return state;
}

State MgDogAssemblingStage::GetSolvedState() const {
    State state = _state;
    state.CorrectChoicesCount = static_cast<int>(_pieces.size());
    state.PuzzlePieceInfo.assign(_pieces.size(), {.CurrentAngle = 0, .IsPlaced = true});
    return state;
}

bool MgDogAssemblingStage::IsValid(const State& state) const {
    const auto isPossible = [](const PuzzlePieceInfo& info) {
        return info.CurrentAngle >= 0 && info.CurrentAngle < 360 && info.CurrentAngle % ROTATION_ANGLE == 0;
    };
    return std::ranges::all_of(state.PuzzlePieceInfo, isPossible);
}

void MgDogAssemblingStage::UpdateState(const State& state) {
    _isStartAnimationPlayed = state.IsStartAnimationPlayed;
    if (_main) _main->Object().SetActive(false);
    Tween::Fade(_puzzleGroup, 1, 0);  // it may have waited switched off
    SetButtonsState(true);
    Base::UpdateState(state);
    _state.CorrectChoicesCount = CountPlaced();
    if (_collar) FadeLight(_collar, !CheckWin(), 0);
}

void MgDogAssemblingStage::SetPlaced(int piece, bool isPlaced) {
    _state.PuzzlePieceInfo[piece].IsPlaced = isPlaced;
    _state.CorrectChoicesCount = CountPlaced();
}

void MgDogAssemblingStage::Show(MgDogAssemblingPuzzlePiece& piece, int slot) {
    const int index = IndexOf(_pieces, &piece);
    ShowWhetherUpright(index, 0);
    piece.Object().SetActive(slot == -1);
    FadeLight(_boneDependencies[index].Bone, slot != -1, 0);
    if (slot != -1) return;
    Base::Show(piece, slot);
    piece.Object().SetLocalAngle(static_cast<float>(_state.PuzzlePieceInfo[index].CurrentAngle));
}

Tween MgDogAssemblingStage::ShowWhetherUpright(int piece, float seconds) {
    const float alpha = _state.PuzzlePieceInfo[piece].CurrentAngle == 0 ? 1 : _leaningAlpha;
    return Tween::Fade(_pieces[piece]->Picture(), alpha, seconds);
}

// ---- before the first move: it falls apart

void MgDogAssemblingStage::BeginStage(Callback onComplete) {
    if (_main && !_state.IsStartAnimationPlayed)
        StartRoutine(PlayStart(std::move(onComplete)));
    else
        Base::BeginStage(std::move(onComplete));
}

Routine MgDogAssemblingStage::PlayStart(Callback onComplete) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    _puzzleGroup->SetAlpha(0);
    const SkeletonAnimation* fall = SpineUtils::FindAnimation(_main, _startAnim, &Object());
    SpineUtils::TryPlayAnimation(Appear(_main), _startAnim);
    co_await Seconds(fall ? fall->length : 0);
    _main->Object().SetActive(false);
    Tween::Fade(_puzzleGroup, 1, 0);
    _isStartAnimationPlayed = _state.IsStartAnimationPlayed = true;
    RaiseStateUpdateEvent();
    Base::BeginStage(std::move(onComplete));
}

// ---- play

void MgDogAssemblingStage::HoldPiece(bool isHeld) {
    PlayIfSet(_pieceClickSound);
    SetButtonsState(!isHeld);
}

void MgDogAssemblingStage::SetButtonsState(bool isOn) {
    for (const auto& button : {_leftButton, _rightButton}) Appear(button)->SetInteractable(isOn);
}

Routine MgDogAssemblingStage::RotateAllParts(int angle) {
    PlayIfSet(_arrowClickSound);
    for (std::size_t i = 0; i < _pieces.size(); ++i) {
        PuzzlePieceInfo& info = _state.PuzzlePieceInfo[i];
        if (info.IsPlaced) continue;
        info.CurrentAngle = (info.CurrentAngle + angle + 360) % 360;
        Tween::TurnLocal(_pieces[i]->Object(), static_cast<float>(info.CurrentAngle), TWEEN_TIME_LONG).TiedTo(Object());
        ShowWhetherUpright(static_cast<int>(i), TWEEN_TIME_LONG).TiedTo(Object());
    }
    RaiseStateUpdateEvent();
    co_await Seconds(TWEEN_TIME_LONG);
}

Routine MgDogAssemblingStage::Settle(MgDogAssemblingPuzzlePiece& piece, int slot) {
    if (slot == -1) co_return co_await Base::Settle(piece, slot);
    PlayIfSet(_piecePlacedSound);
    Tween::Fade(piece.Picture(), 0, TWEEN_TIME_SHORT).TiedTo(Object());
    co_await Tween::Fade(_boneDependencies[slot].Bone, 1, TWEEN_TIME_SHORT).TiedTo(Object());
    Show(piece, slot);
}

// They all stand up, and then go where they belong.
Routine MgDogAssemblingStage::Skip(bool) {
    for (const auto& piece : _pieces) Tween::TurnLocal(piece->Object(), 0, TWEEN_TIME_LONG).TiedTo(Object());
    co_await Seconds(TWEEN_TIME_LONG);
    co_await FlyToSolved(TWEEN_TIME_LONG);
}

Routine MgDogAssemblingStage::Farewell() {
    if (_collar) FadeLight(_collar, false, TWEEN_TIME_SHORT);
    co_return;
}

}  // namespace MiniGames::mg_dogassembling::Scripts

REGISTER_COMPONENT(MiniGames::mg_dogassembling::Scripts::MgDogAssemblingPuzzlePiece);
REGISTER_COMPONENT(MiniGames::mg_dogassembling::Scripts::MgDogAssemblingBaseZone);
REGISTER_COMPONENT(MiniGames::mg_dogassembling::Scripts::MgDogAssemblingStage);
