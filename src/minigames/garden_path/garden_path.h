#pragma once

#include "engine/base/list.h"
#include "kits/dials_stage.h"
#include "kits/pictures.h"
#include "kits/stages/fades_in.h"

class Tintable;

class MgPursuitPuzzle final : public Component {
    BOOST_DESCRIBE_CLASS(MgPursuitPuzzle, (Component), (), (), (_add))

public:
    void SelectPuzzle(bool value);

private:
    Ref<SceneObject> _add;  // shows that it is selected
};

struct MgPursuitState : IMgStageState {
    List<int> Puzzles;  // by how many thirds of a turn each stands away from home
};
BOOST_DESCRIBE_STRUCT(MgPursuitState, (), (Puzzles))

// Three-cornered pieces of a picture. One is selected and then turned by the turn button, always the same way.
class MgPursuitStage final : public DialsStage<MgPursuitState>, public IMgFadesIn {
    BOOST_DESCRIBE_CLASS(MgPursuitStage, (DialsStage<MgPursuitState>), (SelectPuzzle, RotatePuzzle), (),
                         (_puzzles, _startRotations, _progressBarCell, _path, _puzzleField, _fader))

public:
    using State = MgPursuitState;

    void Init() override;
    State GetDefaultState() override { return {{}, _startRotations}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;
    void SkipFarewell() override;
    void WaitUnseen() override { Board().SetAlpha(0); }

    void SelectPuzzle(int index);  // or lets go of it
    void RotatePuzzle();

protected:
    std::vector<int> Targets() const override { return std::vector<int>(_puzzles.size()); }
    int Value(int piece) const override { return _state.Puzzles[piece]; }
    void SetValue(int piece, int turns) override { _state.Puzzles[piece] = turns; }
    int Count(int) const override { return 3; }
    Routine ShowTurn(int piece, int steps) override;
    void Complete() override { StartRoutine(PlayWinAnim()); }
    Routine Farewell() override;

private:
    Tween TurnTo(int piece, int turns, float seconds);
    Tween ShowField(bool isShown);
    Routine PlayWinAnim();

    List<Ref<MgPursuitPuzzle>> _puzzles;
    List<int> _startRotations;
    Ref<Tintable> _progressBarCell, _path;  // light up at the end
    Ref<SceneObject> _puzzleField;
    Ref<CanvasGroup> _fader;

    Ref<MgPursuitPuzzle> _selectedPuzzle;
};
