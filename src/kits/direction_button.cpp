#include "kits/direction_button.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/sounds.h"

Cell StepOf(Direction direction) {
    constexpr std::array<Cell, 4> Steps = {{{0, -1}, {0, 1}, {-1, 0}, {1, 0}}};
    return Steps[static_cast<int>(direction)];
}

float AngleOf(Direction direction) {
    constexpr std::array<float, 4> Angles = {90, -90, 180, 0};
    return Angles[static_cast<int>(direction)];
}

void DirectionButton::SetVisible(bool isVisible, float seconds) {
    Image* arrow = Object().Get<Image>();
    arrow->SetRaycastTarget(isVisible);
    _fade.Kill();
    _fade = Tween::Fade(arrow, isVisible ? 1 : 0, seconds);
}

void DirectionButton::OnPointerClick(const PointerEvent& event) {
    PlayIfSet(_clickSound);
    PointerEventsHandler::OnPointerClick(event);
}

REGISTER_COMPONENT(DirectionButton);
