#include "hidden_objects/framework/task_panel_controller.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/stacked_columns.h"

#include <numeric>

namespace {

// How many labels stand in each row, by the number of tasks.
const std::vector<int> Tables[] = {{1},    {2},    {3},       {2, 2},    {3, 2},    {3, 3},
                                   {4, 3}, {4, 4}, {3, 3, 3}, {3, 4, 3}, {4, 3, 4}, {4, 4, 4}};
constexpr std::size_t MostInColumn = 8;  // where the panel is high: names may have two lines
constexpr float LargestType = 31;        // which a phone's player can read
constexpr Vec2 FrameOfColumn{12, 0};     // on the high panel, the paper's own
constexpr Vec2 BetweenNames{14, 0};      // in a row, clearly more than between the words of one

}  // namespace

void TaskPanelController::Init() {
    Object().SetActive(false);
    if (_labelBig) _labelBig->SetColor(_wordsDefaultColor);
}

// ---- filling it

void TaskPanelController::LoadTaskPanel(const std::string& hoName, const std::vector<HOTask>& taskList,
                                        const std::string& titleTextKey, const TaskIndicators& indicators) {
    ClearTaskPanel();
    _isShown = true;
    _indicators = indicators;
    WriteTitle(_titleTextComponent, titleTextKey, "TaskList");
    for (const HOTask& task : taskList) {
        auto label = TaskPanelObject::Make(task, hoName, *_labelPrefab, _labelsRoot->Object(), _activeColor);
        label.UpdateText(_indicators, Colors());
        _taskPanelObjects.push_back(std::move(label));
    }
    PlaceInTable();
}

// Rows share the height equally; each is cut into as many cells as the longest one has, and a shorter one stands in
// the middle. Where there is less room than before, what is done makes way for what is left to do.
void TaskPanelController::PlaceInTable() {
    std::vector<TaskPanelObject*> labels;
    for (TaskPanelObject& label : _taskPanelObjects) labels.push_back(&label);
    std::stable_partition(labels.begin(), labels.end(), [](const auto* label) { return label->IsVisibleOnPanel; });
    std::stable_partition(labels.begin(), labels.end(), [](const auto* label) { return label->Count > 0; });
    const Vec2 size = _placedIn = _labelsRoot->Size();
    if (labels.empty()) return;
    const bool isColumn = size.y > size.x;
    const auto table = isColumn ? std::vector(std::min(labels.size(), MostInColumn), 1)
                                : Tables[std::min(labels.size(), std::size(Tables)) - 1];
    const int most = *std::max_element(table.begin(), table.end());
    const Vec2 cell = size / Vec2(most, table.size());
    for (TaskPanelObject* label : labels) {
        label->IsVisibleOnPanel = false;
        label->RootGameObjects->SetActive(false);
        label->FitInto(cell - (isColumn ? FrameOfColumn : BetweenNames), {}, LargestType, isColumn);
    }
    std::sort(labels.begin(), labels.begin() + std::accumulate(table.begin(), table.end(), 0));  // as in the list

    auto next = labels.begin();
    for (std::size_t row = 0; row < table.size(); ++row)
        for (int i = 0; i < table[row]; ++i) {
            TaskPanelObject& label = **next++;
            label.IsVisibleOnPanel = true;
            const float column = (most - table[row]) * 0.5f + i;
            label.RootGameObjects->SetLocalPosition(
                {cell.x * (column + 0.5f) - size.x / 2, size.y / 2 - cell.y * (row + 0.5f)});
            label.RootGameObjects->SetActive(true);
        }
    WriteAlike();
}

// A high panel is a phone's.
void TaskPanelController::WriteAlike() {
    const Vec2 room = _labelsRoot->Size();
    if (room.y > room.x)
        ::WriteAlike(_taskPanelObjects, LargestType);
    else
        ::WriteAlike(_taskPanelObjects);
}

// Only what is named can be found.
void TaskPanelController::OnUpdate() {
    if (std::any_of(_slots.begin(), _slots.end(), [](const Slot& slot) { return slot.Size() != slot.placedIn; }))
        PlaceInSlots();
    if (!_labelsRoot || _labelsRoot->Size() == _placedIn) return;
    if (_customPanelObject) return FitCustomPanel();
    PlaceInTable();
    HOManager::UpdateInputs();
}

void TaskPanelController::LoadCustomPanel(const std::string& hoName, SceneObject& customPanelObject,
                                          const std::vector<LabelsInCustomPanelInfo>& slots,
                                          const std::string& titleTextKey) {
    ClearTaskPanel();
    _isShown = true;
    WriteTitle(_titleTextComponent, titleTextKey, "TaskList");
    _customPanelObject = customPanelObject;
    _defaultParentForCustomPanel = customPanelObject.Parent();
    customPanelObject.SetParent(&_labelsRoot->Object(), Keep::LocalPlace);
    customPanelObject.SetLocalPosition({});
    customPanelObject.SetActive(true);
    for (const LabelsInCustomPanelInfo& slot : slots) {
        if (!slot.SlotGameObject) continue;
        _slots.push_back({slot.SlotGameObject, slot.TaskList.size()});
        for (const HOTask& task : slot.TaskList) {
            auto label = TaskPanelObject::Make(task, hoName, *_labelPrefab, *slot.SlotGameObject, _activeColor);
            label.UpdateText(_indicators, Colors());
            _taskPanelObjects.push_back(std::move(label));
        }
    }
    PlaceInSlots();
    FitCustomPanel();
}

void TaskPanelController::FitCustomPanel() {
    _placedIn = _labelsRoot->Size();
    StackedColumns::Fit(*_customPanelObject, _placedIn - (_placedIn.y > _placedIn.x ? FrameOfColumn : Vec2{}));
}

void TaskPanelController::PlaceInSlots() {
    std::span<TaskPanelObject> labels = _taskPanelObjects;
    for (Slot& slot : _slots) {
        slot.placedIn = slot.Size();
        PlaceInSlot(slot.placedIn, labels.first(slot.count));
        labels = labels.subspan(slot.count);
    }
    WriteAlike();
}

// One below the other. Letters hang down below the last one, too.
void TaskPanelController::PlaceInSlot(Vec2 room, std::span<TaskPanelObject> labels) {
    constexpr float Hanging = 0.25f;
    const float height = room.y / (static_cast<float>(labels.size()) + Hanging);
    float y = room.y / 2 - height / 2;
    for (TaskPanelObject& label : labels) {
        label.FitInto({room.x, height}, {0, y}, LargestType);
        y -= height;
    }
}

void TaskPanelController::ShowBigText(const std::string& text, const std::string& titleTextKey) {
    ClearTaskPanel();
    _isShown = true;
    WriteTitle(_titleTextComponent, titleTextKey, "TaskList");
    if (!_labelBig) return;
    _labelBig->SetEnabled(true);
    _labelBig->SetText(PaintWords(text, {_wordsActiveColor, _wordsLockColor, _wordsCompleteColor}));
}

void TaskPanelController::ClearTaskPanel() {
    _isShown = false;
    _indicators = {};
    for (const TaskPanelObject& label : _taskPanelObjects)
        if (label.RootGameObjects) World::Get().DestroyNow(*label.RootGameObjects);
    _taskPanelObjects.clear();
    _slots.clear();
    if (_labelBig) {
        _labelBig->SetEnabled(false);
        _labelBig->SetText("");
    }
    if (_customPanelObject) {
        _customPanelObject->SetActive(false);
        if (_defaultParentForCustomPanel)
            _customPanelObject->SetParent(_defaultParentForCustomPanel.Get(), Keep::LocalPlace);
        else
            World::Get().Destroy(*_customPanelObject);
    }
    _customPanelObject = _defaultParentForCustomPanel = nullptr;
}

// ---- while it is worked on

TaskPanelObject* TaskPanelController::Find(const std::string& taskName) {
    TaskPanelObject* task = FindTask(_taskPanelObjects, taskName);
    if (!task) Report::Warning("Not found TaskPanelObject for task '" + taskName + "' in TaskPanel!");
    return task;
}

std::vector<std::string> TaskPanelController::GetAvailableTaskList() const {
    std::vector<std::string> names;
    for (const TaskPanelObject& label : _taskPanelObjects)
        if (label.IsVisibleOnPanel) names.push_back(label.TaskName);
    return names;
}

void TaskPanelController::CompleteTask(const std::string& taskName, bool) {
    if (const TaskPanelObject* task = Find(taskName)) SetTaskCount(taskName, task->Count - 1);
}

void TaskPanelController::SetTaskCount(const std::string& taskName, int count) {
    TaskPanelObject* task = Find(taskName);
    if (!task) return;
    task->Count = count;
    task->UpdateText(_indicators, Colors());
    if (count == 0 && task->IsVisibleOnPanel) GivePlaceToNext(*task);
}

void TaskPanelController::GivePlaceToNext(TaskPanelObject& completed) {
    const auto next = std::find_if(_taskPanelObjects.begin(), _taskPanelObjects.end(),
                                   [](const TaskPanelObject& t) { return !t.IsVisibleOnPanel && t.Count > 0; });
    if (next == _taskPanelObjects.end()) return;
    completed.IsVisibleOnPanel = false;
    completed.RootGameObjects->SetActive(false);
    next->IsVisibleOnPanel = true;
    next->RootGameObjects->SetLocalPosition(completed.RootGameObjects->LocalPosition());
    next->RootGameObjects->SetActive(true);
    HOManager::UpdateInputs();
}

void TaskPanelController::SetLock(const std::string& taskName, TaskLock lock) {
    TaskPanelObject* task = Find(taskName);
    if (!task || task->Lock == lock) return;
    task->SetLock(lock, _indicators, Colors());
    WriteAlike();
}

Vec3 TaskPanelController::GetTaskPositionInPanel(const std::string& taskName) const {
    const TaskPanelObject* task = FindTask(_taskPanelObjects, taskName);
    if (task && task->RootGameObjects) return task->RootGameObjects->Position();
    return _labelsRoot ? _labelsRoot->Object().Position() : Vec3();
}

REGISTER_COMPONENT(TaskPanelController);
