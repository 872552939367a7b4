#include "hidden_objects/classic/ritual/ho_ritual_stage_1.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "hidden_objects/classic/ritual/ho_controller_custom_ritual.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "hidden_objects/framework/item_click_events.h"
#include "interface/interface_controller.h"
#include "kits/pictures.h"
#include "scenes/actions/executor.h"

#include <algorithm>

namespace HOSystem::HoRitual {

namespace {

constexpr int EnemyHearts = 6;

// What is alight still lies there, and takes its presses: they are no misses.
void LeaveAlight(const SceneObject& thing) {
    if (auto* event = thing.Get<OnHOSpriteFoundClickEvent>()) event->SetClickAvailable(false);
}

}  // namespace

// ---- signs

std::vector<SceneObject*> HoRitualStage1Controller::ThingsOf(const TasksBySymbol& symbol) {
    std::vector<SceneObject*> things;
    for (const HOTask& task : symbol.Tasks)
        for (const auto& thing : task.ListTaskGameObjects)
            if (thing) things.push_back(thing.Get());
    return things;
}

bool HoRitualStage1Controller::IsComplete(const TasksBySymbol& symbol) const {
    const std::vector<SceneObject*> things = ThingsOf(symbol);
    return std::all_of(things.begin(), things.end(), [this](const SceneObject* thing) { return IsFound(*thing); });
}

bool HoRitualStage1Controller::IsWin() const {
    return std::all_of(_tasksBySymbol.begin(), _tasksBySymbol.end(),
                       [this](const TasksBySymbol& symbol) { return IsComplete(symbol); });
}

const HOTask* HoRitualStage1Controller::TaskOf(const SceneObject* thing) const {
    if (!thing || _currentSymbol >= static_cast<int>(_tasksBySymbol.size())) return nullptr;
    for (const HOTask& task : _tasksBySymbol[_currentSymbol].Tasks)
        if (Contains(task.ListTaskGameObjects, *thing)) return &task;
    return nullptr;
}

std::vector<std::string> HoRitualStage1Controller::GetIDListForSaveInBit() const {
    std::vector<std::string> ids;
    for (const TasksBySymbol& symbol : _tasksBySymbol)
        for (const SceneObject* thing : ThingsOf(symbol)) ids.push_back(IdOf(thing->Name()));
    return ids;
}

std::string HoRitualStage1Controller::MissClicksStateKey() const { return _hOController->HOName() + "_misses"; }

// ---- the beginning

void HoRitualStage1Controller::Init(StagedHOController& controller) {
    HOStageBase::Init(controller);
    for (const TasksBySymbol& symbol : _tasksBySymbol)
        for (const SceneObject* thing : ThingsOf(symbol)) ShowLight(*thing, false, false);
    if (_taskPanel) _taskPanel->Conceal();
    for (const auto& hearts : {_playerHealthView, _enemyHealthView})
        if (hearts) hearts->Conceal();
}

void HoRitualStage1Controller::LoadStage() {
    HOStageBase::LoadStage();
    InterfaceController::HidePanelRequest();
    _taskPanel->SetVisible(true);
    _playerHealthView->SetVisible(true);
    _enemyHealthView->SetVisible(true);
    GoToFirstOpenSymbol(false);
    UpdateInputs();
    const int lost = PlayerInfo::IsStory() ? SaverAdapter::GetInt(MissClicksStateKey()) : 0;  // else all begins anew
    _currentHealth = std::max(1, _playerMaxHealth - lost);
    _playerHealthView->SetValue(_currentHealth);
}

void HoRitualStage1Controller::GoToFirstOpenSymbol(bool needAnim) {
    _currentSymbol = 0;
    while (_currentSymbol < static_cast<int>(_tasksBySymbol.size()) && IsComplete(_tasksBySymbol[_currentSymbol]))
        ++_currentSymbol;
    _enemyHealthView->SetValue(EnemyHearts - _currentSymbol);
    if (_currentSymbol == static_cast<int>(_tasksBySymbol.size())) return;
    _taskPanel->SetTasks(_currentSymbol, needAnim);
    for (const HOTask& task : _tasksBySymbol[_currentSymbol].Tasks)
        for (const auto& thing : task.ListTaskGameObjects)
            if (thing && IsFound(*thing)) _taskPanel->CompleteTask(task.TaskName, false);
}

void HoRitualStage1Controller::CompletePreviousTasks(bool isWithChangesInPanel) {
    for (const TasksBySymbol& symbol : _tasksBySymbol)
        for (SceneObject* thing : ThingsOf(symbol)) {
            if (!IsFound(*thing)) continue;
            ShowLight(*thing, !IsComplete(symbol), false);
            if (!IsComplete(symbol)) continue;
            HOManager::SetVisibleGameObject(thing, false);
            HOManager::SetInputGameObject(thing, false);
            if (auto* event = thing->Get<OnHOSpriteFoundClickEvent>()) event->LoadAdditionalHideEffects();
        }
    if (IsWin()) ClearAway();
    HOStageBase::CompletePreviousTasks(isWithChangesInPanel);
}

void HoRitualStage1Controller::ClearAway() const {
    for (const TasksBySymbol& symbol : _tasksBySymbol)
        for (SceneObject* thing : ThingsOf(symbol)) thing->SetActive(false);
    for (const auto& decoy : _misleadingTasks)
        if (decoy) decoy->SetActive(false);
}

void HoRitualStage1Controller::UpdateInputs() {
    for (const TasksBySymbol& symbol : _tasksBySymbol)
        for (SceneObject* thing : ThingsOf(symbol)) {
            HOManager::SetInputGameObject(thing, !IsComplete(symbol));
            if (IsFound(*thing)) LeaveAlight(*thing);
        }
    for (const auto& decoy : _misleadingTasks) HOManager::SetInputGameObject(decoy.Get(), true);
}

void HoRitualStage1Controller::ShowLight(const SceneObject& thing, bool isVisible, bool needAnim) {
    SceneObject* light = HOManager::FindObjectsByName(thing.Name() + "Light");
    if (!light) return;
    HOManager::SetInputGameObject(light, false);  // it lies over the thing
    if (!isVisible) return HOManager::SetVisibleGameObject(light, false);
    HOManager::Reveal(light);
    const Ref<Tintable> picture = OwnPicture(*light);
    if (!picture) return;
    picture->SetColor(picture->GetColor().WithAlpha(needAnim ? 0 : 1));
    if (needAnim) Tween::Fade(picture, 1, 0.2f);
}

// ---- blow and counterblow. A press is reported when its blow has struck, so that none reaches into the next stage.

void HoRitualStage1Controller::TaskFound(SceneObject* taskGameObject, Callback onComplete) {
    const HOTask* task = TaskOf(taskGameObject);
    if (!task || task->TaskName.empty()) {
        // What was meant has just been found, or was a line that is up.
        if (HOMissClickManager::IsSecondPress() || HOMissClickManager::IsTextUp()) return onComplete();
        _hOController->StartRoutine(ReceiveDamage(std::move(onComplete)));
        return;
    }
    if (IsFound(*taskGameObject)) return onComplete();

    SetEventDone(taskGameObject->Name());
    OnTaskComplete();
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    LeaveAlight(*taskGameObject);
    const TasksBySymbol& symbol = _tasksBySymbol[_currentSymbol];
    if (!IsComplete(symbol)) {
        _taskPanel->CompleteTask(task->TaskName, true);
        ShowLight(*taskGameObject, true, true);
        return onComplete();
    }
    for (SceneObject* thing : ThingsOf(symbol)) {
        ShowLight(*thing, false, false);
        HOManager::HideSpriteWithFx(*thing);
        HOManager::SetVisibleGameObject(thing, false);
        HOManager::SetInputGameObject(thing, false);
    }
    if (++_currentSymbol < static_cast<int>(_tasksBySymbol.size())) _taskPanel->SetTasks(_currentSymbol, true);
    _hOController->StartRoutine(AttackEnemy(std::move(onComplete)));
}

Routine HoRitualStage1Controller::AttackEnemy(Callback onComplete) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Executor::Execute(_attackActionList, _hOController->Object());
    _enemyHealthView->Decrease();
    onComplete();
}

// The next try has all hearts again.
Routine HoRitualStage1Controller::ReceiveDamage(Callback onComplete) {
    co_await Executor::Execute(_receiveDamageActionList, _hOController->Object());
    if (_currentHealth < 1) co_return onComplete();  // another blow was the last one
    --_currentHealth;
    _playerHealthView->Decrease();
    SaverAdapter::SetInt(MissClicksStateKey(), _currentHealth > 0 ? _playerMaxHealth - _currentHealth : 0);
    SaverAdapter::Save();
    if (_currentHealth > 0) co_return onComplete();
    if (auto* scene = dynamic_cast<HoControllerCustomRitual*>(_hOController.Get())) scene->OnStageFailed();
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Executor::Execute(_failActionSteps, _hOController->Object());
}

// The next round may begin at once, with the same views.
void HoRitualStage1Controller::WinStage(Callback functionEnd) {
    if (SaverAdapter::HasKey(MissClicksStateKey())) SaverAdapter::DeleteKey(MissClicksStateKey());
    _playerHealthView->SetVisible(false);
    _taskPanel->SetVisible(false);
    ClearAway();
    HOStageBase::WinStage(std::move(functionEnd));
}

HOHint HoRitualStage1Controller::GetHintInfo() {
    std::vector<SceneObjects> left;
    for (SceneObject* thing : IsWin() ? std::vector<SceneObject*>() : ThingsOf(_tasksBySymbol[_currentSymbol]))
        if (!IsFound(*thing)) left.push_back({thing});
    return HOHint::At(HOManager::GetOneHintVariant(left, true));
}

}  // namespace HOSystem::HoRitual

REGISTER_RECORD(HOSystem::HoRitual::HoRitualStage1Controller);
