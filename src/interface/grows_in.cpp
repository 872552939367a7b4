#include "interface/grows_in.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void GrowsIn::OnEnabled() {
    _fullScale = Object().LocalScale();
    Object().SetLocalScale(_fullScale * _fromScale);
    _growing = Tween::Scale(Object(), _fullScale, _seconds).Ease(Ease::BackOut).Unscaled();
}

void GrowsIn::OnDisabled() {
    if (_growing.IsActive()) Object().SetLocalScale(_fullScale);
    _growing.Kill();
}

REGISTER_COMPONENT(GrowsIn);
