#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Tiles, ItsLeverMayBePulled) {
    MiniGame game("mg_tiles");
    const Vec2 knob = game.Find("lever").Position() + Vec2{0, 70};
    game.Drag(knob, knob - Vec2{0, 140}).Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsShown("lever/down"));
    game.Drag(knob - Vec2{0, 140}, knob).Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsShown("lever/up"));
}

TEST(Tiles, IsWonWhenEveryTileIsAtHome) {
    MiniGame game("mg_tiles");
    const auto trade = [&](const std::string& first, const std::string& second) {
        game.Press("tile_" + first).Press("tile_" + second).Settle();
    };
    game.Point({-600, 300}).Screenshot("tiles_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_5"))) << "this layer holds it fast";
    trade("1", "2");
    trade("4", "9");
    trade("8", "12");
    trade("9", "10");
    trade("10", "12");
    game.Press("tile_12").Wait(0.5f).Screenshot("tiles_2_picked").Press("tile_6").Wait(0.2f);
    game.Screenshot("tiles_3_travel").Settle().Wait(0.6f).Point({-600, 300}).Screenshot("tiles_4_half");
    EXPECT_FALSE(game.PlaceToPress(game.Find("tile_12"))) << "what is at home is no piece any more";

    game.Press("lever").Settle().Wait(0.3f).Screenshot("tiles_5_night").Restart();
    trade("5", "11");
    trade("6", "7");
    game.Press("lever").Settle().Wait(0.3f);
    EXPECT_FALSE(game.IsWon());
    trade("2", "3");
    game.Wait(0.6f).Screenshot("tiles_6_won").Until("night falls", [&] { return game.IsShown("panel/night"); });
    game.Wait(1).Screenshot("tiles_7_won_by_night").Settle();
    EXPECT_TRUE(game.IsWon());
}

// A quick hand presses a tile on its way home, or drags another one onto it: nobody is to lead an invisible one about.
TEST(Tiles, AreNoPiecesAnyMoreOnceTheyAreAtHome) {
    MiniGame game("mg_tiles");
    const auto tiles = [&] { return game.Saved().substr(0, game.Saved().find("IsFirstLayer")); };
    const std::function<void()> ways[] = {
        [&] { game.Press("tile_2").Wait(0.25f).Press("tile_1"); },
        [&] { game.Drag("tile_2", "tile_1").Wait(1); },
    };
    for (const auto& trade : ways) {
        game.Reset().Press("tile_1").Settle();
        trade();
        game.Settle().Wait(0.6f);
        const std::string traded = tiles();
        game.Press("tile_3").Settle();
        EXPECT_EQ(tiles(), traded);
    }
}

TEST(AnyTiles, CanBeWonInAPlainScene) {
    const auto frame = [](const std::string& name, float x, const std::string& start) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgVideochronicleItem", "_image": ".", "_selectionAdd": "light",
                            "_index": )" +
                           start + " }",
                       Picture("light", {}));
    };
    SmallGame game(Stage(
        R"({ "type": "MgVideochronicleStage", "_tiles": ["strip/frame_*"], "_gridRoot": "strip", "_swapRoot": "hand",
             "_lever": "lever" })",
        Thing("strip", {}, "", frame("frame_1", -100, "1") + "," + frame("frame_2", 100, "0")) + "," +
            Thing("hand", {}, "") + "," + Picture("lever", {0, 200}, R"({ "type": "MgVideochronicleLever" })")));
    game.WinBy({"frame_1", "frame_2"});
}

TEST(AnyTiles, OfOneLayerNeedNoLever) {
    const std::string tile = R"({ "type": "MgVideochronicleItem", "_index": )";
    SmallGame game(Stage(R"({ "type": "MgVideochronicleStage", "_tiles": ["ebb", "flood"] })",
                         Picture("ebb", {-100, 0}, tile + "1 }") + "," + Picture("flood", {100, 0}, tile + "0 }")));
    game.Press("ebb").Settle().Press("flood").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTiles, KeepTheirSizeWhereverTheyTradePlaces) {
    const auto frame = [](const std::string& name, float x, int start) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgVideochronicleItem", "_image": ".", "_selectionAdd": "light", "_index": )" +
                           std::to_string(start) + " }",
                       Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MgVideochronicleStage", "_tiles": ["strip/frame_*"], "_gridRoot": "strip",
                              "_swapRoot": "hand", "_lever": "lever", "_hideCorrectTiles": false })",
                         R"({ "name": "strip", "scale": 0.5, "children": [)" + frame("frame_1", -200, 1) + "," +
                             frame("frame_2", 0, 2) + "," + frame("frame_3", 200, 0) + "] }," + Thing("hand", {}, "") +
                             "," + Picture("lever", {0, 200}, Listens)));
    game.Press("frame_1").Wait(0.5f).Press("frame_2").Wait(0.5f).Settle();
    EXPECT_NEAR(game.Find("frame_1").LocalScale().x, 1, 0.01f);
}

TEST(AnyTiles, ShowWhatTheirFirstPressBrought) {
    const auto frame = [](const std::string& name, float x, int start) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgVideochronicleItem", "_image": ".", "_selectionAdd": "light", "_index": )" +
                           std::to_string(start) +
                           R"(, "_onFirstClick": [ { "PUTONLOCATION": "/game/stage/note" } ] })",
                       Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MgVideochronicleStage", "_tiles": ["frame_1", "frame_2"], "_lever": "lever" })",
                         frame("frame_1", -200, 1) + "," + frame("frame_2", 0, 0) + "," +
                             Picture("lever", {0, 200}, Listens) + "," + Off(Picture("note", {0, -200}))));
    game.Press("frame_1").Settle();
    EXPECT_TRUE(game.IsShown("note"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("note"));
    game.Load(R"({"_serializedStageStates":["{\"Tiles\":[1,0],\"IsFirstLayer\":true,\"IsClicked\":[true,false]}"],)"
              R"("CurrentStageIndex":0,"SkippingStageIndex":-1})");
    EXPECT_TRUE(game.IsShown("note"));
}
