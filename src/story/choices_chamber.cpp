#include "story/choices_chamber.h"

#include "core/saving/saver_adapter.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"

#include <algorithm>

void ChoiceElementViewBase::SetStatus(ChoiceStatus status) {
    _Chosen->SetActive(status == ChoiceStatus::Chosen);
    _Seen->SetActive(status == ChoiceStatus::Seen);
    _Unseen->SetActive(status == ChoiceStatus::Unseen);
}

ChoiceElementViewBase::ChoiceStatus ChoiceElementViewBase::GetStatus() const {
    return _Chosen->IsActive() ? ChoiceStatus::Chosen : _Seen->IsActive() ? ChoiceStatus::Seen : ChoiceStatus::Unseen;
}

void ChoiceElementViewBase::HideAll() {
    for (const auto& look : {_Chosen, _Seen, _Unseen})
        if (look) look->SetActive(false);
}

void ChoiceElementView::SetStatus(ChoiceStatus status) {
    ChoiceElementViewBase::SetStatus(status);
    if (status == ChoiceStatus::Seen) SetAll(_LowerChoicesToUpdate, ChoiceStatus::Unseen);
}

void ChoiceElementView::UpdateState(ChoiceStatus status) {
    SetStatus(status);
    if (status == ChoiceStatus::Seen) return;
    SetAll(_ParallelChoicesToSelect, status == ChoiceStatus::Chosen ? ChoiceStatus::Seen : ChoiceStatus::Unseen);
    SetAll(_UpperChoicesToUpdate, status);
    SetAll(_LowerChoicesToUpdate, status);
}

void ChoiceElementView::SetAll(const Elements& elements, ChoiceStatus status) {
    for (const auto& element : elements)
        if (element) element->SetStatus(status);
}

// What an earlier element has told a later one counts, but not which looks the scene has left on.
void ChoicesChamber::OnEnabled() {
    using Status = ChoiceElementViewBase::ChoiceStatus;
    for (const auto& element : _elements)
        if (element) element->HideAll();
    for (const auto& element : _elements) {
        if (!element || element->GetStatus() != Status::Unseen) continue;
        element->UpdateState(Status::Unseen);
        if (SaverAdapter::HasKey(element->SaverKey(), _levelMode)) element->UpdateState(Status::Chosen);
    }
    const bool isAnyMade = std::ranges::any_of(
        _elements, [](const auto& element) { return element && element->GetStatus() == Status::Chosen; });
    if (_story) _story->SetActive(isAnyMade);
    if (_nothingYet) _nothingYet->SetActive(!isAnyMade);
}

void ChoicesLevels::OnLevelClick(int index) {
    const Ref<SceneObject> view = _levelUI.at(index);
    if (!view) return;
    view->SetActive(true);
    for (const auto& other : _levelUI)  // one that was opened earlier may lie over it
        if (other && other->Parent() == view->Parent() && other->SiblingIndex() > view->SiblingIndex())
            view->SetSiblingIndex(other->SiblingIndex());
}

REGISTER_COMPONENT(ChoicesLevels);
REGISTER_COMPONENT(ChoiceElementViewBase);
REGISTER_COMPONENT(ChoiceElementView);
REGISTER_COMPONENT(ChoicesChamber);
