#include "minigames/empty_chair/empty_chair.h"

#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/sounds.h"

#include <cmath>
#include <numbers>

namespace MiniGames::mg_cardfight {

// ---- what lies on the table

Place MgCardFightHand::PlaceAt(int index, int count) const {
    const float turn = count == 1 ? 0 : _angle * (static_cast<float>(index) - static_cast<float>(count) * 0.5f);
    const float angle = (Object().Angle() - turn) * std::numbers::pi_v<float> / 180;
    return {Object().Position() + Vec3(std::cos(angle), std::sin(angle)) * (turn * _offset), Object().Angle() - turn};
}

void MgCardFightPoint::Show(int point) {
    _coin->Object().SetActive(point != 0);
    _coin->SetSprite(point > 0 ? _earns : _costs);
    _flying->Object().SetActive(false);
}

void MgCardFightPoint::Pay(int point, const SceneObject& score, float seconds) {
    if (point == 0) return;
    _flying->SetSprite(point > 0 ? _earns : _costs);
    _flying->Object().SetLocalPosition({});
    _flying->Object().SetActive(true);
    Tween::Move(_flying->Object(), score.Position(), seconds)
        .Ease(Ease::SineInOut)
        .TiedTo(Object())
        .OnComplete([flying = _flying] { flying->Object().SetActive(false); });
}

// ---- the state

void MgCardFightStage::Init() {
    SceneObject& first = _cardPrefab->Object();
    _top = PlaceOf(first);
    for (int i = 0; i < CardCount; ++i) {
        SceneObject& card = Instantiate(first, first.Parent());
        card.SetName("card_" + std::to_string(i));
        card.Need<Image>().SetSprite(_cards[i]);
        _onTable.emplace_back(card.Get<MgCardFightCard>());
        _onTable.back()->SetStage(*this);
    }
    first.SetActive(false);
    _deck->OnMouseClick.Add(this, &MgCardFightStage::OnDeckClick);
}

State MgCardFightStage::GetSolvedState() const {
    State state = _state;
    state.IsCardDistributed = true;
    state.PlayerScore = _maxScore;
    return state;
}

bool MgCardFightStage::IsLost() { return !CheckWin() && (_state.EnemyScore >= _maxScore || IsOut(_state)); }

void MgCardFightStage::UpdateState(const State& state) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    _gameOver->SetAlpha(0);
    ShowCards(state, 0);
    ShowPoints(state);
    ShowScore(state);
}

void MgCardFightStage::ShowCards(const State& state, float seconds) {
    for (const CardSettings& card : state.DeckCardSettings) _onTable[card.SpriteIndex]->Object().SetActive(false);
    for (std::size_t i = 0; i < _baseZones.size(); ++i)
        for (const CardSettings& card : state.BaseZoneInfos[i].PlayedCardSettings) {
            const SceneObject& base = _baseZones[i]->BaseOf(card.CardType);
            Put(card, {base.Position(), base.Angle()}, 1, seconds);
        }
    ShowHand(*_enemyHand, state.EnemyHandCardSettings, seconds);
    ShowHand(*_playerHand, state.PlayerHandCardSettings, seconds);

    const bool mayDraw = !state.DeckCardSettings.empty() && state.PlayerHandCardSettings.size() < HandSize;
    _deck->Object().SetActive(!state.DeckCardSettings.empty());
    _deckAdd->SetActive(mayDraw);
}

void MgCardFightStage::ShowHand(const MgCardFightHand& hand, const std::vector<CardSettings>& cards, float seconds) {
    for (int i = 0; i < static_cast<int>(cards.size()); ++i)
        Put(cards[i], hand.PlaceAt(i, static_cast<int>(cards.size())), hand.Size(), seconds);
}

void MgCardFightStage::Put(const CardSettings& card, const Place& place, float size, float seconds) {
    SceneObject& object = _onTable[card.SpriteIndex]->Object();
    if (!object.IsActive()) {  // it comes from the deck
        object.SetActive(true);
        PutOn(object, _top);
    }
    object.SetAsLastSibling();
    object.Need<Image>().SetRaycastTarget(card.CardType == CardType::Player);
    const SceneObject& table = *object.Parent();
    const Place there{table.ToWorld().InversePoint(place.position), place.angle - table.Angle()};
    Tween::KillAllOf(object);
    if (seconds == 0) {
        PutOn(object, there);
        object.SetLocalScale({size, size, 1});
    } else {
        SendTo(object, there, seconds);
        Tween::Scale(object, size, seconds).TiedTo(object);
    }
}

void MgCardFightStage::ShowPoints(const State& state) {
    for (std::size_t i = 0; i < _baseZones.size(); ++i) {
        _baseZones[i]->PlayerPoint().Show(state.BaseZoneInfos[i].PlayerPoint);
        _baseZones[i]->EnemyPoint().Show(state.BaseZoneInfos[i].EnemyPoint);
    }
}

void MgCardFightStage::ShowScore(const State& state) {
    _playerScoreText->SetText(std::to_string(state.PlayerScore));
    _enemyScoreText->SetText(std::to_string(state.EnemyScore));
}

// ---- the cards are dealt

Routine MgCardFightStage::Run() {
    if (!_state.IsCardDistributed) Play(Distribute());
    co_return;
}

Routine MgCardFightStage::Distribute() {
    for (const auto* cards : {&_state.PlayerHandCardSettings, &_state.EnemyHandCardSettings})
        for (const CardSettings& card : *cards) PutOn(_onTable[card.SpriteIndex]->Object(), _top);
    for (int i = 0; i < HandSize; ++i) {
        PlayIfSet(_getNewCardFromDeck);
        Put(_state.PlayerHandCardSettings[i], _playerHand->PlaceAt(i, HandSize), _playerHand->Size(), 0.35f);
        co_await Seconds(0.1f);
        Put(_state.EnemyHandCardSettings[i], _enemyHand->PlaceAt(i, HandSize), _enemyHand->Size(), 0.35f);
        co_await Seconds(0.1f);
    }
    co_await Seconds(0.3f);
    _state.IsCardDistributed = true;
    RaiseStateUpdateEvent();
}

void MgCardFightStage::OnDeckClick(PointerEventsHandler&) {
    if (IsActiveStage() && _state.PlayerHandCardSettings.size() < HandSize && !_state.DeckCardSettings.empty())
        Play(DrawCards());
}

// One, or a whole new hand.
Routine MgCardFightStage::DrawCards() {
    std::vector<CardSettings>&deck = _state.DeckCardSettings, &hand = _state.PlayerHandCardSettings;
    PlayIfSet(_getNewCardFromDeck);
    const std::size_t wanted = hand.empty() ? HandSize : hand.size() + 1;
    while (hand.size() < wanted && !deck.empty()) Draw(deck, hand, CardType::Player);
    RaiseStateUpdateEvent();
    ShowCards(_state, 0.5f);
    co_await Seconds(0.5f);
}

// ---- a card is laid

int MgCardFightStage::InPlayersHand(const SlotPiece& card) const {
    const auto& hand = _state.PlayerHandCardSettings;
    for (int i = 0; i < static_cast<int>(hand.size()); ++i)
        if (_onTable[hand[i].SpriteIndex].Get() == &card) return i;
    return -1;
}

void MgCardFightStage::Take(SlotPiece& card) {
    if (!IsActiveStage() || InPlayersHand(card) == -1 || !BaseDragNDrop::StartDrag(card)) return;
    Tween::KillAllOf(card.Object());
    card.Lift();
    card.Object().SetLocalAngle(0);
    Tween::Scale(card.Object(), 1.15f, 0.12f).TiedTo(card.Object());
}

void MgCardFightStage::Drop(SlotPiece& card) {
    slots::Objects zones;
    for (const auto& zone : _baseZones) zones.push_back(&zone->Object());
    const int zone = slots::Around(zones, card, [](int) { return true; });
    if (zone == -1)
        ShowCards(_state, 0.3f);
    else
        Play(LayInTurn({InPlayersHand(card), zone}));
}

void MgCardFightStage::PutBack() {
    const auto isCarried = [](const Ref<MgCardFightCard>& card) { return BaseDragNDrop::IsDragging(*card); };
    if (std::ranges::any_of(_onTable, isCarried)) UpdateState(_state);
}

// His answer is settled and saved before anything is shown, so nobody escapes it by leaving.
Routine MgCardFightStage::LayInTurn(Move move) {
    LayCard(_state, CardType::Player, move);
    const State mine = _state;
    const bool goesOn = !CheckWin() && !IsLost();
    if (goesOn) {
        if (_state.EnemyHandCardSettings.empty())
            Draw(_state.DeckCardSettings, _state.EnemyHandCardSettings, CardType::Enemy);
        LayCard(_state, CardType::Enemy, ChooseZoneAndCard(_state));
    }
    const State his = _state;
    RaiseStateUpdateEvent();

    co_await ShowLaid(mine);
    if (!goesOn) co_return;
    PlayIfSet(_enemyMove);
    Tween::PunchAngle(*_hat, 8, 0.6f).TiedTo(Object());
    co_await Seconds(0.4f);
    co_await ShowLaid(his);
}

Routine MgCardFightStage::ShowLaid(State state) {
    PlayIfSet(_cardPlacement);
    ShowCards(state, 0.4f);
    co_await Seconds(0.45f);
    ShowPoints(state);
    for (std::size_t i = 0; i < _baseZones.size(); ++i) {
        const BaseZoneInfo& info = state.BaseZoneInfos[i];
        _baseZones[i]->PlayerPoint().Pay(info.PlayerPoint, _playerScoreText->Object(), 0.7f);
        _baseZones[i]->EnemyPoint().Pay(info.EnemyPoint, _enemyScoreText->Object(), 0.7f);
    }
    co_await Seconds(0.75f);
    ShowScore(state);
}

void MgCardFightStage::Judge() {
    if (CheckWin())
        Complete();
    else if (IsLost())
        StartRoutine(DealAnew());
}

Routine MgCardFightStage::DealAnew() {
    const InputLock::Token lock = InputLock::Get().Take(&_onTable);
    co_await Tween::Fade(_gameOver, 1, 0.4f).TiedTo(Object());
    co_await Seconds(2);
    OnStageFailed();
}

}  // namespace MiniGames::mg_cardfight

REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightCard);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightHand);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightPoint);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightBaseZone);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightStage);
