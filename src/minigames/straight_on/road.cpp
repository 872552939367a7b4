#include "minigames/straight_on/road.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

#include <cmath>

// ---- what lies on it

void MgRidingahorseObstaclesWatcher::StartCheckInteractions() {
    _obstacles.clear();
    const auto add = [this](OBSTACLESTYPE type, const List<Ref<Collider2D>>& colliders) {
        for (const auto& collider : colliders) _obstacles.push_back({type, collider});
    };
    add(OBSTACLESTYPE::ROCK, _rocks);
    add(OBSTACLESTYPE::MOSQUIT, _mosquitos);
    add(OBSTACLESTYPE::FENCE, _fences);
}

void MgRidingahorseObstaclesWatcher::CheckInteractions(const Collider2D& character) {
    const Box rider = character.Bounds();
    for (Obstacle& obstacle : _obstacles) {
        if (obstacle.WasMet) continue;
        if (obstacle.Type != OBSTACLESTYPE::ROCK && !obstacle.WasVisible &&
            obstacle.Collider->Object().Position().x < _visibleDistance) {
            obstacle.WasVisible = true;
            OnVisible(obstacle.Type);
        }
        if (!rider.Overlaps(obstacle.Collider->Bounds())) continue;
        obstacle.WasMet = true;
        OnIntersect(obstacle.Type);
    }
}

// ---- the road

void MgRidingahorseRoadView::Init() {
    for (const auto& layer : {_background, _trees}) Appear(layer);  // all that moves may have waited for this
    Appear(_progrssBar);
    _startPosition = _background->LocalPosition();
    if (_trees) _startOfTrees = _trees->LocalPosition();
    _fullDistance = std::abs(_endOfRide->LocalPosition().x + _startPosition.x);
}

void MgRidingahorseRoadView::SetWay(float way) {
    constexpr float NearerPace = 1.385f;
    _way = std::clamp(way, 0.0f, _fullDistance);
    _background->SetLocalPosition(_startPosition - Vec2{_way, 0});
    if (_trees) _trees->SetLocalPosition(_startOfTrees - Vec2{_way * NearerPace, 0});
    for (const FarLayer& far : _farLayers)
        far.Layer->SetLocalPosition(Vec2{-std::fmod(_way * far.Pace, far.Repeats), 0});
    if (_progrssBar) _progrssBar->SetPart(_way / _fullDistance);
}

Tween MgRidingahorseRoadView::RollTo(float way, float speed) {
    return Tween::Range(this, _way, way, std::abs(way - _way) / speed, [this](float there) { SetWay(there); })
        .Ease(Ease::Linear)
        .TiedTo(Object());
}

// ---- what can be done about it

void MgRidingahorseIconButton::SetActive(bool isActive, float seconds) {
    if (isActive) Object().SetActive(true);
    TakePresses(Object(), isActive);
    Tween::Fade(&LookOfMark(*_outline), isActive ? 1 : 0, seconds).TiedTo(Object());
}

void MgRidingahorseIconButton::OnPointerClick(const PointerEvent&) {
    SetActive(false);
    OnClick(_type);
}

void MgRidingahorseDialogueWindow::Show() {
    _showing.Kill();
    _showing = Sequence()
                   .Append(Tween::Fade(_canvasGroup, 1, 0.3f))
                   .Interval(3)
                   .Append(Tween::Fade(_canvasGroup, 0, 0.3f))
                   .TiedTo(Object());
}

void MgRidingahorseDialogueWindow::Stop(float seconds) {
    _showing.Kill();
    _showing = Tween::Fade(_canvasGroup, 0, seconds).TiedTo(Object());
}

REGISTER_COMPONENT(MgRidingahorseObstaclesWatcher);
REGISTER_COMPONENT(MgRidingahorseRoadView);
REGISTER_COMPONENT(MgRidingahorseIconButton);
REGISTER_COMPONENT(MgRidingahorseDialogueWindow);
