#include "minigames/empty_chair/table.h"

#include "core/own_size.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/draw_order.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/meter.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <cmath>
#include <memory>
#include <numbers>

namespace MiniGames::mg_cardfight {

constexpr float LayingSeconds = 0.5f;

// ---- cards and hands

// It is handed its light only later, so it can't hide it until the pointer comes.
void MgCardFightCard::OnCreated() {
    SlotPiece::OnCreated();
    if (_focusObject) _focusObject->SetActive(false);
}

void MgCardFightCard::SetCardType(CardType type) {
    const bool isPlayers = type == CardType::Player;
    TakePresses(Face(), isPlayers);
    SetPointerState(isPlayers);
}

void MgCardFightCard::SetPointerState(bool isHearing) {
    auto* hover = _pointerEnterHandler ? _pointerEnterHandler.Get() : Object().Get<PointerEnterHandler>();
    if (!hover) return;
    if (_focusObject) hover->SetFocusObject(_focusObject);
    hover->SetEnabled(isHearing);
}

Place MgCardFightHand::PlaceAt(int index, int count) const {
    const float turn = count == 1 ? 0 : _angle * (static_cast<float>(index) - static_cast<float>(count) * 0.5f);
    const float angle = -turn * std::numbers::pi_v<float> / 180;
    const Vec2 aside = Vec2(std::cos(angle), std::sin(angle)) * (turn * _offset);
    return {Object().ToWorld().Point(aside), Object().Angle() - turn};
}

// ---- piles

void MgCardFightPoint::Show(int point) {
    ShowIfSet(_coin, {}, point != 0);
    _coin->Need<Pictured>().SetSprite(point > 0 ? _earns : _costs);
}

void MgCardFightBaseZone::OnCreated() {
    _playerPointPlace = _playerPointText->Object().Parent();
    _enemyPointPlace = _enemyPointText->Object().Parent();
}

void MgCardFightBaseZone::Show(const BaseZoneInfo& info) {
    if (_playerPoint) _playerPoint->Show(info.PlayerPoint);
    if (_enemyPoint) _enemyPoint->Show(info.EnemyPoint);
    if (info.PlayedCardSettings.empty()) {
        _faceDown = info.BaseValue;
        ShowIfSet({}, _turnedUp, false);
    } else if (const int value = std::exchange(_faceDown, 0); value > 0 && _turnedUp) {
        TurnUp(value);
    }
    for (const auto& [text, place] :
         {std::pair(_playerPointText, _playerPointPlace), {_enemyPointText, _enemyPointPlace}}) {
        Tween::KillAllOf(text->Object());
        text->Object().SetActive(false);
        text->Object().SetParent(place.Get());
        text->Object().SetLocalPosition({});
    }
}

void MgCardFightBaseZone::TurnUp(int value) {
    Ref(_turnedUp->Object().GetInChildren<Text>())->SetText(std::to_string(value));
    Tween::Fade(_turnedUp, 1, 0);
    Tween::PunchScale(_turnedUp->Object(), {0.3f, 0.3f, 0}, 0.5f).TiedTo(Object());
    Tween::Fade(_turnedUp, 0, 0.5f).Delay(4).TiedTo(Object());
}

void MgCardFightBaseZone::MoveZonePoints(const BaseZoneInfo& info, SceneObject& playerScore, SceneObject& enemyScore,
                                         float pause, float tweenTime) {
    const auto move = [&](Text& text, int point, const SceneObject& score) {
        if (point == 0) return;
        text.SetText(point > 0 ? "+1" : "-1");
        text.SetColor(point > 0 ? _earnsColor : _costsColor);
        text.Object().SetActive(true);
        if (_tempParent) text.Object().SetParent(Appear(_tempParent).Get());
        Tween::Move(text.Object(), score.Position(), tweenTime)
            .Delay(pause)
            .TiedTo(Object())
            .OnComplete([onTop = std::make_shared<OnTop>(text.Object())] {});  // no card hides it
    };
    move(*_playerPointText, info.PlayerPoint, playerScore);
    move(*_enemyPointText, info.EnemyPoint, enemyScore);
    for (const auto& point : {_playerPoint, _enemyPoint})
        if (point) point->Pay();
}

// ---- a state

void MgCardFightBattleManager::Init(ISlotStage& stage, SceneObject& table, int maxScore) {
    for (const auto& bar : {_playerScoreBar, _enemyScoreBar})
        if (bar) bar->Init(maxScore, 0.4f);
    SceneObject& first = _cardPrefab->Object();
    SceneObject& layer = LayerOfCopies(first, table);
    for (int i = 0; i < CardCount; ++i) {
        auto& card = Instantiate(*_cardPrefab, &layer);
        card.Object().SetName("card_" + std::to_string(i));
        card.SetImage(_cards[i]);
        card.SetStage(stage);
        _onTable.emplace_back(&card);
    }
    first.SetActive(false);
}

void MgCardFightBattleManager::Show(const State& state) {
    ShowIfSet(_enemy, {}, true);
    ShowCards(state, false);
    ShowZones(state);
    UpdateScoreTable(state, false);
}

void MgCardFightBattleManager::ShowZones(const State& state) {
    for (std::size_t i = 0; i < _baseZones.size(); ++i) _baseZones[i]->Show(state.BaseZoneInfos[i]);
}

void MgCardFightBattleManager::ShowCards(const State& state, bool moves) {
    for (const CardSettings& card : state.DeckCardSettings) _onTable[card.SpriteIndex]->Object().SetActive(false);
    for (std::size_t i = 0; i < _baseZones.size(); ++i)
        for (const CardSettings& card : state.BaseZoneInfos[i].PlayedCardSettings) {
            const SceneObject& base = _baseZones[i]->BaseOf(card.CardType);
            Put(card, {base.Position(), base.Angle()}, 1, moves ? LayingSeconds : 0);
        }
    ShowHand(*_enemyHand, state.EnemyHandCardSettings, moves);
    ShowHand(*_playerHand, state.PlayerHandCardSettings, moves);
    ShowDeck(state);
}

void MgCardFightBattleManager::ShowHand(const MgCardFightHand& hand, const std::vector<CardSettings>& cards,
                                        bool moves) {
    for (int i = 0; i < static_cast<int>(cards.size()); ++i)
        Put(cards[i], hand.PlaceAt(i, static_cast<int>(cards.size())), hand.Size(), moves ? hand.TimeMove() : 0);
}

void MgCardFightBattleManager::Put(const CardSettings& card, const Place& place, float size, float seconds) {
    MgCardFightCard& piece = *_onTable[card.SpriteIndex];
    SceneObject& object = piece.Object();
    const Vec3 own = OwnSize(object);
    const bool isDrawn = !object.IsActive();
    if (isDrawn) {
        object.SetActive(true);
        object.SetPosition(_deckSpawn->Position());
        object.SetLocalAngle(0);
        object.SetLocalScale(own);
    }
    object.SetAsLastSibling();
    piece.SetCardType(card.CardType);
    const SceneObject& table = *object.Parent();
    const Place there{table.ToWorld().InversePoint(place.position), place.angle - table.Angle()};
    Tween::KillAllOf(object);
    if (seconds == 0) {
        PutOn(object, there);
        object.SetLocalScale(own * size);
        return;
    }
    const float pause = isDrawn ? _pause : 0, way = isDrawn ? _tweenTime : seconds;
    ::Slide(object, there, way).Delay(pause);
    Tween::Scale(object, own * size, way).Delay(pause).TiedTo(object);
}

// Its light shows under the pointer while one may draw, and to whoever has no card left.
void MgCardFightBattleManager::ShowDeck(const State& state) {
    _deck->Object().SetActive(!state.DeckCardSettings.empty());
    if (!_deckAdd) return;
    const bool isNeeded = state.PlayerHandCardSettings.empty();
    if (auto* hover = _deck->Object().Get<PointerEnterHandler>()) {
        hover->SetFocusObject(isNeeded ? nullptr : _deckAdd);
        hover->SetEnabled(static_cast<int>(state.PlayerHandCardSettings.size()) < _maxHandCardCount);
    }
    _deckAdd->SetActive(isNeeded);
    if (isNeeded) Tween::Fade(OwnPicture(*_deckAdd), 1, 0);
}

void MgCardFightBattleManager::UpdateScoreTable(const State& state, bool moves) {
    if (_isBarMode) {
        _enemyScoreBar->SetProgress(state.EnemyScore, moves);
        _playerScoreBar->SetProgress(state.PlayerScore, moves);
    } else {
        for (const auto& [text, score] :
             {std::pair(_playerScoreText, state.PlayerScore), {_enemyScoreText, state.EnemyScore}}) {
            const std::string now = std::to_string(score);
            if (moves && text->GetText() != now)
                Tween::PunchScale(text->Object(), {0.4f, 0.4f, 0}, 0.5f).TiedTo(Object());
            Appear(text)->SetText(now);
        }
    }
}

// ---- how it comes about

Routine MgCardFightBattleManager::ShowDealt(State state) {
    const auto deal = [&](const MgCardFightHand& hand, const std::vector<CardSettings>& cards, int index) {
        Put(cards[index], hand.PlaceAt(index, static_cast<int>(cards.size())), hand.Size(), 0.35f);
    };
    for (const auto* cards : {&state.PlayerHandCardSettings, &state.EnemyHandCardSettings})
        for (const CardSettings& card : *cards)
            _onTable[card.SpriteIndex]->Object().SetPosition(_deckSpawn->Position());
    for (int i = 0; i < HandSize; ++i) {
        PlayIfSet(_getNewCardFromDeck);
        deal(*_playerHand, state.PlayerHandCardSettings, i);
        co_await Seconds(0.1f);
        deal(*_enemyHand, state.EnemyHandCardSettings, i);
        co_await Seconds(0.1f);
    }
    co_await Seconds(0.3f);
}

Routine MgCardFightBattleManager::ShowDrawn(State state, CardType by) {
    if (by == CardType::Player) PlayIfSet(_getNewCardFromDeck);
    ShowCards(state, true);
    co_await Seconds(_pause + _tweenTime);
}

Routine MgCardFightBattleManager::ShowLaid(State state, CardType by) {
    ShowCards(state, true);
    if (by == CardType::Enemy) co_await Seconds(LayingSeconds);
    PlayIfSet(_cardPlacement);
    SceneObject& playerScore = _isBarMode ? _playerScoreBar->Object() : _playerScoreText->Object();
    SceneObject& enemyScore = _isBarMode ? _enemyScoreBar->Object() : _enemyScoreText->Object();
    ShowZones(state);
    for (std::size_t i = 0; i < _baseZones.size(); ++i)
        _baseZones[i]->MoveZonePoints(state.BaseZoneInfos[i], playerScore, enemyScore, _pause, _tweenTime);
    co_await Seconds(_pause + _tweenTime);
    ShowZones(state);
    UpdateScoreTable(state, true);
}

void MgCardFightBattleManager::TellEnemyMove() const {
    PlayIfSet(_enemyMove);
    if (_enemy) Tween::PunchAngle(_enemy, 8, 0.6f).TiedTo(Object());
}

// ---- the cards in the player's hand

int MgCardFightBattleManager::InPlayersHand(const State& state, const SlotPiece& card) const {
    const auto& hand = state.PlayerHandCardSettings;
    for (int i = 0; i < static_cast<int>(hand.size()); ++i)
        if (_onTable[hand[i].SpriteIndex].Get() == &card) return i;
    return -1;
}

void MgCardFightBattleManager::Carry(const State& state, SlotPiece& card) {
    for (const CardSettings& each : state.PlayerHandCardSettings) _onTable[each.SpriteIndex]->SetPointerState(false);
    Tween::KillAllOf(card.Object());
    card.Lift();
    card.Object().SetLocalAngle(0);
    Tween::Scale(card.Object(), OwnSize(card.Object()) * 1.15f, 0.12f).TiedTo(card.Object());
}

int MgCardFightBattleManager::ZoneUnder(const SlotPiece& card) const {
    slots::Objects zones;
    for (const auto& zone : _baseZones) zones.push_back(&zone->Object());
    return slots::Around(zones, card, [](int) { return true; });
}

bool MgCardFightBattleManager::IsCarrying() const {
    return std::ranges::any_of(_onTable, [](const auto& card) { return BaseDragNDrop::IsDragging(*card); });
}

}  // namespace MiniGames::mg_cardfight

REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightCard);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightPlayerHand);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightEnemyHand);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightPoint);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightBaseZone);
REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightBattleManager);
