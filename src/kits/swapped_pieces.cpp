#include "kits/swapped_pieces.h"

#include "engine/reflection/register.h"

namespace MG::GhostFight {

void ABoard::Choose(int cell) {
    if (_clicked) _clicked->SetChosen(false);
    _clicked = cell == -1 ? nullptr : _on[cell];
    if (_clicked) _clicked->SetChosen(true);
}

void ABoard::Follow(const std::function<void(int, int)>& swap) {
    std::vector<Ref<GamePiece>> pieces;
    std::vector<int> cells;
    for (int cell = 0; cell < _board.Cells.Count(); ++cell)
        if (_on[cell]) pieces.push_back(_on[cell]), cells.push_back(cell);
    _finger.Follow(pieces, 40, [&](int piece) {
        const int target = cells[piece], source = _clicked ? IndexOf(_on, _clicked.Get()) : -1;
        const std::vector<int> near = _board.Cells.Neighbours(_board.Cells.CellAt(target), Grid::FourWays);
        if (source != -1 && std::ranges::count(near, source)) {
            Choose(-1);
            _finger.LetGo();
            swap(source, target);
        } else if (Input::Get().WasPressed()) {
            Choose(source == target ? -1 : target);
        }
    });
}

Routine ABoard::Exchange(int source, int target) {
    const Place first = ::PlaceOf(_on[source]->Object()), second = ::PlaceOf(_on[target]->Object());
    SendTo(_on[source]->Object(), second, _swapTime).Ease(Ease::BackOut, 1.2f).TiedTo(Object());
    co_await SendTo(_on[target]->Object(), first, _swapTime).Ease(Ease::BackOut, 1.2f).TiedTo(Object());
}

Routine ABoard::SwapTiles(int source, int target) {
    _isStopped = false;
    std::vector<int> matches = FindMatchesOfSwap(_board, source, target);
    co_await Exchange(source, target);
    PlayIfSet(matches.empty() ? _matchFailedSound : _matchSucceededSound);
    if (matches.empty()) {
        co_await Exchange(source, target);
    } else {
        std::swap(_board.Kinds[source], _board.Kinds[target]);
        std::swap(_on[source], _on[target]);
    }
    while (!matches.empty() && !_isStopped) {
        co_await Pop(std::move(matches));
        co_await FallAndFill();
        matches = FindAllMatches(_board);
        OnMatchComplete();
    }
    OnStabilized();
}

}  // namespace MG::GhostFight

REGISTER_COMPONENT(MG::GhostFight::ABoard);
