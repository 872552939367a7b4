#pragma once

#include "engine/base/list.h"
#include "kits/grid.h"
#include "kits/stages/stage_shell.h"

struct MmgBloodyaltarState : IMgStageState {
    List<int> Positions;  // column and row of each figure, one after another
};
BOOST_DESCRIBE_STRUCT(MmgBloodyaltarState, (), (Positions))

// Statues on a terrace all take the same step, unless something stands in the way. Each has a place of its own.
// Rows go up from the bottom.
class MmgBloodyaltarStage final : public StageShell<MmgBloodyaltarState> {
    BOOST_DESCRIBE_CLASS(MmgBloodyaltarStage, (StageShell<MmgBloodyaltarState>), (OnArrowClick), (),
                         (_bottomLeftCorner, _bottomRightCorner, _topLeftCorner, _topRightCorner, _rowsCount,
                          _columnsCount, _figures, _obstacles, _obstaclesPositions, _figuresStartPositions,
                          _destinations, _moveFiguresAudio))

public:
    struct BoardPosition {
        int X = 0, Y = 0;
    };
    using State = MmgBloodyaltarState;

    void Init() override;
    State GetDefaultState() override { return {.Positions = Flat(_figuresStartPositions)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.Positions == Flat(_destinations); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

    void OnArrowClick(const std::string& direction);  // "up", "down", "left" or "right"

private:
    static std::vector<int> Flat(const std::vector<BoardPosition>& cells);
    static Cell CellOf(const List<int>& positions, int figure);
    bool IsOpen(Cell cell) const;
    Vec3 PlaceOf(Cell cell) const;
    Vec3 PlaceFor(const SceneObject& figure, Cell cell) const;
    std::vector<int> Moved(Cell step) const;
    Routine MoveFigures(List<int> positions);
    Tween ScaleFigures(float scale);
    void SetFiguresObstaclesLayers(const List<int>& positions);

    Ref<SceneObject> _bottomLeftCorner, _bottomRightCorner, _topLeftCorner, _topRightCorner;
    int _rowsCount = 0, _columnsCount = 0;
    List<Ref<SceneObject>> _figures, _obstacles;
    List<BoardPosition> _obstaclesPositions, _figuresStartPositions, _destinations;
    Asset<AudioClip> _moveFiguresAudio;

    int _lowest = 0;  // among the things on the board
};
BOOST_DESCRIBE_STRUCT(MmgBloodyaltarStage::BoardPosition, (), (X, Y))
