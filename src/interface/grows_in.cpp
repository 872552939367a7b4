#include "interface/grows_in.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void GrowsIn::OnEnabled() {
    Object().SetLocalScale({_fromScale, _fromScale, 1});
    _growing = Tween::Scale(&Object(), 1, _seconds).Ease(Ease::BackOut).Unscaled();
}

void GrowsIn::OnDisabled() {
    _growing.Kill();
    Object().SetLocalScale({1, 1, 1});
}

REGISTER_COMPONENT(GrowsIn);
