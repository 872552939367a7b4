#include "minigames/moths/moths.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Pursuit2 {

namespace {

constexpr Position Gone;

}  // namespace

// ---- the floor

SceneObject& MgPursuitTile::Darkness() const { return _darkTile->Object(); }

void MgPursuitTile::SetVisible(bool isVisible, float time) {
    IsVisible = isVisible;
    Tween::Fade(_darkTile, isVisible ? 0 : 1, time);
}

void MgPursuitTile::SetDangerous(bool isDangerous, float time) { Tween::Fade(_danger, isDangerous ? 1 : 0, time); }

void MgPursuitBoard::SpawnBoard() {
    for (SceneObject* cell : LayOut()) {
        _tiles.emplace_back(cell->Get<MgPursuitTile>());
        _tiles.back()->Darkness().SetParent(_darkness.Get());
    }
}

Map MgPursuitBoard::CustomCellDrawing() const {
    Map map(Size().columns, std::vector<int>(Size().rows));
    for (int column = 0; column < Size().columns; ++column)
        for (int row = 0; row < Size().rows; ++row) {
            const char sign = At({column, row});
            map[column][row] = sign == '#' ? Inactive : sign == 'o' ? Hole : sign == 'm' ? Enemy : Default;
        }
    return map;
}

std::vector<Position> MgPursuitBoard::All(char sign) const {
    std::vector<Position> cells;
    for (int row = 0; row < Size().rows; ++row)
        for (int column = 0; column < Size().columns; ++column)
            if (At({column, row}) == sign) cells.push_back({column, row});
    return cells;
}

// ---- who hunts

void MgPursuitEnemy::Show(Vec2 place, bool isSeen, bool isAwake, float time) {
    if (time == 0) Object().SetPosition(place);
    Tween::Fade(_asleep, isSeen && !isAwake ? 1 : 0, time);
    Tween::Fade(_awake, isAwake ? 1 : 0, time);
}

Routine MgPursuitEnemy::Move(std::vector<Vec2> places, bool endsInWater, float time) {
    for (const Vec2 place : places) co_await Tween::Move(Object(), place, time).Ease(Ease::Linear).TiedTo(Object());
    if (endsInWater) Tween::Fade(_awake, 0, 0.2f);
}

// ---- the state

void MgPursuitStage::Init() {
    _board->SpawnBoard();
    _calculator.Init(_board->CustomCellDrawing());
    _presses = TellNumbers<MgPursuitTile, PointerEventsHandler>(_board->Tiles(), &PointerEventsHandler::OnMouseClick,
                                                                [this](int cell) { Press(cell); });
}

State MgPursuitStage::GetDefaultState() {
    return {{},
            std::vector<bool>(_events.size()),
            _defaultPosition,
            _board->All('m'),
            std::vector<bool>(_enemies.size()),
            std::vector<bool>(_events.size())};
}

bool MgPursuitStage::IsValid(const State& state) const {
    const auto isFree = [this](Position cell) {
        return _board->IndexOf(cell) != -1 && _calculator.TypeOf(cell) != Inactive && _calculator.TypeOf(cell) != Hole;
    };
    return isFree(state.CharacterPosition) && std::ranges::all_of(state.EnemiesPosition, [&](Position enemy) {
               return enemy == Gone || (isFree(enemy) && enemy != state.CharacterPosition);
           });
}

State MgPursuitStage::GetSolvedState() const {
    State state = _state;
    state.CharacterPosition = _winPosition;
    return state;
}

void MgPursuitStage::UpdateState(const State& state) {
    _isCaught = false;
    _character->SetPosition(PlaceOf(state.CharacterPosition));
    WakeEnemies(_state);
    SetTiles(state.CharacterPosition, 0);
    ShowEvents(0);
    ShowEnemies(0);
    ShowFlame(true, 0);
    RefreshTargets(0);
}

// ---- what is seen

void MgPursuitStage::SetTiles(Position from, float time) {
    const Way visible = _calculator.GetVisibleTiles(from);
    for (int i = 0; i < static_cast<int>(_board->Tiles().size()); ++i) {
        MgPursuitTile& tile = *_board->Tiles()[i];
        const bool isVisible = from == _winPosition || Holds(visible, _board->CellAt(i));  // there is a lantern
        if (time == 0 || isVisible != tile.IsVisible) tile.SetVisible(isVisible, time);
    }
}

void MgPursuitStage::ShowEvents(float time) {
    for (std::size_t i = 0; i < _events.size(); ++i) {
        const bool isFound = _state.IsItemGetted[i], isDone = _state.IsEventDone[i];
        ShowIfSet({}, _events[i].ItemOnMap, !isFound && !isDone, time);
        ShowIfSet({}, _events[i].ItemOnInterface, isFound && !isDone, time);
        ShowIfSet({}, _events[i].Before, !isDone, time);
        ShowIfSet({}, _events[i].After, isDone, time);
    }
}

void MgPursuitStage::ShowEnemies(float time) {
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        const Position cell = _state.EnemiesPosition[i];
        _enemies[i]->Object().SetActive(cell != Gone);
        if (cell != Gone)
            _enemies[i]->Show(PlaceOf(cell), _board->TileAt(cell).IsVisible, _state.IsEnemyActive[i], time);
    }
}

void MgPursuitStage::ShowFlame(bool isLit, float time) {
    Tween::Fade(_flame, isLit ? 1 : 0, time);
    Tween::Fade(_smoke, isLit ? 0 : 1, time);
}

// ---- the rules of a turn

void MgPursuitStage::UseItems(State& state) const {
    for (std::size_t i = 0; i < _events.size(); ++i) {
        if (Holds(_events[i].ItemIds, state.CharacterPosition)) state.IsItemGetted[i] = true;
        if (Holds(_events[i].UseAreaIds, state.CharacterPosition) && state.IsItemGetted[i]) state.IsEventDone[i] = true;
    }
}

void MgPursuitStage::WakeEnemies(State& state) const {
    const Way visible = _calculator.GetVisibleTiles(state.CharacterPosition);
    for (std::size_t i = 0; i < _enemies.size(); ++i)
        if (Holds(visible, state.EnemiesPosition[i])) state.IsEnemyActive[i] = true;
}

Map MgPursuitStage::MapOfEnemies(const State& state) const {
    Map map = _calculator.DefaultMap();
    for (std::size_t i = 0; i < _events.size(); ++i)
        if (!state.IsEventDone[i])
            for (const Position cell : _events[i].BlockIds) map[cell.X][cell.Y] = Inactive;
    return map;
}

bool MgPursuitStage::IsOnTheWay(const Way& way) const {
    return std::ranges::any_of(way, [this](Position cell) { return Holds(_state.EnemiesPosition, cell); });
}

MgPursuitStage::Turn MgPursuitStage::Foresee(Position onto, const State& state) const {
    State after = state;
    after.CharacterPosition = onto;
    UseItems(after);
    WakeEnemies(after);
    Turn turn{std::vector<Way>(_enemies.size())};
    if (onto == _winPosition) return turn;  // nobody follows it into the lantern
    const Map map = MapOfEnemies(after);
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        if (!after.IsEnemyActive[i] || after.EnemiesPosition[i] == Gone) continue;
        turn.EnemiesWays[i] = _calculator.GetEnemysWay(after.EnemiesPosition[i], onto, map);
        const bool isDrowned = std::ranges::any_of(turn.EnemiesWays[i],
                                                   [this](Position cell) { return _calculator.TypeOf(cell) == Hole; });
        turn.IsCaught |= !isDrowned && !turn.EnemiesWays[i].empty() && turn.EnemiesWays[i].back() == onto;
    }
    return turn;
}

std::vector<int> MgPursuitStage::FindTargets() const {
    if (_isCaught) return {};
    std::vector<int> cells;
    for (const Position cell : _calculator.GetVisibleTiles(_state.CharacterPosition)) {
        bool isOpen = cell != _state.CharacterPosition && _calculator.TypeOf(cell) != Inactive;
        for (std::size_t i = 0; i < _events.size(); ++i)
            isOpen &= _state.IsEventDone[i] || !Holds(_events[i].ThreeCellsLockIds, cell);
        if (isOpen && !_calculator.GetPlayersWay(_state.CharacterPosition, cell).empty())
            cells.push_back(_board->IndexOf(cell));
    }
    return cells;
}

void MgPursuitStage::ShowTargets(const std::vector<int>& cells, float seconds) {
    for (int i = 0; i < static_cast<int>(_board->Tiles().size()); ++i) {
        const bool isOpen = IndexOf(cells, i) != -1;
        const Position cell = _board->CellAt(i);
        _board->Tiles()[i]->SetOpen(isOpen, seconds);
        _board->Tiles()[i]->SetDangerous(isOpen && _calculator.TypeOf(cell) != Hole &&
                                             (IsOnTheWay(_calculator.GetPlayersWay(_state.CharacterPosition, cell)) ||
                                              Foresee(cell, _state).IsCaught),
                                         seconds);
    }
}

// ---- a turn

Routine MgPursuitStage::GoTo(int index) {
    const State before = _state;
    const Position target = _board->CellAt(index);
    PlayIfSet(_clickAudio);
    ShowTargets({}, 0.2f);
    co_await Walk(target);
    if (!_isCaught) {
        _state.CharacterPosition = target;
        const Turn turn = Foresee(target, before);
        co_await LookRound();
        if (CheckWin()) co_return;
        co_await Hunt(turn);
        if (_isCaught) _state = before;
    }
    if (_isCaught) co_await GoOut();
}

Routine MgPursuitStage::Walk(Position target) {
    for (const Position cell : _calculator.GetPlayersWay(_state.CharacterPosition, target)) {
        SetTiles(cell, 0.4f);
        ShowEnemies(0.4f);
        co_await Tween::Move(*_character, PlaceOf(cell), _timeOfMoveOneCell).Ease(Ease::Linear).TiedTo(Object());
        _isCaught = Holds(_state.EnemiesPosition, cell) || _calculator.TypeOf(cell) == Hole;
        if (_isCaught) co_return;
    }
}

// What lies there is taken or used, and who sleeps there wakes.
Routine MgPursuitStage::LookRound() {
    const State before = _state;
    UseItems(_state);
    WakeEnemies(_state);
    if (_state.IsItemGetted == before.IsItemGetted && _state.IsEventDone == before.IsEventDone) co_return;
    PlayIfSet(_clickAudio);
    ShowEvents(0.2f);
    co_await Seconds(0.2f);
}

Routine MgPursuitStage::Hunt(const Turn& turn) {
    ShowEnemies(0.1f);
    bool isAnybodyAwake = false;
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        std::vector<Vec2> places;
        bool isDrowned = false;
        for (const Position cell : turn.EnemiesWays[i]) {
            if (isDrowned) break;
            places.push_back(PlaceOf(cell));
            isDrowned = _calculator.TypeOf(cell) == Hole;
            _state.EnemiesPosition[i] = isDrowned ? Gone : cell;
        }
        if (isDrowned) _state.IsEnemyActive[i] = false;
        isAnybodyAwake |= !places.empty();
        if (!places.empty()) _enemies[i]->StartRoutine(_enemies[i]->Move(places, isDrowned, _timeOfEnemyMoveOneCell));
    }
    if (isAnybodyAwake) co_await Seconds(_timeOfEnemyMoveOneCell * 2 + 0.2f);
    _isCaught = turn.IsCaught;
    if (!_isCaught) ShowEnemies(0);
}

Routine MgPursuitStage::GoOut() {
    PlayIfSet(_failAudio);
    ShowFlame(false, 0.2f);
    co_await Seconds(1);
}

// Home, where the lantern makes more of it.
void MgPursuitStage::Complete() {
    SetTiles(_winPosition, 0.8f);
    TargetStage::Complete();
}

}  // namespace MG::Pursuit2

REGISTER_COMPONENT(MG::Pursuit2::MgPursuitTile);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitBoard);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitEnemy);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitStage);
