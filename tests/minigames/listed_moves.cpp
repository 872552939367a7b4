#include "tests/minigames/listed_moves.h"

#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <sstream>

void PlayToTheWin(const std::string& name, const std::string& listed) {
    std::vector<std::string> moves;
    std::istringstream all(listed);
    for (std::string move; all >> move;) moves.push_back(move);

    MiniGame game("mg_" + name);
    game.Point({-640, 0}).Screenshot(name + "_1_start");
    for (std::size_t i = 0; i < moves.size(); ++i) {
        EXPECT_FALSE(game.IsWon()) << "already before " << moves[i];
        if (i == moves.size() / 4 * 2) game.Wait(0.3f).Screenshot(name + "_2_half");
        if (const std::size_t onto = moves[i].find('>'); onto == std::string::npos)
            game.Press(moves[i]);
        else
            game.Drag(moves[i].substr(0, onto), moves[i].substr(onto + 1));
        if (i + 1 < moves.size()) game.Settle().Wait(0.6f);
    }
    game.Wait(2).Screenshot(name + "_3_solved").Settle();
    EXPECT_TRUE(game.IsWon());
}
