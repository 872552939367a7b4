#pragma once

#include "core/drag_drop_help_methods.h"
#include "engine/input/pointer_events.h"
#include "engine/physics/contact_events.h"
#include "kits/stages/stage_shell.h"

namespace MG::Gettingaccesscard {

class MmgGettingaccesscardStage;

// Is led by the pointer, but takes its time to follow.
class MmgGettingaccesscardItem final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgGettingaccesscardItem, (Component), (), (), (DragType, _moveSpeed, _startDragSound))

public:
    DRAGTYPE DragType = DRAGTYPE::DEFAULT;
    int InsideZoneCounter = 0;  // how many zones of the way it touches

    void Init(MmgGettingaccesscardStage& stage) { _stage = stage; }
    void OnPointerDown(const PointerEvent&) override;
    float UpdateObjectPosition();  // how far it was from where the pointer wants it

private:
    float _moveSpeed = 50;  // the part of its way that it makes up in a second
    Asset<AudioClip> _startDragSound;

    Ref<MmgGettingaccesscardStage> _stage;
    Vec2 _startDeltaCursorPosition;  // from it to the pointer
};

// A part of the way.
class MmgGettingaccesscardZone final : public Component, public ITriggerEnter, public ITriggerExit {
    BOOST_DESCRIBE_CLASS(MmgGettingaccesscardZone, (Component), (), (), ())

public:
    void OnTriggerEnter(const Contact& contact) override { Count(contact, 1); }
    void OnTriggerExit(const Contact& contact) override { Count(contact, -1); }

private:
    static void Count(const Contact& contact, int change);
};

struct State : IMgStageState {
    float ItemPositionX = 0, ItemPositionY = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (ItemPositionX, ItemPositionY))

// A ticket is led along a slit. It may rest on the way, but who leaves that or hurries begins anew.
class MmgGettingaccesscardStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgGettingaccesscardStage, (StageShell<State>), (), (),
                         (_item, _startPoint, _winPoint, _winDistance, _maxMouseDeltaPosition))

public:
    void Init() override {}
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    void PutBack() override { OnStopDrag(); }  // it may rest anywhere
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

    void StartDrag(MmgGettingaccesscardItem& item);

private:
    void UpdateObjectPosition();
    void OnStopDrag();

    Ref<MmgGettingaccesscardItem> _item;
    Ref<SceneObject> _startPoint, _winPoint;
    float _winDistance = 20, _maxMouseDeltaPosition = 100;

    Ref<MmgGettingaccesscardItem> _currentDraggableObject;
    RoutineHandle _drag;
};

}  // namespace MG::Gettingaccesscard
