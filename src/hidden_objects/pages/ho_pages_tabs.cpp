#include "hidden_objects/pages/ho_pages_tabs.h"

#include "core/helpers.h"
#include "engine/reflection/register.h"

#include <algorithm>

void HOPagesTabs::Prepare() {
    for (int i = 0; i < Count(); ++i)
        WhenPressed(Pages[i].Button, [this, i] {
            SwitchPage(i);
            Helpers::PlayRandomEffectSoundFromArray(_buttonSounds);
        });
}

void HOPagesTabs::SwitchPage(int pageNumber) {
    if (pageNumber == _current || pageNumber < 0 || pageNumber >= Count()) return;
    _current = pageNumber;
    UpdatePage(true);
}

void HOPagesTabs::UpdatePage(bool) {
    for (int i = 0; i < Count(); ++i) {
        Pages[i].SetActive(i == _current);
        if (Pages[i].ButtonsMode != ButtonsModeEnum::SwapWhenSelected) continue;
        SetActive(Pages[i].Button, i != _current);
        SetActive(Pages[i].SelectedButton, i == _current);
    }
    Refresh();
}

HOPagesBase::HintGroups HOPagesTabs::GetHintPositionsForObjects(const SceneObjects& findObjects) {
    if (_current < Count() && Pages[_current].ChildHOPage) {
        HintGroups within = Pages[_current].ChildHOPage->GetHintPositionsForObjects(findObjects);
        if (!within.empty()) return within;
    }
    HintGroups groups;
    for (int i = 0; i < Count(); ++i)
        if (i != _current && Pages[i].Holds(findObjects)) groups.push_back({Pages[i].Button});
    return groups;
}

bool HOPagesTabs::IsAnyPageHasAnyOfObject(const SceneObjects& things) const {
    return std::any_of(Pages.begin(), Pages.end(), [&](const PageForTabs& page) { return page.Holds(things); });
}

bool HOPagesTabs::IsCurrentPageHasAnyOfObject(const SceneObjects& things) const {
    return _current < Count() && Pages[_current].Holds(things);
}

REGISTER_COMPONENT(HOPagesTabs);
