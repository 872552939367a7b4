#include "minigames/cheese_plan/cheese_plan.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"

namespace MG::Chessburglaryplan {

bool ChessburglaryplanContoller::CheckWin() {
    return std::find(_state.RightMove.begin(), _state.RightMove.end(), false) == _state.RightMove.end();
}

void ChessburglaryplanContoller::SetMoved(int mouse) {
    _state.RightMove[mouse] = true;
    PlayIfSet(_rightSound);
}

void ChessburglaryplanContoller::ShowMoved(int mouse, bool hasMoved, float seconds) {
    if (mouse < static_cast<int>(_done.size())) ShowIfSet({}, _done[mouse], hasMoved, seconds);
    ShowShadow(mouse, true, seconds);
}

void ChessburglaryplanContoller::ShowShadow(int mouse, bool isVisible, float seconds) {
    const auto* figurine = FigureAt(mouse).Object().Get<ChessFigurine>();
    if (figurine && figurine->Shadow()) FadeLight(figurine->Shadow(), isVisible, seconds);
}

// Up, across and down.
Routine ChessburglaryplanContoller::Travel(int mouse, Vec3 to) {
    SceneObject& object = FigureAt(mouse).Object();
    const SceneObject* board = object.Parent();
    const Vec3 height = Affine::FromPlace({}, board ? -board->Angle() : 0, {1, 1}).Direction({0, 100});
    const OnTop onTop(object);
    ShowShadow(mouse, false, 0.2f);
    co_await Tween::MoveLocal(object, object.LocalPosition() + height, 0.2f).TiedTo(Object());
    co_await Tween::MoveLocal(object, to + height, 0.5f).TiedTo(Object());
    ShowShadow(mouse, true, 0.2f);
    co_await Tween::MoveLocal(object, to, 0.2f).TiedTo(Object());
}

// One after another, whatever stands between.
Routine ChessburglaryplanContoller::Skip(bool /*isChained*/) {
    LetGo();
    for (int mouse = 0; mouse < Count(); ++mouse) {
        if (HasMoved(mouse)) continue;
        co_await GoTo(mouse, RightMove(mouse));
        RaiseStateUpdateEvent();
    }
    CompleteIfWon();
}

}  // namespace MG::Chessburglaryplan

REGISTER_COMPONENT(MG::Chessburglaryplan::Cell);
REGISTER_COMPONENT(MG::Chessburglaryplan::ChessFigurine);
REGISTER_COMPONENT(MG::Chessburglaryplan::ChessburglaryplanContoller);
