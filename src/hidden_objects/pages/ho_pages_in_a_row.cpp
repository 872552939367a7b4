#include "hidden_objects/pages/ho_pages_in_a_row.h"

#include "core/helpers.h"
#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "scenes/actions/executor.h"

#include <algorithm>

void HOPagesInARow::Prepare() {
    for (const bool isIncrement : {false, true})
        WhenPressed(isIncrement ? _rightButton : _leftButton, [this, isIncrement] {
            SwitchPage(isIncrement);
            Helpers::PlayRandomEffectSoundFromArray(_buttonSounds);
        });
}

void HOPagesInARow::SwitchPage(bool isIncrement) {
    if (_turning.IsRunning()) return;
    const int next = std::clamp(_current + (isIncrement ? 1 : -1), 0, Count() - 1);
    if (next == _current) return;
    _current = next;
    UpdatePage(true);
    HasTurned(isIncrement);
}

void HOPagesInARow::UpdatePage(bool isWithAnimation) {
    UpdateControls();
    const int from = std::exchange(_shown, _current);
    if (isWithAnimation) {
        _turning = StartRoutine(TurnPage(from));
    } else {
        ShowOnly(_current);
        Refresh();
    }
}

Routine HOPagesInARow::TurnPage(int from) {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Turn(from, _current, _timePageSwap);
    ShowOnly(_current);
    lock.Release();
    Refresh();
}

void HOPagesInARow::ShowOnly(int page) {
    for (int i = 0; i < Count(); ++i) PageAt(i).SetActive(i == page);
}

void HOPagesInARow::UpdateControls() {
    SetActive(_leftButton, _current > 0);
    SetActive(_rightButton, _current < Count() - 1);
    if (!_numberPageText) return;
    const std::string number = std::to_string(_current + 1);
    const bool isWithCount = _numberPageTextMode == NumberPageTextMode::currentNumberSlashPageCount;
    _numberPageText->SetText(isWithCount ? number + "/" + std::to_string(Count()) : number);
}

// ---- where things are

HOPagesBase::HintGroups HOPagesInARow::GetHintPositionsForObjects(const SceneObjects& findObjects) {
    bool isBefore = false, isBehind = false;
    for (int i = 0; i < Count(); ++i)
        if (i != _current && PageAt(i).Holds(findObjects)) (i < _current ? isBefore : isBehind) = true;
    HintGroups groups;
    if (isBefore) groups.push_back({_leftButton});
    if (isBehind) groups.push_back({_rightButton});
    return groups;
}

bool HOPagesInARow::IsAnyPageHasAnyOfObject(const SceneObjects& things) const {
    for (int i = 0; i < Count(); ++i)
        if (PageAt(i).Holds(things)) return true;
    return false;
}

bool HOPagesInARow::IsCurrentPageHasAnyOfObject(const SceneObjects& things) const {
    return _current < Count() && PageAt(_current).Holds(things);
}

// ---- book

// As one: whatever is faint or hidden on it stays so.
void HOPagesBook::Fade(const HOPage& page, bool isComing, float seconds) {
    for (const auto& part : page.PageGameObjects) {
        if (!part) continue;
        CanvasGroup& group = CanvasGroup::Of(*part);
        const float own = group.Alpha();
        _fading.emplace_back(group, own);
        group.SetAlpha(isComing ? 0 : own);
        Tween::Fade(group, isComing ? own : 0, seconds).TiedTo(Object());
    }
}

Routine HOPagesBook::Turn(int from, int to, float seconds) {
    Pages[to].SetActive(true);
    Fade(Pages[to], true, seconds);
    Fade(Pages[from], false, seconds);
    co_await Seconds(seconds);
}

// It may have been shut while they were faint.
void HOPagesBook::ShowOnly(int page) {
    for (; !_fading.empty(); _fading.pop_back())
        if (const auto& [group, own] = _fading.back(); group) group->SetAlpha(own);
    HOPagesInARow::ShowOnly(page);
}

void HOPagesBook::HasTurned(bool isForwards) {
    Executor::Execute(isForwards ? SwapRightActionList : SwapLeftActionList, Object());
}

// ---- strip

Vec3 HOPagesScroll::PlaceFor(int page) const {
    return {Pages[page].PosX, Pages[page].PosY, _rootObject->LocalPosition().z};
}

Routine HOPagesScroll::Turn(int, int to, float seconds) {
    for (const PageForScroll& page : Pages) page.SetActive(true);  // they are seen passing by
    if (_rootObject) co_await Tween::MoveLocal(_rootObject, PlaceFor(to), seconds);
}

void HOPagesScroll::ShowOnly(int page) {
    if (_rootObject && page < Count()) _rootObject->SetLocalPosition(PlaceFor(page));
    HOPagesInARow::ShowOnly(page);
}

REGISTER_COMPONENT(HOPagesBook);
REGISTER_COMPONENT(HOPagesScroll);
