/*
 * Plays a list of tasks strictly one after another: Run stores the progress, and Continue starts
 * tasks until one has yet to report back, whose callback then calls Continue again. The list is
 * held by reference, so it must outlive the run.
 */
#include "kits/stages/stage_task.h"

#include "core/player_info.h"
#include "engine/objects/attempt.h"

void MgStageTasksSequence::Run(const MgStageTasks& tasks, AMgStageTask::Callback onComplete) {
    Kill();
    const auto progress = std::make_shared<Progress>(Progress{tasks, std::move(onComplete)});
    _progress = progress;
    Continue(progress);
}

// One that fails is left out. A task that completes after a Kill finds no progress to go on with.
void MgStageTasksSequence::Continue(const std::weak_ptr<Progress>& waiting) {
    const auto progress = waiting.lock();
    if (!progress) return;
    const bool isStory = PlayerInfo::IsStory();
    while (progress->next < progress->tasks.size()) {
        AMgStageTask* task = progress->tasks[progress->next++].get();
        if (!task || (task->IsStoryModeOnly() && !isStory)) continue;
        // The place is remembered, so a repeated call is ignored: with two tasks the first holds
        // 1, and its completion raises next to 2.
        const auto goOn = [waiting, next = progress->next] {
            if (const auto present = waiting.lock(); present && present->next == next) Continue(waiting);
        };
        if (Attempt(nullptr, "carrying out a stage's task", [&] { task->Execute(goOn); })) return;
    }
    // Set before the call, so that onComplete may start a new Run without killing the tasks just
    // finished.
    progress->isDone = true;
    if (progress->onComplete) progress->onComplete();
}

void MgStageTasksSequence::Kill() {
    if (!IsActive()) return;
    const auto progress = std::exchange(_progress, nullptr);
    // Tasks finished or not yet begun are told, too, so their Kill must bear it.
    for (const auto& task : progress->tasks)
        if (task) Attempt(nullptr, "carrying out a stage's task", [&] { task->Kill(); });
}

void MgStageTasksSequence::InitTasks(const MgStageTasks& tasks) {
    for (const auto& task : tasks)
        if (task) Attempt(nullptr, "carrying out a stage's task", [&] { task->Init(); });
}

void MgStageTasksSequence::LoadTasks(const MgStageTasks& tasks) {
    for (const auto& task : tasks)
        if (task) Attempt(nullptr, "carrying out a stage's task", [&] { task->Load(); });
}
