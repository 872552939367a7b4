#include "engine/ui/button.h"

#include "engine/reflection/register.h"

void Button::Click() {
    if (IsActiveAndEnabled() && IsInteractable()) OnClick();
}

REGISTER_COMPONENT(Button);
