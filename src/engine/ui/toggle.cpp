/*
 * Keeps toggles and their groups in step. A toggle points at its group, and the group lists the
 * toggles that joined; an entry counts only while that toggle still points back, so leaving takes
 * no call. Switching one on runs through Set, which has the group switch the others off through
 * Set as well.
 */
#include "engine/ui/toggle.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <algorithm>

// ---- groups

void ToggleGroup::Join(Toggle& toggle) {
    std::erase_if(_toggles, [this](const Ref<Toggle>& one) { return !one || one->_group != this; });
    if (std::find(_toggles.begin(), _toggles.end(), Ref<Toggle>(toggle)) == _toggles.end()) _toggles.push_back(toggle);
}

Toggle* ToggleGroup::Chosen() const {
    for (const auto& toggle : _toggles)
        if (toggle && toggle->_group == this && toggle->IsOn()) return toggle.Get();
    return nullptr;
}

void ToggleGroup::SwitchAllOff() {
    // Walks a copy, since listeners of a change may join toggles and alter the list.
    for (const auto& toggle : std::vector(_toggles))
        if (toggle && toggle->_group == this) toggle->SetOn(false);
}

void ToggleGroup::HasChosen(const Toggle& chosen, bool notify) {
    for (const auto& toggle : std::vector(_toggles))
        if (toggle && toggle != &chosen && toggle->_group == this) toggle->Set(false, notify);
}

// ---- toggles

void Toggle::OnEnabled() {
    if (_group) _group->Join(*this);
    ShowValue();
}

void Toggle::SetGroup(ToggleGroup* group) {
    _group = group;
    if (group) group->Join(*this);
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (!IsInteractable()) return;
    // In a group a click only switches on; without one it flips.
    if (!_isOn || !_group) SetOn(!_isOn);
}

void Toggle::Set(bool isOn, bool notify) {
    if (std::exchange(_isOn, isOn) == isOn) return;
    ShowValue();
    if (_group && isOn) {
        _group->Join(*this);
        // The others go off first, so listeners hearing of this one find no second one on.
        _group->HasChosen(*this, notify);
    }
    if (notify) OnValueChanged(isOn);
}

void Toggle::ShowValue() {
    const auto show = [](const Ref<Graphic>& graphic, bool isShown) {
        if (!graphic) return;
        graphic->SetEnabled(isShown);
        if (isShown) graphic->Object().SetActive(true);  // it may have waited for that
    };
    show(_onGraphic, _isOn);
    show(_offGraphic, !_isOn);
}

REGISTER_COMPONENT(ToggleGroup);
REGISTER_COMPONENT(Toggle);
