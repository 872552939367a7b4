#include "kits/direction_button.h"

#include "engine/animation/tintable.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"
#include "scenes/actions/pointer_input.h"

Cell StepOf(Direction direction) {
    constexpr std::array<Cell, 4> Steps = {{{0, -1}, {0, 1}, {-1, 0}, {1, 0}}};
    return Steps[static_cast<int>(direction)];
}

float AngleOf(Direction direction) {
    constexpr std::array<float, 4> Angles = {90, -90, 180, 0};
    return Angles[static_cast<int>(direction)];
}

void DirectionButton::SetVisible(bool isVisible, float seconds) {
    SetInputStepMethods::SetInput(Object(), isVisible);
    _fade.Kill();
    _fade = Tween::Fade(Object().Get<Tintable>(), isVisible ? 1 : 0, seconds);
}

void DirectionButton::OnPointerClick(const PointerEvent& event) {
    PlayIfSet(_clickSound);
    PointerEventsHandler::OnPointerClick(event);
}

REGISTER_COMPONENT(DirectionButton);
