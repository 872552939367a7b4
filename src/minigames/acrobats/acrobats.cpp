#include "minigames/acrobats/acrobats.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"

#include <algorithm>

namespace MG::Organizationformermember {

// ---- a piece

void MmgOrganizationformermemberPuzzle::SetPicked(bool isPicked) {
    if (_focusImage) Tween::Fade(_focusImage, isPicked ? 1 : 0, 0.2f);
}

void MmgOrganizationformermemberPuzzle::SetClickable(bool isClickable) {
    Object().Need<Image>().SetRaycastTarget(isClickable);
}

// ---- the state

void MmgOrganizationformermemberStage::Init() {
    Base::Init();
    _rotateBtn->OnClick.Add(this, &MmgOrganizationformermemberStage::OnRotateBtnClick);
    _backgroundBtn->OnClick.Add(this, &MmgOrganizationformermemberStage::OnBackgroundClick);
    for (std::size_t i = 0; i < _puzzles.size(); ++i) {
        const Vec2 place = _puzzles[i]->Object().LocalPosition();
        _puzzlesDefaultPosition.push_back({place.x, place.y, _defaultAngles[i]});
    }
}

State MmgOrganizationformermemberStage::GetDefaultState() {
    return {.Positions = _puzzlesDefaultPosition, .Slots = std::vector<bool>(_puzzles.size())};
}

bool MmgOrganizationformermemberStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.Positions, [this](const Position& p) {
        const bool isInReach =
            !_avalibleRect || _avalibleRect->Contains(_puzzlesGroup->ToWorld().Point(Vec2{p.x, p.y}));
        return isInReach && p.angle >= 0 && p.angle < 4;
    });
}

void MmgOrganizationformermemberStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    Pick(-1);
    for (std::size_t i = 0; i < _puzzles.size(); ++i) {
        const bool isPlaced = state.Slots[i];
        const Position& place = state.Positions[i];
        SceneObject& puzzle = _puzzles[i]->Object();
        puzzle.SetParent((isPlaced ? _puzzlesInPlaceGroup : _puzzlesGroup).Get());
        if (isPlaced)
            PutOn(puzzle, _targets[i]->Object());
        else
            puzzle.SetLocalPosition(Vec2{place.x, place.y});
        _puzzles[i]->SetTurns(isPlaced ? 0 : place.angle);
        _puzzles[i]->SetClickable(!isPlaced);
    }
}

bool MmgOrganizationformermemberStage::CheckWin() { return std::ranges::count(_state.Slots, false) == 0; }

// ---- play

void MmgOrganizationformermemberStage::Tap(int piece) {
    Pick(piece);
    _puzzles[piece]->Object().SetAsLastSibling();
    _startDragSfx.PlayRandomClip();
}

void MmgOrganizationformermemberStage::Pick(int piece) {
    _current = piece;
    for (int i = 0; i < static_cast<int>(_puzzles.size()); ++i) _puzzles[i]->SetPicked(i == piece);
}

bool MmgOrganizationformermemberStage::IsRight(int piece) const {
    return _puzzles[piece]->Turns() == 0 && _targets[piece]->Bounds().Contains(_puzzles[piece]->Object().Position());
}

void MmgOrganizationformermemberStage::Drop(int piece) {
    if (_avalibleRect && _rectToReturn && !_avalibleRect->Contains(Input::Get().Position())) return Play(Return(piece));
    if (IsRight(piece)) return Place(piece);
    _uncorrectSfx.PlayRandomClip();
    const Vec2 place = _puzzles[piece]->Object().LocalPosition();
    _state.Positions[piece] = {place.x, place.y, _puzzles[piece]->Turns()};
    RaiseStateUpdateEvent();
}

Routine MmgOrganizationformermemberStage::Return(int piece) {
    SceneObject& puzzle = _puzzles[piece]->Object();
    const Box area = _rectToReturn->WorldBox();
    const Vec2 place = puzzle.Position();
    _uncorrectSfx.PlayRandomClip();
    co_await Tween::Move(
        puzzle, Vec2{std::clamp(place.x, area.min.x, area.max.x), std::clamp(place.y, area.min.y, area.max.y)}, 0.2f)
        .TiedTo(Object());
    const Vec2 end = puzzle.LocalPosition();
    _state.Positions[piece] = {end.x, end.y, _puzzles[piece]->Turns()};
    RaiseStateUpdateEvent();
}

// As often and as fast as the player likes. It is saved with the next piece that is let go.
void MmgOrganizationformermemberStage::OnRotateBtnClick() {
    if (!IsActiveStage() || _current == -1) return;
    _rotateSfx.PlayRandomClip();
    _puzzles[_current]->TurnTo(_puzzles[_current]->Turns() + 1, 0.25f).TiedTo(Object());
    _state.Positions[_current].angle = _puzzles[_current]->Turns();
    StartRoutine(JudgeTurned(_current));
}

// It may have been waiting in its place for just that.
Routine MmgOrganizationformermemberStage::JudgeTurned(int piece) {
    co_await Seconds(0.25f);
    if (IsActiveStage() && !IsPlaced(piece) && !IsHeld(piece) && IsRight(piece)) Place(piece);
}

void MmgOrganizationformermemberStage::Place(int piece) {
    const bool isLast = std::ranges::count(_state.Slots, false) == 1;
    if (isLast)
        Play(SetCorrectPuzzle(piece));
    else
        StartRoutine(SetCorrectPuzzle(piece));  // meanwhile the next one can be taken
}

Routine MmgOrganizationformermemberStage::SetCorrectPuzzle(int piece) {
    Pick(-1);
    _correctDropSfx.PlayRandomClip();
    _puzzles[piece]->SetClickable(false);
    _state.Slots[piece] = true;
    _state.Positions[piece].angle = 0;
    RaiseStateUpdateEvent();
    _puzzles[piece]->TurnTo(0, 0.25f);
    co_await SendTo(_puzzles[piece]->Object(), _targets[piece]->Object(), 0.25f);
    _puzzles[piece]->Object().SetParent(_puzzlesInPlaceGroup.Get());
}

Routine MmgOrganizationformermemberStage::Skip(bool) {
    for (int i = 0; i < static_cast<int>(_puzzles.size()); ++i)
        if (!IsPlaced(i)) StartRoutine(SetCorrectPuzzle(i));
    co_await Seconds(0.5f);
    CompleteIfWon();
}

}  // namespace MG::Organizationformermember

REGISTER_COMPONENT(MG::Organizationformermember::MmgOrganizationformermemberPuzzle);
REGISTER_COMPONENT(MG::Organizationformermember::MmgOrganizationformermemberStage);
