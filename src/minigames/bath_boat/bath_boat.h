#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "kits/swapped_pieces.h"

namespace MG::GhostFight {

struct DodgeCarState : IMgStageState {
    List<int> Board;  // the kind on each cell; all 0: a new board
};
BOOST_DESCRIBE_STRUCT(DodgeCarState, (), (Board))

// One piece isn't like the others: it goes with the stream, and has to arrive on the right cell.
class MgDodgeCarStage final : public StageShell<DodgeCarState> {
    BOOST_DESCRIBE_CLASS(MgDodgeCarStage, (StageShell<DodgeCarState>), (), (),
                         (_match3Board, _targetType, _tiles, _targetTiles, _failTiles, _playerTile, _lostSound,
                          _lostWay, _lostWords, _harbour, _neighbours))

public:
    using State = DodgeCarState;

    void Init() override;
    State GetDefaultState() override { return {.Board = _match3Board->GetStart()}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool IsLost() override { return StandsOn('x'); }
    bool CheckWin() override { return StandsOn('o'); }

protected:
    State GetSolvedState() const override;
    Routine Run() override;
    void Judge() override { CompleteOrFail(); }
    void Complete() override;

private:
    void OnStabilized();
    List<int> CellsOf(char sign) const;
    bool StandsOn(char sign) const;
    int Target() const { return static_cast<int>(_targetType); }  // as the board counts
    SceneObject& Boat() const { return _match3Board->Pieces()[IndexOf(_state.Board, Target())]->Object(); }
    Routine Move(int source, int target);

    Ref<ABoard> _match3Board;
    PieceType _targetType = PieceType::None;
    List<std::string> _tiles;  // like the board's layout: 'o' is where it should go, 'x' where it is lost
    List<Ref<Tile>> _targetTiles, _failTiles;  // in place of that, where the board's cells lie in the scene
    Ref<Tile> _playerTile;                     // and where it begins, for the author
    Asset<AudioClip> _lostSound;
    Vec2 _lostWay;                       // how far a lost one is carried on, if it is
    Ref<CanvasGroup> _lostWords;         // said of a lost one, if anything is
    Ref<SceneObject> _harbour;           // where it moors, if it leaves the board at all
    List<Ref<SceneObject>> _neighbours;  // they live in the drains, and come out to look at it
};

}  // namespace MG::GhostFight
