#include "minigames/empty_chair/card_fight.h"

#include "core/collections.h"
#include "kits/places.h"

#include <algorithm>

namespace MiniGames::mg_cardfight {

namespace {

int ValueOf(int sprite) { return 14 - sprite % 9; }

void MoveElements(std::vector<CardSettings>& source, std::vector<CardSettings>& target, int count) {
    for (int i = 0; i < count; ++i) {
        const int drawn = Random::Get().Range(0, static_cast<int>(source.size()));
        target.push_back(source[drawn]);
        source.erase(source.begin() + drawn);
    }
}

void CheckPoints(int value, int base, int& point, int& otherPoint) {
    point = value < base ? -1 : value == base ? 0 : 1;
    if (otherPoint == (value < base ? -1 : 1)) otherPoint = 0;
}

}  // namespace

State Deal(int zones) {
    State state;
    for (int i = 0; i < zones; ++i) state.BaseZoneInfos.push_back({.BaseValue = Random::Get().Range(6, 14)});
    for (int i = 0; i < CardCount; ++i) state.DeckCardSettings.push_back({.Value = ValueOf(i), .SpriteIndex = i});
    CollectionExtensions::Shuffle(state.DeckCardSettings);
    MoveElements(state.DeckCardSettings, state.PlayerHandCardSettings, HandSize);
    MoveElements(state.DeckCardSettings, state.EnemyHandCardSettings, HandSize);
    for (CardSettings& card : state.EnemyHandCardSettings) card.CardType = CardType::Enemy;
    return state;
}

bool IsDeal(const State& state, int zones, int mostInHand) {
    std::vector<int> sprites;
    const auto areCards = [&](const std::vector<CardSettings>& cards, CardType type, CardType orType) {
        return std::ranges::all_of(cards, [&](const CardSettings& card) {
            sprites.push_back(card.SpriteIndex);
            return (card.CardType == type || card.CardType == orType) && card.Value == ValueOf(card.SpriteIndex);
        });
    };
    const auto isPoint = [](int point) { return point >= -1 && point <= 1; };
    for (const BaseZoneInfo& zone : state.BaseZoneInfos)
        if (!areCards(zone.PlayedCardSettings, CardType::PlayerDefault, CardType::EnemyDefault) ||
            !isPoint(zone.PlayerPoint) || !isPoint(zone.EnemyPoint) || zone.BaseValue < 6 || zone.BaseValue > 14)
            return false;
    const int most = CardCount * zones;
    const std::size_t inHand = std::max(HandSize, mostInHand);
    return static_cast<int>(state.BaseZoneInfos.size()) == zones &&
           areCards(state.DeckCardSettings, CardType::Player, CardType::Player) &&
           areCards(state.PlayerHandCardSettings, CardType::Player, CardType::Player) &&
           areCards(state.EnemyHandCardSettings, CardType::Enemy, CardType::Enemy) && sprites.size() == CardCount &&
           IsArrangement(sprites) && state.PlayerHandCardSettings.size() <= inHand &&
           state.EnemyHandCardSettings.size() <= inHand && std::abs(state.PlayerScore) <= most &&
           std::abs(state.EnemyScore) <= most;
}

bool IsOut(const State& state) {
    std::size_t laid = 0;
    for (const BaseZoneInfo& zone : state.BaseZoneInfos) laid += zone.PlayedCardSettings.size();
    const bool isPlayersTurn = laid % 2 == 0;
    return state.DeckCardSettings.empty() &&
           (isPlayersTurn ? state.PlayerHandCardSettings : state.EnemyHandCardSettings).empty();
}

void Draw(std::vector<CardSettings>& deck, std::vector<CardSettings>& hand, CardType whose) {
    hand.push_back(deck.back());
    hand.back().CardType = whose;
    deck.pop_back();
}

void LayCard(State& state, CardType whose, Move move) {
    const bool isPlayer = whose == CardType::Player;
    auto& hand = isPlayer ? state.PlayerHandCardSettings : state.EnemyHandCardSettings;
    CardSettings card = hand[move.card];
    hand.erase(hand.begin() + move.card);
    card.CardType = isPlayer ? CardType::PlayerDefault : CardType::EnemyDefault;

    BaseZoneInfo& zone = state.BaseZoneInfos[move.zone];
    CheckPoints(card.Value, zone.BaseValue, isPlayer ? zone.PlayerPoint : zone.EnemyPoint,
                isPlayer ? zone.EnemyPoint : zone.PlayerPoint);
    zone.BaseValue = card.Value;
    zone.PlayedCardSettings.push_back(card);

    for (const BaseZoneInfo& each : state.BaseZoneInfos) {
        state.PlayerScore += each.PlayerPoint;
        state.EnemyScore += each.EnemyPoint;
    }
}

Move ChooseZoneAndCard(const State& state) {
    const auto& hand = state.EnemyHandCardSettings;
    const auto& zones = state.BaseZoneInfos;
    std::vector<int> all, played;
    int target = -1;
    for (int i = 0; i < static_cast<int>(zones.size()); ++i) {
        all.push_back(i);
        if (zones[i].PlayedCardSettings.empty()) continue;
        played.push_back(i);
        if (target == -1 || zones[i].BaseValue < zones[target].BaseValue) target = i;
    }
    int highest = 0;
    for (int i = 1; i < static_cast<int>(hand.size()); ++i)
        if (hand[i].Value >= hand[highest].Value) highest = i;

    const bool isPlayers = zones[target].PlayedCardSettings.back().CardType == CardType::PlayerDefault;
    const bool beatsIt = isPlayers && hand[highest].Value > zones[target].BaseValue;
    if (hand.size() == 1 || beatsIt || played.size() == all.size()) return {highest, target};
    return {highest, CollectionExtensions::GetRandomElementExcept(all, played)};
}

}  // namespace MiniGames::mg_cardfight
