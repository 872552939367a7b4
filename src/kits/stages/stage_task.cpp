#include "kits/stages/stage_task.h"

#include "core/player_info.h"

void MgStageTasksSequence::Run(const MgStageTasks& tasks, AMgStageTask::Callback onComplete) {
    Kill();
    const auto progress = std::make_shared<Progress>(Progress{tasks, std::move(onComplete)});
    _progress = progress;
    Continue(progress);
}

// A task that completes after a Kill finds no progress to go on with.
void MgStageTasksSequence::Continue(const std::weak_ptr<Progress>& waiting) {
    const auto progress = waiting.lock();
    if (!progress) return;
    const bool isStory = PlayerInfo::IsStory();
    while (progress->next < progress->tasks.size()) {
        AMgStageTask* task = progress->tasks[progress->next++].get();
        if (!task || (task->IsStoryModeOnly() && !isStory)) continue;
        task->Execute([waiting] { Continue(waiting); });
        return;
    }
    progress->isDone = true;
    if (progress->onComplete) progress->onComplete();
}

void MgStageTasksSequence::Kill() {
    if (!IsActive()) return;
    const auto progress = std::exchange(_progress, nullptr);
    for (const auto& task : progress->tasks)
        if (task) task->Kill();
}

void MgStageTasksSequence::InitTasks(const MgStageTasks& tasks) {
    for (const auto& task : tasks)
        if (task) task->Init();
}

void MgStageTasksSequence::LoadTasks(const MgStageTasks& tasks) {
    for (const auto& task : tasks)
        if (task) task->Load();
}
