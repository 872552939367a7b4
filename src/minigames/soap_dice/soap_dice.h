#pragma once

#include "engine/base/list.h"
#include "kits/falling_pieces.h"
#include "kits/stages/stage_shell.h"
#include "kits/trace.h"

class Tintable;
class Text;

namespace MG::Chain {

// Three or more dice of one value that touch each other, corners too, are joined by a line and melt into the last of
// them, which then shows one more.
class DiceBoard final : public FallingPieces {
    BOOST_DESCRIBE_CLASS(DiceBoard, (FallingPieces), (), (), (_mergeSound))

public:
    Event<int, int, Vec3> OnMerged;  // the value of the dice, how many they were, and where they met

    // Each frame in which the player may move. A chain is led in one go, or pressed die by die and its end once more.
    void Follow(const std::function<void()>& merge);
    Routine Merge();
    void DropChain();
    void ShowHow(bool isNeeded);  // each frame, too

protected:
    bool HasMove(const PieceBoard& board) const override { return !FindChain(board).empty(); }
    bool FillGaps(PieceBoard& board, const std::vector<int>& gaps) override;
    Routine SlideIn(std::vector<int> cells) override;

private:
    Routine FallAndFill();
    Tween Fall(GamePiece& piece, Cell from, Cell to);

    void Reach(int cell, bool isPress, const std::function<void()>& merge);
    bool Continues(int cell) const;
    void Add(int cell);
    static std::vector<int> FindChain(const PieceBoard& board);  // three cells, or none

    Routine ShowChain();
    void HideChain();
    void StopShowing();

    Asset<AudioClip> _mergeSound;

    Trace _finger;
    List<int> _chain;  // cells
    bool _isLed = false;

    RoutineHandle _showing;
    List<int> _shown;            // cells
    Ref<SceneObject> _promised;  // what they would become
};

// What colour goes with each value of the dice.
class GameTileTemplate final : public Component {
    BOOST_DESCRIBE_CLASS(GameTileTemplate, (Component), (), (), (_levelColors))

public:
    const Color& ColorOf(int level) const { return _levelColors[level - 1]; }

private:
    List<Color> _levelColors;  // from 1 on
};

// How many dice of a value are still to melt. All but their number may be missing.
class MgChainGoalView final : public Component {
    BOOST_DESCRIBE_CLASS(MgChainGoalView, (Component), (), (), (_txtCounter, _imgIcon, _objEnableOnComplete, _washed))

public:
    void SetColor(const Color& color);
    void UpdateValue(int count);
    void Take(int count, const Vec3& from);  // likewise, and those that have melted come from there

private:
    Ref<Text> _txtCounter;
    Ref<Tintable> _imgIcon;
    Ref<SceneObject> _objEnableOnComplete;
    List<Ref<SceneObject>> _washed;  // each shows one that has melted, and lies where its parent does
};

struct DiceGoal {
    int Level = 0, Count = 0;
    Ref<MgChainGoalView> View;
};
BOOST_DESCRIBE_STRUCT(DiceGoal, (), (Level, Count, View))

struct State : IMgStageState {
    List<int> MergedCount;                // of each goal
    bool IsEndDialogueCompleted = false;  // and needn't be heard
};
BOOST_DESCRIBE_STRUCT(State, (), (MergedCount, IsEndDialogueCompleted))

// So many dice of some values have to melt. The board is a new one each time, what has been reached stays.
class MgChainStageController final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgChainStageController, (StageShell<State>), (), (),
                         (_gameManager, _diceGoals, _gameTileTemplate, _startDialogueSequence, _endDialogueSequence))

public:
    void Init() override;
    State GetDefaultState() override { return {.MergedCount = std::vector<int>(_diceGoals.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.25f; }
    State GetSolvedState() const override;
    Routine Run() override;
    void EndStage(Callback onComplete) override;
    void OnDisabled() override;

private:
    bool HasAnyMerge() const;
    void OnMerged(int level, int count, Vec3 place);
    void ShowGoals();
    int Missing(std::size_t goal) const;

    Ref<DiceBoard> _gameManager;
    List<DiceGoal> _diceGoals;
    Ref<GameTileTemplate> _gameTileTemplate;                    // may be missing
    MgStageTasks _startDialogueSequence, _endDialogueSequence;  // before the first game, and once all is reached

    MgStageTasksSequence _dialogue;
    bool _hasPlayed = false;
};

}  // namespace MG::Chain
