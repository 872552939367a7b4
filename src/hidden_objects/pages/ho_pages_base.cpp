#include "hidden_objects/pages/ho_pages_base.h"

#include "hidden_objects/framework/ho_manager.h"
#include "scenes/actions/on_click_event.h"

#include <algorithm>

void HOPage::SetActive(bool isActive) const {
    for (const auto& part : PageGameObjects)
        if (part) part->SetActive(isActive);
}

void HOPagesBase::Init() {
    if (std::exchange(_isInited, true)) return;
    Prepare();
    UpdatePage(false);
}

void HOPagesBase::WhenPressed(const Ref<SceneObject>& button, std::function<void()> act) {
    if (!button) return;
    auto* relay = button->Get<OnClickExecuteBoundEvent>();
    if (!relay) relay = &button->AddComponent<OnClickExecuteBoundEvent>();
    _presses.push_back(relay->ExecutedBoundEvent.Listen(std::move(act)));
}

bool HOPagesBase::AreOnAnotherPage(const SceneObjects& things) const {
    return IsAnyPageHasAnyOfObject(things) && !IsCurrentPageHasAnyOfObject(things);
}

void HOPagesBase::Refresh() {
    HOManager::UpdateInputs();
    HOManager::UpdateLockedTaskIndication();
}

void HOPagesBase::SetActive(const Ref<SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}
