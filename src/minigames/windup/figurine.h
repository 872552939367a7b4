#pragma once

#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/physics/contact_events.h"
#include "minigames/windup/obstacle.h"

class Body2D;

namespace MG::PastTwo {

enum class Direction { left, right };
BOOST_DESCRIBE_ENUM(Direction, left, right)

struct PlyerAnimationsNames {
    std::string walk, fall, win, death;
    Ref<SkeletonAnimator> animator;
};
BOOST_DESCRIBE_STRUCT(PlyerAnimationsNames, (), (walk, fall, win, death, animator))

// Walks by itself, straight on. Walls turn it round, wind carries it upwards, and where there is no floor it falls.
class Figurine final : public Component, public ITriggerEnter, public ITriggerExit {
    BOOST_DESCRIBE_CLASS(Figurine, (Component), (), (), (_direction, _walkSpeed, _gravity, _windPower, _animation))

public:
    Event<Obstacle&> OnObstacle;  // those that matter to the game

    void Init();
    void SetPause(bool state);  // frozen, and deaf to what it touches
    void SetCarried();          // something moves it, and it still meets things
    Direction GetDirection() const { return _direction; }
    void SetDirection(Direction direction);

    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;

protected:
    void OnFixedUpdate() override;
    void OnDisabled() override;

private:
    enum class PlayerState { walk, fall, win, death };

    void Meet(const Collider2D& collider);
    void Show(PlayerState state);

    Direction _direction = Direction::right;
    int _walkSpeed = 0, _gravity = 0;  // the latter is the largest speed up and down; units a second
    int _windPower = 0;                // change of that speed in each step
    PlyerAnimationsNames _animation;

    Ref<Body2D> _body;
    bool _isOnPause = true, _isCarried = false, _isInWind = false;
    PlayerState _state = PlayerState::walk;
    Vec2 _previosPosition;
    int _currentGravity = 0;
    int _stepsOnTheSpot = 0, _stepsOfHop = 0;  // of physics: on a floor, and those that are left
};

}  // namespace MG::PastTwo
