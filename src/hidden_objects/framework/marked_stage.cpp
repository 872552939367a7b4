#include "hidden_objects/framework/marked_stage.h"

#include "engine/base/report.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_zone_component.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "scenes/actions/on_click_event.h"

#include <algorithm>

bool MarkedStage::Has(const std::vector<std::string>& names, const std::string& name) {
    return std::find(names.begin(), names.end(), name) != names.end();
}

void MarkedStage::SetInput(SceneObject* object, bool isInput) const {
    HOManager::SetInputGameObject(object, isInput);
    if (!_hOController->IsWholeScene()) HOManager::SetInputImage(object, isInput);
}

std::vector<std::string> MarkedStage::GetIDListForSaveInBit() const { return IdsWithMarks({}); }

std::vector<std::string> MarkedStage::IdsWithMarks(const SceneObjects& things) const {
    std::vector<std::string> ids;
    for (const auto& thing : things)
        if (thing) ids.push_back(IdOf(thing->Name()));
    for (const HOMark& mark : MarkList) ids.push_back(IdOf(mark.MarkName));
    return ids;
}

void MarkedStage::WarnOfUnknown(const SceneObject* thing) {
    Report::Warning("Task not found for GameObject \"" + (thing ? thing->Name() : "") + "\"");
}

// ---- its life

// What a mark brings in can be reached only when its steps have ended.
void MarkedStage::Init(StagedHOController& controller) {
    HOStageBase::Init(controller);
    _panel.Init(controller, _renamedPanelTitleKey);
    for (const HOMark& mark : MarkList) {
        mark.UpdateInput(false);
        const SceneObject* zone = mark.ClickZone();
        if (auto* event = zone ? zone->Get<OnClickEvent>() : nullptr)
            event->OnClickEventComplete.Add(&controller, &StagedHOController::UpdateLockedTaskIndication);
    }
}

void MarkedStage::CompletePreviousTasks(bool isWithChangesInPanel) {
    for (const HOMark& mark : MarkList)
        if (IsEventDone(mark.MarkName)) mark.LoadInCompletedState();
    ShowDoneTasks(isWithChangesInPanel);
    HOStageBase::CompletePreviousTasks(isWithChangesInPanel);
}

bool MarkedStage::CanGoOn() const {
    if (IsWin()) return true;  // which is still to be seen
    const auto isThere = [](const SceneObjects& things) {
        return std::ranges::all_of(things, [](const auto& thing) { return !thing || thing->IsActive(); });
    };
    return std::ranges::any_of(WhatIsLeft(),
                               [&](const HOToDo& toDo) { return isThere(toDo.Objects) && !IsLocked(toDo); }) ||
           std::ranges::any_of(MarkList, [&](const HOMark& mark) {
               return !IsEventDone(mark.MarkName) && isThere(mark.GetHintGameobjects());
           });
}

void MarkedStage::WinStage(Callback functionEnd) {
    _panel.Leave();
    HOStageBase::WinStage(std::move(functionEnd));
}

// Nothing can be pressed until it is played again, which may need a press on something else.
void MarkedStage::OnHOClose() {
    _panel.Leave();
    for (const HOMark& mark : MarkList) mark.UpdateInput(false);
    for (const HOToDo& toDo : WhatIsLeft())
        for (const auto& object : toDo.Objects) SetInput(object.Get(), false);
}

// ---- marks

void MarkedStage::MarkExecute(const std::string& markName) {
    const auto mark =
        std::find_if(MarkList.begin(), MarkList.end(), [&](const HOMark& one) { return one.MarkName == markName; });
    if (mark == MarkList.end() || IsEventDone(markName)) return;
    mark->UpdateInput(false);  // it may go on lying over what it hid
    for (const auto& object : mark->UnlockObjects) SetInput(object.Get(), true);
    SetEventDone(markName);
    UpdateInputs();
    UpdateLockedTaskIndication();
}

void MarkedStage::UpdateInputs() {
    for (const HOMark& mark : MarkList) {
        if (IsEventDone(mark.MarkName)) continue;
        for (const auto& object : mark.UnlockObjects) SetInput(object.Get(), false);
        if (!HOManager::IsMarkLockedByOtherMarks(mark, MarkList, *this)) mark.UpdateInput(true);
    }
}

// ---- what the panel shows as locked

bool MarkedStage::IsLocked(const HOToDo& toDo) const {
    return std::any_of(toDo.Objects.begin(), toDo.Objects.end(), [&](const auto& object) {
        return object && HOManager::IsGameObjectLockedByMarks(*object, MarkList, *this);
    });
}

const HOZoneComponent* MarkedStage::ZoneForLocks() const { return _hOController->GetZoneInView(); }
bool MarkedStage::DoesOneLockHoldAll() const { return !_hOController->IsWholeScene(); }

void MarkedStage::UpdateLockedTaskIndication() { ShowLocks(WhatIsLeft()); }

void MarkedStage::ShowLocks(const std::vector<HOToDo>& left) {
    for (auto task = left.begin(); task != left.end();) {
        const auto next =
            std::find_if(task, left.end(), [&](const HOToDo& toDo) { return toDo.TaskName != task->TaskName; });
        SetTaskLocked(task->TaskName, LockOf(std::span<const HOToDo>(task, next)));
        task = next;
    }
}

TaskLock MarkedStage::LockOf(std::span<const HOToDo> task) const {
    const HOZoneComponent* zone = ZoneForLocks();
    const auto isLocked = [this](const HOToDo& toDo) { return IsLocked(toDo); };
    const auto isHere = [&](const HOToDo& toDo) {
        return !IsLocked(toDo) && AreAllActive(toDo.InView()) &&
               (!zone || zone->IsGameObjectsInThisZone(toDo.InView()));
    };
    const bool isOneLocked = std::any_of(task.begin(), task.end(), isLocked);
    if (std::any_of(task.begin(), task.end(), isHere) && !(DoesOneLockHoldAll() && isOneLocked)) return TaskLock::None;
    const auto isCoveredHere = [this](const HOToDo& toDo) {
        return IsLocked(toDo) && !(PageComponent && PageComponent->AreOnAnotherPage(toDo.InView()));
    };
    if (std::any_of(task.begin(), task.end(), isCoveredHere)) return TaskLock::Covered;
    const bool isElsewhere =
        std::any_of(task.begin(), task.end(), [this](const HOToDo& toDo) { return LiesElsewhere(toDo); });
    return isElsewhere ? TaskLock::Elsewhere : TaskLock::NotYet;
}

bool MarkedStage::LiesElsewhere(const HOToDo& toDo) const {
    return ZoneForLocks() || _hOController->GetTopZoneForGameObject(toDo.InView()) ||
           (PageComponent && PageComponent->IsAnyPageHasAnyOfObject(toDo.InView()));
}

bool MarkedStage::CanBeDoneNow(const std::string& taskName) const {
    std::vector<HOToDo> task = WhatIsLeft();
    std::erase_if(task, [&](const HOToDo& toDo) { return toDo.TaskName != taskName; });
    return LockOf(task) == TaskLock::None;
}

void MarkedStage::SetTaskLocked(const std::string& taskName, TaskLock lock) {
    if (_panel->HasTask(taskName)) _panel->SetTaskLock(taskName, lock);
}

// ---- hints

std::vector<HOHintAction> MarkedStage::WhatCanBeDone() const {
    std::vector<HOHintAction> actions;
    const std::vector<std::string> available = AvailableTasks();
    for (const HOToDo& toDo : WhatIsLeft())
        if (Has(available, toDo.TaskName) && !IsLocked(toDo)) actions.push_back({toDo.Where, toDo.Objects});
    for (const HOMark& mark : MarkList) {
        const SceneObjects zones = mark.GetHintGameobjects();  // none: something else in the scene works on it
        if (!zones.empty() && !IsEventDone(mark.MarkName) &&
            !HOManager::IsMarkLockedByOtherMarks(mark, MarkList, *this))
            actions.push_back({WhereTheyLie(zones), zones});
    }
    return actions;
}

HOHint MarkedStage::GetHintInfo() {
    const std::vector<HOHintAction> actions = WhatCanBeDone();
    auto groups = HOManager::GetListHintGameObjectsForAvailableActionList(actions, *_hOController, PageComponent.Get());
    if (groups.empty() && PageComponent) groups = PageComponent->GetHintPositionsForObjects(PlacesOf(actions));
    return HOHint::At(HOManager::GetOneHintVariant(groups, IsHintRandom()));
}

// What lies in the open can be seen from a close-up: then the other says which way to go.
SceneObjects MarkedStage::WhereTheyLie(const SceneObjects& both) const {
    if (both.size() < 2 || _hOController->GetTopZoneForGameObject(both)) return both;
    SceneObjects inside = both;
    std::erase_if(inside, [this](const auto& object) { return !_hOController->GetTopZoneForGameObject({object}); });
    return inside.empty() ? both : inside;
}

SceneObjects MarkedStage::PlacesOf(const std::vector<HOHintAction>& actions) const {
    SceneObjects places;
    for (const HOHintAction& action : actions) {
        const SceneObjects& things = action.ObjectsForCheckIsAvailable;
        if (const HOZoneComponent* zone = _hOController->GetTopZoneForGameObject(things))
            places.emplace_back(zone->Object());
        else
            places.insert(places.end(), things.begin(), things.end());
    }
    return places;
}
