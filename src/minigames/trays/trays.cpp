#include "minigames/trays/trays.h"

#include "core/drag_drop_help_methods.h"
#include "core/helpers.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <cmath>

namespace {

Box BoxOf(const MgCastleSchemeSlot& slot) {
    const auto* rect = slot.Object().Get<UiRect>();
    return rect ? rect->WorldBox() : slot.Object().Need<SpriteRenderer>().Bounds();
}

// The plan may lie askew.
bool Covers(const MgCastleSchemeSlot& slot, Vec2 place) {
    if (const auto* rect = slot.Object().Get<UiRect>()) return rect->Contains(place);
    const Box own = slot.Object().Need<SpriteRenderer>().LocalBounds();
    return own.Contains(slot.Object().ToWorld().InversePoint(place));
}

}  // namespace

// ---- trays

void MgCastleSchemePiece::SetAddState(bool state) { ShowIfSet(_add, {}, state); }
float MgCastleSchemePiece::AddWidth() const { return SizeOf(_add ? *_add : Object()).x; }

// ---- the state

void MgCastleSchemeStage::Init() {
    for (const PieceGroup& group : _pieceGroups)
        group._piece->OnDragStart.Add(this, &MgCastleSchemeStage::CheckStartDrag);
}

MgCastleSchemeState MgCastleSchemeStage::GetDefaultState() {
    State state;
    for (const PieceGroup& group : _pieceGroups) state.PieceInfos.push_back({group._startSlotId, group._correctSlotId});
    return state;
}

MgCastleSchemeState MgCastleSchemeStage::GetSolvedState() const {
    State state = _state;
    for (PieceInfo& piece : state.PieceInfos) piece.CurrentId = piece.CorrectSlotId;
    return state;
}

bool MgCastleSchemeStage::IsValid(const State& state) const {
    std::vector<int> slots;
    for (const PieceInfo& piece : state.PieceInfos) slots.push_back(piece.CurrentId);
    return IsArrangement(slots, static_cast<int>(_slots.size()));
}

void MgCastleSchemeStage::UpdateState(const State& state) {
    PutBack();
    for (std::size_t i = 0; i < _pieceGroups.size(); ++i) {
        SceneObject& tray = _pieceGroups[i]._piece->Object();
        PutOn(tray, PlaceLeaningOn(_slots[state.PieceInfos[i].CurrentId]->Object(), tray));
    }
}

bool MgCastleSchemeStage::CheckWin() {
    return std::all_of(_state.PieceInfos.begin(), _state.PieceInfos.end(),
                       [](const PieceInfo& piece) { return piece.CurrentId == piece.CorrectSlotId; });
}

// ---- play

void MgCastleSchemeStage::PutBack() {
    _currentPiece = nullptr;
    for (const PieceGroup& group : _pieceGroups) group._piece->SetAddState(false);
}

// From here on the next release of the pointer tells which way it goes.
void MgCastleSchemeStage::CheckStartDrag(MgCastleSchemePiece& piece) {
    if (!IsActiveStage() || _currentPiece) return;
    _currentPiece = piece;
    _startPosition = Helpers::GetMouseWorldPosition2D();
    piece.SetAddState(true);
    PlayIfSet(_firstClick);
    StartRoutine(
        DragDropHelpMethods::DragCoroutine([](DRAGTYPE) {}, [this](DRAGTYPE) { EndDrag(); }, DRAGTYPE::REALDRAG));
}

void MgCastleSchemeStage::EndDrag() {
    if (!IsActiveStage() || !_currentPiece) return;
    int piece = 0;
    while (_pieceGroups[piece]._piece != _currentPiece) ++piece;
    const Affine& plan = _slots[_state.PieceInfos[piece].CurrentId]->Object().ToWorld();
    const Vec2 pointer = Helpers::GetMouseWorldPosition2D();
    const Vec2 flick = plan.InversePoint(pointer) - plan.InversePoint(_startPosition);
    const float reach = _currentPiece->AddWidth() / 2;
    PutBack();
    if (pointer.y < BoxOf(*_slots.back()).min.y) return;  // below the plan
    PlayIfSet(_secondClick);
    if (flick.Length() < reach)
        RaiseStateUpdateEvent();  // a mere press moves nothing
    else if (std::abs(flick.x) > std::abs(flick.y))
        Play(Slide(piece, {std::copysign(1.0f, flick.x), 0}));
    else
        Play(Slide(piece, {0, std::copysign(1.0f, flick.y)}));
}

int MgCastleSchemeStage::NextSlot(int slot, Vec2 way) const {
    constexpr float Beyond = 10;  // its edge
    const SceneObject& from = _slots[slot]->Object();
    const Vec2 step = (SizeOf(from) / 2 + Vec2{Beyond, Beyond}) * way;
    const Vec2 beyond = BoxOf(*_slots[slot]).Middle() + from.ToWorld().Direction(step);
    for (std::size_t i = 0; i < _slots.size(); ++i)
        if (Covers(*_slots[i], beyond)) return static_cast<int>(i);
    return -1;
}

// It is tried along all of the way, so that nothing is too thin for a quick tray. What it touches already doesn't stop
// it.
bool MgCastleSchemeStage::IsWalled(const MgCastleSchemePiece& piece, int from, int to) const {
    auto* shape = piece.Object().Get<Collider2D>();
    if (!shape) return false;
    SceneObject& tray = shape->Object();
    const Vec3 place = tray.Position(), start = _slots[from]->Object().Position();
    const Vec3 way = _slots[to]->Object().Position() - start;
    const auto touched = [&](float part) {
        tray.SetPosition(start + way * part);
        return Physics::Get().Overlapping(*shape);
    };
    const std::vector<Collider2D*> before = touched(0);
    const auto isWall = [&](Collider2D* other) {
        return !other->Object().Get<MgCastleSchemeSlot>() && !other->Object().Get<MgCastleSchemePiece>() &&
               std::ranges::find(before, other) == before.end();
    };
    constexpr int Steps = 8;
    bool isWalled = false;
    for (int i = 1; i <= Steps && !isWalled; ++i)
        isWalled = std::ranges::any_of(touched(static_cast<float>(i) / Steps), isWall);
    tray.SetPosition(place);
    return isWalled;
}

Routine MgCastleSchemeStage::Slide(int piece, Vec2 way) {
    const auto isFree = [this](int slot) {
        return slot != -1 && std::none_of(_state.PieceInfos.begin(), _state.PieceInfos.end(),
                                          [slot](const PieceInfo& other) { return other.CurrentId == slot; });
    };
    int slot = _state.PieceInfos[piece].CurrentId;
    for (int next = NextSlot(slot, way); isFree(next) && !IsWalled(*_pieceGroups[piece]._piece, slot, next);
         next = NextSlot(slot, way))
        slot = next;

    SceneObject& tray = _pieceGroups[piece]._piece->Object();
    const Vec2 place = _slots[slot]->Object().Position();
    const float speed = _pieceMovementSpeed * Object().Scale().y;
    co_await Tween::Move(tray, place, (place - Vec2(tray.Position())).Length() / speed)
        .Ease(Ease::Linear)
        .TiedTo(Object());
    _state.PieceInfos[piece].CurrentId = slot;
    RaiseStateUpdateEvent();
}

// Each goes straight to its bed.
Routine MgCastleSchemeStage::Skip(bool /*isChained*/) {
    PutBack();
    const State solved = GetSolvedState();
    for (std::size_t i = 0; i < _pieceGroups.size(); ++i) {
        SceneObject& tray = _pieceGroups[i]._piece->Object();
        ::Slide(tray, PlaceLeaningOn(_slots[solved.PieceInfos[i].CurrentId]->Object(), tray), TWEEN_TIME);
    }
    co_await Seconds(TWEEN_TIME);
    _state = solved;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

REGISTER_COMPONENT(MgCastleSchemePiece);
REGISTER_COMPONENT(MgCastleSchemeSlot);
REGISTER_COMPONENT(MgCastleSchemeStage);
