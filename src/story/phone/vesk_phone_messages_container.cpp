#include "story/phone/vesk_phone_messages_container.h"

#include "engine/reflection/register.h"
#include "scenes/actions/on_click_event.h"
#include "story/phone/vesk_phone_screens.h"

// Nobody sees it in the place, though an author may have left it on.
void VeskPhoneMessagesContainer::OnCreated() {
    if (!Object().GetInParents<VeskPhoneMessagesView>(Search::WithInactive)) Object().SetActive(false);
}

void VeskPhoneMessagesContainer::Initialize(std::function<void()> onComplete) {
    if (_onClickEvents.empty() || !_onClickEvents.back()) return;
    _lastEvent = _onClickEvents.back()->OnClickEventComplete.Listen([this, onComplete = std::move(onComplete)] {
        const auto complete = onComplete;
        Release();
        complete();
    });
}

void VeskPhoneMessagesContainer::Release() { _lastEvent.End(); }

SceneObject* VeskPhoneMessagesContainer::GetHintObject() const {
    for (const auto& event : _onClickEvents)
        if (event && event->Object().IsActiveInHierarchy()) return &event->Object();
    return nullptr;
}

REGISTER_COMPONENT(VeskPhoneMessagesContainer);
