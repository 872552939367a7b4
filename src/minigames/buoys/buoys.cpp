#include "minigames/buoys/buoys.h"

#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/traced_pairs.h"

#include <algorithm>

void MgLightPowerCell::SetLineCount(int count) {
    _lineCount = count;
    ShowIfSet(_right, {}, count == _maxLineCount);
    ShowIfSet(_overcup, {}, count > _maxLineCount);
    for (int i = 0; i < static_cast<int>(_dots.size()); ++i) ShowIfSet(_dots[i], {}, i < count);
}

// Its ends lie on cells, which are meant there.
void MgLightPowerLine::OnPointerClick(const PointerEvent& event) {
    const auto isCell = [](const SceneObject& object) { return object.GetInParents<MgLightPowerCell>() != nullptr; };
    if (const SceneObject* below = Pointer::Get().HitAt(event.position, isCell))
        below->GetInParents<MgLightPowerCell>()->OnPointerClick(event);
    else
        OnClick(*this);
}

// ---- the state

void MgLightPowerStage::Init() {
    _presses = TellNumbers(_cells, &MgLightPowerCell::OnClick, [this](int cell) { OnCellClick(cell); });
    Keep(_presses, TellNumbers(_lines, &MgLightPowerLine::OnClick, [this](int line) { OnLineClick(line); }));
}

MgLightPowerState MgLightPowerStage::GetDefaultState() {
    State state;
    state.Connections.resize(_lines.size());
    state.Cells.resize(_cells.size());
    return state;
}

bool MgLightPowerStage::IsValid(const State& state) const {
    std::vector<int> counts(_cells.size());
    for (const auto& cells : state.Connections) {
        if (!cells.empty() && cells.size() != 2) return false;
        for (const int cell : cells) {
            if (cell < 0 || cell >= static_cast<int>(counts.size())) return false;
            ++counts[cell];
        }
    }
    return counts == state.Cells;
}

void MgLightPowerStage::ShowState(const State& state) {
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        _cells[i]->SelectCell(false);
        _cells[i]->SetLineCount(state.Cells[i]);
    }
    for (std::size_t i = 0; i < _lines.size(); ++i) {
        const auto& cells = state.Connections[i];
        if (!cells.empty()) _lines[i]->Tie(_cells[cells[0]]->Object(), _cells[cells[1]]->Object());
        _lines[i]->Object().SetActive(!cells.empty());
    }
}

bool MgLightPowerStage::CheckWin() {
    return std::all_of(_cells.begin(), _cells.end(), [](const auto& cell) { return cell->IsCorrectLineCount(); });
}

// ---- play

void MgLightPowerStage::OnCellClick(int cell) {
    const int first = Picked();
    if (first != -1 && first != cell && (AreJoined(first, cell) || FreeLine() == -1)) return;
    Press(cell);
}

Routine MgLightPowerStage::Run() {
    for (TracedPairs finger;; co_await NextFrame())
        finger.Follow(*this, _cells, 44, [this](int cell) { _cells[cell]->Press(); });
}

bool MgLightPowerStage::AreJoined(int first, int second) const {
    return std::any_of(_state.Connections.begin(), _state.Connections.end(), [&](const std::vector<int>& cells) {
        return cells == std::vector{first, second} || cells == std::vector{second, first};
    });
}

int MgLightPowerStage::FreeLine() const {
    const auto free = std::find(_state.Connections.begin(), _state.Connections.end(), std::vector<int>());
    return free == _state.Connections.end() ? -1 : static_cast<int>(free - _state.Connections.begin());
}

Routine MgLightPowerStage::ShowPicked(int piece, bool isPicked) {
    PlayIfSet(_clickSfx);
    _cells[piece]->SelectCell(isPicked);
    co_return;
}

Routine MgLightPowerStage::Exchange(int first, int second) {
    PlayIfSet(_setLineSfx);
    _cells[first]->SelectCell(false);
    Join(first, second);
    RaiseStateUpdateEvent();
    co_return;
}

void MgLightPowerStage::Join(int first, int second) {
    const int line = FreeLine();
    _state.Connections[line] = {first, second};
    for (const int cell : {first, second}) {
        _cells[cell]->ConnectionCreated();
        _state.Cells[cell] = _cells[cell]->LineCount();
    }
    _lines[line]->Tie(_cells[first]->Object(), _cells[second]->Object());
    _lines[line]->Object().SetActive(true);
}

void MgLightPowerStage::OnLineClick(int line) {
    if (!IsActiveStage()) return;
    PlayIfSet(_removeLineSfx);
    TakeAway(line);
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

void MgLightPowerStage::TakeAway(int line) {
    for (const int cell : std::exchange(_state.Connections[line], {})) {
        _cells[cell]->ConnectionDestroyed();
        _state.Cells[cell] = _cells[cell]->LineCount();
    }
    _lines[line]->Object().SetActive(false);
}

Routine MgLightPowerStage::Skip(bool) {
    if (Picked() != -1) _cells[Picked()]->SelectCell(false);
    LetGo();
    for (int line = 0; line < static_cast<int>(_lines.size()); ++line) TakeAway(line);
    for (const Vec2 cells : _winConnections) Join(static_cast<int>(cells.x), static_cast<int>(cells.y));
    RaiseStateUpdateEvent();
    co_await NextFrame();
    CompleteIfWon();
}

Routine MgLightPowerStage::Farewell() {
    co_await RunSteps(_winSteps);
    co_await Base::Farewell();
}

void MgLightPowerStage::SkipFarewell() {
    ShowSteps(_winSteps);
    Base::SkipFarewell();
}

REGISTER_COMPONENT(MgLightPowerCell);
REGISTER_COMPONENT(MgLightPowerLine);
REGISTER_COMPONENT(MgLightPowerStage);
