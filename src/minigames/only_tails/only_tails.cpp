#include "minigames/only_tails/only_tails.h"

#include "core/time_manager.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

namespace {

constexpr float PLAYER_HAND_DEFAULT_Y = -210, PLAYER_HAND_HIDDEN_Y = -600;
constexpr float MoveTime = 0.5f;

void PutInto(SceneObject& slot, SceneObject& card, float scale) {
    card.SetParent(&slot, Keep::LocalPlace);
    card.SetLocalPosition({0, 0, 0});
    card.SetLocalScale({scale, scale, 1});
}

}  // namespace

// ---- the state

void MgMayorsCatEscaped::Init() {
    const float x = _playerHandCardsRoot->LocalPosition().x;
    _playerHandCardsRoot->SetLocalPosition(Vec2{x, PLAYER_HAND_HIDDEN_Y});
    _playerHandCardsRoot->SetActive(true);
    _opponentCardsGroup->SetAlpha(0);
    _playerCardsGroup->SetAlpha(0);
}

std::vector<int> MgMayorsCatEscaped::Laid() const {
    std::vector<int> laid(Count(), -1);
    for (int card = 0; card < static_cast<int>(_state.CardsInHandSelected.size()); ++card)
        if (const int order = _state.CardsInHandSelected[card]; order > 0) laid[order - 1] = card;
    return laid;
}

bool MgMayorsCatEscaped::IsValid(const State& state) const {
    std::vector<int> orders;
    for (const int order : state.CardsInHandSelected)
        if (order != 0) orders.push_back(order - 1);
    return static_cast<int>(orders.size()) <= Count() && IsArrangement(orders);
}

bool MgMayorsCatEscaped::CheckWin() {
    const std::vector<int> laid = Laid();
    for (int i = 0; i < Count(); ++i)
        if (laid[i] == -1 || !IsBeaten(i, laid[i])) return false;
    return true;
}

void MgMayorsCatEscaped::UpdateState(const State& state) {
    _clearing.Kill();
    TakeCards();
    for (int i = 0; i < Count(); ++i) {
        _opponentCards[i]->Init(_cardNominalSprites[_opponentCardNominals[i]], true);
        PutInto(*_opponentCardSlots[i], _opponentCards[i]->Object(), 1);
    }
    for (int i = 0; i < static_cast<int>(_playerCards.size()); ++i) {
        _playerCards[i]->Init(_cardNominalSprites[_playerHandCardNominals[i]], false);
        if (const int order = state.CardsInHandSelected[i]; order > 0)
            PutInto(*_playerCardSlots[order - 1], _playerCards[i]->Object(), _cardScaleOnTable);
        else
            PutInto(*_playerHandSlots[i], _playerCards[i]->Object(), 1);
    }
    ShowNext(CountLaid(state));
}

void MgMayorsCatEscaped::TakeCards() {
    while (_opponentCards.size() < _opponentCardNominals.size()) _opponentCards.emplace_back(_cardsPool->Pop());
    if (!_playerCards.empty()) return;
    while (_playerCards.size() < _playerHandSlots.size()) _playerCards.emplace_back(_cardsPool->Pop());
    const auto tell = [this](auto event, void (MgMayorsCatEscaped::*told)(int)) {
        Keep(_presses, TellNumbers(_playerCards, event, [this, told](int card) {
                 if (MayBeLaid(card)) (this->*told)(card);
             }));
    };
    tell(&PointerEventsHandler::OnMouseClick, &MgMayorsCatEscaped::OnPressed);
    tell(&PointerEventsHandler::OnMouseDrag, &MgMayorsCatEscaped::OnCarried);
    tell(&PointerEventsHandler::OnEndMouseDrag, &MgMayorsCatEscaped::OnDropped);
}

void MgMayorsCatEscaped::ShowNext(int laid) {
    if (!_next) return;
    ShowIfSet(_next, {}, laid < Count());
    if (laid < Count()) PutOn(*_next, *_playerCardSlots[laid]);
}

// ---- the table comes and goes

void MgMayorsCatEscaped::MoveHand(bool isVisible) {
    Tween::MoveLocalY(_playerHandCardsRoot, isVisible ? PLAYER_HAND_DEFAULT_Y : PLAYER_HAND_HIDDEN_Y, MoveTime)
        .TiedTo(Object());
}

void MgMayorsCatEscaped::FadeTable(float alpha) {
    _clearing.Kill();
    for (const auto& group : {_opponentCardsGroup, _playerCardsGroup})
        Tween::Fade(group, alpha, MoveTime).TiedTo(Object());
}

Routine MgMayorsCatEscaped::ShowTable(bool isVisible) {
    MoveHand(isVisible);
    FadeTable(isVisible ? 1 : 0);
    co_await Seconds(MoveTime);
}

void MgMayorsCatEscaped::BeginStage(Callback onComplete) {
    StageShell::BeginStage([] {});
    StartRoutine(Deal(std::move(onComplete)));
}

// A reset or a skip that comes meanwhile goes on from there.
Routine MgMayorsCatEscaped::Deal(Callback onComplete) {
    InputLock::Token lock = InputLock::Get().Take(this);
    try {
        co_await ShowTable(true);
    } catch (...) {
        ReportFailure(this, "dealing the cards");
    }
    lock.Release();
    if (IsActiveStage()) onComplete();
}

Routine MgMayorsCatEscaped::DealAgain(State start) {
    co_await ShowTable(false);
    UpdateState(start);
    co_await ShowTable(true);
}

Routine MgMayorsCatEscaped::Farewell() {
    FadeTable(0);
    co_await Seconds(MoveTime);
    _presses.clear();
    for (List<Ref<MgMayorsCatEscapedCardView>>* cards : {&_opponentCards, &_playerCards}) {
        for (const auto& card : *cards) _cardsPool->Push(*card);
        cards->clear();
    }
}

// ---- play

bool MgMayorsCatEscaped::MayBeLaid(int card) const {
    return IsActiveStage() && _state.CardsInHandSelected[card] == 0 && CountLaid() < Count();
}

// One needn't wait for the card before.
void MgMayorsCatEscaped::OnPressed(int card) {
    if (CountLaid() + 1 == Count())
        Play(LayLast(card));
    else
        StartRoutine(Lay(card));
}

void MgMayorsCatEscaped::OnCarried(int card) {
    if (TimeManager::Pause()) return;
    SceneObject& carried = _playerCards[card]->Object();
    Tween::KillAllOf(carried);
    _playerHandSlots[card]->SetAsLastSibling();
    carried.SetPosition(Input::Get().Position());
}

// It is laid where the next one belongs, and nowhere else.
void MgMayorsCatEscaped::OnDropped(int card) {
    const float reach = 90 * Object().Scale().x;
    SceneObject& dropped = _playerCards[card]->Object();
    if (Vec2(dropped.Position() - _playerCardSlots[CountLaid()]->Position()).Length() < reach)
        OnPressed(card);
    else
        Tween::MoveLocal(dropped, {0, 0, 0}, 0.3f).TiedTo(Object());
}

Routine MgMayorsCatEscaped::Lay(int card) {
    PlayIfSet(_laySound);
    const int position = CountLaid();
    _state.CardsInHandSelected[card] = position + 1;
    RaiseStateUpdateEvent();
    ShowNext(position + 1);
    _playerCards[card]->ForgetSelection();
    SceneObject& laid = _playerCards[card]->Object();
    laid.SetParent(_playerCardSlots[position].Get());
    Tween::TurnLocal(laid, 0, MoveTime).TiedTo(Object());
    Tween::Scale(laid, Vec3{_cardScaleOnTable, _cardScaleOnTable, 1}, MoveTime).TiedTo(Object());
    co_await Tween::MoveLocal(laid, {0, 0, 0}, MoveTime).TiedTo(Object());
}

Routine MgMayorsCatEscaped::LayLast(int card) {
    co_await Lay(card);
    co_await StartCardsComparison();
}

Routine MgMayorsCatEscaped::Run() {
    if (CountLaid() == Count()) Play(StartCardsComparison());
    co_return;
}

Routine MgMayorsCatEscaped::StartCardsComparison() {
    constexpr float BetweenFlips = 0.25f;
    MoveHand(false);
    const std::vector<int> laid = Laid();
    for (int i = 0; i < Count(); ++i) {
        const bool isBeaten = IsBeaten(i, laid[i]);
        _playerCards[laid[i]]->SetHighlighted(isBeaten, isBeaten ? _correctCardColor : _wrongCardColor);
    }
    co_await Seconds(0.5f);
    if (CheckWin()) {
        for (const auto& card : _opponentCards) {
            PlayIfSet(_flipSound);
            card->FlipCard();
            co_await Seconds(BetweenFlips);
        }
        co_await Seconds(BetweenFlips);
    }
    _clearing = Tween::After(this, 1.5f, [this] { FadeTable(0); }).TiedTo(Object());
    co_await RunSteps(CheckWin() ? _stageCompleteSteps : _stageFailSteps);
}

void MgMayorsCatEscaped::Judge() {
    if (CountLaid() < Count()) return;
    if (CheckWin())
        Complete();
    else
        OnStageFailed();
}

// What lies there goes back first.
Routine MgMayorsCatEscaped::Skip(bool) {
    if (CountLaid() > 0) {
        MoveHand(false);
        Tween::Fade(_playerCardsGroup, 0, MoveTime).TiedTo(Object());
        co_await Seconds(MoveTime);
        _state = GetDefaultState();
        UpdateState(_state);
        MoveHand(true);
        Tween::Fade(_playerCardsGroup, 1, MoveTime).TiedTo(Object());
        co_await Seconds(MoveTime);
    }
    RoutineHandle last;
    for (const int card : _playerSkipCardsCombinaion) {
        last = StartRoutine(Lay(card));
        co_await Seconds(0.15f);
    }
    co_await last;
    co_await StartCardsComparison();
    Judge();
}

REGISTER_COMPONENT(MgMayorsCatEscaped);
