#include "kits/landing_stage.h"

#include "engine/reflection/register.h"
#include "engine/text/text.h"

SwapItemType SwapItem::Type() const {
    return Object().GetAllInChildren<Text>().empty() ? SwapItemType::Photo : SwapItemType::Text;
}

void SwapItem::SetSwapState(bool isMovable) {
    _highLight->SetActive(!isMovable);
    if (_plain) _plain->SetActive(isMovable);
}

REGISTER_COMPONENT(SwapItem);
REGISTER_COMPONENT(Container);
