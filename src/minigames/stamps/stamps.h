#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::Shamanvillage {

class MmgShamanvillageCircle final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgShamanvillageCircle, (PointerEventsHandler), (), (), (_correctPlaceAdd))

public:
    void SetCorrectPlaceAdd(bool isActive) { ShowIfSet(_correctPlaceAdd, {}, isActive); }

private:
    Ref<SceneObject> _correctPlaceAdd;  // shown while it is on a big circle of its own type
};

struct BigCircle {
    Ref<SceneObject> CircleTransform;
    int BigCircleType = 0;
    List<Ref<MmgShamanvillageCircle>> SmallCircles;  // round it, the way it turns
    List<int> SmallCirclesTypes;
};
BOOST_DESCRIBE_STRUCT(BigCircle, (), (CircleTransform, BigCircleType, SmallCircles, SmallCirclesTypes))

// A link between two places, in both directions.
struct Connection {
    int PointABigCircleIndex = 0, PointASmallCircleIndex = 0, PointBBigCircleIndex = 0, PointBSmallCircleIndex = 0;
    Ref<SceneObject> Bridge;  // a press on it trades what lies at its ends; may be missing
};
BOOST_DESCRIBE_STRUCT(Connection, (),
                      (PointABigCircleIndex, PointASmallCircleIndex, PointBBigCircleIndex, PointBSmallCircleIndex,
                       Bridge))

struct State : IMgStageState {
    List<List<int>> BigCircleState;  // who is on each place of each big circle
};
BOOST_DESCRIBE_STRUCT(State, (), (BigCircleState))

// A press turns a big circle by one place. Two small ones that are pressed one after the other trade theirs, if there
// is a link between them; so do those at the ends of a bridge that is pressed.
class MmgShamanvillageStage final : public LitSwapStage<State, MmgShamanvillageCircle> {
    using Swapping = LitSwapStage<State, MmgShamanvillageCircle>;
    BOOST_DESCRIBE_CLASS(MmgShamanvillageStage, (Swapping), (OnBigCircleClick), (),
                         (_bigCircleRotationStep, _bigCircles, _connections, _swapSound, _clickSound, _rotateSound))

public:
    static constexpr float TWEEN_DURATION = 0.5f;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;

    void OnBigCircleClick(SceneObject* clickedBigCircle);

protected:
    State GetSolvedState() const override;
    const List<Ref<MmgShamanvillageCircle>>& Pieces() const override { return _allSmallCircles; }
    int PlaceIn(const State& state, int piece) const override;
    void Put(int piece, int place) override { _state.BigCircleState[place / Round()][place % Round()] = piece; }
    bool IsRight(int piece) const override {
        return _types[piece] == _bigCircles[PlaceOf(piece) / Round()].BigCircleType;
    }
    void ShowRight(int piece, bool isRight) override { _allSmallCircles[piece]->SetCorrectPlaceAdd(isRight); }
    bool IsFixed(int piece) const override;
    bool MayExchange(int first, int second) const override;
    void ShowState(const State& state) override;
    Place Spot(int place, const SceneObject& piece) const override;
    void Lay(int piece, int place) override;
    List<Ref<SceneObject>> SlotsWithSize() const override { return _parents; }
    Routine Travel(const std::vector<Move>& moves) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    void Light(int piece, bool isOn, bool useAnim) override;
    float TravelTime() const override { return TWEEN_DURATION; }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }
    Fading::Pieces FadingPieces() const override;
    const Asset<AudioClip>& PickSound() const override { return _clickSound; }
    const Asset<AudioClip>& SwapSound() const override { return _swapSound; }

private:
    int Round() const {  // places on each
        return std::max(1, static_cast<int>(_bigCircles.front().SmallCircles.size()));
    }
    std::pair<int, int> EndsOf(const Connection& link) const;
    void Cross(const Connection& link);
    Routine TurnCircle(int circle);

    float _bigCircleRotationStep = 60;
    List<BigCircle> _bigCircles;
    List<Connection> _connections;
    Asset<AudioClip> _swapSound, _clickSound, _rotateSound;

    List<Ref<MmgShamanvillageCircle>> _allSmallCircles;
    List<Ref<SceneObject>> _parents;  // of what lies on each place
    List<int> _types;
    List<Subscription> _presses;
};

}  // namespace MG::Shamanvillage
