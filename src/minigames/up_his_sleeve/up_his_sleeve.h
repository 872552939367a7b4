#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/meter.h"
#include "kits/places.h"
#include "kits/rounds_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

class MmgGameWithGhostsCard final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostsCard, (PointerEventsHandler), (), (),
                         (_setRenderer, _frontSprite, _backSprite, _frontCorrectSprite, _frontFakeSprite))

public:
    enum Face { Back, Front, Correct, Fake };  // the last two are the ghost's

    void Init() { _initialPosition = PlaceOf(Object()); }
    void Show(Face face);
    void ResetPosition();

private:
    Ref<Image> _setRenderer;
    Asset<Sprite> _frontSprite, _backSprite, _frontCorrectSprite, _frontFakeSprite;

    Place _initialPosition;
};

class MmgGameWithGhostsHand final : public Component {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostsHand, (Component), (), (), (_setHandOpen, _setHandClosed))

public:
    Tween SetCard(const SceneObject& card, float moveTime);  // reaches for it
    void OpenHand(bool isOpen);
    Tween ReturnToInitial(float moveTime);

protected:
    void OnCreated() override { _initialPosition = Object().LocalPosition(); }

private:
    Ref<SceneObject> _setHandOpen, _setHandClosed;

    Vec3 _initialPosition;
};

struct MmgGameWithGhostsState : IMgStageState {
    int lastPassedStage = 0;
};
BOOST_DESCRIBE_STRUCT(MmgGameWithGhostsState, (), (lastPassedStage))

// A ghost swaps cards, and one has to be followed. At last he cheats: then the right card is none of those on the
// table.
class MmgGameWithGhostsStage final : public RoundsStage<MmgGameWithGhostsState> {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostsStage, (RoundsStage<MmgGameWithGhostsState>), (), (),
                         (MaxStages, _stageIndicator, _lHand, _rHand, _correctCard, _finalCard, _swapTime, _setCards,
                          _finalStageBbtKey, _shuffleAudio, _openCardSound, _correctCardSound, _incorrectCardSound))

public:
    using State = MmgGameWithGhostsState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override {
        return state.lastPassedStage >= 0 && state.lastPassedStage <= MaxStages;
    }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.lastPassedStage >= MaxStages; }

protected:
    State GetSolvedState() const override { return {.lastPassedStage = MaxStages}; }
    Routine Ask() override;
    Routine Reply(int card) override;

private:
    bool IsFinalStage() const { return _state.lastPassedStage == MaxStages - 1; }
    Routine SwapCards();
    Routine SwapCards(SceneObject& firstCard, SceneObject& secondCard, float phase);
    Routine ShowCard(MmgGameWithGhostsCard& card, MmgGameWithGhostsCard::Face face, bool isCorrect);
    Routine Choose(MmgGameWithGhostsCard& card);
    Routine Cheat(int card);
    Routine FindOut();
    Tween PullOut(float seconds);
    void MoveNextStage();

    int MaxStages = 1;  // the last one is the trick
    Ref<Meter> _stageIndicator;
    Ref<MmgGameWithGhostsHand> _lHand, _rHand;
    Ref<MmgGameWithGhostsCard> _correctCard, _finalCard;
    float _swapTime = 1;  // for a third of the first swaps; later ones are faster
    List<Ref<MmgGameWithGhostsCard>> _setCards;
    std::string _finalStageBbtKey;
    List<Asset<AudioClip>> _shuffleAudio;
    Asset<AudioClip> _openCardSound, _correctCardSound, _incorrectCardSound;

    List<Subscription> _presses;
    bool _isRevealed = false;  // the player knows which card to follow
};
