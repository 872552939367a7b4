#include "minigames/pillow_fight/pillow_fight.h"

#include "engine/base/random.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

using namespace MG::Fightwithsorcerer;

namespace {

constexpr Health Limits{4, 7};
constexpr int Slots = 3;
constexpr Habits His{.mostAlike = 2, .fewestHidden = 1};

using Player = fightActionTypes (*)(const Plan& his, Health now);

// Trades pillows when she can afford it, has tea while he hides, and spoils his.
fightActionTypes Think(const Plan& his, Health now) {
    const bool isTired = now.enemy <= Slots;
    if (!his.isShown) return isTired || now.player > 2 ? attack : defence;
    return his.action == defence ? heal : his.action == heal || now.player > 1 ? attack : defence;
}

// Out of three hundred.
int Wins(Player player) {
    int wins = 0;
    for (int game = 0; game < 300; ++game) {
        Health now = Limits;
        for (int turn = 0; turn < 30 && now.player > 0 && now.enemy > 0; ++turn) {
            Health expected = now;
            std::vector<std::pair<fightActionTypes, fightActionTypes>> pairs;
            for (const Plan& his : MakePlans(Slots, now.enemy, His)) {
                pairs.emplace_back(player(his, expected), his.action);
                if (his.isShown) expected = Resolve(pairs.back().first, his.action, expected, Limits);
            }
            for (const auto& [mine, his] : pairs)
                if (now.player > 0 && now.enemy > 0) now = Resolve(mine, his, now, Limits);
        }
        wins += now.enemy < 1;
    }
    return wins;
}

}  // namespace

TEST(PillowFight, IsWonByLookingAtHisPlans) {
    const Random random(3);
    EXPECT_GE(Wins(Think), 240);
    EXPECT_LE(Wins([](const Plan&, Health) { return static_cast<fightActionTypes>(Random::Get().Range(0, 3)); }), 25);
    EXPECT_EQ(Wins([](const Plan&, Health) { return attack; }), 0);
}

TEST(PillowFight, HeNeverPlansThreeOfAKindNorTellsAll) {
    const Random random(5);
    for (int turn = 0; turn < 200; ++turn) {
        const std::vector<Plan> row = MakePlans(Slots, 1 + turn % Limits.enemy, His);
        EXPECT_LE(std::ranges::count(row, row[0].action, &Plan::action), 2);
        EXPECT_GE(std::ranges::count(row, false, &Plan::isShown), 1);
        EXPECT_LE(std::ranges::count(row, false, &Plan::isShown), 2);
    }
}

TEST(PillowFight, EachPairEndsInItsOwnWay) {
    const struct {
        fightActionTypes mine, his;
        int player, enemy;
    } cases[] = {{attack, attack, 1, 4},  {attack, heal, 2, 4},  {attack, defence, 2, 5},
                 {heal, attack, 1, 5},    {heal, heal, 3, 6},    {heal, defence, 3, 5},
                 {defence, attack, 2, 5}, {defence, heal, 2, 6}, {defence, defence, 2, 5}};
    for (const auto& [mine, his, player, enemy] : cases) {
        const Health after = Resolve(mine, his, {2, 5}, Limits);
        EXPECT_EQ(after.player, player) << mine << his;
        EXPECT_EQ(after.enemy, enemy) << mine << his;
    }
    EXPECT_EQ(Resolve(attack, attack, {1, 1}, Limits).enemy, 1) << "she sleeps first";
    EXPECT_EQ(Resolve(heal, heal, Limits, Limits).player, Limits.player);
}

TEST(PillowFight, IsPlayedToItsWin) {
    MiniGame game("mg_pillow_fight");
    Random::Get().Seed(11);
    game.Reset().Screenshot("pillow_fight_1_start").Screenshot("pillow_fight_1_start_phone", 1707, 768);
    const char* buttons[] = {"take_pillow", "take_tea", "take_blanket"};
    for (int choice = 0; choice < 200 && !game.IsWon(); ++choice) {
        const State state = SavedState<State>(game);
        const std::size_t slot = state.ChoosenPlayersActions.size();
        const Plan his{state.ChoosenEnemysActions[slot], state.HidedEnemysActions[slot]};
        game.Press(buttons[Think(his, {state.PlayersHealth, state.EnemysHealth})]);
        if (choice == 2) game.Wait(1.7f).Screenshot("pillow_fight_2_half");
        game.Settle();
        if (choice != 4) continue;
        const std::string left = game.Saved();
        game.Restart();
        EXPECT_EQ(game.Saved(), left);
    }
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("pillow_fight_3_won");
}

// Each side is one sprite, with another one over it.
TEST(AnyPillowFight, IsFoughtWithSpritesAndAButton) {
    const std::string kind = R"({ "type": "MG::Fightwithsorcerer::)",
                      look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    const auto side = [&](const std::string& name, float x, const std::string& input) {
        return Thing(name, {x, 0},
                     look + "," + kind + R"(HealthBar", "_view": ["."] },)" + kind +
                         R"(HealthPointController", "_point": "cover" },)" + kind +
                         R"(ActionController", "_hideAction": "cover" },)" + kind +
                         R"(ActionQueueController", "_actions": ["."] },)" + kind + input,
                     Thing("cover", {}, look));
    };
    const auto fighter = [](const std::string& name) {
        return R"({ "_healthLimit": 1, "_actions": { "attack": "art/ui/glow", "heal": "art/ui/glow", "defence": "art/ui/glow" },
                    "_healthBar": ")" +
               name + R"(", "_actionFields": ")" + name + R"(", "_input": ")" + name + "\" }";
    };
    std::string moves;
    for (const char* move : {"Static", "AttackAttack", "AttackHeal", "AttackDefence"})
        moves += (moves.empty() ? "\"" : ", \"") + std::string(move) + R"(": "tam_strikes")";
    SmallGame game(Stage(
        kind + R"(MgFightwithsorcererController", "_canvasGroup": ".", "_skeleton": "puppets", "_player": )" +
            fighter("mine") + R"(, "_enemy": )" + fighter("his") + R"(, "_animationNames": { )" + moves + " } }",
        R"({ "name": "puppets", "active": false, "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/boxing" } ] },)" +
            side("mine", -200, R"(PlayerInputController", "_buttons": ["../strike"], "_actions": ["attack"] })") + "," +
            side("his", 200, R"(EnemyInputController", "_hp": ".", "_actions": "." })") + "," +
            Picture("strike", {0, -200}, R"({ "type": "Button" })")));
    for (int turn = 0; turn < 30 && !game.IsWon(); ++turn) game.Press("strike").Settle();  // until he doesn't hide
    EXPECT_TRUE(game.IsWon());
}
