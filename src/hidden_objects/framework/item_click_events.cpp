#include "hidden_objects/framework/item_click_events.h"

#include "core/scene_transition.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "scenes/zone_controller_base.h"

#include <utility>

// ---- OnHOSpriteFoundClickEvent

void OnHOSpriteFoundClickEvent::OnPointerDown(const PointerEvent&) {
    if (_isClickAvailable) TaskFound();
}

void OnHOSpriteFoundClickEvent::TaskFound() {
    if (_isBeingFound) return;
    _isBeingFound = true;
    for (const auto& object : disableAfterFoundObjects)
        if (object) object->SetActive(false);

    CountWhenLeft();
    const auto report = [self = Ref<OnHOSpriteFoundClickEvent>(this)] {
        if (!self) return;
        self->_isBeingFound = false;
        self->Count();
    };
    if (foundType == FoundType::Standart) {
        ShowEffects({});
        report();
    } else {
        ShowEffects(report);
    }
}

// Whoever leaves before its effects are over has found it all the same.
void OnHOSpriteFoundClickEvent::CountWhenLeft() {
    const auto count = [this] { Count(); };
    _left = {SceneTransition::OnLeaving.Listen(count)};
    for (const SceneObject* object = &Object(); object; object = object->Parent())
        if (auto* closeUp = object->Get<ZoneControllerBase>()) _left.push_back(closeUp->OnPreClose().Listen(count));
}

void OnHOSpriteFoundClickEvent::Count() {
    if (!std::exchange(_left, {}).empty()) HOManager::TaskFound(Object());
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
