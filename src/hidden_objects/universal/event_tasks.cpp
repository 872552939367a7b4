#include "hidden_objects/universal/event_tasks.h"

#include "core/localization.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_zone_component.h"
#include "hidden_objects/framework/stage_panel.h"
#include "hidden_objects/pages/ho_pages_base.h"

#include <algorithm>

// ---- a task

bool UniversalHOStageClassicTask::Is(bool (AUniversalHOStageClassicEvent::*done)() const) const {
    const auto isDone = [done](const auto& event) { return (event.Get()->*done)(); };
    return _requiredEventsMode == RequiredEventsModeEnum::OneIsRequired
               ? std::any_of(_requiredEvents.begin(), _requiredEvents.end(), isDone)
               : std::all_of(_requiredEvents.begin(), _requiredEvents.end(), isDone);
}

TaskLock UniversalHOStageClassicTask::Lock(const Events& covers) const {
    TaskLock lock = TaskLock::NotYet;
    for (const auto& event : _requiredEvents) {
        if (event->IsCompleted()) continue;
        if (!event->IsLocked() && !event->IsHidden()) return TaskLock::None;
        const bool isCovered = std::any_of(covers.begin(), covers.end(),
                                           [&](const auto& cover) { return event->IsLockedBy(cover.Get()); });
        if (isCovered)
            lock = TaskLock::Covered;
        else if (!event->IsLocked())
            lock = TaskLock::Elsewhere;
    }
    return lock;
}

int UniversalHOStageClassicTask::CountDone() const {
    return static_cast<int>(std::count_if(_requiredEvents.begin(), _requiredEvents.end(),
                                          [](const auto& event) { return event->IsCompleted(); }));
}

int UniversalHOStageClassicTask::GetUnshownCompletedEffectsRequiredEventsCount() const {
    return static_cast<int>(std::count_if(_requiredEvents.begin(), _requiredEvents.end(),
                                          [](const auto& event) { return !event->IsFullyCompleted(); }));
}

ItemPanelElementInfo UniversalHOStageClassicTaskItemPanelObject::Info(const std::string& taskName, int count) const {
    return {taskName, count, Object(), _counterMode, _fillImage, _fillMode, _isRemoveFromPanelAfterFullFill};
}

// ---- the beginning

EventTasks::Events EventTasks::GetAllEventsList(const Events& additionalEvents, const Tasks& tasks) {
    Events events = additionalEvents;
    for (const auto& task : tasks)
        for (const auto& event : task ? task->RequiredEvents() : Events())
            if (std::find(events.begin(), events.end(), event) == events.end()) events.push_back(event);
    std::erase(events, nullptr);
    return events;
}

// Nothing can be done before it is begun.
void EventTasks::Init(IEventTasksOwner& owner, EventTasksState& state, Events events, const Tasks& tasks) {
    _owner = &owner;
    _state = &state;
    _allEvents = std::move(events);
    _tasks = tasks;
    std::erase(_tasks, nullptr);
    for (const auto& task : _tasks) {
        std::erase(task->_requiredEvents, nullptr);
        task->_completeEffectsList.Prepare();
    }
    for (const auto& event : _allEvents) {
        event->PrepareEffects();
        event->Init();
    }
    for (std::size_t i = 0; i < _allEvents.size(); ++i) {
        AUniversalHOStageClassicEvent& event = *_allEvents[i];
        event.LockLockedEvents();
        event.Lock(&owner);
        if (state.Bools[i]) {
            event.SetCompletedInLoad();
            continue;
        }
        _subscriptions.push_back(event.OnDone.Listen([this, i] { OnDone(i); }));
        _subscriptions.push_back(event.OnFullyComplete.Listen([this] {
            if (IsPlayed()) _owner->OnEventShown();
        }));
    }
    for (const auto& task : _tasks) {
        if (task->ItemPanelGameObject()) task->ItemPanelGameObject()->Object().SetActive(false);
        if (task->IsCompleted()) {
            task->_completeEffectsList.Load();
            continue;
        }
        for (const auto& event : task->RequiredEvents()) {
            _subscriptions.push_back(event->OnComplete.Listen([this, task] { OnComplete(*task); }));
            _subscriptions.push_back(event->OnFullyComplete.Listen([this, task] { OnFullyComplete(*task); }));
        }
    }
}

void EventTasks::Start() {
    if (_tasks.empty()) Report::Error("_tasks is empty!");
    for (const auto& event : _allEvents) event->Unlock(_owner);
}

void EventTasks::EndWhatWasBrokenOff() const {
    for (const auto& event : _allEvents) event->EndWhatWasBrokenOff();
}

EventTasks::Events EventTasks::Wanted() const {
    const auto isIdle = [this](const auto& event) {
        bool isAskedFor = false;
        for (const auto& task : _tasks) {
            const Events& events = task->RequiredEvents();
            if (std::find(events.begin(), events.end(), event) == events.end()) continue;
            if (!task->IsCompleted()) return false;
            isAskedFor = true;
        }
        return isAskedFor && std::none_of(_allEvents.begin(), _allEvents.end(),
                                          [&](const auto& other) { return other->IsLockedBy(event.Get()); });
    };
    Events wanted = _allEvents;
    std::erase_if(wanted, isIdle);
    return wanted;
}

void EventTasks::LockAll() const {
    for (const auto& event : _allEvents) event->Lock(_owner);
}

// ---- events that are done

bool EventTasks::IsPlayed() const {
    if (!_owner->IsPlayed()) Report::Warning("OnSubtaskClick for not current stage!");
    return _owner->IsPlayed();
}

void EventTasks::OnDone(std::size_t event) {
    if (!IsPlayed()) return;
    _state->Bools[event] = true;
    _owner->OnEventDone();
}

// Between the effects of an event and those of its task, or of the win, nothing can be done.
void EventTasks::OnComplete(UniversalHOStageClassicTask& task) {
    if (!IsPlayed()) return;
    const bool isMoreToSee = task.IsCompleted() && !task._completeEffectsList.IsEffectsListEmpty();
    if (isMoreToSee || AreAllCompleted()) task._betweenEffects = InputLock::Get().Take(&task);
}

void EventTasks::OnFullyComplete(UniversalHOStageClassicTask& task) {
    if (!IsPlayed() || !task.IsFullyCompleted()) return;
    task._betweenEffects.Release();
    task._completeEffectsList.Show(HOManager::EffectsHost(task), {}, true, [owner = _owner] { owner->CheckWin(); });
}

bool EventTasks::AreAllCompleted() const {
    return std::all_of(_tasks.begin(), _tasks.end(), [](const auto& task) { return task->IsCompleted(); });
}

bool EventTasks::AreAllFullyCompleted() const {
    return std::all_of(_tasks.begin(), _tasks.end(), [](const auto& task) { return task->IsFullyCompleted(); });
}

// ---- on a panel

// It counts things, wherever those are.
std::vector<HOTask> EventTasks::InPanel(const std::string& prefix, const std::string& textKey) const {
    std::vector<HOTask> names;
    for (const auto& task : _tasks) {
        HOTask& name = names.emplace_back();
        name.TaskName = prefix + task->TaskName();
        name.ListTaskGameObjects.resize(task->RequiredEvents().size());
        name.TaskNameLocalizedString =
            LocalizationController::GetLocalizedString("level_ho_tasks", textKey + task->TaskName());
    }
    return names;
}

void EventTasks::UpdateCounts(const StagePanel& panel, const std::string& prefix) const {
    for (const auto& task : _tasks)
        if (panel->HasTask(prefix + task->TaskName()))
            panel->SetTaskCount(prefix + task->TaskName(), task->GetUnshownCompletedEffectsRequiredEventsCount());
}

void EventTasks::UpdateLocks(const StagePanel& panel, const std::string& prefix) const {
    Events covers = _allEvents;
    for (const auto& task : _tasks)
        for (const auto& event : task->RequiredEvents()) std::erase(covers, event);
    for (const auto& task : _tasks) {
        const std::string name = prefix + task->TaskName();
        if (task->IsCompleted() || !panel->HasTask(name)) continue;
        panel->SetTaskLock(name, task->Lock(covers));
    }
}

// ---- where the player looks

void EventTasks::HideWhatIsElsewhere(const HOControllerBase& scene, const HOPagesBase* pages) const {
    const HOZoneComponent* zone = scene.GetZoneInView();
    const auto isHere = [&](const SceneObjects& object) {
        if (zone) return zone->IsGameObjectsInThisZone(object);
        return !scene.GetTopZoneForGameObject(object) && !(pages && pages->AreOnAnotherPage(object));
    };
    for (const auto& event : _allEvents)
        for (AUniversalHOLockedObject* part : event->GetUniversalHOLockedObjectsForChecking())
            part->SetHiddenState(!isHere({part->Object()}));
}

// ---- hints

namespace {

using Events = EventTasks::Events;

// The things themselves, or the close-ups and notes that hold them.
SceneObjects PlacesOf(const Events& events, const HOControllerBase& scene) {
    SceneObjects places;
    for (const auto& event : events) {
        const SceneObjects things = event->GetRemainingHintGameObjectsForChecking();
        if (const HOZoneComponent* zone = scene.GetTopZoneForGameObject(things))
            places.emplace_back(zone->Object());
        else
            places.insert(places.end(), things.begin(), things.end());
    }
    return places;
}

// What has begun on this page should be ended before anything else.
Events BegunHere(const Events& events, const HOPagesBase& pages) {
    Events begun;
    for (const auto& event : events)
        if (pages.IsCurrentPageHasAnyOfObject(event->GetAllHintGameObjectsForChecking())) begun.push_back(event);
    return begun;
}

// What lies on another one may be active all the same, but can't be pressed.
bool IsOnThisPage(const Events::value_type& event, const HOControllerBase& scene, const HOPagesBase* pages) {
    const HOZoneComponent* zone = scene.GetZoneInView();
    if (zone && zone->IsGameObjectsInThisZone(event->GetRemainingHintGameObjectsForChecking())) return true;
    return !pages || std::ranges::none_of(PlacesOf({event}, scene),
                                          [pages](const auto& place) { return pages->AreOnAnotherPage({place}); });
}

}  // namespace

UniversalHOHintAction HintAtEvents(const Events& events, const HOControllerBase& scene, HOPagesBase* pages,
                                   bool isRandom) {
    Events open = events;
    std::erase_if(open, [](const auto& event) { return !event->IsAvailableForHint(); });
    std::vector<HOHintAction> actions;
    for (const auto& event : open)
        if (IsOnThisPage(event, scene, pages))
            actions.push_back(
                {event->GetRemainingHintGameObjectsForChecking(), event->GetHintAction().GameObjectsForHint});
    auto groups = HOManager::GetListHintGameObjectsForAvailableActionList(actions, scene, pages);
    if (groups.empty() && pages) groups = pages->GetHintPositionsForObjects(PlacesOf(BegunHere(open, *pages), scene));
    if (groups.empty() && pages) groups = pages->GetHintPositionsForObjects(PlacesOf(open, scene));

    const SceneObjects hint = HOManager::GetOneHintVariant(groups, isRandom);
    const bool isSpent = std::any_of(actions.begin(), actions.end(), [&](const HOHintAction& action) {
        return action.ObjectsForShowHintPoint == hint;
    });
    return {hint, isSpent};
}

REGISTER_COMPONENT(UniversalHOStageClassicTask);
REGISTER_COMPONENT(UniversalHOStageClassicTaskItemPanelObject);
