#include "minigames/pepper_mill/gears.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

using namespace MG::Elevatorstart;

TEST(PepperMill, CogsTurnEachOtherTheOtherWayAndARingJams) {
    const std::vector<Gear> row{{{0, 0}, 100, 90}, {{75, 0}, 50}, {{150, 0}, 100}, {{400, 0}, 100}};
    EXPECT_EQ(Speeds(row, 10), (std::vector<float>{90, -180, 90, 0}));
    const std::vector<Gear> ring{{{0, 0}, 100, 90}, {{100, 0}, 100}, {{50, 86.6f}, 100}, {{200, 0}, 100}};
    EXPECT_EQ(Speeds(ring, 10), (std::vector<float>{0, 0, 0, 0}));
}

TEST(PepperMill, GrindsUntilTheNoseSneezes) {
    MiniGame game("mg_pepper_mill");
    game.Screenshot("pepper_mill_1_start").Screenshot("pepper_mill_1_start_phone", 1707, 768);
    const auto turns = [&](const char* cog) {
        const float before = game.Find(cog).Angle();
        game.Wait(0.2f);
        return std::abs(game.Find(cog).Angle() - before) > 1;
    };
    EXPECT_TRUE(turns("cog_first"));
    const std::string start = game.Saved();
    game.Drag("cog_b", "axle_5").Settle();
    EXPECT_FALSE(turns("cog_b")) << "nothing reaches it yet";
    game.Drag("cog_c", "axle_2").Settle();
    EXPECT_TRUE(turns("cog_b") && turns("cog_c"));
    const std::string before = game.Saved();
    game.Drag("cog_a", "axle_1").Settle();
    EXPECT_EQ(game.Saved(), before) << "there is no room for it";

    game.Restart();
    EXPECT_TRUE(turns("cog_b"));
    game.Drag("cog_d", "axle_7").Settle();
    EXPECT_FALSE(turns("cog_last"));
    game.Point(game.Find("cog_a").Position()).Hold().Frames(3).Point({0, -60}).Wait(0.3f);
    game.Screenshot("pepper_mill_2_where_there_is_room").Release().Settle();
    game.Drag("cog_a", "axle_4").Wait(3.9f).Screenshot("pepper_mill_3_sneeze").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyPepperMill, HasCogsThatMeshOnASmallerBoard) {
    const std::string kind = R"({ "type": "MG::Elevatorstart::)";
    const auto cog = [&](const std::string& name, int axle, const std::string& more) {
        return Picture(name, {},
                       kind +
                           R"(DragObjectElevatorstart", "_winDropZones": ["../axle_3"], "_startDropZone": "../axle_)" +
                           std::to_string(axle) + "\"" + more + " }");
    };
    const std::string axle = kind + R"(DropZoneElevatorstart" })";
    SmallGame game(
        R"([ { "name": "half", "scale": 0.5, "children": )" +
        Stage(kind + R"(MmgElevatorstartStage", "_dragObjects": ["motor", "wheel"], "_dropZones": ["axle_*"] })",
              Thing("axle_1", {}, axle) + "," + Thing("axle_2", {100, 0}, axle) + "," +
                  Thing("axle_3", {400, 0}, axle) + "," + cog("motor", 1, R"(, "_isAlwaysRotating": true)") + "," +
                  cog("wheel", 2, "")) +
        "} ]");
    const float angle = game.Find("wheel").Angle();
    game.Wait(0.5f);
    EXPECT_NE(game.Find("wheel").Angle(), angle);
}

TEST(AnyPepperMill, HasCogsThatCountWhereTheyWereLaidAtFirst) {
    const std::string kind = Area + R"(, { "type": "MG::Elevatorstart::)";
    SmallGame game(Stage(R"({ "type": "MG::Elevatorstart::MmgElevatorstartStage", "_dragObjects": ["cog"],
                              "_dropZones": ["axle", "other"], "_freeSpaceDropType": "MoveToDefaultPosition" })",
                         Thing("axle", {}, kind + R"(DropZoneElevatorstart" })") + "," +
                             Thing("other", {300, 0}, kind + R"(DropZoneElevatorstart" })") + "," +
                             Picture("cog", {}, kind + R"(DragObjectElevatorstart", "_startDropZone": "../axle",
                                                           "_winDropZones": ["../other"] })")));
    const std::string start = game.Saved();
    game.Drag({0, 0}, {-200, 200}).Wait(0.5f);
    EXPECT_EQ(game.Saved(), start);
}
