#pragma once

#include "engine/base/list.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_task.h"
#include "hidden_objects/framework/task_labels.h"

#include <span>

// What the labels in one slot of a custom panel stand for.
struct LabelsInCustomPanelInfo {
    List<HOTask> TaskList;
    Ref<SceneObject> SlotGameObject;
};
BOOST_DESCRIBE_STRUCT(LabelsInCustomPanelInfo, (), (TaskList, SlotGameObject))

// Names what is left to find: in a table of at most twelve labels, where later tasks take the places of completed
// ones, on a panel that the scene brings along, or as one text with coloured words.
class TaskPanelController final : public Component, public IHOTaskPanel {
    BOOST_DESCRIBE_CLASS(TaskPanelController, (Component), (), (),
                         (_titleTextComponent, _labelsRoot, _labelPrefab, _activeColor, _lockColor, _completeColor,
                          _labelBig, _wordsDefaultColor, _wordsActiveColor, _wordsLockColor, _wordsCompleteColor))

public:
    void Init();

    // Each takes the place of what was shown before.
    void LoadTaskPanel(const std::string& hoName, const std::vector<HOTask>& taskList, const std::string& titleTextKey,
                       const TaskIndicators& indicators);
    void LoadCustomPanel(const std::string& hoName, SceneObject& customPanelObject,
                         const std::vector<LabelsInCustomPanelInfo>& slots, const std::string& titleTextKey);
    void ShowBigText(const std::string& text, const std::string& titleTextKey);
    void ClearTaskPanel();

    bool IsShown() const override { return _isShown; }
    bool HasTask(const std::string& taskName) const override { return FindTask(_taskPanelObjects, taskName); }
    std::vector<std::string> GetAvailableTaskList() const override;  // whose labels have a place
    void CompleteTask(const std::string& taskName, bool isWithAnimation = true) override;
    void SetTaskCount(const std::string& taskName, int count) override;
    Vec3 GetTaskPositionInPanel(const std::string& taskName) const override;
    const CountedTask* LockedTaskAt(Vec2 place) const override {
        return LockedTaskIn(_taskPanelObjects, _indicators, place);
    }

protected:
    void OnUpdate() override;

private:
    struct Slot {
        Ref<SceneObject> object;
        std::size_t count;  // of its labels
        Vec2 placedIn;      // the room that they were placed in
        Vec2 Size() const { return object ? UiRect::BoxOf(*object).Size() : placedIn; }
    };
    void PlaceInTable();
    void WriteAlike();
    void FitCustomPanel();
    void PlaceInSlots();
    static void PlaceInSlot(Vec2 room, std::span<TaskPanelObject> labels);
    void GivePlaceToNext(TaskPanelObject& completed);
    void SetLock(const std::string& taskName, TaskLock lock) override;
    TaskPanelObject* Find(const std::string& taskName);
    TaskColors Colors() const { return {_activeColor, _lockColor, _completeColor}; }

    Ref<Text> _titleTextComponent;
    Ref<UiRect> _labelsRoot;
    Ref<SceneObject> _labelPrefab;
    Color _activeColor{1, 1, 1, 1}, _lockColor{1, 0, 1, 1}, _completeColor{0.5f, 0.5f, 0.5f, 1};

    Ref<Text> _labelBig;
    Color _wordsDefaultColor{1, 1, 1, 1}, _wordsActiveColor{0, 1, 0, 1}, _wordsLockColor{1, 0, 1, 1},
        _wordsCompleteColor{0.5f, 0.5f, 0.5f, 1};

    List<TaskPanelObject> _taskPanelObjects;  // in the order of the tasks
    Vec2 _placedIn;                           // the room that the table or that panel was made for
    List<Slot> _slots;                        // of a panel that the scene brings along
    TaskIndicators _indicators;
    Ref<SceneObject> _customPanelObject, _defaultParentForCustomPanel;
    bool _isShown = false;
};
