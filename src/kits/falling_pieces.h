#pragma once

#include "engine/base/list.h"
#include "engine/base/random.h"
#include "kits/bursting.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

#include <boost/describe/enum.hpp>

enum class PieceType {
    None,
    Piece_1,
    Piece_2,
    Piece_3,
    Piece_4,
    Piece_5,
    Piece_6,
    Piece_7,
    Piece_8,
    Piece_9,
    Piece_10
};
BOOST_DESCRIBE_ENUM(PieceType, None, Piece_1, Piece_2, Piece_3, Piece_4, Piece_5, Piece_6, Piece_7, Piece_8, Piece_9,
                    Piece_10)

// One of the things that lie on such a board. The board makes copies of those that its scene has.
class GamePiece : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(GamePiece, (PointerEventsHandler), (), (), (_setPieceType, _light, _particles))

public:
    int Type() const { return static_cast<int>(_setPieceType); }
    void SetChosen(bool isChosen);
    Tween Pop();  // it shrinks, comes back once more, and is gone

protected:
    void OnCreated() override;

private:
    PieceType _setPieceType = PieceType::None;
    Ref<SceneObject> _light, _particles;
};

// A board of pieces that burst, fall and are followed by new ones. Whoever derives from it says what is a move, and how
// they fall. It never stands without a move.
//
//     "_layout": [".....", ".#.9."]    '#' is a hole, a digit the kind that lies there at first
class FallingPieces : public Component {
    BOOST_DESCRIBE_CLASS(FallingPieces, (Component), (), (),
                         (_layout, _positionScaler, _fallDirection, _pieces, _shares, _popSound))

public:
    Event<GamePiece&> OnPiecePopped;

    void Init();
    const Grid& Cells() const { return _board.Cells; }
    const List<Ref<GamePiece>>& Pieces() const { return _on; }  // by their cells
    const List<bool>& Holes() const { return _board.IsHole; }
    std::vector<int> GetState() const { return _board.Kinds; }
    std::vector<int> GetStart() const { return std::vector<int>(_board.Cells.Count()); }
    bool CanLoad(const std::vector<int>& kinds) const;
    void LoadBoard(const std::vector<int>& kinds);  // at once; nothing but 0: a new board

    Routine PopAll();  // until it is loaded again

protected:
    virtual bool HasMove(const PieceBoard& board) const = 0;
    virtual bool FillGaps(PieceBoard& board, const std::vector<int>& gaps) = 0;  // false: no move is left
    const GamePiece* PatternOf(int kind) const;                                  // none: it can't lie here
    std::vector<int> Bag() const;  // the kinds of new pieces, each as often as it comes

    virtual Routine SlideIn(std::vector<int> cells) = 0;  // the pieces there come from outside

    Routine Pop(std::vector<int> cells);
    Routine Reshuffle();
    void Put(int cell, int kind);  // another piece
    virtual void Clear(int cell);
    Vec3 PlaceOf(Cell cell) const;
    FallDirection Falls() const { return _fallDirection; }

    PieceBoard _board;
    List<Ref<GamePiece>> _on;

    // What a board may also take from cells that lie in the scene.
    List<std::string> _layout;
    float _positionScaler = 100;   // from cell to cell
    Vec2 _middle;                  // of all cells
    List<Ref<GamePiece>> _pieces;  // one of each kind, to be copied
    List<int> _shares;             // how often each comes anew, or never; empty: all alike

private:
    char SignAt(int cell) const;
    std::vector<int> StartLayout() const;
    std::vector<int> Loose() const;            // cells that may get any piece
    bool Fill(const std::vector<int>& cells);  // false: no move is left, whatever comes
    Routine Vanish(std::vector<int> cells);

    FallDirection _fallDirection = FallDirection::Down;
    Asset<AudioClip> _popSound;
};
