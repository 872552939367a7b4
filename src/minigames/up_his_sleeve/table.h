#pragma once

#include "engine/animation/pictured.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/sound/audio_clip.h"
#include "kits/places.h"
#include "scenes/pointer_events_handler.h"

class MmgGameWithGhostsManager;
class MmgGameWithGhostsStage;

class MmgGameWithGhostsCard : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostsCard, (PointerEventsHandler), (), (),
                         (_topLayer, _setRenderer, _frontSprite, _backSprite, _frontCorrectSprite, _frontFakeSprite,
                          _isCorrect, _selectCardSound, _openCardSound, _correctCardSound, _incorrectCardSound))

public:
    enum Face { Back, Front, Correct, Fake };  // the last two are the ghost's

    void Init();
    bool IsCorrect() const { return _isCorrect; }
    void Show(Face face);
    void LiftTo(const Ref<SceneObject>& layer);
    void PutDown();
    void ResetPosition();

    const Ref<SceneObject>& TopLayer() const { return _topLayer; }
    const Asset<AudioClip>& SelectCardSound() const { return _selectCardSound; }
    const Asset<AudioClip>& OpenCardSound() const { return _openCardSound; }
    const Asset<AudioClip>& VerdictSound() const { return _isCorrect ? _correctCardSound : _incorrectCardSound; }

private:
    Ref<SceneObject> _topLayer;  // above the hand, for a card that is shown
    Ref<Pictured> _setRenderer;
    Asset<Sprite> _frontSprite, _backSprite, _frontCorrectSprite, _frontFakeSprite;
    bool _isCorrect = false;
    Asset<AudioClip> _selectCardSound, _openCardSound, _correctCardSound, _incorrectCardSound;

    Ref<SceneObject> _initialTransform;
    Place _initialPosition;
    int _initialIndex = 0;
};

// The one that was never on the table.
class MmgGameWithGhostsFinalCard final : public MmgGameWithGhostsCard {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostsFinalCard, (MmgGameWithGhostsCard), (), (), (_setManager, _heldUpAt))

public:
    Tween PullOut(float seconds);
    void OnPointerClick(const PointerEvent& event) override;

private:
    Ref<MmgGameWithGhostsManager> _setManager;
    Ref<SceneObject> _heldUpAt;  // large and upright, for all to see; else it only slides out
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

// The ghost's hands, and what they do with the cards.
class MmgGameWithGhostsManager final : public Component {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostsManager, (Component), (), (),
                         (_setStageManager, _lHand, _rHand, _correctCard, _finalCard, _swapTime, _setCards,
                          _finalStageBbtKey, _shuffleAudio))

public:
    static constexpr int FinalCard = -1;  // as an answer

    static MmgGameWithGhostsManager* Of(const MmgGameWithGhostsStage& stage);  // it names the stage
    void Init();
    void Press(int card);
    void ShowTable(bool hasFinalCard);
    void ShowFinalCard() { _finalCard->Object().SetActive(true); }

    Routine Reveal();
    Routine SwapCards(int stage);
    Routine Choose(int card, bool& isCorrect);
    Routine Cheat(int card);
    Routine FindOut();
    Tween PullOut(float seconds) { return _finalCard->PullOut(seconds); }

private:
    Routine SwapCards(SceneObject& firstCard, SceneObject& secondCard, float phase);
    Routine ShowCard(const MmgGameWithGhostsCard& pressed, MmgGameWithGhostsCard& card,
                     MmgGameWithGhostsCard::Face face);

    Ref<MmgGameWithGhostsStage> _setStageManager;
    Ref<MmgGameWithGhostsHand> _lHand, _rHand;
    Ref<MmgGameWithGhostsCard> _correctCard;
    Ref<MmgGameWithGhostsFinalCard> _finalCard;
    float _swapTime = 1;  // for a third of the first swaps; later ones are faster
    List<Ref<MmgGameWithGhostsCard>> _setCards;
    std::string _finalStageBbtKey;
    List<Asset<AudioClip>> _shuffleAudio;

    List<Subscription> _presses;
};
