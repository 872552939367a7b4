#include "minigames/strongest/strongest.h"

#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"

#include <utility>

namespace MG::MgGhoulbattle {

namespace {
constexpr float FadeSeconds = 0.3f;
}

// ---- the ring

bool MgGhoulbattleController::AreNeighbours(int point, int other) const {
    return (point + 1) % Count() == other || (other + 1) % Count() == point;
}

int MgGhoulbattleController::LineBetween(int point, int other) const {
    return (point + 1) % Count() == other ? point : other;
}

bool MgGhoulbattleController::IsNext(const std::vector<int>& taken, int point) const {
    if (taken.empty()) return true;
    if (static_cast<int>(taken.size()) == Count()) return point == taken.front();
    return IndexOf(taken, point) == -1 && AreNeighbours(taken.back(), point);
}

// ---- the state

// The lines may cross the points, and the mark lies on one.
void MgGhoulbattleController::Init() {
    LetPressesThrough(_selected);
    for (const auto& line : _lines) LetPressesThrough(line);
    for (const auto& later : {_skipObject, _failObject}) ShowIfSet(later, nullptr, false);
}

bool MgGhoulbattleController::IsValid(const State& state) const {
    std::vector<int> taken;
    for (const int point : state.Selected) {
        if (point < 0 || point >= Count() || static_cast<int>(taken.size()) > Count() || !IsNext(taken, point))
            return false;
        taken.push_back(point);
    }
    return true;
}

void MgGhoulbattleController::UpdateState(const State& state) {
    ShowIfSet(_skipObject, nullptr, state.IsSkipped && CheckWin());
    FadeLight(_selected, false, 0);
    for (const auto& line : _lines) FadeLight(line, false, 0);
    for (std::size_t i = 1; i < state.Selected.size(); ++i)
        FadeLight(_lines[LineBetween(state.Selected[i - 1], state.Selected[i])], true, FadeSeconds).TiedTo(Object());
    if (state.Selected.empty() || CheckWin()) return;
    ObjectWith(*_selected).SetPosition(_points[state.Selected.back()]->Object().Position());
    FadeLight(_selected, true, FadeSeconds).TiedTo(Object());
}

// ---- play

Routine MgGhoulbattleController::Run() {
    constexpr float Reach = 64;
    _mayGoOn = false;  // it may have been left in the middle of a press
    for (;; co_await NextFrame()) {
        _chalk.Follow(_points, Reach, [this](int point) { CheckLines(point); });
        if (!Input::Get().IsHeld() && std::exchange(_mayGoOn, false)) Refuse();
    }
}

void MgGhoulbattleController::CheckLines(int point) {
    if (!IsActiveStage() || CheckWin()) return;
    ShowIfSet(_failObject, nullptr, false);
    const bool isPressed = UnansweredPresses::Get().PressedNow().has_value();
    _mayGoOn = isPressed && !_state.Selected.empty() && point == _state.Selected.back();
    if (_mayGoOn) return;
    if (!IsNext(_state.Selected, point)) {
        for (const int refused : {_state.Selected.back(), point})
            Tween::PunchAngle(_points[refused]->Object(), 16, FadeSeconds);
        return Refuse();
    }
    Take(point);
    if (CheckWin()) PlayOpen(End());
}

void MgGhoulbattleController::Refuse() {
    ShowIfSet(_failObject, nullptr, true);
    _chalk.LetGo();
    OnStageFailed();
}

Tween MgGhoulbattleController::Take(int point) {
    const Vec3 place = _points[point]->Object().Position();
    const int last = _state.Selected.empty() ? -1 : _state.Selected.back();
    _state.Selected.push_back(point);
    RaiseStateUpdateEvent();
    if (last == -1) {
        ObjectWith(*_selected).SetPosition(place);
        return FadeLight(_selected, true, FadeSeconds).TiedTo(Object());
    }
    Tween::Move(ObjectWith(*_selected), place, FadeSeconds).TiedTo(Object());
    return FadeLight(_lines[LineBetween(last, point)], true, FadeSeconds).TiedTo(Object());
}

Routine MgGhoulbattleController::End() { co_await FadeLight(_selected, false, FadeSeconds).TiedTo(Object()); }

// ---- a skip goes on round the ring

int MgGhoulbattleController::NextOnSkip() const {
    const std::vector<int>& taken = _state.Selected;
    if (taken.empty()) return 0;
    if (taken.size() > 1) return (2 * taken.back() - taken[taken.size() - 2] + Count() * 2) % Count();
    return taken.back() == 0 ? 1 : taken.back() - 1;
}

Routine MgGhoulbattleController::Skip(bool) {
    _state.IsSkipped = true;
    while (!CheckWin()) co_await Take(NextOnSkip());
    ShowIfSet(_skipObject, nullptr, true);
    co_await End();
    CompleteIfWon();
}

REGISTER_COMPONENT(MgGhoulbattleController);

}  // namespace MG::MgGhoulbattle
