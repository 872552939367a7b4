#include "scenes/effects/levitation.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <cmath>

namespace {

// Runs from 1 at the beginning of each period to 0 in its middle and back.
class Sway {
public:
    explicit Sway(float period) : _period(period) {}
    float Advance() {
        if (_period <= 0) return 0;
        _time = std::fmod(_time + Clock::Get().Delta(), _period);
        return std::abs(2 * _time / _period - 1);
    }

private:
    float _period, _time = 0;
};

float Soft(float swing) { return std::cos(Pi * swing); }  // -1 at the beginning, 1 in the middle

}  // namespace

void AnimLevitation::OnEnabled() {
    _startPosition = Object().LocalPosition();
    _startAngle = Object().LocalAngle();
    StartRoutine(Float());
}

void AnimLevitation::OnDisabled() {
    StopAllRoutines();
    Object().SetLocalPosition(_startPosition);
    Object().SetLocalAngle(_startAngle);
}

Routine AnimLevitation::Float() {
    Random& random = Random::Get();
    Sway turning(random.Range(MinRotationTime, MaxRotationTime));
    const float degrees = random.Range(MinRotationAmplitude, MaxRotationAmplitude);
    Sway moving(random.Range(MinMovementTime, MaxMovementTime));
    const float way = random.Range(MinMovementAmplitude, MaxMovementAmplitude);
    const float direction = random.Range(0.0f, Pi);
    while (true) {
        Object().SetLocalAngle(_startAngle + degrees * Soft(turning.Advance()));
        const float distance = way * moving.Advance();
        Object().SetLocalPosition(_startPosition +
                                  Vec3{distance * std::sin(direction), distance * std::cos(direction)});
        co_await NextFrame();
    }
}

void AnimLevitationScale::OnEnabled() {
    _startScale = Object().LocalScale();
    StartRoutine(Breathe());
}

void AnimLevitationScale::OnDisabled() {
    StopAllRoutines();
    Object().SetLocalScale(_startScale);
}

Routine AnimLevitationScale::Breathe() {
    Random& random = Random::Get();
    Sway width(random.Range(_minScaleXTime, _maxScaleXTime));
    const float widthPart = random.Range(_minScaleXAmplitude, _maxScaleXAmplitude) / 100;
    Sway height(random.Range(_minScaleYTime, _maxScaleYTime));
    const float heightPart = random.Range(_minScaleYAmplitude, _maxScaleYAmplitude) / 100;
    while (true) {
        Object().SetLocalScale({_startScale.x * (1 + widthPart * Soft(width.Advance())),
                                _startScale.y * (1 + heightPart * Soft(height.Advance())), _startScale.z});
        co_await NextFrame();
    }
}

REGISTER_COMPONENT(AnimLevitation);
REGISTER_COMPONENT(AnimLevitationScale);
