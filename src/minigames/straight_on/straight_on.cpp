#include "minigames/straight_on/straight_on.h"

#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

// ---- the road, made once

void MgRidingahorseStage::Init() {
    _startButton->OnMouseClick.Add(this, &MgRidingahorseStage::OnStartClick);
    for (const auto& way : _ways) way->OnMouseClick.Add(this, &MgRidingahorseStage::OnWayClick);
    for (const ObstacleAdds& adds : _obstacleAdds)
        adds.Button->OnMouseClick.Add(this, &MgRidingahorseStage::OnIconButtonPush);
    _characterPlace = _character->Object().LocalPosition();
    for (RoadObstacle& obstacle : _obstacles) {
        const SceneObject& model = *_models[static_cast<std::size_t>(obstacle.Type)];
        SceneObject& thing = Instantiate(model, _road.Get());
        const float y = obstacle.Type == OBSTACLESTYPE::ROCK ? YOf(obstacle.Way) : model.LocalPosition().y;
        thing.SetLocalPosition(_characterPlace + Vec2{obstacle.At, y - _characterPlace.y});
        thing.SetActive(true);
        obstacle.Thing = *thing.Get<CanvasGroup>();
    }
}

float MgRidingahorseStage::YOf(int way) const { return _ways[way]->Object().LocalPosition().y; }

float MgRidingahorseStage::Length() const {
    constexpr float LastLeap = 300;
    return _endOfRide->LocalPosition().x - _characterPlace.x - LastLeap;
}

ObstacleAdds& MgRidingahorseStage::AddsOf(OBSTACLESTYPE type) {
    return *std::ranges::find(_obstacleAdds, type, &ObstacleAdds::Type);
}

// ---- the state

void MgRidingahorseStage::UpdateState(const State& state) {
    _isRiding = _isStarted = _iconButtonPushed = false;
    _way = state.IsWin ? Length() : 0;
    _currentWay = 1;
    _currentLifesCount = _lifesCount;
    for (RoadObstacle& obstacle : _obstacles) {
        Tween::KillAllOf(obstacle.Thing->Object());
        obstacle.Thing->SetAlpha(1);
        obstacle.WasVisible = obstacle.IsPassed = false;
    }
    for (ObstacleAdds& adds : _obstacleAdds) {
        SetIconActive(adds, false);
        Tween::KillAllOf(adds.DialogueWindow);
        adds.DialogueWindow->SetAlpha(0);
        adds.DialogueWasShown = false;
    }
    Tween::KillAllOf(_character->Object());
    _character->Object().SetLocalPosition(Vec2{_characterPlace.x, YOf(_currentWay)});
    _character->Play("stands", true);
    ShowStartButton(!state.IsWin, 0);
    ShowWays(false);
    ShowLifes();
    ShowRoad();
}

void MgRidingahorseStage::ShowWays(bool areShown) {
    for (int i = 0; i < static_cast<int>(_ways.size()); ++i) _ways[i]->Object().SetActive(areShown && i != _currentWay);
}

void MgRidingahorseStage::ShowStartButton(bool isShown, float seconds) {
    auto& group = *_startButton->Object().Get<CanvasGroup>();
    group.SetBlocksRaycasts(isShown);
    Tween::Fade(group, isShown ? 1 : 0, seconds);
}

void MgRidingahorseStage::ShowLifes() {
    for (int i = 0; i < static_cast<int>(_lifes.size()); ++i) _lifes[i]->SetActive(i < _currentLifesCount);
}

void MgRidingahorseStage::ShowRoad() {
    constexpr float Repeats = 900;
    _road->SetLocalPosition(Vec2{-_way, 0});
    _background->SetLocalPosition(Vec2{-std::fmod(_way * 0.12f, Repeats), 0});
    _trees->SetLocalPosition(Vec2{-std::fmod(_way * 0.55f, Repeats), 0});
    _progrssBar->SetFillAmount(_way / Length());
}

void MgRidingahorseStage::SetIconActive(ObstacleAdds& adds, bool isActive) {
    adds.Button->Object().Need<Image>().SetRaycastTarget(isActive);
    Tween::KillAllOf(adds.Outline);
    Tween::Fade(adds.Outline, isActive ? 1 : 0, isActive ? 0.2f : 0);
}

// ---- what the player presses

void MgRidingahorseStage::OnStartClick(PointerEventsHandler&) { _isStarted = true; }

void MgRidingahorseStage::OnWayClick(PointerEventsHandler& way) {
    if (!_isRiding) return;
    _currentWay = IndexOf(_ways, &way);
    PlayIfSet(_clickWaySound);
    ShowWays(true);
    const float y = YOf(_currentWay);
    Tween::MoveLocalY(_character->Object(), y, std::abs(y - _character->Object().LocalPosition().y) / _speed)
        .TiedTo(Object());
}

void MgRidingahorseStage::OnIconButtonPush(PointerEventsHandler& icon) {
    const auto adds = std::ranges::find(_obstacleAdds, &icon, [](const ObstacleAdds& a) { return a.Button.Get(); });
    if (!_isRiding || _iconButtonPushed) return;
    _iconButtonPushed = true;
    SetIconActive(*adds, false);
    PlayIfSet(_clickWaySound);
}

// ---- the ride

Routine MgRidingahorseStage::Run() {
    co_await Until([this] { return _isStarted; });
    _isRiding = true;
    ShowStartButton(false, 0.3f);
    ShowWays(true);
    PlayIfSet(_startSound);
    _character->Play("gallops", true);
    while (_way < Length() && _currentLifesCount > 0) {
        co_await NextFrame();
        _way = std::min(Length(), _way + _speed * Clock::Get().Delta());
        ShowRoad();
        CheckInteractions();
    }
    _isRiding = false;
    ShowWays(false);
    if (_currentLifesCount == 0) {
        co_await Seconds(0.8f);
        OnStageFailed();
        co_return;
    }
    _state.IsWin = true;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

// One difficult thing at a time is in sight.
void MgRidingahorseStage::CheckInteractions() {
    constexpr float InSight = 620, Reach = 40;
    for (RoadObstacle& obstacle : _obstacles) {
        const float far = obstacle.At - _way;
        if (obstacle.IsPassed || far > InSight) continue;
        if (obstacle.Type != OBSTACLESTYPE::ROCK && !obstacle.WasVisible) OnObstacleInVision(obstacle);
        const float side = YOf(obstacle.Way) - _character->Object().LocalPosition().y;
        const bool isInTheWay = obstacle.Type != OBSTACLESTYPE::ROCK || std::abs(side) < Reach;
        if (far < Reach && isInTheWay) OnIntersectObstacles(obstacle);
        obstacle.IsPassed |= far < -Reach;
    }
}

void MgRidingahorseStage::OnObstacleInVision(RoadObstacle& obstacle) {
    obstacle.WasVisible = true;
    ObstacleAdds& adds = AddsOf(obstacle.Type);
    SetIconActive(adds, true);
    if (adds.DialogueWasShown) return;
    adds.DialogueWasShown = true;
    Sequence()
        .Append(Tween::Fade(adds.DialogueWindow, 1, 0.3f))
        .Interval(3)
        .Append(Tween::Fade(adds.DialogueWindow, 0, 0.3f))
        .TiedTo(Object());
}

void MgRidingahorseStage::OnIntersectObstacles(RoadObstacle& obstacle) {
    obstacle.IsPassed = true;
    bool isMastered = false;
    if (obstacle.Type != OBSTACLESTYPE::ROCK) {
        ObstacleAdds& adds = AddsOf(obstacle.Type);
        SetIconActive(adds, false);
        isMastered = std::exchange(_iconButtonPushed, false);
        if (isMastered) React(adds.Reaction);
    }
    if (obstacle.Type == OBSTACLESTYPE::MOSQUIT) Tween::Fade(obstacle.Thing, 0, 0.5f);
    if (isMastered) return PlayIfSet(_reactionSound);
    React("stumbles");
    PlayIfSet(_failSound);
    --_currentLifesCount;
    ShowLifes();
}

void MgRidingahorseStage::React(const std::string& animation) {
    _character->Play(animation, false);
    _character->Queue("gallops", true);
}

// ---- the end

Routine MgRidingahorseStage::ArriveHome() {
    _way = Length();
    ShowRoad();
    _character->Play("jumps", false);
    _character->Queue("gallops", true);
    co_await Tween::Jump(_character->Object(), _endOfRide->Position(), 60, 1, 0.9f).TiedTo(Object());
    co_await Seconds(1);
}

REGISTER_COMPONENT(MgRidingahorseStage);
