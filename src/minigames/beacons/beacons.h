#pragma once

#include "engine/base/list.h"
#include "kits/cycle_stage.h"
#include "kits/objects_of.h"

class AudioClip;
class Collider2D;
class Tintable;

namespace MG::Signaltodorian {

// Seen only while it falls on the board: with its end, or if it has none with its collider.
class MgSignaltodorianLightRay final : public Component {
    BOOST_DESCRIBE_CLASS(MgSignaltodorianLightRay, (Component), (), (), (_end, _image))

public:
    bool Touches(const Collider2D& board) const;
    void SwitchRayImage(bool isLit, float seconds);

private:
    Ref<SceneObject> _end;
    Ref<Tintable> _image;  // its own unless another one is named
};

class MgSignaltodorianClickObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgSignaltodorianClickObject, (PointerEventsHandler), (), (), ())
};

struct MovingObject {
    Ref<CanvasGroup> Object;
    int PositionForSkip = 0;
    List<Ref<MgSignaltodorianLightRay>> LightRays;
    Ref<Tintable> Content;  // seen while all its rays are lit; none is needed
};
BOOST_DESCRIBE_STRUCT(MovingObject, (), (Object, PositionForSkip, LightRays, Content))

struct State : IMgStageState {
    List<int> Positions;  // the place of each object: first the ring, then the centre
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions, IsWon))

// Beacons on a ring round another one. A button between two places sends three of them round: from the centre to its
// own place, from there to the next, and from that to the centre. It is solved when all their rays are lit at once.
class MgSignaltodorianStage final : public CycleStage<State, CanvasGroup> {
    using Cycling = CycleStage<State, CanvasGroup>;
    BOOST_DESCRIBE_CLASS(MgSignaltodorianStage, (Cycling), (), (),
                         (_boardCollider, _movingObjects, _movingObjectInCenter, _clickObjects,
                          _onConnectionAppearSound, _onClickSound))

public:
    void Init() override;
    State GetDefaultState() override { return {.Positions = InOrder(_objects.size())}; }
    bool IsValid(const State& state) const override { return IsArrangement(state.Positions); }
    bool CheckWin() override { return _state.IsWon || _lit == CountRays(); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;

protected:
    State GetSolvedState() const override;
    const List<Ref<CanvasGroup>>& Pieces() const override { return _objects; }
    int PlaceOf(int object) const override { return _state.Positions[object]; }
    void Put(int object, int place) override { _state.Positions[object] = place; }
    void ShowState(const State& state) override;
    Routine Travel(const std::vector<Move>& moves) override;
    void Judge() override;
    Fading::Pieces FadingPieces() const override { return ObjectsOf(_objects); }

private:
    void OnObjectClick(int button);
    const MovingObject& At(int object) const;
    bool IsLit(const MgSignaltodorianLightRay& ray) const;
    int ShowRays(float seconds);  // how many are lit
    void HideRays(int object, float seconds);
    int CountRays() const;

    Ref<SceneObject> _boardCollider;  // has it, or several below it
    List<MovingObject> _movingObjects;
    MovingObject _movingObjectInCenter;
    List<Ref<MgSignaltodorianClickObject>> _clickObjects;  // each before the place of its number, and the next one
    Asset<AudioClip> _onConnectionAppearSound, _onClickSound;

    List<Ref<CanvasGroup>> _objects;
    int _lit = 0;
};

}  // namespace MG::Signaltodorian
