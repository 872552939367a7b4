#pragma once

#include "engine/base/list.h"
#include "kits/drawn_board.h"
#include "kits/figure_stage.h"
#include "kits/objects_of.h"

class AudioClip;

namespace MG::Corners {

// A kitten. It sleeps when its basket holds four of one litter.
class MmgCornersChip final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgCornersChip, (PointerEventsHandler), (), (), (_chipType, _asleep))

public:
    int ChipType() const { return _chipType; }
    void SetAsleep(bool isAsleep, float seconds);

private:
    int _chipType = 1;
    Ref<CanvasGroup> _asleep;
};

// The floor: "1" to "4" kittens of that litter, "." free.
class MmgCornersScheme final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MmgCornersScheme, (DrawnBoard), (), (), ())
};

struct State : IMgStageState {
    List<std::array<int, 2>> Positions;  // column and row of each chip
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

// Four litters of kittens go step by step to the four corners. Which litter gets which is all the same.
class MmgCornersStage final : public FigureStage<State> {
    BOOST_DESCRIBE_CLASS(MmgCornersStage, (FigureStage<State>), (), (),
                         (_board, _arrows, _arrowsRoot, _stepSound, _sleepSound))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    float FadeTime() const override { return 0.3f; }
    Fading::Pieces FadingPieces() const override { return ObjectsOf(_chips); }
    void ShowState(const State& state) override;
    std::vector<int> TargetsOf(int chip) const override;
    void ShowPicked(int chip, bool isPicked) override;
    Routine GoTo(int chip, int direction) override;

private:
    Cell CellOf(int chip) const { return {_state.Positions[chip][0], _state.Positions[chip][1]}; }
    int ChipAt(Cell cell) const;  // -1: none
    bool IsTogether(int corner) const;
    void ShowSleep(float seconds);

    Ref<MmgCornersScheme> _board;
    List<Ref<OpenPlace>> _arrows;  // up, right, down, left
    Ref<SceneObject> _arrowsRoot;
    Asset<AudioClip> _stepSound, _sleepSound;

    List<Ref<MmgCornersChip>> _chips;
    std::array<bool, 4> _isQuiet{};  // each corner, as it is shown
};

}  // namespace MG::Corners
