#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"

#include <map>

// A ribbon. Sparks burst where its ends come to meet those of its neighbours.
class ClubWirePiece final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(ClubWirePiece, (PointerEventsHandler), (), (), (_leftSparkEffect, _rightSparkEffect))

public:
    enum class Side { Left, Right };
    void SetSpark(Side side) const;  // it begins anew, and ends by itself

private:
    Ref<SceneObject> _leftSparkEffect, _rightSparkEffect;  // may be empty
};

class ClubDropPoint final : public Component {
    BOOST_DESCRIBE_CLASS(ClubDropPoint, (Component), (), (), (_correctClubWirePiece, _setClubWirePiece))

public:
    ClubWirePiece* CorrectClubWirePiece() const { return _correctClubWirePiece.Get(); }
    ClubWirePiece* SetClubWirePiece() const { return _setClubWirePiece.Get(); }

private:
    Ref<ClubWirePiece> _correctClubWirePiece, _setClubWirePiece;  // the second one lies here at first
};

struct MgClubSecretsController : IMgStageState {
    std::map<int, int> setPieces;  // the piece on each point; empty: as at first
};
BOOST_DESCRIBE_STRUCT(MgClubSecretsController, (), (setPieces))

// Pieces in a row trade places, several pairs at a time if the player is quick. Sparks tell where one comes to lie
// right, as long as all from the row's beginning do.
class MgClubSecretsManager final : public LitSwapStage<MgClubSecretsController, ClubWirePiece> {
    using Swapping = LitSwapStage<MgClubSecretsController, ClubWirePiece>;
    BOOST_DESCRIBE_CLASS(MgClubSecretsManager, (Swapping), (), (),
                         (_clubWirePoints, _clubWirePieces, _selectAudio, _replaceAudio, _matchAudio))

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
    const List<Ref<ClubWirePiece>>& Pieces() const override { return _clubWirePieces; }
    Place Spot(int place, const SceneObject& piece) const override {
        return PlaceOn(_clubWirePoints[place]->Object(), piece);
    }
    int PlaceIn(const State& state, int piece) const override;
    void Put(int piece, int place) override;
    bool IsRight(int piece) const override {
        return _clubWirePoints[PlaceOf(piece)]->CorrectClubWirePiece() == _clubWirePieces[piece].Get();
    }
    const Asset<AudioClip>& PickSound() const override { return _selectAudio; }
    const Asset<AudioClip>& SwapSound() const override { return _replaceAudio; }

    void Lay(int piece, int place) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    void Shake(int piece) const;
    void CheckSpark(int point) const;

    List<Ref<ClubDropPoint>> _clubWirePoints;  // from left to right
    List<Ref<ClubWirePiece>> _clubWirePieces;
    Asset<AudioClip> _selectAudio, _replaceAudio, _matchAudio;

    std::map<int, int> _start;
};
