#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "kits/wishes.h"

// Somebody in a bed on a spring.
struct Lockpart {
    int NumberOfNeededTouches = 1;
    int ClickOrderIndex = 0;
    Ref<SceneObject> Bed;
    Ref<Image> Asleep, Awake;
    List<Ref<Image>> Snores;  // one for each push that is still needed
    Ref<Image> Excuse;        // who has to be up before; none for the first one
};
BOOST_DESCRIBE_STRUCT(Lockpart, (), (NumberOfNeededTouches, ClickOrderIndex, Bed, Asleep, Awake, Snores, Excuse))

struct MmgBreakinglock3State : IMgStageState {
    List<int> LockpartsTouchCounter;
    int PicklockPosition = 0;
};
BOOST_DESCRIBE_STRUCT(MmgBreakinglock3State, (), (LockpartsTouchCounter, PicklockPosition))

// A picklock pushes sleepers out of bed. Each sleeps lighter with every push, and wants his turn: after a wrong push he
// tells whom he waits for, and everybody lies down again.
class MmgBreakinglock3Stage final : public StageShell<MmgBreakinglock3State> {
    BOOST_DESCRIBE_CLASS(MmgBreakinglock3Stage, (StageShell<MmgBreakinglock3State>),
                         (MovePicklock, TryLockpart, PushOut), (),
                         (_picklock, _picklockPositions, _picklockSideMoveTime, _lift, _lockparts, _moveSound,
                          _touchSound, _awakeSound, _asleepSound, _crossSound))

public:
    using State = MmgBreakinglock3State;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void PutBack() override { _wishes.Clear(); }
    bool CheckWin() override { return Finished() == Count(); }

    void MovePicklock(int direction);
    void TryLockpart();
    void PushOut(int part);  // wherever the picklock is

protected:
    bool LocksInput() const override { return false; }
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return LieDown(state); }

private:
    int Count() const { return static_cast<int>(_lockparts.size()); }
    bool IsUp(const State& state, int part) const {
        return state.LockpartsTouchCounter[part] == _lockparts[part].NumberOfNeededTouches;
    }
    int Finished() const;
    float HeightOf(const State& state, int part) const;
    void Show(const State& state, float seconds);
    void Wish(std::function<Routine()> move);
    Routine GoTo(int part);
    Routine Touch();
    void Excuse(int part);
    Routine LieDown(State state);

    Ref<SceneObject> _picklock;
    List<Vec2> _picklockPositions;  // one below each part
    float _picklockSideMoveTime = 0.3f, _lift = 60;
    List<Lockpart> _lockparts;
    Asset<AudioClip> _moveSound, _touchSound, _awakeSound, _asleepSound, _crossSound;

    List<float> _lowest;
    Wishes _wishes;
};
