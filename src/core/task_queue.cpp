#include "core/task_queue.h"

#include "engine/base/report.h"

#include <stdexcept>
#include <utility>

// ---- single records

TaskManualExecutor::TaskManualExecutor(Executors executors) : _executors(std::move(executors)) {
    for (const auto& executor : _executors)
        if (!_taskExecutors.emplace(executor->DataType(), executor.get()).second)
            throw std::invalid_argument("two executors for the same kind of task");
}

ATaskExecutor& TaskManualExecutor::Execute(const ATaskData& data, std::function<void()> onComplete) {
    ATaskExecutor& executor = GetExecutorByDataType(typeid(data));
    executor.Execute(data, std::move(onComplete));
    return executor;
}

ATaskExecutor& TaskManualExecutor::ExecuteSingle(const ATaskData& data, std::function<void()> onComplete) {
    return Execute(data, [onComplete = std::move(onComplete)] {
        if (onComplete) onComplete();
    });
}

void TaskManualExecutor::FinalizeTaskExecutor(const ATaskData& data) {
    GetExecutorByDataType(typeid(data)).FinalizeAfterQueueCompleted(data);
}

ATaskExecutor* TaskManualExecutor::GetExecutor(std::type_index dataType) const {
    const auto found = _taskExecutors.find(dataType);
    return found == _taskExecutors.end() ? nullptr : found->second;
}

ATaskExecutor& TaskManualExecutor::GetExecutorByDataType(std::type_index dataType) const {
    if (ATaskExecutor* executor = GetExecutor(dataType)) return *executor;
    throw std::out_of_range(std::string("no executor for tasks of the class ") + dataType.name());
}

// ---- lists

struct TaskQueue::TaskSequence {
    TaskList tasks;
    std::function<void()> onComplete;
    int currentTaskIndex = -1;
    bool isActive = true;
};

TaskQueue::~TaskQueue() {
    if (_activeSequence) _activeSequence->isActive = false;  // late completions find nobody
}

void TaskQueue::Execute(TaskList tasks, std::function<void()> onComplete) {
    InterruptActive();
    _activeSequence = std::make_shared<TaskSequence>(std::move(tasks), std::move(onComplete));
    ExecuteNext(std::shared_ptr(_activeSequence));
}

// Each record's completion brings the next one of its own sequence, whichever is in progress by then.
void TaskQueue::ExecuteNext(const std::shared_ptr<TaskSequence>& sequence) {
    if (++sequence->currentTaskIndex < static_cast<int>(sequence->tasks.size())) {
        Execute(*sequence->tasks[sequence->currentTaskIndex], [this, sequence] {
            if (sequence->isActive)
                ExecuteNext(sequence);
            else
                Report::Warning("Sequence is inactive, stop execution");
        });
        return;
    }
    sequence->isActive = false;
    _activeSequence = nullptr;
    Finalize(*sequence);
    if (sequence->onComplete) sequence->onComplete();
}

void TaskQueue::InterruptActive() {
    if (!_activeSequence) return;
    const auto stopped = std::exchange(_activeSequence, nullptr);
    stopped->isActive = false;
    Finalize(*stopped);
}

void TaskQueue::ForceCompleteActive() {
    if (!_activeSequence) return;
    const auto sequence = _activeSequence;
    for (std::size_t i = ++sequence->currentTaskIndex; i < sequence->tasks.size(); ++i) Load(*sequence->tasks[i]);
    InterruptActive();
}

void TaskQueue::Load(const TaskList& tasks) {
    for (const ATaskData* task : tasks) Load(*task);
}

void TaskQueue::Finalize(const TaskSequence& sequence) {
    for (const ATaskData* task : sequence.tasks) FinalizeTaskExecutor(*task);
}
