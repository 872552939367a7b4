#include "minigames/bath_war/bath_war.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"

#include <algorithm>

namespace MG::GhostFight {

namespace {
bool AreFull(const std::vector<float>& glasses) {
    return std::ranges::all_of(glasses, [](float value) { return value >= 0.999f; });
}

// What falls together by itself fills less, or luck would win more often than thinking.
constexpr float FromMove = 1 / 12.0f, FromLuck = 1 / 36.0f;
}  // namespace

void GhostFightRow::SetValue(float value) {
    Tween::Value(*_row, &Image::FillAmount, &Image::SetFillAmount, std::min(value, 1.0f), 0.4f);
}

// ---- the window

void SpatteredGlass::Clean() {
    _isSeen.assign(_blots.size(), false);
    for (const auto& blot : _blots) {
        Tween::KillAllOf(blot->Object());
        blot->SetAlpha(0);
    }
}

// What falls close to another one is lost in it.
void SpatteredGlass::Spatter(Vec2 place) {
    constexpr float Apart = 110;
    int free = -1;
    for (int i = 0; i < static_cast<int>(_blots.size()); ++i) {
        if (!_isSeen[i])
            free = i;
        else if ((Vec2(_blots[i]->Object().Position()) - place).Length() < Apart)
            return;
    }
    if (free == -1) return;
    _isSeen[free] = true;
    SceneObject& blot = _blots[free]->Object();
    blot.SetPosition(place);
    Tween::Fade(_blots[free], 1, 0.15f).TiedTo(Object());
    Tween::PunchScale(blot, {0.25f, 0.25f, 0}, 0.4f).TiedTo(Object());
}

void SpatteredGlass::Wipe(Vec2 place) {
    const auto distance = [&](int i) { return (Vec2(_blots[i]->Object().Position()) - place).Length(); };
    int nearest = -1;
    for (int i = 0; i < static_cast<int>(_blots.size()); ++i)
        if (_isSeen[i] && (nearest == -1 || distance(i) < distance(nearest))) nearest = i;
    if (nearest == -1) return;
    _isSeen[nearest] = false;
    Tween::Fade(_blots[nearest], 0, 0.5f).TiedTo(Object());
}

// ---- the state

void MgGhostFightStage::Init() {
    _match3Board->Init();
    _match3Board->OnPiecePopped.Add(this, &MgGhostFightStage::OnPiecePopped);
    _match3Board->OnMatchComplete.Add(this, &MgGhostFightStage::OnMatchComplete);
}

GhostFightState MgGhostFightStage::GetDefaultState() {
    return {.Player = std::vector<float>(_playerPanel.size()), .Enemy = std::vector<float>(_enemyPanel.size())};
}

bool MgGhostFightStage::IsValid(const State& state) const {
    const auto isFill = [](float value) { return value >= 0; };
    return std::ranges::all_of(state.Player, isFill) && std::ranges::all_of(state.Enemy, isFill);
}

// The glasses are kept, the board is a new one each time.
void MgGhostFightStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _playerPanel.size(); ++i) _playerPanel[i]->SetValue(state.Player[i]);
    for (std::size_t i = 0; i < _enemyPanel.size(); ++i) _enemyPanel[i]->SetValue(state.Enemy[i]);
    _failure.Kill();
    MgStageTasksSequence::LoadTasks(_stageFailedTasks);
    _match3Board->LoadBoard(_match3Board->GetStart());
    if (_window) _window->Clean();
}

bool MgGhostFightStage::IsLost() { return AreFull(_state.Enemy); }
bool MgGhostFightStage::CheckWin() { return !IsLost() && AreFull(_state.Player); }

// ---- play

Routine MgGhostFightStage::Run() {
    for (;; co_await NextFrame())
        if (IsActiveStage())
            _match3Board->Follow([this](int source, int target) {
                _drop = FromMove;
                Play(_match3Board->SwapTiles(source, target));
            });
}

void MgGhostFightStage::OnPiecePopped(GamePiece& piece) {
    const auto fill = [&](const auto& panel, std::vector<float>& values, const MgStageTasks& tasks, auto& attack) {
        for (std::size_t i = 0; i < panel.size(); ++i) {
            if (panel[i]->Type() != piece.Type()) continue;
            panel[i]->SetValue(values[i] += _drop);
            attack.Run(tasks, [] {});
            return true;
        }
        return false;
    };
    const Vec2 place = piece.Object().Position();
    if (fill(_playerPanel, _state.Player, _playerAttackTasks, _playerAttack) && _window) _window->Wipe(place);
    if (fill(_enemyPanel, _state.Enemy, _enemyAttackTasks, _enemyAttack) && _window) _window->Spatter(place);
}

// What comes after somebody has won doesn't count any more.
void MgGhostFightStage::OnMatchComplete() {
    _drop = FromLuck;
    RaiseStateUpdateEvent();
    if (IsLost() || CheckWin()) _match3Board->StopRoutines();
}

// ---- reset and skip

void MgGhostFightStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    StartRoutine(ShowReset(isVisible, std::move(onComplete)));
}

Routine MgGhostFightStage::ShowReset(bool isVisible, Callback onComplete) {
    if (!isVisible) {
        bool hasEnded = !IsLost();  // who only begins anew hasn't failed
        if (!hasEnded) _failure.Run(_stageFailedTasks, [&hasEnded] { hasEnded = true; });
        co_await Until([&hasEnded] { return hasEnded; });
        co_await _match3Board->PopAll();
    } else {
        co_await _match3Board->SlideIn();
    }
    onComplete();
}

Routine MgGhostFightStage::Skip(bool) {
    std::ranges::fill(_state.Player, 1.0f);
    for (float& value : _state.Enemy) value = std::min(value, 0.9f);
    RaiseStateUpdateEvent();
    for (const auto& row : _playerPanel) row->SetValue(1);
    co_await Seconds(0.5f);
    CompleteIfWon();
}

}  // namespace MG::GhostFight

REGISTER_COMPONENT(MG::GhostFight::GhostFightRow);
REGISTER_COMPONENT(MG::GhostFight::SpatteredGlass);
REGISTER_COMPONENT(MG::GhostFight::MgGhostFightStage);
