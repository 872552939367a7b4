#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>

class Collider2D;
class SkeletonAnimator;

namespace MG::PastTwo {

// A gate: it rises once, and what barred the way is gone.
class UnlockAnimatorComponent final : public Component {
    BOOST_DESCRIBE_CLASS(UnlockAnimatorComponent, (Component), (), (), (_animator, _animationName, _blocker))

public:
    void PlayAnimate(bool state);

private:
    Ref<SkeletonAnimator> _animator;
    std::string _animationName;
    Ref<Collider2D> _blocker;
};

enum class ObstacleType { wall, wind, deathTrigger, loot, winTrigger };
BOOST_DESCRIBE_ENUM(ObstacleType, wall, wind, deathTrigger, loot, winTrigger)

// What the figure meets on its way.
class Obstacle final : public Component {
    BOOST_DESCRIBE_CLASS(Obstacle, (Component), (), (), (_type))

public:
    ObstacleType Type() const { return _type; }
    void SetInteractable(bool state);

private:
    ObstacleType _type = ObstacleType::wall;
};

}  // namespace MG::PastTwo
