#pragma once

#include "engine/base/list.h"
#include "hidden_objects/classic/ritual/ho_ritual_views.h"
#include "hidden_objects/framework/ho_stage_base.h"
#include "scenes/actions/action_step.h"

namespace HOSystem::HoRitual {

struct TasksBySymbol {
    List<HOTask> Tasks;  // its parts, of one thing each
};
BOOST_DESCRIBE_STRUCT(TasksBySymbol, (), (Tasks))

// A duel. Things make up signs, one after another; each sign that is complete strikes the other side, and each wrong
// thing costs a heart. Without hearts it begins anew.
class HoRitualStage1Controller final : public HOStageBase {
    BOOST_DESCRIBE_CLASS(HoRitualStage1Controller, (HOStageBase), (), (),
                         (_receiveDamageActionList, _attackActionList, _failActionSteps, _playerHealthView,
                          _enemyHealthView, _taskPanel, _tasksBySymbol, _misleadingTasks, _playerMaxHealth))

public:
    void Init(StagedHOController& controller) override;
    void LoadStage() override;
    void CompletePreviousTasks(bool isWithChangesInPanel) override;
    bool IsWin() const override;
    void WinStage(Callback functionEnd) override;

    void TaskFound(SceneObject* taskGameObject, Callback onComplete) override;
    void UpdateInputs() override;
    HOHint GetHintInfo() override;

    int GetTotalValueForCounter() const override { return 1; }
    int GetCurrentValueForCounter() const override { return IsWin(); }
    int GetTotalCorrectClicksCount() const override { return 1; }
    int GetCurrentCorrectClicksCount() const override { return IsWin(); }
    std::vector<std::string> GetIDListForSaveInBit() const override;

private:
    bool IsFound(const SceneObject& thing) const { return IsEventDone(thing.Name()); }
    bool IsComplete(const TasksBySymbol& symbol) const;
    static std::vector<SceneObject*> ThingsOf(const TasksBySymbol& symbol);
    const HOTask* TaskOf(const SceneObject* thing) const;  // if it belongs to the present sign
    void GoToFirstOpenSymbol(bool needAnim);
    void ClearAway() const;  // what the duel was fought with

    Routine ReceiveDamage(Callback onComplete);
    Routine AttackEnemy(Callback onComplete);
    static void ShowLight(const SceneObject& thing, bool isVisible, bool needAnim);
    std::string MissClicksStateKey() const;

    StepList _receiveDamageActionList, _attackActionList, _failActionSteps;
    Ref<HoRitualHealthView> _playerHealthView, _enemyHealthView;
    Ref<HoRitualStage1ItemTaskPanel> _taskPanel;
    List<TasksBySymbol> _tasksBySymbol;
    SceneObjects _misleadingTasks;
    int _playerMaxHealth = 0;

    int _currentHealth = 0, _currentSymbol = 0;
};

}  // namespace HOSystem::HoRitual
