#include "minigames/ink_twins/ink_twins.h"

#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/flight.h"
#include "kits/pictures.h"
#include "scenes/actions/executor.h"

#include <algorithm>
#include <set>

namespace MG::Oscarssupplies {

// ---- rules

std::vector<bool> GetWinLines(const Matrix& matrix) {
    const std::size_t count = matrix.size();
    std::vector<bool> lines;
    for (std::size_t row = 0; row < count; ++row) {
        std::set<int> kinds;
        for (const std::vector<int>& column : matrix) kinds.insert(column[row]);
        lines.push_back(kinds.size() == count);
    }
    for (const std::vector<int>& column : matrix)
        lines.push_back(std::set<int>(column.begin(), column.end()).size() == count);
    return lines;
}

// ---- jars and lamps

void MgOscarssuppliesItem::Shine(bool isOn, bool useAnim) {
    if (_additionalImage) FadeLight(_additionalImage, isOn, useAnim ? 0.2f : 0);
}

void MgOscarssuppliesItem::SetCurrent(bool isCurrent, bool useAnim) {
    _isCurrent = isCurrent;
    Shine(isCurrent, useAnim);
}

void MgOscarssuppliesItem::SetCross(bool isCross) {
    ShowIfSet(_calm, {}, !isCross);
    ShowIfSet(_cross, {}, isCross);
}

RoutineHandle MgOscarssuppliesLamp::SetCompleted(bool isCompleted) {
    return Executor::Execute(isCompleted ? _onCompleted : _onUncompleted, Object());
}

void MgOscarssuppliesLamp::LoadCompleted(bool isCompleted) {
    (isCompleted ? _onUncompleted : _onCompleted).Undo();
    Executor::Load(isCompleted ? _onCompleted : _onUncompleted, Object());
}

// ---- the state

void MgOscarssuppliesStage::Init() {
    for (int kind = 0; kind < N(); ++kind) {
        SceneObject& original = _itemsPrefabs[kind]->Object();
        original.SetActive(false);
        for (int i = 0; i < N(); ++i) {
            const Vec2 way{_offsetX * static_cast<float>(kind), -_offsetY * static_cast<float>(i)};
            const Vec3 place = _pivot->Position() + Object().ToWorld().Direction(way);
            SceneObject& chip = Instantiate(original, _mainRoot.Get(), place, Object().Angle());
            chip.SetName(original.Name() + "_" + std::to_string(i + 1));
            chip.SetActive(true);
            _items.emplace_back(chip.Get<MgOscarssuppliesItem>());
        }
    }
    Swapping::Init();
}

State MgOscarssuppliesStage::GetDefaultState() {
    std::vector<int> kinds;
    for (int i = 0; i < N() * N(); ++i) kinds.push_back(i / N());
    State state;
    do {
        Random::Get().Shuffle(kinds);
        state.Positions.clear();
        for (int i = 0; i < N(); ++i)
            state.Positions.emplace_back(kinds.begin() + i * N(), kinds.begin() + (i + 1) * N());
    } while (std::ranges::count(GetWinLines(state.Positions), true) > 2);
    return state;
}

bool MgOscarssuppliesStage::IsValid(const State& state) const {
    std::vector<int> counts(N());
    for (const std::vector<int>& column : state.Positions) {
        if (static_cast<int>(column.size()) != N()) return false;
        for (const int kind : column)
            if (kind < 0 || kind >= N() || ++counts[kind] > N()) return false;
    }
    return static_cast<int>(state.Positions.size()) == N();
}

State MgOscarssuppliesStage::GetSolvedState() const {
    State state;
    for (const WinRow& column : _winPositions) state.Positions.push_back(column.WinPositions);
    return state;
}

bool MgOscarssuppliesStage::CheckWin() {
    const std::vector<bool> lines = GetWinLines(_state.Positions);
    return std::ranges::count(lines, false) == 0;
}

void MgOscarssuppliesStage::ShowState(const State& state) {
    Appear(_mainRoot);
    _places.resize(_items.size());
    std::vector<int> used(N());
    for (int cell = 0; cell < N() * N(); ++cell) {
        const int kind = state.Positions[cell / N()][cell % N()];
        _places[kind * N() + used[kind]++] = cell;
    }
    Swapping::ShowState(state);
    _oldWinLines = GetWinLines(state.Positions);
    for (std::size_t i = 0; i < _lamps.size(); ++i) _lamps[i]->LoadCompleted(_oldWinLines[i]);
    ShowFaces();
}

void MgOscarssuppliesStage::Put(int piece, int place) {
    _places[piece] = place;
    _state.Positions[place / N()][place % N()] = piece / N();
}

void MgOscarssuppliesStage::ShowFaces() {
    for (int i = 0; i < static_cast<int>(_items.size()); ++i) {
        const auto seesTwin = [&](int other) {
            return other != i && other / N() == i / N() &&
                   (_places[other] / N() == _places[i] / N() || _places[other] % N() == _places[i] % N());
        };
        const std::vector<int> all = InOrder(_items.size());
        _items[i]->SetCross(std::ranges::any_of(all, seesTwin));
    }
}

// ---- play

Routine MgOscarssuppliesStage::Exchange(int first, int second) {
    co_await Swapping::Exchange(first, second);
    ShowFaces();
    const std::vector<bool> before = _oldWinLines;
    _oldWinLines = GetWinLines(_state.Positions);
    std::vector<RoutineHandle> changes;
    for (std::size_t i = 0; i < _lamps.size(); ++i)
        if (before[i] != _oldWinLines[i]) changes.push_back(_lamps[i]->SetCompleted(_oldWinLines[i]));
    for (const RoutineHandle& change : changes) co_await change;
}

// They pass each other at a distance.
Routine MgOscarssuppliesStage::Travel(const std::vector<Move>& moves) {
    if (moves.size() != 2) {
        co_await Swapping::Travel(moves);
        co_return;
    }
    Tween last;
    for (int i = 0; i < 2; ++i) {
        SceneObject& jar = _items[moves[i].piece]->Object();
        const Place from = Spot(moves[1 - i].place, jar), to = Spot(moves[i].place, jar);
        const Vec2 way = to.position - from.position, right = Vec2{way.y, -way.x} / way.Length();
        jar.SetAsLastSibling();
        last = Fly(jar, from, Vec2(from.position) + way / 2 + right * 75, to, 20, 1);
    }
    co_await last;
}

}  // namespace MG::Oscarssupplies

REGISTER_COMPONENT(MG::Oscarssupplies::MgOscarssuppliesItem);
REGISTER_COMPONENT(MG::Oscarssupplies::MgOscarssuppliesLamp);
REGISTER_COMPONENT(MG::Oscarssupplies::MgOscarssuppliesStage);
