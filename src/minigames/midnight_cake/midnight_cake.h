#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/ordered_stage.h"
#include "kits/places.h"
#include "kits/slot_piece.h"
#include "scenes/pointer_events_handler.h"

class CanvasGroup;

namespace MG::Traps {

// Where somebody will step, sit or grasp.
class MgTrapsZone final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MgTrapsZone, (DropZoneBase), (), (), ())
};

class MgTrapsDragable final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgTrapsDragable, (SlotPiece), (), (), ())
};

struct ZoneProperties {
    Ref<MgTrapsZone> Zone;
    Ref<CanvasGroup> Laid;  // the trap as it lies there
};
BOOST_DESCRIBE_STRUCT(ZoneProperties, (), (Zone, Laid))

struct DragableProperties {
    Ref<MgTrapsDragable> Dragable;
    List<ZoneProperties> Zones;
    SoundList OnStartDragAudio, OnLaidAudio;
};
BOOST_DESCRIBE_STRUCT(DragableProperties, (), (Dragable, Zones, OnStartDragAudio, OnLaidAudio))

struct TrapsState : IMgStageState {
    List<List<bool>> Completed;  // by trap and place
};
BOOST_DESCRIBE_STRUCT(TrapsState, (), (Completed))

// Traps are laid. One trap may do for several places, and is gone after the last one.
class MgTrapDragDropStage final : public StageShell<TrapsState>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgTrapDragDropStage, (StageShell<TrapsState>), (), (), (_speed, _dragables))

public:
    void Init() override;
    TrapsState GetDefaultState() override { return WithAll(false); }
    void UpdateState(const TrapsState& state) override;
    bool CheckWin() override;
    void PutBack() override;

    void Take(SlotPiece& piece) override;
    void Drop(SlotPiece& piece) override;

protected:
    TrapsState GetSolvedState() const override { return WithAll(true); }
    float FadeTime() const override { return 0.4f; }

private:
    TrapsState WithAll(bool isCompleted) const;
    int GetDragableId(const SlotPiece& piece) const;
    int GetCorrectDropZoneId(int trap) const;
    bool IsUsedUp(int trap) const;
    Routine MoveDraggableToStart(int trap);
    Routine Lay(int trap, int zone);

    float _speed = 1600;  // of a trap on its way back, in units a second
    List<DragableProperties> _dragables;
};

struct InterimState : IMgStageState {
    List<int> Places, Guests;  // where each chair stands, and who sits on it
};
BOOST_DESCRIBE_STRUCT(InterimState, (), (Places, Guests))

// The morning after: who was it? Whoever accuses the wrong one sees another morning, on which it was somebody else.
class MgTrapsInterimStage final : public OrderedStage<InterimState> {
    BOOST_DESCRIBE_CLASS(MgTrapsInterimStage, (OrderedStage<InterimState>), (), (),
                         (_correctButtonId, _buttons, _guests, _clickSound, _failSound, _foundSound))

public:
    void Init() override;
    InterimState GetDefaultState() override { return {{}, InOrder(_buttons.size()), InOrder(_buttons.size())}; }
    bool IsValid(const InterimState& state) const override {
        return IsArrangement(state.Places) && IsArrangement(state.Guests);
    }
    void UpdateState(const InterimState& state) override;
    bool CheckWin() override { return _correctButtonPushed; }
    Routine Skip(bool isChained) override;

protected:
    bool IsNext(const Component& button) const override { return &button == _buttons[_correctButtonId].Get(); }
    Routine DoNext(const Component& button) override;
    Routine Miss(const Component& button) override;

private:
    void SitDownAnew(int accused);
    Tween FadeAll(float alpha, float seconds) const;

    int _correctButtonId = 0;                  // the chair with the glue
    List<Ref<PointerEventsHandler>> _buttons;  // chairs, with what sticks to whoever sits there
    List<Ref<SceneObject>> _guests;
    SoundList _clickSound, _failSound, _foundSound;

    bool _correctButtonPushed = false;
    List<Vec3> _places;
    List<Ref<SceneObject>> _seats;
    List<Subscription> _presses;
};

}  // namespace MG::Traps
