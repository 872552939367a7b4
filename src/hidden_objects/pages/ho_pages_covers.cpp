#include "hidden_objects/pages/ho_pages_covers.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"

#include <algorithm>

void HOPagesCovers::Prepare() {
    _isSeenOpen.assign(_pages.size(), false);
    for (int i = 0; i < static_cast<int>(_pages.size()); ++i) {
        _pages[i].CloseEffects.Load();
        WhenPressed(_pages[i].Button, [this, i] { OpenPage(i); });
    }
}

bool HOPagesCovers::IsOpen(int page) const { return std::find(_open.begin(), _open.end(), page) != _open.end(); }

void HOPagesCovers::OpenPage(int pageNumber) {
    if (IsOpen(pageNumber)) return;
    if (static_cast<int>(_open.size()) >= _maxOpenedPagesCount) _open.clear();
    _open.push_back(pageNumber);
    UpdatePage(true);
}

void HOPagesCovers::UpdatePage(bool isWithAnimation) {
    if (isWithAnimation) {
        StartRoutine(Move());
        return;
    }
    for (int i = 0; i < static_cast<int>(_pages.size()); ++i) {
        if (IsOpen(i) != _isSeenOpen[i]) (IsOpen(i) ? _pages[i].OpenEffects : _pages[i].CloseEffects).Load();
        _isSeenOpen[i] = IsOpen(i);
        SetActive(_pages[i].Button, !IsOpen(i));
    }
    Refresh();
}

Routine HOPagesCovers::Move() {
    InputLock::Token lock = InputLock::Get().Take(this);
    const auto moving = std::make_shared<int>(0);
    for (int i = 0; i < static_cast<int>(_pages.size()); ++i) {
        if (IsOpen(i) == _isSeenOpen[i]) continue;
        ++*moving;
        (IsOpen(i) ? _pages[i].OpenEffects : _pages[i].CloseEffects).Show(*this, {}, true, [moving] { --*moving; });
        SetActive(_pages[i].Button, !IsOpen(i));
    }
    while (*moving > 0) co_await NextFrame();
    for (int i = 0; i < static_cast<int>(_pages.size()); ++i) _isSeenOpen[i] = IsOpen(i);
    lock.Release();
    Refresh();
}

HOPagesBase::HintGroups HOPagesCovers::GetHintPositionsForObjects(const SceneObjects& findObjects) {
    HintGroups groups;
    for (int i = 0; i < static_cast<int>(_pages.size()); ++i)
        if (!IsOpen(i) && _pages[i].Holds(findObjects)) groups.push_back({_pages[i].Button});
    return groups;
}

bool HOPagesCovers::IsAnyPageHasAnyOfObject(const SceneObjects& things) const {
    return std::any_of(_pages.begin(), _pages.end(), [&](const PageForCovers& page) { return page.Holds(things); });
}

bool HOPagesCovers::IsCurrentPageHasAnyOfObject(const SceneObjects& things) const {
    return std::any_of(_open.begin(), _open.end(), [&](int page) { return _pages[page].Holds(things); });
}

REGISTER_COMPONENT(HOPagesCovers);
