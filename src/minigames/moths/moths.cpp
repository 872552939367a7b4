#include "minigames/moths/moths.h"

#include "engine/animation/animator.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Pursuit2 {

namespace {

constexpr Position Gone;

bool HasClip(const MgEvent& event) {
    if (event.Animator->FindClip(event.Animation)) return true;
    Report::Warning("Animation clip " + event.Animation + " not found!");
    return false;
}

}  // namespace

// ---- the floor

SceneObject& MgPursuitTile::Darkness() const { return _darkTile->Object(); }

void MgPursuitTile::SetVisible(bool isVisible, float time) {
    IsVisible = isVisible;
    Tween::Fade(_darkTile, isVisible ? 0 : 1, time);
}

void MgPursuitActiveTile::SetActive(bool isActive, bool isDangerous, float time) {
    SetOpen(isActive, time);
    ShowIfSet({}, _danger, isActive && isDangerous, time);
}

void MgPursuitBoard::Draw() {
    const std::string signs = ".#om";
    if (!CustomCellDrawing.empty())
        DrawTable(static_cast<int>(CustomCellDrawing.size()), static_cast<int>(CustomCellDrawing[0].size()),
                  [&](Cell cell) { return signs.at(CustomCellDrawing[cell.column][cell.row]); });
    for (const auto& tile : _tiles) TakeTile({tile->X, tile->Y}, signs.at(tile->Type), tile->Object());
    LowerOddColumns();
}

void MgPursuitBoard::SpawnBoard() {
    for (SceneObject* cell : LayOut()) {
        _all.emplace_back(cell ? cell->Get<MgPursuitTile>() : nullptr);  // its sign may have no pattern
        if (_darkness && cell) _all.back()->Darkness().SetParent(_darkness.Get());
    }
}

Map MgPursuitBoard::KindsOfCells() const {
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
    ShowIfSet({}, _asleep, isSeen && !isAwake, time);
    ShowIfSet({}, _awake, isAwake, time);
    auto* whole = Object().Get<CanvasGroup>();
    if (!whole) return;
    if (_asleep || _awake) return whole->Restore();
    Tween::KillAllOf(*whole);  // it may have fallen just now
    Tween::Fade(*whole, isSeen || isAwake ? whole->OwnAlpha() : 0, time);
}

Routine MgPursuitEnemy::Move(std::vector<Vec2> places, bool endsInWater, float time) {
    const Affine map = Object().Parent()->ToWorld();  // as it lay then; it scrolls meanwhile
    for (const Vec2 place : places)
        co_await Tween::MoveLocal(Object(), map.InversePoint(place), time).Ease(Ease::Linear).TiedTo(Object());
    if (!endsInWater) co_return;
    PlayIfSet(_fallAudio);
    Tween::Fade(_awake ? _awake.Get() : Object().Get<CanvasGroup>(), 0, 0.2f);
}

// ---- the map

void MgPursuitMapController::UpdateMap(const SceneObject& newPosition, float time) {
    constexpr float Widest = 346;
    if (!_home) _home = Object().LocalPosition();
    const float way = std::clamp(Object().ToWorld().InversePoint(newPosition.Position()).x, 0.0f, Widest);
    const Vec3 place = *_home - Vec3{way * Object().LocalScale().x, 0, 0};
    if (time == 0) return Object().SetLocalPosition(place);
    if (Object().LocalPosition() == place) return;
    const auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(this));
    Tween::MoveLocal(Object(), place, time).Ease(Ease::Linear).TiedTo(Object()).OnComplete([lock] { lock->Release(); });
}

// ---- the state

void MgPursuitStage::Init() {
    _board->SpawnBoard();
    if (!_calculator) _calculator = Object().AddComponent<MgPursuitTilesCalculator>();
    _calculator->Init(_board->KindsOfCells());
    _presses = TellNumbers<MgPursuitTile, PointerEventsHandler>(_board->Tiles(), &PointerEventsHandler::OnMouseClick,
                                                                [this](int cell) { Press(cell); });
    for (const auto& shown : {_character, _flame, _smoke, _enemyTurnCanvas}) LetPressesThrough(shown);
    for (const MgEvent& event : _events)
        for (const auto& shown : {event.ItemOnMap, event.ItemOnInterface, event.Before, event.After})
            LetPressesThrough(shown);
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
        return _board->IndexOf(cell) != -1 && _calculator->TypeOf(cell) != Inactive &&
               _calculator->TypeOf(cell) != Hole;
    };
    return isFree(state.CharacterPosition) && std::ranges::all_of(state.EnemiesPosition, [&](Position enemy) {
               return enemy == Gone || (isFree(enemy) && enemy != state.CharacterPosition);
           });
}

void MgPursuitStage::UpdateState(const State& state) {
    const float time = _isReseting ? 0.4f : 0;
    _isCaught = false;
    Appear(_board);
    ScrollTo(state.CharacterPosition, 0);
    _character->Object().SetPosition(PlaceOf(state.CharacterPosition));
    WakeEnemies(_state);
    ShowEvents(0);
    ShowUses();
    ShowIfSet({}, _enemyTurnCanvas, false);
    ShowFlame(true, 0);
    Tween figure = Tween::Fade(_character, 1, _isReseting ? 0.6f : 0);
    if (_isReseting)
        figure.OnComplete(
            [lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(this))] { lock->Release(); });
    SetTiles(state.CharacterPosition, time);
    ShowEnemies(0);
    RefreshTargets(time);
    _isReseting = false;
}

// ---- reset and skip

void MgPursuitStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible) return onComplete();
    StartRoutine(Darken(std::move(onComplete)));
}

// The figure goes, and the light with it. The next state brings both back.
Routine MgPursuitStage::Darken(Callback onComplete) {
    constexpr float Time = 0.4f;
    _isReseting = true;
    ShowTargets({}, 0.1f);
    Tween::Fade(_character, 0, 0.1f);
    for (const auto& tile : _board->Tiles())
        if (tile->IsVisible) tile->SetVisible(false, Time);
    for (const auto& enemy : _enemies) enemy->Show(enemy->Object().Position(), false, false, Time);
    ScrollTo(_defaultPosition, Time);
    co_await Seconds(Time);
    onComplete();
}

Routine MgPursuitStage::Skip(bool /*isChained*/) {
    State solved = _state;
    solved.CharacterPosition = _winPosition;
    const auto show = [this, solved] { ChangeTo(solved); };
    co_await Darken(show);
    co_await Seconds(0.6f);
    CompleteIfWon();
}

void MgPursuitStage::OnDisabled() {
    TargetStage::OnDisabled();
    _isReseting = false;
}

// ---- what is seen

void MgPursuitStage::SetTiles(Position from, float time) {
    const Way visible = _calculator->GetVisibleTiles(from);
    for (int i = 0; i < static_cast<int>(_board->Tiles().size()); ++i) {
        MgPursuitTile& tile = *_board->Tiles()[i];
        const bool isVisible = (_isWinPositionLit && from == _winPosition) || Holds(visible, _board->CellAt(i));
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

// How the places look where something has been used.
void MgPursuitStage::ShowUses() {
    for (std::size_t i = 0; i < _events.size(); ++i) {
        Animator* animator = _events[i].Animator.Get();
        if (!animator) continue;
        animator->ResetToDefaults();
        if (!_state.IsEventDone[i] || !HasClip(_events[i])) continue;
        Appear(_events[i].Animator)->PlayFrom(_events[i].Animation, 1);
        animator->Advance(0);
    }
}

void MgPursuitStage::ScrollTo(Position cell, float time) const {
    if (_mapController) _mapController->UpdateMap(_board->TileAt(cell).Object(), time);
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
    ShowIfSet({}, _flame, isLit, time);
    ShowIfSet({}, _smoke, !isLit, time);
}

// ---- the rules of a turn

void MgPursuitStage::UseItems(State& state) const {
    for (std::size_t i = 0; i < _events.size(); ++i) {
        if (Holds(_events[i].ItemIds, state.CharacterPosition)) state.IsItemGetted[i] = true;
        if (Holds(_events[i].UseAreaIds, state.CharacterPosition) && state.IsItemGetted[i]) state.IsEventDone[i] = true;
    }
}

void MgPursuitStage::WakeEnemies(State& state) const {
    const Way visible = _calculator->GetVisibleTiles(state.CharacterPosition);
    for (std::size_t i = 0; i < _enemies.size(); ++i)
        if (Holds(visible, state.EnemiesPosition[i])) state.IsEnemyActive[i] = true;
}

Map MgPursuitStage::MapOfEnemies(const State& state) const {
    Map map = _calculator->DefaultMap();
    for (std::size_t i = 0; i < _events.size(); ++i)
        if (state.IsEventDone[i] == _events[i].IsLocking)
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
    const Map map = MapOfEnemies(after);
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        if (!after.IsEnemyActive[i] || after.EnemiesPosition[i] == Gone) continue;
        turn.EnemiesWays[i] = _calculator->GetEnemysWay(after.EnemiesPosition[i], onto, map);
        const bool isDrowned = std::ranges::any_of(turn.EnemiesWays[i],
                                                   [this](Position cell) { return _calculator->TypeOf(cell) == Hole; });
        turn.IsCaught |= !isDrowned && !turn.EnemiesWays[i].empty() && turn.EnemiesWays[i].back() == onto;
    }
    return turn;
}

std::vector<int> MgPursuitStage::FindTargets() const {
    if (_isCaught) return {};
    std::vector<int> cells;
    for (const Position cell : _calculator->GetVisibleTiles(_state.CharacterPosition)) {
        bool isOpen = cell != _state.CharacterPosition && _calculator->TypeOf(cell) != Inactive;
        for (std::size_t i = 0; i < _events.size(); ++i)
            isOpen &= _state.IsEventDone[i] != _events[i].IsLocking || !Holds(_events[i].ThreeCellsLockIds, cell);
        if (isOpen && !_calculator->GetPlayersWay(_state.CharacterPosition, cell).empty())
            cells.push_back(_board->IndexOf(cell));
    }
    return cells;
}

void MgPursuitStage::ShowTargets(const std::vector<int>& cells, float seconds) {
    for (int i = 0; i < static_cast<int>(_board->Tiles().size()); ++i) {
        const bool isOpen = IndexOf(cells, i) != -1;
        const Position cell = _board->CellAt(i);
        const bool isDangerous =
            isOpen && _calculator->TypeOf(cell) != Hole &&
            (IsOnTheWay(_calculator->GetPlayersWay(_state.CharacterPosition, cell)) || Foresee(cell, _state).IsCaught);
        _board->Tiles()[i]->SetActive(isOpen, isDangerous, seconds);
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
        ScrollTo(target, 2 * _timeOfEnemyMoveOneCell);
        _state.CharacterPosition = target;
        const Turn turn = Foresee(target, before);
        _isCaught = _calculator->TypeOf(target) == Hole;
        if (!_isCaught) co_await LookRound();
        if (!_isCaught) co_await Hunt(turn);
        if (_isCaught) PlayIfSet(_failAudio);
    }
    if (!_isCaught) co_return;
    _state = before;
    co_await GoOut();
}

// Whoever walks into an enemy needs no more to be told.
Routine MgPursuitStage::Walk(Position target) {
    for (const Position cell : _calculator->GetPlayersWay(_state.CharacterPosition, target)) {
        SetTiles(cell, 0.4f);
        ShowEnemies(0.4f);
        co_await Tween::Move(_character->Object(), PlaceOf(cell), _timeOfMoveOneCell)
            .Ease(Ease::Linear)
            .TiedTo(Object());
        _isCaught = Holds(_state.EnemiesPosition, cell);
        if (_isCaught) co_return;
    }
}

// What lies there is taken or used, and who sleeps there wakes.
Routine MgPursuitStage::LookRound() {
    const State before = _state;
    UseItems(_state);
    WakeEnemies(_state);
    float time = 0;
    for (std::size_t i = 0; i < _events.size(); ++i)
        if (_state.IsEventDone[i] && !before.IsEventDone[i])
            time = PlayUse(_events[i]);
        else if (_state.IsItemGetted[i] && !before.IsItemGetted[i])
            time = 0.2f;
    if (time == 0) co_return;
    PlayIfSet(_clickAudio);
    ShowEvents(0.2f);
    co_await Seconds(time);
}

float MgPursuitStage::PlayUse(const MgEvent& event) const {
    const bool hasClip = event.Animator && HasClip(event);
    if (hasClip) Appear(event.Animator)->Play(event.Animation);
    return hasClip && !event.ItemOnInterface ? event.Animator->FindClip(event.Animation)->length : 0.2f;
}

Routine MgPursuitStage::Hunt(const Turn& turn) {
    ShowEnemies(0.1f);
    const bool isAnybodyAwake = std::ranges::count(_state.IsEnemyActive, true) > 0;
    if (isAnybodyAwake) ShowIfSet({}, _enemyTurnCanvas, true, 0.1f);
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        std::vector<Vec2> places;
        bool isDrowned = false;
        for (const Position cell : turn.EnemiesWays[i]) {
            if (isDrowned) break;
            places.push_back(PlaceOf(cell));
            isDrowned = _calculator->TypeOf(cell) == Hole;
            _state.EnemiesPosition[i] = isDrowned ? Gone : cell;
        }
        if (isDrowned) _state.IsEnemyActive[i] = false;
        if (!places.empty()) _enemies[i]->StartRoutine(_enemies[i]->Move(places, isDrowned, _timeOfEnemyMoveOneCell));
    }
    if (!turn.IsCaught) RefreshTargets(0.2f);  // where to go next can be seen, and pressed, while they still fly
    if (isAnybodyAwake) co_await Seconds(_timeOfEnemyMoveOneCell * 2 + 0.2f);
    ShowIfSet({}, _enemyTurnCanvas, false, 0.1f);
    _isCaught = turn.IsCaught;
    if (!_isCaught) ShowEnemies(0);
}

Routine MgPursuitStage::GoOut() {
    ShowFlame(false, 0.2f);
    co_await Seconds(1);
}

// Home, where the lantern makes more of it. Nobody goes without: even who fell into the water comes.
void MgPursuitStage::Complete() {
    SetTiles(_winPosition, 0.8f);
    if (_isWinPositionLit) GatherEnemies();
    TargetStage::Complete();
}

void MgPursuitStage::GatherEnemies() {
    const SceneObject& light = _board->TileAt(_winPosition).Object();
    for (std::size_t i = 0; i < _enemies.size(); ++i) {
        const float angle = 2 * Pi * (static_cast<float>(i) + 0.25f) / static_cast<float>(_enemies.size());
        const Vec2 place = light.ToWorld().Point(Vec2{std::cos(angle), std::sin(angle)} * 70);
        MgPursuitEnemy& enemy = *_enemies[i];
        enemy.Object().SetActive(true);
        enemy.Show(place, true, true, 0.3f);
        enemy.StartRoutine(enemy.Move({place}, false, 1.2f));
    }
}

}  // namespace MG::Pursuit2

REGISTER_COMPONENT(MG::Pursuit2::MgPursuitTilesCalculator);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitTile);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitActiveTile);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitBoard);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitEnemy);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitMapController);
REGISTER_COMPONENT(MG::Pursuit2::MgPursuitStage);
