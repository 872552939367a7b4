#pragma once

#include "engine/base/list.h"
#include "kits/upright_stage.h"

class AudioClip;

namespace MiniGames::mg_listmatching::Scripts {

struct PuzzlePieceInfo : UprightInfo {
    int StartAngle = 0;  // where a reset puts it back to
};
BOOST_DESCRIBE_STRUCT(PuzzlePieceInfo, (UprightInfo), (StartAngle))

class MgListMatchingPuzzlePiece final : public UprightPiece {
    BOOST_DESCRIBE_CLASS(MgListMatchingPuzzlePiece, (UprightPiece), (), (), (_puzzlePieceInfo))

private:
    PuzzlePieceInfo _puzzlePieceInfo;  // a scene may have it; what counts is in the state
};

struct State : IMgStageState {
    List<Scripts::PuzzlePieceInfo> PuzzlePieceInfo;
};
BOOST_DESCRIBE_STRUCT(State, (), (PuzzlePieceInfo))

// A picture in square pieces, turned otherwise each time it is begun.
class MgListMatchingStage final : public UprightStage<State, MgListMatchingPuzzlePiece> {
    using Base = UprightStage<State, MgListMatchingPuzzlePiece>;
    BOOST_DESCRIBE_CLASS(MgListMatchingStage, (Base), (), (), (_rotateSound, _isCorrectAnglePieceBlocked))

public:
    State GetDefaultState() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;

protected:
    int RotationAngle() const override { return 90; }
    bool LocksUprightPieces() const override { return _isCorrectAnglePieceBlocked; }
    void OnRotationStart() override;

private:
    Asset<AudioClip> _rotateSound;
    bool _isCorrectAnglePieceBlocked = false;

    bool _reset = false;  // under way
};

}  // namespace MiniGames::mg_listmatching::Scripts
