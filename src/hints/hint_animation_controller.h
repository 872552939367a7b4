#pragma once

#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <string>

// On what points at the object of a hint, below which it lies: plays once, fades in sparks, and says so.
class HintAnimationController final : public Component {
    BOOST_DESCRIBE_CLASS(HintAnimationController, (Component), (), (), (vfxHint, vfxHintEnd))

public:
    std::string TargetName;
    Event<HintAnimationController&> OnAnimationEnd;  // also when its target goes out of sight

    void SetLayer(int index);

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDisabled() override { OnAnimationEnd(*this); }

private:
    Routine Play();

    Ref<SceneObject> vfxHint, vfxHintEnd;
    std::optional<Vec2> _pressedAt;  // if that has opened something over the target, it has been understood
};
