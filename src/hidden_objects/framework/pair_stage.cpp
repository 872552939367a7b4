#include "hidden_objects/framework/pair_stage.h"

#include "core/sound/audio_system.h"
#include "engine/animation/tintable.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "kits/drag_presses_both.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

#include <algorithm>

// ---- pairs

Routine HOPairTask::ShowCompletedTask() const {
    for (const auto& effect : CompletedTaskEffects) {
        if (!effect) continue;
        const auto hasEnded = std::make_shared<bool>(false);
        effect->ShowEffect({}, [hasEnded] { *hasEnded = true; });
        while (!*hasEnded) co_await NextFrame();
    }
}

void HOPairTask::LoadCompletedTask() const {
    for (const auto& effect : CompletedTaskEffects)
        if (effect) effect->SetLastState();
    for (const auto& object : Both())
        if (auto* event = object ? object->Get<OnHOSpriteFoundClickEvent>() : nullptr)
            event->LoadAdditionalHideEffects();
}

const HOPairTask* PairStage::PairOf(const SceneObject* object) const {
    const auto pair = std::find_if(PairTaskList.begin(), PairTaskList.end(),
                                   [object](const HOPairTask& one) { return one.Has(object); });
    return pair == PairTaskList.end() ? nullptr : &*pair;
}

int PairStage::CountDone() const {
    return static_cast<int>(std::count_if(PairTaskList.begin(), PairTaskList.end(),
                                          [this](const HOPairTask& pair) { return IsDone(pair); }));
}

std::vector<std::string> PairStage::GetIDListForSaveInBit() const {
    std::vector<std::string> ids;
    for (const HOPairTask& pair : PairTaskList) ids.push_back(IdOf(pair.Name));
    const std::vector<std::string> marks = MarkedStage::GetIDListForSaveInBit();
    ids.insert(ids.end(), marks.begin(), marks.end());
    return ids;
}

// ---- the beginning

void PairStage::Init(StagedHOController& controller) {
    MarkedStage::Init(controller);
    NameTasks(PairTaskList, &HOPairTask::Name);
    for (const HOPairTask& pair : PairTaskList) {
        for (const auto& object : pair.Both()) {
            SetInput(object.Get(), false);
            if (object) DragPressesBoth::Tell(*object, [this] { return Picked(); });
        }
        for (const auto& [light, name] : {std::pair{&pair.Light1, "Light1"}, {&pair.Light2, "Light2"}})
            if (!*light && _selectionMode == SelectionMode::ChangeLight)
                Report::Warning(std::string(name) + " object not setted in task '" + pair.Name + "'!");
        for (const auto& lamp : {pair.Light1, pair.Light2}) {
            SetLight(lamp, false);
            HOManager::SetInputGameObject(lamp.Get(), false);  // it may lie over the thing
            if (lamp) lamp->SetActive(true);
        }
    }
}

void PairStage::PutLightsOut() {
    const HOPairTask* picked = Picked() && _selectionMode == SelectionMode::PlaySteps ? PairOf(Picked()) : nullptr;
    if (picked)
        Executor::Load(picked->Object1 == Picked() ? picked->CloseActionSteps1 : picked->CloseActionSteps2, Picked());
    _selectedSprite = nullptr;
    for (const HOPairTask& pair : PairTaskList)
        for (const auto& lamp : {pair.Light1, pair.Light2}) SetLight(lamp, IsDone(pair) && IsLitWhenFound());
}

void PairStage::SetLight(const Ref<SceneObject>& lamp, bool isPicked) const {
    auto* picture = lamp ? lamp->Get<Tintable>() : nullptr;
    if (picture) picture->SetColor(picture->GetColor().WithAlpha(LightWhen(isPicked)));
}

void PairStage::ShowDoneTasks(bool isWithChangesInPanel) {
    for (const HOPairTask& pair : PairTaskList) {
        if (!IsDone(pair)) continue;
        for (const auto& object : pair.Both()) HOManager::SetVisibleGameObject(object.Get(), false);
        for (const auto& lamp : {pair.Light1, pair.Light2}) SetLight(lamp, IsLitWhenFound());
        if (_selectionMode == SelectionMode::PlaySteps) {
            (_isNotPlayStepsAfterSuccessFind ? pair.OpenActionSteps1 : pair.CloseActionSteps1).Show();
            (_isNotPlayStepsAfterSuccessFind ? pair.OpenActionSteps2 : pair.CloseActionSteps2).Show();
        }
        pair.LoadCompletedTask();
        if (isWithChangesInPanel) ShowInPanel(pair, false);
    }
}

std::vector<HOToDo> PairStage::WhatIsLeft() const {
    std::vector<HOToDo> left;
    for (const HOPairTask& pair : PairTaskList)
        if (!IsDone(pair)) left.push_back({pair.Name, WhereTheyLie(pair.Both()), pair.Both()});
    return left;
}

std::vector<std::string> PairStage::AvailableTasks() const {
    std::vector<std::string> all;
    for (const HOPairTask& pair : PairTaskList) all.push_back(pair.Name);
    return all;
}

void PairStage::UpdateInputs() {
    const std::vector<std::string> available = AvailableTasks();
    for (const HOPairTask& pair : PairTaskList)
        for (const auto& object : pair.Both()) SetInput(object.Get(), !IsDone(pair) && Has(available, pair.Name));
    MarkedStage::UpdateInputs();
}

// ---- one thing after the other

void PairStage::TaskFound(SceneObject* sprite, Callback functionEnd) {
    const HOPairTask* pair = PairOf(sprite);
    if (!pair) Report::Warning("something was found that stage '" + StageName + "' doesn't look for");
    if (!pair || IsDone(*pair)) return functionEnd();
    const bool isSecond = Picked() && Picked() != sprite && pair->Has(Picked());
    if (isSecond) SetEventDone(pair->Name);
    _hOController->StartRoutine(Press(sprite, std::move(functionEnd)));
}

Routine PairStage::Press(Ref<SceneObject> object, Callback functionEnd) {
    InputLock::Token lock = InputLock::Get().Take(this);
    const Ref<SceneObject> first = std::exchange(_selectedSprite, object);
    if (!first || first == object) {
        if (first) _selectedSprite = nullptr;
        auto* picture = first && object ? object->Get<Tintable>() : nullptr;
        if (picture) picture->SetColor({1, 1, 1, 1});  // its steps may have painted it
        co_await ShowPicked(object, !first);
    } else {
        const HOPairTask& pair = *PairOf(object.Get());
        _selectedSprite = nullptr;
        co_await ShowPicked(object, true);
        const float pause =
            _selectionMode == SelectionMode::ChangeLight ? PauseBeforeLettingGo(pair.Has(first.Get())) : 0;
        if (pause > 0) co_await Seconds(pause);
        if (pair.Has(first.Get())) {
            co_await Part(pair);
            lock.Release();
            const RoutineHandle effects = _hOController->StartRoutine(pair.ShowCompletedTask());
            if (WaitsForEffects()) co_await effects;
        } else {
            if (_selectionMode == SelectionMode::ChangeLight) PlayIfSet(_wrongPairSound);
            co_await LetGo(first, object, false);
        }
    }
    lock.Release();
    functionEnd();
}

// What is seen of a pick, and of its end.
Routine PairStage::ShowPicked(Ref<SceneObject> object, bool isPicked) {
    const HOPairTask* pair = PairOf(object.Get());
    if (!pair) co_return;
    const bool isFirst = pair->Object1 == object;
    if (_selectionMode == SelectionMode::PlaySteps) {
        const StepList& open = isFirst ? pair->OpenActionSteps1 : pair->OpenActionSteps2;
        const StepList& close = isFirst ? pair->CloseActionSteps1 : pair->CloseActionSteps2;
        co_await Executor::Execute(isPicked ? open : close, object);
        co_return;
    }
    PlayIfSet(isPicked ? _showLightSound : _hideLightSound);
    const Ref<SceneObject>& lamp = isFirst ? pair->Light1 : pair->Light2;
    const Ref<Tintable> light = lamp ? lamp->Get<Tintable>() : nullptr;
    if (light) co_await Tween::Fade(light, LightWhen(isPicked), animLightTime);
}

Routine PairStage::LetGo(Ref<SceneObject> first, Ref<SceneObject> second, bool areLit) {
    const RoutineHandle other = _hOController->StartRoutine(ShowPicked(second, areLit));
    if (_selectionMode == SelectionMode::PlaySteps && IsOneLetGoAfterTheOther()) co_await other;
    co_await ShowPicked(first, areLit);
    co_await other;
}

Routine PairStage::Part(const HOPairTask& pair) {
    if (_selectionMode == SelectionMode::ChangeLight) {
        PlayIfSet(_correctPairSound);
        co_await LetGo(pair.Object1, pair.Object2, IsLitWhenFound());
        LeaveTogether(pair);
    } else if (IsOneLetGoAfterTheOther()) {
        if (!_isNotPlayStepsAfterSuccessFind) co_await LetGo(pair.Object2, pair.Object1, false);
        LeaveTogether(pair);
    } else {
        LeaveTogether(pair);
        if (!_isNotPlayStepsAfterSuccessFind) {
            co_await Seconds(0.3f);
            co_await LetGo(pair.Object1, pair.Object2, false);
        }
    }
    ShowInPanel(pair, true);
}

void PairStage::LeaveTogether(const HOPairTask& pair) {
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    for (const auto& object : pair.Both())
        if (object) Vanish(*object);
    OnTaskComplete();
}

void PairStage::Vanish(SceneObject& object) {
    HOManager::HideSpriteWithFx(object);
    HOManager::SetVisibleGameObject(&object, false);
    SetInput(&object, false);
}

void PairStage::WinStage(Callback functionEnd) {
    UpdateInputs();
    MarkedStage::WinStage(std::move(functionEnd));
}

// ---- hints

HOHint PairStage::GetHintInfo() {
    const HOPairTask* pair = PairOf(Picked());
    if (!pair) return MarkedStage::GetHintInfo();
    const Ref<SceneObject>& other = pair->Object1 == Picked() ? pair->Object2 : pair->Object1;
    if (!other || HOManager::IsGameObjectLockedByMarks(*other, MarkList, *this)) return MarkedStage::GetHintInfo();
    const auto ways = HOManager::GetListHintGameObjectsForAvailableActionList({{{other}, {other}}}, *_hOController,
                                                                              PageComponent.Get());
    return ways.empty() ? MarkedStage::GetHintInfo() : HOHint::At(ways.front());
}
