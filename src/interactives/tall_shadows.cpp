#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/exchange_stage.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace Interacitve::BasicSwapperThroughAlpha {

struct Item {
    List<Ref<CanvasGroup>> _visibleByState;  // how it looks on each position
};
BOOST_DESCRIBE_STRUCT(Item, (), (_visibleByState))

struct PositionButton {
    Ref<SceneObject> _button;
    // All may be left out: while it is chosen; while the item on it belongs elsewhere, or there.
    Ref<CanvasGroup> _selectLights, _wrongLights, _correctLights;
};
BOOST_DESCRIBE_STRUCT(PositionButton, (), (_button, _selectLights, _wrongLights, _correctLights))

struct State : IMgStageState {
    List<int> StatePositions;  // of each item
};
BOOST_DESCRIBE_STRUCT(State, (), (StatePositions))

// Items on two positions trade places. Nothing moves: each has a picture for every position.
class InteractiveBasicSwapperThroughAlpha final : public ExchangeStage<State> {
    BOOST_DESCRIBE_CLASS(InteractiveBasicSwapperThroughAlpha, (ExchangeStage<State>), (), (),
                         (_items, _positionButtons, _defaultState, _winState, _changeTime, _selectSound, _changeSound))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> buttons;
        for (const PositionButton& position : _positionButtons)
            buttons.emplace_back(PointerEventsHandler::Of(*position._button));
        _presses = TellNumbers(buttons, &PointerEventsHandler::OnMouseClick, [this](int position) { Press(position); });
    }
    State GetDefaultState() override { return {.StatePositions = _defaultState}; }
    bool IsValid(const State& state) const override { return IsArrangement(state.StatePositions); }
    bool CheckWin() override { return _state.StatePositions == _winState; }
    std::vector<SceneObject*> GetHintObject() override {
        for (std::size_t item = 0; item < _items.size(); ++item)
            if (_state.StatePositions[item] != _winState[item])
                return {&ButtonOn(_state.StatePositions[item]), &ButtonOn(_winState[item])};
        return {};
    }

protected:
    void ShowState(const State&) override {
        for (const PositionButton& position : _positionButtons) Light(position._selectLights, false, 0);
        ShowItems(0);
    }
    Routine ShowPicked(int position, bool isPicked) override {
        PlayIfSet(_selectSound);
        Light(_positionButtons[position]._selectLights, isPicked, _changeTime);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        PlayIfSet(_changeSound);
        const int item = ItemOn(first), other = ItemOn(second);
        std::swap(_state.StatePositions[item], _state.StatePositions[other]);
        RaiseStateUpdateEvent();
        Light(_positionButtons[first]._selectLights, false, _changeTime);
        ShowItems(_changeTime);
        co_await Seconds(_changeTime);
        for (const int position : {first, second}) ShakeIfWrong(position);
        if (CheckWin()) co_await Seconds(0.7f);  // to be looked at
    }

private:
    SceneObject& ButtonOn(int position) const { return *_positionButtons[position]._button; }
    int ItemOn(int position) const { return IndexOf(_state.StatePositions, position); }

    void ShakeIfWrong(int position) const {
        const int item = ItemOn(position);
        const auto& looks = _items[item]._visibleByState;
        if (_winState[item] != position && position < std::ssize(looks) && looks[position])
            Tween::PunchAngle(looks[position]->Object(), 3, 0.4f);
    }
    void ShowItems(float seconds) {
        for (std::size_t item = 0; item < _items.size(); ++item)
            for (int position = 0; position < std::ssize(_items[item]._visibleByState); ++position)
                Light(_items[item]._visibleByState[position], _state.StatePositions[item] == position, seconds);
        for (int position = 0; position < std::ssize(_positionButtons); ++position) {
            const bool isRight = _winState[ItemOn(position)] == position;
            Light(_positionButtons[position]._correctLights, isRight, seconds);
            Light(_positionButtons[position]._wrongLights, !isRight, seconds);
        }
    }
    static void Light(const Ref<CanvasGroup>& light, bool isOn, float seconds) {
        if (light) FadeLight(light, isOn, seconds);
    }

    List<Item> _items;
    List<PositionButton> _positionButtons;
    List<int> _defaultState, _winState;  // the position of each item
    float _changeTime = 0.3f;
    Asset<AudioClip> _selectSound, _changeSound;

    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveBasicSwapperThroughAlpha);

}  // namespace Interacitve::BasicSwapperThroughAlpha
