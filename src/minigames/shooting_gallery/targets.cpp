#include "minigames/shooting_gallery/targets.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void MgMarksmenshipTarget::SetRayCastTargetState(bool state) { Picture().SetRaycastTarget(state); }

void MgMarksmenshipTarget::Tint(const Color& color) {
    if (!_ownColor) _ownColor = Picture().GetColor();
    Picture().SetColor(*_ownColor * color);
}

Image& MgMarksmenshipTarget::Picture() const { return _image ? *_image : Object().Need<Image>(); }

void MgMarksmenshipBomb::Show(bool isFull) {
    _fullBomb->SetActive(isFull);
    _emptyBomb->SetActive(!isFull);
}

void MgMarksmenshipCrack::ShowTarget(bool isShown) {
    if (_crackTarget) _crackTarget->Object().SetActive(isShown);
}

REGISTER_COMPONENT(MgMarksmenshipTarget);
REGISTER_COMPONENT(MgMarksmenshipBomb);
REGISTER_COMPONENT(MgMarksmenshipCrack);
