#include "minigames/stamps/stamps.h"

#include "engine/reflection/register.h"

#include <algorithm>

namespace MG::Shamanvillage {

// ---- the state

void MmgShamanvillageStage::Init() {
    std::vector<Ref<PointerEventsHandler>> circles;
    for (const BigCircle& circle : _bigCircles) {
        circles.push_back(circle.CircleTransform);
        _allSmallCircles.insert(_allSmallCircles.end(), circle.SmallCircles.begin(), circle.SmallCircles.end());
        _types.insert(_types.end(), circle.SmallCirclesTypes.begin(), circle.SmallCirclesTypes.end());
    }
    Swapping::Init();
    _turns = TellNumbers(circles, &PointerEventsHandler::OnMouseClick, [this](int circle) {
        if (IsActiveStage()) Play(TurnCircle(circle));
    });
    std::vector<Ref<PointerEventsHandler>> bridges;
    for (const Connection& link : _connections) bridges.push_back(link.Bridge);
    _trades =
        TellNumbers(bridges, &PointerEventsHandler::OnMouseClick, [this](int link) { Trade(_connections[link]); });
}

State MmgShamanvillageStage::GetDefaultState() {
    State state;
    for (int i = 0; i < static_cast<int>(_allSmallCircles.size()); ++i) {
        if (i % Round() == 0) state.BigCircleState.emplace_back();
        state.BigCircleState.back().push_back(i);
    }
    return state;
}

bool MmgShamanvillageStage::IsValid(const State& state) const {
    std::vector<int> all;
    for (const std::vector<int>& circle : state.BigCircleState) {
        if (static_cast<int>(circle.size()) != Round()) return false;
        all.insert(all.end(), circle.begin(), circle.end());
    }
    return all.size() == _allSmallCircles.size() && IsArrangement(all);
}

State MmgShamanvillageStage::GetSolvedState() const {
    State state;
    for (const BigCircle& circle : _bigCircles) {
        state.BigCircleState.emplace_back();
        for (int i = 0; i < static_cast<int>(_types.size()); ++i)
            if (_types[i] == circle.BigCircleType) state.BigCircleState.back().push_back(i);
    }
    return state;
}

int MmgShamanvillageStage::PlaceIn(const State& state, int piece) const {
    for (int i = 0; i < static_cast<int>(state.BigCircleState.size()); ++i)
        if (const int place = IndexOf(state.BigCircleState[i], piece); place != -1) return i * Round() + place;
    return -1;
}

// ---- play

std::pair<int, int> MmgShamanvillageStage::Ends(const Connection& link) const {
    return {link.PointABigCircleIndex * Round() + link.PointASmallCircleIndex,
            link.PointBBigCircleIndex * Round() + link.PointBSmallCircleIndex};
}

bool MmgShamanvillageStage::MayExchange(int first, int second) const {
    const std::pair there{PlaceOf(first), PlaceOf(second)}, back{there.second, there.first};
    return std::ranges::any_of(_connections,
                               [&](const Connection& link) { return Ends(link) == there || Ends(link) == back; });
}

void MmgShamanvillageStage::Trade(const Connection& link) {
    const auto [first, second] = Ends(link);
    if (IsActiveStage()) Play(Exchange(PieceOn(first), PieceOn(second)));
}

// There is only one thing that a small one can do where it lies: cross over, or ride on.
void MmgShamanvillageStage::Click(int piece) {
    const int place = PlaceOf(piece);
    const auto link = std::ranges::find_if(_connections, [&](const Connection& connection) {
        return Ends(connection).first == place || Ends(connection).second == place;
    });
    if (link != _connections.end())
        Trade(*link);
    else if (IsActiveStage())
        Play(TurnCircle(place / Round()));
}

// The small ones stay upright.
Routine MmgShamanvillageStage::TurnCircle(int circle) {
    PlayIfSet(_rotateSound);
    std::vector<int>& round = _state.BigCircleState[circle];
    std::ranges::rotate(round, round.end() - 1);
    RaiseStateUpdateEvent();

    SceneObject& wheel = _bigCircles[circle].CircleTransform->Object();
    const Vec2 middle = wheel.Position();
    std::vector<std::pair<Ref<SceneObject>, Vec2>> riders;
    for (const int rider : round) {
        SceneObject& object = _allSmallCircles[rider]->Object();
        riders.emplace_back(object, Vec2(object.Position()) - middle);
    }
    Tween::TurnLocal(wheel, wheel.LocalAngle() + _bigCircleRotationStep, TWEEN_DURATION).TiedTo(Object());
    const auto carry = [middle, riders](float angle) {
        for (const auto& [rider, arm] : riders) rider->SetPosition(Affine::FromPlace(middle, angle, {1, 1}).Point(arm));
    };
    Tween turn = Tween::Range(Object(), 0.f, _bigCircleRotationStep, TWEEN_DURATION, carry);
    co_await turn.TiedTo(Object());
    wheel.SetLocalAngle(0);  // it looks the same, place by place
    for (const int rider : round) Lay(rider, PlaceOf(rider));
}

}  // namespace MG::Shamanvillage

REGISTER_COMPONENT(MG::Shamanvillage::MmgShamanvillageCircle);
REGISTER_COMPONENT(MG::Shamanvillage::MmgShamanvillageStage);
