#pragma once

#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"
#include "kits/stages/asks_for_win.h"
#include "kits/stages/stage_shell.h"
#include "minigames/only_tails/cards.h"
#include "scenes/actions/action_step.h"

class AudioClip;

struct MgMayorsCatEscapedState : IMgStageState {
    List<int> CardsInHandSelected;  // 0: still in the hand, else as which one it was laid
};
BOOST_DESCRIBE_STRUCT(MgMayorsCatEscapedState, (), (CardsInHandSelected))

// Cards are laid against others that lie face down, the first against the first. Each has to be higher than its own,
// which shows when all are laid: a full table is judged, also if somebody comes back to it.
class MgMayorsCatEscaped final : public StageShell<MgMayorsCatEscapedState>, public IMgAsksForWin {
    BOOST_DESCRIBE_CLASS(MgMayorsCatEscaped, (StageShell<MgMayorsCatEscapedState>), (), (),
                         (_opponentCardNominals, _playerHandCardNominals, _playerSkipCardsCombinaion,
                          _stageCompleteSteps, _stageFailSteps, _cardsPool, _opponentCardsGroup, _playerCardsGroup,
                          _playerHandCardsRoot, _cardNominalSprites, _opponentCardSlots, _playerCardSlots,
                          _playerHandSlots, _correctCardColor, _wrongCardColor, _cardScaleOnTable, _next, _laySound,
                          _flipSound))

public:
    using State = MgMayorsCatEscapedState;

    void Init() override;
    State GetDefaultState() override { return {.CardsInHandSelected = std::vector<int>(_playerHandSlots.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;
    void SkipFarewell() override { ShowSteps(_stageCompleteSteps); }

protected:
    std::optional<Routine> JourneyTo(const State& state) override { return DealAgain(state); }
    Routine Run() override;
    void Judge() override;
    Routine Farewell() override;

private:
    int Count() const { return static_cast<int>(_opponentCardNominals.size()); }
    static int CountLaid(const State& state) {
        return static_cast<int>(std::ranges::count_if(state.CardsInHandSelected, [](int order) { return order > 0; }));
    }
    int CountLaid() const { return CountLaid(_state); }
    std::vector<int> Laid() const;  // the card of the hand that lies against each, -1: none yet
    bool IsBeaten(int position, int card) const {
        return _playerHandCardNominals[card] > _opponentCardNominals[position];
    }

    void TakeCards();
    void ShowNext(int laid);
    void MoveHand(bool isVisible);
    void FadeTable(float alpha);
    Routine ShowTable(bool isVisible);
    Routine Deal(Callback onComplete);
    Routine DealAgain(State start);

    bool MayBeLaid(int card) const;
    void OnPressed(int card);
    void OnCarried(int card);
    void OnDropped(int card);
    Routine Lay(int card);
    Routine LayLast(int card);
    Routine StartCardsComparison();

    List<int> _opponentCardNominals, _playerHandCardNominals;  // values, from 0
    List<int> _playerSkipCardsCombinaion;                      // cards of the hand that win
    StepList _stageCompleteSteps, _stageFailSteps;             // after the verdict
    Ref<MgMayorsCatEscapedCardsPool> _cardsPool;
    Ref<CanvasGroup> _opponentCardsGroup, _playerCardsGroup;
    Ref<SceneObject> _playerHandCardsRoot;
    List<Asset<Sprite>> _cardNominalSprites;  // the face of each value
    List<Ref<SceneObject>> _opponentCardSlots, _playerCardSlots, _playerHandSlots;
    Color _correctCardColor, _wrongCardColor;
    float _cardScaleOnTable = 0.95f;
    Ref<SceneObject> _next;  // marks where the next card will lie
    Asset<AudioClip> _laySound, _flipSound;

    List<Ref<MgMayorsCatEscapedCardView>> _opponentCards, _playerCards;
    List<Subscription> _presses;
    Tween _clearing;  // of the table, after the verdict
};
