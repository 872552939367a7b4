#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/ordered_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

// One of several trapdoors.
class MmgBypassTrapItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgBypassTrapItem, (PointerEventsHandler), (), (),
                         (_isCorrect, _spike, _holeActive, _spikeTopPosition, _emptyGraphic, _way))

public:
    bool IsCorrect() const { return _isCorrect; }
    const List<Vec2>& Way() const { return _way; }

    void Init() {
        _spikePosition = _spike->LocalPosition();
        _isSpikeSeen = _spike->IsActive();
    }
    void SetState(bool isActive);
    void PutSpikeBack();
    void MakeSpikeAnimation(float tweenTime);  // up, and down again

private:
    bool _isCorrect = false;
    Ref<SceneObject> _spike;
    Ref<SceneObject> _holeActive;  // seen while it can be chosen
    Ref<SceneObject> _spikeTopPosition;
    Ref<SceneObject> _emptyGraphic;  // takes its presses; by itself if there is none
    List<Vec2> _way;                 // of the chute below it, seen from the stage; pictures follow it, too

    Vec3 _spikePosition;
    bool _isSpikeSeen = true;  // or only when it strikes
};

struct MmgBypassTrapState : IMgStageState {
    bool IsWon = false;
    bool IsBackMoved = false;
};
BOOST_DESCRIBE_STRUCT(MmgBypassTrapState, (), (IsWon, IsBackMoved))

// One of several trapdoors is safe. Any other springs the trap of all of them, and all begins anew.
class MmgBypassTrapStage final : public OrderedStage<MmgBypassTrapState> {
    BOOST_DESCRIBE_CLASS(MmgBypassTrapStage, (OrderedStage<MmgBypassTrapState>), (MoveBack), (),
                         (_clickItems, _dangerScreen, _dangerScreenSound, _back, TWEEN_TIME, _sleeper, _standing,
                          _landing, _doorSound, _landingSound))

public:
    using State = MmgBypassTrapState;

    void MoveBack(SceneObject& endPosition);  // the first time one sees it move

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    bool CheckWin() override { return _state.IsWon; }
    Routine Skip(bool isChained) override;

protected:
    void SetOpen(bool isOpen) override;
    bool IsNext(const Component& item) const override;
    Routine DoNext(const Component& item) override;
    Routine Miss(const Component& item) override;

private:
    void CheckClick(PointerEventsHandler& item) { Press(item); }
    void SetItemsState(bool isActive);
    Routine MoveBackSlowly(Vec3 endPosition);
    Routine GoDown(const List<Vec2>& way);

    List<Ref<MmgBypassTrapItem>> _clickItems;
    Ref<SceneObject> _dangerScreen;
    Asset<AudioClip> _dangerScreenSound;
    Ref<SceneObject> _back;
    float TWEEN_TIME = 0.6f;

    // Whoever goes down the chute, if there is somebody, where he waits (in the middle if left out) and comes to rest.
    Ref<SceneObject> _sleeper, _standing, _landing;
    Asset<AudioClip> _doorSound, _landingSound;
};
