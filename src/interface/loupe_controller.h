#pragma once

#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

// A magnifying glass that follows the pointer. What is seen through it lies below a mask and is moved back by
// as much as the glass moves, so that it stays where it is.
class LoupeController final : public Component {
    BOOST_DESCRIBE_CLASS(LoupeController, (Component), (), (), (_loupe, _mask, _underMaskRoot, _hideCursor))

protected:
    void OnCreated() override;
    void OnEnabled() override { StartRoutine(Follow()); }
    void OnDisabled() override { StopAllRoutines(); }

private:
    Routine Follow();

    Ref<SceneObject> _loupe, _mask, _underMaskRoot;
    bool _hideCursor = false;
    Vec3 _maskStartLocalPosition, _underMaskRootStartLocalPosition;
};
