#include "minigames/hedges/hedges.h"

#include "core/sound/audio_system.h"
#include "engine/animation/animator.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace MG::Escape {

namespace {

Routine PlayToItsEnd(Ref<SceneObject> object, std::string animation) {
    if (animation.empty()) co_return;
    co_await Seconds(Act(*object, animation));
    if (auto* animator = object->Get<Animator>()) animator->SetEnabled(false);  // the next time it begins anew
}

}  // namespace

// ---- the maze

void EventCell::SetInteracted() {
    if (!_sprite) return;
    Appear(ObjectWith(*_sprite));
    _sprite->SetColor({1, 1, 1, 1});  // or only looked like the hedge
}

Routine EventCell::PlayAnimation() {
    if (!_animationName.empty()) PlayIfSet(_triggerSound);
    return PlayToItsEnd(Object(), _animationName);
}

std::vector<SceneObject*> EscapeScheme::Generate() {
    std::vector<SceneObject*> things = LayOut();
    for (SceneObject* trap : things) _traps.emplace_back(trap ? trap->Get<EventCell>() : nullptr);
    return things;
}

bool EscapeScheme::IsOpen(Cell cell) const { return At(cell) != '#' && At(cell) != ' '; }

bool EscapeScheme::HasSideOpening(Cell cell, Cell way) const {
    return IsOpen(cell + Cell{way.row, way.column}) || IsOpen(cell + Cell{-way.row, -way.column});
}

void Counter::SetCurrent(int num) { Appear(_text)->SetText(std::to_string(num)); }
Routine Counter::PlayAnimation() { return PlayToItsEnd(Object(), _loseAnimationName); }

// ---- the walker

void FigurineController::Init() {
    _buttons = {_moveUp, _moveDown, _moveLeft, _moveRight};
    _presses = TellNumbers<DirectionButton>(_buttons, &DirectionButton::OnMouseClick,
                                            [this](int direction) { MoveObject(direction); });
}

void FigurineController::ShowAvalibleDirection(const std::vector<int>& directions, float seconds) {
    for (int i = 0; i < static_cast<int>(_buttons.size()); ++i)
        if (_buttons[i])  // he may have none for a way that nobody needs
            _buttons[i]->SetVisible(std::find(directions.begin(), directions.end(), i) != directions.end(), seconds);
}

void FigurineController::Stand(Direction side) {
    if (_spritesTransform) {
        _spritesTransform->SetActive(true);
        if (HasTurned(side)) _spritesTransform->SetLocalAngle(AngleOf(side));
    }
    Show(1);
}

void FigurineController::TurnTo(Direction side) {
    if (_spritesTransform && HasTurned(side)) Tween::TurnLocal(_spritesTransform, AngleOf(side), 0.3f).TiedTo(Object());
}

Tween FigurineController::SetVisible(bool isVisible) {
    ShowAvalibleDirection({}, 0.5f);
    if (isVisible) Show(0);
    Sequence fade;
    for (const auto& sprite : _sprites) fade.Insert(0, Tween::Fade(sprite, isVisible ? 1 : 0, 0.5f));
    return fade.TiedTo(Object());
}

void FigurineController::Show(float alpha) {
    for (const auto& sprite : _sprites) {
        Appear(ObjectWith(*sprite));
        sprite->SetColor(sprite->GetColor().WithAlpha(alpha));
    }
}

// ---- the state

void EscapeController::Init() {
    if (!_cellsInfo.empty()) {
        _map = Object().AddComponent<EscapeScheme>();
        _map->TakeCells(_cellsInfo, [this](Cell cell, const SceneObject& object) {
            const auto* event = object.Get<EventCell>();
            if (event && event->Type() == CellType::trap) return 'x';
            return cell == _player->Start() ? 'S' : cell == _player->WinCell() ? 'W' : '.';
        });
    }
    for (const SceneObject* cell : _map->Generate())
        if (cell) LieAbove(_player->Object(), *cell);
    _player->Init();
    _player->MoveObject.Add(this, &EscapeController::Press);
}

// Whatever trap was met is known from then on.
State EscapeController::GetDefaultState() {
    const Cell start = _map->Find('S');
    State state = _state;
    state.FigurineInfo = {start.column, start.row, static_cast<int>(_player->StartDirection()),
                          _counter ? _counter->Start() : 0};
    return state;
}

bool EscapeController::IsValid(const State& state) const {
    const auto& [column, row, direction, movesLeft] = state.FigurineInfo;
    return _map->IsOpen({column, row}) && direction >= 0 && direction < std::ssize(AllDirections) && movesLeft >= 0 &&
           (!_counter || movesLeft <= _counter->Start()) &&
           state.InteractedTrapX.size() == state.InteractedTrapY.size();
}

void EscapeController::UpdateState(const State& state) {
    Appear(_map);
    Appear(_player)->Object().SetLocalPosition(_map->PlaceOf(Position(), _player->Object()));
    _player->Stand(static_cast<Direction>(state.FigurineInfo[2]));
    ShowKnownTraps();
    if (_counter) Appear(_counter)->SetCurrent(state.FigurineInfo[3]);
    RefreshTargets(0);
}

void EscapeController::ShowKnownTraps() {
    for (std::size_t i = 0; i < _state.InteractedTrapX.size(); ++i)
        if (EventCell* trap = _map->TrapAt({_state.InteractedTrapX[i], _state.InteractedTrapY[i]}))
            trap->SetInteracted();
}

bool EscapeController::HasFailed() const {
    return _map->TypeAt(Position()) == CellType::trap || (_counter && _state.FigurineInfo[3] == 0);
}

// ---- play

std::vector<int> EscapeController::FindTargets() const {
    return _map->At(Position()) == 'W' || HasFailed() ? std::vector<int>() : WaysFrom(Position());
}

std::vector<int> EscapeController::WaysFrom(Cell cell) const {
    std::vector<int> directions;
    for (const Direction direction : AllDirections)
        if (_map->IsOpen(cell + StepOf(direction))) directions.push_back(static_cast<int>(direction));
    return directions;
}

void EscapeController::ShowTargets(const std::vector<int>& directions, float seconds) {
    _player->ShowAvalibleDirection(directions, seconds);
}

// The next place with a side opening or a trap, or the last one before a hedge.
Cell EscapeController::EndOf(Cell from, Cell way) const {
    Cell end = from + way;
    while (_map->IsOpen(end + way) && _map->TypeAt(end) != CellType::trap && !_map->HasSideOpening(end, way))
        end = end + way;
    return end;
}

Routine EscapeController::GoTo(int direction) {
    const Direction side = static_cast<Direction>(direction);
    const Cell end = EndOf(Position(), StepOf(side));
    const int left = _counter ? _state.FigurineInfo[3] - 1 : 0;
    PlayIfSet(_figurineSlideSound);
    _player->ShowAvalibleDirection(WaysFrom(end), 0.5f);
    _player->TurnTo(side);
    if (_counter) _counter->SetCurrent(left);
    co_await Tween::MoveLocal(_player->Object(), _map->PlaceOf(end, _player->Object()), 1).Snapping().TiedTo(Object());
    AudioSystem::StopEffect(_figurineSlideSound);

    _state.FigurineInfo = {end.column, end.row, direction, left};
    if (_map->TypeAt(end) == CellType::trap && _map->IsOpen(end + StepOf(side))) {
        _state.InteractedTrapX.push_back(end.column);  // one at the end of a path is never found out
        _state.InteractedTrapY.push_back(end.row);
    }
}

void EscapeController::Lose() { StartRoutine(Fail()); }

Routine EscapeController::Fail() {
    const InputLock::Token lock = InputLock::Get().Take(&_onFailSteps);
    if (EventCell* trap = _map->TrapAt(Position())) {
        _player->SetVisible(false);
        ShowKnownTraps();  // one sees what it was
        co_await trap->PlayAnimation();
    } else {
        co_await _counter->PlayAnimation();
    }
    co_await RunSteps(_onFailSteps);
    OnStageFailed();
}

void EscapeController::SetVisibleForReset(bool isVisible, Callback onComplete) {
    _player->SetVisible(isVisible).OnComplete([this, isVisible, onComplete = std::move(onComplete)] {
        if (isVisible) RefreshTargets(0.5f);
        onComplete();
    });
}

Routine EscapeController::Skip(bool /*isChained*/) {
    co_await _player->SetVisible(false);
    const Cell out = _map->Find('W');
    _state.FigurineInfo[0] = out.column;
    _state.FigurineInfo[1] = out.row;
    RaiseStateUpdateEvent();
    UpdateState(_state);
    co_await _player->SetVisible(true);
    CompleteIfWon();
}

}  // namespace MG::Escape

REGISTER_COMPONENT(MG::Escape::EventCell);
REGISTER_COMPONENT(MG::Escape::EscapeScheme);
REGISTER_COMPONENT(MG::Escape::Counter);
REGISTER_COMPONENT(MG::Escape::FigurineController);
REGISTER_COMPONENT(MG::Escape::EscapeController);
