#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "scenes/actions/action_step.h"

class AdditionalHideEffectBase;
class CanvasGroup;
class Text;

enum class HOPanelTaskCounterMode { OFF, ONESTAGE, ALLSTAGES };

// How much of the scene that is played now is done. Stages say what counts, widgets show it.
class HOPanelTaskCounterManager {
public:
    static inline Event<bool> OnInitCounter;        // whether it can be seen
    static inline Event<int, int> OnUpdateCounter;  // so many of so many

    static void InitCounter(HOPanelTaskCounterMode mode);
    static void UpdateCounter();
    static void TellAgain();  // for widgets that come later

private:
    static inline HOPanelTaskCounterMode s_mode = HOPanelTaskCounterMode::OFF;
    static inline int s_totalCount = 0;
};

class HOPanelTaskCounterController final : public Component {
    BOOST_DESCRIBE_CLASS(HOPanelTaskCounterController, (Component), (), (), (_counterTextObject))

public:
    void InitCounter(bool isVisible);
    void UpdateCounter(int currentCount, int totalCount);

protected:
    void OnCreated() override;

private:
    Ref<CanvasGroup> _canvasGroup;
    Ref<Text> _counterTextObject;
};

struct ActionsByCounter {
    int Count = -1;
    StepList ActionSteps;
};
BOOST_DESCRIBE_STRUCT(ActionsByCounter, (), (Count, ActionSteps))

// Counts, and does something at certain counts. The count isn't saved: what counted is shown again when the
// scene loads, and counts anew.
class HOActionsByCounter final : public Component {
    BOOST_DESCRIBE_CLASS(HOActionsByCounter, (Component), (), (), (_count, _actionsByCounter))

public:
    void IncrementCount(std::function<void()> functionEnd);  // runs the first list for the new count
    void IncrementCountInLoad();                             // shows what all of them leave

private:
    int _count = 0;
    List<ActionsByCounter> _actionsByCounter;
};

// The base of those that take each sender only once, so that what was played and is shown again later
// doesn't count twice.
class CountedOnce : public Component {
protected:
    bool IsNew(const void* sender);

private:
    List<const void*> _sendersList;
};

// Lights up a row of objects up to its value.
class HOProgressBarController final : public CountedOnce {
    BOOST_DESCRIBE_CLASS(HOProgressBarController, (Component), (ProgressBarIndicators, Value), (), ())

public:
    List<Ref<SceneObject>> ProgressBarIndicators;
    int Value = 0;

    void IncrementValue(const void* sender) { SetValue(sender, Value + 1); }
    void DecrementValue(const void* sender) { SetValue(sender, Value - 1); }
    void SetValue(const void* sender, int newValue);

protected:
    void OnStarted() override { UpdateIndicators(); }

private:
    void UpdateIndicators();
};

// A text with a count behind it that goes away at zero.
class HOTextCounter final : public CountedOnce {
    BOOST_DESCRIBE_CLASS(HOTextCounter, (Component), (Count, LocalizationTable, LocalizationKey), (), ())

public:
    int Count = 0;
    std::string LocalizationTable = "level_ho_tasks", LocalizationKey;

    void IncrementValue(const void* sender) { Change(sender, 1); }
    void DecrementValue(const void* sender) { Change(sender, -1); }

protected:
    void OnStarted() override;

private:
    void Change(const void* sender, int by);
    void UpdateText();

    Ref<Text> _textComponent;
};
