#include "minigames/trays/trays.h"

#include "core/drag_drop_help_methods.h"
#include "core/helpers.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/in_front.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <cmath>

namespace {

Box BoxOf(const SceneObject& slot) {  // in its own measure
    const auto* rect = slot.Get<UiRect>();
    return rect ? rect->LocalBox() : slot.Need<SpriteRenderer>().LocalBounds();
}

Vec2 Turned(Vec2 way, float degrees) { return Affine::FromPlace({}, degrees, {1, 1}).Direction(way); }

}  // namespace

// ---- trays

void MgCastleSchemePiece::SetAddState(bool state) { ShowIfSet(_add, {}, state); }
float MgCastleSchemePiece::AddWidth() const { return SizeOf(_add ? *_add : Object()).x; }

// ---- the state

void MgCastleSchemeStage::Init() {
    std::vector<Ref<MgCastleSchemePiece>> pieces;
    for (const PieceGroup& group : _pieceGroups) {
        group._piece->OnDragStart.Add(this, &MgCastleSchemeStage::CheckStartDrag);
        pieces.push_back(group._piece);
    }
    BringInFront(pieces, _slots);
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
        SceneObject& tray = Appear(_pieceGroups[i]._piece)->Object();  // it would be in the way, seen or not
        PutOn(tray, PlaceLeaningOn(_slots[state.PieceInfos[i].CurrentId]->Object(), tray));
    }
}

bool MgCastleSchemeStage::CheckWin() {
    return std::all_of(_state.PieceInfos.begin(), _state.PieceInfos.end(),
                       [](const PieceInfo& piece) { return piece.CurrentId == piece.CorrectSlotId; });
}

// Trays that lie beside the plan would be seen to jump.
Fading::Pieces MgCastleSchemeStage::FadingPieces() const {
    if (!_slotsGroup) return {};
    Fading::Pieces pieces{_slotsGroup};
    for (const PieceGroup& group : _pieceGroups)
        if (!group._piece->Object().IsWithin(*_slotsGroup)) pieces.emplace_back(group._piece->Object());
    return pieces;
}

// ---- play

void MgCastleSchemeStage::PutBack() {
    _currentPiece = nullptr;
    for (const PieceGroup& group : _pieceGroups) group._piece->SetAddState(false);
}

// From here on the next release of the pointer tells which way it goes. A press on another tray may do that, but a
// flick is meant for the one where it begins.
void MgCastleSchemeStage::CheckStartDrag(MgCastleSchemePiece& piece) {
    const bool isWaitedFor = _currentPiece.Get() != nullptr;
    if (!IsActiveStage() || (isWaitedFor && !Pointer::IsDrag(piece.PressedAt(), Input::Get().Position()))) return;
    if (isWaitedFor) _currentPiece->SetAddState(false);
    _currentPiece = piece;
    _startPosition = piece.PressedAt();
    piece.SetAddState(true);
    PlayIfSet(_firstClick);
    if (isWaitedFor) return;
    StartRoutine(
        DragDropHelpMethods::DragCoroutine([](DRAGTYPE) {}, [this](DRAGTYPE) { EndDrag(); }, DRAGTYPE::REALDRAG));
}

void MgCastleSchemeStage::EndDrag() {
    if (!IsActiveStage() || !_currentPiece) return;
    int piece = 0;
    while (_pieceGroups[piece]._piece != _currentPiece) ++piece;
    const Vec2 pointer = Helpers::GetMouseWorldPosition2D();
    const SceneObject& last = _slots.back()->Object();
    const float lean = last.Parent() ? last.Parent()->Angle() : 0;  // of the plan
    const Vec2 flick = Turned(pointer - _startPosition, -lean);
    const float reach = _currentPiece->AddWidth() / 2;
    PutBack();
    if (Turned(pointer - last.Position(), -lean).y < BoxOf(last).min.y * last.Scale().y) return;  // below the plan
    PlayIfSet(_secondClick);
    if (flick.Length() < reach)
        RaiseStateUpdateEvent();  // a mere press moves nothing
    else if (std::abs(flick.x) > std::abs(flick.y))
        Play(Slide(piece, Turned({std::copysign(1.0f, flick.x), 0}, lean)));
    else
        Play(Slide(piece, Turned({0, std::copysign(1.0f, flick.y)}, lean)));
}

int MgCastleSchemeStage::NextSlot(int slot, Vec2 way) const {
    constexpr float Beyond = 10;  // its edge
    const SceneObject& from = _slots[slot]->Object();
    const Box box = BoxOf(from);
    const Vec2 edge = box.Middle() + box.Size() * Turned(way, -from.Angle()) / 2;
    const Vec2 beyond = from.ToWorld().Point(edge) + way * Beyond * Object().Scale().y;
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        const SceneObject& other = _slots[i]->Object();
        if (BoxOf(other).Contains(other.ToWorld().InversePoint(beyond))) return static_cast<int>(i);
    }
    return -1;
}

// Tried all along the way, so that nothing is too thin for a quick tray. What it touches already doesn't stop it.
bool MgCastleSchemeStage::IsWalled(const MgCastleSchemePiece& piece, int from, int to) const {
    SceneObject& tray = piece.Object();
    const auto* shape = tray.Get<Collider2D>();
    if (!shape) return false;
    const Vec3 place = tray.Position();
    const Vec2 start = _slots[from]->Object().Position(), way = Vec2(_slots[to]->Object().Position()) - start;
    const auto touchedAfter = [&](float part) {
        tray.SetPosition({start + way * part, place.z});
        return Physics::Get().Overlapping(*shape);
    };
    const std::vector<Collider2D*> before = touchedAfter(0);
    const auto isWall = [&](const Collider2D* other) {
        return !other->Object().Get<MgCastleSchemeSlot>() && !other->Object().Get<MgCastleSchemePiece>() &&
               std::ranges::find(before, other) == before.end();
    };
    constexpr int Steps = 16;
    bool isWalled = false;
    for (int i = 1; i <= Steps && !isWalled; ++i)
        isWalled = std::ranges::any_of(touchedAfter(static_cast<float>(i) / Steps), isWall);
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
