#pragma once

#include "kits/stages/stage_tasks.h"
#include "minigames/bath_war/duel.h"

#include <list>

namespace MG::GhostFight {

struct GhostFightState : IMgStageState {
    List<float> Player, Enemy;  // how full their glasses are, from 0 to 1
};
BOOST_DESCRIBE_STRUCT(GhostFightState, (), (Player, Enemy))

// A duel in which tasks show who has hit whom. It is lost when all glasses of the other side are full.
class MgGhostFightStage final : public GhostDuel<GhostFightState> {
    BOOST_DESCRIBE_CLASS(MgGhostFightStage, (GhostDuel<GhostFightState>), (), (),
                         (_playerAttackTasks, _enemyAttackTasks, _stageFailedTasks))

public:
    using State = GhostFightState;

    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool IsLost() override;
    bool CheckWin() override;
    void OnReset() override;

protected:
    void OnPiecePopped(GamePiece& piece) override;
    void FillPlayersGlasses() override { _state.Player.assign(_state.Player.size(), 1); }
    Routine ShowReset(bool isVisible, Callback onComplete) override;

private:
    void Fill(GhostFightPanel& panel, List<float>& values, int kind, const MgStageTasks& attackTasks);

    MgStageTasks _playerAttackTasks, _enemyAttackTasks, _stageFailedTasks;

    std::list<MgStageTasksSequence> _attacks;  // several at once
    MgStageTasksSequence _failure;
};

}  // namespace MG::GhostFight
