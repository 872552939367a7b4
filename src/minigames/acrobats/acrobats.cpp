#include "minigames/acrobats/acrobats.h"

#include "core/own_size.h"
#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "scenes/actions/pointer_input.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace MG::Organizationformermember {

// ---- a piece

void MmgOrganizationformermemberPuzzle::SetPicked(bool isPicked) {
    if (_focusImage && isPicked) Tween::Fade(_focusImage, 0, 0.2f);
    if (_pickedImage)
        Tween::Fade(_pickedImage, isPicked ? 1 : 0, 0.2f);
    else
        Swell(isPicked);
}

void MmgOrganizationformermemberPuzzle::Swell(bool isSwelling) {
    if (std::exchange(_isSwelling, isSwelling) == isSwelling) return;
    const Vec3 size = OwnSize(Object());
    _swelling.Kill();
    Object().SetLocalScale(size);
    if (isSwelling) _swelling = Tween::Scale(Object(), size * 1.15f, 0.3f).Endless(Loop::PingPong).TiedTo(Object());
}

void MmgOrganizationformermemberPuzzle::OnPointerEnter(const PointerEvent& event) {
    LoosePiece::OnPointerEnter(event);
    if (_focusImage) Tween::Fade(_focusImage, 1, 0.2f);
}

void MmgOrganizationformermemberPuzzle::OnPointerExit(const PointerEvent& event) {
    LoosePiece::OnPointerExit(event);
    if (_focusImage) Tween::Fade(_focusImage, 0, 0.2f);
}

void MmgOrganizationformermemberPuzzle::SetClickable(bool isClickable) {
    TakePresses(Object(), isClickable);
    for (const auto& light : {_focusImage, _pickedImage})
        if (light) SetInputStepMethods::SetInput(ObjectWith(*light), false);
}

// ---- the state

void MmgOrganizationformermemberStage::Init() {
    Base::Init();
    if (_stageCanvasGroup) _canvasGroup = _stageCanvasGroup;
    for (const auto& group : {_puzzlesGroup, _puzzlesInPlaceGroup}) Appear(group);
    _rotateBtn->OnClick.Add(this, &MmgOrganizationformermemberStage::OnRotateBtnClick);
    _backgroundBtn->OnClick.Add(this, &MmgOrganizationformermemberStage::OnBackgroundClick);
    _table = _backgroundBtn->Object().AddComponent<PressedTable>();
    for (std::size_t i = 0; i < _puzzles.size(); ++i) {
        SetInputStepMethods::SetInput(_targets[i]->Object(), false);  // a press there lays the piece down
        const Vec2 place = Home(_puzzles[i]->Object()).SeenFrom(_puzzlesGroup.Get()).position;
        _puzzlesDefaultPosition.push_back({place.x, place.y, i < _defaultAngles.size() ? _defaultAngles[i] : 0});
        _puzzles[i]->OnPointerExit({});  // its light is only for the pointer
    }
}

State MmgOrganizationformermemberStage::GetDefaultState() {
    return {.Positions = _puzzlesDefaultPosition, .Slots = std::vector<bool>(_puzzles.size())};
}

bool MmgOrganizationformermemberStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.Positions, [](const Position& place) {
        return std::isfinite(place.x) && std::isfinite(place.y) && place.angle >= 0 && place.angle < 4;
    });
}

void MmgOrganizationformermemberStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (const auto& group : {_puzzlesGroup, _puzzlesInPlaceGroup}) group->SetActive(true);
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
    }
    Pick(-1);
}

bool MmgOrganizationformermemberStage::CheckWin() { return std::ranges::count(_state.Slots, false) == 0; }

// ---- play

void MmgOrganizationformermemberStage::Tap(int piece) {
    _puzzles[piece]->Object().SetAsLastSibling();
    OnTaken(piece);
    _isOnlyTapped = true;
}

void MmgOrganizationformermemberStage::OnTaken(int piece) {
    _isOnlyTapped = false;
    _startDragSfx.PlayRandomClip();
    Pick(piece);
}

// Meanwhile no other one can be touched.
void MmgOrganizationformermemberStage::Pick(int piece) {
    _current = piece;
    for (int i = 0; i < static_cast<int>(_puzzles.size()); ++i) {
        _puzzles[i]->SetPicked(i == piece);
        _puzzles[i]->SetClickable(piece == -1 && !IsPlaced(i));
    }
}

// Saved with the next piece that is laid down.
void MmgOrganizationformermemberStage::OnRotateBtnClick() {
    if (IsActiveStage() && _current != -1) Play(Turn(_current));
}

Routine MmgOrganizationformermemberStage::Turn(int piece) {
    _rotateSfx.PlayRandomClip();
    co_await _puzzles[piece]->TurnTo(_puzzles[piece]->Turns() + 1, 0.25f).TiedTo(Object());
    _state.Positions[piece].angle = _puzzles[piece]->Turns();
}

// A piece that was brought there is laid down where it is. One that was only tapped goes to where the press is, for
// those who can't hold it, unless it only had to be turned.
void MmgOrganizationformermemberStage::OnBackgroundClick() {
    if (!IsActiveStage() || _current == -1) return;
    const Vec2 place = _table->place;
    if (_isOnlyTapped && !IsRight(_current) && !_puzzles[_current]->Covers(place))
        StartRoutine(BringTo(_current, place));
    else
        EndDrag(_current, false);
}

Routine MmgOrganizationformermemberStage::BringTo(int piece, Vec2 place) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Tween::Move(_puzzles[piece]->Object(), place, 0.25f).TiedTo(Object());
    EndDrag(piece, !MayFollowTo(piece, place));
}

bool MmgOrganizationformermemberStage::MayFollowTo(int, Vec2 pointer) const {
    return !_avalibleRect || _avalibleRect->Contains(pointer);
}

void MmgOrganizationformermemberStage::EndDrag(int piece, bool isForced) {
    Pick(-1);
    if (isForced && _rectToReturn) return Play(Return(piece));
    if (!isForced && IsRight(piece)) return Place(piece);
    _uncorrectSfx.PlayRandomClip();
    Keep(piece);
}

bool MmgOrganizationformermemberStage::IsRight(int piece) const {
    return _puzzles[piece]->Turns() == 0 && _targets[piece]->Bounds().Contains(_puzzles[piece]->Object().Position());
}

Routine MmgOrganizationformermemberStage::Return(int piece) {
    SceneObject& puzzle = _puzzles[piece]->Object();
    _uncorrectSfx.PlayRandomClip();
    co_await Tween::Move(puzzle, _rectToReturn->ClosestPoint(puzzle.Position()), 0.2f).TiedTo(Object());
    Keep(piece);
}

void MmgOrganizationformermemberStage::Keep(int piece) {
    const Vec2 place = _puzzles[piece]->Object().LocalPosition();
    _state.Positions[piece] = {place.x, place.y, _puzzles[piece]->Turns()};
    RaiseStateUpdateEvent();
}

void MmgOrganizationformermemberStage::Place(int piece) {
    const bool isLast = std::ranges::count(_state.Slots, false) == 1;
    if (isLast)
        Play(SetCorrectPuzzle(piece));
    else
        StartRoutine(SetCorrectPuzzle(piece));  // meanwhile the next one can be taken
}

Routine MmgOrganizationformermemberStage::SetCorrectPuzzle(int piece) {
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
    Pick(-1);
    for (int i = 0; i < static_cast<int>(_puzzles.size()); ++i)
        if (!IsPlaced(i)) StartRoutine(SetCorrectPuzzle(i));
    co_await Seconds(0.5f);
    CompleteIfWon();
}

}  // namespace MG::Organizationformermember

REGISTER_COMPONENT(MG::Organizationformermember::PressedTable);
REGISTER_COMPONENT(MG::Organizationformermember::MmgOrganizationformermemberPuzzle);
REGISTER_COMPONENT(MG::Organizationformermember::MmgOrganizationformermemberStage);
