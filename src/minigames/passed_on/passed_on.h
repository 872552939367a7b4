#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"
#include "minigames/framework/manager_with_stage.h"

#include <map>

class MgClubSecretsManager;

// A ribbon. Sparks burst where its ends come to meet those of its neighbours.
class ClubWirePiece final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(ClubWirePiece, (PointerEventsHandler), (), (),
                         (_correctToTheLeft, _correctToTheRight, _leftSparkEffect, _rightSparkEffect))

public:
    const ClubWirePiece* CorrectToTheLeft() const { return _correctToTheLeft.Get(); }
    const ClubWirePiece* CorrectToTheRight() const { return _correctToTheRight.Get(); }

    enum class Side { Left, Right };
    void SetSpark(Side side) const;  // it begins anew, and ends by itself
    void HideSparks() const;
    void Shake();
    void StopShaking() { _shaking.Complete(); }

private:
    Ref<ClubWirePiece> _correctToTheLeft, _correctToTheRight;  // its neighbours; the first and the last have but one
    Ref<SceneObject> _leftSparkEffect, _rightSparkEffect;      // may be empty

    Tween _shaking;
};

// It hears of the pointer itself where its piece doesn't.
class ClubDropPoint final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(ClubDropPoint, (PointerEventsHandler), (), (),
                         (_mgClubSecrets, _correctClubWirePiece, _setClubWirePiece, _initialClubPiece, _selectAudio))

public:
    const ClubWirePiece* Correct() const { return _correctClubWirePiece.Get(); }
    const ClubWirePiece* Initial() const {
        return _initialClubPiece ? _initialClubPiece.Get() : _setClubWirePiece.Get();
    }
    const Asset<AudioClip>& SelectAudio() const { return _selectAudio; }

private:
    Ref<MgClubSecretsManager> _mgClubSecrets;  // needn't be said, since that lists its points
    Ref<ClubWirePiece> _correctClubWirePiece;
    Ref<ClubWirePiece> _setClubWirePiece;  // lies here at first
    Ref<ClubWirePiece> _initialClubPiece;  // likewise, if it isn't that one
    Asset<AudioClip> _selectAudio;
};

struct MgClubSecretsController : IMgStageState {
    std::map<int, int> setPieces;  // the piece on each point; empty: as at first
};
BOOST_DESCRIBE_STRUCT(MgClubSecretsController, (), (setPieces))

// Pieces in a row trade places, several pairs at a time if the player is quick. Sparks tell where one comes to lie
// right, as long as all from the row's beginning do.
class MgClubSecretsBoard final : public LitSwapStage<MgClubSecretsController, ClubWirePiece> {
    using Swapping = LitSwapStage<MgClubSecretsController, ClubWirePiece>;
    BOOST_DESCRIBE_CLASS(MgClubSecretsBoard, (Swapping), (), (), ())

public:
    using State = MgClubSecretsController;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;

protected:
    bool HasGrowingLists() const override { return true; }
    bool LocksInput() const override { return false; }
    bool IsBusy() const override { return false; }
    State GetSolvedState() const override;
    const List<Ref<ClubWirePiece>>& Pieces() const override;
    List<Ref<PointerEventsHandler>> Handlers() const override;
    int PieceOf(int handler) const override;
    Place Spot(int place, const SceneObject& piece) const override { return PlaceOn(Point(place).Object(), piece); }
    int PlaceIn(const State& state, int piece) const override;
    void Put(int piece, int place) override;
    bool IsRight(int piece) const override { return Point(PlaceOf(piece)).Correct() == Pieces()[piece].Get(); }
    const Asset<AudioClip>& SwapSound() const override;

    void Lay(int piece, int place) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    const ClubDropPoint& Point(int place) const;
    void TellPress(int piece) const;
    void CheckSpark(int point) const;

    Ref<MgClubSecretsManager> _game;
    std::map<int, int> _start;
};

class MgClubSecretsManager final : public ManagerWithStage<MgClubSecretsBoard> {
    BOOST_DESCRIBE_CLASS(MgClubSecretsManager, (ManagerWithStage<MgClubSecretsBoard>), (), (),
                         (_clubWirePoints, _clubWirePieces, _replaceAudio, _matchAudio))

public:
    const List<Ref<ClubDropPoint>>& Points() const { return _clubWirePoints; }
    const List<Ref<ClubWirePiece>>& Pieces() const { return _clubWirePieces; }
    const Asset<AudioClip>& ReplaceAudio() const { return _replaceAudio; }
    const Asset<AudioClip>& MatchAudio() const { return _matchAudio; }

private:
    List<Ref<ClubDropPoint>> _clubWirePoints;  // from left to right
    List<Ref<ClubWirePiece>> _clubWirePieces;
    Asset<AudioClip> _replaceAudio, _matchAudio;
};
