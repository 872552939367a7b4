#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

// Lives in a room, behind one thing or another, and looks out now and then. Large moves chase it off: of the view as
// soon as it is seen through a camera, else of the pointer near it. Once it has been photographed it isn't shy any
// more. The camera's own target lies on it: that is how it notices.
class ShyAnimal final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(ShyAnimal, (Component), (), (), (_hideout, _animal, _target, _photograph, _places, _height))

public:
    bool IsOut() const { return _isOut; }

    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override { StopAllRoutines(); }
    void OnUpdate() override;

private:
    bool IsFriend() const;
    Routine Live();
    Routine Flee();
    bool IsLookedAt() const;
    bool IsFrightening() const;
    Tween Rise(float part, float seconds);

    Ref<SceneObject> _hideout, _animal;  // what cuts it off, and what comes out of there
    Ref<SceneObject> _target;            // there while it is looked at through a camera; then it comes out all the way
    Ref<SceneObject> _photograph;        // what happens with that
    List<Vec3> _places;                  // of the hideout; the third number is its angle
    float _height = 100;                 // of the animal

    int _place = -1;
    bool _isWatched = false, _isOut = false;
    Vec2 _lastView;
    float _viewSpeed = 0, _fright = 0;
};
