#include "minigames/baskets/baskets.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <set>

namespace MG::Corners {

namespace {

constexpr std::array<Cell, 4> Ways = {{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};
constexpr std::array<std::array<Cell, 4>, 4> Corners = {{{{{0, 0}, {0, 1}, {1, 0}, {1, 1}}},
                                                         {{{3, 0}, {3, 1}, {4, 0}, {4, 1}}},
                                                         {{{0, 3}, {0, 4}, {1, 3}, {1, 4}}},
                                                         {{{3, 3}, {3, 4}, {4, 3}, {4, 4}}}}};

}  // namespace

void MmgCornersChip::SetAsleep(bool isAsleep, float seconds) { FadeLight(_asleep, isAsleep, seconds); }

void MmgCornersChip::Init() {
    if (_chip && &_chip->Object() == &Object()) _chip = nullptr;  // it hears that itself
    if (!_chip) return;
    _presses.push_back(_chip->OnMouseClick.Listen([this](auto&) { OnMouseClick(*this); }));
    _presses.push_back(_chip->OnBeginMouseDrag.Listen([this](auto&) { OnBeginMouseDrag(*this); }));
    _presses.push_back(_chip->OnMouseDrag.Listen([this](auto&) { OnMouseDrag(*this); }));
    _presses.push_back(_chip->OnEndMouseDrag.Listen([this](auto&) { OnEndMouseDrag(*this); }));
}

// ---- the state

void MmgCornersStage::Init() {
    for (SceneObject* chip : _board->LayOut())
        if (chip) _chips.emplace_back(chip->Get<MmgCornersChip>());
    _hasOwnArrows = _arrows.empty();
    for (const auto& chip : _chips) {
        chip->Init();
        if (!_hasOwnArrows) continue;
        for (const auto& arrow : chip->Arrows()) _arrows.emplace_back(OpenPlace::Of(*arrow));
    }
    if (_arrowsRoot) _arrowsRoot->SetAsLastSibling();
    for (const auto& arrow : _arrows) arrow->BeItsOwnMark();
    Gather(_chips, _arrows);
}

// Each kitten on the first free place of its litter.
State MmgCornersStage::GetDefaultState() {
    State state;
    std::set<int> taken;
    for (const auto& chip : _chips)
        for (int i = 0; i < _board->Size().Count(); ++i) {
            const Cell cell = _board->Size().CellAt(i);
            if (_board->At(cell) != '0' + chip->ChipType() || !taken.insert(i).second) continue;
            state.Positions.push_back({cell.column, cell.row});
            break;
        }
    return state;
}

// The first litter goes to the first corner, and so on.
State MmgCornersStage::GetSolvedState() const {
    State state = _state;
    std::array<std::size_t, 4> placed{};
    for (std::size_t i = 0; i < _chips.size(); ++i) {
        const int litter = _chips[i]->ChipType() - 1;
        const Cell cell = Corners[litter][placed[litter]++];
        state.Positions[i] = {cell.column, cell.row};
    }
    return state;
}

bool MmgCornersStage::IsValid(const State& state) const {
    for (const auto& [column, row] : state.Positions)
        if (!_board->Size().Contains({column, row})) return false;
    return std::set(state.Positions.begin(), state.Positions.end()).size() == _chips.size();
}

void MmgCornersStage::ShowState(const State&) {
    Appear(_board);
    for (int i = 0; i < static_cast<int>(_chips.size()); ++i) {
        _chips[i]->Object().SetLocalPosition(_board->PlaceOf(CellOf(i), _chips[i]->Object()));
        _chips[i]->SetAsleep(false, 0);
    }
    ShowSleep(0);
}

int MmgCornersStage::ChipAt(Cell cell) const {
    for (int i = 0; i < static_cast<int>(_chips.size()); ++i)
        if (CellOf(i) == cell) return i;
    return -1;
}

bool MmgCornersStage::IsTogether(int corner) const {
    std::set<int> litters;
    for (const Cell cell : Corners[corner]) {
        const int chip = ChipAt(cell);
        litters.insert(chip == -1 ? 0 : _chips[chip]->ChipType());
    }
    return litters.size() == 1 && *litters.begin() != 0;
}

bool MmgCornersStage::CheckWin() {
    for (std::size_t corner = 0; corner * 4 < _chips.size(); ++corner)
        if (!IsTogether(static_cast<int>(corner))) return false;
    return true;
}

void MmgCornersStage::ShowSleep(float seconds) {
    for (int corner = 0; corner < 4; ++corner) {
        const bool isQuiet = IsTogether(corner);
        if (isQuiet && !_isQuiet[corner] && seconds > 0) PlayIfSet(_sleepSound);
        _isQuiet[corner] = isQuiet;
        for (const Cell cell : Corners[corner])
            if (const int chip = ChipAt(cell); chip != -1) _chips[chip]->SetAsleep(isQuiet, seconds);
    }
}

// ---- play

std::vector<int> MmgCornersStage::TargetsOf(int chip) const {
    std::vector<int> directions;
    for (int i = 0; i < 4; ++i) {
        const Cell cell = CellOf(chip) + Ways[i];
        if (_board->At(cell) != ' ' && ChipAt(cell) == -1) directions.push_back(ArrowOf(chip, i));
    }
    return directions;
}

void MmgCornersStage::ShowPicked(int chip, bool isPicked) {
    FigureStage::ShowPicked(chip, isPicked);
    _chips[chip]->ShowPicked(isPicked);
    if (isPicked && _arrowsRoot) _arrowsRoot->SetLocalPosition(_board->PlaceOf(CellOf(chip), *_arrowsRoot));
}

Routine MmgCornersStage::GoTo(int chip, int arrow) {
    const Cell cell = CellOf(chip) + Ways[arrow % 4];
    _state.Positions[chip] = {cell.column, cell.row};
    _chips[chip]->SetAsleep(false, 0.1f);
    PlayIfSet(_stepSound);
    co_await Tween::MoveLocal(_chips[chip]->Object(), _board->PlaceOf(cell, _chips[chip]->Object()), 0.3f)
        .TiedTo(Object());
    if (_arrowsRoot) _arrowsRoot->SetLocalPosition(_board->PlaceOf(cell, *_arrowsRoot));
    ShowSleep(0.4f);
}

}  // namespace MG::Corners

REGISTER_COMPONENT(MG::Corners::MmgCornersChip);
REGISTER_COMPONENT(MG::Corners::MmgCornersScheme);
REGISTER_COMPONENT(MG::Corners::MmgCornersStage);
