#include "scenes/actions/on_drop_event.h"

#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"

bool OnDropEvent::IsInputActive() const {
    const auto* collider = Object().Get<Collider2D>();
    return Object().IsActive() && collider && collider->IsEnabled();
}

REGISTER_COMPONENT(OnDropEvent);
