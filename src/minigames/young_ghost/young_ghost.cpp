#include "minigames/young_ghost/young_ghost.h"

#include "core/own_size.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/around.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <cmath>
#include <utility>

namespace MG::Basementlabyrinth {

void MgBasementlabyrinthScheme::Draw() {
    if (Scheme.empty()) return;
    DrawTable(static_cast<int>(Scheme.size()), static_cast<int>(Scheme[0].size()), [this](Cell cell) {
        const Position here{cell.column, cell.row};
        return here == Start ? 'S' : here == Finish ? 'F' : Scheme[cell.column][cell.row] ? '.' : '#';
    });
    Span(*TopLeftCorner, *BottomLeftCorner, *TopRightCorner);
}

// ---- who is on patrol

void MgBasementlabyrinthEnemy::Init(const DrawnBoard& board) {
    const auto towards = [](int from, int onto) { return (onto > from) - (onto < from); };
    for (std::size_t i = 0; i < _corners.size(); ++i) {
        const auto [column, row] = _corners[(i + 1) % _corners.size()];
        for (Cell cell{_corners[i][0], _corners[i][1]}; cell != Cell{column, row};
             cell = cell + Cell{towards(cell.column, column), towards(cell.row, row)})
            _way.push_back(board.PlaceOf(cell));
    }
    _reach = 0.62f * (_way[1] - _way[0]).Length();
}

Vec2 MgBasementlabyrinthEnemy::PlaceAt(float animTime) const {
    const float cells = animTime / _secondsForACell;
    const int cell = static_cast<int>(cells);
    const Vec2 from = _way[Around(_way, cell)], onto = _way[Around(_way, cell + 1)];
    return from + (onto - from) * (cells - std::floor(cells));
}

void MgBasementlabyrinthEnemy::Show(float animTime) {
    _animTime = animTime;
    _body->SetLocalPosition(PlaceAt(animTime));
    _light->SetLocalPosition(LightAt(animTime));
    const float way = _light->LocalPosition().x - _body->LocalPosition().x;
    if (std::abs(way) > 1) LookLeft(*_body, way < 0);
}

bool MgBasementlabyrinthEnemy::Touches(Vec2 place, float later) const {
    const float then = _animTime + later;
    return (PlaceAt(then) - place).Length() < _reach || (LightAt(then) - place).Length() < _reach;
}

bool MgBasementlabyrinthCharacter::Touches(const Collider2D* other) const {
    const auto* own = Object().Get<Collider2D>();
    return own && other && other->Touches(*own);
}

// ---- the state

void MgBasementlabyrinthStage::Init() {
    if (!_board) _board = Object().Need<MgBasementlabyrinthScheme>();
    for (const auto& walker : _walkers) walker->Init(*_board);
    for (int i = 0; i < static_cast<int>(_keysAndDoors.size()); ++i)
        if (const Cell cell = _board->Find(static_cast<char>('a' + i)); _board->Size().Contains(cell))
            _keysAndDoors[i].Key->SetLocalPosition(_board->PlaceOf(cell, *_keysAndDoors[i].Key));
    _presses = TellNumbers(_arrows, &PointerEventsHandler::OnMouseClick, [this](int arrow) { Turn(arrow); });
}

State MgBasementlabyrinthStage::GetDefaultState() {
    const Cell start = _board->Find('S');
    return {
        {}, {start.column, start.row}, List<int>(_keysAndDoors.size()), List<float>(_enemies.size() + _walkers.size())};
}

bool MgBasementlabyrinthStage::IsValid(const State& state) const {
    const Cell cell{state.CharPos[0], state.CharPos[1]};
    const char sign = _board->At(cell);
    return ((sign != '#' && sign != ' ') || DoorAt(cell) != -1) &&
           std::ranges::all_of(state.EnemiesAnimTime, [](float time) { return time >= 0; });
}

void MgBasementlabyrinthStage::UpdateState(const State& state) {
    _isCaught = false;
    Appear(_board);
    for (const auto& arrow : _arrows) Appear(arrow);
    Appear(_character)->Object().SetLocalPosition(_board->PlaceOf(CellNow(), _character->Object()));
    ShowIfSet({}, _startled, false);
    for (std::size_t i = 0; i < _keysAndDoors.size(); ++i) {
        const KeyDoor& door = _keysAndDoors[i];
        door.Key->SetActive(!state.KeysState[i]);
        if (!state.KeysState[i]) door.StepsOnKeyFound.Undo();
        (state.KeysState[i] ? door.StepsOnKeyFound : door.StepsOnReset).Show();
    }
    Appear(_enemiesParentCanvasGroup);
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        if (!_enemies[i].SpineAnimator) continue;  // he only stands there
        if (const auto patrol = Appear(_enemies[i].SpineAnimator)->Play(_enemies[i].ClipName, true)) {
            patrol->SetTime(state.EnemiesAnimTime[i]);
            _enemies[i].SpineAnimator->Apply();
        }
    }
    for (std::size_t i = 0; i < _walkers.size(); ++i) _walkers[i]->Show(state.EnemiesAnimTime[_enemies.size() + i]);
}

// ---- on patrol

Routine MgBasementlabyrinthStage::Run() {
    while (!_isCaught) {
        TouchKeys();
        _isCaught = MoveEnemies(Clock::Get().Delta());
        if (!_isCaught) co_await NextFrame();
    }
    PlayIfSet(_caughtSound);
    ShowIfSet({}, _startled, true, 0.1f);
    OnStageFailed();
}

bool MgBasementlabyrinthStage::MoveEnemies(float seconds) {
    bool isCaught = false;
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        const auto& animator = _enemies[i].SpineAnimator;
        if (const auto patrol = animator ? animator->Current() : nullptr) _state.EnemiesAnimTime[i] = patrol->Time();
        for (const auto& limb : _enemies[i].EnemyColliders) isCaught |= _character->Touches(limb.Get());
    }
    for (std::size_t i = 0; i < _walkers.size(); ++i) {
        float& time = _state.EnemiesAnimTime[_enemies.size() + i];
        time = std::fmod(time + seconds, _walkers[i]->RoundTime());
        _walkers[i]->Show(time);
        isCaught |= _walkers[i]->Touches(_board->Object().ToWorld().InversePoint(_character->Object().Position()));
    }
    return isCaught;
}

// Whoever comes back finds them where they were.
void MgBasementlabyrinthStage::OnDisabled() {
    if (IsUnderWay()) RaiseStateUpdateEvent();
    StageShell::OnDisabled();
}

// ---- reset and skip

Fading::Pieces MgBasementlabyrinthStage::FadingPieces() const {
    Fading::Pieces pieces = {_character->Object()};
    if (_enemiesParentCanvasGroup) pieces.push_back(_enemiesParentCanvasGroup->Object());
    return pieces;
}

// What was found comes back, the last thing first.
Routine MgBasementlabyrinthStage::AlsoReset(bool isVisible) {
    for (int i = static_cast<int>(_keysAndDoors.size()) - 1; i >= 0 && !isVisible; --i) {
        if (!_state.KeysState[i]) continue;
        co_await RunSteps(_keysAndDoors[i].StepsOnReset);
        _keysAndDoors[i].Key->SetActive(true);
    }
}

Routine MgBasementlabyrinthStage::Skip(bool /*isChained*/) {
    const List<int> found = _state.KeysState;
    const Cell finish = _board->Find('F');
    _state.CharPos = {finish.column, finish.row};
    _state.KeysState.assign(found.size(), 1);
    RaiseStateUpdateEvent();
    co_await Tween::Fade(&_character->Looks(), 0, _characterSpeed).TiedTo(Object());
    for (std::size_t i = 0; i < found.size(); ++i) {
        if (found[i]) continue;
        _keysAndDoors[i].Key->SetActive(false);
        co_await RunSteps(_keysAndDoors[i].StepsOnKeyFound);
    }
    _character->Object().SetLocalPosition(_board->PlaceOf(finish, _character->Object()));
    co_await Tween::Fade(&_character->Looks(), 1, _characterSpeed).TiedTo(Object());
    CompleteIfWon();
}

// ---- a step

int MgBasementlabyrinthStage::DoorAt(Cell cell) const {
    for (int i = 0; i < static_cast<int>(_keysAndDoors.size()); ++i) {
        const auto [column, row] = _keysAndDoors[i].CellBlockedByDoor;
        if (cell == Cell{column, row} || _board->At(cell) == 'A' + i) return i;
    }
    return -1;
}

bool MgBasementlabyrinthStage::IsOpen(Cell cell) const {
    if (const int door = DoorAt(cell); door != -1) return _state.KeysState[door];
    const char sign = _board->At(cell);
    return sign != '#' && sign != ' ';
}

void MgBasementlabyrinthStage::OnArrowClick(const std::string& direction) {
    constexpr std::array<std::string_view, 4> Names = {"UP", "RIGHT", "DOWN", "LEFT"};
    const auto name = std::ranges::find(Names, direction);
    if (name != Names.end()) Turn(static_cast<int>(name - Names.begin()));
}

void MgBasementlabyrinthStage::Turn(int direction) {
    if (IsActiveStage())
        Play(Walk(direction));
    else if (IsBusy())
        _next = direction;
}

// Whoever is in a hurry presses the next arrow before the step has ended.
Routine MgBasementlabyrinthStage::Walk(int direction) {
    constexpr std::array<Cell, 4> Ways = {{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};
    for (_next = -1; direction != -1 && !_isCaught && !CheckWin(); direction = std::exchange(_next, -1))
        if (const Cell onto = CellNow() + Ways[direction]; IsOpen(onto)) co_await StepOnto(onto);
}

Routine MgBasementlabyrinthStage::StepOnto(Cell onto) {
    PlayIfSet(_stepSound);
    co_await Tween::MoveLocal(_character->Object(), _board->PlaceOf(onto, _character->Object()), _characterSpeed)
        .Ease(Ease::Linear)
        .TiedTo(Object());
    if (_isCaught) co_return;
    _state.CharPos = {onto.column, onto.row};
    RaiseStateUpdateEvent();
}

// Some are found on the way. Whoever left before the door was open still stands on the key.
void MgBasementlabyrinthStage::TouchKeys() {
    for (int key = 0; key < static_cast<int>(_keysAndDoors.size()); ++key)
        if (_board->At(CellNow()) == 'a' + key || _character->Touches(_keysAndDoors[key].Key->Get<Collider2D>()))
            FindKey(key);
}

void MgBasementlabyrinthStage::FindKey(int key) {
    if (!_state.KeysState[key] && _keysAndDoors[key].Key->IsActive()) StartRoutine(OnKeyFound(key));
}

// The door is open when its steps have run.
Routine MgBasementlabyrinthStage::OnKeyFound(int key) {
    _keysAndDoors[key].Key->SetActive(false);
    co_await RunSteps(_keysAndDoors[key].StepsOnKeyFound);
    _state.KeysState[key] = 1;
    RaiseStateUpdateEvent();
}

}  // namespace MG::Basementlabyrinth

REGISTER_COMPONENT(MG::Basementlabyrinth::MgBasementlabyrinthScheme);
REGISTER_COMPONENT(MG::Basementlabyrinth::MgBasementlabyrinthEnemy);
REGISTER_COMPONENT(MG::Basementlabyrinth::MgBasementlabyrinthCharacter);
REGISTER_COMPONENT(MG::Basementlabyrinth::MgBasementlabyrinthStage);
