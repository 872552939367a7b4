#include "minigames/stamps/stamps.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "kits/objects_of.h"

#include <algorithm>

namespace MG::Shamanvillage {

// ---- the state

void MmgShamanvillageStage::Init() {
    for (const BigCircle& circle : _bigCircles) {
        _allSmallCircles.insert(_allSmallCircles.end(), circle.SmallCircles.begin(), circle.SmallCircles.end());
        _types.insert(_types.end(), circle.SmallCirclesTypes.begin(), circle.SmallCirclesTypes.end());
    }
    for (const auto& circle : _allSmallCircles) _parents.push_back(circle->Object().Parent());
    for (const Connection& link : _connections)
        if (link.Bridge)
            _presses.push_back(
                PointerEventsHandler::Of(*link.Bridge).OnMouseClick.Listen([this, &link](auto&) { Cross(link); }));
    Swapping::Init();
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

void MmgShamanvillageStage::ShowState(const State& state) {
    for (const BigCircle& circle : _bigCircles) {
        SceneObject& wheel = *circle.CircleTransform;
        wheel.SetLocalAngle(AuthoredAngle(wheel));  // it may have been turning
    }
    Swapping::ShowState(state);
}

// ---- small circles

std::pair<int, int> MmgShamanvillageStage::EndsOf(const Connection& link) const {
    return {link.PointABigCircleIndex * Round() + link.PointASmallCircleIndex,
            link.PointBBigCircleIndex * Round() + link.PointBSmallCircleIndex};
}

bool MmgShamanvillageStage::MayExchange(int first, int second) const {
    const std::pair way(PlaceOf(first), PlaceOf(second)), back(way.second, way.first);
    return std::ranges::any_of(_connections, [&](const Connection& link) {
        const std::pair ends = EndsOf(link);
        return ends == way || ends == back;
    });
}

// Where bridges show who may trade, nobody else is picked or shines under the pointer.
bool MmgShamanvillageStage::IsFixed(int piece) const {
    const auto isBeside = [&, place = PlaceOf(piece)](const Connection& link) {
        const auto [one, other] = EndsOf(link);
        return link.Bridge && place != one && place != other;
    };
    return !_connections.empty() && std::ranges::all_of(_connections, isBeside);
}

void MmgShamanvillageStage::Light(int piece, bool isOn, bool useAnim) {
    Swapping::Light(piece, isOn, useAnim);
    auto* hover = _allSmallCircles[piece]->Object().Get<PointerEnterHandler>();
    if (hover && !isOn) hover->SetEnabled(!IsFixed(piece));
}

// As if both had been pressed.
void MmgShamanvillageStage::Cross(const Connection& link) {
    if (!IsActiveStage()) return;
    const auto [one, other] = EndsOf(link);
    if (Picked() != -1) StartRoutine(ShowPicked(Picked(), false));
    Pick(PieceOn(one));
    Press(PieceOn(other));
}

// It stays where it is when the big circle turns that carries the piece.
Place MmgShamanvillageStage::Spot(int place, const SceneObject& piece) const {
    Place spot = Swapping::Spot(place, piece);
    SceneObject& wheel = *_bigCircles[place / Round()].CircleTransform;
    if (!piece.Parent() || !piece.Parent()->IsWithin(wheel)) return spot;
    const float back = AuthoredAngle(wheel) - wheel.LocalAngle();
    const Vec2 middle = piece.Parent()->ToWorld().InversePoint(wheel.Position());
    const Vec2 there = Affine::FromPlace(middle, back, {1, 1}).Point(Vec2(spot.position) - middle);
    return {{there, spot.position.z}, spot.angle + back};
}

void MmgShamanvillageStage::Lay(int piece, int place) {
    _allSmallCircles[piece]->Object().SetParent(_parents[place].Get());
    Swapping::Lay(piece, place);
}

Routine MmgShamanvillageStage::Travel(const std::vector<Move>& moves) {
    for (const Move& move : moves) _allSmallCircles[move.piece]->Object().SetParent(_parents[move.place].Get());
    return Swapping::Travel(moves);
}

// With a pick that is dropped goes the light of whoever was refused, or that one would seem to be picked now.
Routine MmgShamanvillageStage::ShowPicked(int piece, bool isPicked) {
    for (int i = 0; !isPicked && i < std::ssize(_allSmallCircles); ++i) Light(i, false, false);
    return Swapping::ShowPicked(piece, isPicked);
}

Fading::Pieces MmgShamanvillageStage::FadingPieces() const {
    Fading::Pieces pieces = ObjectsOf(_allSmallCircles);
    for (const BigCircle& circle : _bigCircles) pieces.push_back(circle.CircleTransform);
    return pieces;
}

// ---- big ones

void MmgShamanvillageStage::OnBigCircleClick(SceneObject* clickedBigCircle) {
    const auto circle = std::ranges::find(_bigCircles, clickedBigCircle,
                                          [](const BigCircle& other) { return other.CircleTransform.Get(); });
    if (IsActiveStage() && circle != _bigCircles.end())
        Play(TurnCircle(static_cast<int>(circle - _bigCircles.begin())));
}

// The small ones stay upright.
Routine MmgShamanvillageStage::TurnCircle(int circle) {
    PlayIfSet(_rotateSound);
    std::vector<int>& round = _state.BigCircleState[circle];
    std::ranges::rotate(round, round.end() - 1);
    RaiseStateUpdateEvent();

    SceneObject& wheel = *_bigCircles[circle].CircleTransform;
    const Vec2 middle = wheel.Position();
    struct Rider {
        Ref<SceneObject> object;
        Vec2 arm;
        float angle;
    };
    std::vector<Rider> riders;
    for (const int piece : round) {
        SceneObject& object = _allSmallCircles[piece]->Object();
        riders.push_back({object, Vec2(object.Position()) - middle, object.Angle()});
    }
    Tween::TurnLocal(wheel, wheel.LocalAngle() + _bigCircleRotationStep, TWEEN_DURATION).TiedTo(Object());
    const auto carry = [middle, riders](float turned) {
        for (const auto& [rider, arm, angle] : riders) {
            rider->SetPosition(Affine::FromPlace(middle, turned, {1, 1}).Point(arm));
            rider->SetAngle(angle);
        }
    };
    Tween turn = Tween::Range(Object(), 0.f, _bigCircleRotationStep, TWEEN_DURATION, carry);
    co_await turn.TiedTo(Object());
    for (const int rider : round) {
        Lay(rider, PlaceOf(rider));
        Light(rider, rider == Picked(), false);
    }
}

}  // namespace MG::Shamanvillage

REGISTER_COMPONENT(MG::Shamanvillage::MmgShamanvillageCircle);
REGISTER_COMPONENT(MG::Shamanvillage::MmgShamanvillageStage);
