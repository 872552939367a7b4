#pragma once

#include "engine/base/list.h"
#include "engine/drawing/line_renderer.h"
#include "engine/physics/contact_events.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"

class MgMysteriousSystemsStage;
class UiRect;

// An area that knots keep clear of, but for those that belong there.
class MysteriousDropPoint final : public Component {
    BOOST_DESCRIBE_CLASS(MysteriousDropPoint, (Component), (), (), (_splash))

public:
    void Refuse() const;

private:
    Ref<SceneObject> _splash;  // plays its clip whenever somebody runs onto it; may be missing
};

class MysteriousLineLogic final : public Component {
    BOOST_DESCRIBE_CLASS(MysteriousLineLogic, (Component), (), (), (_setRenderer, _lineStart, _lineEnd))

public:
    bool StopMovement = false;  // it lies as it is, whatever its ends do

    LineRenderer& Renderer() const;
    Vec2 Start() const { return _lineStart->Position(); }
    Vec2 End() const { return _lineEnd->Position(); }
    void SetPositions() { Renderer().SetPoints({Start(), End()}); }
    void PullIn(float seconds);  // towards its end

protected:
    void OnLateUpdate() override {
        if (!StopMovement) SetPositions();
    }

private:
    Ref<LineRenderer> _setRenderer;  // the one beside it if left out
    Ref<SceneObject> _lineStart, _lineEnd;
};

class MysteriousKnot final : public Component, public IPointerDown, public ITriggerEnter {
    BOOST_DESCRIBE_CLASS(MysteriousKnot, (Component), (), (),
                         (_setDropPoint, _correctPoint, _knotRenderer, _setSounds, _resetSound))

public:
    void Init(MgMysteriousSystemsStage& stage);
    Vec2 Position() const { return Object().Position(); }
    Vec2 OriginalPosition() const;
    Vec2 CorrectPoint() const { return _correctPoint->Position(); }
    Tintable* Look() const { return _knotRenderer ? _knotRenderer.Get() : Object().Get<Tintable>(); }

    void OnPointerDown(const PointerEvent&) override;
    void OnTriggerEnter(const Contact& contact) override;

    Tween MoveToPoint(Vec2 place);
    Tween MoveToInitialPoint();
    void Lay(Vec2 place);  // at once; whoever carries it lets go

private:
    Routine Carry();
    void PutDown();
    bool IsOnAnother(Vec2 place) const;
    void GoHome();  // from a rock or another boat
    void LetGo();

    Ref<MysteriousDropPoint> _setDropPoint;
    Ref<SceneObject> _correctPoint;  // where it lies when nothing is tangled any more
    Ref<Tintable> _knotRenderer;
    List<Asset<AudioClip>> _setSounds;
    Asset<AudioClip> _resetSound;

    Ref<MgMysteriousSystemsStage> _controller;
    Vec2 _originalPosition;  // as scenes name it
    Vec2 _offset;
    RoutineHandle _drag;
    Tween _flight;
};

struct KnotPosition {
    float X = 0, Y = 0;
};
BOOST_DESCRIBE_STRUCT(KnotPosition, (), (X, Y))

struct MgMysteriousSystemsState : IMgStageState {
    List<KnotPosition> Knots;
};
BOOST_DESCRIBE_STRUCT(MgMysteriousSystemsState, (), (Knots))

// Knots with ropes between them are carried about until no rope crosses another.
class MgMysteriousSystemsStage final : public StageShell<MgMysteriousSystemsState> {
    BOOST_DESCRIBE_CLASS(MgMysteriousSystemsStage, (StageShell<MgMysteriousSystemsState>), (), (),
                         (_lines, _knots, _visualLines, _connectionKnot, _knotPositionTolerance, _leastDistance,
                          _givesWay, _ropeGreenMaterial, _ropeRedMaterial))

public:
    using State = MgMysteriousSystemsState;

    bool KnotTaken = false;
    void SetKnotsPositions();
    Vec2 WithinField(Vec2 place) const;
    bool IsTooNear(const MysteriousKnot& knot) const;  // to another one
    bool IsBusy() const override { return KnotTaken || StageShell::IsBusy(); }

    void Init() override;
    State GetDefaultState() override { return StateBy(&MysteriousKnot::OriginalPosition); }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void PutBack() override {
        if (KnotTaken) UpdateState(_state);
    }
    bool CheckWin() override;  // and shows which ropes cross
    void SkipFarewell() override { FadeAll(0, 0); }

protected:
    State GetSolvedState() const override { return StateBy(&MysteriousKnot::CorrectPoint); }
    std::optional<Routine> JourneyTo(const State& state) override;
    Routine Farewell() override { return CastOff(); }

private:
    State StateBy(Vec2 (MysteriousKnot::*place)() const) const;
    Vec2 PlaceOf(const KnotPosition& knot) const;
    bool CrossesAny(const MysteriousLineLogic& line) const;
    Routine MoveKnots(State state);
    Routine CastOff();
    void FadeAll(float share, float seconds);  // of how they look in the scene

    List<Ref<MysteriousLineLogic>> _lines;
    List<Ref<MysteriousKnot>> _knots;
    List<Ref<LineRenderer>> _visualLines;  // which go with the others in the end
    Ref<Tintable> _connectionKnot;         // likewise
    float _knotPositionTolerance = 0.2f;
    float _leastDistance = 0;  // who is put down nearer to another one goes home; else all could be heaped up
    bool _givesWay = false;    // what comes after it appears while it still goes, and not only then
    Asset<Sprite> _ropeGreenMaterial, _ropeRedMaterial;  // of ropes that cross none, and of the others

    struct Look {
        Ref<Tintable> picture;
        float ownAlpha;
    };
    std::vector<Look> _looks;
    const UiRect* _field = nullptr;  // which no knot leaves: the stage's rectangle, if they begin there
};
