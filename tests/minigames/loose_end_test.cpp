#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

static const std::string Whole = "[0,1,2,3,4,5,6,7,8]";

TEST(LooseEnd, IsPushedRoundTheEdgesUntilTheLineIsWhole) {
    MiniGame game("mg_loose_end");
    std::string saved = game.Saved();
    for (int i = 0; i < 5; ++i) {
        EXPECT_EQ(game.Saved().find(Whole), std::string::npos) << "it never begins solved";
        game.Reset();
    }

    // Its first row went left, and then its first column went down.
    const std::size_t from = saved.find('[', saved.find("TileIndexes")), to = saved.find(']', from);
    saved.replace(from, to - from + 1, "[6,2,0,1,4,5,3,7,8]");
    game.Load(saved).Settle().Press("column_1_up").Wait(0.2f).Screenshot("loose_end_travels").Settle();
    EXPECT_NE(game.Saved().find("[1,2,0,3,4,5,6,7,8]"), std::string::npos) << game.Saved();
    EXPECT_FALSE(game.IsWon());
    game.Press("row_1_right").Settle().Wait(1).Screenshot("loose_end_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

// Its tiles are mere pictures, and its one arrow is a button that calls the stage.
TEST(LooseEnd, MayBeASingleRow) {
    std::string tiles;
    for (const char* x : {"-100", "0", "100"})
        tiles += std::string(tiles.empty() ? "" : ", ") + R"({ "name": "tile", "at": [)" + x +
                 R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Debunkerspast::MmgDebunkerspastStage", "_numberOfRows": 1, "_numberOfColumns": 3, "_tiles": ["tiles/*"], "_arrowTypes": ["ROW"] } ], "children": [
        { "name": "tiles", "components": [ { "type": "CanvasGroup" } ], "children": [ )" +
        tiles + R"( ] },
        { "name": "arrow", "at": [250, 0], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "MG::Debunkerspast::MmgDebunkerspastArrow" },
          { "type": "Button", "OnClick": [ { "target": "..:MG::Debunkerspast::MmgDebunkerspastStage", "method": "OnArrowClick", "argument": ".:MG::Debunkerspast::MmgDebunkerspastArrow" } ] } ] }
        ] } ])");
    EXPECT_FALSE(game.IsWon());
    game.Manager().ResetMg();
    game.Wait(0.2f);
    EXPECT_LT(game.Get<CanvasGroup>("tiles").Alpha(), 1);
    EXPECT_EQ(game.Get<CanvasGroup>("stage").Alpha(), 1) << "its arrows stay";
    game.Settle();
    for (int i = 0; i < 2 && !game.IsWon(); ++i) game.Press("arrow").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

// Each lies where the other one does, and its arrow belongs to no group that fades.
TEST(LooseEnd, MayLieBelowTheNextOne) {
    const auto picture = [](const std::string& name, int x, const std::string& more) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" })" + more +
               " ] }";
    };
    const auto stage = [&](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "UiRect" }, { "type": "MG::Debunkerspast::MmgDebunkerspastStage",
                 "_numberOfRows": 1, "_numberOfColumns": 2, "_tiles": ["tiles/*"], "_arrowTypes": ["ROW"] } ], "children": [
                 { "name": "tiles", "components": [ { "type": "CanvasGroup" } ], "children": [ )" +
               picture("left", 0, "") + "," + picture("right", 100, "") + "] }," +
               picture("arrow", 250, R"(, { "type": "MG::Debunkerspast::MmgDebunkerspastArrow" },
                 { "type": "Button", "OnClick": [ { "target": "..:MG::Debunkerspast::MmgDebunkerspastStage",
                   "method": "OnArrowClick", "argument": ".:MG::Debunkerspast::MmgDebunkerspastArrow" } ] })") +
               "] }";
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]");
    game.Press("first/arrow").Wait(1).Settle();
    game.Press("second/arrow").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
