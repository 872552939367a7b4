#include "engine/animation/tintable.h"
#include "kits/base_drag_n_drop.h"
#include "kits/places.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(WeatherFrogs, LookOverTheRimWhenTheStonesAreRight) {
    MiniGame game("mg_weather_frogs");
    game.Screenshot("weather_frogs_1_start").Screenshot("weather_frogs_1_start_phone", 1707, 768);
    const auto height = [&](int jar) { return game.Find("jar_" + std::to_string(jar) + "/water").Position().y; };
    const float first = height(2), second = height(3);
    game.Point(game.Find("stone_7").Position()).Hold().Frames(3).Point({-150, 60}).Wait(0.6f);
    EXPECT_LT(height(2), first - 100) << "it lies in both of their bowls";
    EXPECT_LT(height(3), second - 100);
    game.Screenshot("weather_frogs_2_lifted").Release().Settle().Wait(0.6f);
    EXPECT_NEAR(height(2), first, 1);

    // Whoever is driven out is in the hand, and goes where the other one was.
    const int solved[] = {1, 7, 3, 6, 5, 4, 2};
    for (int bowl = 0; bowl < 7; ++bowl) {
        const std::string stone = "stone_" + std::to_string(solved[bowl]), place = "bowl_" + std::to_string(bowl + 1);
        if ((game.Find(stone).Position() - game.Find(place).Position()).Length() < 5) continue;
        EXPECT_FALSE(game.IsWon());
        game.Drag(stone, place).Wait(0.4f);
        EXPECT_TRUE(BaseDragNDrop::IsDragging());
        if (bowl == 2) game.Restart();
        if (BaseDragNDrop::IsDragging()) game.Press(Vec2{0, 300}).Settle();
    }
    game.Screenshot("weather_frogs_3_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyWeatherFrogs, HaveStonesThatLeanInEveryHolderAsTheyWereDrawn) {
    const std::string kind = R"({ "type": "MG::MgDemining::)";
    const auto holder = [&](const std::string& number, float x, const std::string& wanted) {
        return Thing("holder_" + number, {x, 0}, Area + "," + kind + R"(Holder" })",
                     With(R"("angle": 20)", Picture("piece_" + number, {},
                                                    Area + "," + kind + R"(Piece", "_value": )" + number + " }"))) +
               "," +
               Thing("listener_" + number, {},
                     kind + R"(Listener", "_holders": ["../holder_)" + number + R"("], "_targetValue": )" + wanted +
                         " }");
    };
    SmallGame game(Stage(kind + R"(MgDemining", "_winPosition": [2, 1], "_listeners": ["listener_*"] })",
                         holder("1", -200, "2") + "," + holder("2", 200, "1")));
    EXPECT_NEAR(game.Find("piece_1").Angle(), 20, 0.1f);
    game.Drag("piece_2", "holder_1").Wait(0.5f).Press(Vec2(200, 0)).Wait(2.5f);
    EXPECT_NEAR(game.Find("piece_2").Angle(), 20, 0.1f);
    EXPECT_TRUE(game.IsWon());
}

// Its animator forgets what it has played when somebody leaves.
TEST(AnyWeatherFrogs, HaveLampsThatStillBurnForWhoeverComesBack) {
    const std::string kind = R"({ "type": "MG::MgDemining::)";
    const auto holder = [&](const std::string& name, float x, const std::string& value) {
        return Thing(name, {x, 0}, Area + "," + kind + R"(Holder" })",
                     Picture("piece", {}, Area + "," + kind + R"(Piece", "_value": )" + value + " }"));
    };
    const auto lamp = [&](const std::string& name, const std::string& target) {
        return Thing(name, {0, 200}, kind + R"(Listener", "_holders": ["../left"], "_targetValue": )" + target + R"( },
        { "type": "Animator", "_clips": ["clips/minigames/sun_comes", "clips/minigames/sun_goes"], "_start": "sun_goes",
          "_parameters": [ { "name": "activate", "isTrigger": true }, { "name": "deactivate", "isTrigger": true } ],
          "_transitions": [ { "from": "sun_goes", "to": "sun_comes", "parameter": "activate" },
                            { "from": "sun_comes", "to": "sun_goes", "parameter": "deactivate" } ] })",
                     Picture("sun", {}));
    };
    SmallGame game(Stage(kind + R"(MgDemining", "_winPosition": [2, 1], "_listeners": ["lamp", "other"] })",
                         holder("left", -200, "1") + "," + holder("right", 200, "2") + "," + lamp("lamp", "1") + "," +
                             lamp("other", "2")));
    game.Wait(1);
    EXPECT_EQ(game.Get<Tintable>("lamp/sun").GetColor().a, 1);
    game.CloseAndReopen().Wait(1);
    EXPECT_EQ(game.Get<Tintable>("lamp/sun").GetColor().a, 1);
}

TEST(AnyWeatherFrogs, HaveRimsOverWhoeverComesToAHolder) {
    const std::string kind = R"({ "type": "MG::MgDemining::)",
                      area = R"({ "type": "BoxCollider2D", "_size": [50, 50], "_isTrigger": true }, )";
    const auto holder = [&](const std::string& name, float x, const std::string& value) {
        return Picture(name, {x, 0}, area + kind + R"(Holder" })",
                       Picture("piece_" + value, {}, area + kind + R"(Piece", "_value": )" + value + " }") + "," +
                           Picture("rim", {}));
    };
    SmallGame game(
        Stage(kind + R"(MgDemining", "_listeners": ["sum"], "_dragLayer": "hand", "_winPosition": [2, 1] })",
              holder("left", -100, "1") + "," + holder("right", 100, "2") + R"(, { "name": "hand" }, )" +
                  Thing("sum", {}, kind + R"(Listener", "_targetValue": 7, "_holders": ["../left", "../right"] })")));
    const SceneObject& piece = game.Find("piece_1");
    game.Drag(Vec2{-100, -20}, Vec2{100, -20}).Settle();
    EXPECT_EQ(piece.Parent(), &game.Find("stage/right"));
    EXPECT_TRUE(IsOver(game.Find("stage/right/rim"), piece));
}
