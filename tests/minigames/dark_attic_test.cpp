#include "engine/animation/tintable.h"
#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(DarkAttic, HasNothingInItOnceItIsLit) {
    MiniGame game("mg_dark_attic");
    const Vec2 corner = game.Find("floor").Position() + Vec2{-330, 165};
    const auto tile = [&](int column, int row) {
        return corner + Vec2{110 * static_cast<float>(column), -110 * static_cast<float>(row)};
    };
    const auto put = [&](const std::string& lamp, int column, int row) {
        game.Drag(game.Find(lamp).Position(), tile(column, row)).Settle();
    };
    game.Screenshot("dark_attic_1_start");
    const Vec2 home = game.Find("lamp_1").Position();
    put("lamp_1", 1, 1);
    EXPECT_EQ(game.Find("lamp_1").Position().x, home.x) << "a board is missing there";
    put("lamp_1", 3, 0);
    put("lamp_2", 0, 3);
    game.Screenshot("dark_attic_2_half").Restart();
    game.Press("lamp_1").Press(game.Find("lamp_1").Position()).Settle();
    EXPECT_EQ(game.Find("lamp_1").Position().x, home.x) << "who only presses takes it back";
    put("lamp_1", 4, 1);
    put("lamp_3", 5, 3);
    EXPECT_FALSE(game.IsWon());
    game.Drag(game.Find("lamp_4").Position(), tile(6, 0)).Wait(1.4f).Screenshot("dark_attic_3_lit");
    game.Until("there is nothing", [&] { return game.IsWon(); });
}

TEST(AnyDarkAttic, IsLitByCopiesOfALightThatWaitsUnseen) {
    const std::string kind = R"({ "type": "MG::Atticrenovation::MgAtticrenovation)";
    for (const std::string waits : {R"("active": false, "components": [ { "type": "Image" } ])",
                                    R"("components": [ { "type": "Image", "_color": [1, 1, 1, 0] } ])"}) {
        SmallGame game(Stage(kind + R"(Stage", "_board": "floor", "_dragables": ["lamp"], "_lightImage": "light",
                                    "_winPositions": [ { "X": 0, "Y": 0 } ], "_speed": 800, "_minDistanceToDrop": 60 })",
                             Thing("floor", {}, kind + R"(Board", "_tiles": [["tile"], ["other"]] })",
                                   Picture("tile", {}) + "," + Picture("other", {100, 0})) +
                                 "," + Picture("lamp", {0, 200}, kind + R"(Dragable" })") + R"(, { "name": "light", )" +
                                 waits + " }"));
        game.Drag("stage/lamp", "floor/tile").Wait(1);
        for (const char* light : {"tile/light", "other/light"})
            EXPECT_TRUE(game.IsShown(light) && game.Get<Tintable>(light).GetColor().a > 0) << light << waits;
    }
}

TEST(AnyDarkAttic, MaySayOnlyWhereItHasTiles) {
    const std::string kind = R"({ "type": "MG::Atticrenovation::MgAtticrenovation)";
    SmallGame game(Stage(kind + R"(Stage", "_board": "floor", "_dragables": ["lamp"], "_lightImage": "light",
                                   "_winPositions": [ { "X": 1, "Y": 1 } ] })",
                         Thing("floor", {}, kind + R"(Board", "CustomCellDrawing": [[false, true], [true, true]],
                                                      "_patterns": { "#": "/game/stage/tile" } })") +
                             "," + Picture("tile", {}) + "," + Picture("light", {}) + "," +
                             Picture("lamp", {0, 200}, kind + R"(Dragable" })")));
    game.Drag("stage/lamp", "floor/tile_1_1").Wait(2);
    EXPECT_TRUE(game.IsWon());
}
