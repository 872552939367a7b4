#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/ordered_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

// A trapdoor, and the chute below it.
class MmgBypassTrapItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgBypassTrapItem, (PointerEventsHandler), (), (),
                         (_isCorrect, _way, _spike, _spikeTopPosition))

public:
    bool IsCorrect() const { return _isCorrect; }
    const List<Vec2>& Way() const { return _way; }
    void SetState(bool isActive);
    Tween MakeSpikeAnimation(float tweenTime);

private:
    bool _isCorrect = false;
    List<Vec2> _way;          // of the chute, seen from the stage; the pictures follow it, too
    Ref<SceneObject> _spike;  // what comes up out of each when the trap springs
    Ref<SceneObject> _spikeTopPosition;
};

struct MmgBypassTrapState : IMgStageState {
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(MmgBypassTrapState, (), (IsWon))

// One floor of a house: of its trapdoors one leads down softly. Any other springs the trap of all of them, and all
// begins anew.
class MmgBypassTrapStage final : public OrderedStage<MmgBypassTrapState> {
    BOOST_DESCRIBE_CLASS(MmgBypassTrapStage, (OrderedStage<MmgBypassTrapState>), (), (),
                         (_clickItems, _dangerScreen, _dangerScreenSound, _doorSound, _landingSound, _back, _backPlace,
                          _backMoved, _sleeper, _landing))

public:
    using State = MmgBypassTrapState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    bool CheckWin() override { return _state.IsWon; }
    Routine Skip(bool isChained) override;

protected:
    bool IsNext(const Component& item) const override;
    Routine DoNext(const Component& item) override;
    Routine Miss(const Component& item) override;
    Routine Farewell() override { return GoDown(); }

private:
    static constexpr float TWEEN_TIME = 0.45f, Lying = 84;

    void CheckClick(PointerEventsHandler& item) { Press(item); }
    void SetItemsState(bool isActive);
    Routine GoDown();

    List<Ref<MmgBypassTrapItem>> _clickItems;
    Ref<CanvasGroup> _dangerScreen;
    Asset<AudioClip> _dangerScreenSound, _doorSound, _landingSound;
    Ref<SceneObject> _back, _backPlace, _backMoved;  // the house; where it stands for this floor, and for the next
    Ref<SceneObject> _sleeper;
    Ref<SceneObject> _landing;  // the next floor, or in the end his bed
};
