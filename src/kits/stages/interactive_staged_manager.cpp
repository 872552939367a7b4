#include "kits/stages/interactive_staged_manager.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "kits/stages/begins_anew.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"
#include "scenes/location_controller.h"

#include <algorithm>

namespace Interactives {

namespace {

// What events have taken away: a find below a lid that the puzzle has opened, or what the win clears up.
std::vector<Ref<SceneObject>> FindWhatIsGone(const SceneObject& puzzle, const SceneObject* winAction) {
    std::vector<ActionList*> events = puzzle.GetAllInChildren<ActionList>(Search::WithInactive);
    if (auto* win = winAction ? winAction->Get<ActionList>() : nullptr) events.push_back(win);
    std::vector<Ref<SceneObject>> gone;
    for (const ActionList* event : events) {
        const auto isDone = [](const ActionStep& step) {
            return step.Steptype == STEPTYPE::SAVEACTION && step.IsEventDone();
        };
        if (std::ranges::none_of(event->ActionSteps(), isDone)) continue;
        for (const ActionStep& step : event->ActionSteps()) {
            const bool takes = step.Steptype == STEPTYPE::REMOVEFROMLOCATION ||
                               step.Steptype == STEPTYPE::ADDTOINVENTORY ||
                               step.Steptype == STEPTYPE::ADDMULTITOINVENTORY;
            if (takes && step.Obj && !step.Obj->IsActive()) gone.push_back(step.Obj);
        }
    }
    return gone;
}

}  // namespace

// ---- the start

void InteractiveStagedManager::OnEnabled() {
    InteractiveManager::OnEnabled();
    if (_stageControllers.empty())
        for (auto* stage : Object().GetAllInChildren<AMgStageControllerBase>(Search::WithInactive))
            _stageControllers.emplace_back(stage);
    _stages.Init(_stageControllers, _needSaveAllStageStates);
    if (!_stages.Stages().empty()) StartRoutine(Start());
}

Routine InteractiveStagedManager::Start() {
    co_await Until([] { return !LocationController::Current || !LocationController::Current->IsLoading(); });
    if (!TryLoadState()) _stages.SetDefaultState();
    const std::vector<Ref<SceneObject>> gone = FindWhatIsGone(Object(), WinAction());
    const bool isWon = IsInteractiveWon();
    _stages.Show();
    if (isWon) _stages.ShowAsWon();
    for (const auto& thing : gone) thing->SetActive(false);  // the steps that are shown again came before that
    if (!isWon) _stages.Begin();
}

// ---- saving

bool InteractiveStagedManager::TryLoadState() {
    const std::string& name = Object().Name();
    if (!SaverAdapter::HasKey(name) || !(IsSaved() || IsInteractiveWon())) return false;
    if (_stages.SetState(ReadState(SaverAdapter::GetString(name)))) return true;
    Report::Warning("what was saved of " + name + " doesn't fit it; it begins anew");
    return false;
}

void InteractiveStagedManager::SaveStages() {
    if (!IsSaved()) return;
    SaverAdapter::SetString(Object().Name(), WriteState());
    SaverAdapter::Save();
}

bool InteractiveStagedManager::IsSaved() const { return PlayerInfo::IsStory(); }

std::string InteractiveStagedManager::WriteState() const { return ToJson(State()); }

MgStagedState InteractiveStagedManager::ReadState(const std::string& text) const {
    MgStagedState state;
    FromJson(text, state);
    return state;
}

// ---- play

std::vector<SceneObject*> InteractiveStagedManager::GetHintObject() {
    const bool isPlayed = !_stages.Stages().empty() && _stages.Current().IsUnderWay();  // also while a hand is held
    return isPlayed ? _stages.Current().GetHintObject() : std::vector<SceneObject*>();
}

void InteractiveStagedManager::OnDisabled() {
    _stages.BreakOff();
    InteractiveManager::OnDisabled();
}

REGISTER_COMPONENT(InteractiveStagedManager);

}  // namespace Interactives

bool InteractiveWithState::IsSaved() const { return !Object().GetInChildren<IMgBeginsAnew>(Search::WithInactive); }

void InteractiveWithState::OnStagesWon(StageLine&) {
    if (!IsSaved()) SaverAdapter::SetString(Object().Name(), WriteState());  // it stays as it was won
    if (!_winAction) return Report::Error(Object().Path() + " has no win action");
    _winAction->SetActive(true);
    // A plain list waits for somebody to run it.
    if (const auto* list = _winAction->Get<ActionList>(); list && typeid(*list) == typeid(ActionList))
        Executor::Execute(list->ActionSteps(), _winAction);
}

REGISTER_COMPONENT(InteractiveWithState);

// A stage that says itself what its win does is a whole puzzle.
static Component* FindPuzzleOf(Component& stage) {
    if (!dynamic_cast<AMgStageControllerBase*>(&stage)) return nullptr;
    auto* puzzle = stage.Object().Get<InteractiveManager>();
    return puzzle ? puzzle : &stage.Object().AddComponent<InteractiveWithState>();
}
[[maybe_unused]] static const bool s_isShared = TreeBuilder::ShareField("_winAction", FindPuzzleOf);
