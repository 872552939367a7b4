#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"
#include "kits/puzzle_piece.h"
#include "kits/sounds.h"
#include "minigames/framework/whole_game.h"

class PuzzlePendryarchive final : public PuzzleImage {
    BOOST_DESCRIBE_CLASS(PuzzlePendryarchive, (PuzzleImage), (), (), (_objectsOnPaper))

public:
    void Init() override;
    void ShowOnPaper(bool isThere);  // or it waits in its holder, the object above it
    void LeaveHolder();              // in the hand of the player
    void CheckBehavior() override;

private:
    List<Ref<SceneObject>> _objectsOnPaper;

    Ref<SceneObject> _holder;
};

// A sheet and who belongs on it. An ActionList beside it runs when they are all there.
class PaperPendryarchive final : public Component {
    BOOST_DESCRIBE_CLASS(PaperPendryarchive, (Component), (), (), (_puzzles))

public:
    const List<Ref<PuzzlePendryarchive>>& Puzzles() const { return _puzzles; }
    StepList Steps() const {
        const auto* list = Object().Get<ActionList>();
        return list ? list->ActionSteps() : StepList();
    }

private:
    List<Ref<PuzzlePendryarchive>> _puzzles;
};

struct MmgPendryarchiveStateController : IMgStageState {
    int CurrentLevel = 0;  // the sheet on top; their number once it is won
    List<int> State;       // who is on it already, by their Ids
};
BOOST_DESCRIBE_STRUCT(MmgPendryarchiveStateController, (), (CurrentLevel, State))

// Sheet after sheet. All pieces lie about from the beginning, but only those of the present sheet stay on it, wherever
// they are dropped.
class MmgPendryarchive final
    : public OwnPlaceStage<MmgPendryarchiveStateController, PuzzlePendryarchive, PaperPendryarchive,
                           WholeGame<StageShell<MmgPendryarchiveStateController>>> {
    using Base = OwnPlaceStage<MmgPendryarchiveStateController, PuzzlePendryarchive, PaperPendryarchive,
                               WholeGame<StageShell<MmgPendryarchiveStateController>>>;
    BOOST_DESCRIBE_CLASS(MmgPendryarchive, (Base), (), (), (_papers, _strangers, _startDragAudio, _rightDropAudio))

public:
    using State = MmgPendryarchiveStateController;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentLevel == static_cast<int>(_papers.size()); }
    Routine Skip(bool isChained) override;
    void OnReset() override;  // the steps that lie on the game's own object

protected:
    bool HasGrowingLists() const override { return true; }
    const List<Ref<PuzzlePendryarchive>>& Pieces() const override { return _pieces; }
    const List<Ref<PaperPendryarchive>>& Slots() const override { return _paperOf; }
    bool IsPlaced(int piece) const override;
    void SetPlaced(int piece, bool isPlaced) override;
    int FindSlot(int piece) override { return Around(piece); }
    bool IsOpen(int slot, int piece) const override { return slot == piece && LevelOf(piece) == _state.CurrentLevel; }
    void OnTaken(PuzzlePendryarchive& piece) override;
    void Show(PuzzlePendryarchive& piece, int slot) override;
    Routine Settle(PuzzlePendryarchive& piece, int slot) override;

private:
    int LevelOf(int piece) const;

    List<Ref<PaperPendryarchive>> _papers;      // in their order
    List<Ref<PuzzlePendryarchive>> _strangers;  // who belong on none of them
    Asset<AudioClip> _startDragAudio, _rightDropAudio;

    List<Ref<PuzzlePendryarchive>> _pieces;  // the strangers last
    List<Ref<PaperPendryarchive>> _paperOf;
    List<Place> _homes;  // of the papers, whose steps may carry them off
};
