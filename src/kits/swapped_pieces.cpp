#include "kits/swapped_pieces.h"

#include "engine/animation/tintable.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"

namespace MG::GhostFight {

void BoardDeadlock::Tell(const PieceBoard& board) const {
    if (!_debugActive) return;
    const auto nameOf = [&](int cell) {
        const Cell place = board.Cells.CellAt(cell);
        return std::to_string(place.column) + "," + std::to_string(place.row);
    };
    for (const auto& [first, second] : FindMoves(board))
        Report::Note("======= AVAILABLE MOVE ================================ " + nameOf(first) + " with " +
                     nameOf(second));
}

void ABoard::Choose(int cell) {
    if (_clicked) _clicked->SetChosen(false);
    _clicked = cell == -1 ? nullptr : _on[cell];
    if (_clicked) _clicked->SetChosen(true);
}

void ABoard::Follow(const std::function<void(int, int)>& swap) {
    std::vector<Ref<GamePiece>> pieces;
    std::vector<Ref<SceneObject>> tiles;
    std::vector<int> cells;
    for (int cell = 0; cell < _board.Cells.Count(); ++cell) {
        if (!_on[cell]) continue;
        pieces.push_back(_on[cell]);
        tiles.push_back(_tiles.empty() ? nullptr : _tiles[cell]);
        cells.push_back(cell);
    }
    const auto trade = [&](int source, int target) {
        Choose(-1);
        _finger.LetGo();
        swap(source, target);
    };
    const auto chosen = [&] { return _clicked ? IndexOf(_on, _clicked.Get()) : -1; };
    const auto press = UnansweredPresses::Get().PressedNow();
    if (press) _clickedBefore = -1;
    const auto reach = [&](int piece) {
        if (press) {
            _clickedBefore = chosen();
            Choose(cells[piece]);
        } else if (AreNeighbours(chosen(), cells[piece])) {
            trade(chosen(), cells[piece]);
        }
    };
    _finger.Follow(pieces, _positionScaler / 2, reach, tiles);

    // Only now it is known whether a piece was clicked or led on. Whoever lets go elsewhere has led it to where it
    // can't go.
    const Input& input = Input::Get();
    if (!_clicked || input.IsHeld() || !(press || input.WasReleased())) return;
    const Vec2 end = Object().ToWorld().InversePoint(press ? *press : input.Position());
    const int before = std::exchange(_clickedBefore, -1);
    if ((end - Vec2(_clicked->Object().LocalPosition())).Length() > 0.75f * _positionScaler)
        Choose(-1);
    else if (AreNeighbours(before, chosen()))
        trade(before, chosen());
    else if (before == chosen() && !Pointer::Get().IsSecondHalf())
        Choose(-1);
}

bool ABoard::AreNeighbours(int one, int other) const {
    if (one == -1 || other == -1) return false;
    const std::vector<int> near = _board.Cells.Neighbours(_board.Cells.CellAt(one), Grid::FourWays);
    return std::ranges::count(near, other) > 0;
}

// Each keeps its own angle.
Routine ABoard::Exchange(int source, int target) {
    SceneObject &one = _on[source]->Object(), &other = _on[target]->Object();
    const Vec3 first = one.LocalPosition(), second = other.LocalPosition();
    Tween::MoveLocal(one, second, _swapTime).Ease(Ease::BackOut, 1.2f).TiedTo(Object());
    co_await Tween::MoveLocal(other, first, _swapTime).Ease(Ease::BackOut, 1.2f).TiedTo(Object());
}

Routine ABoard::SwapTiles(int source, int target) {
    _isStopped = false;
    std::vector<int> matches = FindMatchesOfSwap(_board, source, target);
    co_await Exchange(source, target);
    PlayIfSet(matches.empty() ? _matchFailedSound : _matchSucceededSound);
    if (matches.empty()) {
        co_await Exchange(source, target);
        OnStabilized();
        co_return;
    }
    std::swap(_board.Kinds[source], _board.Kinds[target]);
    std::swap(_on[source], _on[target]);
    Tween last;
    while (!matches.empty() && !_isStopped) {
        co_await ClearAndFall(std::move(matches));
        for (const int cell : Fill()) last = Slide(cell);
        matches = FindAllMatches(_board);
        OnMatchComplete();
    }
    co_await last;
    if (!_isStopped && !HasMove(_board)) co_await Reshuffle();
    if (_boardDeadlock) _boardDeadlock->Tell(_board);
    OnStabilized();
}

// Until nothing more bursts of what has fallen.
Routine ABoard::ClearAndFall(std::vector<int> matches) {
    while (!matches.empty()) {
        co_await Pop(std::move(matches));
        std::vector<int> moved;
        Tween last;
        for (const auto& [from, to] : LetFall(_board, Falls())) {
            if (!_board.Cells.Contains(from)) continue;  // its piece comes later
            const int cell = _board.Cells.IndexOf(to);
            std::swap(_on[cell], _on[_board.Cells.IndexOf(from)]);
            moved.push_back(cell);
            last = Tween::MoveLocal(_on[cell]->Object(), PlaceOf(to), _fallTime).Ease(Ease::BackOut, 1.3f);
            last.TiedTo(Object());
        }
        co_await last;
        co_await Seconds(0.2f);
        matches = FindMatchesAtPieces(_board, moved);
    }
}

// ---- new pieces

bool ABoard::FillGaps(PieceBoard& board, const std::vector<int>& gaps) {
    for (const int gap : gaps) board.Kinds[gap] = 0;
    FillBoard(board, Bag(), Random::Get());
    return HasMove(board);
}

std::vector<int> ABoard::Fill() {
    std::vector<int> gaps;
    for (int cell = 0; cell < _board.Cells.Count(); ++cell)
        if (!_board.IsHole[cell] && _board.Kinds[cell] == 0) gaps.push_back(cell);
    FillBoard(_board, Bag(), Random::Get());
    for (const int cell : gaps) Put(cell, _board.Kinds[cell]);
    return gaps;
}

// From ten cells away.
Tween ABoard::Slide(int cell) {
    const Cell to = _board.Cells.CellAt(cell);
    const Cell from = Falls() == FallDirection::Down   ? Cell{to.column, to.row + 10}
                      : Falls() == FallDirection::Up   ? Cell{to.column, to.row - 10}
                      : Falls() == FallDirection::Left ? Cell{to.column + 10, to.row}
                                                       : Cell{to.column - 10, to.row};
    _on[cell]->Object().SetLocalPosition(PlaceOf(from));
    return Tween::MoveLocal(_on[cell]->Object(), PlaceOf(to), _fillTime).Ease(Ease::BackOut, 0.5f).TiedTo(Object());
}

std::vector<int> ABoard::AllPieces() const {
    std::vector<int> cells;
    for (int cell = 0; cell < _board.Cells.Count(); ++cell)
        if (_on[cell]) cells.push_back(cell);
    return cells;
}

Routine ABoard::SlideIn(std::vector<int> cells) {
    Tween last;
    for (const int cell : cells) last = Slide(cell);
    co_await last;
}

// ---- the cells themselves

void ABoard::Init() {
    FallingPieces::Init();
    if (!_tile) return;
    for (int cell = 0; cell < _board.Cells.Count(); ++cell) {
        _tiles.emplace_back();
        if (_board.IsHole[cell]) continue;
        const Cell place = _board.Cells.CellAt(cell);
        SceneObject& tile = Instantiate(*_tile, &Object());
        tile.SetName("Tile (" + std::to_string(place.column) + "," + std::to_string(place.row) + ")");
        tile.SetLocalPosition(PlaceOf(place));
        tile.SetAsFirstSibling();
        tile.SetActive(true);
        _tiles.back() = tile;
        HighlightTileOff(cell);
    }
    _tile->SetActive(false);
}

void ABoard::HighlightTileOn(int cell, const Color& color) {
    if (_tiles.empty() || !_tiles[cell]) return;
    if (auto* picture = _tiles[cell]->Get<Tintable>()) picture->SetColor(color);
}

void ABoard::HighlightTileOff(int cell) {
    if (_tiles.empty() || !_tiles[cell]) return;
    if (auto* picture = _tiles[cell]->Get<Tintable>()) picture->SetColor(picture->GetColor().WithAlpha(0));
}

void ABoard::Clear(int cell) {
    FallingPieces::Clear(cell);
    HighlightTileOff(cell);
}

// ---- boards that aren't drawn

void Board::Init() {
    _layout.assign(_height, std::string(_width, '.'));
    const Vec2 last{static_cast<float>(_width - 1), static_cast<float>(_height - 1)};
    if (_piecePositionOffset != Vec3()) {  // then the distance of its cells is the world's, too
        _positionScaler /= Object().Scale().y;
        _middle = Object().ToWorld().InversePoint(_piecePositionOffset) + last / 2 * _positionScaler;
    }
    ABoard::Init();
}

void BoardCustom::Init() {
    const auto placeOf = [this](int tile) { return Object().ToWorld().InversePoint(_grid[tile]->Object().Position()); };
    const int last = _width * _height - 1;
    _middle = (placeOf(0) + placeOf(last)) / 2;
    if (last > 0) _positionScaler = (placeOf(_height > 1 ? 1 : _height) - placeOf(0)).Length();
    _layout.assign(_height, std::string(_width, '.'));
    for (int i = 0; i <= last; ++i) {
        char& sign = _layout[_height - 1 - i % _height][i / _height];
        GamePiece* piece = _grid[i]->DefaultPiece();
        if (_grid[i]->IsHole()) sign = '#';
        if (!piece) continue;
        sign = static_cast<char>('0' + piece->Type());
        TakePiece(*piece);
    }
    ABoard::Init();
    for (const auto& tile : _grid) _tiles.emplace_back(tile->IsHole() ? nullptr : &tile->Object());
}

// Its kind may never come anew.
void BoardCustom::TakePiece(GamePiece& piece) {
    piece.Object().SetActive(false);
    if (PatternOf(piece.Type())) return;
    if (_shares.empty()) _shares.assign(_pieces.size(), 1);
    _pieces.emplace_back(piece);
    _shares.push_back(0);
}

}  // namespace MG::GhostFight

REGISTER_COMPONENT(MG::GhostFight::BoardDeadlock);
REGISTER_COMPONENT(MG::GhostFight::ABoard);
REGISTER_COMPONENT(MG::GhostFight::Board);
REGISTER_COMPONENT(MG::GhostFight::BoardCustom);
REGISTER_COMPONENT(MG::GhostFight::Tile);
