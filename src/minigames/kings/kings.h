#pragma once

#include "engine/base/list.h"
#include "kits/direction_button.h"
#include "kits/drawn_board.h"
#include "kits/figure_stage.h"

class AudioClip;

namespace MG::Criminalsymbols {

// Who stands on the floor, and where he wants to be. Some only happen to be there.
class FigurineController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(FigurineController, (PointerEventsHandler), (), (),
                         (_startX, _startY, _importantForWin, _winX, _winY, _moveUp, _moveDown, _moveLeft, _moveRight,
                          _clickSound, _throneLight))

public:
    Cell Start() const { return {_startX, _startY}; }
    Cell WinCell() const { return {_winX, _winY}; }
    bool IsImportantForWin() const { return _importantForWin; }
    const Asset<AudioClip>& ClickSound() const { return _clickSound; }
    std::array<SceneObject*, 4> Arrows() const;  // his own, by their Direction; he may have none
    void ShowHome(bool isHome, float seconds);

private:
    int _startX = 0, _startY = 0;
    bool _importantForWin = true;
    int _winX = 0, _winY = 0;
    Ref<SceneObject> _moveUp, _moveDown, _moveLeft, _moveRight;
    Asset<AudioClip> _clickSound;
    Ref<CanvasGroup> _throneLight;
};

struct State : IMgStageState {
    List<int> FigurineCoordinates;  // column and row of each
};
BOOST_DESCRIBE_STRUCT(State, (), (FigurineCoordinates))

// Kings on a polished floor: whoever sets out slides on until something stops him.
class CriminalsymbolsController final : public FigureStage<State> {
    BOOST_DESCRIBE_CLASS(CriminalsymbolsController, (FigureStage<State>), (), (),
                         (_figurines, _board, _map, _arrows, _arrowsRoot, _figurineSlideSound, _throneSound))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    void SetOpen(bool isOpen) override;
    Fading::Pieces FadingPieces() const override;
    void ShowState(const State& state) override;
    std::vector<int> TargetsOf(int figurine) const override;
    bool KeepsPick() const override { return true; }
    Asset<AudioClip> ClickSound(int figurine) const override { return _figurines[figurine]->ClickSound(); }
    void ShowPicked(int figurine, bool isPicked) override;
    Routine GoTo(int figurine, int arrow) override;

private:
    static Cell CellOf(const State& state, int figurine) {
        return {state.FigurineCoordinates[2 * figurine], state.FigurineCoordinates[2 * figurine + 1]};
    }
    static void Put(State& state, int figurine, Cell cell);
    static int FigurineAt(const State& state, Cell cell);  // -1: none
    bool IsFree(Cell cell) const { return _board->At(cell) == '.' && FigurineAt(_state, cell) == -1; }
    int FirstArrowOf(int figurine) const;
    void BringArrows(int figurine);
    bool IsHome(int figurine) const { return CellOf(_state, figurine) == _figurines[figurine]->WinCell(); }

    List<Ref<FigurineController>> _figurines;
    Ref<DrawnBoard> _board;        // "." the floor
    CellRows _map;                 // in place of it
    List<Ref<OpenPlace>> _arrows;  // by their Direction; they go from one to the next, unless each has his own
    Ref<SceneObject> _arrowsRoot;
    Asset<AudioClip> _figurineSlideSound, _throneSound;
};

}  // namespace MG::Criminalsymbols
