#include "minigames/snail_mail/snail_mail.h"

#include "core/own_size.h"
#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/in_front.h"
#include "kits/objects_of.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/pointer_input.h"

void MgFightwithkelpieHex::ChangeSprite(const Asset<Sprite>& sprite, float seconds) {
    if (_isWinHex) return;
    if (!_floor && !Object().Children().empty()) _floor = Object().Children().front();
    auto& picture = _floor->Need<Pictured>();
    if (seconds > 0 && picture.GetSprite() == sprite) return;
    picture.SetSprite(sprite);
    if (seconds > 0) Tween::Fade(OwnPicture(*_floor), 0, 0);
    Tween::Fade(OwnPicture(*_floor), 1, seconds);
}

void MgFightwithkelpieHex::SetOccupied(bool isOccupied, float seconds) {
    _isOccupied = isOccupied;
    if (!_isWinHex && !_keepsFloor) Tween::Fade(OwnPicture(*_floor), isOccupied ? 0 : 1, seconds);
}

// A picture of its own also shows that it is open.
void MgFightwithkelpieHex::SetOpen(bool isOpen, float seconds) {
    OpenPlace::SetOpen(isOpen, seconds);
    if (const Ref<Tintable> light = OwnPicture(Object())) Tween::Fade(light, isOpen ? 1 : 0, seconds);
    if (_isOccupied) SetInputStepMethods::SetInput(Object(), true);
}

// ---- the state

void MgFightwithkelpieStage::Init() {
    Gather(_movingObjects, _hexes);
    _presses = TellNumbers<MgFightwithkelpieHex, PointerEventsHandler>(_hexes, &PointerEventsHandler::OnMouseClick,
                                                                       [this](int hex) { OnHexClick(*_hexes[hex]); });
    for (const auto& snail : _movingObjects) SetInputStepMethods::SetInput(snail->Object(), true);
    std::vector<Ref<SceneObject>> sheets = ObjectsOf(_hexes);
    for (const auto& hex : _hexes)
        sheets.insert(sheets.end(), hex->Object().Children().begin(), hex->Object().Children().end());
    BringInFront(_movingObjects, sheets);
    for (const auto& filter : {_redFilter, _blackFilter}) LetPressesThrough(filter);
}

// Those whose colliders overlap. Some of them may be shut by that.
void MgFightwithkelpieStage::FindAdjacentHexes() {
    for (const auto& hex : _hexes) hex->Object().Need<Collider2D>().SetEnabled(true);
    for (const auto& hex : _hexes) {
        std::vector<int>& adjacent = _adjacentHexes.emplace_back();
        for (const Collider2D* other : Physics::Get().Overlapping(hex->Object().Need<Collider2D>()))
            if (const int index = IndexOf(_hexes, other->Object().Get<MgFightwithkelpieHex>()); index != -1)
                adjacent.push_back(index);
    }
}

MgFightwithkelpieState MgFightwithkelpieStage::GetDefaultState() {
    State state;
    for (const auto& hex : _hexes) state.SpriteIndexes.push_back(hex->CurrentSpriteIndex());
    for (const auto& object : _movingObjects) state.ObjectsPositions.push_back(IndexOf(_hexes, object->DefaultHex()));
    return state;
}

MgFightwithkelpieState MgFightwithkelpieStage::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _movingObjects.size(); ++i)
        state.ObjectsPositions[i] = IndexOf(_hexes, _movingObjects[i]->TargetHex());
    return state;
}

bool MgFightwithkelpieStage::IsValid(const State& state) const {
    for (const int colour : state.SpriteIndexes)
        if (colour < 0 || colour >= static_cast<int>(_changingSprites.size())) return false;
    return IsArrangement(state.ObjectsPositions, static_cast<int>(_hexes.size())) && state.MovesCounter >= 0;
}

void MgFightwithkelpieStage::ShowState(const State& state) {
    for (int i = 0; i < static_cast<int>(_hexes.size()); ++i) {
        _hexes[i]->ChangeSprite(_changingSprites[state.SpriteIndexes[i]], 0);
        _hexes[i]->SetOccupied(IndexOf(state.ObjectsPositions, i) != -1, 0);
    }
    for (std::size_t i = 0; i < _movingObjects.size(); ++i) {
        SceneObject& snail = _movingObjects[i]->Object();
        PutOn(snail, PlaceLeaningOn(_hexes[state.ObjectsPositions[i]]->Object(), snail));
        Tween::Scale(snail, OwnSize(snail), 0);
    }
    for (const auto& filter : {_redFilter, _blackFilter}) Tween::Fade(filter, 0, 0);
    MoveProgressBar(0);
}

bool MgFightwithkelpieStage::CheckWin() {
    return !IsUsedUp() && _state.ObjectsPositions == GetSolvedState().ObjectsPositions;
}

// ---- play

void MgFightwithkelpieStage::OnHexClick(MgFightwithkelpieHex& hex) {
    const int place = IndexOf(_hexes, &hex);
    if (const int snail = IndexOf(_state.ObjectsPositions, place); snail != -1)
        PressFigure(snail);
    else
        Press(place);
}

// The colliders are switched on after the stage.
Routine MgFightwithkelpieStage::Run() {
    if (!_adjacentHexes.empty()) co_return;
    co_await NextFrame();
    FindAdjacentHexes();
    RefreshTargets(0);
    if (IsLost()) Lose();
}

std::vector<int> MgFightwithkelpieStage::TargetsOf(int object) const {
    std::vector<int> hexes;
    if (_adjacentHexes.empty()) return hexes;
    for (const int hex : _adjacentHexes[_state.ObjectsPositions[object]])
        if (IndexOf(_state.ObjectsPositions, hex) == -1 &&
            _state.SpriteIndexes[hex] == _movingObjects[object]->CurrentSpriteIndex())
            hexes.push_back(hex);
    return hexes;
}

void MgFightwithkelpieStage::ShowPicked(int object, bool isPicked) {
    FigureStage::ShowPicked(object, isPicked);
    if (isPicked) PlayIfSet(_onSelectAudio);
    SceneObject& snail = _movingObjects[object]->Object();
    Tween::Scale(snail, OwnSize(snail) * (isPicked ? 1.15f : 1), 0.3f);
}

Routine MgFightwithkelpieStage::GoTo(int object, int hex) {
    const int from = _state.ObjectsPositions[object], trail = _movingObjects[object]->IndexOfSpriteLeftBehind();
    ++_state.MovesCounter;
    _state.ObjectsPositions[object] = hex;
    _hexes[from]->SetOccupied(false, 0.3f);
    _hexes[hex]->SetOccupied(true, 0.3f);
    if (!_hexes[from]->IsWinHex()) _state.SpriteIndexes[from] = trail;
    MoveProgressBar(0.3f);
    _hexes[from]->ChangeSprite(_changingSprites[trail], 0.3f);
    PlayIfSet(_onMoveAudio);
    SceneObject& snail = _movingObjects[object]->Object();
    co_await ::Slide(snail, PlaceLeaningOn(_hexes[hex]->Object(), snail), 0.3f).TiedTo(Object());
}

void MgFightwithkelpieStage::MoveProgressBar(float seconds) {
    const float used = static_cast<float>(_state.MovesCounter) / static_cast<float>(_numberOfMovesAllowed);
    FillTo(_redIndicator, used, seconds);
}

// ---- the end

void MgFightwithkelpieStage::Lose() {
    if (IsUsedUp())
        StartRoutine(Fail());
    else
        OnStageFailed();
}

// Whoever leaves meanwhile finds the new board.
Routine MgFightwithkelpieStage::Fail() {
    const InputLock::Token lock = InputLock::Get().Take(&_redFilter);
    _state = GetDefaultState();
    RaiseStateUpdateEvent();
    Tween::Fade(_redFilter, 1, 0.6f).TiedTo(Object());
    co_await Seconds(2.1f);
    co_await Tween::Fade(_blackFilter, 1, 0.6f).TiedTo(Object());
    UpdateState(_state);
    PlayIfSet(_onResetAudio);
    Tween::Fade(_blackFilter, 1, 0);
    co_await Tween::Fade(_blackFilter, 0, 0.3f).TiedTo(Object());
}

void MgFightwithkelpieStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible) PlayIfSet(_onResetAudio);
    FigureStage::SetVisibleForReset(isVisible, std::move(onComplete));
}

// The snails shrink, and come up where they belong.
Routine MgFightwithkelpieStage::Skip(bool /*isChained*/) {
    const auto scale = [this](float size, float seconds) {
        for (const auto& object : _movingObjects)
            Tween::Scale(object->Object(), OwnSize(object->Object()) * size, seconds).TiedTo(Object());
    };
    LetGo();
    scale(0, 0.3f);
    co_await Seconds(0.3f);
    ChangeTo(GetSolvedState());
    scale(0, 0);
    scale(1, 0.3f);
    co_await Seconds(1.2f);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgFightwithkelpieHex);
REGISTER_COMPONENT(MgFightwithkelpieMovingObject);
REGISTER_COMPONENT(MgFightwithkelpieStage);
