#pragma once

#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"
#include "kits/landing_stage.h"
#include "kits/pictures.h"

namespace MiniGames::mg_investigationboard::Scripts {

// A photograph, or a written note that can be read large.
class MgInvestigationBoardSwapItem final : public LandingItem {
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardSwapItem, (LandingItem), (ShowBigNote, CloseBigNote), (),
                         (_greenLight, _redLight, _bigNoteGroup))

public:
    void ShowBigNote();  // over the whole canvas, with what is written on the small one
    void CloseBigNote();
    void PutBigNoteAway();  // until it is read, though the scene may have left it on

    SwapItemType GetSwapItemType() const override { return TypeOf(Object()); }
    void ShowPicked(bool isPicked) override { ShowIfSet(_redLight, {}, isPicked); }

private:
    void ShowRight(bool isRight) override { ShowIfSet(_greenLight, {}, isRight); }

    Ref<SceneObject> _greenLight, _redLight;  // each may be missing
    Ref<CanvasGroup> _bigNoteGroup;           // photographs have none; several notes may share one
};

class MgInvestigationBoardContainer final : public LandingContainer {
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardContainer, (LandingContainer), (), (), ())
};

class MgInvestigationBoardSwapController final : public LandingController {
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardSwapController, (LandingController), (), (),
                         (_board, _containersInfo, _clickSound, _flySound, _setNewPositionsSound))

public:
    Sounds ClickSounds() const override { return {_clickSound, _flySound}; }
    const Asset<AudioClip>& SetNewPositionsSound() const { return _setNewPositionsSound; }
    List<Ref<PointerEventsHandler>> Boards() const override { return {_board}; }
    const List<ContainersInfo>& Containers() const { return _containersInfo; }

private:
    Ref<PointerEventsHandler> _board;
    List<ContainersInfo> _containersInfo;
    Asset<AudioClip> _clickSound;            // of each note that is touched
    Asset<AudioClip> _flySound;              // of two that set out; may be missing
    Asset<AudioClip> _setNewPositionsSound;  // of notes that are pinned again
};

struct MgInvestigationBoardState : IMgStageState {
    int CorrectChoicesCount = 0;
    List<SwapItemInfo> SwapItemPositions;
};
BOOST_DESCRIBE_STRUCT(MgInvestigationBoardState, (), (CorrectChoicesCount, SwapItemPositions))

// Notes on a board. While two of them fly, everything else still answers.
class MgInvestigationBoardStage : public LandingStage<MgInvestigationBoardState> {
    using Landing = LandingStage<MgInvestigationBoardState>;
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardStage, (Landing), (), (), (_swapController))

public:
    using State = MgInvestigationBoardState;

    void Init() override;

protected:
    const LandingController& Controller() const override { return *_swapController; }
    const List<ContainersInfo>& Containers() const override { return _swapController->Containers(); }
    bool LocksInput() const override { return false; }
    void ShowState(const State& state) override;
    void Click(int note) override;
    Routine Travel(const std::vector<Move>& moves) override;
    std::optional<Routine> JourneyTo(const State& state) override;

private:
    Ref<MgInvestigationBoardSwapController> _swapController;

    bool _hasState = false;
};

class MgInvestigationBoardFirstStage final : public MgInvestigationBoardStage {
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardFirstStage, (MgInvestigationBoardStage), (), (), ())
};

// Its end brings something.
class MgInvestigationBoardSecondStage final : public MgInvestigationBoardStage {
    BOOST_DESCRIBE_CLASS(MgInvestigationBoardSecondStage, (MgInvestigationBoardStage), (), (),
                         (_bottleAssy, _bottleAssyPosition))

public:
    void Init() override;

protected:
    void ShowState(const State& state) override;
    Routine Farewell() override {
        _bottleAssy->SetActive(true);
        co_await Tween::Move(_bottleAssy, _bottleAssyPosition->Position(), 0.8f);
    }

private:
    Ref<SceneObject> _bottleAssy, _bottleAssyPosition;  // and where it is to be seen

    Vec3 _bottleHome;
};

}  // namespace MiniGames::mg_investigationboard::Scripts
