#include "kits/falling_pieces.h"

#include "core/own_size.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/board.h"
#include "kits/pictures.h"

#include <algorithm>

// ---- a piece

void GamePiece::OnCreated() {
    PointerEventsHandler::OnCreated();
    for (const auto& later : {_light, _particles}) ShowIfSet(later, {}, false);
}

void GamePiece::SetChosen(bool isChosen) {
    ShowIfSet(_light, {}, isChosen);
    Tween::Scale(Object(), OwnSize(Object()) * (isChosen ? 1.1f : 1), 0.1f).TiedTo(Object());
}

Tween GamePiece::Pop() {
    if (_particles) _particles->SetActive(true);
    Object().SetAsLastSibling();
    return Sequence()
        .Append(Tween::Scale(Object(), OwnSize(Object()) * 0.5f, 0.1f).Ease(Ease::SineIn))
        .Interval(0.2f)
        .Append(Tween::Scale(Object(), OwnSize(Object()), 0.2f).Ease(Ease::SineOut));
}

// ---- the board

void FallingPieces::Init() {
    const Grid size = ::Board(_layout).Cells();
    _board.Cells = {size.columns, size.rows, Grid::ByColumns};
    _on.assign(size.Count(), nullptr);
    for (int cell = 0; cell < size.Count(); ++cell) _board.IsHole.push_back(SignAt(cell) == '#');
    _board.Kinds = GetStart();
    for (const auto& piece : _pieces) piece->Object().SetActive(false);
}

char FallingPieces::SignAt(int cell) const {
    const Cell place = _board.Cells.CellAt(cell);
    return _layout[_board.Cells.rows - 1 - place.row][place.column];
}

const GamePiece* FallingPieces::PatternOf(int kind) const {
    const auto pattern = std::ranges::find_if(_pieces, [kind](const auto& piece) { return piece->Type() == kind; });
    return pattern == _pieces.end() ? nullptr : pattern->Get();
}

std::vector<int> FallingPieces::Bag() const {
    std::vector<int> bag;
    for (std::size_t i = 0; i < _pieces.size(); ++i)
        bag.insert(bag.end(), _shares.empty() ? 1 : _shares[i], _pieces[i]->Type());
    return bag;
}

std::vector<int> FallingPieces::StartLayout() const {
    std::vector<int> kinds = GetStart();
    for (int cell = 0; cell < _board.Cells.Count(); ++cell)
        if (const char sign = SignAt(cell); sign > '0' && sign <= '0' + 10) kinds[cell] = sign - '0';
    return kinds;
}

// It may have been saved by hand.
bool FallingPieces::CanLoad(const std::vector<int>& kinds) const {
    if (kinds == GetStart()) return true;
    for (int cell = 0; cell < _board.Cells.Count(); ++cell)
        if (_board.IsHole[cell] ? kinds[cell] != 0 : !PatternOf(kinds[cell])) return false;
    const std::vector<int> start = StartLayout(), bag = Bag();
    for (const int kind : kinds)  // some never come anew, and may have burst
        if (kind != 0 && !std::ranges::count(bag, kind) &&
            std::ranges::count(kinds, kind) > std::ranges::count(start, kind))
            return false;
    PieceBoard board = _board;
    board.Kinds = kinds;
    return HasMove(board);
}

void FallingPieces::LoadBoard(const std::vector<int>& kinds) {
    Object().SetActive(true);  // it may have waited switched off
    _board.Kinds = kinds;
    if (kinds == GetStart()) {
        _board.Kinds = StartLayout();
        std::vector<int> gaps = Loose();
        std::erase_if(gaps, [this](int cell) { return _board.Kinds[cell] != 0; });
        if (!Fill(gaps)) Fill(Loose());
    }
    for (int cell = 0; cell < _board.Cells.Count(); ++cell)
        if (!_board.IsHole[cell]) Put(cell, _board.Kinds[cell]);
}

std::vector<int> FallingPieces::Loose() const {
    const std::vector<int> bag = Bag();
    std::vector<int> loose;
    for (int cell = 0; cell < _board.Cells.Count(); ++cell)
        if (const int kind = _board.Kinds[cell]; !_board.IsHole[cell] && (kind == 0 || std::ranges::count(bag, kind)))
            loose.push_back(cell);
    return loose;
}

bool FallingPieces::Fill(const std::vector<int>& cells) {
    for (int i = 0; i < 100; ++i)
        if (FillGaps(_board, cells)) return true;
    return false;
}

// ---- what is seen

Vec3 FallingPieces::PlaceOf(Cell cell) const {
    const Vec2 last{static_cast<float>(_board.Cells.columns - 1), static_cast<float>(_board.Cells.rows - 1)};
    return _middle + (Vec2{static_cast<float>(cell.column), static_cast<float>(cell.row)} - last / 2) * _positionScaler;
}

void FallingPieces::Clear(int cell) {
    _board.Kinds[cell] = 0;
    if (!_on[cell]) return;
    _on[cell]->Object().SetActive(false);
    World::Get().Destroy(_on[cell]->Object());
    _on[cell] = nullptr;
}

void FallingPieces::Put(int cell, int kind) {
    Clear(cell);
    _board.Kinds[cell] = kind;
    const GamePiece* pattern = PatternOf(kind);
    if (!pattern) ThrowBeyondList(&_pieces, _pieces.size(), kind);
    GamePiece& piece = Instantiate(*pattern, &Object());
    piece.Object().SetLocalPosition(PlaceOf(_board.Cells.CellAt(cell)));
    piece.Object().SetActive(true);
    _on[cell] = piece;
}

Routine FallingPieces::Pop(std::vector<int> cells) {
    PlayIfSet(_popSound);
    for (const int cell : cells) OnPiecePopped(*_on[cell]);
    return Vanish(std::move(cells));
}

Routine FallingPieces::Vanish(std::vector<int> cells) {
    Tween last;
    for (const int cell : cells) last = _on[cell]->Pop();
    co_await last;
    for (const int cell : cells) Clear(cell);
}

// Nothing can be moved any more: let that be seen.
Routine FallingPieces::Reshuffle() {
    co_await Seconds(1.5f);
    const std::vector<int> loose = Loose();
    co_await Vanish(loose);
    Fill(loose);
    for (const int cell : loose) Put(cell, _board.Kinds[cell]);
    co_await SlideIn(loose);
}

Routine FallingPieces::PopAll() {
    Tween last;
    for (const auto& piece : _on)
        if (piece) last = piece->Pop();
    co_await last;
}

REGISTER_COMPONENT(GamePiece);
