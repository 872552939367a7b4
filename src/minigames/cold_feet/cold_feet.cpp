#include "minigames/cold_feet/cold_feet.h"

#include "engine/animation/pictured.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <cmath>

namespace {
constexpr float FadeSeconds = 0.5f;
}

// ---- the cards

void MgTarotcardsBigCard::SetSprite(int spriteIndex) {
    const auto last = static_cast<int>(_sprites.size()) - 1;
    Object().Need<Pictured>().SetSprite(_sprites[std::min(spriteIndex, last)]);
    Tween::Fade(OwnPicture(Object()), 1, 0);
}

Routine MgTarotcardsBigCard::Change(int spriteIndex, float duration) {
    const Ref<Tintable> picture = OwnPicture(Object());
    co_await Tween::Fade(picture, 0, duration).TiedTo(Object());
    SetSprite(spriteIndex);
    Tween::Fade(picture, 0, 0);
    co_await Tween::Fade(picture, 1, duration).TiedTo(Object());
}

Tween MgTarotcardsSmallCard::OpenCap(bool toOpen, float duration) {
    return FadeLight(_cap, !toOpen, duration).TiedTo(Object());
}

// ---- the state

void MgTarotcardsStage::Init() {
    _presses =
        TellNumbers(_smallCards, &PointerEventsHandler::OnMouseClick, [this](int card) { Press(*_smallCards[card]); });
}

int MgTarotcardsStage::Found() const { return static_cast<int>(std::ranges::count(_state.SmallCardsState, 1)); }

// Those that are found are the first ones.
bool MgTarotcardsStage::IsValid(const State& state) const {
    const auto found = std::ranges::count(state.SmallCardsState, 1);
    for (std::size_t i = 0; i < _smallCards.size(); ++i)
        if (state.SmallCardsState[i] != (_smallCards[i]->BigCardSpriteIndex() < found ? 1 : 0)) return false;
    return state.RotationsCounter >= 0;
}

float MgTarotcardsStage::Angle() const {
    return std::fmod(_rotationStep * static_cast<float>(_state.RotationsCounter), 360.0f);
}

void MgTarotcardsStage::UpdateState(const State& state) {
    _bigCard->SetSprite(Found());
    for (std::size_t i = 0; i < _smallCards.size(); ++i) {
        _smallCards[i]->OpenCap(state.SmallCardsState[i] == 1, 0);
        _smallCards[i]->SwitchRaycast(state.SmallCardsState[i] != 1);
    }
    for (const auto& group : _rotatingGroups) {
        group->SetActive(true);
        group->SetLocalAngle(Angle());
    }
}

// ---- play

bool MgTarotcardsStage::IsNext(const Component& card) const { return CardOf(card)->BigCardSpriteIndex() == Found(); }

Ref<MgTarotcardsSmallCard> MgTarotcardsStage::CardOf(const Component& card) const {
    return card.Object().Get<MgTarotcardsSmallCard>();
}

Routine MgTarotcardsStage::DoNext(const Component& thing) {
    const Ref<MgTarotcardsSmallCard> card = CardOf(thing);
    PlayIfSet(_clickCardSound);
    co_await card->OpenCap(true, FadeSeconds);
    card->SwitchRaycast(false);
    _state.SmallCardsState[IndexOf(_smallCards, card.Get())] = 1;
    RaiseStateUpdateEvent();
    if (CheckWin()) co_return;
    PlayIfSet(_correctPairSound);
    co_await _bigCard->Change(Found(), FadeSeconds);
}

Routine MgTarotcardsStage::Miss(const Component& thing) {
    const Ref<MgTarotcardsSmallCard> card = CardOf(thing);
    PlayIfSet(_clickCardSound);
    co_await card->OpenCap(true, FadeSeconds);
    ++_state.RotationsCounter;
    RaiseStateUpdateEvent();
    TurnGroups(Angle(), 1);
    co_await Seconds(1);
    co_await card->OpenCap(false, FadeSeconds);
}

void MgTarotcardsStage::TurnGroups(float angle, float seconds) {
    PlayIfSet(_rotationSound);
    for (const auto& group : _rotatingGroups) Tween::TurnLocal(group, angle, seconds).TiedTo(Object());
}

// ---- reset and skip

Routine MgTarotcardsStage::CloseAll() {
    for (const auto& card : _smallCards) card->OpenCap(false, FadeSeconds);
    if (Angle() != 0) TurnGroups(0, 1);
    co_await _bigCard->Change(0, FadeSeconds);
}

Routine MgTarotcardsStage::Skip(bool) {
    _state.SmallCardsState.assign(_smallCards.size(), 1);
    RaiseStateUpdateEvent();
    for (const auto& card : _smallCards) {
        card->OpenCap(true, FadeSeconds);
        card->SwitchRaycast(false);
    }
    co_await Seconds(FadeSeconds);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgTarotcardsBigCard);
REGISTER_COMPONENT(MgTarotcardsSmallCard);
REGISTER_COMPONENT(MgTarotcardsStage);
