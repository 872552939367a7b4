#include "engine/text/text.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(TallPictures, IsWonWhenEveryPieceHangsOnItsFloor) {
    MiniGame game("mg_tall_pictures");
    const std::string start = game.Saved();
    EXPECT_FALSE(game.PlaceToPress(game.Find("attic_2"))) << "what hangs right stays where it is";
    game.Press("attic_1").Settle().Press("attic_1").Settle();
    EXPECT_EQ(game.Saved(), start) << "taken, and hung back";

    EXPECT_EQ(game.Get<Text>("counter").GetText(), "1/4") << "of those on this floor";

    game.Press("attic_1").Settle().Press("down").Settle().Restart();
    game.Screenshot("tall_pictures_2_carried")
        .Press("parlour_2")
        .Settle()
        .Press("up")
        .Settle()
        .Press("attic_1")
        .Settle();
    game.Press("attic_3").Settle().Press("down").Settle().Press("parlour_4").Settle().Press("down").Settle();
    game.Press("kitchen_2").Settle().Press("up").Settle().Press("parlour_1").Settle().Press("up").Settle();
    game.Press("attic_4").Settle().Press("down").Settle().Press("down").Settle().Press("kitchen_3").Settle();
    EXPECT_FALSE(game.IsWon()) << "the last one is still in the lift";
    game.Press("up").Settle().Press("up").Settle().Press("attic_3").Settle().Wait(0.9f).Screenshot(
        "tall_pictures_3_won");
    game.Wait(3);
    EXPECT_TRUE(game.IsWon());
}

TEST(TallPictures, TradePlacesWhenOneIsPulledOntoAnother) {
    MiniGame game("mg_tall_pictures");
    game.Press("attic_1").Settle();
    game.Drag("attic_3", "attic_4").Settle().Wait(0.6f).Settle().Wait(0.6f).Settle();
    const std::string pulled = game.Saved();
    game.Reset().Press("attic_3").Settle().Press("attic_4").Settle().Press("attic_3").Settle();
    game.Press("attic_1").Settle();
    EXPECT_EQ(game.Saved(), pulled) << "what was in the lift is there again";
}

TEST(TallPictures, ArePulledOutOfTheLift) {
    MiniGame game("mg_tall_pictures");
    const std::string start = game.Saved();
    game.Press("attic_1").Settle();
    const std::string taken = game.Saved();
    game.Drag("lift", "counter").Settle().Wait(0.6f);
    EXPECT_EQ(game.Saved(), taken);
    EXPECT_EQ(game.Find("lift/picture").LocalPosition().x, 0) << "let go beside the wall, it is in the lift again";
    game.Drag("lift", "attic_1").Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(TallPictures, AreAllShownToWhoeverSkips) {
    MiniGame game("mg_tall_pictures");
    game.Press("down").Settle();
    game.Manager().SkipMg();
    game.Wait(2);
    EXPECT_NEAR(game.Find("house/floors").LocalPosition().y, 0, 1) << "first the attic";
    game.Wait(2.5f);
    EXPECT_NEAR(game.Find("house/floors").LocalPosition().y, 440, 1);
    game.Wait(2.5f);
    EXPECT_NEAR(game.Find("house/floors").LocalPosition().y, 880, 1);
    game.Until("it is won", [&] { return game.IsWon(); });
}

// Nothing is seen of a place itself, and the hand waits switched off.
TEST(AnyTallPictures, AreHungOnPlacesThatAreLeftEmpty) {
    const auto place = [](const std::string& name, const std::string& x) {
        const std::string picture = R"("components": [ { "type": "UiRect" }, { "type": "Image" } ])";
        return R"({ "name": ")" + name + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "MgKingdomhistoryObject" } ],
                   "children": [ { "name": "picture", )" +
               picture + R"(, "children": [ { "name": "light", )" + picture + " } ] } ] }";
    };
    SmallGame game(R"([ { "name": "stage", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" },
        { "type": "MgKingdomhistoryStage", "_indexOfBackPositions": [0, 0], "_movingBackCoordinates": [[0, 0]], "_movingBack": "wall",
          "_placeHolder": "hand", "_objectsPlaces": ["wall/one", "wall/two"], "_winObjectsPlaces": ["wall/two", "wall/one"] } ], "children": [
        { "name": "hand", "at": [0, 200], "scale": 0.5, "active": false }, { "name": "wall", "children": [)" +
                   place("one", "-200") + "," + place("two", "200") + "] } ] } ]");
    game.Press("stage/wall/one").Settle();
    EXPECT_TRUE(game.IsShown("stage/hand/picture"));
    EXPECT_FLOAT_EQ(game.Find("stage/hand/picture").LocalScale().x, 1) << "as small as whatever is in the hand";
    game.Press("stage/wall/two").Settle().Press("stage/wall/one").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTallPictures, OfOneSectionNeedNotMove) {
    const std::string place = R"({ "type": "MgKingdomhistoryObject" })";
    SmallGame game(Stage(R"({ "type": "MgKingdomhistoryStage", "_objectsPlaces": ["ebb", "flood"],
                              "_winObjectsPlaces": ["flood", "ebb"], "_placeHolder": "hand" })",
                         Picture("ebb", {-100, 0}, place, Picture("cat", {}, "", Picture("light", {}))) + "," +
                             Picture("flood", {100, 0}, place, Picture("dog", {}, "", Picture("light", {}))) + "," +
                             Thing("hand", {0, 200}, "")));
    for (const char* next : {"ebb", "flood", "ebb"}) game.Press(next).Settle();
    EXPECT_TRUE(game.IsWon());
}
