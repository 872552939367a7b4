#pragma once

#include "engine/animation/skeleton_animator.h"
#include "kits/stages/stage_shell.h"
#include "minigames/empty_chair/table.h"

namespace MiniGames::mg_cardfight {

// Cards are laid on piles in turn with somebody else. Whoever beats a pile is paid by it with every card that follows;
// who falls short pays. The first to reach the target wins.
class MgCardFightStage final : public StageShell<State>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgCardFightStage, (StageShell<State>), (), (),
                         (_battleManager, _maxScore, _gameGroup, _scoreTable, _main, _gameOver))

public:
    using State = mg_cardfight::State;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.PlayerScore >= _maxScore; }
    bool IsLost() override;  // also when there is nothing left to be laid
    Routine Skip(bool isChained) override;

    void Take(SlotPiece& card) override;
    void Drop(SlotPiece& card) override;
    bool MayBeTaken(const SlotPiece& card) const override { return _battleManager->InPlayersHand(_state, card) != -1; }
    void PutBack() override;
    void SkipFarewell() override {
        if (_gameGroup) CanvasGroup::Of(*_gameGroup).SetAlpha(0);
    }

protected:
    bool HasGrowingLists() const override { return true; }
    Fading::Pieces FadingPieces() const override;
    Routine Run() override;
    void Judge() override;
    Routine Farewell() override;

private:
    Routine Distribute();
    void OnDeckClick(PointerEventsHandler&);
    Routine DrawCards();
    Routine LayInTurn(Move move);
    Routine DealAnew();

    Ref<MgCardFightBattleManager> _battleManager;
    int _maxScore = 20;
    Ref<SceneObject> _gameGroup, _scoreTable;  // both fade on a reset, the first of them also in the end
    Ref<SkeletonAnimator> _main;               // who deals; without anybody the cards come by themselves
    Ref<CanvasGroup> _gameOver;                // what is said to whoever has lost; may be left out

    bool _isCardDistributed = false;  // nobody has to see that again
};

}  // namespace MiniGames::mg_cardfight
