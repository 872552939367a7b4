#include "hidden_objects/classic/ho_stage_correlate.h"

#include "core/player_info.h"
#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "hidden_objects/classic/draggable_object_for_stage_correlate.h"
#include "hidden_objects/classic/kept_places.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "kits/acting.h"

#include <algorithm>

// ---- who lies where

int HOStageCorrelate::PlaceOf(int thing) const {
    const int place = KeptPlaces::Get(*this, TaskList[thing].TaskName) - 1;
    return place < Count() ? place : Nowhere;
}

int HOStageCorrelate::ThingOn(int place) const {
    for (int i = 0; i < Count(); ++i)
        if (PlaceOf(i) == place) return i;
    return Nowhere;
}

int HOStageCorrelate::CountRight() const {
    int right = 0;
    for (int i = 0; i < Count(); ++i) right += IsRight(i);
    return right;
}

std::vector<std::string> HOStageCorrelate::GetIDListForSaveInBit() const {
    std::vector<std::string> ids;
    for (const HOTaskCorrelate& task : TaskList)
        for (const std::string& event : KeptPlaces::EventsOf(task.TaskName)) ids.push_back(IdOf(event));
    return ids;
}

// ---- the beginning

DraggableObjectForStageCorrelate* HOStageCorrelate::Draggable(int thing) const {
    const auto& object = TaskList[thing].DropItemGameObjects;
    return object ? object->Get<DraggableObjectForStageCorrelate>() : nullptr;
}

void HOStageCorrelate::Init(StagedHOController& controller) {
    HOStageBase::Init(controller);
    _panel.Init(controller, _renamedPanelTitleKey);
    NameTasks(TaskList, &HOTaskCorrelate::TaskName);
    for (int i = 0; i < Count(); ++i) {
        for (const auto& mark : {TaskList[i].CorrectGameObjects, TaskList[i].WrongGameObjects}) {
            HOManager::SetVisibleGameObject(mark.Get(), false);
            if (mark) CanvasGroup::Of(*mark).SetBlocksRaycasts(false);  // it may lie over the thing
        }
        if (_panelMode == PanelMode::ItemPanel) PutAway(TaskList[i].ItemPanelGameObjects);  // until the panel takes it
        TakeNoInput(i, i);
        auto* draggable = Draggable(i);
        if (!draggable || !TaskList[i].DropZoneGameObjects) {
            Report::Error(controller.Object().Path() + ": the task '" + TaskList[i].TaskName +
                          "' lacks its thing or its place");
            continue;
        }
        draggable->OnStart = [this, i] { Lift(i); };
        draggable->OnDrop = [this, i] { Drop(i); };
        draggable->OnBack = [this, i] { LieWhereItWas(i); };
        GivesWhatLiesHere::Tell(*TaskList[i].DropZoneGameObjects, [this, i]() -> SceneObject* {
            const int thing = ThingOn(i);
            const bool isTaken = thing != Nowhere && thing != i && IsInView();
            return isTaken ? TaskList[thing].DropItemGameObjects.Get() : nullptr;
        });
    }
}

void HOStageCorrelate::TakeNoInput(int thing, int place) const {
    HOManager::SetInputGameObject(TaskList[thing].DropItemGameObjects.Get(), false);
    HOManager::SetInputGameObject(TaskList[place].DropZoneGameObjects.Get(), false);
}

void HOStageCorrelate::LoadStage() {
    HOStageBase::LoadStage();
    const auto kind = _panelMode == PanelMode::ItemPanel ? StagePanel::Kind::Pictures : StagePanel::Kind::Words;
    _panel.Show(kind);
    if (_panelMode == PanelMode::BigTextCounter) {
        UpdateBigText();
    } else {
        std::vector<ItemPanelElementInfo> tasks;
        for (const HOTaskCorrelate& task : TaskList) tasks.push_back({task.TaskName, 1, task.ItemPanelGameObjects});
        _panel.LoadTasks(kind, tasks, _itemPanelCustomParameters);
    }
    UpdateLockedTaskIndication();
    UpdateInputs();
}

void HOStageCorrelate::CompletePreviousTasks(bool isWithChangesInPanel) {
    for (int i = 0; i < Count(); ++i) {
        LieWhereItWas(i);
        if (!IsRight(i)) continue;
        TakeNoInput(i, i);
        if (isWithChangesInPanel) CompleteInPanel(TaskList[i], false);
    }
    HOStageBase::CompletePreviousTasks(false);
}

void HOStageCorrelate::LieWhereItWas(int thing) const {
    const int place = PlaceOf(thing);
    SceneObject* object = TaskList[thing].DropItemGameObjects.Get();
    if (place == Nowhere || !object || !TaskList[place].DropZoneGameObjects) return;
    const Vec3 there = TaskList[place].DropZoneGameObjects->Position();
    object->SetPosition({there.x, there.y, object->Position().z});
    Appear(object);
    if (place == thing) return HOManager::Reveal(TaskList[thing].CorrectGameObjects.Get());
    HOManager::SetVisibleGameObject(TaskList[thing].CorrectGameObjects.Get(), false);
    HOManager::Reveal(TaskList[place].WrongGameObjects.Get());
}

// ---- in the player's hand

void HOStageCorrelate::Lift(int thing) {
    HOManager::SetVisibleGameObject(TaskList[thing].CorrectGameObjects.Get(), false);
    if (const int place = PlaceOf(thing); place != Nowhere)
        HOManager::SetVisibleGameObject(TaskList[place].WrongGameObjects.Get(), false);
}

void HOStageCorrelate::Drop(int thing) {
    int place = 0;
    while (place < Count() && !DraggableObjectsController::IsGameObjectsIntersects(
                                  TaskList[thing].DropItemGameObjects.Get(), TaskList[place].DropZoneGameObjects.Get()))
        ++place;
    if (place == Count()) place = Nowhere;

    std::map<std::string, int> places{{TaskList[thing].TaskName, place + 1}};
    const int other = place == Nowhere ? Nowhere : ThingOn(place);
    if (other != Nowhere && other != thing) {
        if (auto* drivenOut = Draggable(other)) drivenOut->StartDrag();
        places[TaskList[other].TaskName] = 0;
    }
    KeptPlaces::Set(*this, places);
    if (place == Nowhere) return Draggable(thing)->EndDragAndMoveToPosition(nullptr);
    TakeNoInput(thing, place);
    Draggable(thing)->EndDragAndMoveToPosition(TaskList[place].DropZoneGameObjects.Get(),
                                               WhileItLives([this, thing, place] { HasArrived(thing, place); }));
}

void HOStageCorrelate::HasArrived(int thing, int place) {
    if (place == thing) {
        HOManager::TaskFound(*TaskList[thing].DropZoneGameObjects);
        return HOManager::Reveal(TaskList[thing].CorrectGameObjects.Get());
    }
    UpdateInputs();
    HOManager::Reveal(TaskList[place].WrongGameObjects.Get());
}

void HOStageCorrelate::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    for (const HOTaskCorrelate& task : TaskList) {
        if (!taskGameObject || task.DropZoneGameObjects != taskGameObject) continue;
        OnTaskComplete();
        UpdateLockedTaskIndication();
        AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
        CompleteInPanel(task, true);
        break;
    }
    functionEnd();
}

// ---- the panel, and what can be dragged

bool HOStageCorrelate::IsOffered(const HOTaskCorrelate& task) const {
    if (_panelMode == PanelMode::BigTextCounter) return true;
    if (_panelMode == PanelMode::ItemPanel && !task.ItemPanelGameObjects) return true;
    const auto names = _panel->GetAvailableTaskList();
    return std::find(names.begin(), names.end(), task.TaskName) != names.end();
}

// A thing may hang on a place, so its turn comes later.
void HOStageCorrelate::UpdateInputs() {
    const auto isOpen = [this](int i) { return !IsRight(i) && IsOffered(TaskList[i]); };
    for (int i = 0; i < Count(); ++i) HOManager::SetInputGameObject(TaskList[i].DropZoneGameObjects.Get(), isOpen(i));
    for (int i = 0; i < Count(); ++i) HOManager::SetInputGameObject(TaskList[i].DropItemGameObjects.Get(), isOpen(i));
}

// While something lies over the scene, nothing in it can be dragged.
bool HOStageCorrelate::IsInView() {
    return !HOManager::CurrentOpenedNote && !(PlayerInfo::Instance && PlayerInfo::Instance->ActiveZone());
}

void HOStageCorrelate::UpdateLockedTaskIndication() {
    const bool isOpen = IsInView();
    for (int i = 0; i < Count(); ++i) {
        if (IsRight(i)) continue;
        const HOTaskCorrelate& task = TaskList[i];
        HOManager::SetInputGameObject(task.DropItemGameObjects.Get(), isOpen);
        if (_panelMode == PanelMode::BigTextCounter || !_panel->HasTask(task.TaskName)) continue;
        if (isOpen)
            _panel->SetTaskUnlock(task.TaskName);
        else
            _panel->SetTaskLock(task.TaskName, TaskLock::Elsewhere);
    }
}

void HOStageCorrelate::CompleteInPanel(const HOTaskCorrelate& task, bool isWithAnimation) {
    if (_panelMode == PanelMode::BigTextCounter)
        UpdateBigText();
    else if (_panel->HasTask(task.TaskName))
        _panel->CompleteTask(task.TaskName, isWithAnimation);
}

void HOStageCorrelate::UpdateBigText() { _panel.ShowCounts(StageName, CountRight(), Count()); }

HOHint HOStageCorrelate::GetHintInfo() {
    std::vector<SceneObjects> wrong;
    for (int i = 0; i < Count(); ++i)
        if (!IsRight(i) && IsOffered(TaskList[i]))
            wrong.push_back({TaskList[i].DropItemGameObjects, TaskList[i].DropZoneGameObjects});
    return {HOManager::GetOneHintVariant(wrong, true)};
}

REGISTER_RECORD(HOStageCorrelate);
