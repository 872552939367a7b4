#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/ordered_stage.h"
#include "kits/places.h"
#include "kits/slot_piece.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class Collider2D;
class Tintable;

namespace MG::Traps {

// Answers a press with its steps. On a place for a trap it does so until one lies there.
class MgTrapsZone final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgTrapsZone, (Component), (), (), (_onClickedBeforeDrop))

public:
    void OnPointerDown(const PointerEvent&) override { _onClickedBeforeDrop.Run(); }
    void TakeBack() const { _onClickedBeforeDrop.Undo(); }

private:
    StepList _onClickedBeforeDrop;
};

class MgTrapsDragable final : public SlotPiece, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(MgTrapsDragable, (SlotPiece), (), (), (_focusImage))

public:
    void OnPointerEnter(const PointerEvent&) override { ShowFocus(!BaseDragNDrop::IsDragging(*this)); }
    void OnPointerExit(const PointerEvent&) override { ShowFocus(false); }
    void ShowFocus(bool isShown, float seconds = 0.2f) const;

private:
    Ref<Tintable> _focusImage;  // while it is pointed at; may be left out
};

struct ZoneProperties {
    Ref<Collider2D> Zone;         // gone once the trap lies there
    StepList OnCorrectDropSteps;  // show how it lies
};
BOOST_DESCRIBE_STRUCT(ZoneProperties, (), (Zone, OnCorrectDropSteps))

struct DragableProperties {
    Ref<MgTrapsDragable> Dragable;
    List<ZoneProperties> Zones;
    SoundList OnStartDragAudio;
    Ref<SceneObject> Shadow;  // below it while it isn't carried; may be left out
};
BOOST_DESCRIBE_STRUCT(DragableProperties, (), (Dragable, Zones, OnStartDragAudio, Shadow))

struct TrapsState : IMgStageState {
    List<List<bool>> Completed;  // by trap and place
};
BOOST_DESCRIBE_STRUCT(TrapsState, (), (Completed))

// Traps are laid. One trap may do for several places, and is gone after the last one.
class MgTrapDragDropStage final : public StageShell<TrapsState>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgTrapDragDropStage, (StageShell<TrapsState>), (), (),
                         (_isNeedAnimateReset, _speed, _dragables))

public:
    void Init() override;
    TrapsState GetDefaultState() override { return WithAll(false); }
    void UpdateState(const TrapsState& state) override;
    bool CheckWin() override;
    void PutBack() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnReset() override;
    void SkipFarewell() override;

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
    void ShowShadow(int trap, bool isShown) const;
    Routine MoveDraggableToStart(int trap);
    Routine Lay(int trap, int zone);

    bool _isNeedAnimateReset = false;  // the board fades then
    float _speed = 1600;               // of a trap on its way back, in units a second
    List<DragableProperties> _dragables;
};

struct InterimState : IMgStageState {
    List<bool> ActiveButtons;  // which of them haven't been pressed in vain
    List<int> Places, Guests;  // with guests: where each button lies, and who is there
};
BOOST_DESCRIBE_STRUCT(InterimState, (), (ActiveButtons, Places, Guests))

// The morning after: who was it? A wrong button goes for good. With guests at the buttons all stay, or the last one
// would be found without a thought: instead another morning comes, on which it was somebody else.
class MgTrapsInterimStage final : public OrderedStage<InterimState> {
    BOOST_DESCRIBE_CLASS(MgTrapsInterimStage, (OrderedStage<InterimState>), (), (),
                         (_correctButtonId, FailSteps, _buttons, _guests, _clickSound))

public:
    void Init() override;
    InterimState GetDefaultState() override;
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
    Routine BringAnotherMorning(int accused);
    void SitDownAnew(int accused);
    Tween FadeAll(float alpha, float seconds) const;

    int _correctButtonId = 0;
    StepList FailSteps;
    List<Ref<PointerEventsHandler>> _buttons;
    List<Ref<SceneObject>> _guests;  // each begins at the button with its number; there may be none
    SoundList _clickSound;

    bool _correctButtonPushed = false;
    List<Home> _places;
    List<Home> _seats;
    List<Subscription> _presses;
};

}  // namespace MG::Traps
