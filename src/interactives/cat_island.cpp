#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/dials_stage.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <cmath>
#include <numeric>

namespace {

struct TurnedObject {
    int _correctAngle = 0;
    Ref<SceneObject> _clickObject;
};
BOOST_DESCRIBE_STRUCT(TurnedObject, (), (_correctAngle, _clickObject))

struct CorrectCodeState : IMgStageState {
    List<int> CurrentAngles;  // 0 to 359
};
BOOST_DESCRIBE_STRUCT(CorrectCodeState, (), (CurrentAngles))

// Each press turns a disc by the same angle, until all are as they should be. Who is may be held fast.
class InteractiveCorrectCode final : public DialsStage<CorrectCodeState> {
    BOOST_DESCRIBE_CLASS(InteractiveCorrectCode, (DialsStage<CorrectCodeState>), (), (),
                         (_rotationSteps, _clickObjects, _isCorrectAngleBlocked, _rotationAngle))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> discs;
        for (const TurnedObject& disc : _clickObjects) {
            discs.emplace_back(PointerEventsHandler::Of(*disc._clickObject));
            _start.push_back(static_cast<int>(std::lround(disc._clickObject->LocalAngle())) % 360);
        }
        const auto press = [this](int disc) {
            if (!IsBlocked(disc)) Press(disc, 1);
        };
        _presses = TellNumbers(discs, &PointerEventsHandler::OnMouseClick, press);
        Keep(_presses,
             TellNumbers(discs, &PointerEventsHandler::OnBeginMouseDrag, press));  // it turns, but stays there
    }
    CorrectCodeState GetDefaultState() override { return {.CurrentAngles = _start}; }
    bool IsValid(const CorrectCodeState& state) const override {
        for (std::size_t i = 0; i < _start.size(); ++i)
            if (const int angle = state.CurrentAngles[i];
                angle < 0 || angle >= 360 || (angle - _start[i]) % std::gcd(_rotationAngle, 360) != 0)
                return false;
        return true;
    }
    void UpdateState(const CorrectCodeState& state) override {
        for (std::size_t i = 0; i < _clickObjects.size(); ++i)
            _clickObjects[i]._clickObject->SetLocalAngle(static_cast<float>(state.CurrentAngles[i]));
        ShowBlocked();
    }
    std::vector<SceneObject*> GetHintObject() override {
        for (int i = 0; i < static_cast<int>(_clickObjects.size()); ++i)
            if (!IsCorrect(i)) return {_clickObjects[i]._clickObject.Get()};
        return {};
    }

protected:
    int Value(int disc) const override { return _state.CurrentAngles[disc]; }
    void SetValue(int disc, int angle) override { _state.CurrentAngles[disc] = angle; }
    std::vector<int> Targets() const override {
        std::vector<int> angles;
        for (const TurnedObject& disc : _clickObjects) angles.push_back(disc._correctAngle);
        return angles;
    }
    int Count(int) const override { return 360; }
    int StepOver(int disc, int angle, int steps) const override {
        return DialsStage::StepOver(disc, angle, steps * _rotationAngle);
    }
    bool SavesFirst() const override { return true; }
    Routine ShowTurn(int disc, int steps) override {
        RunSteps(_rotationSteps);
        SceneObject& object = *_clickObjects[disc]._clickObject;
        const auto angle = static_cast<float>(StepOver(disc, Value(disc), steps));
        co_await Tween::TurnLocal(object, angle, TWEEN_TIME).TiedTo(Object());
        ShowBlocked();
    }

private:
    static constexpr float TWEEN_TIME = 0.3f;

    bool IsCorrect(int disc) const { return Value(disc) == _clickObjects[disc]._correctAngle; }

    bool IsBlocked(int disc) const { return _isCorrectAngleBlocked && IsCorrect(disc); }
    void ShowBlocked() const {  // the pointer finds nothing there any more
        for (int i = 0; i < std::ssize(_clickObjects); ++i) TakePresses(*_clickObjects[i]._clickObject, !IsBlocked(i));
    }

    StepList _rotationSteps;
    List<TurnedObject> _clickObjects;
    bool _isCorrectAngleBlocked = false;
    int _rotationAngle = 90;  // against the clock

    List<int> _start;
    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveCorrectCode);

}  // namespace
