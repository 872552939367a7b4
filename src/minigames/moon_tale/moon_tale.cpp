#include "minigames/moon_tale/moon_tale.h"

#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/close_up.h"
#include "kits/in_front.h"
#include "kits/pictures.h"

namespace MG::Paulsstory {

// ---- a piece

void MgPaulsstoryPuzzle::StayInside() {
    const Vec2 pointer = DragDropHelpMethods::GetPointerPosition();
    if (!_avalibleRect || _avalibleRect->Contains(pointer)) return;
    Object().SetPosition(_avalibleRect->ClosestPoint(Object().Position()));
}

void MgPaulsstoryPuzzle::SetCarried(bool isCarried) {
    _isCarried = isCarried;
    if (isCarried) Focus(false);
}

void MgPaulsstoryPuzzle::Focus(bool isOn, float seconds) {
    if (_focusImage) FadeLight(_focusImage, isOn, seconds);
}

void MgPaulsstoryPuzzle::OnUpdate() {
    if (_isCarried && _rectForGrmBlock && !_rectForGrmBlock->Contains(DragDropHelpMethods::GetPointerPosition()))
        BaseDragNDrop::ForceDrop();
}

// ---- the state

void MgPaulsstoryStage::Init() {
    if (_StageCanvasGroup) _canvasGroup = _StageCanvasGroup;
    for (const auto& group : {_puzzlesGroup, _puzzlesInPlaceGroup}) Appear(ObjectOf(*group));
    for (const PuzzleData& data : _puzzlesData) {
        data.Puzzle->Init();
        data.Puzzle->Focus(false, 0);  // its light is only for the pointer
        data.Puzzle->SetId(static_cast<int>(_puzzles.size()));
        const Vec2 place = AuthoredWorld(Object()).InversePoint(data.Puzzle->Object().Position());
        _puzzlesDefaultPosition.push_back({place.x, place.y});
        data.Puzzle->Object().SetParent(&ObjectOf(*_puzzlesGroup));
        _puzzles.push_back(data.Puzzle);
        _targets.emplace_back(data.Puzzle->TargetCollider());
    }
    BringInFront(std::vector{_puzzlesGroup, _puzzlesInPlaceGroup}, _targets);
    Base::Init();
}

State MgPaulsstoryStage::GetDefaultState() {
    return {.Positions = _puzzlesDefaultPosition, .Slots = std::vector<bool>(_puzzles.size())};
}

State MgPaulsstoryStage::GetSolvedState() const {
    State state = _state;
    state.Slots.assign(state.Slots.size(), true);
    return state;
}

void MgPaulsstoryStage::SetPlaced(int piece, bool isPlaced) {
    _state.Slots[piece] = isPlaced;
    _state.Positions = _letGo;
}

bool MgPaulsstoryStage::IsOpen(int slot, int piece) const {
    return slot == piece && (!_isInChain || piece == CountPlaced());
}

void MgPaulsstoryStage::UpdateState(const State& state) {
    _letGo = state.Positions;
    Base::UpdateState(state);
    for (int i = 0; !_isInChain && i < static_cast<int>(_puzzles.size()); ++i)
        if (!IsPlaced(i)) _puzzles[i]->Object().SetPosition(AuthoredWorld(Object()).Point({_letGo[i].x, _letGo[i].y}));
    ShowGroups(0);
    ShowStory(0);
}

void MgPaulsstoryStage::Show(MgPaulsstoryPuzzle& piece, int slot) {
    piece.Object().SetParent(&ObjectOf(slot == -1 ? *_puzzlesGroup : *_puzzlesInPlaceGroup));
    piece.SetClickable(slot == -1);
    Base::Show(piece, slot);
}

void MgPaulsstoryStage::PutBack() {
    _state.Positions = _letGo;
    Base::PutBack();
}

void MgPaulsstoryStage::ShowGroups(float seconds) {
    const int count = CountPlaced();
    for (int i = 0; i < static_cast<int>(_inOrderAppearingCanvasGroups.size()); ++i)
        Tween::Fade(_inOrderAppearingCanvasGroups[i], i < count ? 1 : 0, seconds);
}

// What has been told so far, and in a chain who comes next.
void MgPaulsstoryStage::ShowStory(float seconds) {
    const int count = CountPlaced();
    for (int i = 0; i < static_cast<int>(_puzzlesData.size()); ++i) {
        const PuzzleData& data = _puzzlesData[i];
        if (data.OnDropAppearingCanvasGroup) Tween::Fade(data.OnDropAppearingCanvasGroup, IsPlaced(i) ? 1 : 0, seconds);
        if (data.IsHideOnCorrectDrop) Tween::Fade(OwnPicture(data.Puzzle->Object()), IsPlaced(i) ? 0 : 1, seconds);
        if (!_isInChain) continue;
        _targets[i]->Object().SetActive(i == count);
        if (!_isDisableNotCurrent) continue;
        const bool appears = i == count && !data.Puzzle->Object().IsActive();
        data.Puzzle->Object().SetActive(i <= count);
        if (!appears) continue;
        const Ref<Tintable> picture = OwnPicture(data.Puzzle->Object());
        Tween::Fade(picture, 0, 0);
        Tween::Fade(picture, 1, seconds);
    }
}

// ---- play

void MgPaulsstoryStage::OnTaken(MgPaulsstoryPuzzle& piece) {
    piece.SetCarried(true);
    PlayIfSet(_startDragSfx);
}

void MgPaulsstoryStage::OnDropped(MgPaulsstoryPuzzle& piece) {
    piece.SetCarried(false);
    PlayIfSet(_stopDragSfx);
}

Routine MgPaulsstoryStage::Settle(MgPaulsstoryPuzzle& piece, int slot) {
    if (slot != -1) ShowGroups(0.2f);
    if (slot != -1 || (piece.Returns() && piece.SnapsBack())) co_return co_await Base::Settle(piece, slot);
    if (!piece.Returns()) piece.StayInside();
    const Vec2 place = AuthoredWorld(Object()).InversePoint(piece.Object().Position());
    _letGo[piece.Id()] = {place.x, place.y};
}

Routine MgPaulsstoryStage::Skip(bool) {
    for (const auto& puzzle : _puzzles) Appear(puzzle);
    const RoutineHandle flight = StartRoutine(FlyToSolved(FlightTime()));
    ShowGroups(0.2f);
    ShowStory(FlightTime());
    co_await flight;
}

}  // namespace MG::Paulsstory

REGISTER_COMPONENT(MG::Paulsstory::MgPaulsstoryPuzzle);
REGISTER_COMPONENT(MG::Paulsstory::MgPaulsstoryStage);
