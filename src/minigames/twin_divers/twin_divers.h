#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "kits/wishes.h"

using MgReleaseCells = List<List<bool>>;  // whether a block is there: column by column, each from above

class MgReleaseBlock final : public Component {
    BOOST_DESCRIBE_CLASS(MgReleaseBlock, (Component), (), (), ())

public:
    int X = 0;  // its column
};

class MgReleaseButtonPack final : public Component {
    BOOST_DESCRIBE_CLASS(MgReleaseButtonPack, (Component), (), (), (_leftButton, _rightButton))

public:
    Button& LeftButton() const { return *Appear(_leftButton); }
    Button& RightButton() const { return *Appear(_rightButton); }

private:
    Ref<Button> _leftButton, _rightButton;
};

// Slides as one piece, whatever gaps it has.
class MgReleaseRow final : public Component {
    BOOST_DESCRIBE_CLASS(MgReleaseRow, (Component), (), (), (_rope))

public:
    void Init(MgReleaseButtonPack& buttons, Vec3 firstCell, float scaler);
    void Add(MgReleaseBlock& block) { _blocks.push_back(block); }  // from left to right
    const MgReleaseButtonPack& SetButtonPack() const { return *_setButtonPack; }

    // Until its first block is in this column.
    Tween SlideTo(int column, float seconds);

private:
    Vec3 PlaceOf(float column) const { return _firstCell + Vec3{_scaler * column, 0}; }

    Ref<UiRect> _rope;  // from the first block to the last; may be missing

    Ref<MgReleaseButtonPack> _setButtonPack;
    List<Ref<MgReleaseBlock>> _blocks;
    Vec3 _firstCell;  // of column 0
    float _scaler = 0;
};

// Makes the rows with their blocks and buttons, and knows where there is a block.
class MgReleaseBoard final : public Component {
    BOOST_DESCRIBE_CLASS(MgReleaseBoard, (Component), (CustomCellDrawing), (),
                         (_pivot, _setBlockPrefab, _setRowPrefab, _setButtonPackPrefab, _otherButtonPackPrefab,
                          _buttonCanvas, _scaler, _rows, _columns, _blockSprites))

public:
    MgReleaseCells CustomCellDrawing;  // at first, and then as the rows have been slid

    void FillBoard();
    int Rows() const { return _rows; }
    float Scaler() const { return _scaler; }
    const List<Ref<MgReleaseRow>>& BlockRows() const { return _blockRows; }
    const MgReleaseCells& InitialBoardState() const { return _initialBoardState; }

    bool IsBusy(int column, int row) const { return CustomCellDrawing[column][row]; }
    int FreeCells(int row, int way) const;                              // how far it can still go: -1 is to the left
    MgReleaseCells Slid(MgReleaseCells cells, int row, int way) const;  // who would leave the board is gone
    bool CanBecome(const MgReleaseCells& cells) const;                  // by sliding rows

    Tween Show(const MgReleaseCells& cells, float seconds) const;  // only shows it

private:
    std::vector<int> BlocksIn(const MgReleaseCells& cells, int row) const;  // their columns

    Ref<SceneObject> _pivot;  // where the first cell is, to the upper left
    Ref<MgReleaseBlock> _setBlockPrefab;
    Ref<MgReleaseRow> _setRowPrefab;
    Ref<MgReleaseButtonPack> _setButtonPackPrefab;
    Ref<MgReleaseButtonPack> _otherButtonPackPrefab;  // of every second row, if fingers need more room than a row has
    Ref<SceneObject> _buttonCanvas;
    float _scaler = 60;  // from cell to cell, in the world
    int _rows = 0, _columns = 0;
    List<Asset<Sprite>> _blockSprites;  // for the blocks of each row, unless all look like their pattern

    MgReleaseCells _initialBoardState;
    List<Ref<MgReleaseRow>> _blockRows;
};

class MgReleaseFirstStage;

// Hangs above a column and falls through its gaps.
class MgReleaseAxe final : public Component {
    BOOST_DESCRIBE_CLASS(MgReleaseAxe, (Component), (), (), (_setStage, _setBoard, x, y))

public:
    void Init() { _initialPosition = Object().LocalPosition(); }
    int Y() const { return y; }
    bool IsFalling() const { return _falls > 0; }
    bool CellBusy() const;  // the one below it, or there is none
    Routine MoveDown();

    void Hang(int level);  // there at once
    Tween MoveTo(int level, float seconds) const;

private:
    Vec3 PlaceAt(int level) const;

    Ref<MgReleaseFirstStage> _setStage;
    Ref<MgReleaseBoard> _setBoard;
    int x = 0, y = -1;  // its column, and the row in which it stands; -1: above them all

    Vec3 _initialPosition;
    int _falls = 0;  // another one may begin before the last has ended
};

struct MgReleaseState : IMgStageState {
    MgReleaseCells boardState;
    int axeY = -1;
    List<int> Rows;  // from older saves, with AxeY: how far each is slid to the right
    int AxeY = -1;
};
BOOST_DESCRIBE_STRUCT(MgReleaseState, (), (boardState, axeY, Rows, AxeY))

// Rows slide to one end or the other. Whoever stands above them falls through the gaps, and all have to fall alike, or
// everything begins anew.
class MgReleaseFirstStage final : public StageShell<MgReleaseState>, public IMgKeepsWishes {
    BOOST_DESCRIBE_CLASS(MgReleaseFirstStage, (StageShell<MgReleaseState>), (), (),
                         (_setBoard, _setAxes, _leftButton, _rightButton, _axeFall, _apart, _splash))

public:
    using State = MgReleaseState;

    void Init() override;
    State GetDefaultState() override { return {.boardState = _setBoard->InitialBoardState()}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void PutBack() override { _wishes.Clear(); }
    bool CheckWin() override { return _state.axeY == Last(); }
    Routine Skip(bool isChained) override;

    void CheckAxes();  // whenever one has fallen

protected:
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state); }
    Routine Farewell() override;  // into the water

private:
    int Last() const { return _setBoard->Rows() - 1; }
    State Renewed(const State& state) const;
    void MoveRow(int row, int way);
    Routine SlideAll();
    Routine Slide(int row, int way);
    void Save(int level);
    Routine Travel(State state);

    Ref<MgReleaseBoard> _setBoard;
    List<Ref<MgReleaseAxe>> _setAxes;
    Asset<AudioClip> _leftButton, _rightButton, _axeFall, _apart, _splash;

    List<Subscription> _presses;
    Wishes _wishes;  // rows that are to be slid
    bool _isSliding = false;
};
