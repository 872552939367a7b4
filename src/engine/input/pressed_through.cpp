#include "engine/input/pressed_through.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void PressedThrough::Make(SceneObject& board) {
    if (!board.Get<PressedThrough>()) board.AddComponent<PressedThrough>();
}

REGISTER_COMPONENT(PressedThrough);
