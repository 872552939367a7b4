#pragma once

#include "hidden_objects/framework/find_stage.h"

#include <map>

// The tasks are words of a text, between <task name> and </task name>. Their colour says whether they can be found
// now, and how many things are left stands behind them.
class WordsStage : public FindStage {
    BOOST_DESCRIBE_CLASS(WordsStage, (FindStage), (), (), ())

public:
    void UpdateLockedTaskIndication() override;

protected:
    void UpdateBigText();
    virtual std::string Text() const = 0;  // with the marks of the tasks

    std::vector<std::string> AvailableTasks() const override;
    void CompleteInPanel(const HOTask&, bool) override {}
    void SetTaskLocked(const std::string& taskName, TaskLock lock) override { _taskLockState[taskName] = lock; }

private:
    std::map<std::string, TaskLock> _taskLockState;
};
