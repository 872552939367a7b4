#include "hidden_objects/pages/ho_map_double_sliders.h"

#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/item_click_events.h"
#include "kits/places.h"

#include <algorithm>

void HOMapDoubleSliders::Prepare() {
    for (const auto& slider : {_sliderHorizontal, _sliderVertical}) {
        if (!slider) continue;
        slider->OnValueChanged.Add(this, &HOMapDoubleSliders::OnSliderValueChanged);
        slider->Object().AddComponent<HOSliderPointerUp>().OnPointerUpAction.Add(
            this, &HOMapDoubleSliders::OnSliderPointerUp);
    }
    for (const SearchedObject& pair : SearchedObjects)  // hints that point at them are spent
        for (const auto& mark : {pair.Object1, pair.Object2})
            if (mark) mark->AddComponent<OnHOSpriteForceFoundClickEvent>();
}

void HOMapDoubleSliders::OnSliderPointerUp() {
    UpdatePage(false);
    Refresh();
}

Vec3 HOMapDoubleSliders::Place() const {
    return {_sliderHorizontal ? _sliderHorizontal->Value() * _horizontalMovement : 0,
            _sliderVertical ? _sliderVertical->Value() * _verticalMovement : 0};
}

void HOMapDoubleSliders::UpdatePage(bool isWithAnimation) {
    if (!_rootObject) return;
    if (isWithAnimation) {
        StartRoutine(Move());
        return;
    }
    _rootObject->SetLocalPosition(Place());
    UpdateSearchedObjects();
}

Routine HOMapDoubleSliders::Move() {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Tween::MoveLocal(_rootObject, Place(), 0.1f);
    lock.Release();
    UpdateSearchedObjects();
    Refresh();
}

bool HOMapDoubleSliders::DoMeet(const SearchedObject& pair) const {
    return pair.Object1 && pair.Object2 &&
           (pair.Object1->Position() - pair.Object2->Position()).Length() < _completeDistance * Object().Scale().y;
}

void HOMapDoubleSliders::UpdateSearchedObjects() {
    for (const SearchedObject& pair : SearchedObjects) {
        for (const auto& thing : pair.ActivateObjects) SetActive(thing, DoMeet(pair));
        for (const auto& thing : pair.DeactivateObjects) SetActive(thing, !DoMeet(pair));
    }
}

// ---- where things are

HOPagesBase::HintGroups HOMapDoubleSliders::GetHintPositionsForObjects(const SceneObjects& findObjects) {
    for (const SearchedObject& pair : SearchedObjects) {
        if (!HOPage{pair.ActivateObjects}.Holds(findObjects) || !pair.Object1 || !pair.Object2) continue;
        const Vec2 way = Vec2(pair.Object2->Position() - pair.Object1->Position()) / BoardScaleOf(*_rootObject);
        if (_sliderHorizontal)
            _sliderHorizontal->SetValueWithoutNotify(_sliderHorizontal->Value() - way.x / _horizontalMovement);
        if (_sliderVertical)
            _sliderVertical->SetValueWithoutNotify(_sliderVertical->Value() - way.y / _verticalMovement);
        UpdatePage(true);
        return {{pair.Object1}};
    }
    return {};
}

bool HOMapDoubleSliders::IsAnyPageHasAnyOfObject(const SceneObjects& things) const {
    return std::any_of(SearchedObjects.begin(), SearchedObjects.end(),
                       [&](const SearchedObject& pair) { return HOPage{pair.ActivateObjects}.Holds(things); });
}

bool HOMapDoubleSliders::IsCurrentPageHasAnyOfObject(const SceneObjects& things) const {
    return std::any_of(SearchedObjects.begin(), SearchedObjects.end(), [&](const SearchedObject& pair) {
        return DoMeet(pair) && HOPage{pair.ActivateObjects}.Holds(things);
    });
}

REGISTER_COMPONENT(HOSliderPointerUp);
REGISTER_COMPONENT(HOMapDoubleSliders);
