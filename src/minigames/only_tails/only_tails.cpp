#include "minigames/only_tails/only_tails.h"

#include "core/time_manager.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "kits/presses.h"
#include "kits/sounds.h"

// ---- a card

void MgMayorsCatEscapedCardView::Show(bool isBackSide) {
    Tween::KillAllOf(Object());
    Object().SetLocalScale({1, 1, 1});
    _image->SetSprite(isBackSide ? _backSideSprite : _faceSprite);
    if (_peeks) _peeks->SetActive(isBackSide);
    _addImage->Object().SetActive(false);
}

void MgMayorsCatEscapedCardView::SetHighlighted(bool isCorrect) {
    _addImage->SetSprite(isCorrect ? _correctCard : _wrongCard);
    _addImage->Object().SetActive(true);
    Tween::Fade(_addImage, 0, 0);
    Tween::Fade(_addImage, 1, 0.5f).TiedTo(Object());
}

Tween MgMayorsCatEscapedCardView::FlipCard() {
    return Sequence()
        .Append(Tween::Scale(Object(), {0, 1, 1}, 0.25f))
        .Callback([this] { Show(false); })
        .Append(Tween::Scale(Object(), {0, 1, 1}, 0))
        .Append(Tween::Scale(Object(), {1, 1, 1}, 0.25f))
        .TiedTo(Object());
}

// ---- the state

void MgMayorsCatEscapedStage::Init() {
    for (const auto& card : _playerCards) card->Init();
    const auto tell = [this](auto event, void (MgMayorsCatEscapedStage::*told)(int)) {
        Keep(_presses, TellNumbers(_playerCards, event, [this, told](int card) {
                 if (MayBeLaid(card)) (this->*told)(card);
             }));
    };
    tell(&PointerEventsHandler::OnMouseClick, &MgMayorsCatEscapedStage::OnPressed);
    tell(&PointerEventsHandler::OnMouseDrag, &MgMayorsCatEscapedStage::OnCarried);
    tell(&PointerEventsHandler::OnEndMouseDrag, &MgMayorsCatEscapedStage::OnDropped);
}

std::vector<int> MgMayorsCatEscapedStage::Laid() const {
    std::vector<int> laid(Count(), -1);
    for (int card = 0; card < static_cast<int>(_playerCards.size()); ++card)
        if (const int order = _state.CardsInHandSelected[card]; order > 0) laid[order - 1] = card;
    return laid;
}

bool MgMayorsCatEscapedStage::IsValid(const State& state) const {
    std::vector<int> orders;
    for (const int order : state.CardsInHandSelected)
        if (order != 0) orders.push_back(order - 1);
    return static_cast<int>(orders.size()) <= Count() && IsArrangement(orders);
}

bool MgMayorsCatEscapedStage::CheckWin() {
    const std::vector<int> laid = Laid();
    for (int i = 0; i < Count(); ++i)
        if (laid[i] == -1 || !IsBeaten(i, laid[i])) return false;
    return true;
}

void MgMayorsCatEscapedStage::UpdateState(const State& state) {
    for (const auto& card : _opponentCards) card->Show(true);
    for (int i = 0; i < static_cast<int>(_playerCards.size()); ++i) {
        _playerCards[i]->Show(false);
        if (const int order = state.CardsInHandSelected[i]; order > 0)
            PutOn(_playerCards[i]->Object(), *_playerCardSlots[order - 1]);
        else
            PutOn(_playerCards[i]->Object(), _playerCards[i]->Home());
    }
    ShowNext();
}

void MgMayorsCatEscapedStage::ShowNext() {
    const int next = CountLaid();
    _next->SetActive(next < Count());
    if (next < Count()) PutOn(*_next, *_playerCardSlots[next]);
}

// ---- play

bool MgMayorsCatEscapedStage::MayBeLaid(int card) const {
    return IsActiveStage() && _state.CardsInHandSelected[card] == 0 && CountLaid() < Count();
}

void MgMayorsCatEscapedStage::OnPressed(int card) { Play(Lay(card)); }

void MgMayorsCatEscapedStage::OnCarried(int card) {
    if (TimeManager::Pause()) return;
    SceneObject& carried = _playerCards[card]->Object();
    Tween::KillAllOf(carried);
    carried.SetAsLastSibling();
    carried.SetPosition(Input::Get().Position());
}

// It is laid where the next one belongs, and nowhere else.
void MgMayorsCatEscapedStage::OnDropped(int card) {
    constexpr float Reach = 90;
    SceneObject& dropped = _playerCards[card]->Object();
    if ((Vec2(dropped.Position()) - _next->Position()).Length() < Reach)
        Play(Lay(card));
    else
        SendTo(dropped, _playerCards[card]->Home(), 0.3f);
}

Routine MgMayorsCatEscapedStage::Lay(int card) {
    PlayIfSet(_laySound);
    const int position = CountLaid();
    _state.CardsInHandSelected[card] = position + 1;
    RaiseStateUpdateEvent();
    ShowNext();
    _playerCards[card]->Object().SetAsLastSibling();
    co_await SendTo(_playerCards[card]->Object(), *_playerCardSlots[position], 0.4f);
    if (CountLaid() == Count()) co_await StartCardsComparison();
}

Routine MgMayorsCatEscapedStage::StartCardsComparison() {
    const std::vector<int> laid = Laid();
    for (int i = 0; i < Count(); ++i) _playerCards[laid[i]]->SetHighlighted(IsBeaten(i, laid[i]));
    co_await Seconds(0.5f);
    if (!CheckWin()) PlayIfSet(_lostSound);
    if (CheckWin())
        for (const auto& card : _opponentCards) {
            PlayIfSet(_flipSound);
            card->FlipCard();
            co_await Seconds(0.25f);
        }
    co_await Seconds(1.5f);
}

// What lies there goes back first.
Routine MgMayorsCatEscapedStage::Skip(bool) {
    for (const auto& card : _playerCards) SendTo(card->Object(), card->Home(), 0.4f);
    if (CountLaid() > 0) co_await Seconds(0.4f);
    _state = GetDefaultState();
    UpdateState(_state);
    for (const int card : _playerSkipCardsCombinaion) co_await Lay(card);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgMayorsCatEscapedCardView);
REGISTER_COMPONENT(MgMayorsCatEscapedStage);
