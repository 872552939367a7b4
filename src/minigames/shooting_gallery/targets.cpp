#include "minigames/shooting_gallery/targets.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void MgMarksmenshipTarget::ShowMissed(bool isMissed) {
    _image->SetColor(isMissed ? Color{0.5f, 0.56f, 0.6f, 1} : Color{1, 1, 1, 1});
}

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
