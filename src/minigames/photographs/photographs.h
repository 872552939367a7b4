#pragma once

#include "engine/base/list.h"
#include "kits/upright_stage.h"

class AudioClip;

namespace MiniGames::mg_album_7::Scripts {

struct PuzzlePieceStart : UprightInfo {
    int _startAngle = 0;
};
BOOST_DESCRIBE_STRUCT(PuzzlePieceStart, (UprightInfo), (_startAngle))

class MgAlbumSevenPuzzlePiece final : public UprightPiece {
    BOOST_DESCRIBE_CLASS(MgAlbumSevenPuzzlePiece, (UprightPiece), (), (), (_puzzlePieceInfo, _startAngle))

public:
    int GetStartAngle() const { return _startAngle ? _startAngle : _puzzlePieceInfo._startAngle; }

private:
    PuzzlePieceStart _puzzlePieceInfo;  // may say it instead
    int _startAngle = 0;
};

struct State : IMgStageState {
    List<UprightInfo> PuzzlePieceInfo;
};
BOOST_DESCRIBE_STRUCT(State, (), (PuzzlePieceInfo))

// A photograph in six-cornered pieces. Whatever stands upright stays so.
class MgAlbumSevenStage final : public UprightStage<State, MgAlbumSevenPuzzlePiece> {
    using Base = UprightStage<State, MgAlbumSevenPuzzlePiece>;
    BOOST_DESCRIBE_CLASS(MgAlbumSevenStage, (Base), (), (), (_clickSound))

public:
    State GetDefaultState() override;

protected:
    int RotationAngle() const override { return 60; }
    bool LocksUprightPieces() const override { return true; }
    float PauseAfterSkip() const override { return 0.5f; }
    void OnPressed() override;

private:
    Asset<AudioClip> _clickSound;
};

}  // namespace MiniGames::mg_album_7::Scripts
