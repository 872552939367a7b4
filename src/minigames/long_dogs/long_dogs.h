#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "kits/hold_stage.h"

#include <boost/describe/enum.hpp>

enum class DragDirection { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(DragDirection, Horizontal, Vertical)

// Where something lies on the board.
struct Lying {
    Vec2 middle, size;
    DragDirection way = DragDirection::Horizontal;

    bool Covers(Vec2 point) const;
    bool Overlaps(const Lying& other) const;
};

// How far it gets towards a place before it meets another one, or the edge of the board.
Vec2 SlideTowards(const std::vector<Lying>& all, std::size_t moving, Vec2 place, Vec2 board);

// Slides along its own length.
class MmgBreakinglockObject final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgBreakinglockObject, (Component), (), (), (_dragDirection, _skipPosition))

public:
    Event<MmgBreakinglockObject&> OnPressed;

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }
    Lying Lies() const;
    Vec2 SkipPosition() const { return _skipPosition; }

private:
    DragDirection _dragDirection = DragDirection::Horizontal;
    Vec2 _skipPosition;
};

struct MmgBreakinglockState : IMgStageState {
    List<List<float>> Positions;  // x and y of each
};
BOOST_DESCRIBE_STRUCT(MmgBreakinglockState, (), (Positions))

// Long ones lie in each other's way. One of them wants out.
class MmgBreakinglockStage final : public HoldStage<MmgBreakinglockState> {
    BOOST_DESCRIBE_CLASS(MmgBreakinglockStage, (HoldStage<MmgBreakinglockState>), (), (),
                         (_objects, _target, _winPosition, _boardSize, _cell, _startDragSound, _endDragSound))

public:
    using State = MmgBreakinglockState;

    void Init() override;
    State GetDefaultState() override { return _start; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void PutBack() override;
    Routine Skip(bool isChained) override;

protected:
    void Follow(int piece, Vec2 pointer) override;
    SceneObject* Swells(int piece) const override { return &_objects[piece]->Object(); }
    Routine LetGo(int piece) override;

private:
    std::vector<Lying> AllAt(const State& state) const;
    void Take(int piece);

    List<Ref<MmgBreakinglockObject>> _objects;
    Ref<MmgBreakinglockObject> _target;
    Ref<SceneObject> _winPosition;
    Vec2 _boardSize;
    float _cell = 0;  // they come to rest in whole cells of this size; 0: where they are let go
    Asset<AudioClip> _startDragSound, _endDragSound;

    State _start;
    Vec2 _hold;  // from the pointer to the middle of what is held
    List<Subscription> _presses;
};
