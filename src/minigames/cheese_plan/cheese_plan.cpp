#include "minigames/cheese_plan/cheese_plan.h"

#include "engine/reflection/register.h"

namespace MG::Chessburglaryplan {

bool ChessburglaryplanContoller::CheckWin() {
    return std::find(_state.RightMove.begin(), _state.RightMove.end(), false) == _state.RightMove.end();
}

void ChessburglaryplanContoller::SetMoved(int mouse) {
    _state.RightMove[mouse] = true;
    PlayIfSet(_rightSound);
}

void ChessburglaryplanContoller::ShowMoved(int mouse, bool hasMoved, float seconds) {
    Tween::Fade(_done[mouse], hasMoved ? 1 : 0, seconds);
}

// It tries them on the state itself, and leaves that as it was.
std::optional<std::vector<int>> ChessburglaryplanContoller::FindPlan() {
    if (CheckWin()) return std::vector<int>{};
    for (int mouse = 0; mouse < Count(); ++mouse) {
        if (HasMoved(mouse) || IndexOf(TargetsOf(mouse), CellIndex(RightMove(mouse))) == -1) continue;
        _state.RightMove[mouse] = true;
        std::optional<std::vector<int>> others = FindPlan();
        _state.RightMove[mouse] = false;
        if (!others) continue;
        others->insert(others->begin(), mouse);
        return others;
    }
    return {};
}

// A leap from its place to the other one.
Routine ChessburglaryplanContoller::Travel(SceneObject& mouse, Vec3 to) {
    mouse.SetAsLastSibling();
    co_await Tween::JumpLocal(mouse, to, 100, 1, 0.7f).TiedTo(Object());
}

Routine ChessburglaryplanContoller::Skip(bool /*isChained*/) {
    LetGo();
    const std::vector<int> plan = FindPlan().value_or(std::vector<int>{});
    for (const int mouse : plan) {
        co_await GoTo(mouse, CellIndex(RightMove(mouse)));
        RaiseStateUpdateEvent();
    }
    CompleteIfWon();
}

}  // namespace MG::Chessburglaryplan

REGISTER_COMPONENT(MG::Chessburglaryplan::ChessburglaryplanContoller);
