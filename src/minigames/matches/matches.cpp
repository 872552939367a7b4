#include "minigames/matches/matches.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace MG::Sandstormghosts {

namespace {
constexpr float MoveDuration = 0.3f;
}

// ---- a box

void MgSandstormghostsHexagon::SetUsed(bool isUsed, const Color& color) {
    ShowIfSet(_stick, {}, true);  // the box is what is pressed
    TakePresses(Object(), !isUsed);
    OwnPicture(*_stick)->SetColor(color);
}

Tween MgSandstormghostsHexagon::AnimateColor(const Color& color, float duration) {
    return Tween::Tint(OwnPicture(*_stick), color, duration);
}

// ---- the state

void MgSandstormghostsStage::Init() {
    const auto press = [this](int hexagon) { Press(hexagon); };
    _presses = TellNumbers(_hexagons, &PointerEventsHandler::OnMouseClick, press);
    Keep(_presses, TellNumbers(_hexagons, &PointerEventsHandler::OnBeginMouseDrag, press));  // it knows the way
}

MgSandstormghostsState MgSandstormghostsStage::WithAll(bool isDone) const {
    return {{}, std::vector(_sticks.size(), isDone), std::vector(_hexagons.size(), isDone), 0};
}

bool MgSandstormghostsStage::IsValid(const State& state) const {
    return state.NumberOfRotations >= 0 && state.NumberOfRotations < TurnsInCircle();
}

void MgSandstormghostsStage::UpdateState(const State& state) {
    if (_flying) World::Get().Destroy(*_flying);
    Appear(_centerSticksParent);
    for (std::size_t i = 0; i < _sticks.size(); ++i) {
        ObjectWith(*_sticks[i]).SetActive(true);
        _sticks[i]->SetColor(state.SticksState[i] ? _centerStickColor : _usedStickColor);
    }
    for (std::size_t i = 0; i < _hexagons.size(); ++i) {
        _hexagons[i]->Object().SetLocalAngle(AngleAfter(state.NumberOfRotations));
        _hexagons[i]->SetUsed(state.HexagonsState[i], state.HexagonsState[i] ? _usedStickColor : _unusedStickColor);
    }
}

bool MgSandstormghostsStage::CheckWin() { return std::ranges::count(_state.SticksState, false) == 0; }

// Where matches may cover each other a mistake shows when all are used up, else as soon as none fits any more.
bool MgSandstormghostsStage::IsLost() {
    if (CheckWin()) return false;
    for (int i = 0; i < static_cast<int>(_hexagons.size()); ++i)
        if (!_state.HexagonsState[i] && MayLieIn(SlotFor(i))) return false;
    return true;
}

// ---- play

int MgSandstormghostsStage::SlotFor(int hexagon) const {
    return IndexOf(_types, _hexagons[hexagon]->GetCurrentType(_state.NumberOfRotations));
}

bool MgSandstormghostsStage::MayLieIn(int slot) const {
    return slot != -1 && (_isPossibleToOverlaySticks || !_state.SticksState[slot]);
}

void MgSandstormghostsStage::Press(int hexagon) {
    if (!IsActiveStage() || _state.HexagonsState[hexagon]) return;
    const int slot = SlotFor(hexagon);
    Play(MayLieIn(slot) ? Lay(hexagon, slot) : Refuse(hexagon, slot));
}

Routine MgSandstormghostsStage::Lay(int hexagon, int slot) {
    SceneObject& stick = _hexagons[hexagon]->Stick();
    _flying = Instantiate(stick, stick.Parent());
    _flying->SetParent(Appear(_centerSticksParent).Get());  // as large as it was, whatever the figure's size
    _hexagons[hexagon]->SetUsed(true, _usedStickColor);
    PlayIfSet(_rotateAudio);
    for (const auto& other : _hexagons)
        Tween::TurnLocal(other->Object(), AngleAfter(_state.NumberOfRotations + 1), MoveDuration).TiedTo(Object());
    Tween::Scale(_flying, ObjectWith(*_sticks[slot]).LocalScale(), MoveDuration).TiedTo(Object());
    const Place place = PlaceOn(ObjectWith(*_sticks[slot]), *_flying);
    co_await Tween::MoveLocal(_flying, place.position, MoveDuration).TiedTo(Object());

    _sticks[slot]->SetColor(_centerStickColor);
    _flying->SetAsLastSibling();
    ObjectWith(*_sticks[slot]).SetSiblingIndex(_flying->SiblingIndex() - 1);
    co_await Tween::Fade(OwnPicture(*_flying), 0, MoveDuration).TiedTo(Object());
    World::Get().Destroy(*_flying);
    _state.NumberOfRotations = (_state.NumberOfRotations + 1) % TurnsInCircle();
    _state.SticksState[slot] = true;
    _state.HexagonsState[hexagon] = true;
    RaiseStateUpdateEvent();
}

Routine MgSandstormghostsStage::Refuse(int hexagon, int slot) {
    RunSteps(_onWrongMoveSteps);
    if (slot != -1) Tween::Tint(_sticks[slot], _wrongChoiceColor, MoveDuration).TiedTo(Object());
    co_await _hexagons[hexagon]->AnimateColor(_wrongChoiceColor, MoveDuration).TiedTo(Object());
    if (slot != -1) Tween::Tint(_sticks[slot], _centerStickColor, MoveDuration).TiedTo(Object());
    co_await _hexagons[hexagon]->AnimateColor(_unusedStickColor, MoveDuration).TiedTo(Object());
}

void MgSandstormghostsStage::Judge() {
    if (IsLost())
        StartRoutine(Fail());
    else
        CompleteIfWon();
}

Routine MgSandstormghostsStage::Fail() {
    if (!_isPossibleToOverlaySticks) {
        co_await RunSteps(_onFailSteps);
    }
    OnStageFailed();
}

// ---- reset and skip

void MgSandstormghostsStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        onComplete();
    else
        StartRoutine(Clear(std::move(onComplete)));
}

Routine MgSandstormghostsStage::Clear(Callback onComplete) {
    PlayIfSet(_resetAudio);
    for (const auto& stick : _sticks) Tween::Tint(stick, _usedStickColor, MoveDuration).TiedTo(Object());
    for (const auto& hexagon : _hexagons) {
        hexagon->AnimateColor(_unusedStickColor, MoveDuration).TiedTo(Object());
        Tween::TurnLocal(hexagon->Object(), 0, MoveDuration).TiedTo(Object());
    }
    co_await Seconds(MoveDuration);
    onComplete();
}

Routine MgSandstormghostsStage::Skip(bool) {
    const int rotations = _state.NumberOfRotations;
    _state = WithAll(true);
    _state.NumberOfRotations = rotations;
    RaiseStateUpdateEvent();
    for (const auto& stick : _sticks) Tween::Tint(stick, _centerStickColor, MoveDuration).TiedTo(Object());
    for (const auto& hexagon : _hexagons) hexagon->AnimateColor(_usedStickColor, MoveDuration).TiedTo(Object());
    co_await Seconds(MoveDuration);
    UpdateState(_state);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgSandstormghostsHexagon);
REGISTER_COMPONENT(MgSandstormghostsStage);

}  // namespace MG::Sandstormghosts
