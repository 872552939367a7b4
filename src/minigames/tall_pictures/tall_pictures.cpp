#include "minigames/tall_pictures/tall_pictures.h"

#include "core/own_size.h"
#include "core/player_info.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/raw_image.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/objects_of.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/notes/big_universal_note_controller.h"

namespace MG::Kingdomhistory {

void MgKingdomhistoryObject::Init() {
    _movableObj = Object().Children().at(0);
    // An empty place is pressed, too, though there may be nothing to be seen of it.
    if (Object().Get<UiRect>() && !Object().Get<Graphic>()) Object().AddComponent<EmptyGraphic>();
}

void MgKingdomhistoryObject::SetRaycast(bool isOpen) { CanvasGroup::Of(Object()).SetBlocksRaycasts(isOpen); }

void MgKingdomhistoryObject::Highlight(float alpha, float seconds) {
    Tween::Fade(OwnPicture(*_movableObj->Children().at(0)), alpha, seconds).TiedTo(Object());
}

// ---- the state

void MgKingdomhistoryStage::Init() {
    for (const auto& place : _objectsPlaces) place->Init();
    using Place = PointerEventsHandler;
    Keep(_hears, TellNumbers(_objectsPlaces, &Place::OnMouseClick, [this](int place) { OnObjectClick(place); }));
    Keep(_hears, TellNumbers(_objectsPlaces, &Place::OnBeginMouseDrag, [this](int place) { OnObjectClick(place); }));
    Keep(_hears, TellNumbers(_objectsPlaces, &Place::OnEndMouseDrag, [this](int place) { Drop(place); }));
    Place& hand = Place::Of(*_placeHolder);
    _hears.push_back(hand.OnMouseDrag.Listen([this](Place&) { PullOut(); }));
    _hears.push_back(hand.OnEndMouseDrag.Listen([this](Place&) { HangUp(); }));
    const auto scroll = [this](int direction) {
        if (IsActiveStage()) Play(Scroll(direction));
    };
    if (_arrowUp) _hears.push_back(_arrowUp->OnClick.Listen([scroll] { scroll(-1); }));
    if (_arrowDown) _hears.push_back(_arrowDown->OnClick.Listen([scroll] { scroll(1); }));
}

State MgKingdomhistoryStage::GetDefaultState() {
    return {.ObjectsPositions = InOrder(_objectsPlaces.size()), .MovingBackPosition = _sectionAtReset};
}

State MgKingdomhistoryStage::GetSolvedState() const {
    State state{.MovingBackPosition = _state.MovingBackPosition};
    for (const auto& place : _winObjectsPlaces) state.ObjectsPositions.push_back(IndexOf(_objectsPlaces, place.Get()));
    return state;
}

bool MgKingdomhistoryStage::IsValid(const State& state) const {
    std::vector<int> objects = state.ObjectsPositions;
    const int empty = state.EmptyPlace;
    if ((empty == -1) != (state.ObjInPlaceholder == -1) || empty < -1 || empty >= Count()) return false;
    if (empty != -1) objects[empty] = state.ObjInPlaceholder;
    return IsArrangement(objects) && state.MovingBackPosition >= 0 && state.MovingBackPosition < Sections();
}

bool MgKingdomhistoryStage::IsRight(int place) const {
    return !IsEmpty(place) && _objectsPlaces[_state.ObjectsPositions[place]] == _winObjectsPlaces[place];
}

bool MgKingdomhistoryStage::CheckWin() {
    for (int i = 0; i < Count(); ++i)
        if (!IsRight(i)) return false;
    return true;
}

static void Hang(SceneObject& object, SceneObject& place) {
    const Vec3 size = OwnSize(object);
    object.SetParent(&place);
    object.SetLocalPosition({});
    object.SetLocalScale(size);
    if (place.Get<MgKingdomhistoryObject>()) object.SetSiblingIndex(0);  // below a glass that the place may have
}

void MgKingdomhistoryStage::UpdateState(const State& state) {
    _sectionAtReset = 0;
    Appear(_placeHolder);
    if (_movingBack) Appear(_movingBack)->SetLocalPosition(_movingBackCoordinates[state.MovingBackPosition]);
    ShowSection(0);
    for (int i = 0; i < Count(); ++i) {
        _objectsPlaces[i]->SetRaycast(!IsRight(i));
        if (IsEmpty(i)) continue;
        MgKingdomhistoryObject& object = *_objectsPlaces[state.ObjectsPositions[i]];
        object.Highlight(IsRight(i) ? 0 : 1, 0);
        Hang(object.MovableObj(), _objectsPlaces[i]->Object());
    }
    if (state.ObjInPlaceholder != -1) {
        MgKingdomhistoryObject& held = *_objectsPlaces[state.ObjInPlaceholder];
        held.Highlight(0, 0);
        Hang(held.MovableObj(), *_placeHolder);
    }
    UpdateCounter();
    HandleButtonsInput();
}

void MgKingdomhistoryStage::ShowSection(float seconds) {
    for (int i = 0; i < std::ssize(_dotsHighlighters); ++i)
        FadeLight(_dotsHighlighters[i], i == _state.MovingBackPosition, seconds);
}

void MgKingdomhistoryStage::UpdateCounter() {
    if (!_counter) return;
    int right = 0, all = 0;
    for (int i = 0; i < Count(); ++i) {
        if (_indexOfBackPositions[i] != _state.MovingBackPosition) continue;
        ++all;
        right += IsRight(i) ? 1 : 0;
    }
    Appear(_counter)->SetText(std::to_string(right) + "/" + std::to_string(all));
}

void MgKingdomhistoryStage::HandleButtonsInput() {
    if (_arrowUp) Appear(_arrowUp)->SetInteractable(_state.MovingBackPosition > 0 && !CheckWin());
    if (_arrowDown) Appear(_arrowDown)->SetInteractable(_state.MovingBackPosition < Sections() - 1 && !CheckWin());
}

// ---- play

void MgKingdomhistoryStage::OnObjectClick(int place) {
    if (IsActiveStage() && !IsRight(place)) Play(Move(place));
}

int MgKingdomhistoryStage::PlaceUnderPointer() const {
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position(), [this](const SceneObject& object) {
        return std::ranges::any_of(_objectsPlaces, [&](const auto& place) { return object.IsWithin(place->Object()); });
    });
    for (int i = 0; hit && i < Count(); ++i)
        if (hit->IsWithin(_objectsPlaces[i]->Object())) return i;
    return -1;
}

// It has been taken along by then.
void MgKingdomhistoryStage::Drop(int place) {
    const int onto = PlaceUnderPointer();
    if (onto != -1 && onto != place) StartRoutine(Trade(place, onto));
}

// Whoever hung there goes to where the first one comes from.
Routine MgKingdomhistoryStage::Trade(int from, int onto) {
    for (const int place : {onto, from}) {
        co_await Until([this] { return !IsBusy(); });
        if (_state.ObjInPlaceholder != -1) OnObjectClick(place);
    }
}

// What is in the hand can be pulled out of it, too.
void MgKingdomhistoryStage::PullOut() {
    if (!IsActiveStage() || _state.ObjInPlaceholder == -1) return;
    SceneObject& held = _objectsPlaces[_state.ObjInPlaceholder]->MovableObj();
    if (!_pulledOut) _pulledOut.emplace(held);
    held.SetPosition(Input::Get().Position());
}

void MgKingdomhistoryStage::HangUp() {
    if (!_pulledOut) return;
    _pulledOut.reset();
    const int place = PlaceUnderPointer();
    if (place != -1 && !IsRight(place)) return OnObjectClick(place);
    Tween::MoveLocal(_objectsPlaces[_state.ObjInPlaceholder]->MovableObj(), {}, TWEEN_TIME).TiedTo(Object());
}

void MgKingdomhistoryStage::PutBack() {
    if (!_pulledOut) return;
    _pulledOut.reset();
    _objectsPlaces[_state.ObjInPlaceholder]->MovableObj().SetLocalPosition({});
}

// What hangs there comes into the hand, and what was in the hand hangs there.
Routine MgKingdomhistoryStage::Move(int place) {
    constexpr float Glow = 0.3f;
    const int held = _state.ObjInPlaceholder, taken = IsEmpty(place) ? -1 : _state.ObjectsPositions[place];
    if (held == -1) _state.EmptyPlace = place;
    if (held != -1) _state.ObjectsPositions[place] = held;
    if (taken == -1) _state.EmptyPlace = -1;
    _state.ObjInPlaceholder = taken;
    RaiseStateUpdateEvent();

    PlayIfSet(_moveObjectsAudio);
    _objectsPlaces[place]->SetRaycast(!IsRight(place));
    Tween last;
    if (taken != -1) {
        _objectsPlaces[taken]->Highlight(0, Glow);
        SceneObject& object = _objectsPlaces[taken]->MovableObj();
        object.SetParent(_placeHolder.Get());
        Tween::Scale(object, OwnSize(object), TWEEN_TIME).TiedTo(Object());
        last = Tween::MoveLocal(object, {}, TWEEN_TIME).TiedTo(Object());
    }
    if (held != -1) {
        SceneObject& object = _objectsPlaces[held]->MovableObj();
        _objectsPlaces[held]->Highlight(IsRight(place) ? 0 : 1, Glow);
        const SceneObject& goal = _objectsPlaces[place]->Object();
        Tween::Scale(object, OwnSize(object) * (goal.Scale().x / _placeHolder->Scale().x), TWEEN_TIME).TiedTo(Object());
        last = Tween::Move(object, goal.Position(), TWEEN_TIME).TiedTo(Object());
    }
    co_await last;
    if (held != -1) Hang(_objectsPlaces[held]->MovableObj(), _objectsPlaces[place]->Object());
    if (IsRight(place)) PlayIfSet(_correctPlaceAudio);
    UpdateCounter();
}

Routine MgKingdomhistoryStage::Scroll(int direction) {
    _state.MovingBackPosition += direction;
    RaiseStateUpdateEvent();
    ShowSection(TWEEN_TIME);
    PlayIfSet(direction < 0 ? _arrowUpAudio : _arrowDownAudio);
    co_await Tween::MoveLocal(_movingBack, _movingBackCoordinates[_state.MovingBackPosition], TWEEN_TIME)
        .TiedTo(Object());
    UpdateCounter();
    HandleButtonsInput();
}

// ---- resets and skips

static void CloseOpenNote() {
    if (!PlayerInfo::Instance) return;
    if (const auto note = PlayerInfo::Instance->ActiveNote) note->CloseNote();
}

void MgKingdomhistoryStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!isVisible) {
        CloseOpenNote();
        _sectionAtReset = _state.MovingBackPosition;
    }
    Shell::SetVisibleForReset(isVisible, std::move(onComplete));
}

Fading::Pieces MgKingdomhistoryStage::FadingPieces() const {
    Fading::Pieces pieces = ObjectsOf(_objectsPlaces);
    pieces.push_back(_placeHolder);
    return pieces;
}

Routine MgKingdomhistoryStage::Skip(bool /*isChained*/) {
    CloseOpenNote();
    _wasSkipped = true;
    return ShowSolved();
}

// Whoever has skipped it is shown all of it, from the top to the bottom, and finds it there later.
void MgKingdomhistoryStage::Complete() {
    if (_wasSkipped) {
        const int seen = std::exchange(_state.MovingBackPosition, Sections() - 1);
        RaiseStateUpdateEvent();
        _state.MovingBackPosition = seen;
    }
    Shell::Complete();
}

Routine MgKingdomhistoryStage::Farewell() {
    constexpr float Look = 2.5f;
    if (!std::exchange(_wasSkipped, false)) co_return;
    while (_state.MovingBackPosition > 0) co_await Scroll(-1);
    co_await Seconds(Look);
    while (_state.MovingBackPosition < Sections() - 1) {
        co_await Scroll(1);
        co_await Seconds(Look - TWEEN_TIME);
    }
}

}  // namespace MG::Kingdomhistory

REGISTER_COMPONENT(MG::Kingdomhistory::MgKingdomhistoryObject);
REGISTER_COMPONENT(MG::Kingdomhistory::MgKingdomhistoryStage);
