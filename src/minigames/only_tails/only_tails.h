#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

class MgMayorsCatEscapedCardView final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgMayorsCatEscapedCardView, (PointerEventsHandler), (), (),
                         (_nominal, _image, _faceSprite, _backSideSprite, _addImage, _correctCard, _wrongCard, _peeks))

public:
    void Init() { _home = PlaceOf(Object()); }
    int Nominal() const { return _nominal; }
    const Place& Home() const { return _home; }

    void Show(bool isBackSide);  // without a verdict
    void SetHighlighted(bool isCorrect);
    Tween FlipCard();

private:
    int _nominal = 0;
    Ref<Image> _image;
    Asset<Sprite> _faceSprite, _backSideSprite;
    Ref<Image> _addImage;  // the verdict
    Asset<Sprite> _correctCard, _wrongCard;
    Ref<SceneObject> _peeks;  // what shows of somebody who hides behind the card

    Place _home;
};

struct MgMayorsCatEscapedState : IMgStageState {
    List<int> CardsInHandSelected;  // 0: still in the hand, else as which one it was laid
};
BOOST_DESCRIBE_STRUCT(MgMayorsCatEscapedState, (), (CardsInHandSelected))

// Cards are laid against others that lie face down, the first against the first. Each has to be higher than its own.
class MgMayorsCatEscapedStage final : public StageShell<MgMayorsCatEscapedState> {
    BOOST_DESCRIBE_CLASS(MgMayorsCatEscapedStage, (StageShell<MgMayorsCatEscapedState>), (), (),
                         (_opponentCards, _playerCards, _playerCardSlots, _playerSkipCardsCombinaion, _next, _laySound,
                          _flipSound, _lostSound))

public:
    using State = MgMayorsCatEscapedState;

    void Init() override;
    State GetDefaultState() override { return {.CardsInHandSelected = std::vector<int>(_playerCards.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    bool IsLost() override { return CountLaid() == Count() && !CheckWin(); }
    Routine Skip(bool isChained) override;

protected:
    void Judge() override { CompleteOrFail(); }

private:
    int Count() const { return static_cast<int>(_opponentCards.size()); }
    int CountLaid() const { return Count() - static_cast<int>(std::ranges::count(Laid(), -1)); }
    std::vector<int> Laid() const;  // the card of the hand that lies against each, -1: none yet
    bool IsBeaten(int position, int card) const {
        return _playerCards[card]->Nominal() > _opponentCards[position]->Nominal();
    }
    void ShowNext();
    bool MayBeLaid(int card) const;
    void OnPressed(int card);
    void OnCarried(int card);
    void OnDropped(int card);
    Routine Lay(int card);
    Routine StartCardsComparison();

    List<Ref<MgMayorsCatEscapedCardView>> _opponentCards, _playerCards;
    List<Ref<SceneObject>> _playerCardSlots;
    List<int> _playerSkipCardsCombinaion;
    Ref<SceneObject> _next;  // marks where the next card will lie
    Asset<AudioClip> _laySound, _flipSound, _lostSound;

    List<Subscription> _presses;
};
