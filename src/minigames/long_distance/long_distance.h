#pragma once

#include "engine/base/list.h"
#include "kits/pictures.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "kits/strand.h"

class MmgDragWithWiresLine final : public Wire {
    BOOST_DESCRIBE_CLASS(MmgDragWithWiresLine, (Wire), (), (), (_canvasRenderer))

    Ref<SceneObject> _canvasRenderer;  // with which it fades, as both lie in one group
};

// Marks things for the author alone.
class MmgDragWithWiresPreview final : public Component {
    BOOST_DESCRIBE_CLASS(MmgDragWithWiresPreview, (Component), (), (), ())
};

// The plug at the free end of a cable.
class MmgDragWithWiresDot final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgDragWithWiresDot, (SlotPiece), (), (), (_lines, _shadow))

public:
    const List<Ref<MmgDragWithWiresLine>>& Lines() const { return _lines; }
    void ShowShadow(bool isResting) { ShowIfSet(_shadow, {}, isResting); }

private:
    List<Ref<MmgDragWithWiresLine>> _lines;
    Ref<SceneObject> _shadow;
};

struct DropZones {
    List<Ref<SceneObject>> DropZonesT;
};
BOOST_DESCRIBE_STRUCT(DropZones, (), (DropZonesT))

struct MmgDragWithWiresState : IMgStageState {
    List<int> Positions;  // the socket of each plug
};
BOOST_DESCRIBE_STRUCT(MmgDragWithWiresState, (), (Positions))

// Plugs are carried from socket to socket, their cables follow. Whoever sits there is driven out and carried on.
class MmgDragWithWires final : public SlotStage<MmgDragWithWiresState, MmgDragWithWiresDot, SceneObject> {
    using Base = SlotStage<MmgDragWithWiresState, MmgDragWithWiresDot, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgDragWithWires, (Base), (), (),
                         (_dots, _dropZonesForEveryDot, _allDropZones, _lines, _dotWinObjects, _distanceToDrop,
                          _isSwapMode, _defaultState, _winState, _topLeftCorner, _bottomRightCorner, _startDragDotAudio,
                          _dropDotAudio))

public:
    using State = MmgDragWithWiresState;

    void Init() override;
    State GetDefaultState() override { return {{}, SocketsOf(_defaultState)}; }
    bool IsValid(const State& state) const override {
        return IsArrangement(state.Positions, static_cast<int>(_allDropZones.size()));
    }
    bool CheckWin() override { return _state.Positions == SocketsOf(_winState); }

protected:
    State GetSolvedState() const override { return {{}, SocketsOf(_winState)}; }
    std::optional<Routine> JourneyTo(const State& state) override { return MoveOneByOne(state.Positions); }

    const List<Ref<MmgDragWithWiresDot>>& Pieces() const override { return _dots; }
    const List<Ref<SceneObject>>& Slots() const override { return _allDropZones; }
    int SlotOf(int piece) const override { return _state.Positions[piece]; }
    void Put(int piece, int slot) override { _state.Positions[piece] = slot; }
    int FindSlot(int piece) override;
    bool MayDriveOut(int, int) const override { return _isSwapMode; }
    void OnTaken(MmgDragWithWiresDot& dot) override;
    void OnDropped(MmgDragWithWiresDot& dot) override;
    void Show(MmgDragWithWiresDot& dot, int slot) override;
    Routine Settle(MmgDragWithWiresDot& dot, int slot) override;

private:
    void ShowWon(int plug, bool isWon);
    static void UpdateLines(const List<Ref<MmgDragWithWiresLine>>& lines, bool toUpdate);
    std::vector<int> SocketsOf(const std::vector<Ref<SceneObject>>& sockets) const;
    Routine MoveOneByOne(std::vector<int> sockets);

    List<Ref<MmgDragWithWiresDot>> _dots;
    List<DropZones> _dropZonesForEveryDot;  // in the order in which they are tried
    List<Ref<SceneObject>> _allDropZones;
    List<Ref<MmgDragWithWiresLine>> _lines;
    List<Ref<SceneObject>> _dotWinObjects;  // shown while the plug of that number is where it belongs
    int _distanceToDrop = 30;
    bool _isSwapMode = false;
    List<Ref<SceneObject>> _defaultState, _winState;      // the socket of each plug
    Ref<SceneObject> _topLeftCorner, _bottomRightCorner;  // if set, a plug slips out of the hand beyond them
    Asset<AudioClip> _startDragDotAudio, _dropDotAudio;
};
