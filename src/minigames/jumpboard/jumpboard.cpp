#include "minigames/jumpboard/jumpboard.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

namespace {

constexpr Cell Out{-1, -1};

}  // namespace

void MmgGamblingTile::SetActive(bool isActive, float time) {
    ShowIfSet(Object(), _onActiveCanvasGroup, isActive, time);
}

void MmgGamblingEnemy::SetVisible(bool isVisible, float time) {
    Tween::Fade(CanvasGroup::Of(Object()), isVisible ? 1 : 0, time).TiedTo(Object());
}

// ---- the board

void MmgGamblingBoard::Draw() {
    if (_tiles.empty()) return PatternTable::Draw();
    for (int column = 0; column < std::ssize(_tiles); ++column)
        for (int row = 0; row < std::ssize(_tiles[column]); ++row)
            if (const auto& tile = _tiles[column][row]) TakeTile({column, row}, SignOf(tile->Object()), tile->Object());
}

char MmgGamblingBoard::SignOf(const SceneObject& tile) const {
    return ".oC#"[static_cast<int>(tile.GetInChildren<MmgGamblingTile>(Search::WithInactive)->Value)];
}

void MmgGamblingBoard::Generate() {
    for (int i = 0; i < Size().Count(); ++i) {
        const Cell cell = Size().CellAt(i);
        if (const SceneObject* taken = TakenTile(cell)) {
            _all.emplace_back(taken->Get<MmgGamblingTile>());
            continue;
        }
        const SceneObject* own = PatternIn(cell) ? PatternIn(cell) : PatternAt(cell);
        const SceneObject& tile = own ? *own : ValueAt(cell) == TileValue::Blocked ? *_blockedCell : *_cell;
        _all.emplace_back(Add(tile, cell).GetInChildren<MmgGamblingTile>(Search::WithInactive));
    }
    int enemies = 0;
    for (int row = 0; row < Size().rows; ++row)  // those in front cover those behind
        for (int column = 0; column < Size().columns; ++column) {
            const Cell cell{column, row};
            if (ValueAt(cell) == TileValue::Enemy && ++enemies > std::ssize(_enemies))
                _enemies.emplace_back(Add(*_enemy, cell).Get<MmgGamblingEnemy>());
            if (ValueAt(cell) == TileValue::Main && !_main) _main = Add(*_mainPiece, cell);
        }
}

TileValue MmgGamblingBoard::ValueAt(Cell cell) const {
    switch (At(cell)) {
        case 'o':
            return TileValue::Enemy;
        case 'C':
            return TileValue::Main;
        case '#':
            return TileValue::Blocked;
        default:
            return TileValue::Empty;
    }
}

// ---- the state

void MmgGamblingStage::Init() {
    _board->Generate();
    for (const auto& tile : _board->Tiles())
        if (tile) tile->OnClick.Add(this, &MmgGamblingStage::OnClickTile);
    ShowTargets({}, 0);  // also while another board is played
}

MmgGamblingState MmgGamblingStage::GetDefaultState() {
    const Grid& size = _board->Size();
    State state{{}, List<List<int>>(size.columns, List<int>(size.rows, 0)), {}};
    for (int i = 0; i < size.Count(); ++i) {
        const Cell cell = size.CellAt(i);
        state.Map[cell.column][cell.row] = static_cast<int>(_board->ValueAt(cell));
        if (_board->ValueAt(cell) == TileValue::Main) state.Position = {cell.column, cell.row};
    }
    return state;
}

MmgGamblingState MmgGamblingStage::GetSolvedState() const {
    State state = _state;
    for (auto& column : state.Map) std::fill(column.begin(), column.end(), 0);
    return state;
}

bool MmgGamblingStage::IsValid(const State& state) const {
    std::ptrdiff_t enemies = 0;
    for (const auto& column : state.Map)
        enemies += std::count(column.begin(), column.end(), static_cast<int>(TileValue::Enemy));
    return enemies <= std::ssize(_board->Enemies()) && _board->Size().Contains({state.Position[0], state.Position[1]});
}

void MmgGamblingStage::UpdateState(const State&) {
    Appear(_board);
    Appear(_board->Main());
    _board->Main().SetLocalPosition(_board->PlaceOf(Position(), _board->Main()));
    std::vector<Cell> standing;
    for (int i = 0; i < _board->Size().Count(); ++i)
        if (const Cell cell = _board->Size().CellAt(i); At(cell) == TileValue::Enemy) standing.push_back(cell);

    const auto& enemies = _board->Enemies();
    _enemyCells.assign(enemies.size(), Out);
    for (std::size_t i = 0; i < enemies.size(); ++i) {
        const bool isStanding = i < standing.size();
        enemies[i]->SetVisible(isStanding, 0);
        Tween::Scale(enemies[i]->Object(), OwnSize(enemies[i]->Object()), 0);
        if (!isStanding) continue;
        _enemyCells[i] = standing[i];
        enemies[i]->Object().SetLocalPosition(_board->PlaceOf(standing[i], enemies[i]->Object()));
    }
    RefreshTargets(0);
}

bool MmgGamblingStage::CheckWin() {
    for (const auto& column : _state.Map)
        if (std::find(column.begin(), column.end(), static_cast<int>(TileValue::Enemy)) != column.end()) return false;
    return true;
}

// ---- play

std::vector<int> MmgGamblingStage::FindTargets() const {
    std::vector<int> targets;
    for (const Cell way : Grid::EightWays) {
        const Cell over = Position() + way, onto = over + way;
        if (_board->Size().Contains(onto) && At(over) == TileValue::Enemy && At(onto) == TileValue::Empty)
            targets.push_back(_board->Size().IndexOf(onto));
    }
    return targets;
}

void MmgGamblingStage::ShowTargets(const std::vector<int>& places, float seconds) {
    const auto& tiles = _board->Tiles();
    for (std::size_t i = 0; i < tiles.size(); ++i)
        if (tiles[i]) tiles[i]->SetActive(std::find(places.begin(), places.end(), i) != places.end(), seconds);
}

void MmgGamblingStage::OnClickTile(MmgGamblingTile& tile) { Press(IndexOf(_board->Tiles(), &tile)); }

Ref<MmgGamblingEnemy> MmgGamblingStage::EnemyAt(Cell cell) const {
    const auto found = std::find(_enemyCells.begin(), _enemyCells.end(), cell);
    if (found == _enemyCells.end()) return nullptr;
    return _board->Enemies()[found - _enemyCells.begin()];
}

Routine MmgGamblingStage::GoTo(int place) {
    PlayIfSet(_clickAudio);
    const Cell from = Position(), onto = _board->Size().CellAt(place);
    const Cell over{(from.column + onto.column) / 2, (from.row + onto.row) / 2};
    SceneObject& main = _board->Main();
    for (const auto& enemy : _board->Enemies()) LieAbove(main, enemy->Object());
    for (const auto& tile : _board->Tiles())
        if (tile) LieAbove(main, tile->Object());
    EnemyAt(over)->SetVisible(false, _jumpTime);
    const Vec3 there = _board->PlaceOf(onto, main);
    Tween way =
        _leap > 0 ? Tween::JumpLocal(main, there, _leap, 1, _jumpTime) : Tween::MoveLocal(main, there, _jumpTime);
    co_await way.TiedTo(Object());

    std::replace(_enemyCells.begin(), _enemyCells.end(), over, Out);
    Set(from, TileValue::Empty);
    Set(over, TileValue::Empty);
    Set(onto, TileValue::Main);
    _state.Position = {onto.column, onto.row};
}

void MmgGamblingStage::Lose() {
    PlayIfSet(_failAudio);
    OnStageFailed();
}

Routine MmgGamblingStage::Skip(bool) {
    ShowTargets({}, 0.2f);
    for (const auto& enemy : _board->Enemies()) Tween::Scale(enemy->Object(), 0, 0.2f).TiedTo(Object());
    co_await Seconds(0.2f);
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgGamblingTile);
REGISTER_COMPONENT(MmgGamblingEnemy);
REGISTER_COMPONENT(MmgGamblingBoard);
REGISTER_COMPONENT(MmgGamblingStage);
