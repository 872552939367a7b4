#pragma once

#include "engine/base/list.h"
#include "engine/ui/slider.h"
#include "hidden_objects/pages/ho_pages_base.h"

// Tells that a slider was let go.
class HOSliderPointerUp final : public Component, public IPointerUp {
    BOOST_DESCRIBE_CLASS(HOSliderPointerUp, (Component), (OnPointerUpAction), (), ())

public:
    BoundEvent<> OnPointerUpAction;
    void OnPointerUp(const PointerEvent&) override { OnPointerUpAction(); }
};

// Two marks, one that moves with the map and one that doesn't. While they meet, things are seen.
struct SearchedObject {
    Ref<SceneObject> Object1, Object2;
    SceneObjects ActivateObjects, DeactivateObjects;
};
BOOST_DESCRIBE_STRUCT(SearchedObject, (), (Object1, Object2, ActivateObjects, DeactivateObjects))

// A map that is moved freely by two sliders. Asking for a hint moves it to what is left.
class HOMapDoubleSliders final : public HOPagesBase {
    BOOST_DESCRIBE_CLASS(HOMapDoubleSliders, (HOPagesBase), (SearchedObjects), (),
                         (_rootObject, _sliderHorizontal, _horizontalMovement, _sliderVertical, _verticalMovement,
                          _completeDistance))

public:
    List<SearchedObject> SearchedObjects;

    void UpdatePage(bool isWithAnimation) override;
    HintGroups GetHintPositionsForObjects(const SceneObjects& findObjects) override;
    bool IsAnyPageHasAnyOfObject(const SceneObjects& things) const override;
    bool IsCurrentPageHasAnyOfObject(const SceneObjects& things) const override;

protected:
    void Prepare() override;

private:
    bool DoMeet(const SearchedObject& pair) const;
    Vec3 Place() const;
    Routine Move();
    void UpdateSearchedObjects();
    void OnSliderValueChanged(float) { UpdatePage(false); }
    void OnSliderPointerUp();

    Ref<SceneObject> _rootObject;
    Ref<Slider> _sliderHorizontal;
    float _horizontalMovement = 1366;
    Ref<Slider> _sliderVertical;
    float _verticalMovement = 768;
    float _completeDistance = 25;
};
