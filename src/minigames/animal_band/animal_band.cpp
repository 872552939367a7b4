#include "minigames/animal_band/animal_band.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/sounds.h"

namespace MG::Animals {

void ElementController::SetAddVisible(bool isVisible, float seconds) { Tween::Fade(_add, isVisible ? 1 : 0, seconds); }

// ---- the state

void MgAnimalsController::Init() {
    Hear(_gears, [this](int gear) { PressGear(*_gears[gear]); });
    Hear(_buttons, [this](int button) { PressButton(*_buttons[button]); });
}

State MgAnimalsController::GetSolvedState() const {
    State state = _state;
    for (int i = 0; i < static_cast<int>(_elements.size()); ++i)
        state.Elements[IndexOf(_holders, _elements[i]->TargetHolder().Get())] = i;
    return state;
}

void MgAnimalsController::ShowState(const State& state) {
    Cycling::ShowState(state);
    for (const auto& gear : _gears) gear->Object().SetLocalAngle(0);
}

void MgAnimalsController::Light(int element, bool isRight, float seconds) {
    if (isRight && seconds > 0) PlayIfSet(_addSound);
    _elements[element]->SetAddVisible(isRight, seconds);
}

// ---- play

void MgAnimalsController::PressGear(const GearController& gear) {
    if (!IsActiveStage()) return;
    std::vector<int> holders;
    for (const auto& holder : gear.Holders()) holders.push_back(IndexOf(_holders, holder.Get()));
    _way = [this, &gear](const std::vector<Move>& moves) { return Turn(gear, moves); };
    Cycle(std::move(holders));
}

void MgAnimalsController::PressButton(const ButtonController& button) {
    if (!IsActiveStage()) return;
    std::vector<int> holders;
    for (const auto& slider : button.Sliders()) holders.push_back(IndexOf(_holders, slider->Holder().Get()));
    _way = [this, &button](const std::vector<Move>& moves) { return Slide(button, moves); };
    Cycle(std::move(holders));
}

Routine MgAnimalsController::Turn(const GearController& gear, const std::vector<Move>& moves) {
    PlayIfSet(_gearSound);
    for (const auto& [piece, holder] : moves) {
        SceneObject& element = _elements[piece]->Object();
        const Vec2 middle = PlaceOn(gear.Object(), element).position, from = element.LocalPosition();
        const Vec3 to = Spot(holder, element).position;
        const Vec2 halfWay = (from + Vec2(to)) * 0.5f - middle;
        const Vec3 bent = middle + halfWay * ((from - middle).Length() / halfWay.Length());
        Tween::FollowLocal(element, {.points = {bent, to}}, gear.RotationTime()).TiedTo(Object());
    }
    co_await Tween::TurnThrough(gear.Object(), gear.Object().LocalAngle() - gear.RotateAngle(), gear.RotationTime())
        .TiedTo(Object());
}

Routine MgAnimalsController::Slide(const ButtonController& button, const std::vector<Move>& moves) {
    PlayIfSet(_railSound);
    Tween last;
    for (std::size_t i = 0; i < moves.size(); ++i) {
        SceneObject& element = _elements[moves[i].piece]->Object();
        const SlideController& slider = *button.Sliders()[i];
        Path path;
        for (const auto& point : slider.WayPoints()) path.points.push_back(PlaceOn(*point, element).position);
        element.SetAsLastSibling();
        last = Tween::FollowLocal(element, path, slider.MoveTime()).TiedTo(Object());
    }
    co_await last;
}

}  // namespace MG::Animals

REGISTER_COMPONENT(MG::Animals::HolderController);
REGISTER_COMPONENT(MG::Animals::ElementController);
REGISTER_COMPONENT(MG::Animals::GearController);
REGISTER_COMPONENT(MG::Animals::SlideController);
REGISTER_COMPONENT(MG::Animals::ButtonController);
REGISTER_COMPONENT(MG::Animals::MgAnimalsController);
