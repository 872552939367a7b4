#include "hidden_objects/framework/drop_stage.h"

#include "core/sound/audio_system.h"
#include "engine/animation/tintable.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "kits/acting.h"

#include <algorithm>

bool DropStage::IsWin() const {
    return std::all_of(_drops.begin(), _drops.end(), [this](const Drop& drop) { return IsDone(drop); });
}

int DropStage::GetTotalValueForCounter() const {
    int total = 0;
    for (const Drop& drop : _drops) total += drop.Find ? 2 : 1;
    return total;
}

int DropStage::GetCurrentValueForCounter() const {
    int done = 0;
    for (const Drop& drop : _drops) done += (drop.Find && IsFound(drop)) + IsDone(drop);
    return done;
}

std::vector<std::string> DropStage::GetIDListForSaveInBit() const {
    SceneObjects things;
    for (const Drop& drop : _drops) things.insert(things.end(), {drop.Find, drop.Zone});
    return IdsWithMarks(things);
}

// ---- the beginning

void DropStage::Init(StagedHOController& controller) {
    MarkedStage::Init(controller);
    _drops = Drops();
    NameTasks(_drops, &Drop::TaskName);
    for (Drop& drop : _drops) {
        if (const auto* picture = drop.Picture ? drop.Picture->Get<Tintable>() : nullptr)
            drop.PictureAlpha = picture->GetColor().a;
        if (HowTasksAreShown() == Shown::Pictures) PutAway(drop.Picture);  // until the panel takes it
        if (!drop.Zone || !drop.Item)
            Report::Error(controller.Object().Path() + ": the task '" + drop.TaskName +
                          "' lacks its thing or its place");
        for (const auto& object : {drop.Find, drop.Item, drop.Zone}) HOManager::SetInputGameObject(object.Get(), false);
        for (const auto& object : {drop.Light, drop.Completed}) HOManager::SetVisibleGameObject(object.Get(), false);
        HOManager::SetInputGameObject(drop.Light.Get(), false);  // it lies over the thing
    }
}

void DropStage::LoadPanel(const ItemPanelSettings& settings) {
    if (HowTasksAreShown() == Shown::Count) return ShowCount();
    std::vector<ItemPanelElementInfo> tasks;
    for (const Drop& drop : _drops) tasks.push_back({drop.TaskName, 1, drop.Picture});
    _panel.LoadTasks(HowTasksAreShown() == Shown::Names ? StagePanel::Kind::Words : StagePanel::Kind::Pictures, tasks,
                     settings);
}

void DropStage::LoadSmallPanel(int cells) {
    _panel.Show(HowTasksAreShown() == Shown::Pictures ? StagePanel::Kind::Pictures : StagePanel::Kind::Words);
    _panel.SetCellsInView(cells);
    LoadPanel();
    UpdateLockedTaskIndication();
    UpdateInputs();
}

void DropStage::ShowDoneTasks(bool isWithChangesInPanel) {
    const auto vanish = [this](const Ref<SceneObject>& object) {
        if (!object) return;
        Hide(*object);
        HOManager::SetInputGameObject(object.Get(), false);
        if (auto* dragged = object->Get<DraggableObject>()) dragged->LoadDropped();
        if (auto* event = object->Get<OnHOSpriteFoundClickEvent>()) event->LoadAdditionalHideEffects();
    };
    for (const Drop& drop : _drops) {
        if (drop.Find && IsFound(drop)) {
            vanish(drop.Find);
            HOManager::Reveal(drop.Light.Get());
        }
        if (drop.Find && !IsDone(drop)) HOManager::SetVisibleGameObject(drop.Zone.Get(), true);
        if (!drop.Zone || !IsDone(drop)) continue;
        vanish(drop.Zone);
        vanish(drop.Item);
        HOManager::Reveal(drop.Completed.Get());
        if (isWithChangesInPanel) CompleteInPanel(drop, false);
    }
}

std::vector<HOToDo> DropStage::WhatIsLeft() const {
    std::vector<HOToDo> left;
    for (const Drop& drop : _drops) {
        if (IsDone(drop)) continue;
        if (!IsFound(drop)) {
            left.push_back({drop.TaskName, {drop.Find}, {drop.Find}});
            continue;
        }
        HOToDo& toDo = left.emplace_back(HOToDo{drop.TaskName, WhereToLook(drop), {drop.Item, drop.Zone}});
        if (!DoPadlocksHold()) toDo.Place = {drop.Zone};
    }
    return left;
}

// What lies on the panel is always at hand.
SceneObjects DropStage::WhereToLook(const Drop& drop) const {
    SceneObjects both{drop.Item, drop.Zone};
    std::erase_if(both, [&](const auto& object) { return object == drop.Picture; });
    return WhereTheyLie(both);
}

// ---- a thing was found, or has reached its place

void DropStage::TaskFound(SceneObject* taskGameObject, Callback functionEnd) {
    for (const Drop& drop : _drops) {
        if (!taskGameObject || (drop.Find != taskGameObject && drop.Zone != taskGameObject)) continue;
        const bool isFind = drop.Find == taskGameObject;
        if (isFind ? IsFound(drop) : IsDone(drop)) return functionEnd();
        SetEventDone(taskGameObject->Name());
        OnTaskComplete();
        HOManager::SetInputGameObject(taskGameObject, false);
        _hOController->StartRoutine(isFind ? FlyToPanel(drop, std::move(functionEnd))
                                           : SettleDown(drop, std::move(functionEnd)));
        return;
    }
    WarnOfUnknown(taskGameObject);
    functionEnd();
}

Routine DropStage::FlyToPanel(const Drop& drop, Callback functionEnd) {
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    const auto hasArrived = std::make_shared<bool>(false);
    HOManager::HideFlightToPanel(*drop.Find, _panel->GetTaskPositionInPanel(drop.TaskName),
                                 [hasArrived] { *hasArrived = true; });
    Hide(*drop.Find);
    UpdateInputOfPlace(drop);  // a quick hand needn't wait for it
    UpdateInputOfThings(drop);
    while (!*hasArrived) co_await NextFrame();
    HOManager::Reveal(drop.Light.Get());
    UpdateInputs();
    UpdateLockedTaskIndication();
    functionEnd();
}

Routine DropStage::SettleDown(const Drop& drop, Callback functionEnd) {
    HOManager::Reveal(drop.Completed.Get());
    UpdateLockedTaskIndication();
    if (PauseAfterDrop() > 0) {
        const InputLock::Token lock = InputLock::Get().Take(this);
        co_await Seconds(PauseAfterDrop());
    }
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    HOManager::HideSpriteWithFx(*drop.Zone, std::move(functionEnd));
    Hide(*drop.Zone);
    CompleteInPanel(drop, true);
}

// What hangs on it may still have its turn.
void DropStage::Hide(SceneObject& object) const {
    HOManager::SetVisibleGameObjectWithoutChild(object, false);
    for (SceneObject* child : object.Children())
        if (!IsLeftToDo(*child)) Hide(*child);
}

bool DropStage::IsLeftToDo(const SceneObject& object) const {
    return std::ranges::any_of(_drops, [&](const Drop& drop) {
        return !IsDone(drop) && (drop.Item == &object || drop.Zone == &object || drop.Find == &object);
    });
}

// ---- the panel, and what can be dragged

std::vector<std::string> DropStage::AvailableTasks() const {
    std::vector<std::string> names = MarkedStage::AvailableTasks();
    for (const Drop& drop : _drops)  // what the panel has no picture of is there all the time
        if (HowTasksAreShown() == Shown::Count || (HowTasksAreShown() == Shown::Pictures && !drop.Picture))
            names.push_back(drop.TaskName);
    return names;
}

// A thing may hang on another's place, so its turn comes later.
void DropStage::UpdateInputs() {
    for (const Drop& drop : _drops) UpdateInputOfPlace(drop);
    for (const Drop& drop : _drops) {
        UpdateInputOfThings(drop);
        ShowWhetherFound(drop);
    }
    MarkedStage::UpdateInputs();
}

bool DropStage::IsOpen(const Drop& drop) const {
    const auto* place = drop.Zone ? drop.Zone->Get<OnHOSpriteFoundClickEvent>() : nullptr;
    const bool isUnderWay = place && place->IsBeingFound();
    return Has(AvailableTasks(), drop.TaskName) && !IsDone(drop) && !isUnderWay;
}

void DropStage::UpdateInputOfPlace(const Drop& drop) const {
    HOManager::SetInputGameObject(drop.Zone.Get(), IsOpen(drop) && IsFound(drop));
}

void DropStage::UpdateInputOfThings(const Drop& drop) const {
    HOManager::SetInputGameObject(drop.Find.Get(), IsOpen(drop) && !IsFound(drop));
    const bool isHeld = DoPadlocksHold() && !CanBeDoneNow(drop.TaskName);
    HOManager::SetInputGameObject(drop.Item.Get(), IsOpen(drop) && IsFound(drop) && !isHeld);
}

// On the panel, what is still missing is pale.
void DropStage::ShowWhetherFound(const Drop& drop) const {
    constexpr float Pale = 0.5f;
    auto* picture = drop.Find && drop.Picture ? drop.Picture->Get<Tintable>() : nullptr;
    if (!picture) return;
    Color color = picture->GetColor();
    color.a = drop.PictureAlpha * (IsFound(drop) ? 1 : Pale);
    picture->SetColor(color);
}

void DropStage::UpdateLockedTaskIndication() {
    MarkedStage::UpdateLockedTaskIndication();
    UpdateInputs();
}

void DropStage::SetTaskLocked(const std::string& taskName, TaskLock lock) {
    if (HowTasksAreShown() != Shown::Count) MarkedStage::SetTaskLocked(taskName, lock);
}

void DropStage::CompleteInPanel(const Drop& drop, bool isWithAnimation) {
    if (HowTasksAreShown() == Shown::Count)
        ShowCount();
    else if (_panel->HasTask(drop.TaskName))
        _panel->CompleteTask(drop.TaskName, isWithAnimation);
}

void DropStage::ShowCount() { _panel.ShowCounts(StageName, GetCurrentValueForCounter(), GetTotalValueForCounter()); }
