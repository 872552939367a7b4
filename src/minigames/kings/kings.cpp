#include "minigames/kings/kings.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/objects_of.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MG::Criminalsymbols {

std::array<SceneObject*, 4> FigurineController::Arrows() const {
    return {_moveUp.Get(), _moveDown.Get(), _moveLeft.Get(), _moveRight.Get()};
}

void FigurineController::ShowHome(bool isHome, float seconds) {
    if (_throneLight) FadeLight(_throneLight, isHome, seconds);
}

// ---- the state

void CriminalsymbolsController::Init() {
    if (!_board && !_map.empty()) {
        _board = Object().AddComponent<DrawnBoard>();
        _board->TakeCells(_map, [](Cell, const SceneObject&) { return '.'; });
    }
    const bool areTheirOwn = _arrows.empty();
    for (std::size_t i = 0; i < _figurines.size() && areTheirOwn; ++i)
        for (SceneObject* arrow : _figurines[i]->Arrows()) {
            _arrows.emplace_back(arrow ? &OpenPlace::Of(*arrow) : nullptr);
            if (arrow) _arrows.back()->BeItsOwnMark();
        }
    Gather(_figurines, _arrows);
    for (const auto& row : _map)
        for (const auto& cell : row)
            for (const auto& figurine : _figurines)
                if (cell) LieAbove(figurine->Object(), *cell);
}

int CriminalsymbolsController::FirstArrowOf(int figurine) const {
    const int count = static_cast<int>(AllDirections.size());
    return static_cast<int>(_arrows.size()) > count ? figurine * count : 0;
}

void CriminalsymbolsController::Put(State& state, int figurine, Cell cell) {
    state.FigurineCoordinates[2 * figurine] = cell.column;
    state.FigurineCoordinates[2 * figurine + 1] = cell.row;
}

int CriminalsymbolsController::FigurineAt(const State& state, Cell cell) {
    for (int i = 0; 2 * i < static_cast<int>(state.FigurineCoordinates.size()); ++i)
        if (CellOf(state, i) == cell) return i;
    return -1;
}

State CriminalsymbolsController::GetDefaultState() {
    State state;
    for (const auto& figurine : _figurines) {
        state.FigurineCoordinates.push_back(figurine->Start().column);
        state.FigurineCoordinates.push_back(figurine->Start().row);
    }
    return state;
}

// Whoever stands in the way takes the place that becomes free.
State CriminalsymbolsController::GetSolvedState() const {
    State state = _state;
    for (int i = 0; i < static_cast<int>(_figurines.size()); ++i) {
        if (!_figurines[i]->IsImportantForWin()) continue;
        const Cell home = _figurines[i]->WinCell();
        if (const int other = FigurineAt(state, home); other != -1) Put(state, other, CellOf(state, i));
        Put(state, i, home);
    }
    return state;
}

bool CriminalsymbolsController::IsValid(const State& state) const {
    for (int i = 0; i < static_cast<int>(_figurines.size()); ++i)
        if (_board->At(CellOf(state, i)) != '.' || FigurineAt(state, CellOf(state, i)) != i) return false;
    return true;
}

// They may stand beside the board, and where the next stage is played.
void CriminalsymbolsController::SetOpen(bool isOpen) {
    FigureStage::SetOpen(isOpen);
    for (const auto& figurine : _figurines) TakePresses(figurine->Object(), isOpen);
}

Fading::Pieces CriminalsymbolsController::FadingPieces() const {
    Fading::Pieces pieces = ObjectsOf(_figurines);
    if (_arrowsRoot) pieces.push_back(_arrowsRoot);
    return pieces;
}

void CriminalsymbolsController::ShowState(const State& state) {
    Appear(_board);
    for (int i = 0; i < static_cast<int>(_figurines.size()); ++i) {
        _figurines[i]->Object().SetLocalPosition(_board->PlaceOf(CellOf(state, i), _figurines[i]->Object()));
        _figurines[i]->ShowHome(IsHome(i), 0);
    }
    SortByDepth();
}

bool CriminalsymbolsController::CheckWin() {
    for (int i = 0; i < static_cast<int>(_figurines.size()); ++i)
        if (_figurines[i]->IsImportantForWin() && !IsHome(i)) return false;
    return true;
}

// ---- play

std::vector<int> CriminalsymbolsController::TargetsOf(int figurine) const {
    std::vector<int> directions;
    for (const Direction direction : AllDirections)
        if (IsFree(CellOf(_state, figurine) + StepOf(direction)))
            directions.push_back(FirstArrowOf(figurine) + static_cast<int>(direction));
    return directions;
}

void CriminalsymbolsController::ShowPicked(int figurine, bool isPicked) {
    FigureStage::ShowPicked(figurine, isPicked);
    if (isPicked) BringArrows(figurine);
}

void CriminalsymbolsController::BringArrows(int figurine) {
    if (!_arrowsRoot) return;
    _arrowsRoot->SetLocalPosition(_board->PlaceOf(CellOf(_state, figurine), *_arrowsRoot));
    _arrowsRoot->SetAsLastSibling();
}

Routine CriminalsymbolsController::GoTo(int figurine, int arrow) {
    const auto direction = static_cast<Direction>(arrow - FirstArrowOf(figurine));
    const Cell end =
        _board->Size().Slide(CellOf(_state, figurine), StepOf(direction), [this](Cell cell) { return IsFree(cell); });
    _figurines[figurine]->ShowHome(false, 0.2f);
    Put(_state, figurine, end);
    RaiseStateUpdateEvent();  // whoever leaves now finds it there
    PlayIfSet(_figurineSlideSound);
    co_await Tween::MoveLocal(_figurines[figurine]->Object(), _board->PlaceOf(end, _figurines[figurine]->Object()), 1)
        .Snapping()
        .TiedTo(Object());
    SortByDepth();
    BringArrows(figurine);
    if (!IsHome(figurine) || !_figurines[figurine]->IsImportantForWin()) co_return;
    _figurines[figurine]->ShowHome(true, 0.3f);
    PlayIfSet(_throneSound);
}

}  // namespace MG::Criminalsymbols

REGISTER_COMPONENT(MG::Criminalsymbols::FigurineController);
REGISTER_COMPONENT(MG::Criminalsymbols::CriminalsymbolsController);
