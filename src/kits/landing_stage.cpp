#include "kits/landing_stage.h"

#include "engine/text/text.h"

SwapItemType TypeOf(const SceneObject& item) {
    return item.GetInChildren<Text>() ? SwapItemType::Text : SwapItemType::Photo;
}

void LandingItem::Init(int container, int correctContainer) {
    _swapItemInfo = {container, container};
    _correctContainerNumber = correctContainer;
}

void LandingItem::SetSwapState(bool isMovable) {
    if (_pointerEnterHandler) _pointerEnterHandler->SetCursorType(isMovable ? CURSORTYPE::FINGER : CURSORTYPE::DEFAULT);
    ShowRight(!isMovable);
}
