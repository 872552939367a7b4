#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(OldPortrait, IsUnwrappedAndCleaned) {
    MiniGame game("mg_old_portrait");
    const auto isSeen = [&](const char* picture) { return game.Get<Tintable>(picture).GetColor().a > 0.5f; };
    const auto canBePressed = [&](const char* thing) { return game.PlaceToPress(game.Find(thing)).has_value(); };
    game.Screenshot("old_portrait_1_start");
    EXPECT_TRUE(isSeen("corner_1") && !isSeen("corner_2") && !canBePressed("corner_2"));
    game.Press("corner_1").Wait(0.5f);
    EXPECT_TRUE(!isSeen("sheet_1") && isSeen("corner_2"));
    const Vec2 corner = game.Find("corner_2").Position();
    game.Drag(corner, corner + Vec2{200, 100}).Wait(0.5f).Screenshot("old_portrait_2_unwrapped");

    game.Restart();
    EXPECT_TRUE(!isSeen("sheet_2") && isSeen("sheet_3") && isSeen("corner_3") && !canBePressed("corner_1"));
    game.Reset().Settle();
    EXPECT_TRUE(isSeen("sheet_1") && isSeen("corner_1") && !isSeen("corner_3"));
    for (int i = 1; i <= 6; ++i) game.Press("corner_" + std::to_string(i)).Wait(0.4f);
    game.Settle().Screenshot("old_portrait_3_additions").Screenshot("old_portrait_3_phone", 1707, 768);

    game.Press("moustache").Press("snail");
    EXPECT_FALSE(isSeen("moustache") || isSeen("snail"));
    game.Restart();
    EXPECT_FALSE(isSeen("moustache") || isSeen("sheet_6"));
    for (const char* addition : {"crown", "whale", "cherries", "mouse", "lollipop"}) game.Press(addition);

    // Nobody sees it move: it is dark meanwhile.
    game.Until("the candle flickers", [&] { return game.IsShown("moving/teapot"); });
    EXPECT_GT(game.Get<Tintable>("dark").GetColor().a, 0.99f);
    game.Wait(0.2f).Screenshot("old_portrait_4_dark").Settle().Wait(1).Screenshot("old_portrait_5_moved");
    game.Press(game.Find("moving/duck").Position()).Wait(0.5f);
    EXPECT_GT(CanvasGroup::AlphaOf(game.Find("reply")), 0.9f);
    EXPECT_TRUE(isSeen("moving/teapot") && !isSeen("moving/lighthouse")) << "one thing at a time";
    for (const char* moved : {"teapot", "lighthouse", "duck", "flowers", "octopus", "eyes"}) {
        game.Press("moving/" + std::string(moved));
        EXPECT_GT(game.Get<Tintable>("dark").GetColor().a, 0.99f);
        game.Wait(1.2f).Screenshot("old_portrait_6_after_" + std::string(moved));
    }
    game.Restart();
    EXPECT_TRUE(isSeen("moving/photograph") && !isSeen("moving/eyes"));
    game.Press("moving/photograph").Wait(1.5f).Screenshot("old_portrait_7_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// When there were ten additions, and nothing moved.
TEST(OldPortrait, GoesOnFromAnOlderSave) {
    MiniGame game("mg_old_portrait");
    game.Load(
        R"({"_serializedStageStates":["{\"Clicked\":[true,true,true,true,true,true]}","{\"Clicked\":[true,false,false,true,false,false,false,false,true,false]}"],"CurrentStageIndex":1,"SkippingStageIndex":-1})");
    for (const char* addition : {"crown", "snail", "cherries", "mouse", "lollipop"}) game.Press(addition);
    game.Until("the candle flickers", [&] { return game.IsShown("moving/teapot"); });
}

// The marks lie in a layer over all that can be clicked.
TEST(AnyOldPortrait, CanBeWonInAPlainScene) {
    const auto thing = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "ElementControllerState2", "_add": "../marks/)" + name + R"(" })") +
               ",";
    };
    SmallGame game(Stage(R"({ "type": "MgCulpritinterrogationState2", "_elemtnts": ["hat", "beard"] })",
                         thing("hat", -40) + thing("beard", 40) +
                             Thing("marks", {}, "", Mark("hat", {-40, 0}) + "," + Mark("beard", {40, 0}))));
    game.WinBy({"stage/beard", "stage/hat"});
}

// The paper round the gift goes with the knot. It lies over what comes next.
TEST(AnyOldPortrait, CanBeWonInAnOrder) {
    const std::string element = R"({ "type": "ElementControllerState2Sequential", "_add": ".")";
    SmallGame game(
        Stage(R"({ "type": "MgCulpritinterrogationState2Sequential", "_elemtnts": ["knot", "gift"] })",
              Picture("knot", {-200, 0}, element + R"(, "_removedImages": ["../paper"] })") + "," +
                  Picture("gift", {}, element + " }") + "," +
                  Thing("paper", {}, R"({ "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" })")));
    game.WinBy({"knot", "gift"});
}
