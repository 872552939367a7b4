#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "scenes/actions/action_list.h"

class CanvasGroup;
class Collider2D;
class EmptyGraphic;
class Image;

// Happens when the player presses its object. One that saves can be pressed only once.
class OnClickEvent final : public ActionList, public IPointerDown {
    BOOST_DESCRIBE_CLASS(OnClickEvent, (ActionList), (TurnInputOff), (),
                         (_image, _emptyGraphic, _collider, _canvasGroup))

public:
    Event<> OnClickEventComplete;

    void OnPointerDown(const PointerEvent& event) override;
    void TurnInputOff();
    bool IsInputActive() const;
    void Load() override;
    bool IsHintable() override;

private:
    void FindParts() const;
    bool IsGraphicOn() const;

    // What takes the press; of its own object if they aren't set.
    mutable Ref<Image> _image;
    mutable Ref<EmptyGraphic> _emptyGraphic;
    mutable Ref<Collider2D> _collider;
    mutable Ref<CanvasGroup> _canvasGroup;

    RoutineHandle _run;  // the last one
};

// Likewise, as often as it is pressed. Made for the stages of mini-games.
class ClickZone final : public ActionList, public IPointerDown {
    BOOST_DESCRIBE_CLASS(ClickZone, (ActionList), (), (), ())

public:
    Event<> OnClickEventComplete;
    Event<ClickZone&> OnSaveEvent;  // its steps have run

    void OnPointerDown(const PointerEvent& event) override;
    void SaveEvent();
};

// A press that is no event of the place and only calls what is bound to it.
class OnClickExecuteBoundEvent final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(OnClickExecuteBoundEvent, (Component), (ExecutedBoundEvent), (), ())

public:
    BoundEvent<> ExecutedBoundEvent;

    void OnPointerDown(const PointerEvent&) override { ExecutedBoundEvent(); }
};
