#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "frontend/menu/main_menu_tasks.h"

// A part of the menu's picture that the player can touch. It says to which state that leads.
class AMainMenuAnimationControl : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(AMainMenuAnimationControl, (Component), (), (), ())

public:
    Event<AMainMenuAnimationControl&> OnExecute;

    virtual int GetNextState(int currentState, int statesCount) const = 0;
    void OnPointerClick(const PointerEvent&) override { OnExecute(*this); }
};

class MainMenuAnimationGoToState final : public AMainMenuAnimationControl {
    BOOST_DESCRIBE_CLASS(MainMenuAnimationGoToState, (AMainMenuAnimationControl), (), (), (_goToStateIndex))

public:
    int GetNextState(int, int) const override { return _goToStateIndex; }

private:
    int _goToStateIndex = 0;
};

class MainMenuAnimationNextState final : public AMainMenuAnimationControl {
    BOOST_DESCRIBE_CLASS(MainMenuAnimationNextState, (AMainMenuAnimationControl), (), (), (_isCycleStates))

public:
    int GetNextState(int currentState, int statesCount) const override {
        return currentState + 1 >= statesCount && _isCycleStates ? 0 : currentState + 1;
    }

private:
    bool _isCycleStates = false;
};

// Leads the menu's picture from state to state as the player touches it. The state lasts until the program
// ends: whoever comes back to the menu finds the picture as they left it.
class MainMenuAnimationController final : public Component {
public:
    struct State {
        std::vector<std::unique_ptr<AMainMenuTaskData>> _tasks;
        BOOST_DESCRIBE_CLASS(State, (), (_tasks), (), ())
    };

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnHandleClick(AMainMenuAnimationControl& control);

    std::vector<State> _states;
    std::vector<Ref<AMainMenuAnimationControl>> _controls;
    std::unique_ptr<TaskQueue> _queue;

    static inline int s_state = -1;  // the last one begun

    BOOST_DESCRIBE_CLASS(MainMenuAnimationController, (Component), (), (), (_states, _controls))
};
