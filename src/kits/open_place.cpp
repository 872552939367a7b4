#include "kits/open_place.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"

void OpenPlace::SetOpen(bool isOpen, float seconds) {
    if (!_mark) return;
    _mark->SetBlocksRaycasts(isOpen);
    _fade.Kill();
    _fade = Tween::Fade(_mark, isOpen ? 1 : 0, seconds);
}

REGISTER_COMPONENT(OpenPlace);
