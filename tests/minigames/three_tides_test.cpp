#include "engine/ui/image.h"
#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(ThreeTides, AreWonByTheirMoves) {
    PlayToTheWin("three_tides",
                 "half_6 low_1 half_3>low_2 half_2 low_3 high_5>low_5 high_1 low_6 high_3>half_1 half_6 half_2 "
                 "high_5>half_3 high_2 half_5 high_5>half_6 high_5 high_1 high_5>high_2 high_6 high_5");
}

// Three photographs of one piece each lie in the scene as they belong, but two of them begin in each other's place.
TEST(Photographs, AreMixedUpByTheNumbersOfTheirPieces) {
    const struct {
        std::string name, id, startId;
    } photographs[] = {{"cat", "7", "9"}, {"dog", "9", "7"}, {"eel", "4", "4"}};
    std::string photos, pieces;
    int x = -400;
    for (const auto& [name, id, startId] : photographs) {
        const std::string at = "[" + std::to_string(x += 200) + ", 0]";
        photos +=
            R"({ "name": "photo_)" + name + R"(", "at": )" + at +
            R"(, "components": [ { "type": "MG::MgCollectphotos::SlotController", "_elements": [ { "Root": "cell", "ContainedElement": "../)" +
            name + R"(", "StartID": )" + startId + R"(, "ExpectedID": )" + id +
            R"( } ] } ], "children": [ { "name": "cell" } ] }, )";
        pieces +=
            (pieces.empty() ? "" : ", ") + (R"({ "name": ")" + name) + R"(", "at": )" + at +
            R"(, "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "MG::MgCollectphotos::SlotElement", "_add": "light", "_id": )" +
            id +
            R"( } ], "children": [ { "name": "light", "components": [ { "type": "UiRect" }, { "type": "Image", "_color": [1, 1, 1, 0] } ] } ] })";
    }
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::MgCollectphotos::MgCollectphotos", "_slots": ["photo_*"], "_swapLayer": "above" } ], "children": [ )" +
        photos + pieces + R"(, { "name": "above" } ] } ])");
    const SceneObject& cat = game.Find("stage/cat");
    const auto& light = game.Get<Tintable>("stage/cat/light");
    const auto liesAt = [&](const std::string& piece, const std::string& photo) {
        return (game.Find("stage/" + piece).Position() - game.Find("photo_" + photo).Position()).Length() < 1;
    };
    EXPECT_TRUE(liesAt("cat", "dog") && liesAt("dog", "cat") && liesAt("eel", "eel"));
    EXPECT_FALSE(game.IsWon());
    game.Press("stage/cat").Wait(0.4f);
    EXPECT_EQ(light.GetColor().a, 1);
    game.Press("stage/eel").Settle();
    EXPECT_TRUE(liesAt("eel", "eel")) << "it stays where it belongs";
    game.Press("stage/dog").Wait(0.5f);
    EXPECT_EQ(cat.Parent()->Name(), "above") << "on its way";
    EXPECT_EQ(light.GetColor().a, 1) << "until it has come";
    game.Wait(0.5f).Settle();
    EXPECT_EQ(light.GetColor().a, 0);
    EXPECT_TRUE(liesAt("cat", "cat") && liesAt("dog", "dog")) << "the first one was still picked";
    EXPECT_TRUE(game.IsWon());
}

TEST(Photographs, MayHangThereInTwoSizes) {
    const auto photo = [](const std::string& name, const std::string& more, const std::string& start,
                          const std::string& expected) {
        return R"({ "name": ")" + name + "\", " + more +
               R"(, "components": [ { "type": "MG::MgCollectphotos::SlotController", "_elements": [
                   { "Root": "cell", "ContainedElement": "piece", "StartID": )" +
               start + R"(, "ExpectedID": )" + expected + R"( } ] } ], "children": [ { "name": "cell" },
                   { "name": "piece", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
                       { "type": "MG::MgCollectphotos::SlotElement", "_id": )" +
               start + " } ] } ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::MgCollectphotos::MgCollectphotos", "_slots": ["small", "big"], "_swapLayer": "above" } ], "children": [ )" +
        photo("small", R"("at": [-200, 0])", "1", "0") + "," +
        photo("big", R"("at": [200, 0], "scale": 1.5)", "0", "1") + R"(, { "name": "above" } ] } ])");
    const SceneObject &first = game.Find("small/piece"), &second = game.Find("big/piece");
    game.Press("small/piece").Wait(0.4f).Press("big/piece").Wait(2).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FLOAT_EQ(first.Scale().x, 1.5f);
    EXPECT_FLOAT_EQ(second.Scale().x, 1);
}

// Two pairs, faster than the first one can trade places.
TEST(ThreeTides, CountEveryPressOfQuickHands) {
    MiniGame game("mg_three_tides");
    const std::vector<std::string> pieces{"half_6", "half_3", "half_2", "high_1"};
    std::vector<Vec2> homes;
    for (const std::string& piece : pieces) homes.emplace_back(game.Find(piece).Position());
    for (const std::string& piece : pieces) game.Press(piece).Wait(0.15f);
    game.Wait(3).Settle();
    for (const int i : {0, 1, 2, 3})
        EXPECT_LT((Vec2(game.Find(pieces[i]).Position()) - homes[i ^ 1]).Length(), 1) << pieces[i];
}
