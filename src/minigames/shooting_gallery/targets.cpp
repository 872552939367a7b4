#include "minigames/shooting_gallery/targets.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/fade_look.h"
#include "kits/pictures.h"

void MgMarksmenshipTarget::SetRayCastTargetState(bool state) { TakePresses(Picture(), state); }

void MgMarksmenshipTarget::Tint(const Color& color) {
    const Ref<Tintable> picture = OwnPicture(Picture());
    if (!_ownColor) _ownColor = picture->GetColor();
    picture->SetColor(*_ownColor * color);
}

void MgMarksmenshipBomb::Show(bool isFull) {
    Appear(Object());
    ShowLook(isFull ? _fullBomb : _emptyBomb, isFull ? _emptyBomb : _fullBomb);
}

void MgMarksmenshipCrack::LeaveTarget() {
    PointerEventsHandler::Of(Object());  // nobody shoots through it
    if (_crackTarget && Object().IsWithin(_crackTarget->Object())) Object().SetParent(_crackTarget->Object().Parent());
}

void MgMarksmenshipCrack::ShowTarget(bool isShown) {
    if (_crackTarget) _crackTarget->Object().SetActive(isShown);
}

REGISTER_COMPONENT(MgMarksmenshipTarget);
REGISTER_COMPONENT(MgMarksmenshipBomb);
REGISTER_COMPONENT(MgMarksmenshipCrack);
