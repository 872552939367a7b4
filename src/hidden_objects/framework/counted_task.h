#pragma once

#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/objects/scene_object.h"

#include <algorithm>
#include <string>
#include <vector>

class Text;

// Whether a task can be worked on now, or else why not: something lies over it or keeps it shut, it lies where the
// player doesn't look, or others come first.
enum class TaskLock { None, Covered, Elsewhere, NotYet };

struct CountedTask;

// What stages need of the panel that shows their tasks.
struct IHOTaskPanel {
    virtual bool IsShown() const = 0;  // holds something
    virtual bool HasTask(const std::string& taskName) const = 0;
    virtual std::vector<std::string> GetAvailableTaskList() const = 0;  // those that can be worked on now
    virtual void CompleteTask(const std::string& taskName, bool isWithAnimation) = 0;  // one thing of it was found
    virtual void SetTaskCount(const std::string& taskName, int count) = 0;             // so many are left
    void SetTaskLock(const std::string& taskName, TaskLock why = TaskLock::NotYet) { SetLock(taskName, why); }
    void SetTaskUnlock(const std::string& taskName) { SetLock(taskName, TaskLock::None); }
    virtual Vec3 GetTaskPositionInPanel(const std::string& taskName) const = 0;
    virtual const CountedTask* LockedTaskAt(Vec2 place) const = 0;  // none: what lies there can be worked on

protected:
    virtual void SetLock(const std::string& taskName, TaskLock lock) = 0;
    ~IHOTaskPanel() = default;
};

// What a panel tells of its tasks besides their names or pictures.
struct TaskIndicators {
    bool counts = true;             // how many things are left, if it is more than one
    bool countsOfLastOnes = false;  // also when one is left of several
    bool locks = true;              // that none of them can be reached now
};

// One task on a panel.
struct CountedTask {
    std::string TaskName;
    Ref<SceneObject> RootGameObjects;
    int StartCount = 0, Count = 0;  // things to find
    TaskLock Lock = TaskLock::None;

    bool IsLock() const { return Lock != TaskLock::None; }
    bool ShowsCount(const TaskIndicators& indicators) const {
        return indicators.counts && (Count > 1 || (Count == 1 && StartCount > 1 && indicators.countsOfLastOnes));
    }
    bool ShowsLock(const TaskIndicators& indicators) const { return indicators.locks && Count > 0; }
    bool Holds(Vec2 place) const;  // what stands for it on the panel
};

template <class Task>
const CountedTask* LockedTaskIn(const std::vector<Task>& tasks, const TaskIndicators& indicators, Vec2 place) {
    const auto found = std::find_if(tasks.begin(), tasks.end(), [&](const Task& task) {
        return task.IsLock() && task.ShowsLock(indicators) && task.Holds(place);
    });
    return found == tasks.end() ? nullptr : &*found;
}

// Those that the scene leaves without a name.
template <class Tasks, class Task>
void NameTasks(Tasks& tasks, std::string Task::*name) {
    for (std::size_t i = 0; i < tasks.size(); ++i)
        if (std::string& own = tasks[i].*name; own.empty()) own = "task_" + std::to_string(i + 1);
}

template <class Task>
Task* FindTask(std::vector<Task>& tasks, const std::string& taskName) {
    const auto found = std::find_if(tasks.begin(), tasks.end(), [&](const Task& t) { return t.TaskName == taskName; });
    return found == tasks.end() ? nullptr : &*found;
}
template <class Task>
const Task* FindTask(const std::vector<Task>& tasks, const std::string& taskName) {
    return FindTask(const_cast<std::vector<Task>&>(tasks), taskName);
}
