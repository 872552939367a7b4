#include "hidden_objects/framework/item_click_events.h"

#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"

// ---- OnHOSpriteFoundClickEvent

void OnHOSpriteFoundClickEvent::OnPointerDown(const PointerEvent&) {
    if (_isClickAvailable) TaskFound();
}

void OnHOSpriteFoundClickEvent::TaskFound() {
    if (_isBeingFound) return;
    _isBeingFound = true;
    for (const auto& object : disableAfterFoundObjects)
        if (object) object->SetActive(false);

    const auto report = [self = Ref<OnHOSpriteFoundClickEvent>(this)] {
        if (!self) return;
        self->_isBeingFound = false;
        HOManager::TaskFound(self->Object());
    };
    if (foundType == FoundType::Standart) {
        ShowEffects({});
        report();
    } else {
        ShowEffects(report);
    }
}

void OnHOSpriteFoundClickEvent::ShowEffects(std::function<void()> onEnd) {
    if (AdditionalHideEffect)
        AdditionalHideEffect->ShowEffect({}, std::move(onEnd));
    else if (!AdditionalHideEffects.empty())
        HOManager::EffectsHost(*this).StartRoutine(ShowOneByOne(this, std::move(onEnd)));
    else if (onEnd)
        onEnd();
}

Routine OnHOSpriteFoundClickEvent::ShowOneByOne(Ref<OnHOSpriteFoundClickEvent> thing, std::function<void()> onEnd) {
    for (std::size_t i = 0; thing && i < thing->AdditionalHideEffects.size(); ++i) {
        const auto isOver = std::make_shared<bool>(false);
        thing->AdditionalHideEffects[i]->ShowEffect({}, [isOver] { *isOver = true; });
        while (!*isOver) co_await NextFrame();
    }
    if (onEnd) onEnd();
}

void OnHOSpriteFoundClickEvent::LoadAdditionalHideEffects() {
    for (const auto& object : disableAfterFoundObjects)
        if (object) object->SetActive(false);
    if (AdditionalHideEffect) return AdditionalHideEffect->SetLastState();
    for (const Effect& effect : AdditionalHideEffects) effect->SetLastState();
}

// ---- the others

void OnHOSpriteForceFoundClickEvent::SpriteFound() { HOManager::TaskFound(Object()); }
void OnHOMarkExecuteClickEvent::OnPointerDown(const PointerEvent&) { HOManager::MarkExecute(MarkName); }
void OnHOMarkForceExecuteClickEvent::MarkExecute() { HOManager::MarkExecute(MarkName); }

REGISTER_COMPONENT(OnHOSpriteFoundClickEvent);
REGISTER_COMPONENT(OnHOSpriteForceFoundClickEvent);
REGISTER_COMPONENT(OnHOMarkExecuteClickEvent);
REGISTER_COMPONENT(OnHOMarkForceExecuteClickEvent);
