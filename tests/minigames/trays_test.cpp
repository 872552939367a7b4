#include "engine/drawing/drawable.h"
#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Trays, SlideUntilSomethingStopsThem) {
    MiniGame game("mg_trays");
    const auto flick = [&](const char* tray, Vec2 way) {
        const Vec2 from = game.Find(tray).Position();
        game.Drag(from, from + way * 90).Wait(1.2f);
    };
    const Vec2 up{0, 1}, down{0, -1}, left{-1, 0}, right{1, 0};
    game.Screenshot("trays_1_start");
    const std::string start = game.Saved();
    flick("sunflowers", right);
    EXPECT_EQ(game.Saved(), start) << "the mushrooms stand there";

    flick("tulips", right);
    flick("tulips", down);
    const std::string before = game.Saved();
    game.Press("carrots").Frames(5).Screenshot("trays_2_chosen").Press("carrots").Wait(1.2f);
    EXPECT_EQ(game.Saved(), before) << "nobody has said which way";
    game.Press("carrots").Frames(5);
    game.Press(Vec2(game.Find("carrots").Position()) + up * 120).Wait(1.2f);  // two presses do as well
    flick("carrots", left);
    game.Restart();
    flick("sunflowers", down);
    flick("sunflowers", right);
    flick("sunflowers", down);
    flick("mushrooms", down);
    EXPECT_FALSE(game.IsWon());
    flick("sunflowers", left);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

class LeaningTrays : public testing::TestWithParam<int> {};

INSTANTIATE_TEST_SUITE_P(Plans, LeaningTrays, testing::Values(0, 25, -25));

TEST_P(LeaningTrays, StopAtAWall) {
    std::string things;
    for (int i = 0; i < 4; ++i)
        things +=
            R"({ "name": "bed_)" + std::to_string(i) + R"(", "at": [)" + std::to_string(100 * i - 150) +
            R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "MgCastleSchemeSlot" } ] }, )";
    SmallGame game(R"([ { "name": "stage", "angle": )" + std::to_string(GetParam()) +
                   R"(, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgCastleSchemeStage", "_slots": ["bed_*"], "_pieceGroups": [ { "_piece": "cart", "_startSlotId": 0, "_correctSlotId": 3 } ] } ], "children": [ )" +
                   things + R"(
        { "name": "beside", "at": [0, -101], "components": [ { "type": "BoxCollider2D", "_size": [400, 100] } ] },
        { "name": "wall", "at": [100, 0], "components": [ { "type": "BoxCollider2D", "_size": [8, 90] } ] },
        { "name": "cart", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" }, { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "MgCastleSchemePiece", "_add": "glow" } ], "children": [ { "name": "glow", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] } ] } ] }
    ] } ])");
    const auto flick = [&] {
        const Vec2 from = game.Find("cart").Position();
        game.Drag(from, from + game.Find("stage").ToWorld().Direction({90, 0})).Wait(1.2f);
    };
    flick();
    EXPECT_NEAR(game.Find("cart").Position().x, game.Find("bed_2").Position().x, 1);
    game.Find("wall").SetActive(false);
    flick();
    EXPECT_TRUE(game.IsWon());
}

TEST(Trays, PassNoBedHoweverSmallItIs) {
    std::string things;
    for (const auto& [name, x, width] :
         {std::tuple("hall", -160, 200), {"larder", -30, 60}, {"stair", 30, 60}, {"attic", 160, 200}})
        things += R"({ "name": ")" + std::string(name) + R"(", "at": [)" + std::to_string(x) +
                  R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [)" + std::to_string(width) +
                  R"(, 200] }, { "type": "MgCastleSchemeSlot" } ] }, )";
    for (const std::string name : {"knight", "cook"})
        things += R"({ "name": ")" + name + R"(", "components": [ { "type": "UiRect", "_sizeDelta": [50, 50] },
            { "type": "Image" }, { "type": "MgCastleSchemePiece", "_add": "glow" } ], "children": [
            { "name": "glow", "components": [ { "type": "UiRect", "_sizeDelta": [50, 50] } ] } ] }, )";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgCastleSchemeStage", "_slots": ["hall", "larder", "stair", "attic"],
          "_pieceGroups": [["knight", 0, 1], ["cook", 2, 3]] } ], "children": [ )" +
        things + R"({ "name": "plan" } ] } ])");
    const auto flick = [&](const char* piece) {
        const Vec2 from = game.Find(piece).Position();
        game.Drag(from, from + Vec2{90, 0}).Wait(1.2f);
        return game.Find(piece).Position().x;
    };
    EXPECT_NEAR(flick("knight"), -30, 1) << "the cook stands on the stair";
    EXPECT_FALSE(game.IsWon());
    EXPECT_NEAR(flick("cook"), 160, 1);
    EXPECT_TRUE(game.IsWon());
}

TEST(Trays, SlideOverPaintedBedsToo) {
    const auto bed = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "SpriteRenderer", "_sprite": "art/ui/glow", "_size": [100, 100] },
                                        { "type": "MgCastleSchemeSlot" } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "MgCastleSchemeStage", "_slots": ["near", "far"],
                "_pieceGroups": [["cart", 0, 1]] } ], "children": [ )" +
        bed("near", 0) + bed("far", 100) +
        R"({ "name": "cart", "components": [ { "type": "UiRect", "_sizeDelta": [50, 50] }, { "type": "Image" },
                                             { "type": "MgCastleSchemePiece" } ] } ] } ])");
    game.Drag(Vec2{0, 0}, Vec2{90, 0}).Wait(1.2f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTrays, FadeWithoutTheirBoardWhereTheSceneSaysSo) {
    const std::string kind = R"({ "type": "MgCastleScheme)";
    SmallGame game(Stage(
        kind + R"(Stage", "_slotsGroup": "cupboard", "_slots": ["cupboard/shelf_*"],
                                   "_pieceGroups": [ { "_piece": "tray", "_correctSlotId": 1 } ] })",
        Thing("cupboard", {}, "",
              Picture("shelf_1", {}, kind + R"(Slot" })") + "," + Picture("shelf_2", {60, 0}, kind + R"(Slot" })")) +
            "," + Picture("tray", {}, kind + R"(Piece" })")));
    game.Manager().ResetMg();
    game.Wait(0.2f);
    for (const char* name : {"cupboard", "tray"}) {
        const auto* fading = game.Find(name).Get<IFader>();
        ASSERT_TRUE(fading) << name;
        EXPECT_LT(fading->Opacity(), 1) << name;
    }
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("stage")), 1);
}

// On a plan whose beds lean, too.
TEST(AnyTrays, LeanAsTheyWereLaidOut) {
    const std::string kind = R"({ "type": "MgCastleScheme)";
    const auto bed = [&](const std::string& name, float x) {
        return With(R"("angle": 10)", Picture(name, {x, 0}, Area + "," + kind + R"(Slot" })"));
    };
    SmallGame game(Stage(kind + R"(Stage", "_slots": ["bed_*"], "_pieceGroups": [
                                   { "_piece": "tray", "_startSlotId": 0, "_correctSlotId": 1 } ] })",
                         bed("bed_1", -100) + "," + bed("bed_2", 100) + "," +
                             With(R"("angle": 20)", Picture("tray", {0, 200}, Area + "," + kind + R"(Piece" })"))));
    EXPECT_NEAR(game.Find("stage/tray").Angle(), 30, 0.1f);
    game.Skip();
    EXPECT_NEAR(game.Find("stage/tray").Angle(), 30, 0.1f);
}
