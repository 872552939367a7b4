#include "minigames/framework/parallel_staged_manager.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "interface/mg_panel_controller.h"
#include "scenes/location_controller.h"

#include <algorithm>

// ---- the start

void MgParallelStagedManager::OnEnabled() {
    Init();
    if (!_blocks.empty()) StartRoutine(WaitForLocation());
}

void MgParallelStagedManager::Init() {
    if (!_blocks.empty()) return;
    IStageLineOwner& owner = *this;
    for (const ParallelStagesBlock& authored : _parallelStagesBlocks) {
        Block block;
        for (const ParallelStagesLine& line : authored._parallelStagesLines) {
            block.push_back(std::make_unique<StageLine>(*this, owner));
            block.back()->Init(line._stageControllers, true);
            if (block.back()->Stages().empty()) block.pop_back();
        }
        if (!block.empty()) _blocks.push_back(std::move(block));
    }
    if (_blocks.empty()) Report::Error(Object().Path() + " has no stages");
}

// What waits for its block may do so switched off.
static void ShowLine(StageLine& line, bool isLater) {
    SceneObject& stage = line.Current().Object();
    const bool waits = isLater && !stage.IsActive();
    line.Show();
    if (waits) stage.SetActive(false);
}

Routine MgParallelStagedManager::WaitForLocation() {
    co_await Until([] { return !LocationController::Current || !LocationController::Current->IsLoading(); });
    StartGame(_needBlockMapLocations);
    if (!TryLoadState()) {
        AudioSystem::PlayEffectSound(CommonSounds::start_mmg);
        SetDefaultState();
    }
    for (int i = 0; i < static_cast<int>(_blocks.size()); ++i)
        for (const auto& line : _blocks[i]) ShowLine(*line, i > _currentBlock);
    LoadGame();
}

bool MgParallelStagedManager::TryLoadState() {
    if (!PlayerInfo::IsStory() || !SaverAdapter::HasKey(_mgName)) return false;
    MgParallelStagedState saved;
    FromJson(SaverAdapter::GetString(_mgName), saved);
    const auto& blocks = saved._serializedBlockStates;
    bool fits = blocks.size() == _blocks.size() && saved.CurrentBlockIndex >= 0 &&
                saved.CurrentBlockIndex < static_cast<int>(_blocks.size());
    for (std::size_t i = 0; fits && i < _blocks.size(); ++i) {
        const auto& lines = blocks[i].SerializedLineStates;
        fits = lines.size() == _blocks[i].size();
        for (std::size_t j = 0; fits && j < lines.size(); ++j)
            fits = _blocks[i][j]->SetState(
                MgStagedState(lines[j].SerializedStageStates, lines[j].CurrentStageIndex, lines[j].SkippingStageIndex),
                lines[j].IsWon);
    }
    if (fits)
        _currentBlock = saved.CurrentBlockIndex;
    else
        Report::Warning("what was saved of " + _mgName + " doesn't fit it; it begins anew");
    return fits;
}

void MgParallelStagedManager::SetDefaultState() {
    _currentBlock = 0;
    _isSettingUp = true;
    for (const Block& block : _blocks)
        for (const auto& line : block) line->SetDefaultState(true);
    _isSettingUp = false;
    SaveState();
}

void MgParallelStagedManager::SaveState() {
    if (!PlayerInfo::IsStory() || _isSettingUp) return;
    MgParallelStagedState state{{}, _currentBlock};
    for (const Block& block : _blocks) {
        auto& lines = state._serializedBlockStates.emplace_back().SerializedLineStates;
        for (const auto& line : block)
            lines.push_back({line->State().CurrentStageIndex, line->State().SkippingStageIndex,
                             line->State().StageStates(), line->IsWon()});
    }
    SaverAdapter::SetString(_mgName, ToJson(state));
    SaverAdapter::Save();
}

// Blocks behind the player look finished, and so do the lines of this one that are.
void MgParallelStagedManager::LoadGame() {
    for (int i = 0; i < _currentBlock; ++i)
        for (const auto& line : _blocks[i]) line->ShowAsWon();
    if (!IsMgWon()) return BeginBlock();
    for (const auto& line : _blocks[_currentBlock]) line->ShowAsWon();
}

// ---- play

// A press that came during a move of one line may be meant for another. One at a time is taken up.
void MgParallelStagedManager::OnLateUpdate() {
    if (_blocks.empty()) return;
    const Block& block = _blocks[_currentBlock];
    const auto isPlayed = [](const auto& line) { return line->Current().IsActiveStage(); };
    if (const auto line = std::ranges::find_if(block, isPlayed); line != block.end()) (*line)->TakeUpPress();
}

void MgParallelStagedManager::BeginBlock() {
    UpdateMgInfo();
    BeginLine(0);
    if (FirstOpenLine() == -1) CheckWin();
}

// Each when the one before it has done what it begins with.
void MgParallelStagedManager::BeginLine(std::size_t index) {
    const Block& block = _blocks[_currentBlock];
    while (index < block.size() && block[index]->IsWon()) block[index++]->ShowAsWon();
    if (index == block.size()) return;
    if (!block[index]->Current().Object().IsActive()) block[index]->Show();
    block[index]->Begin([this, index] { BeginLine(index + 1); });
}

int MgParallelStagedManager::FirstOpenLine() const {
    const Block& block = _blocks[_currentBlock];
    const auto open = std::find_if(block.begin(), block.end(), [](const auto& line) { return !line->IsWon(); });
    return open == block.end() ? -1 : static_cast<int>(open - block.begin());
}

void MgParallelStagedManager::OnStagesWon(StageLine&) {
    UpdateMgInfo();
    CheckWin();
}

void MgParallelStagedManager::CheckWin() {
    if (FirstOpenLine() != -1) return;
    if (_currentBlock == static_cast<int>(_blocks.size()) - 1) return Win();
    ++_currentBlock;
    SaveState();
    BeginBlock();
}

void MgParallelStagedManager::SkipMg() {
    if (const int line = FirstOpenLine(); line != -1) _blocks[_currentBlock][line]->Skip();
}

void MgParallelStagedManager::ResetMg() {
    if (const int line = FirstOpenLine(); line != -1) _blocks[_currentBlock][line]->Reset();
}

void MgParallelStagedManager::UpdateMgInfo() {
    MGPanelController* panel = Panel();
    if (!panel) return;
    std::string key = _mgInfo + "_stage_" + std::to_string(_currentBlock + 1);
    if (const int open = FirstOpenLine(); open != -1) {
        const StageLine& line = *_blocks[_currentBlock][open];
        const std::string text = line.Current().InfoString();
        if (!text.empty()) return panel->SetLocalizedMgInfo(text);
        key += "_" + std::to_string(open + 1) + "_" + std::to_string(line.State().CurrentStageIndex + 1);
    }
    panel->SetMgInfo(key);
}

void MgParallelStagedManager::OnDisabled() {
    for (const Block& block : _blocks)
        for (const auto& line : block) line->BreakOff();
}

REGISTER_COMPONENT(MgParallelStagedManager);
