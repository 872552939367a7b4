#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

using Homes = std::vector<std::pair<std::string, std::string>>;

const Homes Kitchen = {{"moon", "sky"},  {"clock", "wall"},  {"hat", "hook"},   {"kettle", "stove"},
                       {"fish", "bowl"}, {"bread", "plate"}, {"cat", "basket"}, {"boots", "mat"}};
const Homes Ship = {{"flag", "mast"},    {"pipe", "mouth"}, {"parrot", "shoulder"}, {"cannonball", "cannon"},
                    {"cheese", "table"}, {"wheel", "helm"}, {"anchor", "chain"}};

class SpeakingTube : public testing::Test {
protected:
    void HearTale(int lines) {
        for (int line = 0; line < lines; ++line) game.Press("tale").Settle().Wait(0.2f);
    }
    void PutRight(const Homes& homes) {
        for (const auto& [item, home] : homes)
            for (const auto& [other, _] : homes)
                if (other != item && (game.Find(other).Position() - game.Find(home).Position()).Length() < 1) {
                    EXPECT_FALSE(game.IsWon());
                    game.Press(item).Press(other).Wait(0.9f);
                }
    }

    MiniGame game{"mg_speaking_tube"};
};

}  // namespace

TEST_F(SpeakingTube, MixesUpItsWordsTwice) {
    game.Wait(1).Screenshot("speaking_tube_1_tells").Press("tale").Settle();
    EXPECT_TRUE(game.IsShown("tale/back"));
    game.Wait(4).Screenshot("speaking_tube_1_told");
    game.Press("tale/back").Settle();
    EXPECT_FALSE(game.IsShown("tale/back"));
    game.Restart();  // told again from its beginning
    HearTale(4);
    game.Wait(0.2f)
        .Press("tale")
        .Wait(1.4f)
        .Screenshot("speaking_tube_2_falls")
        .Settle()
        .Screenshot("speaking_tube_3_misheard");
    game.Restart();  // but not once it is over
    EXPECT_FALSE(game.IsShown("kitchen/tale"));
    game.Press("cat").Press("fish").Settle();
    game.Reset();
    PutRight(Kitchen);
    game.Wait(0.4f).Screenshot("speaking_tube_4_right").Settle().Wait(2).Screenshot("speaking_tube_5_sea");

    for (int line = 0; line < 6; ++line) game.Press("ship/tale").Settle().Wait(0.2f);
    game.Settle().Screenshot("speaking_tube_6_at_sea");
    PutRight(Ship);
    game.Wait(2).Screenshot("speaking_tube_7_ring").Settle();
    EXPECT_TRUE(game.IsWon());
}
