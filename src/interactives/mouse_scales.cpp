#include "core/drag_drop_help_methods.h"
#include "core/own_size.h"
#include "core/time_manager.h"
#include "engine/drawing/draw_order.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <boost/describe/enum.hpp>

#include <algorithm>
#include <cmath>

namespace Interactive::Scales {

enum class WeightPosition { None, LeftScale, RightScale };
BOOST_DESCRIBE_ENUM(WeightPosition, None, LeftScale, RightScale)

struct Scale {
    float InitialWeight = 0;       // what lies on it for good
    Ref<Collider2D> DropCollider;  // on the pan
};
BOOST_DESCRIBE_STRUCT(Scale, (), (InitialWeight, DropCollider))

struct Weight {
    WeightPosition InitialPosition = WeightPosition::None, TargetPositionForHint = WeightPosition::None;
    Ref<Collider2D> Collider;  // on the thing itself
    float Value = 1;
    Ref<SceneObject> Shadow;                                            // while it lies on its own place
    Ref<SceneObject> LeftScaleParent, RightScaleParent, InitialParent;  // where it lies
};
BOOST_DESCRIBE_STRUCT(Weight, (),
                      (InitialPosition, TargetPositionForHint, Collider, Value, Shadow, LeftScaleParent,
                       RightScaleParent, InitialParent))

struct State : IMgStageState {
    List<WeightPosition> WeightsState;
    bool IsFirstLoad = true;  // nobody has seen it yet
};
BOOST_DESCRIBE_STRUCT(State, (), (WeightsState, IsFirstLoad))

// Things are laid onto the pans, until both carry the same.
class InteractiveScales final : public StageShell<State>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(InteractiveScales, (StageShell<State>), (OnWeightClick), (),
                         (_crossBar, _leftScale, _rightScale, _weights, _dragLayer, _angleStep, _scalesMoveDuration,
                          _stepsDuringScalesMovement, _startDragAudio, _dropAudio))

public:
    void Init() override {
        for (const auto& object : {_crossBar, _dragLayer}) Appear(object);
        for (const Scale* scale : {&_leftScale, &_rightScale}) scale->DropCollider->Object().SetActive(true);
        // A scene may bind only clicks, and weights may lie beside the stage.
        for (const Weight& weight : _weights) {
            SceneObject& object = weight.Collider->Object();
            auto& pointer = PointerEventsHandler::Of(object);
            for (auto* event : {&pointer.OnMouseClick, &pointer.OnBeginMouseDrag})
                _presses.push_back(event->Listen([this, &object](PointerEventsHandler&) { OnWeightClick(object); }));
        }
    }
    State GetDefaultState() override {
        State state;
        for (const Weight& weight : _weights) state.WeightsState.push_back(weight.InitialPosition);
        return state;
    }
    bool IsValid(const State& state) const override {
        return std::ranges::all_of(state.WeightsState, [](WeightPosition position) {
            return position >= WeightPosition::None && position <= WeightPosition::RightScale;
        });
    }
    void UpdateState(const State& state) override {
        StopDrag();
        for (std::size_t i = 0; i < _weights.size(); ++i) Lay(_weights[i], state.WeightsState[i]);
        const float angle = state.IsFirstLoad ? 0 : Angle();
        _crossBar->SetLocalAngle(angle);
        for (const Scale* scale : {&_leftScale, &_rightScale}) scale->DropCollider->Object().SetLocalAngle(-angle);
    }
    void PutBack() override {  // a pause leaves it in the hand
        if (_dragWeight != -1 && !TimeManager::Pause()) UpdateState(_state);
    }
    bool CheckWin() override { return Total(_leftScale, WeightPosition::LeftScale) != 0 && IsSame(Difference(), 0); }

    std::vector<SceneObject*> GetHintObject() override {
        for (std::size_t i = 0; i < _weights.size(); ++i)
            if (const Weight& weight = _weights[i]; _state.WeightsState[i] != weight.TargetPositionForHint)
                return {&weight.Collider->Object(), &HolderOf(weight, weight.TargetPositionForHint)};
        return {};
    }

    void OnPointerDown(const PointerEvent& event) override {
        for (const Weight& weight : _weights)
            if (event.hit && event.hit->IsWithin(weight.Collider->Object()))
                return OnWeightClick(weight.Collider->Object());
    }
    void OnWeightClick(SceneObject& clickedWeight) {
        if (!IsActiveStage() || _dragWeight != -1) return;
        for (int i = 0; i < std::ssize(_weights); ++i)
            if (&_weights[i].Collider->Object() == &clickedWeight) _dragWeight = i;
        if (_dragWeight == -1) return;
        PlayIfSet(_startDragAudio);
        ShowIfSet(_weights[_dragWeight].Shadow, {}, false);
        if (_dragLayer) clickedWeight.SetParent(_dragLayer.Get());
        _onTop.emplace(clickedWeight);
        clickedWeight.SetAngle(0);
        Hear(clickedWeight, false);
        Carry(DRAGTYPE::DEFAULT);
    }

protected:
    // It tips as soon as somebody has come near.
    Routine Run() override {
        if (!_state.IsFirstLoad) co_return;
        co_await Seconds(0.7f);
        _state.IsFirstLoad = false;
        RaiseStateUpdateEvent();
        Play(Tip());
    }
    void OnDisabled() override {
        StageShell::OnDisabled();
        StopDrag();
    }

private:
    static SceneObject& HolderOf(const Weight& weight, WeightPosition position) {
        return position == WeightPosition::LeftScale    ? *weight.LeftScaleParent
               : position == WeightPosition::RightScale ? *weight.RightScaleParent
                                                        : *weight.InitialParent;
    }
    static void Lay(const Weight& weight, WeightPosition position) {
        SceneObject& object = weight.Collider->Object();
        const Vec3 size = OwnSize(object);
        object.SetParent(&HolderOf(weight, position));
        object.SetLocalScale(size);
        PutOn(object, Place{});
        ShowIfSet(weight.Shadow, {}, position == WeightPosition::None);
    }
    static void Hear(const SceneObject& weight, bool isHeard) {
        TakePresses(const_cast<SceneObject&>(weight), isHeard);
        if (auto* pointer = weight.Get<PointerEnterHandler>()) pointer->SetEnabled(isHeard);
    }

    // ---- what they weigh

    static bool IsSame(float first, float second) { return std::abs(first - second) < 0.001f; }  // 0.1 + 0.2 is 0.3
    float Total(const Scale& scale, WeightPosition position) const {
        float total = scale.InitialWeight;
        for (std::size_t i = 0; i < _weights.size(); ++i)
            if (_state.WeightsState[i] == position) total += _weights[i].Value;
        return total;
    }
    float Difference() const {
        return Total(_leftScale, WeightPosition::LeftScale) - Total(_rightScale, WeightPosition::RightScale);
    }
    float Angle() const { return _angleStep * Difference(); }

    Routine Tip() {
        RunSteps(_stepsDuringScalesMovement);
        const float angle = Angle();
        for (const Scale* scale : {&_leftScale, &_rightScale})
            Tween::TurnLocal(scale->DropCollider->Object(), -angle, _scalesMoveDuration).TiedTo(Object());
        co_await Tween::TurnLocal(_crossBar, angle, _scalesMoveDuration).TiedTo(Object());
    }

    // ---- one is carried

    void Carry(DRAGTYPE type) {
        _dragCoroutine = StartRoutine(DragDropHelpMethods::DragCoroutine([this](DRAGTYPE) { UpdateObjectPosition(); },
                                                                         [this](DRAGTYPE) { CheckStopDrag(); }, type));
    }
    void UpdateObjectPosition() {
        if (TimeManager::Pause()) return;
        SceneObject& weight = _weights[_dragWeight].Collider->Object();
        weight.SetActive(!CursorManager::Instance || !CursorManager::Instance->IsOverInterface);
        weight.SetPosition(DragDropHelpMethods::GetPointerPosition());
    }
    int StopDrag() {  // which it was
        _dragCoroutine.Stop();
        _onTop.reset();
        const int weight = std::exchange(_dragWeight, -1);
        if (weight == -1) return -1;
        _weights[weight].Collider->Object().SetActive(true);
        Hear(_weights[weight].Collider->Object(), true);
        return weight;
    }
    void CheckStopDrag() {
        if (TimeManager::Pause()) return Carry(DRAGTYPE::REALDRAG);  // it was let go for the menu
        const int weight = StopDrag();
        WeightPosition position = WeightPosition::None;
        for (const Collider2D* touched : Physics::Get().Overlapping(*_weights[weight].Collider)) {
            if (touched == _leftScale.DropCollider.Get()) position = WeightPosition::LeftScale;
            if (touched == _rightScale.DropCollider.Get()) position = WeightPosition::RightScale;
        }
        Play(MoveTo(weight, position));
    }
    Routine MoveTo(int weight, WeightPosition position) {
        const float before = Difference();
        _state.WeightsState[weight] = position;
        Lay(_weights[weight], position);
        RaiseStateUpdateEvent();
        if (IsSame(Difference(), before))
            PlayIfSet(_dropAudio);
        else
            co_await Tip();
    }

    Ref<SceneObject> _crossBar, _dragLayer;
    Scale _leftScale, _rightScale;
    List<Weight> _weights;
    float _angleStep = 5, _scalesMoveDuration = 0.5f;  // degrees for each unit; no limit keeps the pans off the table
    StepList _stepsDuringScalesMovement;
    Asset<AudioClip> _startDragAudio, _dropAudio;

    List<Subscription> _presses;
    int _dragWeight = -1;
    RoutineHandle _dragCoroutine;
    std::optional<OnTop> _onTop;  // which is carried
};

REGISTER_COMPONENT(InteractiveScales);

}  // namespace Interactive::Scales
