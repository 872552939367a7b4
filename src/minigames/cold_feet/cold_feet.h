#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/sound/audio_clip.h"
#include "kits/ordered_stage.h"
#include "kits/pictures.h"
#include "scenes/pointer_events_handler.h"

// Who is to be found now.
class MgTarotcardsBigCard final : public Component {
    BOOST_DESCRIBE_CLASS(MgTarotcardsBigCard, (Component), (), (), (_sprites))

public:
    void SetSprite(int spriteIndex);
    Routine Change(int spriteIndex, float duration);  // fades from one picture to the other

private:
    List<Asset<Sprite>> _sprites;
};

// Somebody under a blanket.
class MgTarotcardsSmallCard final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgTarotcardsSmallCard, (PointerEventsHandler), (), (), (_bigCardSpriteIndex, _cap))

public:
    int BigCardSpriteIndex() const { return _bigCardSpriteIndex; }
    Tween OpenCap(bool toOpen, float duration);
    void SwitchRaycast(bool isOn) { TakePresses(Object(), isOn); }

private:
    int _bigCardSpriteIndex = 0;
    Ref<Tintable> _cap;
};

struct MgTarotcardsState : IMgStageState {
    List<int> SmallCardsState;  // 1: found
    int RotationsCounter = 0;
};
BOOST_DESCRIBE_STRUCT(MgTarotcardsState, (), (SmallCardsState, RotationsCounter))

// Whoever is on the big card is looked for under the small ones. After a wrong one all of them change places.
class MgTarotcardsStage final : public OrderedStage<MgTarotcardsState> {
    BOOST_DESCRIBE_CLASS(MgTarotcardsStage, (OrderedStage<MgTarotcardsState>), (OnSmallCardClick), (),
                         (_bigCard, _smallCards, _rotatingGroups, _rotationStep, _clickCardSound, _rotationSound,
                          _correctPairSound))

public:
    using State = MgTarotcardsState;

    void OnSmallCardClick(MgTarotcardsSmallCard& clickedCard) { Press(clickedCard); }

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_smallCards.size()), 0}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return Found() == static_cast<int>(_smallCards.size()); }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State&) override { return CloseAll(); }
    bool IsNext(const Component& card) const override;
    Routine DoNext(const Component& card) override;
    Routine Miss(const Component& card) override;

private:
    int Found() const;
    float Angle() const;
    Ref<MgTarotcardsSmallCard> CardOf(const Component& card) const;
    void TurnGroups(float angle, float seconds);
    Routine CloseAll();

    Ref<MgTarotcardsBigCard> _bigCard;
    List<Ref<MgTarotcardsSmallCard>> _smallCards;
    List<Ref<SceneObject>> _rotatingGroups;
    float _rotationStep = 90;
    Asset<AudioClip> _clickCardSound, _rotationSound, _correctPairSound;

    List<Subscription> _presses;
};
