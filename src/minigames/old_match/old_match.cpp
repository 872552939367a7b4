#include "minigames/old_match/old_match.h"

#include "engine/reflection/register.h"

namespace MG::MgGameofgreats {

int MgGameofgreatsController::Moves() const {
    if (!_rightMoves.empty()) return static_cast<int>(_rightMoves.size());
    int moves = 0;
    while (moves < Count() && RightMove(moves) != -1) ++moves;
    return moves;
}

int MgGameofgreatsController::TurnOf(int figurine) const {
    if (_rightMoves.empty()) return figurine;
    const int turn = IndexOf(_rightMoves, &FigureAt(figurine));
    return turn == -1 ? Count() : turn;
}

// Whoever left in the middle of a move finds the figure half gone.
void MgGameofgreatsController::ShowMoved(int figurine, bool /*hasMoved*/, float seconds) {
    if (seconds == 0) CanvasGroup::Of(FigureAt(figurine).Object()).Restore();
}

// No hand is seen: it is gone from one place and comes up at the other.
Routine MgGameofgreatsController::Travel(int figurine, Vec3 to) {
    SceneObject& object = FigureAt(figurine).Object();
    const Ref<CanvasGroup> looks = CanvasGroup::Of(object);
    co_await Tween::Fade(looks, 0, 0.3f).TiedTo(Object());
    object.SetLocalPosition(to);
    co_await Tween::Fade(looks, 1, 0.3f).TiedTo(Object());
}

Routine MgGameofgreatsController::Skip(bool /*isChained*/) {
    while (_state.Count < Moves()) {
        int figurine = 0;
        while (!IsItsTurn(figurine)) ++figurine;
        co_await GoTo(figurine, RightMove(figurine));
        RaiseStateUpdateEvent();
    }
    CompleteIfWon();
}

}  // namespace MG::MgGameofgreats

REGISTER_COMPONENT(MG::MgGameofgreats::Cell);
REGISTER_COMPONENT(MG::MgGameofgreats::Figurine);
REGISTER_COMPONENT(MG::MgGameofgreats::MgGameofgreatsController);
