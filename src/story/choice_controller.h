#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "scenes/actions/action_list.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

class Button;
class CanvasGroup;
class Fillable;

// A choice against the clock, an event of its place: a list of steps for each button. It is on from the moment it is
// shown; left open, it goes on when the player comes back, and once time is up `_autoChoice` is taken.
// A choice is saved under the name of its button.
class ChoiceController final : public Component, public ISelfLoadingEvent, public IHintable {
    BOOST_DESCRIBE_CLASS(ChoiceController, (Component), (), (),
                         (_timeLimit, _autoChoice, _choices, _progressBars, _canvasGroup))

public:
    void Load() override;
    bool IsHintable() override { return _isOpen; }  // there is no right answer, but whoever has left is led back to it
    std::vector<SceneObject*> GetHintTarget(bool&) override { return {}; }
    std::vector<std::string> GetObjectsBlockedByThis() override { return {}; }

    bool IsChoiceWasDone() const { return _choiceWasDone; }
    void PressButton(int index, const std::string& choiceKey = "");

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Begin();
    Routine CountDown();
    Routine Show(bool state);
    void ListenToButtons();
    void ShowTime() const;
    void SaveTime(int seconds) const;
    SceneObject& ButtonOf(int index) const;
    int SavedChoice() const;  // -1: none
    std::string TimerKey() const;

    float _timeLimit = 20;  // in seconds
    int _autoChoice = 0;
    List<SerializableActionList> _choices;
    List<Ref<Fillable>> _progressBars;  // the time that has passed; each lies on the button of its choice
    Ref<CanvasGroup> _canvasGroup;

    float _timeLeft = 0;  // passed, in fact
    bool _choiceWasDone = false, _isOpen = false;
    List<Subscription> _buttons;
};
