#pragma once

#include "hidden_objects/framework/counted_task.h"

class HOTask;

struct TaskColors {
    Color normal, lock, complete;
};

// A task's name on a panel.
struct TaskPanelObject : CountedTask {
    Ref<Text> TextComponent;
    Ref<SceneObject> Padlock;      // stands before the name while it can't be found; it tells why
    bool IsVisibleOnPanel = true;  // else it waits for a place
    std::string TaskNameLocalizedString;

    // A copy of the pattern, named after its task.
    static TaskPanelObject Make(const HOTask& task, const std::string& hoName, const SceneObject& pattern,
                                SceneObject& parent, const Color& color);
    void FitInto(Vec2 cell, const Vec3& place, float largestType, bool wraps = false);  // place is its middle
    void UpdateText(const TaskIndicators& indicators, const TaskColors& colors);
    void SetLock(TaskLock lock, const TaskIndicators& indicators, const TaskColors& colors);

    bool FitsAt(float type);  // writes it so, and tells whether it keeps within its cell

private:
    void PlacePadlock();  // before the name, however that fills its room; above it where there is more height

    bool _wraps = false;
};

// All as large as the longest name can be, so that a list is written in one hand. Only below `smallest` a long name
// gets smaller alone.
void WriteAlike(std::vector<TaskPanelObject>& labels, float smallest = 13);

// What a stage is called, or else what any panel of that kind is.
void WriteTitle(const Ref<Text>& title, const std::string& key, const std::string& usualKey);

// Colours the words between <type=active>, <type=lock> or <type=complete> and </type>; what is left to find is also
// bold.
std::string PaintWords(std::string text, const TaskColors& colors);
