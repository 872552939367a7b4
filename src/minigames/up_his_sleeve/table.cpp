#include "minigames/up_his_sleeve/table.h"

#include "core/collections.h"
#include "core/helpers.h"
#include "core/own_size.h"
#include "engine/objects/attempt.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "minigames/up_his_sleeve/up_his_sleeve.h"

// ---- cards and hands

void MmgGameWithGhostsCard::Init() {
    _initialTransform = Object().Parent();
    _initialPosition = PlaceOf(Object());
    _initialIndex = Object().SiblingIndex();
    if (_setRenderer || !_frontSprite) return;  // the last card may always look the same
    _setRenderer = Object().Get<Pictured>();    // its own unless another one is named
    static_cast<void>(*_setRenderer);           // or it is told that nobody will see the face
}

void MmgGameWithGhostsCard::Show(Face face) {
    if (!_setRenderer) return;
    _setRenderer->SetSprite(face == Back      ? _backSprite
                            : face == Front   ? _frontSprite
                            : face == Correct ? _frontCorrectSprite
                                              : _frontFakeSprite);
}

void MmgGameWithGhostsCard::LiftTo(const Ref<SceneObject>& layer) {
    if (!layer) return;
    Appear(layer);
    Object().SetParent(layer.Get());
}

void MmgGameWithGhostsCard::PutDown() {
    Object().SetParent(_initialTransform.Get());
    Object().SetSiblingIndex(_initialIndex);
}

void MmgGameWithGhostsCard::ResetPosition() {
    Tween::KillAllOf(Object());
    PutDown();
    PutOn(Object(), _initialPosition);
    Object().SetLocalScale(OwnSize(Object()));
}

Tween MmgGameWithGhostsFinalCard::PullOut(float seconds) {
    SceneObject& card = Object();
    card.SetActive(true);
    Show(Front);
    if (!_heldUpAt) {
        const Vec2 up = Affine::FromPlace({}, card.LocalAngle(), {1, 1}).up;
        return Tween::MoveLocal(card, up * 50, seconds).TiedTo(card);
    }
    card.SetAsLastSibling();
    Tween::Scale(card, OwnSize(card) * 1.5f, seconds).TiedTo(card);
    Tween::TurnLocal(card, 0, seconds).TiedTo(card);
    return Tween::Move(card, _heldUpAt->Position(), seconds).TiedTo(card);
}

void MmgGameWithGhostsFinalCard::OnPointerClick(const PointerEvent&) {
    _setManager->Press(MmgGameWithGhostsManager::FinalCard);
}

Tween MmgGameWithGhostsHand::SetCard(const SceneObject& card, float moveTime) {
    return Tween::MoveLocal(Object(), PlaceOn(card, Object()).position, moveTime).TiedTo(Object());
}

void MmgGameWithGhostsHand::OpenHand(bool isOpen) {
    Object().SetActive(true);
    ShowIfSet(_setHandOpen, {}, isOpen);
    ShowIfSet(_setHandClosed, {}, !isOpen);
}

Tween MmgGameWithGhostsHand::ReturnToInitial(float moveTime) {
    return Tween::MoveLocal(Object(), _initialPosition, moveTime).TiedTo(Object());
}

// ---- the table

// Both may still wait switched off.
MmgGameWithGhostsManager* MmgGameWithGhostsManager::Of(const MmgGameWithGhostsStage& stage) {
    for (auto* table : World::Get().FindAll<MmgGameWithGhostsManager>(Search::WithInactive))
        if (table->_setStageManager.Get() == &stage) return table;
    return nullptr;
}

void MmgGameWithGhostsManager::Init() {
    for (const auto& card : _setCards) {
        Attempt(card.Get(), "being prepared", [&] { card->Init(); });
        card->Show(MmgGameWithGhostsCard::Back);
    }
    _finalCard->Init();
    _finalCard->Object().SetActive(false);
    _presses = TellNumbers(_setCards, &PointerEventsHandler::OnMouseClick, [this](int card) { Press(card); });
}

void MmgGameWithGhostsManager::Press(int card) { _setStageManager->OnCardPressed(card); }

void MmgGameWithGhostsManager::ShowTable(bool hasFinalCard) {
    for (const auto& card : _setCards) {
        Appear(card)->ResetPosition();
        card->Show(MmgGameWithGhostsCard::Back);
    }
    for (const auto& hand : {_lHand, _rHand}) {
        Tween::KillAllOf(hand->Object());
        hand->OpenHand(false);  // first, as it may have waited switched off: from then on it knows where it lies
        hand->ReturnToInitial(0);
    }
    _finalCard->ResetPosition();
    _finalCard->Show(MmgGameWithGhostsCard::Back);
    _finalCard->Object().SetActive(hasFinalCard);
}

Routine MmgGameWithGhostsManager::Reveal() {
    for (const auto face : {MmgGameWithGhostsCard::Front, MmgGameWithGhostsCard::Back}) {
        for (const auto& card : _setCards) {
            card->Show(face);
            co_await NextFrame();
        }
        co_await Seconds(1);
    }
}

// ---- the cards are swapped

// With each stage he gets faster.
Routine MmgGameWithGhostsManager::SwapCards(int stage) {
    const float phase = _swapTime / static_cast<float>(stage + 1);
    for (int i = 0; i < 4; ++i) {
        List<int> cards = InOrder(_setCards.size());
        CollectionExtensions::Shuffle(cards);
        SceneObject &one = _setCards[cards[0]]->Object(), &other = _setCards[cards[1]]->Object();
        const bool isRight = one.Position().x > other.Position().x;
        co_await SwapCards(isRight ? one : other, isRight ? other : one, phase);
    }
}

// One passes over the other. The hands never let go of them.
Routine MmgGameWithGhostsManager::SwapCards(SceneObject& firstCard, SceneObject& secondCard, float phase) {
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

Routine MmgGameWithGhostsManager::Choose(int card, bool& isCorrect) {
    MmgGameWithGhostsCard& pressed = *_setCards[card];
    PlayIfSet(pressed.SelectCardSound());
    isCorrect = pressed.IsCorrect();
    co_await ShowCard(pressed, pressed, MmgGameWithGhostsCard::Front);
    if (!isCorrect) co_await ShowCard(pressed, *_correctCard, MmgGameWithGhostsCard::Front);
}

// The pressed card says how that sounds.
Routine MmgGameWithGhostsManager::ShowCard(const MmgGameWithGhostsCard& pressed, MmgGameWithGhostsCard& card,
                                           MmgGameWithGhostsCard::Face face) {
    PlayIfSet(pressed.OpenCardSound());
    co_await _rHand->SetCard(card.Object(), 1);
    PlayIfSet(pressed.VerdictSound());
    _rHand->OpenHand(true);
    card.LiftTo(pressed.TopLayer());
    card.Show(face);
    Tween::PunchScale(card.Object(), {0.12f, 0.12f}, 0.5f).TiedTo(Object());
    co_await Seconds(1.5f);
    card.Show(MmgGameWithGhostsCard::Back);
    card.PutDown();
    _rHand->OpenHand(false);
    co_await _rHand->ReturnToInitial(1);
}

// It was never there, whatever the player has seen.
Routine MmgGameWithGhostsManager::Cheat(int card) {
    MmgGameWithGhostsCard& pressed = *_setCards[card];
    PlayIfSet(pressed.SelectCardSound());
    co_await ShowCard(pressed, pressed, MmgGameWithGhostsCard::Fake);
    if (!_finalStageBbtKey.empty()) InterfaceController::ShowBbtRequest(_finalStageBbtKey);
    const int other = CollectionExtensions::GetRandomElementExcept(InOrder(_setCards.size()), {card});
    co_await ShowCard(pressed, *_setCards[other], MmgGameWithGhostsCard::Correct);
}

Routine MmgGameWithGhostsManager::FindOut() {
    PlayIfSet(_finalCard->VerdictSound());
    co_await PullOut(1);
    co_await Seconds(0.5f);
}

REGISTER_COMPONENT(MmgGameWithGhostsCard);
REGISTER_COMPONENT(MmgGameWithGhostsFinalCard);
REGISTER_COMPONENT(MmgGameWithGhostsHand);
REGISTER_COMPONENT(MmgGameWithGhostsManager);
