#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/drawn_board.h"
#include "kits/target_stage.h"

// A glow-worm. Those of one type look alike and may stand in for each other.
class MgPoweroflightFigure final : public Component {
    BOOST_DESCRIBE_CLASS(MgPoweroflightFigure, (Component), (), (), (Type, DefaultX, DefaultY, Id))

public:
    int Type = 0;
    int DefaultX = 0, DefaultY = 0;  // column and row at the beginning
    int Id = 0;
};

// A tuft of grass. Only those next to the first glow-worm can be pressed.
class MgPoweroflightTile final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgPoweroflightTile, (Component), (), (), (X, Y, _open))

public:
    Event<MgPoweroflightTile&> OnClick;

    int X = 0, Y = 0;  // column and row, where it lies in the scene

    void SetOpen(bool isOpen);
    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }

private:
    Ref<SceneObject> _open;  // there only while it can be pressed; else it is pressed itself
};

// Who belongs on which cell in the end: drawn as the turf is, or a table of such glow-worms, column by column.
struct WantedFigures {
    List<std::string> rows;
    List<List<Ref<SceneObject>>> table;
};

namespace reflection {
template <class T>
struct Tag;
const ValueType& Find(Tag<WantedFigures>);
}  // namespace reflection

// The turf: digits are glow-worms by their type, at the beginning in `_layout` and in the end in `WinPositions`.
// Instead of being drawn it may be a table of patterns, or lie in the scene.
class MgPoweroflightBoard final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgPoweroflightBoard, (DrawnBoard), (), (),
                         (DefaultPosition, WinPositions, _tile, _tiles, _figures))

public:
    void Generate();
    int WantedType(Cell cell) const;  // -1: nobody

    const List<Ref<MgPoweroflightTile>>& Tiles() const { return _all; }  // by the cell's index
    const List<Ref<MgPoweroflightFigure>>& Figures() const { return _figures; }

protected:
    void Draw() override;

private:
    List<List<Ref<SceneObject>>> DefaultPosition;
    WantedFigures WinPositions;
    Ref<SceneObject> _tile;
    List<Ref<MgPoweroflightTile>> _tiles;
    List<Ref<MgPoweroflightFigure>> _figures;

    List<Ref<MgPoweroflightTile>> _all;
};

// A few words over the board, until they are pressed.
class MgPoweroflightWindow final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgPoweroflightWindow, (Component), (), (), (_canvasGroup))

public:
    void Show(std::function<void()> callBackFunc);
    void Hide();
    void OnPointerClick(const PointerEvent&) override { Hide(); }

protected:
    void OnDisabled() override;

private:
    Ref<CanvasGroup> _canvasGroup;  // else its own
    std::function<void()> _onClose;
};

struct MgPoweroflightState : IMgStageState {
    List<List<int>> Map;  // the figure on each cell, column by column
};
BOOST_DESCRIBE_STRUCT(MgPoweroflightState, (), (Map))

// One glow-worm walks about, and whoever it meets comes along for good. Together they have to form the figure that
// is laid out in the grass.
class MgPoweroflightStage final : public TargetStage<MgPoweroflightState> {
    BOOST_DESCRIBE_CLASS(MgPoweroflightStage, (TargetStage<MgPoweroflightState>), (), (),
                         (_board, _mainRoot, _window, _typesCount, _mainTypeId, _idleClickAudio, _clickAudio,
                          _failAudio, _emptyValue))

public:
    using State = MgPoweroflightState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return IsWanted(_state.Map); }
    bool IsLost() override;
    void FailAgain() override { Lose(); }

protected:
    bool ShowsItsLoss() const override { return true; }
    float FadeTime() const override { return 0.3f; }
    State GetSolvedState() const override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& places, float seconds) override;
    Routine GoTo(int place) override;
    void Lose() override;

private:
    using Layout = List<List<int>>;

    void OnClickTile(MgPoweroflightTile& tile);
    int At(Cell cell) const { return _state.Map[cell.column][cell.row]; }
    Cell MainCell() const;
    std::vector<Cell> GetAllAttachedFigures() const;
    Layout Shifted(const std::vector<Cell>& group, Cell step) const;  // empty if one of them would leave the board
    bool IsWanted(const Layout& map) const;

    Ref<MgPoweroflightBoard> _board;
    Ref<SceneObject> _mainRoot;  // carries those that go together
    Ref<MgPoweroflightWindow> _window;
    int _typesCount = 3;  // for who reads the scene; the figures say it themselves
    int _mainTypeId = 0;
    Asset<AudioClip> _idleClickAudio, _clickAudio, _failAudio;
    int _emptyValue = -1;

    Ref<MgPoweroflightFigure> _mainfigure;
};
