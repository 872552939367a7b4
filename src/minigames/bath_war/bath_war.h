#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "kits/stages/stage_tasks.h"
#include "kits/swapped_pieces.h"

class Image;

namespace MG::GhostFight {

// A glass that fills as pieces of one kind burst.
class GhostFightRow final : public Component {
    BOOST_DESCRIBE_CLASS(GhostFightRow, (Component), (), (), (_row, _type))

public:
    int Type() const { return _type; }
    void SetValue(float value);

private:
    Ref<Image> _row;
    int _type = 0;
};

// The window before the board. One side spatters it, the other wipes that off.
class SpatteredGlass final : public Component {
    BOOST_DESCRIBE_CLASS(SpatteredGlass, (Component), (), (), (_blots))

public:
    void Clean();
    void Spatter(Vec2 place);
    void Wipe(Vec2 place);  // the nearest blot

private:
    List<Ref<CanvasGroup>> _blots;  // so many at most
    List<bool> _isSeen;
};

struct GhostFightState : IMgStageState {
    List<float> Player, Enemy;  // how full their glasses are, from 0 to 1
};
BOOST_DESCRIBE_STRUCT(GhostFightState, (), (Player, Enemy))

// Two share one board. Whatever bursts there fills somebody's glass, whoever made the move. The player has to fill all
// glasses of one side before those of the other are full.
class MgGhostFightStage final : public StageShell<GhostFightState> {
    BOOST_DESCRIBE_CLASS(MgGhostFightStage, (StageShell<GhostFightState>), (), (),
                         (_enemyPanel, _playerPanel, _match3Board, _window, _playerAttackTasks, _enemyAttackTasks,
                          _stageFailedTasks))

public:
    using State = GhostFightState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool IsLost() override;
    bool CheckWin() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;
    void Judge() override { CompleteOrFail(); }

private:
    void OnPiecePopped(GamePiece& piece);
    void OnMatchComplete();
    Routine ShowReset(bool isVisible, Callback onComplete);

    List<Ref<GhostFightRow>> _enemyPanel, _playerPanel;
    Ref<ABoard> _match3Board;
    Ref<SpatteredGlass> _window;  // may be missing
    MgStageTasks _playerAttackTasks, _enemyAttackTasks, _stageFailedTasks;

    float _drop = 0;  // so much fills a piece that bursts now
    MgStageTasksSequence _playerAttack, _enemyAttack, _failure;
};

}  // namespace MG::GhostFight
