#include "minigames/straight_on/straight_on.h"

#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

// ---- the state

void MgRidingahorseStage::Init() {
    _characterPlace = Character().LocalPosition();
    _roadView->Init();
    _obstaclesWatcher->OnIntersect.Add(this, &MgRidingahorseStage::OnIntersectObstacles);
    _obstaclesWatcher->OnVisible.Add(this, &MgRidingahorseStage::OnObstacleInVision);
    _startButton->OnMouseClick.Add(this, &MgRidingahorseStage::OnStartClick);
    _presses = TellNumbers(_ways, &PointerEventsHandler::OnMouseClick, [this](int way) { OnWayClick(way); });
    for (const ObstacleAdds& adds : _obstacleAdds)
        _presses.push_back(
            adds.Button->OnClick.Listen([this, type = adds.Type](OBSTACLESTYPE) { OnIconButtonPush(type); }));
}

ObstacleAdds& MgRidingahorseStage::AddsOf(OBSTACLESTYPE type) {
    return _obstacleAdds[std::ranges::find(_obstacleAdds, type, &ObstacleAdds::Type) - _obstacleAdds.begin()];
}

void MgRidingahorseStage::UpdateState(const State& state) {
    _isRiding = _isStarted = false;
    _currentWay = std::min(1, static_cast<int>(_ways.size()) - 1);
    _currentLifesCount = _lifesCount;
    _currentObstacle = 0;
    _reaction.Stop();
    for (const auto& figure : std::exchange(_comers, {})) figure->SetActive(false);
    _roadView->SetWay(state.IsWin && _home ? _roadView->Length() : 0);
    AnnounceNothing(0);
    for (ObstacleAdds& adds : _obstacleAdds) {
        adds.DialogueWasShown = false;
        adds.InSight = adds.Heeded = 0;
    }
    for (const EventView& view : _difficultObstacles)
        for (const auto& animated : view.Animators)
            if (!view.DefaultState.empty() && animated->IsActive() && animated->Get<Animator>() &&
                animated->Get<Animator>() != _characterAnimator.Get())
                Act(*animated, view.DefaultState);
    Tween::KillAllOf(Character());
    Character().SetActive(true);
    CanvasGroup::Of(Character()).Restore();
    Character().SetLocalPosition(Vec2{_characterPlace.x, YOf(_currentWay)});
    Ride(false);
    ShowStartButton(!state.IsWin, 0);
    ShowWays(false);
    ShowLifes();
}

void MgRidingahorseStage::Ride(bool isRiding) {
    if (!_isSpineAnimations) {
        if (_characterAnimator) Appear(_characterAnimator)->SetBool("IsIdle", !isRiding);
    } else if (_characterAnimation) {
        ActOn(*_characterAnimation,
              isRiding || _idleCharacterAnimation.empty() ? _defaultCharacterAnimation : _idleCharacterAnimation);
    }
}

void MgRidingahorseStage::ShowWays(bool areShown) {
    for (int i = 0; i < static_cast<int>(_ways.size()); ++i) _ways[i]->Object().SetActive(areShown && i != _currentWay);
}

void MgRidingahorseStage::ShowStartButton(bool isShown, float seconds) {
    CanvasGroup& group = CanvasGroup::Of(_startButton->Object());
    group.SetBlocksRaycasts(isShown);
    Tween::Fade(group, isShown ? 1 : 0, seconds);
}

void MgRidingahorseStage::ShowLifes() {
    for (int i = 0; i < static_cast<int>(_lifes.size()); ++i) ShowIfSet(_lifes[i], {}, i < _currentLifesCount);
}

// ---- what the player presses

void MgRidingahorseStage::OnWayClick(int way) {
    if (!_isRiding) return;
    _currentWay = way;
    PlayIfSet(_clickWaySound);
    ShowWays(true);
    const float y = YOf(way);
    Tween::KillAllOf(Character());  // a longer way that he was on would end after this one
    Tween::MoveLocalY(Character(), y, std::abs(y - Character().LocalPosition().y) / _speed).TiedTo(Object());
}

// What comes of it is seen at the obstacle, or he would jump long before the fence. Until then he gets ready.
void MgRidingahorseStage::OnIconButtonPush(OBSTACLESTYPE type) {
    PlayIfSet(_clickWaySound);
    if (!_isRiding) return;
    ObstacleAdds& adds = AddsOf(type);
    if (++adds.Heeded < adds.InSight) adds.Button->SetActive(true);
    if (!_heardEvent.Animators.empty() && !_reaction.IsRunning()) PlayEvent(_heardEvent);
}

// ---- the ride

Routine MgRidingahorseStage::Run() {
    co_await Until([this] { return _isStarted; });
    _isRiding = true;
    ShowStartButton(false, FadeTime());
    ShowWays(true);
    PlayIfSet(_startSound);
    Ride(true);
    _obstaclesWatcher->StartCheckInteractions();
    while (_roadView->Way() < _roadView->Length() && _currentLifesCount > 0) {
        co_await NextFrame();
        _roadView->SetWay(_roadView->Way() + _speed * Clock::Get().Delta());
        _obstaclesWatcher->CheckInteractions(*_characterCollider);
    }
    _isRiding = false;
    if (_currentLifesCount > 0) {
        Arrive();
    } else {
        ShowWays(false);
        co_await Seconds(0.8f);  // to see why
        OnStageFailed();
    }
}

void MgRidingahorseStage::OnObstacleInVision(OBSTACLESTYPE type) {
    ObstacleAdds& adds = AddsOf(type);
    ++adds.InSight;
    adds.Button->SetActive(true);
    if (!std::exchange(adds.DialogueWasShown, true) && adds.DialogueWindow) adds.DialogueWindow->Show();
}

// The ride may end while something is in sight.
void MgRidingahorseStage::AnnounceNothing(float seconds) {
    for (const ObstacleAdds& adds : _obstacleAdds) {
        adds.Button->SetActive(false, seconds);
        if (adds.DialogueWindow) adds.DialogueWindow->Stop(seconds);
    }
}

void MgRidingahorseStage::OnIntersectObstacles(OBSTACLESTYPE type) {
    if (type != OBSTACLESTYPE::ROCK) {
        ObstacleAdds& adds = AddsOf(type);
        const bool isHeeded = adds.Heeded > 0;
        if (isHeeded) --adds.Heeded;
        adds.Button->SetActive(adds.Heeded < --adds.InSight);
        const int obstacle = _currentObstacle++;
        if (isHeeded) return PlayEvent(_difficultObstacles[obstacle]);
    }
    PlayEvent(_failEvent);
    --_currentLifesCount;
    ShowLifes();
}

// ---- what is seen of it

void MgRidingahorseStage::PlayEvent(const EventView& view) {
    PlayIfSet(view.AudioClip);
    _reaction.Stop();
    _reaction = StartRoutine(PlayAnimations(view));
}

Routine MgRidingahorseStage::PlayAnimations(EventView view) {
    float longest = 0;
    for (std::size_t i = 0; i < view.Animators.size(); ++i) {
        const Ref<SceneObject> figure = view.Animators[i];
        if (!figure->IsActive()) _comers.push_back(figure);
        figure->SetActive(true);
        const float length = Act(*figure, view.Functions[i]);
        if (view.IsChained) co_await Seconds(length);
        longest = std::max(longest, length);
    }
    if (!view.IsChained) co_await Seconds(longest);
    if (_isSpineAnimations) Ride(true);
}

// ---- reset, skip and the end

Routine MgRidingahorseStage::RollBack(State start) {
    const Ref<CanvasGroup> rider = CanvasGroup::Of(Character());
    ShowWays(false);
    AnnounceNothing(FadeTime());
    co_await Tween::Fade(rider, 0, FadeTime()).TiedTo(Object());
    co_await _roadView->RollTo(0, _speed * _rollingPace);
    UpdateState(start);
    rider->SetAlpha(0);
    co_await Tween::Fade(rider, rider->OwnAlpha(), FadeTime()).TiedTo(Object());
}

// Home is at the end of the road, however fast one gets there.
Routine MgRidingahorseStage::Skip(bool) {
    ShowStartButton(false, FadeTime());
    Ride(true);
    if (_home) co_await _roadView->RollTo(_roadView->Length(), _speed * _rollingPace);
    Arrive();
    co_await NextFrame();
}

void MgRidingahorseStage::Arrive() {
    _state.IsWin = true;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MgRidingahorseStage::Win() {
    constexpr float HalfScreen = 683;
    ShowWays(false);
    AnnounceNothing(FadeTime());
    if (_home) {
        PlayEvent(_homeEvent);
        co_await Tween::Jump(Character(), _home->Position(), 60 * Object().Scale().y, 1, 0.9f).TiedTo(Object());
        co_await Seconds(1);
    } else {
        const float target = HalfScreen + SizeOf(Character()).x;
        co_await Tween::MoveX(Character(), target, target / _speed / 1.2f).TiedTo(Object());
    }
}

REGISTER_COMPONENT(MgRidingahorseStage);
