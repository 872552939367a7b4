#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "interactives/looks_stage.h"
#include "kits/fade_look.h"
#include "kits/stages/begins_anew.h"

namespace {

// A dial; each press brings its next look.
struct ButtonOfLock {
    Ref<SceneObject> ClickZone;
    List<Ref<SceneObject>> StatesGameObject;
    int Value = 0, WinValue = -1;
};
BOOST_DESCRIBE_STRUCT(ButtonOfLock, (), (ClickZone, StatesGameObject, Value, WinValue))

struct CodeLockState : IMgStageState {
    List<int> Values;
};
BOOST_DESCRIBE_STRUCT(CodeLockState, (), (Values))

class InteractiveCodeLock final : public LooksStage<CodeLockState, &CodeLockState::Values>, public IMgBeginsAnew {
    using Looks = LooksStage<CodeLockState, &CodeLockState::Values>;
    BOOST_DESCRIBE_CLASS(InteractiveCodeLock, (Looks), (OnClickZone), (), (_buttonsOfLock, animTime))

public:
    CodeLockState GetDefaultState() override {
        CodeLockState state;
        for (const ButtonOfLock& dial : _buttonsOfLock) state.Values.push_back(dial.Value);
        return state;
    }
    void UpdateState(const CodeLockState& state) override {
        for (int i = 0; i < static_cast<int>(_buttonsOfLock.size()); ++i) {
            for (int look = 0; look < Count(i); ++look) {
                _buttonsOfLock[i].StatesGameObject[look]->SetActive(true);
                Show(i, look, false, 0);
            }
            if (Count(i) > 0) Show(i, state.Values[i], true, 0);  // the same may come twice on a dial
        }
    }
    void OnClickZone(int dial) {
        if (_clicks.IsNew(&_buttonsOfLock[dial])) Press(dial, 1);
    }

protected:
    void OnClicked(int dial) override { OnClickZone(dial); }
    std::vector<Ref<PointerEventsHandler>> Dials() const override {
        std::vector<Ref<PointerEventsHandler>> zones;
        for (const ButtonOfLock& dial : _buttonsOfLock) zones.emplace_back(PointerEventsHandler::Of(*dial.ClickZone));
        return zones;
    }
    std::vector<Ref<SceneObject>> LooksOf(int dial) const override { return _buttonsOfLock[dial].StatesGameObject; }
    std::vector<int> Targets() const override {
        std::vector<int> targets;
        for (const ButtonOfLock& dial : _buttonsOfLock) targets.push_back(dial.WinValue);
        return targets;
    }
    Routine ShowTurn(int dial, int steps) override {
        Show(dial, Value(dial), false, animTime);
        Show(dial, StepOver(dial, Value(dial), steps), true, animTime);
        co_await Seconds(animTime);
    }

private:
    void Show(int dial, int look, bool isShown, float seconds) {
        FadeLook(*_buttonsOfLock[dial].StatesGameObject[look], isShown, seconds);
    }

    List<ButtonOfLock> _buttonsOfLock;
    float animTime = 0.2f;

    Clicks _clicks;
};

}  // namespace

REGISTER_COMPONENT(InteractiveCodeLock);
