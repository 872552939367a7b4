#include "minigames/ports/ports.h"

#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class ShipPorts : public testing::Test {
public:
    ShipPorts& Choose(int port, int choice) {
        const std::string name = "port_" + std::to_string(port);
        game.HearOut().Press(name).Settle().Press(name + "/fan/choice_" + std::to_string(choice)).Settle();
        return *this;
    }
    ShipPorts& ChooseRight(int port) {
        return Choose(port, game.Get<MgLondonmapPoint>("port_" + std::to_string(port)).WinChoiceNum() + 1);
    }
    bool IsMade(int route) { return game.Get<CanvasGroup>("route_" + std::to_string(route)).Alpha() == 1; }

    MiniGame game{"mg_ports"};
};

}  // namespace

TEST_F(ShipPorts, AreJoinedWhenBothShowWhatTheyHave) {
    game.Screenshot("ports_1_start");
    Choose(1, 1).ChooseRight(6);
    EXPECT_FALSE(IsMade(1)) << "the first one shows something else";
    ChooseRight(1);
    EXPECT_TRUE(IsMade(1)) << "the line has moved on to the second one, and comes back";
    ChooseRight(2).ChooseRight(4);
    EXPECT_FALSE(IsMade(2)) << "they don't trade";
    game.Point({0, -150}).Frames(2);
    EXPECT_TRUE(game.IsShown("line"));
    game.Press("port_3").Settle().Screenshot("ports_2_fan");
    EXPECT_EQ(game.Get<CanvasGroup>("port_3/fan").Alpha(), 1);
    game.Press(Vec2(0, 60)).Settle();
    EXPECT_EQ(game.Get<CanvasGroup>("port_3/fan").Alpha(), 0);
    EXPECT_TRUE(game.IsShown("line")) << "the first press closes the fan only";
    game.Press(Vec2(0, 60)).Settle();
    EXPECT_FALSE(game.IsShown("line"));

    game.Restart();
    EXPECT_TRUE(IsMade(1));
    for (const int port : {2, 8, 3, 5, 4}) ChooseRight(port);
    EXPECT_FALSE(game.IsWon());
    ChooseRight(7);
    game.Screenshot("ports_3_won");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(ShipPorts, AreJoinedByTwoPressesOnceAllShowWhatTheyHave) {
    for (const int port : {1, 2, 6, 4}) ChooseRight(port);
    for (const int port : {1, 6}) {
        EXPECT_FALSE(IsMade(1));
        game.HearOut().Press("port_" + std::to_string(port)).Settle();
    }
    EXPECT_TRUE(IsMade(1)) << "though the line began elsewhere";
    EXPECT_EQ(game.Get<CanvasGroup>("port_1/fan").Alpha(), 0);
}

TEST_F(ShipPorts, AreJoinedWhileTheLastRouteIsStillTalkedOf) {
    for (int port = 1; port <= 8; ++port) ChooseRight(port);
    for (const int port : {1, 6, 3, 5, 4, 7, 2, 8})
        game.Touch(Vec2(game.Find("port_" + std::to_string(port)).Position())).Wait(0.6f);
    for (const int route : {1, 2, 3, 4}) EXPECT_TRUE(IsMade(route)) << route;
}

// What can be chosen lies beside each port, and the route over both.
TEST(AnyPorts, CanBeWonInAPlainScene) {
    const auto port = [](const std::string& name, float x) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgLondonmapPoint", "_activeImage": ".", "_addImage": "light",
                            "_choicesCanvasGroup": "../goods_)" +
                           name + R"(", "_choices": ["../goods_)" + name + "/tea_" + name + R"("] })",
                       Picture("light", {})) +
               "," +
               Thing("goods_" + name, {x, 100}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" })",
                     Picture("tea_" + name, {}, R"({ "type": "MgLondonmapChoice" })"));
    };
    SmallGame game(Stage(R"({ "type": "MgLondonmapStage", "_points": ["harbour", "lagoon"], "_pointsConnector": "chart",
                  "_line": "line", "_winRelations": [ { "Points": ["harbour", "lagoon"], "RelationLine": "route" } ] })",
                         port("harbour", -200) + "," + port("lagoon", 200) + "," +
                             Thing("chart", {}, R"({ "type": "MgLondonmapPointsConnector" })") + "," +
                             Picture("line", {}) + "," +
                             Thing("route", {}, R"({ "type": "UiRect", "_sizeDelta": [600, 60] }, { "type": "Image" },
                                                     { "type": "CanvasGroup" })")));
    game.WinBy({"harbour", "tea_harbour", "lagoon", "tea_lagoon"});
}

// Each port shows what was chosen there on a picture that is empty before, and would be a white square. What can be
// chosen may be deaf until then, too.
TEST(AnyPorts, ShowNothingUntilSomethingIsChosen) {
    const std::string kind = R"({ "type": "MgLondonmap)";
    const auto port = [&](const std::string& name, float x) {
        return Picture(
            name, {x, 0},
            kind + R"(Point", "_activeImage": "chosen", "_choicesCanvasGroup": "goods", "_choices": ["goods/tea"] })",
            Picture("chosen", {}) + "," +
                Thing("goods", {}, R"({ "type": "CanvasGroup" })",
                      Thing("tea", {0, 100},
                            R"({ "type": "UiRect", "_sizeDelta": [60, 60] },
                                 { "type": "Image", "_sprite": "art/ui/glow", "_isRaycastTarget": false }, )" +
                                kind + R"(Choice" })")));
    };
    SmallGame game(Stage(kind + R"(Stage", "_points": ["harbour", "lagoon"], "_pointsConnector": ".", "_line": "line",
                                 "_winRelations": [ { "Points": ["harbour", "lagoon"], "RelationLine": "route" } ] }, )" +
                             kind + R"(PointsConnector" })",
                         port("harbour", -200) + "," + port("lagoon", 200) + "," + Picture("line", {}) + "," +
                             Thing("route", {}, R"({ "type": "CanvasGroup" })")));
    EXPECT_FALSE(game.IsShown("harbour/chosen"));
    game.Press("harbour").Settle().Press("harbour/goods/tea").Settle();
    EXPECT_TRUE(game.IsShown("harbour/chosen"));
    EXPECT_FALSE(game.IsShown("lagoon/chosen"));
}
