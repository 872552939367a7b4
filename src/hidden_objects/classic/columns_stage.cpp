#include "hidden_objects/classic/columns_stage.h"

#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"

#include <algorithm>

namespace {

constexpr float MOVE_DOWN_DISTANCE = 125, MOVE_DOWN_TIME = 0.5f;

}  // namespace

// ---- what is done

bool ColumnsStage::IsSubtaskDone(const SceneObjects& things) const {
    return std::all_of(things.begin(), things.end(), [this](const auto& thing) { return IsFound(thing); });
}

bool ColumnsStage::IsSearched(int column) const {
    const auto& subtasks = _columns[column].Subtasks;
    return std::all_of(subtasks.begin(), subtasks.end(), [this](const auto& things) { return IsSubtaskDone(things); });
}

bool ColumnsStage::IsWin() const {
    for (int i = 0; i < static_cast<int>(_columns.size()); ++i)
        if (!IsAwake(i) || !IsSearched(i) || !IsFound(_columns[i].Zone)) return false;
    return true;
}

int ColumnsStage::GetCurrentValueForCounter() const {
    int done = 0;
    for (int i = 0; i < static_cast<int>(_columns.size()); ++i) {
        if (!IsAwake(i) || !IsSearched(i)) continue;
        done += IsFound(_columns[i].Zone) ? 2 : !_columns[i].Subtasks.empty();
    }
    return done;
}

bool ColumnsStage::IsItemOpen(int column) const {
    return IsAwake(column) && IsSearched(column) && !IsFound(_columns[column].Zone);
}

// Asked before the beginning, too.
std::vector<std::string> ColumnsStage::GetIDListForSaveInBit() const {
    SceneObjects all;
    const auto add = [&all](const SceneObjects& things) { all.insert(all.end(), things.begin(), things.end()); };
    const std::vector<Column> columns = MakeColumns();
    for (int i = 0; i < static_cast<int>(columns.size()); ++i) {
        add(WhatWakes(i));
        for (const SceneObjects& things : columns[i].Subtasks) add(things);
        all.push_back(columns[i].Zone);
    }
    return IdsWithMarks(all);
}

// ---- the beginning

void ColumnsStage::Init(StagedHOController& controller) {
    MarkedStage::Init(controller);
    _columns = MakeColumns();
    if (_customPanelObject) _customPanelObject->SetActive(false);
    for (const Column& column : _columns) {
        for (const SceneObjects& things : column.Subtasks)
            for (const auto& thing : things) HOManager::SetInputGameObject(thing.Get(), false);
        HOManager::SetInputGameObject(column.Item.Get(), false);
        HOManager::SetInputGameObject(column.Zone.Get(), false);
        HOManager::SetVisibleGameObject(column.Completed.Get(), false);
    }
}

void ColumnsStage::LoadStage() {
    MarkedStage::LoadStage();
    _panel.Show(StagePanel::Kind::Words);
    if (_customPanelObject) _panel.LoadCustom(*_customPanelObject, Labels());
    UpdateInputs();
    UpdateLockedTaskIndication();
}

void ColumnsStage::LoadEffectsOf(const Ref<SceneObject>& object) {
    if (auto* event = object ? object->Get<OnHOSpriteFoundClickEvent>() : nullptr) event->LoadAdditionalHideEffects();
}

void ColumnsStage::ShowDoneTasks(bool isWithChangesInPanel) {
    for (int i = 0; i < static_cast<int>(_columns.size()); ++i) {
        const Column& column = _columns[i];
        for (int subtask = 0; subtask < static_cast<int>(column.Subtasks.size()); ++subtask)
            for (const auto& thing : column.Subtasks[subtask]) {
                if (!thing || !IsFound(thing)) continue;
                HOManager::SetVisibleGameObject(thing.Get(), false);
                LoadEffectsOf(thing);
                ShowFound(i, subtask, isWithChangesInPanel);
            }
        if (IsSearched(i)) SlideDown(column.FindSlot);
        if (!column.Zone || !IsFound(column.Zone)) continue;
        HOManager::SetVisibleGameObject(column.Item.Get(), false);
        if (auto* dragged = column.Item ? column.Item->Get<DraggableObject>() : nullptr) dragged->LoadDropped();
        HOManager::SetVisibleGameObject(column.Zone.Get(), false);
        HOManager::Reveal(column.Completed.Get());
        LoadEffectsOf(column.Zone);
        SlideDown(column.ItemSlot);
    }
}

// ---- finds

void ColumnsStage::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    for (int i = 0; i < static_cast<int>(_columns.size()); ++i) {
        const Column& column = _columns[i];
        for (int subtask = 0; subtask < static_cast<int>(column.Subtasks.size()); ++subtask) {
            if (!taskGameObject || !Contains(column.Subtasks[subtask], *taskGameObject)) continue;
            if (IsFound(taskGameObject)) return functionEnd();
            _hOController->StartRoutine(Find(taskGameObject, i, subtask, std::move(functionEnd)));
            return;
        }
        if (!taskGameObject || column.Zone != taskGameObject) continue;
        if (IsFound(column.Zone)) return functionEnd();
        _hOController->StartRoutine(Give(i, std::move(functionEnd)));
        return;
    }
    WarnOfUnknown(taskGameObject);
    functionEnd();
}

Routine ColumnsStage::Find(Ref<SceneObject> thing, int column, int subtask, Callback functionEnd) {
    SetEventDone(thing->Name());
    OnTaskComplete();
    const bool isSubtaskDone = IsSubtaskDone(_columns[column].Subtasks[subtask]);
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    ShowFound(column, subtask, true);

    const auto hasVanished = std::make_shared<bool>(false);
    HOManager::HideSpriteWithFx(*thing, [hasVanished] { *hasVanished = true; });
    HOManager::SetVisibleGameObject(thing.Get(), false);
    HOManager::SetInputGameObject(thing.Get(), false);
    while (!*hasVanished) co_await NextFrame();
    if (isSubtaskDone) co_await ShowSubtaskDone(column, subtask);
    if (IsSearched(column)) co_await Slide(_columns[column].FindSlot);
    UpdateInputs();
    UpdateLockedTaskIndication();
    functionEnd();
}

Routine ColumnsStage::Give(int column, Callback functionEnd) {
    const Column& done = _columns[column];
    SetEventDone(done.Zone->Name());
    OnTaskComplete();
    HOManager::Reveal(done.Completed.Get());
    HOManager::SetInputGameObject(done.Zone.Get(), false);
    HOManager::SetVisibleGameObject(done.Zone.Get(), false);
    UpdateInputs();
    UpdateLockedTaskIndication();
    co_await Slide(done.ItemSlot);
    functionEnd();
}

void ColumnsStage::SlideDown(const Ref<SceneObject>& slot) {
    if (slot && _slidAway.insert(slot.Get()).second)
        slot->SetLocalPosition(slot->LocalPosition() - Vec3{0, MOVE_DOWN_DISTANCE});
}

Routine ColumnsStage::Slide(Ref<SceneObject> slot) {
    if (!slot || !_slidAway.insert(slot.Get()).second) co_return;
    co_await Tween::MoveLocalY(slot, slot->LocalPosition().y - MOVE_DOWN_DISTANCE, MOVE_DOWN_TIME);
}

// ---- what can be done now

void ColumnsStage::UpdateInputs() {
    for (int i = 0; i < static_cast<int>(_columns.size()); ++i) {
        for (const SceneObjects& things : _columns[i].Subtasks)
            for (const auto& thing : things)
                if (thing) HOManager::SetInputGameObject(thing.Get(), IsAwake(i) && !IsFound(thing));
        HOManager::SetInputGameObject(_columns[i].Item.Get(), IsItemOpen(i));
        HOManager::SetInputGameObject(_columns[i].Zone.Get(), IsItemOpen(i) && MayItemsBeUsed());
    }
    MarkedStage::UpdateInputs();
}

std::vector<HOToDo> ColumnsStage::WhatIsLeft() const {
    std::vector<HOToDo> left;
    for (int i = 0; i < static_cast<int>(_columns.size()); ++i) {
        const Column& column = _columns[i];
        for (int subtask = 0; IsAwake(i) && subtask < static_cast<int>(column.Subtasks.size()); ++subtask)
            for (const auto& thing : column.Subtasks[subtask])
                if (!IsFound(thing)) left.push_back({NameOf(i, subtask), {thing}, {thing}});
        if (IsItemOpen(i)) left.push_back({column.Zone->Name(), {column.Zone}, {column.Item, column.Zone}});
    }
    return left;
}

std::vector<std::string> ColumnsStage::AvailableTasks() const {
    std::vector<std::string> names;
    for (const HOToDo& toDo : WhatIsLeft()) names.push_back(toDo.TaskName);
    return names;
}
