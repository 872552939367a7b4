#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/figure_stage.h"
#include "kits/long_reset.h"
#include "minigames/automaton/match.h"
#include "scenes/actions/action_step.h"

class AudioClip;
class Text;

namespace MG::Battlewithtrickster {

// What can be seen on a cell: a piece of either side, and what may happen there.
class BoardCell final : public OpenPlace {
    BOOST_DESCRIBE_CLASS(BoardCell, (OpenPlace), (), (),
                         (_playerIcon, _enemyIcon, _selectedIcon, _select1, _select2, _selectEnemy))

public:
    PointerEventsHandler& PlayerIcon() const { return *_playerIcon; }
    void Make(const std::array<Ref<SceneObject>, 6>& patterns);  // from what the stage shows in each cell
    void SetOpen(bool isOpen, float seconds) override;
    void SetSelected(bool isSelected);
    void Show(int side, float seconds);
    void ShowWay(bool isLeap);
    void SetSought(bool isSought);  // by the automaton's hand
    void LetArriveFrom(const BoardCell& from, int side, float seconds);

private:
    CanvasGroup& Icon(int side) const;

    Ref<PointerEventsHandler> _playerIcon;
    Ref<CanvasGroup> _enemyIcon;
    Ref<SceneObject> _selectedIcon;  // may be left out
    Ref<SceneObject> _select1, _select2, _selectEnemy;
};

struct IntArray {
    List<int> intArray;
};
BOOST_DESCRIBE_STRUCT(IntArray, (), (intArray))

struct State : IMgStageState {
    List<IntArray> CellsState;  // row by row: 0 free, 1 the player, 2 the automaton
    int MoveState = Computer;   // whose turn it is
};
BOOST_DESCRIBE_STRUCT(State, (), (CellsState, MoveState))

// A match against an automaton. It looks one move ahead, and has never heard of two.
class MmgBattlewithtricksterStage final : public LongReset<FigureStage<State>> {
    BOOST_DESCRIBE_CLASS(MmgBattlewithtricksterStage, (LongReset<FigureStage<State>>), (), (),
                         (_fieldWidth, _fieldHeight, _defaultState, _winState, _cellRoot, _playerIcon, _enemyIcon,
                          _selectedIcon, _select1, _select2, _selectEnemy, _cellSize, _playerScoreText, _enemyScoreText,
                          _face, _faces, OnResetActionSteps, _animTime, _playerSelectItemSound, _playerSelectCellSound,
                          _enemySearchCellSounds, _enemyMakeStepSounds, _playerItemDestroySound, _enemyItemDestroySound,
                          _loseSound))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return Result() == winGame; }
    bool IsLost() override { return Result() == loseGame; }
    void OnStartAgain() override { OnResetActionSteps.Run(); }

protected:
    State GetSolvedState() const override;
    Routine Run() override;
    void ShowState(const State& state) override;
    bool MayPick(int cell) const override { return GetMatch().At(cell) == Player; }
    std::vector<int> TargetsOf(int cell) const override;
    void ShowPicked(int cell, bool isPicked) override;
    Asset<AudioClip> ClickSound(int) const override { return _playerSelectItemSound; }
    Routine AlsoReset(bool isVisible) override;
    void Carry(int cell, Vec2 pointer) override;
    Routine GoTo(int from, int to) override;
    void Lose() override;

private:
    enum Mood { Smug, Calm, Worried, Beaten };

    Grid Board() const { return {_fieldWidth, _fieldHeight, Grid::ByRows}; }
    Match GetMatch() const;
    gameResult Result() const { return GetMatch().GetResultGame(static_cast<Side>(_state.MoveState)); }
    Routine MakeStep(Step step);
    Routine TakeTurn();
    Routine MakeEnemyStep();
    Routine AnimEnemySearchStep(int target);
    Routine Gloat();
    void ShowScore();

    int _fieldWidth = 6, _fieldHeight = 6;
    List<IntArray> _defaultState{{{2, 0, 0, 0, 0, 0}}, {{0, 0, 0, 0, 0, 0}}, {{0, 0, 0, 0, 0, 0}},
                                 {{0, 0, 0, 0, 0, 0}}, {{0, 0, 0, 0, 0, 0}}, {{0, 0, 0, 0, 0, 1}}};
    List<IntArray> _winState;    // what a skip leaves; else all is the player's
    Ref<SceneObject> _cellRoot;  // is copied; the first one lies there
    // Copied into each cell, unless that is a BoardCell, which has its own.
    Ref<SceneObject> _playerIcon, _enemyIcon, _selectedIcon, _select1, _select2, _selectEnemy;
    float _cellSize = 64;
    Ref<Text> _playerScoreText, _enemyScoreText;
    Ref<SceneObject> _face;      // of the automaton, if it is seen
    List<Asset<Sprite>> _faces;  // by its Mood
    StepList OnResetActionSteps;
    float _animTime = 0.2f;
    Asset<AudioClip> _playerSelectItemSound, _playerSelectCellSound, _enemySearchCellSounds, _enemyMakeStepSounds,
        _playerItemDestroySound, _enemyItemDestroySound, _loseSound;

    List<Ref<BoardCell>> _cells;  // row by row
};

}  // namespace MG::Battlewithtrickster
