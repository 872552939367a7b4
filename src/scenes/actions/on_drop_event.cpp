#include "scenes/actions/on_drop_event.h"

#include "core/player_info.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "scenes/actions/hint_way.h"

bool OnDropEvent::IsInputActive() const {
    const auto* collider = Object().Get<Collider2D>();
    return Object().IsActive() && collider && collider->IsEnabled();
}

void OnDropEvent::Load() {
    Object().SetActive(false);
    ActionList::Load();
}

// ---- hints

bool OnDropEvent::HasItem() const { return _invObj && HintWay::FindItem(_invObj->FileName(), HintWay::Item::Complete); }

bool OnDropEvent::IsHintable() {
    return Object().IsActive() && !PlayerInfo::IsEventDone(Object()) && HasItem() &&
           HintWay(Object()).IsOpen(HintWay::Item::Complete);
}

bool OnDropEvent::IsHintableActive() const {
    return IsInputActive() && HintWay(Object()).IsOpen(HintWay::Item::Complete);
}

std::vector<SceneObject*> OnDropEvent::GetHintTarget(bool& isResetHint) {
    return GetHintTargetIf(Object().IsActiveInHierarchy() && HasItem(), HintWay::Item::Complete, isResetHint);
}

REGISTER_COMPONENT(OnDropEvent);
REGISTER_COMPONENT(OnWrongDropEvent);
