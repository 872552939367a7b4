#include "kits/open_place.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"

void OpenPlace::SetOpen(bool isOpen, float seconds) {
    if (!_mark) {
        if (auto* area = Object().Get<Collider2D>()) area->SetEnabled(isOpen);
        return;
    }
    _mark->SetBlocksRaycasts(isOpen);
    _fade.Kill();
    _fade = Tween::Fade(_mark, isOpen ? 1 : 0, seconds);
}

REGISTER_COMPONENT(OpenPlace);
