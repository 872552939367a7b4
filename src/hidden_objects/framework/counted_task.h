#pragma once

#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/objects/scene_object.h"

#include <algorithm>
#include <string>
#include <vector>

class Text;

// What stages need of the panel that shows their tasks.
struct IHOTaskPanel {
    virtual bool IsShown() const = 0;  // holds something
    virtual bool HasTask(const std::string& taskName) const = 0;
    virtual std::vector<std::string> GetAvailableTaskList() const = 0;  // those that can be worked on now
    virtual void CompleteTask(const std::string& taskName, bool isWithAnimation) = 0;  // one thing of it was found
    virtual void SetTaskCount(const std::string& taskName, int count) = 0;             // so many are left
    virtual void SetTaskLock(const std::string& taskName) = 0;
    virtual void SetTaskUnlock(const std::string& taskName) = 0;
    virtual Vec3 GetTaskPositionInPanel(const std::string& taskName) const = 0;

protected:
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
    bool IsLock = false;

    bool ShowsCount(const TaskIndicators& indicators) const {
        return indicators.counts && (Count > 1 || (Count == 1 && StartCount > 1 && indicators.countsOfLastOnes));
    }
    bool ShowsLock(const TaskIndicators& indicators) const { return indicators.locks && Count > 0; }
};

template <class Task>
Task* FindTask(std::vector<Task>& tasks, const std::string& taskName) {
    const auto found = std::find_if(tasks.begin(), tasks.end(), [&](const Task& t) { return t.TaskName == taskName; });
    return found == tasks.end() ? nullptr : &*found;
}
template <class Task>
const Task* FindTask(const std::vector<Task>& tasks, const std::string& taskName) {
    return FindTask(const_cast<std::vector<Task>&>(tasks), taskName);
}
