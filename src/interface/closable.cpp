/*
 * Keeps a list of what lies open and closes one entry per call. CloseTopmost walks it from the end
 * and passes over whatever can't be closed just now, so something lower may get the key.
 */
#include "interface/closable.h"

#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_rect.h"

#include <algorithm>

void Closable::CameUp(bool isBelowAllOthers) {
    // Taken out first, so that coming up twice moves the entry and never doubles it.
    HasGone();
    s_present.insert(isBelowAllOthers ? s_present.begin() : s_present.end(), this);
}

void Closable::HasGone() { std::erase(s_present, this); }

void Closable::CloseTopmost() {
    const auto topmost =
        std::find_if(s_present.rbegin(), s_present.rend(), [](const Closable* one) { return one->CanBeClosed(); });
    if (topmost != s_present.rend()) (*topmost)->CloseByKey();
}

bool Closable::CanBePressed(const SceneObject& object) {
    const auto* button = object.Get<Button>();
    const auto* rect = object.Get<UiRect>();
    if (!button || !rect || !button->IsInteractable()) return false;
    // Tests the middle of the button as a press there would: if something else is hit, the button
    // counts as covered.
    const SceneObject* hit = Pointer::Get().HitAt(rect->WorldBox().Middle());
    return hit && hit->IsWithin(object) && Pointer::Get().IsFree(hit);
}

void PressedByBackKey::AddTo(const Ref<Button>& button) {
    if (button && !button->Object().Get<PressedByBackKey>()) button->Object().AddComponent<PressedByBackKey>();
}

bool PressedByBackKey::CanBeClosed() const { return CanBePressed(Object()); }

void PressedByBackKey::CloseByKey() { Object().Need<Button>().Click(); }

REGISTER_COMPONENT(PressedByBackKey);
