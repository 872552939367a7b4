#include "engine/base/list.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/base_drag_n_drop.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

#include <boost/describe/enum.hpp>

#include <algorithm>

namespace Interactive::Scales {

enum class WeightPosition { None, LeftScale, RightScale };
BOOST_DESCRIBE_ENUM(WeightPosition, None, LeftScale, RightScale)

struct Scale {
    int InitialWeight = 0;         // what lies on it for good
    Ref<Collider2D> DropCollider;  // on the pan
};
BOOST_DESCRIBE_STRUCT(Scale, (), (InitialWeight, DropCollider))

struct Weight {
    Ref<PointerEventsHandler> Piece;
    int Value = 1;
    WeightPosition TargetPositionForHint = WeightPosition::None;
    Ref<SceneObject> InitialParent, LeftScaleParent, RightScaleParent;  // where it lies
};
BOOST_DESCRIBE_STRUCT(Weight, (),
                      (Piece, Value, TargetPositionForHint, InitialParent, LeftScaleParent, RightScaleParent))

struct State : IMgStageState {
    List<WeightPosition> WeightsState;
    bool IsFirstLoad = true;  // nobody has seen it yet
};
BOOST_DESCRIBE_STRUCT(State, (), (WeightsState, IsFirstLoad))

// Things are laid onto the pans, or a press sends them from one place to the next, until both pans carry the same.
class InteractiveScales final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(InteractiveScales, (StageShell<State>), (), (),
                         (_crossBar, _leftScale, _rightScale, _weights, _dragLayer, _angleStep, _scalesMoveDuration,
                          _startDragAudio, _dropAudio))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> pieces;
        for (const Weight& weight : _weights) pieces.push_back(weight.Piece);
        using Handler = PointerEventsHandler;
        Keep(_hears, TellNumbers(pieces, &Handler::OnMouseClick, [this](int weight) { SendOn(weight); }));
        Keep(_hears, TellNumbers(pieces, &Handler::OnBeginMouseDrag, [this](int weight) { Take(weight); }));
        Keep(_hears, TellNumbers(pieces, &Handler::OnMouseDrag, [this](int weight) { Carry(weight); }));
        Keep(_hears, TellNumbers(pieces, &Handler::OnEndMouseDrag, [this](int weight) { Drop(weight); }));
    }
    State GetDefaultState() override { return {.WeightsState = std::vector<WeightPosition>(_weights.size())}; }
    bool IsValid(const State& state) const override {
        return std::ranges::all_of(state.WeightsState, [](WeightPosition position) {
            return position >= WeightPosition::None && position <= WeightPosition::RightScale;
        });
    }
    void UpdateState(const State& state) override {
        _carried = -1;
        for (std::size_t i = 0; i < _weights.size(); ++i) Lay(_weights[i], state.WeightsState[i]);
        const float angle = state.IsFirstLoad ? 0 : Angle();
        _crossBar->SetLocalAngle(angle);
        for (const Scale* scale : {&_leftScale, &_rightScale}) scale->DropCollider->Object().SetLocalAngle(-angle);
    }
    void PutBack() override {
        if (_carried != -1) UpdateState(_state);
    }
    bool CheckWin() override { return Total(_leftScale, WeightPosition::LeftScale) != 0 && Difference() == 0; }

    std::vector<SceneObject*> GetHintObject() override {
        for (std::size_t i = 0; i < _weights.size(); ++i)
            if (const Weight& weight = _weights[i]; _state.WeightsState[i] != weight.TargetPositionForHint)
                return {&weight.Piece->Object(), &HolderOf(weight, weight.TargetPositionForHint)};
        return {};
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

private:
    static constexpr float STEEPEST = 20;  // degrees; the pans stay above the table

    static SceneObject& HolderOf(const Weight& weight, WeightPosition position) {
        return position == WeightPosition::LeftScale    ? *weight.LeftScaleParent
               : position == WeightPosition::RightScale ? *weight.RightScaleParent
                                                        : *weight.InitialParent;
    }
    static void Lay(const Weight& weight, WeightPosition position) {
        SceneObject& piece = weight.Piece->Object();
        piece.SetParent(&HolderOf(weight, position));
        PutOn(piece, Place{});
    }

    int Total(const Scale& scale, WeightPosition position) const {
        int total = scale.InitialWeight;
        for (std::size_t i = 0; i < _weights.size(); ++i)
            if (_state.WeightsState[i] == position) total += _weights[i].Value;
        return total;
    }
    int Difference() const {
        return Total(_leftScale, WeightPosition::LeftScale) - Total(_rightScale, WeightPosition::RightScale);
    }
    float Angle() const { return std::clamp(_angleStep * static_cast<float>(Difference()), -STEEPEST, STEEPEST); }

    // From the table to the right, to the left, and back.
    void SendOn(int weight) {
        if (!IsActiveStage()) return;
        const WeightPosition from = _state.WeightsState[weight];
        Play(MoveTo(weight, from == WeightPosition::None         ? WeightPosition::RightScale
                            : from == WeightPosition::RightScale ? WeightPosition::LeftScale
                                                                 : WeightPosition::None));
    }

    void Take(int weight) {
        if (!IsActiveStage()) return;
        PlayIfSet(_startDragAudio);
        _carried = weight;
        SceneObject& piece = _weights[weight].Piece->Object();
        piece.SetParent(_dragLayer.Get());
        piece.SetAngle(0);
        _hold = piece.Position() - BaseDragNDrop::GetMousePos();
    }
    void Carry(int weight) {
        if (weight == _carried) _weights[weight].Piece->Object().SetPosition(BaseDragNDrop::GetMousePos() + _hold);
    }
    void Drop(int weight) {
        if (weight != _carried) return;
        _carried = -1;
        const Vec2 place = _weights[weight].Piece->Object().Position();
        Play(MoveTo(weight, _leftScale.DropCollider->Bounds().Contains(place)    ? WeightPosition::LeftScale
                            : _rightScale.DropCollider->Bounds().Contains(place) ? WeightPosition::RightScale
                                                                                 : WeightPosition::None));
    }

    Routine MoveTo(int weight, WeightPosition position) {
        const int before = Difference();
        _state.WeightsState[weight] = position;
        RaiseStateUpdateEvent();
        PlayIfSet(_dropAudio);
        Lay(_weights[weight], position);
        if (Difference() != before) co_await Tip();
    }

    Routine Tip() {
        const float angle = Angle();
        for (const Scale* scale : {&_leftScale, &_rightScale})
            Tween::TurnLocal(scale->DropCollider->Object(), -angle, _scalesMoveDuration)
                .Ease(Ease::BackOut)
                .TiedTo(Object());
        Tween tilt = Tween::TurnLocal(_crossBar, angle, _scalesMoveDuration).Ease(Ease::BackOut);
        co_await tilt.TiedTo(Object());
    }

    Ref<SceneObject> _crossBar, _dragLayer;
    Scale _leftScale, _rightScale;
    List<Weight> _weights;
    float _angleStep = 5, _scalesMoveDuration = 0.5f;
    Asset<AudioClip> _startDragAudio, _dropAudio;

    int _carried = -1;
    Vec3 _hold;  // from the pointer to the piece
    List<Subscription> _hears;
};

REGISTER_COMPONENT(InteractiveScales);

}  // namespace Interactive::Scales
