#include "hidden_objects/framework/ho_task.h"

#include "core/localization.h"
#include "core/settings.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_stage_base.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"

#include <algorithm>

bool Contains(const SceneObjects& objects, const SceneObject& object) {
    return std::any_of(objects.begin(), objects.end(), [&](const auto& one) { return one == &object; });
}

bool AreAllActive(const SceneObjects& objects) {
    return std::all_of(objects.begin(), objects.end(),
                       [](const auto& object) { return object && object->IsActiveInHierarchy(); });
}

bool IsAnyWithin(const SceneObjects& things, const SceneObjects& places) {
    return std::any_of(things.begin(), things.end(), [&](const auto& thing) {
        return std::any_of(places.begin(), places.end(),
                           [&](const auto& place) { return thing && place && thing->IsWithin(*place); });
    });
}

// ---- HOTask

std::string HOTask::DisplayName(const std::string& hoName) const {
    if (!TaskNameLocalizedString.empty()) return TaskNameLocalizedString;
    const std::string riddle = TaskName + "_riddle";
    const bool isRiddle = Settings::IsBold() && LocalizationController::CheckLocalizedString(
                                                    "level_ho_tasks", "tsk_" + hoName + "_" + riddle, false);
    return DisplayName(hoName, isRiddle ? riddle : TaskName);
}

std::string HOTask::DisplayName(const std::string& hoName, const std::string& taskName) {
    return LocalizationController::GetLocalizedString("level_ho_tasks", "tsk_" + hoName + "_" + taskName);
}

void HOTask::ShowCompleteEffects(Component& host, std::function<void()> functionEnd) {
    _completeEffectsList.Show(host, {}, true, std::move(functionEnd));
}

// ---- HOMark

SceneObject* HOMark::Find(Ref<SceneObject>& zone, const char* ending) const {
    if (!zone) zone = HOManager::FindObjectsByName(MarkName + ending);
    return zone.Get();
}

void HOMark::UpdateInput(bool isActive) const {
    for (const auto& zone : GetHintGameobjects()) HOManager::SetInputGameObject(zone.Get(), isActive);
}

SceneObjects HOMark::GetHintGameobjects() const {
    SceneObjects zones =
        MarkType == HOMARKTYPE::DRAGDROP ? SceneObjects{DropItem(), DropZone()} : SceneObjects{ClickZone()};
    std::erase(zones, nullptr);
    return zones;
}

void HOMark::LoadInCompletedState() const {
    UpdateInput(false);
    if (MarkType == HOMARKTYPE::CLICKWITHANIMATION) {
        SceneObject* zone = ClickZone();
        if (auto* event = zone ? zone->Get<OnClickEvent>() : nullptr) Executor::Load(event->ActionSteps(), zone);
    } else if (SceneObject* item = DropItem()) {
        if (auto* dragged = item->Get<DraggableObject>()) dragged->LoadDropped();
        if (auto* event = item->Get<HOMarkActionSteps>()) Executor::Load(event->ActionSteps, item);
    }
}

void HOMarkActionSteps::ExecuteActionSteps() {
    Executor::Execute(ActionSteps, Object(), HOManager::UpdateLockedTaskIndication);  // it may have brought things in
}

// ---- as the stages ask

HOTask* HOManager::GetTaskByTaskGameObject(std::vector<HOTask>& taskList, const SceneObject& obj) {
    const auto task = std::find_if(taskList.begin(), taskList.end(),
                                   [&](const HOTask& one) { return Contains(one.ListTaskGameObjects, obj); });
    return task == taskList.end() ? nullptr : &*task;
}

bool HOManager::IsGameObjectLockedByMarks(const SceneObject& obj, const std::vector<HOMark>& marks,
                                          const HOStageBase& stage) {
    return std::any_of(marks.begin(), marks.end(), [&](const HOMark& mark) {
        return Contains(mark.UnlockObjects, obj) && !stage.IsEventDone(mark.MarkName);
    });
}

bool HOManager::IsMarkLockedByOtherMarks(const HOMark& mark, const std::vector<HOMark>& marks,
                                         const HOStageBase& stage) {
    return std::any_of(marks.begin(), marks.end(), [&](const HOMark& other) {
        const auto& locked = other.UnlockOtherMarks;
        return std::find(locked.begin(), locked.end(), mark.MarkName) != locked.end() &&
               !stage.IsEventDone(other.MarkName);
    });
}

REGISTER_COMPONENT(HOMarkActionSteps);
