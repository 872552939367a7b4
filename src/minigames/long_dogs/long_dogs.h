#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "kits/hold_stage.h"
#include "kits/stages/fades_in.h"

#include <boost/describe/enum.hpp>

enum class DragDirection { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(DragDirection, Horizontal, Vertical)

// Slides one way on its body, and neither sinks nor turns. It stops at whatever solid colliders there are: others of
// its kind, and walls.
class MmgBreakinglockObject final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgBreakinglockObject, (Component), (), (), (_dragDirection, _startPosition, _skipPosition))

public:
    Event<MmgBreakinglockObject&> OnPressed;

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }
    Vec2 StartPosition() const { return _startPosition; }
    Vec2 SkipPosition() const { return _skipPosition; }
    bool IsAcross() const { return _dragDirection == DragDirection::Horizontal; }

    bool IsDragging() const { return _isDragging; }
    void SetDragging(bool isDragging);
    void PullTo(Vec2 place) { _goal = place; }  // in the world; it needs a while

protected:
    void OnFixedUpdate() override;
    void OnDisabled() override { _isDragging = false; }

private:
    void SetSlim(bool isSlim);

    DragDirection _dragDirection = DragDirection::Horizontal;
    Vec2 _startPosition, _skipPosition;

    bool _isDragging = false, _isSlim = false;
    Vec2 _goal;
};

struct MmgBreakinglockState : IMgStageState {
    List<List<float>> Positions;  // x and y of each
};
BOOST_DESCRIBE_STRUCT(MmgBreakinglockState, (), (Positions))

// Long ones lie in each other's way. One of them wants out.
class MmgBreakinglockStage final : public HoldStage<MmgBreakinglockState>, public IMgFadesIn {
    BOOST_DESCRIBE_CLASS(MmgBreakinglockStage, (HoldStage<MmgBreakinglockState>), (), (),
                         (_objects, _target, _winPosition, _cell, _startDragSound, _endDragSound))

public:
    using State = MmgBreakinglockState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override;
    void PutBack() override;
    Routine Skip(bool isChained) override;
    void SkipFarewell() override {
        if (_canvasGroup) WaitUnseen();
    }
    void WaitUnseen() override;

protected:
    void Follow(int piece, Vec2 pointer) override { _objects[piece]->PullTo(pointer + _hold); }
    SceneObject* Swells(int piece) const override;
    Routine LetGo(int piece) override;
    Routine Farewell() override;

private:
    void Take(int piece);
    Routine Arrive(const MmgBreakinglockObject& piece);
    Vec2 RestingPlace(const MmgBreakinglockObject& piece) const;

    List<Ref<MmgBreakinglockObject>> _objects;
    Ref<MmgBreakinglockObject> _target;
    Ref<SceneObject> _winPosition;
    float _cell = 0;  // they come to rest in whole cells of this size; 0: where they are let go
    Asset<AudioClip> _startDragSound, _endDragSound;

    bool _isSkipped = false;  // wherever that has led them
    Vec2 _hold;               // from the pointer to the middle of what is held
    List<Subscription> _presses;
};
