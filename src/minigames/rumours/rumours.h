#pragma once

#include "engine/base/list.h"
#include "kits/big_view.h"
#include "kits/landing_stage.h"

class Text;

struct MgInvestigationBoardState : IMgStageState {
    int CorrectChoicesCount = 0;
    List<SwapItemInfo> SwapItemPositions;
};
BOOST_DESCRIBE_STRUCT(MgInvestigationBoardState, (), (CorrectChoicesCount, SwapItemPositions))

// Notes on a board; the written ones can be read large. While two of them fly, everything else still answers.
class MgInvestigationBoardStage : public LandingStage<MgInvestigationBoardState> {
    using Landing = LandingStage<MgInvestigationBoardState>;
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardStage, (Landing), (), (),
                         (_clickSound, _setNewPositionsSound, _loupes, _bigNote, _bigText))

public:
    using State = MgInvestigationBoardState;

    void Init() override;

protected:
    bool LocksInput() const override { return false; }
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Travel(const std::vector<Move>& moves) override;
    std::optional<Routine> JourneyTo(const State& state) override;

private:
    void ShowBigNote(int loupe);

    Asset<AudioClip> _clickSound, _setNewPositionsSound;  // of notes that are touched, and that are pinned again
    List<Ref<PointerEventsHandler>> _loupes;              // each on its note
    Ref<BigView> _bigNote;                                // for notes with words
    Ref<Text> _bigText;

    List<Subscription> _presses;
};

class MgInvestigationBoardFirstStage final : public MgInvestigationBoardStage {
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardFirstStage, (MgInvestigationBoardStage), (), (), ())
};

// Its end brings something.
class MgInvestigationBoardSecondStage final : public MgInvestigationBoardStage {
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardSecondStage, (MgInvestigationBoardStage), (), (),
                         (_bottleAssy, _bottleAssyPosition))

protected:
    Routine Farewell() override { co_await Tween::Move(_bottleAssy, _bottleAssyPosition->Position(), 0.8f); }

private:
    Ref<SceneObject> _bottleAssy, _bottleAssyPosition;  // and where it is to be seen
};
