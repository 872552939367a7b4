#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/drawn_board.h"
#include "kits/slot_stage.h"

#include <array>

namespace MG::Atticrenovation {

// Where light may fall. A dark cover may hide what lies there until then.
class MgAtticrenovationTile final : public Component {
    BOOST_DESCRIBE_CLASS(MgAtticrenovationTile, (Component), (), (), (_dark))

public:
    void SetLit(bool isLit, float seconds, float delay = 0);

private:
    Ref<Tintable> _dark;
};

class MgAtticrenovationDragable final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgAtticrenovationDragable, (SlotPiece), (), (), ())
};

// Its layout has a sign for each thing that may lie on a tile, and '.' for a hole. A drawing only says where there are
// tiles, whose pattern is '#'. Or they lie in the scene.
class MgAtticrenovationBoard final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgAtticrenovationBoard, (DrawnBoard), (), (), (_tiles, CustomCellDrawing))

public:
    std::vector<std::pair<Cell, SceneObject*>> Tiles();

private:
    void Draw() override;

    List<List<Ref<SceneObject>>> _tiles;  // column by column
    List<List<bool>> CustomCellDrawing;   // likewise
};

struct Position {
    int X = -1, Y = -1;  // column and row; -1: not on the board
    friend bool operator==(const Position&, const Position&) = default;
};
BOOST_DESCRIBE_STRUCT(Position, (), (X, Y))

struct State : IMgStageState {
    List<Position> Positions;  // of each lamp
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

// A lamp lights its own tile and all in a straight line from it, up to the next hole. All tiles are to be lit.
class MgAtticrenovationStage final : public SlotStage<State, MgAtticrenovationDragable, SceneObject> {
    using Base = SlotStage<State, MgAtticrenovationDragable, SceneObject>;
    BOOST_DESCRIBE_CLASS(MgAtticrenovationStage, (Base), (), (),
                         (_winPositions, _speed, _minDistanceToDrop, _board, _dragables, _lightImage, _startDragAudio,
                          _dropAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {.Positions = std::vector<Position>(_dragables.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.3f; }
    State GetSolvedState() const override { return {.Positions = _winPositions}; }
    const List<Ref<MgAtticrenovationDragable>>& Pieces() const override { return _dragables; }
    const List<Ref<SceneObject>>& Slots() const override { return _tiles; }
    int SlotOf(int lamp) const override;
    void Put(int lamp, int tile) override;
    void OnTaken(MgAtticrenovationDragable& lamp) override;
    void OnDropped(MgAtticrenovationDragable& lamp) override;
    int FindSlot(int lamp) override { return Nearest(lamp, _minDistanceToDrop * Object().Scale().y); }
    bool IsOpen(int tile, int lamp) const override { return tile != SlotOf(lamp); }  // a mere press takes it away
    int SlotOnMiss(int /*lamp*/) const override { return -1; }
    Routine Settle(MgAtticrenovationDragable& lamp, int tile) override;

private:
    // Those that a lamp lights: to the left, right, up and down, each from its own one on.
    std::array<std::vector<int>, 4> GetVisibleTiles(int lamp) const;
    std::vector<char> GetLitTiles(int exceptLamp = -1) const;

    Routine Shine(int lamp);                            // from where it is now on the way to its tile
    float SpreadLight(int lamp, float secondsForEach);  // tile by tile; how long that takes
    void TakeLight(int lamp, float seconds);
    void SetLit(int tile, bool isLit, float seconds, float delay = 0) const;

    List<Position> _winPositions;
    float _speed = 1000;  // units in a second
    float _minDistanceToDrop = 60;
    Ref<MgAtticrenovationBoard> _board;
    List<Ref<MgAtticrenovationDragable>> _dragables;
    Ref<SceneObject> _lightImage;  // copied to each tile for each way from which light falls on it
    Asset<AudioClip> _startDragAudio, _dropAudio;

    List<Ref<SceneObject>> _tiles;
    List<Cell> _cells;                     // where they lie
    List<List<Ref<SceneObject>>> _lights;  // of each lamp
};

}  // namespace MG::Atticrenovation
