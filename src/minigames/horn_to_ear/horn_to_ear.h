#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Doorbreaking {

enum class Sign { None, Plus, Minus };
BOOST_DESCRIBE_ENUM(Sign, None, Plus, Minus)

class MmgDoorbreakingDragObject final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgDoorbreakingDragObject, (SlotPiece), (), (), (_sign, _highlighter))

public:
    Sign GetSign() const { return _sign; }
    void ShowConnected(bool isConnected) { _highlighter->SetActive(isConnected); }

private:
    Sign _sign = Sign::Plus;
    Ref<SceneObject> _highlighter;
};

struct RotatingObjectsInfo {
    Ref<PointerEventsHandler> RotatingObject;
    Ref<Image> RotatingObjectAdd;  // shines while the word comes this far
    int StartAngle = 0, WinAngle = 0;
    List<Sign> Signs;  // above, to the right, below and to the left, before it is turned
};
BOOST_DESCRIBE_STRUCT(RotatingObjectsInfo, (), (RotatingObject, RotatingObjectAdd, StartAngle, WinAngle, Signs))

struct State : IMgStageState {
    List<int> Angles;
    List<int> DragObjectsConnections;  // the socket of each piece, or -1
};
BOOST_DESCRIBE_STRUCT(State, (), (Angles, DragObjectsConnections))

// Wheels stand in a row and are turned until each touches the next with a sign of the other kind. Pieces above them
// want that, too, of a wheel that is reached.
class MmgDoorbreakingStage final : public SlotStage<State, MmgDoorbreakingDragObject, SceneObject> {
    using Base = SlotStage<State, MmgDoorbreakingDragObject, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgDoorbreakingStage, (Base), (), (),
                         (_dragObjects, _sockets, _socketConnectors, _winSockets, _rotatingObjectsInfo, _beginSign,
                          _endSign, _endGreenLamp, _angleStep, _rotationSound, _connectionVfxSound, _wireStartDragSound,
                          _wireConnectionSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    const List<Ref<MmgDoorbreakingDragObject>>& Pieces() const override { return _dragObjects; }
    const List<Ref<SceneObject>>& Slots() const override { return _sockets; }
    int SlotOf(int piece) const override { return _state.DragObjectsConnections[piece]; }
    void Put(int piece, int slot) override { _state.DragObjectsConnections[piece] = slot; }
    int FindSlot(int piece) override { return Nearest(piece, 90); }
    int SlotOnMiss(int) const override { return -1; }
    bool MayDriveOut(int, int) const override { return true; }  // the two trade places
    bool IsCarriedOn(int) const override { return false; }
    void OnTaken(MmgDoorbreakingDragObject& piece) override;
    Routine Settle(MmgDoorbreakingDragObject& piece, int slot) override;

private:
    Sign SignAt(int wheel, int side) const;
    int Reached() const;  // how many wheels, from the first on
    bool IsThrough() const;
    bool IsConnected(int piece) const;
    void ShowCurrent(float seconds);  // and lets new contacts be heard, unless it is done at once
    Routine Turn(int wheel);

    List<Ref<MmgDoorbreakingDragObject>> _dragObjects;
    List<Ref<SceneObject>> _sockets;
    List<int> _socketConnectors;  // the wheel below each socket
    List<int> _winSockets;        // of each piece, for a skip
    List<RotatingObjectsInfo> _rotatingObjectsInfo;
    Sign _beginSign = Sign::Plus, _endSign = Sign::Minus;
    Ref<Image> _endGreenLamp;  // the word has come through
    int _angleStep = -90;
    Asset<AudioClip> _rotationSound, _connectionVfxSound, _wireStartDragSound, _wireConnectionSound;

    int _connected = 0;  // contacts that have been seen
    List<Subscription> _presses;
};

}  // namespace MG::Doorbreaking
