#pragma once

#include "engine/base/list.h"
#include "kits/slot_piece.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"

#include <algorithm>

namespace MG::MgHexagons {

// One of the six arms of a cell.
class HexagonConnectController final : public Component {
    BOOST_DESCRIBE_CLASS(HexagonConnectController, (Component), (), (),
                         (_sprite, _light, _spriteDragLayer, _lightDragLayer))

public:
    bool IsConnected() const { return _isConnected; }
    void AddConnection() { Show(true, true); }
    void AddRemainConection() { Show(true, false); }  // it reaches out and finds nobody
    void HideConnection() { Show(false, false); }

private:
    void Show(bool isShown, bool isConnected);

    Ref<Tintable> _sprite, _light;                  // without the first its own picture
    int _spriteDragLayer = 0, _lightDragLayer = 0;  // a lifted cell lies above all anyway
    bool _isConnected = false;
};

// A cell. What lies in it needs so many connections; 0: it is empty.
class HexagonElementController final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(HexagonElementController, (SlotPiece), (), (),
                         (_connectionControllers, _sprite, _light, _pickUpSound, _dropSound))

public:
    int Connections() const { return _connections; }
    void Begin(int connections);
    void AddConnection(int index);
    bool HasEnoughConnections() const { return _connections == _engagedConnection; }
    void ShowRemainingConnections() const;
    void PlayPickUp() const { PlayIfSet(_pickUpSound); }
    void PlayDrop() const { PlayIfSet(_dropSound); }

private:
    List<Ref<HexagonConnectController>> _connectionControllers;
    Ref<Tintable> _sprite, _light;  // without the first its own picture
    Asset<AudioClip> _pickUpSound, _dropSound;

    int _connections = 0, _engagedConnection = 0;
};

struct Offset {
    int row = 0, column = 0;
    bool operator==(const Offset&) const = default;
};
BOOST_DESCRIBE_STRUCT(Offset, (), (row, column))

// Which arms meet in one direction; where none is told, the first ones do.
struct ConnectionsRelation {
    bool IsEven = false;  // for cells in even rows
    Offset Connection;
    int Index = 0, Revers = 0;  // the arm of the cell, and of its neighbour
};
BOOST_DESCRIBE_STRUCT(ConnectionsRelation, (), (IsEven, Connection, Index, Revers))

struct Row {
    List<Ref<HexagonElementController>> Cells;  // some may be missing
};
BOOST_DESCRIBE_STRUCT(Row, (), (Cells))

struct State : IMgStageState {
    List<int> StageMap;  // row by row
};
BOOST_DESCRIBE_STRUCT(State, (), (StageMap))

// Pieces are carried to empty cells. Neighbours link arms in the order of the board, until nobody has one left over.
class MgHexagons final : public StageShell<State>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgHexagons, (StageShell<State>), (), (),
                         (_startPosition, _winPosition, _relations, _map, _areEmptyCellsHeard))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _startPosition}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void PutBack() override;
    bool CheckWin() override;

    void Take(SlotPiece& piece) override;
    void Drop(SlotPiece& piece) override;
    bool MayBeTaken(const SlotPiece& piece) const override;

protected:
    float FadeTime() const override { return 0.3f; }
    State GetSolvedState() const override { return {{}, _winPosition}; }

private:
    static constexpr float WIN_PAUSE = 1;

    int RowLength() const { return std::max(1, static_cast<int>(_map.front().Cells.size())); }
    HexagonElementController* CellAt(int row, int column) const;
    HexagonElementController* CellAt(int slot) const { return CellAt(slot / RowLength(), slot % RowLength()); }
    int SlotOf(const SlotPiece& cell) const;
    void UpdateConnections() const;
    void Link(int row, int column) const;
    Routine Rest();

    List<int> _startPosition, _winPosition;
    List<ConnectionsRelation> _relations;
    List<Row> _map;
    bool _areEmptyCellsHeard = false;  // when they are pressed
};

}  // namespace MG::MgHexagons
