#pragma once

#include "hidden_objects/framework/find_stage.h"

// The tasks are words in a table.
class HOStageWithTaskPanel : public FindStage {
    BOOST_DESCRIBE_CLASS(HOStageWithTaskPanel, (FindStage), (), (),
                         (_isWithoutTaskPanel, _isTaskCountIndicatorsAlwaysVisibleForMultiTasks, _isWithoutRandomHint))

public:
    void LoadStage() override;

protected:
    bool IsHintRandom() const override { return !_isWithoutRandomHint; }

private:
    bool _isWithoutTaskPanel = false;  // nothing tells the player what to look for
    bool _isTaskCountIndicatorsAlwaysVisibleForMultiTasks = false;
    bool _isWithoutRandomHint = false;  // the first thing that can be found
};

// One task with many things.
class HOStage13Task final : public HOStageWithTaskPanel {
    BOOST_DESCRIBE_CLASS(HOStage13Task, (HOStageWithTaskPanel), (Task), (), ())

public:
    HOTask Task;
    void Init(StagedHOController& controller) override;
    void UpdateLockedTaskIndication() override {}  // its name stays as it is

protected:
    bool DoesPanelChangeAtOnce() const override { return true; }
};
