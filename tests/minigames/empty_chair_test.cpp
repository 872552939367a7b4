#include "engine/animation/skeleton_animator.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/random.h"
#include "engine/drawing/draw_order.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "minigames/empty_chair/card_fight.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

using namespace MiniGames::mg_cardfight;

namespace {

constexpr int Piles = 3, Target = 24;
constexpr CardType Me = CardType::Player, Him = CardType::Enemy;

bool CanAnswer(const State& state) {
    return state.PlayerScore < Target && state.EnemyScore < Target && !state.EnemyHandCardSettings.empty();
}

// How it stands: points, and what the piles will go on paying.
double Outlook(const State& state) {
    double outlook = state.PlayerScore - state.EnemyScore;
    for (const BaseZoneInfo& pile : state.BaseZoneInfos) outlook += 3 * (pile.PlayerPoint - pile.EnemyPoint);
    return state.PlayerScore >= Target ? 1000 : state.EnemyScore >= Target ? -1000 : outlook;
}

// Looks at his cards, which he holds the wrong way round, and thinks of his answer. What lies hidden stays hidden.
Move Think(const State& state) {
    Move best{};
    double bestOutlook = -10000;
    for (int card = 0; card < static_cast<int>(state.PlayerHandCardSettings.size()); ++card)
        for (int pile = 0; pile < Piles; ++pile) {
            const bool isKnown = !state.BaseZoneInfos[pile].PlayedCardSettings.empty();
            double outlook = 0;
            for (int hidden = 6; hidden < 14; ++hidden) {
                State after = state;
                if (!isKnown) after.BaseZoneInfos[pile].BaseValue = hidden;
                LayCard(after, Me, {card, pile});
                if (CanAnswer(after)) LayCard(after, Him, ChooseZoneAndCard(after));
                outlook += Outlook(after) / 8;
            }
            if (outlook <= bestOutlook) continue;
            bestOutlook = outlook;
            best = {card, pile};
        }
    return best;
}

Move PressBlindly(const State& state) {
    return {Random::Get().Range(0, static_cast<int>(state.PlayerHandCardSettings.size())),
            Random::Get().Range(0, Piles)};
}

// Out of a hundred.
int Wins(Move (*choose)(const State&)) {
    int wins = 0;
    for (int game = 0; game < 100; ++game) {
        State state = Deal(Piles);
        while (state.PlayerScore < Target && state.EnemyScore < Target) {
            while (state.PlayerHandCardSettings.size() < HandSize && !state.DeckCardSettings.empty())
                Draw(state.DeckCardSettings, state.PlayerHandCardSettings, Me);
            if (state.PlayerHandCardSettings.empty()) break;
            LayCard(state, Me, choose(state));
            if (state.EnemyHandCardSettings.empty() && state.DeckCardSettings.empty()) break;
            if (state.EnemyHandCardSettings.empty()) Draw(state.DeckCardSettings, state.EnemyHandCardSettings, Him);
            if (CanAnswer(state)) LayCard(state, Him, ChooseZoneAndCard(state));
        }
        wins += state.PlayerScore >= Target;
    }
    return wins;
}

Play& Drag(MiniGame& game, Move move) {
    const int card = SavedState<State>(game).PlayerHandCardSettings[move.card].SpriteIndex;
    return game.Drag("card_" + std::to_string(card), "pile_" + std::to_string(move.zone + 1));
}

}  // namespace

TEST(EmptyChair, IsBeatenByThinkingAheadNotByLuck) {
    Random random(4);
    EXPECT_LE(Wins(PressBlindly), 8);
    EXPECT_GE(Wins(Think), 85);
}

TEST(EmptyChair, PilesPayWhoeverBeatThemLast) {
    const struct {
        int value, mine, his, mineThen, hisThen;
    } cases[] = {{9, 0, 1, 1, 0},   {9, 0, -1, 1, -1}, {8, 0, 1, 0, 0},
                 {8, 1, -1, 0, -1}, {7, 1, -1, -1, 0}, {7, 0, 1, -1, 1}};
    for (const auto& [value, mine, his, mineThen, hisThen] : cases) {
        State state{.PlayerHandCardSettings = {{.Value = value}}};
        state.BaseZoneInfos = {{.BaseValue = 8, .PlayerPoint = mine, .EnemyPoint = his}, {.PlayerPoint = 1}};
        LayCard(state, Me, {0, 0});
        EXPECT_EQ(state.BaseZoneInfos[0].PlayerPoint, mineThen) << value;
        EXPECT_EQ(state.BaseZoneInfos[0].EnemyPoint, hisThen) << value;
        EXPECT_EQ(state.BaseZoneInfos[0].BaseValue, value);
        EXPECT_EQ(state.PlayerScore, mineThen + 1) << "all piles pay";
    }
}

TEST(EmptyChair, IsProudOfHisHighestCard) {
    const Random random(1);
    State state{.EnemyHandCardSettings = {{.Value = 12}, {.Value = 7}, {.Value = 12}}};
    state.BaseZoneInfos.resize(3);
    const auto lay = [&](int pile, int value, CardType by) {
        state.BaseZoneInfos[pile].BaseValue = value;
        state.BaseZoneInfos[pile].PlayedCardSettings = {{.Value = value, .CardType = by}};
    };
    const auto choice = [&] {
        const Move move = ChooseZoneAndCard(state);
        return std::pair(move.card, move.zone);
    };
    lay(1, 11, CardType::PlayerDefault);
    EXPECT_EQ(choice(), std::pair(2, 1)) << "he beats the player's lowest pile";
    lay(1, 13, CardType::PlayerDefault);
    lay(2, 13, CardType::PlayerDefault);
    EXPECT_EQ(choice(), std::pair(2, 0)) << "he can't, and tries the unknown";
    lay(0, 6, CardType::EnemyDefault);
    EXPECT_EQ(choice(), std::pair(2, 0)) << "he covers his own";
    state.EnemyHandCardSettings.resize(1);
    EXPECT_EQ(choice(), std::pair(0, 0));
}

TEST(EmptyChair, IsPlayedToItsWin) {
    MiniGame game("mg_empty_chair");
    Random::Get().Seed(5);
    game.Reset().Screenshot("empty_chair_1_start").Screenshot("empty_chair_1_start_phone", 1707, 768);
    game.Drag("card_" + std::to_string(SavedState<State>(game).PlayerHandCardSettings[0].SpriteIndex), "hat").Settle();
    EXPECT_EQ(SavedState<State>(game).PlayerHandCardSettings.size(), 5U) << "nobody lays cards on hats";
    for (int turn = 0; turn < 60 && !game.IsWon(); ++turn) {
        if (const State state = SavedState<State>(game);
            state.PlayerHandCardSettings.size() < HandSize && game.IsShown("deck"))
            game.Press("deck").Settle();
        Drag(game, Think(SavedState<State>(game))).Wait(0.5f);
        if (turn == 2) game.Screenshot("empty_chair_2_pays");
        game.Settle();
        if (turn == 2) game.Restart().Screenshot("empty_chair_2_half");
    }
    EXPECT_TRUE(game.IsWon());
}

TEST(EmptyChair, LaysOnlyOnItsPilesOnASmallerTableToo) {
    MiniGame game("mg_empty_chair");
    game.Find("game").SetLocalScale({0.6f, 0.6f, 1});
    const auto cards = SavedState<State>(game).PlayerHandCardSettings;
    const Vec2 pile = game.Find("pile_2").Position();
    const auto lay = [&](Vec2 beside) {
        game.Drag(Vec2(game.Find("card_" + std::to_string(cards[2].SpriteIndex)).Position()), pile + beside).Settle();
        return SavedState<State>(game).PlayerHandCardSettings.size() < cards.size();
    };
    EXPECT_FALSE(lay({0, 130}));
    EXPECT_TRUE(lay({0, 80}));
}

TEST(EmptyChair, TurnsUpWhatTheFirstCardHadToBeat) {
    MiniGame game("mg_empty_chair");
    const int hidden = SavedState<State>(game).BaseZoneInfos[1].BaseValue;
    const auto& card = game.Get<CanvasGroup>("pile_2/turned_up");
    EXPECT_EQ(card.Alpha(), 0);
    Drag(game, {0, 1}).Wait(0.5f);
    EXPECT_EQ(card.Alpha(), 1);
    EXPECT_EQ(game.Get<Text>("pile_2/turned_up/value").GetText(), std::to_string(hidden));
    game.Settle().Wait(3);
    EXPECT_EQ(card.Alpha(), 0);
}

TEST(EmptyChair, DealsAnewWhenHeHasWon) {
    MiniGame game("mg_empty_chair");
    std::string almost = game.Saved();
    almost.replace(almost.find('0', almost.find("EnemyScore")), 1, "23");
    game.Load(almost);
    for (int turn = 0; turn < 20; ++turn) {
        const State state = SavedState<State>(game);
        if (state.EnemyScore == 0) break;
        if (state.PlayerHandCardSettings.empty()) game.Press("deck").Settle();
        Drag(game, {0, turn % Piles}).Wait(4.2f).Screenshot("empty_chair_3_lost").Settle();
    }
    const State now = SavedState<State>(game);
    EXPECT_EQ(now.PlayerScore, 0);
    EXPECT_EQ(now.EnemyScore, 0);
    EXPECT_EQ(now.PlayerHandCardSettings.size(), 5U);
}

TEST(EmptyChair, LetsThePlayerLayTheLastCard) {
    MiniGame game("mg_empty_chair");
    State state = SavedState<State>(game);
    state.PlayerScore = Target - 1;
    const auto layAll = [&](std::vector<CardSettings>& cards) {
        for (CardSettings& card : cards) {
            card.CardType = CardType::EnemyDefault;
            state.BaseZoneInfos[0].PlayedCardSettings.push_back(card);
        }
        cards.clear();
    };
    layAll(state.DeckCardSettings);
    layAll(state.EnemyHandCardSettings);
    std::vector<CardSettings> one{state.PlayerHandCardSettings.back()};
    state.PlayerHandCardSettings.pop_back();
    layAll(one);
    state.BaseZoneInfos[1].PlayerPoint = state.BaseZoneInfos[2].PlayerPoint = 1;
    LoadState(game, state);
    Drag(game, {0, 0}).Settle();
    EXPECT_TRUE(game.IsWon()) << "the others pay him, too";
}

TEST(EmptyChair, HeTakesHisLastCardsIntoHisHandFirst) {
    MiniGame game("mg_empty_chair");
    State state = SavedState<State>(game);
    std::vector<CardSettings>&deck = state.DeckCardSettings, &his = state.EnemyHandCardSettings;
    for (CardSettings& card : his) card.CardType = CardType::Player;
    deck.insert(deck.end(), his.begin(), his.end());
    his.clear();
    LoadState(game, state);
    const std::string drawn = "card_" + std::to_string(deck.back().SpriteIndex);
    Drag(game, {0, 0});
    const auto isAt = [&](const std::string& place) {
        return game.IsShown(drawn) && (game.Find(drawn).Position() - game.Find(place).Position()).Length() < 5;
    };
    game.Until("he holds it", [&] { return isAt("his_hand"); });
    game.Settle();
    EXPECT_FALSE(isAt("his_hand")) << "and now it is laid";
    EXPECT_TRUE(SavedState<State>(game).EnemyHandCardSettings.empty());
}

// On a bare table: one pile, two bars, and hands that hold six.
TEST(AnyCardFight, MayCountByBars) {
    std::string faces;
    for (int i = 0; i < CardCount; ++i) faces += R"("art/minigames/empty_chair/face_0",)";
    faces.pop_back();
    const std::string text = R"("components": [ { "type": "UiRect" }, { "type": "Text", "_isRaycastTarget": false } ])";
    const std::string bar =
        R"("components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false }, { "type": "MgProgressBar" } ])";
    SmallGame game(R"([ { "name": "inn", "components": [
        { "type": "UiRect", "_sizeDelta": [1366, 768] },
        { "type": "CanvasGroup" },
        { "type": "MgCardFightStage", "_battleManager": "table", "_maxScore": 4, "_gameGroup": "table" } ],
      "children": [ { "name": "table", "active": false, "components": [ { "type": "MgCardFightBattleManager", "_isBarMode": true, "_maxHandCardCount": 6,
            "_cardPrefab": "drawer/card", "_cards": [)" +
                   faces + R"(], "_playerHand": "my_hand", "_enemyHand": "his_hand", "_baseZones": ["pile"],
            "_deck": "deck", "_deckAdd": "deck_light", "_deckSpawn": "deck", "_playerScoreBar": "mine", "_enemyScoreBar": "his" } ],
        "children": [
          { "name": "deck", "at": [500, 0], "components": [ { "type": "UiRect", "_sizeDelta": [120, 168] }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] },
          { "name": "deck_light", "at": [500, 0], "components": [ { "type": "UiRect", "_sizeDelta": [130, 178] }, { "type": "Image" } ], "active": false },
          { "name": "mine", )" +
                   bar + R"( },
          { "name": "his", )" +
                   bar + R"( },
          { "name": "my_hand", "at": [0, -200], "components": [ { "type": "MgCardFightPlayerHand" } ] },
          { "name": "his_hand", "at": [0, 300], "components": [ { "type": "MgCardFightEnemyHand" } ] },
          { "name": "pile", "components": [ { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "MgCardFightBaseZone", "_playerBase": "base", "_enemyBase": "base",
              "_playerPointText": "me/point", "_enemyPointText": "him/point" } ],
            "children": [ { "name": "base" }, { "name": "me", "children": [ { "name": "point", )" +
                   text + R"( } ] }, { "name": "him", "children": [ { "name": "point", )" + text + R"( } ] } ] },
          { "name": "drawer", "active": false, "children": [
            { "name": "card", "components": [ { "type": "UiRect", "_sizeDelta": [120, 168] }, { "type": "Image" }, { "type": "MgCardFightCard", "_focusObject": "light" }, { "type": "PointerEnterHandler" } ],
              "children": [ { "name": "light", "components": [ { "type": "UiRect" }, { "type": "Image" } ] } ] } ] }
        ] } ] } ])");
    game.Press("deck").Settle();
    State state = SavedState<State>(game);
    EXPECT_EQ(state.PlayerHandCardSettings.size(), 6U);
    const std::string first = "card_" + std::to_string(state.PlayerHandCardSettings[0].SpriteIndex);
    EXPECT_TRUE(game.IsShown(first));
    EXPECT_FALSE(game.IsShown(first + "/light")) << "the pointer is elsewhere";

    std::ranges::move(state.PlayerHandCardSettings, std::back_inserter(state.DeckCardSettings));
    state.PlayerHandCardSettings.clear();
    LoadState(game, state);
    ASSERT_TRUE(game.IsShown("deck_light")) << "somebody without a card has to draw";
    game.Press("deck").Settle();
    state = SavedState<State>(game);
    EXPECT_EQ(state.PlayerHandCardSettings.size(), 6U) << "though it lies over the deck";

    state.PlayerScore = 3;
    state.BaseZoneInfos[0].BaseValue = 6;
    LoadState(game, state);
    EXPECT_EQ(game.Get<Fillable>("mine").FillAmount(), 0.75f);
    const auto& hand = state.PlayerHandCardSettings;
    const auto highest = std::ranges::max_element(hand, {}, &CardSettings::Value) - hand.begin();
    const std::string winner = "card_" + std::to_string(hand[highest].SpriteIndex);
    game.Drag(winner, "pile").Until("it pays", [&] { return game.IsShown("me/point"); });
    const auto& order = DrawOrder::Get().BackToFront();
    EXPECT_LT(std::ranges::find(order, &game.Find(winner)), std::ranges::find(order, &game.Find("me/point")));
    game.Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.Get<Fillable>("mine").FillAmount(), 1);
}

// The cards lie there at once then, and he only shows how he deals.
TEST(AnyCardFight, MayHaveADealer) {
    const auto folder = OwnFolder("dealer");
    files::Write(
        folder / "skeletons/glove.json",
        R"({ "animations": [ { "name": "card_distribution", "length": 2 }, { "name": "static_with_cards", "length": 1 } ] })");
    std::string scene = *files::Read(Folders::Content() / "scenes/mg_empty_chair.json");
    const auto add = [&](const std::string& after, const std::string& what) {
        scene.insert(scene.find(after) + after.size(), what);
    };
    add(R"("_scoreTable": "scores", )", R"("_main": "hat", )");
    add(R"("name": "hat", "at": [0, 340], "scale": 0.84, "components": [)",
        R"({ "type": "SkeletonAnimator", "_skeleton": "skeletons/glove" }, )");
    files::Write(folder / "scenes/mg_empty_chair.json", scene);

    Play game("mg_empty_chair", Play::Player::Experienced, folder);
    const auto does = [&] { return game.Get<SkeletonAnimator>("hat").Current()->Name(); };
    game.Wait(1);
    EXPECT_EQ(does(), "card_distribution");
    game.Restart().Wait(2.5f);
    EXPECT_EQ(does(), "static_with_cards");
    game.Restart().Frames(3);
    EXPECT_EQ(does(), "static_with_cards") << "he has dealt";
    std::filesystem::remove_all(folder);
}
