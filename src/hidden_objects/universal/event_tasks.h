#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/task_cells.h"
#include "hidden_objects/universal/events/classic_event.h"
#include "hidden_objects/universal/universal_ho_stage.h"

class Fillable;
class HOControllerBase;
class HOPagesBase;
class StagePanel;

// A task's picture for panels of pictures.
class UniversalHOStageClassicTaskItemPanelObject final : public Component {
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicTaskItemPanelObject, (Component), (), (),
                         (_counterMode, _fillImage, _fillMode, _isRemoveFromPanelAfterFullFill))

public:
    ItemPanelElementInfo Info(const std::string& taskName, int count) const;

private:
    ItemPanelElementCounterMode _counterMode = ItemPanelElementCounterMode::StandartText;
    Ref<Fillable> _fillImage;
    FillMode _fillMode = FillMode::Vertical;
    bool _isRemoveFromPanelAfterFullFill = true;
};

// A task that is made of events.
class UniversalHOStageClassicTask final : public Component {
public:
    enum class RequiredEventsModeEnum { AllAreRequired, OneIsRequired };
    BOOST_DESCRIBE_NESTED_ENUM(RequiredEventsModeEnum, AllAreRequired, OneIsRequired)
    using Events = std::vector<Ref<AUniversalHOStageClassicEvent>>;

private:
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicTask, (Component), (), (),
                         (_taskName, _requiredEventsMode, _requiredEvents, _itemPanelObject, _completeEffectsList))

public:
    const std::string& TaskName() const { return _taskName.empty() ? Object().Name() : _taskName; }
    const Events& RequiredEvents() const { return _requiredEvents; }
    UniversalHOStageClassicTaskItemPanelObject* ItemPanelGameObject() const { return _itemPanelObject.Get(); }

    bool IsCompleted() const { return Is(&AUniversalHOStageClassicEvent::IsCompleted); }
    bool IsFullyCompleted() const { return Is(&AUniversalHOStageClassicEvent::IsFullyCompleted); }
    TaskLock Lock(const Events& covers = {}) const;             // other events that may keep it shut: lids, cloths
    int CountDone() const;                                      // of its events
    int GetUnshownCompletedEffectsRequiredEventsCount() const;  // what panels show as left

private:
    friend class EventTasks;
    bool Is(bool (AUniversalHOStageClassicEvent::*done)() const) const;

    std::string _taskName;  // empty: called as its object
    RequiredEventsModeEnum _requiredEventsMode = RequiredEventsModeEnum::AllAreRequired;
    Events _requiredEvents;
    Ref<UniversalHOStageClassicTaskItemPanelObject> _itemPanelObject;
    AdditionalHideEffectsList _completeEffectsList;
    InputLock::Token _betweenEffects;  // those of its last event and its own
};

// Which events are done, in the order in which they are listed.
struct EventTasksState : IHoStageState {
    List<bool> Bools;
};
BOOST_DESCRIBE_STRUCT(EventTasksState, (), (Bools))

// Whose tasks they are: a stage, or one of several parts of it.
class IEventTasksOwner {
public:
    virtual bool IsPlayed() const = 0;
    virtual void OnEventDone() = 0;   // its state has changed
    virtual void OnEventShown() = 0;  // and the panel may tell
    virtual void CheckWin() = 0;      // a task and all that it showed is over

protected:
    ~IEventTasksOwner() = default;
};

// Tasks that are played together. An event is saved at once, but counts only when all that it shows is over.
class EventTasks {
public:
    using Events = UniversalHOStageClassicTask::Events;
    using Tasks = std::vector<Ref<UniversalHOStageClassicTask>>;

    // Their order is that in the save: events that belong to no task come first.
    static Events GetAllEventsList(const Events& additionalEvents, const Tasks& tasks);

    void Init(IEventTasksOwner& owner, EventTasksState& state, Events events, const Tasks& tasks);
    void Start();
    void EndWhatWasBrokenOff() const;  // the last thing that a start does, for it can be the win
    void LockAll() const;

    const Tasks& All() const { return _tasks; }
    const Events& AllEvents() const { return _allEvents; }
    Events Wanted() const;  // all but those that a done task could do without, and that cover nothing

    bool AreAllCompleted() const;
    bool AreAllFullyCompleted() const;

    // On a panel of names or pictures. A prefix tells them apart from those of others.
    std::vector<HOTask> InPanel(const std::string& prefix, const std::string& textKey) const;
    void UpdateCounts(const StagePanel& panel, const std::string& prefix = "") const;
    void UpdateLocks(const StagePanel& panel, const std::string& prefix = "") const;

    // Only what lies where the player looks can be pressed.
    void HideWhatIsElsewhere(const HOControllerBase& scene, const HOPagesBase* pages) const;

private:
    void OnDone(std::size_t event);
    void OnComplete(UniversalHOStageClassicTask& task);
    void OnFullyComplete(UniversalHOStageClassicTask& task);
    bool IsPlayed() const;

    IEventTasksOwner* _owner = nullptr;
    EventTasksState* _state = nullptr;
    Events _allEvents;
    Tasks _tasks;
    List<Subscription> _subscriptions;
};

// Where a hint can lead that asks for one of these events.
UniversalHOHintAction HintAtEvents(const UniversalHOStageClassicTask::Events& events, const HOControllerBase& scene,
                                   HOPagesBase* pages, bool isRandom);
