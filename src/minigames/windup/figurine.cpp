#include "minigames/windup/figurine.h"

#include "core/sound/audio_system.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"

namespace MG::PastTwo {

void Figurine::Init() {
    _body = Object().Get<Body2D>();
    if (!_body) {
        _body = Object().AddComponent<Body2D>();
        _body->SetGravityScale(0);  // it falls by itself
    }
    _currentGravity = -_gravity;
    _previosPosition = Object().LocalPosition();
    Appear(_animation.animator);
}

// It goes on from where it was put: what it stands in then counts, too.
void Figurine::SetPause(bool state) {
    _isOnPause = state;
    _isCarried = false;
    _body->Freeze(state, state, true);
    _body->SetVelocity({});
    if (state) return;
    Show(PlayerState::walk);
    for (const Collider2D* collider : Physics::Get().Overlapping(Object().Need<Collider2D>())) Meet(*collider);
}

void Figurine::SetCarried() {
    SetPause(true);
    _isOnPause = false;
    _isCarried = true;
}

void Figurine::SetDirection(Direction direction) {
    _direction = direction;
    SceneObject& figure = _animation.animator ? _animation.animator->Object() : Object();
    Vec3 scale = figure.LocalScale();
    scale.x = std::copysign(scale.x, direction == Direction::right ? 1.0f : -1.0f);
    figure.SetLocalScale(scale);
}

void Figurine::OnFixedUpdate() {
    if (!_body || _isOnPause || _isCarried) return;
    const Vec2 position = Object().LocalPosition();  // the house may lean
    if (position.x != _previosPosition.x)
        Show(std::trunc(position.y) == std::trunc(_previosPosition.y) ? PlayerState::walk : PlayerState::fall);
    const bool isOnFloor = std::abs(position.y - _previosPosition.y) < 0.1f;
    if (std::abs(position.x - _previosPosition.x) > 0.1f)
        _stepsOnTheSpot = 0;
    else if (isOnFloor)
        ++_stepsOnTheSpot;
    _previosPosition = position;
    _currentGravity = std::clamp(_currentGravity + (_isInWind ? _windPower : -_windPower), -_gravity, _gravity);
    const int speed = _direction == Direction::right ? _walkSpeed : -_walkSpeed;
    // A floor holds back whoever presses on it, so it only feels for one. It may stumble over the edge of the next
    // floor and hops onto it, once; a wall stays a wall.
    constexpr int Feeling = -10, Hop = 50, StepsOfHop = 6;
    const bool stumbles = isOnFloor && _stepsOnTheSpot == 2;  // the first one may be its landing
    _stepsOfHop = stumbles ? StepsOfHop : std::max(_stepsOfHop - 1, 0);
    const bool feels = isOnFloor || _stepsOfHop > 0;
    const int fall = stumbles ? Hop : feels ? std::max(_currentGravity, Feeling) : _currentGravity;
    const Vec2 way{static_cast<float>(speed), static_cast<float>(fall)};
    _body->SetVelocity(Object().Parent()->ToWorld().Direction(way));
}

void Figurine::OnTriggerEnter(const Contact& contact) { Meet(contact.other); }

void Figurine::Meet(const Collider2D& collider) {
    auto* obstacle = collider.Object().Get<Obstacle>();
    if (_isOnPause || !obstacle) return;
    switch (obstacle->Type()) {
        case ObstacleType::wall:  // it turns away from it, even if it was put right into it
            return SetDirection(PlaceOn(obstacle->Object(), Object()).position.x > Object().LocalPosition().x
                                    ? Direction::left
                                    : Direction::right);
        case ObstacleType::wind:
            _isInWind = true;
            return;
        case ObstacleType::deathTrigger:
            Show(PlayerState::death);
            break;
        case ObstacleType::winTrigger:
            Show(PlayerState::win);
            break;
        case ObstacleType::loot:
            break;
    }
    OnObstacle(*obstacle);
}

void Figurine::OnTriggerExit(const Contact& contact) {
    const auto* obstacle = contact.other.Object().Get<Obstacle>();
    if (!obstacle || obstacle->Type() != ObstacleType::wind) return;
    _currentGravity = 0;
    _isInWind = false;
}

void Figurine::Show(PlayerState state) {
    const bool isShown = _state == state && _animation.animator && _animation.animator->Current();
    _state = state;
    if (isShown || !_animation.animator) return;
    const std::string* names[] = {&_animation.walk, &_animation.fall, &_animation.win, &_animation.death};
    _animation.animator->Play(*names[static_cast<int>(state)], true);
}

void Figurine::OnDisabled() { AudioSystem::StopAllEffects(); }

}  // namespace MG::PastTwo

REGISTER_COMPONENT(MG::PastTwo::Figurine);
