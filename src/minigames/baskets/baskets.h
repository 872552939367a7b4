#pragma once

#include "engine/base/list.h"
#include "kits/figure_stage.h"
#include "kits/objects_of.h"
#include "kits/table_board.h"

class AudioClip;

namespace MG::Corners {

// A kitten. It sleeps when its basket holds four of one litter.
class MmgCornersChip final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgCornersChip, (PointerEventsHandler), (), (), (_chipType, _chip, _arrows, _asleep))

public:
    void Init();
    void ShowPicked(bool isPicked) {
        if (_chip) ShowAsPicked(_chip->Object(), isPicked, true);
    }
    int ChipType() const { return _chipType; }
    const List<Ref<SceneObject>>& Arrows() const { return _arrows; }
    void SetAsleep(bool isAsleep, float seconds);

private:
    int _chipType = 1;
    Ref<PointerEventsHandler> _chip;  // its body, if that is pressed in its place
    List<Ref<SceneObject>> _arrows;   // up, right, down, left; or all have the same
    Ref<CanvasGroup> _asleep;

    List<Subscription> _presses;
};

// The floor: "1" to "4" kittens of that litter, "." free.
class MmgCornersScheme final : public TableBoard {
    BOOST_DESCRIBE_CLASS(MmgCornersScheme, (TableBoard), (), (), ())

protected:
    char SignOf(int kind) const override { return std::string(" .1234").at(kind + 1); }
};

struct State : IMgStageState {
    List<std::array<int, 2>> Positions;  // column and row of each chip
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

// Four litters of kittens go step by step to the four corners. Which litter gets which is all the same.
class MmgCornersStage final : public FigureStage<State> {
    BOOST_DESCRIBE_CLASS(MmgCornersStage, (FigureStage<State>), (), (),
                         (_board, _chips, _arrows, _arrowsRoot, _stepSound, _sleepSound))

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
    Routine GoTo(int chip, int arrow) override;

private:
    Cell CellOf(int chip) const { return {_state.Positions[chip][0], _state.Positions[chip][1]}; }
    int ChipAt(Cell cell) const;  // -1: none
    bool IsTogether(int corner) const;
    void ShowSleep(float seconds);

    int ArrowOf(int chip, int direction) const { return (_hasOwnArrows ? 4 * chip : 0) + direction; }

    Ref<MmgCornersScheme> _board;
    List<Ref<MmgCornersChip>> _chips;  // those that lie in the scene; the board may also lay them out
    List<Ref<OpenPlace>> _arrows;      // up, right, down, left
    Ref<SceneObject> _arrowsRoot;
    Asset<AudioClip> _stepSound, _sleepSound;

    bool _hasOwnArrows = false;      // each chip
    std::array<bool, 4> _isQuiet{};  // each corner, as it is shown
};

}  // namespace MG::Corners
