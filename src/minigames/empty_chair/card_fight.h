#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_controller.h"

// The rules of the card battle, apart from their show.
namespace MiniGames::mg_cardfight {

enum class CardType { Player, Enemy, PlayerDefault, EnemyDefault };  // in whose hand, then by whom it was laid
BOOST_DESCRIBE_ENUM(CardType, Player, Enemy, PlayerDefault, EnemyDefault)

struct CardSettings {
    int Value = 6, SpriteIndex = 0;  // 6 to 14, and which of the 36 cards it is
    mg_cardfight::CardType CardType = mg_cardfight::CardType::Player;
};
BOOST_DESCRIBE_STRUCT(CardSettings, (), (Value, SpriteIndex, CardType))

// A pile on the table.
struct BaseZoneInfo {
    int BaseValue = 6;                    // to be beaten: at first nobody knows it, then it is the card on top
    int PlayerPoint = 0, EnemyPoint = 0;  // what it pays each of them with every card laid anywhere: -1, 0 or 1
    List<CardSettings> PlayedCardSettings;
};
BOOST_DESCRIBE_STRUCT(BaseZoneInfo, (), (BaseValue, PlayerPoint, EnemyPoint, PlayedCardSettings))

struct State : IMgStageState {
    bool IsCardDistributed = false;
    int PlayerScore = 0, EnemyScore = 0;
    List<CardSettings> DeckCardSettings, PlayerHandCardSettings, EnemyHandCardSettings;
    List<BaseZoneInfo> BaseZoneInfos;
};
BOOST_DESCRIBE_STRUCT(State, (),
                      (IsCardDistributed, PlayerScore, EnemyScore, DeckCardSettings, PlayerHandCardSettings,
                       EnemyHandCardSettings, BaseZoneInfos))

constexpr int HandSize = 5, CardCount = 36;

State Deal(int zones);
bool IsDeal(const State& state, int zones, int mostInHand);  // whether all cards are where cards can be
bool IsOut(const State& state);  // whoever's turn it is has nothing to lay, and nothing to draw

struct Move {
    int card, zone;  // of the hand, of the piles
};
void Draw(std::vector<CardSettings>& deck, std::vector<CardSettings>& hand, CardType whose);
void LayCard(State& state, CardType whose, Move move);  // then all piles pay

// He is proud: he lays his highest card, on the lowest pile if it is the player's and can be beaten.
Move ChooseZoneAndCard(const State& state);

}  // namespace MiniGames::mg_cardfight
