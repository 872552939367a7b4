#include "minigames/up_his_sleeve/up_his_sleeve.h"

#include "core/collections.h"
#include "core/helpers.h"
#include "core/settings.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace {

constexpr int FinalCard = -1;  // as an answer

}

// ---- cards and hands

void MmgGameWithGhostsCard::Show(Face face) {
    _setRenderer->SetSprite(face == Back      ? _backSprite
                            : face == Front   ? _frontSprite
                            : face == Correct ? _frontCorrectSprite
                                              : _frontFakeSprite);
}

void MmgGameWithGhostsCard::ResetPosition() {
    Tween::KillAllOf(Object());
    PutOn(Object(), _initialPosition);
    Object().SetLocalScale({1, 1, 1});
}

Tween MmgGameWithGhostsHand::SetCard(const SceneObject& card, float moveTime) {
    return Tween::MoveLocal(Object(), card.LocalPosition(), moveTime).TiedTo(Object());
}

void MmgGameWithGhostsHand::OpenHand(bool isOpen) {
    _setHandOpen->SetActive(isOpen);
    _setHandClosed->SetActive(!isOpen);
}

Tween MmgGameWithGhostsHand::ReturnToInitial(float moveTime) {
    return Tween::MoveLocal(Object(), _initialPosition, moveTime).TiedTo(Object());
}

// ---- the state

void MmgGameWithGhostsStage::Init() {
    for (const auto& card : _setCards) card->Init();
    _finalCard->Init();
    _presses = TellNumbers(_setCards, &PointerEventsHandler::OnMouseClick, [this](int card) { Answer(card); });
    _presses.push_back(_finalCard->OnMouseClick.Listen([this](PointerEventsHandler&) { Answer(FinalCard); }));
}

void MmgGameWithGhostsStage::UpdateState(const State& state) {
    for (const auto& card : _setCards) {
        card->ResetPosition();
        card->Show(MmgGameWithGhostsCard::Back);
    }
    for (MmgGameWithGhostsHand* hand : {_lHand.Get(), _rHand.Get()}) {
        Tween::KillAllOf(hand->Object());
        hand->ReturnToInitial(0);
        hand->OpenHand(false);
    }
    _finalCard->ResetPosition();
    _finalCard->Show(MmgGameWithGhostsCard::Back);
    _finalCard->Object().SetAsFirstSibling();
    _finalCard->Object().SetActive(IsFinalStage());
    if (CheckWin()) PullOut(0);
    _stageIndicator->Show(state.lastPassedStage, MaxStages);
    _isRevealed = false;
}

void MmgGameWithGhostsStage::MoveNextStage() {
    ++_state.lastPassedStage;
    RaiseStateUpdateEvent();
    _stageIndicator->Show(_state.lastPassedStage, MaxStages);
}

// ---- the cards are swapped

// Whoever comes back sees first which card to follow.
Routine MmgGameWithGhostsStage::Ask() {
    if (!_isRevealed) {
        for (const auto& card : _setCards) {
            card->Show(MmgGameWithGhostsCard::Front);
            co_await NextFrame();
        }
        co_await Seconds(1.4f);
        for (const auto& card : _setCards) {
            card->Show(MmgGameWithGhostsCard::Back);
            co_await NextFrame();
        }
        _isRevealed = true;
        co_await Seconds(0.5f);
    }
    _finalCard->Object().SetActive(IsFinalStage());
    co_await SwapCards();
}

// With each stage he gets faster, though not in the calmest way to play.
Routine MmgGameWithGhostsStage::SwapCards() {
    const float phase = _swapTime / static_cast<float>(Settings::IsCalm() ? 1 : _state.lastPassedStage + 1);
    for (int i = 0; i < 4; ++i) {
        std::vector<int> cards = InOrder(_setCards.size());
        CollectionExtensions::Shuffle(cards);
        SceneObject &one = _setCards[cards[0]]->Object(), &other = _setCards[cards[1]]->Object();
        const bool isRight = one.Position().x > other.Position().x;
        co_await SwapCards(isRight ? one : other, isRight ? other : one, phase);
    }
}

// One passes over the other. The hands never let go of them.
Routine MmgGameWithGhostsStage::SwapCards(SceneObject& firstCard, SceneObject& secondCard, float phase) {
    _lHand->SetCard(firstCard, phase);
    _rHand->SetCard(secondCard, phase);
    co_await Seconds(phase);

    const float height = Random::Get().Range(0.0f, 1.0f) > 0.5f ? 100 : -100;
    Helpers::PlayRandomEffectSoundFromArray(_shuffleAudio);
    const Vec3 first = firstCard.LocalPosition(), second = secondCard.LocalPosition();
    const auto jump = [&](SceneObject& card, MmgGameWithGhostsHand& hand, const Vec3& to, float high) {
        Tween::JumpLocal(card, to, high, 1, phase).TiedTo(Object()).OnUpdate([&card, &hand] {
            hand.Object().SetLocalPosition(card.LocalPosition());
        });
    };
    jump(firstCard, *_lHand, second, height);
    jump(secondCard, *_rHand, first, -height);
    co_await Seconds(phase);

    _lHand->ReturnToInitial(phase);
    _rHand->ReturnToInitial(phase);
    co_await Seconds(phase);
}

// ---- one is chosen

Routine MmgGameWithGhostsStage::Reply(int card) {
    return card == FinalCard ? FindOut() : IsFinalStage() ? Cheat(card) : Choose(*_setCards[card]);
}

Routine MmgGameWithGhostsStage::Choose(MmgGameWithGhostsCard& card) {
    const bool isCorrect = &card == _correctCard.Get();
    co_await ShowCard(card, MmgGameWithGhostsCard::Front, isCorrect);
    if (isCorrect)
        MoveNextStage();
    else
        co_await ShowCard(*_correctCard, MmgGameWithGhostsCard::Front, false);
}

Routine MmgGameWithGhostsStage::ShowCard(MmgGameWithGhostsCard& card, MmgGameWithGhostsCard::Face face,
                                         bool isCorrect) {
    PlayIfSet(_openCardSound);
    co_await _rHand->SetCard(card.Object(), 0.6f);
    PlayIfSet(isCorrect ? _correctCardSound : _incorrectCardSound);
    _rHand->OpenHand(true);
    _rHand->ReturnToInitial(0.4f);
    card.Show(face);
    Tween::PunchScale(card.Object(), {0.12f, 0.12f}, 0.5f).TiedTo(Object());
    co_await Seconds(1.5f);
    card.Show(MmgGameWithGhostsCard::Back);
    _rHand->OpenHand(false);
    co_await Seconds(0.3f);
}

// It was never there, whatever the player has seen.
Routine MmgGameWithGhostsStage::Cheat(int card) {
    co_await ShowCard(*_setCards[card], MmgGameWithGhostsCard::Fake, false);
    InterfaceController::ShowBbtRequest(_finalStageBbtKey);
    const int other = CollectionExtensions::GetRandomElementExcept(InOrder(_setCards.size()), {card});
    co_await ShowCard(*_setCards[other], MmgGameWithGhostsCard::Correct, false);
}

Routine MmgGameWithGhostsStage::FindOut() {
    PlayIfSet(_correctCardSound);
    co_await PullOut(1);
    co_await Seconds(0.5f);
    MoveNextStage();
}

Tween MmgGameWithGhostsStage::PullOut(float seconds) {
    SceneObject& card = _finalCard->Object();
    card.SetActive(true);
    card.SetAsLastSibling();
    _finalCard->Show(MmgGameWithGhostsCard::Front);
    Tween::Scale(card, 1.5f, seconds).TiedTo(Object());
    Tween::TurnLocal(card, 0, seconds).TiedTo(Object());
    return Tween::Move(card, Object().Position(), seconds).TiedTo(Object());
}

REGISTER_COMPONENT(MmgGameWithGhostsCard);
REGISTER_COMPONENT(MmgGameWithGhostsHand);
REGISTER_COMPONENT(MmgGameWithGhostsStage);
