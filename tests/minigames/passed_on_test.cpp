#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(PassedOn, IsWonByItsMoves) {
    PlayToTheWin("passed_on",
                 "from_girl from_baker from_sailor>from_captain from_sailor from_girl from_lamplighter>from_fisher "
                 "from_sailor from_lamplighter");
}

TEST(PassedOn, SparksWhereARibbonComesToLieRight) {
    MiniGame game("mg_passed_on");
    const auto isSparking = [&](const char* ribbon) { return game.IsShown(std::string(ribbon) + "/right_spark"); };
    EXPECT_FALSE(isSparking("from_lady")) << "it lay there before";
    game.Drag("from_lady", "from_widow").Wait(1.2f);
    EXPECT_FALSE(isSparking("from_lady"));
    game.Drag("from_lady", "from_widow").Wait(0.7f);
    EXPECT_TRUE(isSparking("from_lady"));
}

// The ribbons let the pointer through, and there is nothing but them, their points and the manager.
TEST(PassedOn, IsPlayedByItsPoints) {
    std::string things;
    for (const auto& [number, lying] : {std::pair<std::string, std::string>{"1", "2"}, {"2", "1"}, {"3", "3"}})
        things += (things.empty() ? "" : ", ") + (R"({ "name": "point_)" + number) + R"(", "at": [)" + number +
                  R"(00, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
                      { "type": "ClubDropPoint", "_mgClubSecrets": "..", "_correctClubWirePiece": "../ribbon_)" +
                  number + R"(", "_setClubWirePiece": "../ribbon_)" + lying + R"(", "_initialClubPiece": "../ribbon_)" +
                  lying + R"(" } ] }, { "name": "ribbon_)" + number +
                  R"(", "scale": 0.5, "components": [ { "type": "ClubWirePiece", "_rightSparkEffect": "spark")" +
                  (number == "1" ? R"(, "_correctToTheRight": "../ribbon_2")" : "") +
                  R"( } ], "children": [ { "name": "spark", "active": false } ] })";
    SmallGame game(
        "[ " + things + " ]",
        R"({ "type": "MgClubSecretsManager", "_clubWirePoints": ["point_*"], "_clubWirePieces": ["ribbon_*"] })");
    game.Press("point_1").Wait(0.3f).Press("point_2").Wait(0.7f);
    EXPECT_TRUE(game.Find("ribbon_1/spark").IsActive());
    EXPECT_FALSE(game.Find("ribbon_2/spark").IsActive()) << "nobody was said to follow";
    EXPECT_EQ(game.Find("ribbon_1").LocalScale().x, 0.5f);
    game.Wait(1).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
