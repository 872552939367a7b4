#pragma once

#include "kits/falling_pieces.h"
#include "kits/trace.h"

namespace MG::GhostFight {

// Tells developers what moves there still are.
class BoardDeadlock final : public Component {
    BOOST_DESCRIBE_CLASS(BoardDeadlock, (Component), (), (), (_debugActive))

public:
    void Tell(const PieceBoard& board) const;

private:
    bool _debugActive = false;
};

// Two neighbours trade places if that makes three or more of a kind lie in a line: these burst, others fall, and what
// lies in a line then bursts, too. Only when nothing more does, new pieces come, and may go on with it.
class ABoard : public FallingPieces {
    BOOST_DESCRIBE_CLASS(ABoard, (FallingPieces), (), (),
                         (_tile, _swapTime, _fallTime, _fillTime, _matchSucceededSound, _matchFailedSound,
                          _boardDeadlock))

public:
    Event<> OnMatchComplete;  // new pieces have come; more may burst at once
    Event<> OnStabilized;     // it is at rest again

    virtual void Init();

    // Each frame in which the player may move: calls back with two neighbours, clicked one after the other or joined in
    // one go, whatever was clicked before.
    void Follow(const std::function<void(int source, int target)>& swap);
    Routine SwapTiles(int source, int target);
    void StopRoutines() { _isStopped = true; }  // nothing more bursts
    Routine SlideIn() { return SlideIn(AllPieces()); }

    // The picture of a cell, under its piece, until that goes.
    void HighlightTileOn(int cell, const Color& color);
    void HighlightTileOff(int cell);

protected:
    bool HasMove(const PieceBoard& board) const override { return !FindMoves(board).empty(); }
    bool FillGaps(PieceBoard& board, const std::vector<int>& gaps) override;
    Routine SlideIn(std::vector<int> cells) override;
    void Clear(int cell) override;

    List<Ref<SceneObject>> _tiles;  // of the cells, if they have any; they may be pressed, too

private:
    void Choose(int cell);
    bool AreNeighbours(int one, int other) const;
    Routine Exchange(int source, int target);
    Routine ClearAndFall(std::vector<int> matches);
    std::vector<int> AllPieces() const;
    std::vector<int> Fill();
    Tween Slide(int cell);

    Ref<SceneObject> _tile;  // is copied, if cells have pictures
    float _swapTime = 0.3f, _fallTime = 0.3f, _fillTime = 0.4f;
    Asset<AudioClip> _matchSucceededSound, _matchFailedSound;
    Ref<BoardDeadlock> _boardDeadlock;  // may be left out

    Trace _finger;
    Ref<GamePiece> _clicked;
    int _clickedBefore = -1;  // the cell that was chosen as the present press began
    bool _isStopped = false;
};

// The same, by its size alone.
class Board final : public ABoard {
    BOOST_DESCRIBE_CLASS(Board, (ABoard), (), (), (_width, _height, _piecePositionOffset))

public:
    void Init() override;

private:
    int _width = 0, _height = 0;
    Vec3 _piecePositionOffset;  // of its lower left cell, in the world
};

enum class TileType { Hole, Common };
BOOST_DESCRIBE_ENUM(TileType, Hole, Common)

class Tile final : public Component {
    BOOST_DESCRIBE_CLASS(Tile, (Component), (), (), (_type, _defaultPiece))

public:
    bool IsHole() const { return _type == TileType::Hole; }
    GamePiece* DefaultPiece() const { return _defaultPiece.Get(); }

private:
    TileType _type = TileType::Common;
    Ref<GamePiece> _defaultPiece;  // lies there at first
};

// And with cells that lie in the scene.
class BoardCustom final : public ABoard {
    BOOST_DESCRIBE_CLASS(BoardCustom, (ABoard), (), (), (_width, _height, _grid))

public:
    void Init() override;
    int GetStateTileIndex(const Tile& tile) const { return IndexOf(_grid, &tile); }

private:
    void TakePiece(GamePiece& piece);

    int _width = 0, _height = 0;
    List<Ref<Tile>> _grid;  // column by column, each from below
};

}  // namespace MG::GhostFight
