#include "minigames/bath_war/bath_war.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::GhostFight {

namespace {

bool AreFull(const std::vector<float>& glasses) {
    return std::ranges::all_of(glasses, [](float value) { return value >= 1; });
}

}  // namespace

// ---- the glasses

void GhostFightRow::SetValue(float value) {
    Object().SetActive(true);
    FillTo(_row, std::min(value, 1.0f), 0.4f);
    if (_cork) _cork->SetActive(value >= 1);
}

int GhostFightPanel::GetRowIndex(int kind) const {
    const auto row = std::ranges::find_if(_rows, [kind](const auto& each) { return each->Type() == kind; });
    return row == _rows.end() ? -1 : static_cast<int>(row - _rows.begin());
}

void GhostFightPanel::FillRow(int kind, float amount) {
    for (const auto& row : _rows)
        if (row->Type() == kind) row->SetValue(amount);
}

// ---- the state

GhostFightState MgGhostFightStage::GetDefaultState() {
    return {.Player = List<float>(PlayerPanel().Rows().size()), .Enemy = List<float>(EnemyPanel().Rows().size())};
}

bool MgGhostFightStage::IsValid(const State& state) const {
    const auto isFill = [](float value) { return value >= 0; };
    return std::ranges::all_of(state.Player, isFill) && std::ranges::all_of(state.Enemy, isFill);
}

void MgGhostFightStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < state.Player.size(); ++i) PlayerPanel().Rows()[i]->SetValue(state.Player[i]);
    for (std::size_t i = 0; i < state.Enemy.size(); ++i) EnemyPanel().Rows()[i]->SetValue(state.Enemy[i]);
    _attacks.clear();
    if (_failure.IsActive()) {  // somebody left meanwhile
        _failure.Kill();
        MgStageTasksSequence::LoadTasks(_stageFailedTasks);
    }
    Match3Board().LoadBoard(Match3Board().GetStart());
}

bool MgGhostFightStage::IsLost() { return AreFull(_state.Enemy); }
bool MgGhostFightStage::CheckWin() { return !IsLost() && AreFull(_state.Player); }

// ---- play

void MgGhostFightStage::OnPiecePopped(GamePiece& piece) {
    _attacks.remove_if([](const MgStageTasksSequence& attack) { return !attack.IsActive(); });
    Fill(PlayerPanel(), _state.Player, piece.Type(), _playerAttackTasks);
    Fill(EnemyPanel(), _state.Enemy, piece.Type(), _enemyAttackTasks);
}

void MgGhostFightStage::Fill(GhostFightPanel& panel, List<float>& values, int kind, const MgStageTasks& attackTasks) {
    const int row = panel.GetRowIndex(kind);
    if (row == -1) return;
    panel.Rows()[row]->SetValue(values[row] += _drop);
    _attacks.emplace_back().Run(attackTasks, [] {});
}

// ---- reset

void MgGhostFightStage::OnReset() {
    for (const MgStageTasks* tasks : {&_playerAttackTasks, &_enemyAttackTasks, &_stageFailedTasks})
        UndoTaskSteps(*tasks);
}

Routine MgGhostFightStage::ShowReset(bool isVisible, Callback onComplete) {
    if (!isVisible) {
        _failure.Run(_stageFailedTasks, [] {});
        co_await Until([this] { return !_failure.IsActive(); });
        co_await Match3Board().PopAll();
    } else {
        co_await Match3Board().SlideIn();
    }
    onComplete();
}

}  // namespace MG::GhostFight

REGISTER_COMPONENT(MG::GhostFight::GhostFightRow);
REGISTER_COMPONENT(MG::GhostFight::GhostFightPanel);
REGISTER_COMPONENT(MG::GhostFight::MgGhostFightStage);
