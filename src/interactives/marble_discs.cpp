#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

#include <utility>

namespace Interacitve::Breackingng {

// Turns a step further with each press.
class ElementController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(ElementController, (PointerEventsHandler), (), (), (_root, _rotateStep, _rightAngle))

public:
    int State() const { return static_cast<int>(std::lround(_root->LocalAngle())) % 360; }
    void SetState(int angle) { _root->SetLocalAngle(static_cast<float>(angle)); }
    int Next() const { return (State() + _rotateStep + 360) % 360; }
    bool IsRight(int angle) const { return angle == _rightAngle; }
    Tween TurnTo(int angle, float seconds) {
        return Tween::TurnLocal(_root, static_cast<float>(angle), seconds).TiedTo(Object());
    }

private:
    Ref<SceneObject> _root;
    int _rotateStep = 90, _rightAngle = 0;
};

struct InteractiveBreackingState : IMgStageState {
    List<int> ElementStates;
    int CurrentStickIndex = 0;  // how many elements, counted from the first, have been got through
};
BOOST_DESCRIBE_STRUCT(InteractiveBreackingState, (), (ElementStates, CurrentStickIndex))

// A row of discs is turned until a way leads through all of them. As far as it does, they are held fast, and the stick
// goes along.
class InteractiveBreacking final : public StageShell<InteractiveBreackingState> {
    BOOST_DESCRIBE_CLASS(InteractiveBreacking, (StageShell<InteractiveBreackingState>), (), (),
                         (_elements, _stickRoot, _stickAngles, _turnSound, _stickSound))

public:
    void Init() override {
        Appear(_stickRoot);
        for (const auto& element : _elements) _start.push_back(element->State());
        _presses = TellNumbers(_elements, &PointerEventsHandler::OnMouseClick, [this](int element) {
            if (IsActiveStage() && element >= RightInARow()) Play(Turn(element));
        });
    }
    InteractiveBreackingState GetDefaultState() override { return {.ElementStates = _start}; }
    bool IsValid(const InteractiveBreackingState& state) const override {
        return state.CurrentStickIndex >= 0 && state.CurrentStickIndex <= static_cast<int>(_elements.size());
    }
    void UpdateState(const InteractiveBreackingState& state) override {
        for (std::size_t i = 0; i < _elements.size(); ++i) _elements[i]->SetState(state.ElementStates[i]);
        if (HasStick()) _stickRoot->SetLocalAngle(_stickAngles[state.CurrentStickIndex]);
    }
    bool CheckWin() override { return RightInARow() == static_cast<int>(_elements.size()); }
    std::vector<SceneObject*> GetHintObject() override {
        return CheckWin() ? std::vector<SceneObject*>() : std::vector{&_elements[RightInARow()]->Object()};
    }

private:
    bool HasStick() const { return _stickRoot && !_stickAngles.empty(); }
    int RightInARow() const {
        int count = 0;
        while (count < static_cast<int>(_elements.size()) && _elements[count]->IsRight(_state.ElementStates[count]))
            ++count;
        return count;
    }

    Routine Turn(int element) {
        constexpr float Time = 0.5f;
        _state.ElementStates[element] = _elements[element]->Next();
        const int before = std::exchange(_state.CurrentStickIndex, RightInARow());
        RaiseStateUpdateEvent();
        PlayIfSet(_turnSound);
        co_await _elements[element]->TurnTo(_state.ElementStates[element], Time);
        if (_state.CurrentStickIndex == before || !HasStick()) co_return;
        PlayIfSet(_stickSound);
        co_await Tween::TurnLocal(_stickRoot, _stickAngles[_state.CurrentStickIndex], Time).TiedTo(Object());
    }

    List<Ref<ElementController>> _elements;
    Ref<SceneObject> _stickRoot;  // may be left out
    List<float> _stickAngles;     // for each number of elements got through
    Asset<AudioClip> _turnSound, _stickSound;

    List<int> _start;
    List<Subscription> _presses;
};

REGISTER_COMPONENT(ElementController);
REGISTER_COMPONENT(InteractiveBreacking);

}  // namespace Interacitve::Breackingng
