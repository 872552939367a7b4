#include "hidden_objects/framework/find_stage.h"

#include "core/program_animations.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_zone_component.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"

#include <algorithm>

namespace {

bool Has(const std::vector<std::string>& names, const std::string& name) {
    return std::find(names.begin(), names.end(), name) != names.end();
}

std::string LightOf(const SceneObject& object) { return object.Name() + "Light"; }

}  // namespace

int FindStage::CountLeft(const HOTask& task) const {
    const SceneObjects& objects = task.ListTaskGameObjects;
    return static_cast<int>(
        std::count_if(objects.begin(), objects.end(), [&](const auto& object) { return !IsFound(object); }));
}

bool FindStage::IsWin() const {
    return std::all_of(TaskList.begin(), TaskList.end(), [&](const HOTask& task) { return IsTaskCompleted(task); });
}

std::vector<std::string> FindStage::GetIDListForSaveInBit() const {
    std::vector<std::string> ids;
    for (const HOTask& task : TaskList)
        for (const auto& object : task.ListTaskGameObjects)
            if (object) ids.push_back(IdOf(object->Name()));
    for (const HOMark& mark : MarkList) ids.push_back(IdOf(mark.MarkName));
    return ids;
}

bool FindStage::ShowsLight() const {
    return TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::SHOWLIGHT ||
           TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::HIDEWITHFXANDSHOWLIGHT;
}

void FindStage::SetInput(SceneObject* object, bool isInput) const {
    HOManager::SetInputGameObject(object, isInput);
    if (!_hOController->IsWholeScene()) HOManager::SetInputImage(object, isInput);
}

// ---- the beginning: nothing can be pressed until the stage is played

void FindStage::Init(StagedHOController& controller) {
    HOStageBase::Init(controller);
    for (const HOTask& task : TaskList)
        for (const auto& object : task.ListTaskGameObjects) {
            if (!object) {
                Report::Error(controller.Object().Path() + ": a thing of the task '" + task.TaskName + "' is missing");
                continue;
            }
            SetInput(object.Get(), false);
            if (ShowsLight()) HOManager::SetVisibleGameObjectByName(LightOf(*object), false);
        }
    for (const HOMark& mark : MarkList) mark.UpdateInput(false);
}

void FindStage::CompletePreviousTasks(bool isWithChangesInPanel) {
    const bool stays = TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::SHOWLIGHT;
    for (HOTask& task : TaskList) {
        for (const auto& object : task.ListTaskGameObjects) {
            if (!object || !IsFound(object)) continue;
            if (!stays) HOManager::SetVisibleGameObject(object.Get(), false);
            if (ShowsLight()) HOManager::SetVisibleGameObjectByName(LightOf(*object), true);
            if (auto* event = object->Get<OnHOSpriteFoundClickEvent>()) event->LoadAdditionalHideEffects();
            if (isWithChangesInPanel) CompleteInPanel(task, false);
        }
        if (IsTaskCompleted(task)) task.LoadCompleteEffects();
    }
    for (const HOMark& mark : MarkList)
        if (IsEventDone(mark.MarkName)) mark.LoadInCompletedState();
    HOStageBase::CompletePreviousTasks(isWithChangesInPanel);
}

// ---- a find

void FindStage::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    HOTask* task = taskGameObject ? HOManager::GetTaskByTaskGameObject(TaskList, *taskGameObject) : nullptr;
    if (!task) Report::Warning("something was found that stage '" + StageName + "' doesn't look for");
    if (!task || IsFound(taskGameObject)) return functionEnd();

    SetEventDone(taskGameObject->Name());
    OnTaskComplete();
    const bool isTaskComplete = IsTaskCompleted(*task);
    PlayFoundSound();
    HasFound();
    const Callback onEnd = WhileItLives([this, task, isTaskComplete, functionEnd = std::move(functionEnd)] {
        HasDisappeared(*task, isTaskComplete, functionEnd);
    });
    if (IsFoundTaskTextAppearance)
        HOManager::ShowTaskTextWithHide(*taskGameObject, HOTask::DisplayName(_hOController->HOName(), task->TaskName));
    Disappear(*taskGameObject, *task, onEnd);
}

void FindStage::PlayFoundSound() const { AudioSystem::PlayEffectSound(CommonSounds::hide_sfx); }

void FindStage::Disappear(SceneObject& object, const HOTask& task, Callback onEnd) const {
    SetInput(&object, false);
    if (TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::SHOWLIGHT) return ShowLight(object, onEnd);

    if (TaskFoundDisappearMode == TASKFOUNDDISAPPEARMODE::FLIGHTTOPANEL)
        HOManager::HideFlightToPanel(object, Panel()->GetTaskPositionInPanel(task.TaskName), std::move(onEnd));
    else
        HOManager::HideSpriteWithFx(object, std::move(onEnd));
    HOManager::SetVisibleGameObject(&object, false);
    if (ShowsLight()) ShowLight(object, {});
}

void FindStage::ShowLight(const SceneObject& object, const Callback& onEnd) const {
    if (SceneObject* light = HOManager::FindObjectsByName(LightOf(object))) {
        HOManager::SetVisibleGameObject(light, true);
        ProgramAnimationsManager::AnimateGameObjectAlpha(*light, 0, 1, 0.2f, onEnd);
    } else if (onEnd) {
        onEnd();
    }
}

void FindStage::HasDisappeared(HOTask& task, bool isTaskComplete, const Callback& functionEnd) {
    CompleteInPanel(task, true);
    UpdateLockedTaskIndication();
    if (isTaskComplete)
        task.ShowCompleteEffects(*_hOController, functionEnd);
    else
        functionEnd();
}

std::vector<std::string> FindStage::AvailableTasks() const {
    std::vector<std::string> names = Panel()->GetAvailableTaskList();
    for (const HOTask& task : TaskList)
        if (!Panel()->HasTask(task.TaskName)) names.push_back(task.TaskName);
    return names;
}

void FindStage::CompleteInPanel(const HOTask& task, bool isWithAnimation) {
    Panel()->CompleteTask(task.TaskName, isWithAnimation);
}

// ---- what can be pressed, and what the panel shows as locked

void FindStage::MarkExecute(const std::string& markName) {
    const auto mark =
        std::find_if(MarkList.begin(), MarkList.end(), [&](const HOMark& one) { return one.MarkName == markName; });
    if (mark == MarkList.end() || IsEventDone(markName)) return;
    for (const auto& object : mark->UnlockObjects) SetInput(object.Get(), true);
    SetEventDone(markName);
    UpdateInputs();
    UpdateLockedTaskIndication();
}

void FindStage::UpdateInputs() {
    const std::vector<std::string> available = AvailableTasks();
    for (const HOTask& task : TaskList)
        for (const auto& object : task.ListTaskGameObjects)
            SetInput(object.Get(), Has(available, task.TaskName) && !IsFound(object));
    for (const HOMark& mark : MarkList) {
        if (IsEventDone(mark.MarkName)) continue;
        for (const auto& object : mark.UnlockObjects) SetInput(object.Get(), false);
        if (!HOManager::IsMarkLockedByOtherMarks(mark, MarkList, *this)) mark.UpdateInput(true);
    }
}

void FindStage::UpdateLockedTaskIndication() {
    const HOZoneComponent* zone = _hOController->GetZoneInView();
    for (const HOTask& task : TaskList)
        if (!IsTaskCompleted(task)) SetTaskLocked(task, !CanBeFoundNow(task, zone));
}

// In small scenes one locked thing locks the whole task.
bool FindStage::CanBeFoundNow(const HOTask& task, const HOZoneComponent* zone) const {
    const SceneObjects& objects = task.ListTaskGameObjects;
    const auto isLocked = [&](const auto& object) {
        return object && HOManager::IsGameObjectLockedByMarks(*object, MarkList, *this);
    };
    const auto isHere = [&](const auto& object) {
        return !IsFound(object) && object->IsActiveInHierarchy() && !isLocked(object) &&
               (!zone || zone->IsGameObjectsInThisZone({object}));
    };
    return std::any_of(objects.begin(), objects.end(), isHere) &&
           (_hOController->IsWholeScene() || std::none_of(objects.begin(), objects.end(), isLocked));
}

void FindStage::SetTaskLocked(const HOTask& task, bool isLocked) {
    if (isLocked)
        Panel()->SetTaskLock(task.TaskName);
    else
        Panel()->SetTaskUnlock(task.TaskName);
}

// ---- hints

SceneObjects FindStage::GetHintInfo() {
    auto groups = HOManager::GetListHintGameObjectsForAvailableActionList(GetHintActions(), *_hOController);
    if (groups.empty() && PageComponent) groups = PageComponent->GetHintPositionsForObjects(GetPlacesOfRest());
    return HOManager::GetOneHintVariant(groups, IsHintRandom());
}

std::vector<HOHintAction> FindStage::GetHintActions() const {
    std::vector<HOHintAction> actions;
    const std::vector<std::string> available = AvailableTasks();
    for (const HOTask& task : TaskList)
        for (const auto& object : task.ListTaskGameObjects)
            if (Has(available, task.TaskName) && !IsFound(object) &&
                !HOManager::IsGameObjectLockedByMarks(*object, MarkList, *this))
                actions.push_back({{object}, {object}});
    for (const HOMark& mark : MarkList)
        if (!IsEventDone(mark.MarkName) && !HOManager::IsMarkLockedByOtherMarks(mark, MarkList, *this))
            actions.push_back({mark.GetHintGameobjects(), mark.GetHintGameobjects()});
    return actions;
}

// What is left to find, or the close-ups and notes that hold it.
SceneObjects FindStage::GetPlacesOfRest() const {
    SceneObjects places;
    const std::vector<std::string> available = AvailableTasks();
    for (const HOTask& task : TaskList)
        for (const auto& object : task.ListTaskGameObjects) {
            if (!Has(available, task.TaskName) || IsFound(object)) continue;
            const HOZoneComponent* zone = _hOController->GetTopZoneForGameObject({object});
            places.push_back(zone ? Ref<SceneObject>(zone->Object()) : object);
        }
    return places;
}

// ---- counting

int FindStage::GetTotalCorrectClicksCount() const {
    int count = 0;
    for (const HOTask& task : TaskList) count += static_cast<int>(task.ListTaskGameObjects.size());
    return count;
}

int FindStage::GetCurrentCorrectClicksCount() const {
    int left = 0;
    for (const HOTask& task : TaskList) left += CountLeft(task);
    return GetTotalCorrectClicksCount() - left;
}

int FindStage::GetTotalValueForCounter() const {
    return CounterMode == HOStageCounterMode::TASK ? static_cast<int>(TaskList.size()) : GetTotalCorrectClicksCount();
}

int FindStage::GetCurrentValueForCounter() const {
    if (CounterMode == HOStageCounterMode::SUBTASK) return GetCurrentCorrectClicksCount();
    return static_cast<int>(
        std::count_if(TaskList.begin(), TaskList.end(), [&](const HOTask& task) { return IsTaskCompleted(task); }));
}
