#pragma once

#include "core/tween_path.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Animator;

namespace MG::RoadToParis {

// A place on the track, with the ways that lead on from it. The first free one is taken.
class MmgRoadToParisSlot final : public Component {
    BOOST_DESCRIBE_CLASS(MmgRoadToParisSlot, (Component), (), (), (_possiblePaths, _pathSpline))

public:
    const List<Ref<MmgRoadToParisSlot>>& PossiblePaths() const { return _possiblePaths; }
    Path WayTo(int next, const Vec3& from) const;

private:
    List<Ref<MmgRoadToParisSlot>> _possiblePaths;
    List<Ref<ATweenPath>> _pathSpline;  // how each way bends; what is missing is straight
};

// A sheep.
class MmgRoadToParisPin final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgRoadToParisPin, (PointerEventsHandler), (), (),
                         (_initialPath, _correctPathPoint, _highlight, _asleep, _rotateWithMove, _startMovement,
                          _noPathAvailable, _endMovement, _correctPlace))

public:
    const Ref<MmgRoadToParisSlot>& InitialSlot() const { return _initialPath; }
    const Ref<MmgRoadToParisSlot>& CorrectSlot() const { return _correctPathPoint; }

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

    void Init();
    void Stand(const Vec3& place);
    Routine Travel(Path path);
    bool IsMoving() const { return _moveTween.IsActive(); }
    void Arrive(const MmgRoadToParisSlot& slot);
    void Refuse();
    void ShowAsleep(bool isAsleep);

private:
    Ref<MmgRoadToParisSlot> _initialPath, _correctPathPoint;
    Ref<SceneObject> _highlight, _asleep;
    bool _rotateWithMove = false;
    Asset<AudioClip> _startMovement, _noPathAvailable, _endMovement, _correctPlace;

    float _angle = 0;  // at which it was laid out
    Tween _moveTween;
};

struct MmgRoadToParisState : IMgStageState {
    List<int> PinSlotIndex;
};
BOOST_DESCRIBE_STRUCT(MmgRoadToParisState, (), (PinSlotIndex))

// Sheep are sent from place to place until each lies where it belongs. Several may be on their way at once.
class MmgRoadToParisStage final : public StageShell<MmgRoadToParisState> {
    BOOST_DESCRIBE_CLASS(MmgRoadToParisStage, (StageShell<MmgRoadToParisState>), (), (),
                         (_slots, _setPins, _animator, _movingAnimation))

public:
    using State = MmgRoadToParisState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    bool IsBusy() const override;

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override;

private:
    void Press(int pin);
    int FreeWay(int pin) const;  // the first of its place's ways that nobody stands in, or -1
    Routine Send(int pin, Path path);
    Routine End();
    Routine TravelTo(State state);
    void ShowMoving();
    Routine PlayMoveAnimation();

    List<Ref<MmgRoadToParisSlot>> _slots;
    List<Ref<MmgRoadToParisPin>> _setPins;
    Ref<Animator> _animator;  // of something that moves as long as any of them does
    std::string _movingAnimation;

    List<Subscription> _presses;
    List<RoutineHandle> _journeys;
    RoutineHandle _end, _movement;
};

}  // namespace MG::RoadToParis
