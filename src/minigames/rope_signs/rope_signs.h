#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "kits/strand.h"
#include "minigames/framework/whole_game.h"
#include "minigames/rope_signs/signs.h"
#include "scenes/actions/action_step.h"

class SkeletonAnimator;
class Tintable;

namespace MG::Defense {

class MgDefenseDotController final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgDefenseDotController, (SlotPiece), (), (), (_lines))

    List<Ref<SceneObject>> _lines;  // for the author's eye: the ropes follow their ends by themselves
};

class MgDefenseLineController final : public Wire {
    BOOST_DESCRIBE_CLASS(MgDefenseLineController, (Wire), (), (), (point0, point1, point2, lineRenderer, maxDistance))

protected:
    void OnEnabled() override;

private:
    Ref<SceneObject> point0, point1, point2;  // the middle one may be left out
    Ref<LineRenderer> lineRenderer;
    float maxDistance = 500;
};

struct StageWinSteps {
    StepList Steps;
};
BOOST_DESCRIBE_STRUCT(StageWinSteps, (), (Steps))

struct MgDefenseStateController : IMgStageState {
    List<int> State;  // the cell of each dot
    int Stage = 0;    // signs that are made
};
BOOST_DESCRIBE_STRUCT(MgDefenseStateController, (), (State, Stage))

// Dots on one rope are moved over a field until they make a sign, and then the next one.
class MgDefense final : public WholeGame<SlotStage<MgDefenseStateController, MgDefenseDotController, SceneObject>> {
    using Base = WholeGame<SlotStage<MgDefenseStateController, MgDefenseDotController, SceneObject>>;
    BOOST_DESCRIBE_CLASS(MgDefense, (Base), (), (),
                         (_startDragDotAudio, _dropDotAudio, _topLeftCorner, _bottomRightCorner, _rowsCounter,
                          _columnsCounter, _cell, _dots, _symbols, _symbolsLights, _lines, _progressBar, _reader,
                          _stagesWinActions, _resetSteps, _winPositions, _mainStaticAnim, _attackAnimName,
                          _attackTrigger, _attackAudio))

public:
    void Init() override;
    MgDefenseStateController GetDefaultState() override;
    void UpdateState(const MgDefenseStateController& state) override;
    bool IsValid(const MgDefenseStateController& state) const override;
    bool CheckWin() override;
    void OnReset() override { RunSteps(_resetSteps); }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const MgDefenseStateController& state) override { return Travel(state.State); }
    const List<Ref<MgDefenseDotController>>& Pieces() const override { return _dots; }
    const List<Ref<SceneObject>>& Slots() const override { return _cells; }
    int SlotOf(int piece) const override { return _state.State[piece]; }
    void Put(int piece, int slot) override { _state.State[piece] = slot; }
    int FindSlot(int piece) override;
    void OnTaken(MgDefenseDotController& dot) override;
    void OnDropped(MgDefenseDotController&) override { PlayIfSet(_dropDotAudio); }
    void HasMoved() override;
    Routine Settle(MgDefenseDotController& dot, int slot) override;

private:
    Box Field() const;  // in the world
    int SignsCount() const { return _winPositions.SignsCount(); }
    float Success(const MgDefenseStateController& state) const;  // how near they are to its sign, from 0 to 1
    void ShowSigns(int stage, float seconds) const;
    void ShowBar(float success, float seconds) const;
    Routine AnswerSign(int sign);
    Routine Travel(List<int> cells);
    void WeGetAttacked();
    Routine PlayAttack();

    Asset<AudioClip> _startDragDotAudio, _dropDotAudio;
    Ref<SceneObject> _topLeftCorner, _bottomRightCorner;
    AtLeastOne _rowsCounter = 7, _columnsCounter = 11;
    Ref<SceneObject> _cell;                   // a pattern, if the cells are seen
    List<Ref<MgDefenseDotController>> _dots;  // in their order on the rope
    List<Ref<Tintable>> _symbols, _symbolsLights;
    List<Ref<MgDefenseLineController>> _lines;  // they follow the dots by themselves
    Ref<SceneObject> _progressBar;              // an image that fills, or a mask before one
    Ref<SceneObject> _reader;                   // may go along with the bar's end
    List<StageWinSteps> _stagesWinActions;      // what follows from each sign
    StepList _resetSteps;
    WinPositions _winPositions = WinPositions::Usual();
    Ref<SkeletonAnimator> _mainStaticAnim;  // shows the attack, and so may the stage's own animator
    std::string _attackAnimName, _attackTrigger;
    Asset<AudioClip> _attackAudio;

    List<Ref<SceneObject>> _cells;
    float _hiddenBar = 0;      // by its mask, while nothing is right
    int _madeSign = -1;        // by the present move
    int _attackCountdown = 5;  // moves without a sign until the attack
};

}  // namespace MG::Defense
