#pragma once

#include "engine/reflection/record.h"

#include <functional>
#include <map>
#include <memory>
#include <typeindex>
#include <vector>

// Authored lists of small tasks. A record only says what is to be done; the executor registered for the
// record's exact class does it.

class ATaskData : public Record {};

using TaskList = std::vector<const ATaskData*>;  // the records' owner outlives the run

template <class Data>
TaskList TasksOf(const std::vector<std::unique_ptr<Data>>& records) {
    TaskList tasks;
    for (const auto& record : records) tasks.push_back(record.get());
    return tasks;
}

class ATaskExecutor {
public:
    virtual ~ATaskExecutor() = default;
    virtual std::type_index DataType() const = 0;
    virtual void Execute(const ATaskData& data, std::function<void()> onComplete) = 0;  // may complete at once
    virtual void Load(const ATaskData& data) = 0;                  // shows at once what the task leaves behind
    virtual void FinalizeAfterQueueCompleted(const ATaskData&) {}  // its sequence ended or was stopped
};

// The base of executors: `Data` is the record they carry out.
template <class Data>
class ATypedTaskExecutor : public ATaskExecutor {
public:
    std::type_index DataType() const final { return typeid(Data); }
    void Execute(const ATaskData& data, std::function<void()> onComplete) override {
        Execute(static_cast<const Data&>(data), std::move(onComplete));
    }
    void Load(const ATaskData& data) final { Load(static_cast<const Data&>(data)); }

protected:
    virtual void Execute(const Data& data, std::function<void()> onComplete) = 0;
    virtual void Load(const Data& data) = 0;
};

// Carries out single records. One without an executor is an error that reaches the caller.
class TaskManualExecutor {
public:
    using Executors = std::vector<std::shared_ptr<ATaskExecutor>>;
    explicit TaskManualExecutor(Executors executors);
    virtual ~TaskManualExecutor() = default;

    ATaskExecutor& Execute(const ATaskData& data, std::function<void()> onComplete);
    ATaskExecutor& ExecuteSingle(const ATaskData& data, std::function<void()> onComplete = {});
    void Load(const ATaskData& data) { GetExecutorByDataType(typeid(data)).Load(data); }
    void LoadSingle(const ATaskData& data) { Load(data); }
    void FinalizeTaskExecutor(const ATaskData& data);

    ATaskExecutor* GetExecutor(std::type_index dataType) const;  // nullptr if there is none
    ATaskExecutor& GetExecutorByDataType(std::type_index dataType) const;
    const Executors& GetExecutors() const { return _executors; }

private:
    Executors _executors;
    std::map<std::type_index, ATaskExecutor*> _taskExecutors;
};

// Carries out a list of records one after another. A new list stops the one before it. Only a list that
// runs to its end calls back.
class TaskQueue : public TaskManualExecutor {
public:
    using TaskManualExecutor::TaskManualExecutor;
    ~TaskQueue() override;

    bool IsActive() const { return _activeSequence != nullptr; }
    using TaskManualExecutor::Execute;
    void Execute(TaskList tasks, std::function<void()> onComplete = {});
    void InterruptActive();
    void ForceCompleteActive();  // shows at once what the remaining records leave behind, and stops
    using TaskManualExecutor::Load;
    void Load(const TaskList& tasks);

private:
    struct TaskSequence;
    void ExecuteNext(const std::shared_ptr<TaskSequence>& sequence);
    void Finalize(const TaskSequence& sequence);

    std::shared_ptr<TaskSequence> _activeSequence;
};
