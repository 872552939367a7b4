#include "hidden_objects/pages/ho_pages_zoom.h"

#include "core/helpers.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "scenes/panel_back_button.h"

#include <algorithm>

// ---- a page

std::vector<HOPagesZoomPage*> HOPagesZoomPage::Children() const {
    std::vector<HOPagesZoomPage*> children;
    for (const auto& row : ChildPages)
        for (const auto& page : row)
            if (page) children.push_back(page.Get());
    return children;
}

void HOPagesZoomPage::ForEachPage(const std::function<void(HOPagesZoomPage&)>& act) {
    act(*this);
    for (HOPagesZoomPage* child : Children()) child->ForEachPage(act);
}

bool HOPagesZoomPage::Holds(const SceneObjects& things) const { return HOPage{GameObjects}.Holds(things); }

bool HOPagesZoomPage::HoldsBelow(const SceneObjects& things) {
    bool isThere = false;
    ForEachPage([&](const HOPagesZoomPage& page) { isThere |= page.Holds(things); });
    return isThere;
}

// ---- in and out

void HOPagesZoom::Prepare() {
    if (!_mainPage || !_zoomableObject) return Report::Error(Object().Path() + " has no picture to go into");
    for (HOPagesZoomPage* child : _mainPage->Children()) Listen(*child, {child});
    if (_returnButton) _return = _returnButton->OnClick.Listen([this] { OnClickReturnButton(); });
    _goBack = PanelBackButton::OnGoBack.Listen([this](bool& isClosing) { GoOutBeforeLeaving(isClosing); });
}

void HOPagesZoom::Listen(HOPagesZoomPage& page, const Path& way) {
    WhenPressed(page.Button, [this, way] {
        _way = way;
        UpdatePage(true);
    });
    for (HOPagesZoomPage* child : page.Children()) {
        Path further = way;
        further.push_back(child);
        Listen(*child, further);
    }
}

void HOPagesZoom::OnClickReturnButton() {
    if (_way.empty()) return;
    _way.pop_back();
    UpdatePage(true);
}

void HOPagesZoom::GoOutBeforeLeaving(bool& isClosing) {
    if (isClosing || _way.empty()) return;
    isClosing = true;
    if (!InputLock::Get().IsHeldBy(this)) OnClickReturnButton();
}

void HOPagesZoom::UpdatePage(bool isWithAnimation) {
    if (!_mainPage || !_zoomableObject) return;
    _mainPage->ForEachPage([this](const HOPagesZoomPage& page) {
        SetActive(page.Button, false);
        if (_isDisableGameObjectsOnInactivePages) HOPage{page.GameObjects}.SetActive(false);
    });
    const HOPagesZoomPage& page = Shown();
    const Vec3 scale{_mainPage->Width / page.Width, _mainPage->Height / page.Height, 1};
    const Vec2 middle = _mainPage->Object().ToWorld().InversePoint(page.Object().Position());
    const Vec3 place{-middle.x * scale.x, -middle.y * scale.y, 0};
    if (isWithAnimation) {
        StartRoutine(Move(place, scale));
        return;
    }
    _zoomableObject->SetLocalScale(scale);
    _zoomableObject->SetLocalPosition(place);
    HasArrived();
}

Routine HOPagesZoom::Move(Vec3 place, Vec3 scale) {
    InputLock::Token lock = InputLock::Get().Take(this);
    Helpers::PlayRandomEffectSoundFromArray(_buttonSounds);
    Tween::MoveLocal(_zoomableObject, place, _zoomAnimationTime);
    co_await Tween::Scale(_zoomableObject, scale, _zoomAnimationTime);
    lock.Release();
    HasArrived();
}

void HOPagesZoom::HasArrived() {
    if (_isDisableGameObjectsOnInactivePages) HOPage{Shown().GameObjects}.SetActive(true);
    for (const HOPagesZoomPage* child : Shown().Children()) SetActive(child->Button, true);
    Refresh();
}

// ---- where things are

HOPagesBase::HintGroups HOPagesZoom::GetHintPositionsForObjects(const SceneObjects& findObjects) {
    if (!_mainPage) return {};
    HintGroups groups;
    for (HOPagesZoomPage* child : Shown().Children())
        if (child->HoldsBelow(findObjects)) groups.push_back({child->Button});
    if (!groups.empty() || _way.empty() || !_returnButton) return groups;
    if (_mainPage->HoldsBelow(findObjects)) return {{_returnButton->Object()}};
    return {};
}

bool HOPagesZoom::IsAnyPageHasAnyOfObject(const SceneObjects& things) const {
    return _mainPage && _mainPage.Get()->HoldsBelow(things);
}

bool HOPagesZoom::IsCurrentPageHasAnyOfObject(const SceneObjects& things) const {
    return _mainPage && Shown().Holds(things);
}

bool HOPagesZoom::Hides(const SceneObjects& things) const {
    if (!_mainPage) return false;
    const Affine picture = _mainPage->Object().ToWorld();
    const Vec2 middle = picture.InversePoint(Shown().Object().Position());
    SceneObjects waysIn;
    for (const HOPagesZoomPage* child : Shown().Children()) waysIn.push_back(child->Button);
    return std::any_of(things.begin(), things.end(), [&](const auto& thing) {
        if (!thing) return false;
        const Vec2 place = picture.InversePoint(thing->Position()) - middle;
        const bool isOutside = std::abs(place.x) > Shown().Width / 2 || std::abs(place.y) > Shown().Height / 2;
        return isOutside || IsAnyWithin({Pointer::Get().HitAt(thing->Position())}, waysIn);
    });
}

REGISTER_COMPONENT(HOPagesZoomPage);
REGISTER_COMPONENT(HOPagesZoom);
