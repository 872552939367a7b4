#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "kits/exchange_stage.h"
#include "kits/presses.h"
#include "kits/strand.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <array>

class Fillable;

// Two circles that a right pipe joins.
struct Pair {
    std::array<int, 2> PairIndexes{};
};
BOOST_DESCRIBE_STRUCT(Pair, (), (PairIndexes))

struct PipeBoard {
    Asset<Sprite> UnderwaterFocusSprite, UnderwaterPipeSprite;  // of a picked circle, and of its pipes
    Ref<SceneObject> BoardTransform;                            // above the water; its first children are its circles
    Ref<Button> ConnectedArrow;                                 // dives to it
    List<Pair> Pairs;
};
BOOST_DESCRIBE_STRUCT(PipeBoard, (),
                      (UnderwaterFocusSprite, UnderwaterPipeSprite, BoardTransform, ConnectedArrow, Pairs))

struct MgGetoutofpoolState : IMgStageState {
    List<List<List<int>>> Boards;  // of each the pipes, as two circles
    List<bool> IsBoardWon;
    float PoolTimeLeft = 0;  // in seconds
};
BOOST_DESCRIBE_STRUCT(MgGetoutofpoolState, (), (Boards, IsBoardWon, PoolTimeLeft))

// A basin that is running full. Above the water hang the plans of several boards; under water, where the air
// soon runs out, their pipes are laid from circle to circle. Back above one sees which are right.
class MgGetoutofpoolStage final : public ExchangeStage<MgGetoutofpoolState> {
    BOOST_DESCRIBE_CLASS(MgGetoutofpoolStage, (ExchangeStage<MgGetoutofpoolState>),
                         (OnArrowClick, OnArrowUpClick, OnCircleClick), (),
                         (_diveAudio, _goUpAudio, _clkCircleAudio, _drawLineAudio, _boards, _columnsCounter, _oxygenBar,
                          _oxygenTime, _poolTime, _waterYOffset, _underwaterCircles, _underwaterPipe, _rightPipe,
                          _wrongPipe, _rightDiagonalPipe, _wrongDiagonalPipe, _underwaterGeneratedPipesParents,
                          _goUpButton, _waterAnimToMove, _fader, _stepsOnHighWater))

public:
    using State = MgGetoutofpoolState;

    void OnArrowClick(int board);
    void OnArrowUpClick();
    void OnCircleClick(int circle);  // counts once, also if the circle tells of it, too

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;
    void ShowState(const State& state) override;
    Routine Run() override;
    void Judge() override {}  // only who comes up again has won
    void OnReset() override {
        if (_state.PoolTimeLeft == 0) _stepsOnHighWater.Undo();
    }

    bool MayExchange(int first, int second) const override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    Routine Dive(bool isDown);
    Routine Move(bool isDown);
    Routine HighWater();
    Routine Hide(bool isHidden, Callback onComplete);
    void ShowWater();
    void ShowAir(float passed);

    void ClearUnderwater();
    void ShowUnderwater();
    void ShowAbove(int board);
    Strand& AddUnderwaterPipe();
    Vec2 CirclePlace(int circle) const { return _underwaterCircles[circle]->Position(); }
    const Ref<SceneObject>& LookOf(int board, const std::vector<int>& pipe) const;
    bool IsPairCorrect(int board, const std::vector<int>& pipe) const;
    void UpdateWon(int board);

    Asset<AudioClip> _diveAudio, _goUpAudio, _clkCircleAudio, _drawLineAudio;
    List<PipeBoard> _boards;
    AtLeastOne _columnsCounter = 1;  // of the circles under water, counted row by row
    Ref<Fillable> _oxygenBar;
    float _oxygenTime = 45, _poolTime = 300;
    float _waterYOffset = 0;  // from empty to full
    List<Ref<SceneObject>> _underwaterCircles;
    Ref<SceneObject> _underwaterPipe, _rightPipe, _wrongPipe;  // patterns
    Ref<SceneObject> _rightDiagonalPipe, _wrongDiagonalPipe;   // if these look otherwise
    List<Ref<SceneObject>> _underwaterGeneratedPipesParents;   // of each board
    Ref<Button> _goUpButton;
    Ref<SceneObject> _waterAnimToMove;
    Ref<Tintable> _fader;
    StepList _stepsOnHighWater;

    List<Subscription> _presses;
    Clicks _clicks;
    List<List<Ref<SceneObject>>> _generatedAbovewaterPipes;
    List<Ref<Strand>> _generatedUnderwaterPipes;  // of the present board
    int _currentBoard = 0;
    bool _isUnderwaterNow = false;
    float _waterDefaultY = 0, _airLeft = 0;
};
