#pragma once

#include "engine/base/list.h"
#include "engine/drawing/line_renderer.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Doorbreaking {

enum class Sign { Plus, Minus };
BOOST_DESCRIBE_ENUM(Sign, Plus, Minus)

class MmgDoorbreakingRotatingObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgDoorbreakingRotatingObject, (PointerEventsHandler), (), (), ())
};

// A mark at a terminal or on a connector. It makes contact where it touches one of the other kind.
class MmgDoorbreakingSignObject final : public Component {
    BOOST_DESCRIBE_CLASS(MmgDoorbreakingSignObject, (Component), (), (), (_sign, _highlighter))

public:
    Sign GetSign() const { return _sign; }
    void Highlight(bool isOn) const { ShowIfSet(_highlighter, {}, isOn); }

private:
    Sign _sign = Sign::Plus;
    Ref<SceneObject> _highlighter;  // may be missing
};

// A curve through the air. The LineRenderer beside it draws it.
class MmgDoorbreakingWire final : public Component {
    BOOST_DESCRIBE_CLASS(MmgDoorbreakingWire, (Component), (), (), (_point0, _point1, _point2, _point3, _numPoints))

public:
    int SortingOrder() const { return Object().Need<LineRenderer>().SortingOrder(); }
    void SetSortingOrder(int order) { Object().Need<LineRenderer>().SetSortingOrder(order); }

protected:
    void OnEnabled() override { Draw(); }
    void OnLateUpdate() override { Draw(); }

private:
    void Draw() const;

    Ref<SceneObject> _point0, _point1, _point2, _point3;  // between the ends it only leans towards the others
    int _numPoints = 15;
};

// A plug with a sign of its own, and a socket at each of several connectors.
class MmgDoorbreakingDragObject final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgDoorbreakingDragObject, (SlotPiece), (), (),
                         (_sign, _highlighter, _wire, _connections, _angles, _positions, _positionIndexForSkip))

public:
    Sign GetSign() const { return _sign; }
    void Highlight(bool isOn) const { ShowIfSet(_highlighter, {}, isOn); }
    const List<Ref<MmgDoorbreakingRotatingObject>>& Connections() const { return _connections; }
    int PositionIndexForSkip() const { return _positionIndexForSkip; }
    float DistanceTo(int socket) const { return (_positions[socket] - Vec2(Object().LocalPosition())).Length(); }
    Place Socket(int socket) const { return {_positions[socket], static_cast<float>(_angles[socket])}; }
    void Raise(int layer);  // while it is carried, if it has a canvas of its own
    void Lower();

private:
    Sign _sign = Sign::Plus;
    Ref<SceneObject> _highlighter;
    Ref<MmgDoorbreakingWire> _wire;  // may be missing
    List<Ref<MmgDoorbreakingRotatingObject>> _connections;
    List<int> _angles;  // in the socket beside each of them
    List<Vec2> _positions;
    int _positionIndexForSkip = 0;

    std::optional<std::pair<int, int>> _initialDragLayer;  // its own and that of its wire, while it is raised
};

struct RotatingObjectsInfo {
    Ref<MmgDoorbreakingRotatingObject> RotatingObject;
    Ref<Tintable> RotatingObjectAdd;  // shines while the current comes this far
    int StartAngle = 0, WinAngle = 0;
    List<Ref<MmgDoorbreakingSignObject>> SignObjects;
};
BOOST_DESCRIBE_STRUCT(RotatingObjectsInfo, (), (RotatingObject, RotatingObjectAdd, StartAngle, WinAngle, SignObjects))

struct Lamp {
    Ref<Tintable> GreenLamp, RedLamp;
    List<int> ConnectedDragObjectsIndexes;  // it is green while all of these are connected
    bool IsSwitchedOn = false;
};
BOOST_DESCRIBE_STRUCT(Lamp, (), (GreenLamp, RedLamp, ConnectedDragObjectsIndexes, IsSwitchedOn))

struct State : IMgStageState {
    List<int> Angles;
    List<int> DragObjectsConnections;  // the connector beside which each plug sits, or -1
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (Angles, DragObjectsConnections, IsWon))

// Connectors stand in a row and are turned until each touches the one before it with a mark of the other kind. Plugs
// want that, too, of a connector that the current reaches.
class MmgDoorbreakingStage final : public SlotStage<State, MmgDoorbreakingDragObject, MmgDoorbreakingRotatingObject> {
    using Base = SlotStage<State, MmgDoorbreakingDragObject, MmgDoorbreakingRotatingObject>;
    BOOST_DESCRIBE_CLASS(MmgDoorbreakingStage, (Base), (), (),
                         (_dragObjects, _rotatingObjectsInfo, _lamps, _beginSignObject, _endSignObject, _endGreenLamp,
                          _endRedLamp, _angleStep, _dragLayer, _minDropDistance, _isEndNeeded, _plugsStay,
                          _connectionVfx, _rotationSound, _connectionVfxSound, _wireStartDragSound,
                          _wireConnectionSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.IsWon; }

protected:
    Routine Run() override;
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return TurnAll(state.Angles); }
    const List<Ref<MmgDoorbreakingDragObject>>& Pieces() const override { return _dragObjects; }
    const List<Ref<MmgDoorbreakingRotatingObject>>& Slots() const override { return _connectors; }
    int SlotOf(int piece) const override { return _state.DragObjectsConnections[piece]; }
    void Put(int piece, int slot) override { _state.DragObjectsConnections[piece] = slot; }
    int FindSlot(int piece) override;
    bool IsCarriedOn(int) const override { return false; }
    int SlotOnMiss(int) const override { return -1; }
    void OnTaken(MmgDoorbreakingDragObject& piece) override;
    void OnDropped(MmgDoorbreakingDragObject& piece) override;
    void Show(MmgDoorbreakingDragObject& piece, int slot) override;
    Routine Settle(MmgDoorbreakingDragObject& piece, int slot) override;

private:
    struct Contact {
        const SceneObject *one = nullptr, *other = nullptr;
    };
    using Marks = std::vector<Ref<MmgDoorbreakingSignObject>>;

    // Between each connector and what stands before it, the last one and the end, and each plug and a mark.
    std::vector<Contact> FindContacts() const;
    void UpdateContacts(float seconds);  // new ones are heard, unless it is done at once
    void ShowContact(std::size_t index, const Contact& contact);
    bool AreConnected(const std::vector<int>& plugs) const;

    bool MayTrade(int piece, int other) const;

    Routine Turn(int connector);
    Routine TurnAll(std::vector<int> angles);
    Tween Rotate(int connector, int angle);
    Routine SendHome(int piece) { return Fly(*_dragObjects[piece], -1, 0.3f); }

    List<Ref<MmgDoorbreakingDragObject>> _dragObjects;
    List<RotatingObjectsInfo> _rotatingObjectsInfo;  // in the order of the current
    List<Lamp> _lamps;
    Ref<MmgDoorbreakingSignObject> _beginSignObject, _endSignObject;
    Ref<Tintable> _endGreenLamp, _endRedLamp;  // each may be missing
    int _angleStep = -120;
    int _dragLayer = 100;
    float _minDropDistance = 40;
    bool _isEndNeeded = false;  // or it is won as soon as all plugs are connected
    bool _plugsStay = false;    // while their connector turns; whoever is put where another one sits trades places
    Ref<SceneObject> _connectionVfx;
    Asset<AudioClip> _rotationSound, _connectionVfxSound, _wireStartDragSound, _wireConnectionSound;

    List<Ref<MmgDoorbreakingRotatingObject>> _connectors;
    int _carried = -1;
    List<bool> _isTurning;
    List<Contact> _contacts;  // as they are shown
    List<Ref<SceneObject>> _connectionVfxObjects;
    List<Subscription> _presses;
};

}  // namespace MG::Doorbreaking
