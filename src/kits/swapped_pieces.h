#pragma once

#include "kits/falling_pieces.h"
#include "kits/trace.h"

namespace MG::GhostFight {

// Two neighbours trade places if that makes three or more of a kind lie in a line: these burst.
class ABoard final : public FallingPieces {
    BOOST_DESCRIBE_CLASS(ABoard, (FallingPieces), (), (), (_swapTime, _matchSucceededSound, _matchFailedSound))

public:
    Event<> OnMatchComplete;  // something has burst, and new pieces have come; more may burst at once
    Event<> OnStabilized;     // it is at rest again

    // Each frame in which the player may move: calls back with two neighbours, pressed one after the other or in one
    // go.
    void Follow(const std::function<void(int source, int target)>& swap);
    Routine SwapTiles(int source, int target);
    void StopRoutines() { _isStopped = true; }  // nothing more bursts

protected:
    bool HasMove(const PieceBoard& board) const override { return !FindMoves(board).empty(); }
    bool FillGaps(PieceBoard& board, const std::vector<int>& gaps) override {
        return FillBoard(board, gaps, Bag(), Random::Get());
    }

private:
    void Choose(int cell);
    Routine Exchange(int source, int target);

    float _swapTime = 0.2f;
    Asset<AudioClip> _matchSucceededSound, _matchFailedSound;

    Trace _finger;
    Ref<GamePiece> _clicked;
    bool _isStopped = false;
};

}  // namespace MG::GhostFight
