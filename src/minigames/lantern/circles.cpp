#include "minigames/lantern/circles.h"

#include "engine/animation/animation_clip.h"
#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"
#include "kits/acting.h"
#include "kits/sounds.h"

namespace {

// From below it comes past the bar with the instruction. Behind that it would be seen too late.
void LiftOverBar(SceneObject& circle) {
    constexpr int OverBar = 101;
    auto& canvas = circle.Get<Canvas>() ? *circle.Get<Canvas>() : circle.AddComponent<Canvas>();
    canvas.SetSortingOrder(OverBar);
    canvas.SetOverridesSorting(true);
}

}  // namespace

void FlyingCircle::FlyTo(const SceneObject& innerCircle, float seconds) {
    Tween::After(*this, 0.5f, [this] { PlayIfSet(_spawnSound); }).TiedTo(Object());
    // Evenly, or they would all dawdle over the middle, one on the other.
    Tween::Move(Object(), innerCircle.Position(), seconds).Ease(Ease::Linear).TiedTo(Object()).OnComplete([this] {
        OnCirclePassed(*this, _isGood);
    });
}

void FlyingCircle::OnPointerDown(const PointerEvent&) {
    PlayIfSet(_destroySound);
    if (const auto clip = FirstClipOf(_puff)) {
        _puff->SetPosition(Object().Position());
        LiftOverBar(*_puff);
        Act(Appear(*_puff), clip->name);
    }
    OnCircleRemove(*this);
}

void CircleSpawner::OnCreated() {
    for (const auto& circle : _setCircles) PutAway(circle);
}

void CircleSpawner::SendCircle(int model, const SceneObject& middle, float flightTime) {
    const Vec2 from = middle.Position() + Object().ToWorld().Direction(OnRing(_maxRadius));
    FlyingCircle& circle = _currentCircles.Send(*_setCircles[model], Object(), from);
    LiftOverBar(circle.Object());
    circle.OnCircleRemove.Add(this, &CircleSpawner::Remove);
    circle.OnCirclePassed.Add(this, &CircleSpawner::Arrive);
    circle.FlyTo(*_innerCircle, flightTime);
}

void CircleSpawner::Remove(FlyingCircle& circle) { _currentCircles.Remove(circle); }

void CircleSpawner::Arrive(FlyingCircle& circle, bool isGood) {
    _currentCircles.Remove(circle);
    CirclePassed(isGood);
}
