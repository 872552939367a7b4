#include "kits/upright_stage.h"

#include "engine/ui/image.h"
#include "kits/pictures.h"

void UprightPiece::OnCreated() {
    if (!_pointerEnterHandler) _pointerEnterHandler = Object().Get<PointerEnterHandler>();
}

void UprightPiece::ShowLocked(bool isLocked) {
    if (_pointerEnterHandler) _pointerEnterHandler->SetCursorType(isLocked ? CURSORTYPE::DEFAULT : CURSORTYPE::FINGER);
    if (_correctAdd) ShowIfSet({}, LookOfMark(*_correctAdd), isLocked);
}

Tween UprightPiece::Rotate(int angle) {
    return Tween::TurnLocal(&Object(), static_cast<float>(angle), ROTATION_DURATION).TiedTo(Object());
}
