#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/dials_stage.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace {

// A dial; each press brings its next look.
struct ButtonOfLock {
    Ref<PointerEventsHandler> ClickZone;
    std::vector<Ref<SceneObject>> StatesGameObject;
    int Value = 0, WinValue = -1;
};
BOOST_DESCRIBE_STRUCT(ButtonOfLock, (), (ClickZone, StatesGameObject, Value, WinValue))

struct CodeLockState : IMgStageState {
    std::vector<int> Values;
};
BOOST_DESCRIBE_STRUCT(CodeLockState, (), (Values))

class InteractiveCodeLock final : public DialsStage<CodeLockState> {
    BOOST_DESCRIBE_CLASS(InteractiveCodeLock, (DialsStage<CodeLockState>), (), (), (_buttonsOfLock, animTime))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> zones;
        for (const ButtonOfLock& dial : _buttonsOfLock) zones.push_back(dial.ClickZone);
        _presses = TellNumbers(zones, &PointerEventsHandler::OnMouseClick, [this](int dial) { Press(dial, 1); });
    }
    CodeLockState GetDefaultState() override {
        CodeLockState state;
        for (const ButtonOfLock& dial : _buttonsOfLock) state.Values.push_back(dial.Value);
        return state;
    }
    bool IsValid(const CodeLockState& state) const override {
        for (int i = 0; i < static_cast<int>(_buttonsOfLock.size()); ++i)
            if (state.Values[i] < 0 || state.Values[i] >= Count(i)) return false;
        return true;
    }
    void UpdateState(const CodeLockState& state) override {
        for (int i = 0; i < static_cast<int>(_buttonsOfLock.size()); ++i)
            for (int look = 0; look < Count(i); ++look) Show(i, look, look == state.Values[i], 0);
    }
    std::vector<SceneObject*> GetHintObject() override {
        for (const ButtonOfLock& dial : _buttonsOfLock)
            if (_state.Values[&dial - _buttonsOfLock.data()] != dial.WinValue) return {&dial.ClickZone->Object()};
        return {};
    }

protected:
    std::vector<int> Targets() const override {
        std::vector<int> targets;
        for (const ButtonOfLock& dial : _buttonsOfLock) targets.push_back(dial.WinValue);
        return targets;
    }
    int Value(int dial) const override { return _state.Values[dial]; }
    void SetValue(int dial, int value) override { _state.Values[dial] = value; }
    int Count(int dial) const override { return static_cast<int>(_buttonsOfLock[dial].StatesGameObject.size()); }
    Routine ShowTurn(int dial, int steps) override {
        Show(dial, Value(dial), false, animTime);
        Show(dial, StepOver(dial, Value(dial), steps), true, animTime);
        co_await Seconds(animTime);
    }

private:
    void Show(int dial, int look, bool isShown, float seconds) {
        for (Image* image : _buttonsOfLock[dial].StatesGameObject[look]->GetAllInChildren<Image>())
            Tween::Fade(image, isShown ? 1 : 0, seconds);
    }

    std::vector<ButtonOfLock> _buttonsOfLock;
    float animTime = 0.2f;

    std::vector<Subscription> _presses;
};

}  // namespace

REGISTER_COMPONENT(InteractiveCodeLock);
