#pragma once

#include "engine/base/list.h"
#include "engine/physics/collider.h"
#include "engine/sound/audio_clip.h"
#include "kits/hold_stage.h"
#include "kits/wishes.h"

#include <cstdlib>

namespace MG::Penetration {

struct State : IMgStageState {
    List<int> SticksPositions;  // steps up from where each stood
    int CurrentStick = 0;
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (SticksPositions, CurrentStick, IsWon))

// Tall things with holes are moved up and down, the one above the gear at a time, until a bar shines through each hole.
// They can also be dragged.
class MmgPenetrationStage final : public WishStage<HoldStage<State>> {
    BOOST_DESCRIBE_CLASS(MmgPenetrationStage, (WishStage<HoldStage<State>>), (MoveStick, MoveGear), (),
                         (_sticks, _bars, _gear, _step, _reach, _stepsForEachStickWin, _arrowUpAudio, _arrowDownAudio,
                          _moveGearAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_sticks.size()), 0, false}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void OnStartAgain() override;

    void MoveStick(int direction);  // 1: up, -1: down
    void MoveGear();                // to the next one

protected:
    State GetSolvedState() const override { return {{}, _stepsForEachStickWin, _state.CurrentStick, false}; }
    std::optional<Routine> JourneyTo(const State& state) override { return Slide(state); }
    bool IsOnlyPointedAt(int) const override { return true; }
    void Follow(int stick, Vec2 pointer) override;
    Routine LetGo(int stick) override;

private:
    float HeightOf(int stick, Vec2 pointer) const {
        return _sticks[stick]->Parent()->ToWorld().InversePoint(pointer).y;
    }
    float GearAt(int stick) const;  // where it stands below it
    Vec2 PlaceOf(int stick, int steps) const { return _starts[stick] + Vec2{0, _step * static_cast<float>(steps)}; }
    bool IsLit(const Collider2D& hole) const;
    bool IsWithinReach(int steps) const { return _reach == 0 || std::abs(steps) <= _reach; }
    void Take(int stick);
    Routine Lift(int direction);
    Routine GoTo(int stick);
    Routine Slide(State state);

    List<Ref<SceneObject>>
        _sticks;  // box colliders on them are their holes; one that tells of presses can be chosen and dragged
    List<Ref<BoxCollider2D>> _bars;
    Ref<SceneObject> _gear;
    float _step = 0;
    int _reach = 0;  // steps from where each stood, up as well as down; 0: as far as one likes
    List<int> _stepsForEachStickWin;
    Asset<AudioClip> _arrowUpAudio, _arrowDownAudio, _moveGearAudio;

    List<Vec2> _starts;
    float _grip = 0;  // from the pointer up to the one that is dragged
    std::vector<Ref<BoxCollider2D>> _stickHoles;
    std::vector<Subscription> _presses;
};

}  // namespace MG::Penetration
