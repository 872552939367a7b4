#include "hidden_objects/classic/ho_stage_swap.h"

#include "core/localization.h"
#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "hidden_objects/classic/kept_places.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/one_place_each.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "kits/drag_presses_both.h"
#include "kits/raised.h"
#include "kits/sounds.h"
#include "scenes/actions/on_click_event.h"

#include <algorithm>
#include <set>

// ---- who stands where

// A saved order in which two share a place couldn't be put right any more: then all begin where they did at first.
int HOStageSwap::PlaceOf(int thing) const {
    std::set<int> taken;
    for (const HOTaskSwap& task : TaskList) taken.insert(KeptPlaces::Get(*this, task.TaskName));
    const bool isSaved = static_cast<int>(taken.size()) == Count() && !taken.contains(0) && *taken.rbegin() == Count();
    return isSaved ? KeptPlaces::Get(*this, TaskList[thing].TaskName) - 1 : _firstPlaces[thing];
}

int HOStageSwap::CountRight() const {
    int right = 0;
    for (int i = 0; i < Count(); ++i) right += IsRight(i);
    return right;
}

std::vector<std::string> HOStageSwap::GetIDListForSaveInBit() const {
    std::vector<std::string> ids;
    for (const HOTaskSwap& task : TaskList)
        for (const std::string& event : KeptPlaces::EventsOf(task.TaskName)) ids.push_back(IdOf(event));
    return ids;
}

// ---- the beginning

void HOStageSwap::Show(const Ref<SceneObject>& object, bool isVisible) {
    if (isVisible) return HOManager::Reveal(object.Get());
    HOManager::SetVisibleGameObject(object.Get(), false);
}

void HOStageSwap::Init(StagedHOController& controller) {
    HOStageBase::Init(controller);
    _panel.Init(controller, _renamedPanelTitleKey);
    NameTasks(TaskList, &HOTaskSwap::TaskName);
    const std::string name = controller.Object().Path() + ", " + StageName;
    std::erase_if(TaskList, [&](const HOTaskSwap& task) {
        const bool canBePressed = task.TaskGameObject && task.TaskGameObject->Get<OnClickExecuteBoundEvent>();
        if (!canBePressed) Report::Error(name + ": '" + task.TaskName + "' has nothing that can be pressed");
        return !canBePressed;
    });
    for (int i = 0; i < Count(); ++i) {
        const HOTaskSwap& task = TaskList[i];
        for (const auto& mark : {task.SelectGameObject, task.CorrectGameObject, task.WrongGameObject}) {
            Show(mark, false);
            if (mark) CanvasGroup::Of(*mark).SetBlocksRaycasts(false);  // it may lie over the thing
        }
        HOManager::SetInputGameObject(task.TaskGameObject.Get(), false);
        _places.push_back(task.TaskGameObject->Position());
        _firstPlaces.push_back(task.DefaultPositionID - 1);
        auto& press = task.TaskGameObject->Need<OnClickExecuteBoundEvent>();
        _presses.push_back(press.ExecutedBoundEvent.Listen([this, i] { Press(i); }));
        DragPressesBoth::Tell(*task.TaskGameObject,
                              [this] { return _picked == -1 ? nullptr : TaskList[_picked].TaskGameObject.Get(); });
    }
    _firstPlaces = OnePlaceEach(_firstPlaces, name);
}

void HOStageSwap::LoadStage() {
    HOStageBase::LoadStage();
    _panel.Show(StagePanel::Kind::Words);
    _panel.ShowText(LocalizationController::GetLocalizedString("level_ho_tasks",
                                                               "tsk_" + _hOController->HOName() + "_" + StageName));
    UpdateInputs();
}

void HOStageSwap::CompletePreviousTasks(bool isWithChangesInPanel) {
    for (int i = 0; i < Count(); ++i) {
        TaskList[i].TaskGameObject->SetPosition(_places[PlaceOf(i)]);
        if (PlaceOf(i) != _firstPlaces[i]) TaskList[i].TaskGameObject->SetActive(true);  // whatever it waited for
        ShowWhetherRight(i);
    }
    HOStageBase::CompletePreviousTasks(isWithChangesInPanel);
}

void HOStageSwap::UpdateInputs() {
    for (int i = 0; i < Count(); ++i) HOManager::SetInputGameObject(TaskList[i].TaskGameObject.Get(), !IsRight(i));
}

bool HOStageSwap::ShowWhetherRight(int thing) {
    const bool isRight = IsRight(thing);
    Show(TaskList[thing].CorrectGameObject, isRight);
    Show(TaskList[PlaceOf(thing)].WrongGameObject, !isRight);
    if (isRight) HOManager::SetInputGameObject(TaskList[thing].TaskGameObject.Get(), false);
    return isRight;
}

// ---- two trade places

void HOStageSwap::Press(int thing) {
    const int other = _picked;
    if (other != -1) Show(TaskList[PlaceOf(other)].SelectGameObject, false);
    _picked = other == -1 ? thing : -1;
    if (other == -1)
        Show(TaskList[PlaceOf(thing)].SelectGameObject, true);
    else if (other != thing)
        _hOController->StartRoutine(Trade(other, thing));
}

Routine HOStageSwap::Trade(int first, int second) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    const int from = PlaceOf(first), to = PlaceOf(second);
    std::map<std::string, int> places;
    for (int i = 0; i < Count(); ++i) places[TaskList[i].TaskName] = PlaceOf(i) + 1;
    std::swap(places[TaskList[first].TaskName], places[TaskList[second].TaskName]);
    KeptPlaces::Set(*this, places);
    for (const int place : {from, to}) Show(TaskList[place].WrongGameObject, false);

    RaiseAmong(*TaskList[first].TaskGameObject, [this](const SceneObject& other) {
        return std::ranges::any_of(TaskList, [&](const auto& task) { return task.TaskGameObject == &other; });
    });
    Tween::Move(TaskList[first].TaskGameObject, _places[to], _animationTime);
    co_await Tween::Move(TaskList[second].TaskGameObject, _places[from], _animationTime);

    bool isAnyRight = false;
    for (const int thing : {first, second}) {
        if (!ShowWhetherRight(thing)) continue;
        isAnyRight = true;
        OnTaskComplete();
        AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    }
    if (isAnyRight) HOManager::TaskFound(*TaskList[first].TaskGameObject);
}

// ---- hints

HOHint HOStageSwap::GetHintInfo() {
    const auto standsOn = [this](int place) {
        int thing = 0;
        while (PlaceOf(thing) != place) ++thing;
        return TaskList[thing].TaskGameObject;
    };
    if (_picked != -1) return {{standsOn(_picked)}};
    std::vector<SceneObjects> wrong;
    for (int i = 0; i < Count(); ++i)
        if (!IsRight(i)) wrong.push_back({TaskList[i].TaskGameObject, standsOn(i)});
    return {HOManager::GetOneHintVariant(wrong, true)};
}

REGISTER_RECORD(HOStageSwap);
