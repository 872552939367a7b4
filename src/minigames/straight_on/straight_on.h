#pragma once

#include "engine/animation/animator.h"
#include "engine/sound/audio_clip.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"
#include "minigames/straight_on/road.h"
#include "scenes/pointer_events_handler.h"

// What is seen and heard when something happens: each animator plays the animation of the same place in the list.
struct EventView {
    List<Ref<SceneObject>> Animators;
    List<std::string> Functions;
    Asset<::AudioClip> AudioClip;
    bool IsChained = false;    // one after another
    std::string DefaultState;  // to which clips return when all begins anew
};
BOOST_DESCRIBE_STRUCT(EventView, (), (Animators, Functions, AudioClip, IsChained, DefaultState))

// What to do about one kind of obstacle that can't be ridden round: its button wakes when one is in sight.
struct ObstacleAdds {
    Ref<MgRidingahorseDialogueWindow> DialogueWindow;  // says what it is for, the first time
    Ref<MgRidingahorseIconButton> Button;
    OBSTACLESTYPE Type = OBSTACLESTYPE::FENCE;
    bool DialogueWasShown = false;
    int InSight = 0, Heeded = 0;  // several may come at once, each of which wants its own press
};
BOOST_DESCRIBE_STRUCT(ObstacleAdds, (), (DialogueWindow, Button, Type))

// Nothing of a ride is kept but that it has succeeded.
struct MgRidingahorseState : IMgStageState {
    bool IsWin = false;
};
BOOST_DESCRIBE_STRUCT(MgRidingahorseState, (), (IsWin))

// A road comes along with rocks, which are ridden round on other ways, and with things for which there is a button.
class MgRidingahorseStage final : public StageShell<MgRidingahorseState> {
    BOOST_DESCRIBE_CLASS(MgRidingahorseStage, (StageShell<MgRidingahorseState>), (), (),
                         (_isSpineAnimations, _obstaclesWatcher, _roadView, _obstacleAdds, _startButton, _ways,
                          _characterCollider, _characterAnimator, _characterAnimation, _defaultCharacterAnimation,
                          _idleCharacterAnimation, _speed, _lifesCount, _lifes, _failEvent, _difficultObstacles,
                          _heardEvent, _clickWaySound, _startSound, _rollingPace, _home, _homeEvent))

public:
    using State = MgRidingahorseState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsWin; }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State& state) override { return RollBack(state); }
    float FadeTime() const override { return 0.3f; }
    Routine Run() override;
    Routine Farewell() override { return Win(); }

private:
    void OnStartClick(PointerEventsHandler&) { _isStarted = true; }
    void OnWayClick(int way);
    void OnIconButtonPush(OBSTACLESTYPE type);
    void OnObstacleInVision(OBSTACLESTYPE type);
    void OnIntersectObstacles(OBSTACLESTYPE type);
    void AnnounceNothing(float seconds);

    void PlayEvent(const EventView& view);
    Routine PlayAnimations(EventView view);
    void Ride(bool isRiding);  // as he is seen to
    void Arrive();

    SceneObject& Character() const { return _characterCollider->Object(); }
    ObstacleAdds& AddsOf(OBSTACLESTYPE type);
    void ShowWays(bool areShown);
    void ShowStartButton(bool isShown, float seconds);
    void ShowLifes();
    float YOf(int way) const { return PlaceOn(_ways[way]->Object(), Character()).position.y; }
    Routine RollBack(State start);
    Routine Win();

    bool _isSpineAnimations = false;  // the rider is a skeleton; else he is moved by clips, with the switch "IsIdle"
    Ref<MgRidingahorseObstaclesWatcher> _obstaclesWatcher;
    Ref<MgRidingahorseRoadView> _roadView;
    List<ObstacleAdds> _obstacleAdds;
    Ref<PointerEventsHandler> _startButton;
    List<Ref<PointerEventsHandler>> _ways;  // marks beside the lanes
    Ref<Collider2D> _characterCollider;
    Ref<Animator> _characterAnimator;
    Ref<SceneObject> _characterAnimation;
    std::string _defaultCharacterAnimation, _idleCharacterAnimation;  // of a skeleton, on the way and before
    float _speed = 300;
    int _lifesCount = 3;
    List<Ref<SceneObject>> _lifes;
    EventView _failEvent;
    List<EventView> _difficultObstacles;  // in the order of the road
    EventView _heardEvent;                // he knows what is coming, until it comes
    Asset<AudioClip> _clickWaySound, _startSound;
    float _rollingPace = 5;  // of the ride's, when the road rolls back
    Ref<SceneObject> _home;  // on the road: he leaps there in the end instead of riding out of sight
    EventView _homeEvent;

    Vec2 _characterPlace;
    int _currentWay = 1, _currentLifesCount = 0;
    int _currentObstacle = 0;  // of the difficult ones
    bool _isRiding = false, _isStarted = false;
    RoutineHandle _reaction;
    std::vector<Ref<SceneObject>> _comers;  // who were switched off before they reacted
    List<Subscription> _presses;
};
