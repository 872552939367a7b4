#pragma once

#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <memory>
#include <vector>

// A small authored thing to do as a stage begins, ends or is reset.
class AMgStageTask : public Record {
    BOOST_DESCRIBE_CLASS(AMgStageTask, (), (), (), (_isStoryModeOnly))

public:
    using Callback = std::function<void()>;

    bool IsStoryModeOnly() const { return _isStoryModeOnly; }

    virtual void Init() {}  // how it looks before
    virtual void Execute(Callback onComplete) = 0;
    virtual void Load() = 0;  // how it looks afterwards, at once
    virtual void Kill() {}    // whatever still runs; it never completes

private:
    bool _isStoryModeOnly = false;
};

using MgStageTasks = std::vector<std::unique_ptr<AMgStageTask>>;

// Runs tasks one after another. It may complete before Run returns.
class MgStageTasksSequence {
public:
    MgStageTasksSequence() = default;
    ~MgStageTasksSequence() { Kill(); }
    MgStageTasksSequence(const MgStageTasksSequence&) = delete;

    void Run(const MgStageTasks& tasks, AMgStageTask::Callback onComplete);
    bool IsActive() const { return _progress && !_progress->isDone; }
    void Kill();

    static void InitTasks(const MgStageTasks& tasks);
    static void LoadTasks(const MgStageTasks& tasks);

private:
    struct Progress {
        const MgStageTasks& tasks;
        AMgStageTask::Callback onComplete;
        std::size_t next = 0;
        bool isDone = false;
    };
    static void Continue(const std::weak_ptr<Progress>& waiting);

    std::shared_ptr<Progress> _progress;  // of the run that counts
};
