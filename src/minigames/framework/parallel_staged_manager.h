#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_line.h"
#include "minigames/framework/mg_manager.h"

// Stages that are played one after another, beside other such lines.
struct ParallelStagesLine {
    List<Ref<AMgStageControllerBase>> _stageControllers;
};
BOOST_DESCRIBE_STRUCT(ParallelStagesLine, (), (_stageControllers))

struct ParallelStagesBlock {
    List<ParallelStagesLine> _parallelStagesLines;
};
BOOST_DESCRIBE_STRUCT(ParallelStagesBlock, (), (_parallelStagesLines))

// How far it is: an MgStagedState for each line of each block.
struct SerializedLineState {
    int CurrentStageIndex = 0, SkippingStageIndex = -1;
    List<std::string> SerializedStageStates;
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(SerializedLineState, (), (CurrentStageIndex, SkippingStageIndex, SerializedStageStates, IsWon))

struct SerializedBlockState {
    List<SerializedLineState> SerializedLineStates;
};
BOOST_DESCRIBE_STRUCT(SerializedBlockState, (), (SerializedLineStates))

struct MgParallelStagedState {
    List<SerializedBlockState> _serializedBlockStates;
    int CurrentBlockIndex = 0;
};
BOOST_DESCRIBE_STRUCT(MgParallelStagedState, (), (_serializedBlockStates, CurrentBlockIndex))

// A mini-game whose stages lie side by side. A block is won when each of its lines is; then the next one begins.
// Skip and reset are for the first line that isn't won yet.
class MgParallelStagedManager final : public MgManager, private IStageLineOwner {
    BOOST_DESCRIBE_CLASS(MgParallelStagedManager, (MgManager), (), (), (_needBlockMapLocations, _parallelStagesBlocks))

public:
    void SkipMg() override;
    void ResetMg() override;

    int CurrentBlock() const { return _currentBlock; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    void SaveState() override;
    void SetDefaultState() override;
    void LoadGame() override;
    void CheckWin() override;
    void Win() override { EndGame(); }

private:
    using Block = std::vector<std::unique_ptr<StageLine>>;

    void SaveStages() override { SaveState(); }
    void OnStageIsNext(StageLine&) override { UpdateMgInfo(); }
    void OnStagesWon(StageLine&) override;

    void Init();
    Routine WaitForLocation();
    bool TryLoadState();
    void BeginBlock();
    void BeginLine(std::size_t index);
    void UpdateMgInfo();
    int FirstOpenLine() const;  // of the present block; -1: all are won

    bool _needBlockMapLocations = false;
    List<ParallelStagesBlock> _parallelStagesBlocks;

    List<Block> _blocks;
    int _currentBlock = 0;
    bool _isSettingUp = false;  // lines tell of changes before all of them have a state
};
