#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "kits/track.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

class MgTrackerDragable;

enum class DRAGABLETYPE { X, Y, Scale };
BOOST_DESCRIBE_ENUM(DRAGABLETYPE, X, Y, Scale)

struct DragableProperties {
    Ref<MgTrackerDragable> Dragable;
    DRAGABLETYPE Type = DRAGABLETYPE::X;
    float DefaultValue = 0;
    Ref<SceneObject> BottomPosition, TopPosition;  // between them an arc is drawn, or a lever turned
    List<Ref<SceneObject>> CurvePositions;
};
BOOST_DESCRIBE_STRUCT(DragableProperties, (),
                      (Dragable, Type, DefaultValue, BottomPosition, TopPosition, CurvePositions))

// A handle that stands for a value from 0 to 1.
class MgTrackerDragable : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgTrackerDragable, (Component), (), (), ())

public:
    Event<MgTrackerDragable&> OnStartDrag;

    virtual void Init(const DragableProperties& properties) = 0;
    virtual float ValueAt(Vec2 pointer) const = 0;  // to which the pointer leads it from where it is
    void SetValue(float value);
    void OnPointerDown(const PointerEvent&) override { OnStartDrag(*this); }

protected:
    float Value() const { return _value; }
    virtual void Show(float value) = 0;
    Vec2 OnBoard(Vec2 place) const;  // which may lean

private:
    float _value = 0;
};

// Is led through a bent slot.
class MgTrackerDragableWithCurve final : public MgTrackerDragable {
    BOOST_DESCRIBE_CLASS(MgTrackerDragableWithCurve, (MgTrackerDragable), (), (), ())

public:
    void Init(const DragableProperties& properties) override;
    float ValueAt(Vec2 pointer) const override;

protected:
    void Show(float value) override;

private:
    Track _track;
};

// Goes round an eye, whose pupil moves with it.
class MgTrackerDragableWithEyes final : public MgTrackerDragable {
    BOOST_DESCRIBE_CLASS(MgTrackerDragableWithEyes, (MgTrackerDragable), (), (), (_center, _pupil, _minMax))

public:
    void Init(const DragableProperties& properties) override;
    float ValueAt(Vec2 pointer) const override;

protected:
    void Show(float value) override;

private:
    float AngleOf(Vec2 place) const;  // from 0 to 360
    void SetPupil(float value);

    Ref<SceneObject> _center, _pupil;
    Vec2 _minMax;  // of the pupil, at the values 1 and 0
    DRAGABLETYPE _type = DRAGABLETYPE::X;
    float _distanceFromCenter = 0, _minAngle = 0, _maxAngle = 0;
};

// A lever that turns about its own place and points up when it isn't turned.
class MgTrackerDragableWithRotation final : public MgTrackerDragable {
    BOOST_DESCRIBE_CLASS(MgTrackerDragableWithRotation, (MgTrackerDragable), (), (), ())

public:
    void Init(const DragableProperties& properties) override;
    float ValueAt(Vec2 pointer) const override;

protected:
    void Show(float value) override;

private:
    float LeanTo(Vec2 place) const;

    float _minLean = 0, _maxLean = 0;  // to the right: the sine of half the angle, from -1 to 1
};
