#include "engine/assets/assets.h"
#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(DustyShelf, IsAsItWasBeforeTheNight) {
    MiniGame game("mg_dusty_shelf");
    const auto answer = [&](const std::string& question, int number) {
        EXPECT_TRUE(game.IsShown(question));
        game.Press(question + "/answer_" + std::to_string(number)).Wait(1.2f).Settle();
    };
    game.Wait(0.5f).Screenshot("dusty_shelf_1_when");
    answer("when", 3);
    answer("what", 1);
    game.Screenshot("dusty_shelf_2_who").Restart();
    answer("who", 1);
    EXPECT_TRUE(game.IsShown("when")) << "one good answer isn't enough";
    answer("when", 1);
    answer("what", 2);
    answer("who", 4);
    game.Wait(1).Settle().Screenshot("dusty_shelf_3_shelf");

    const std::string before = game.Saved();
    game.Press("things/clock").Wait(0.6f).Screenshot("dusty_shelf_4_under");
    game.Press(Vec2(game.Find("things/hourglass").Position())).Wait(0.6f).Screenshot("dusty_shelf_4_at_once");
    EXPECT_EQ(game.Get<Pictured>("zoom/picture").GetSprite(),
              Assets::Get().Load<Sprite>("art/minigames/dusty_shelf/hourglass_under"));
    game.Press(Vec2{0, 0}).Wait(0.6f);
    game.Drag("things/teapot", "marks/clock/slot").Wait(0.6f);
    game.Drag("things/yarn", "marks/teapot/slot").Wait(0.6f);
    EXPECT_EQ(game.Saved(), before);
    for (const std::string thing : {"clock", "cup", "teapot", "amphora", "honey"})
        game.Drag("things/" + thing, "marks/" + thing + "/slot").Wait(0.6f);
    game.Screenshot("dusty_shelf_5_almost").Restart();
    game.Drag("things/hourglass", "marks/hourglass/slot").Wait(3.2f).Screenshot("dusty_shelf_6_she");
    game.Until("she has looked at the jar", [&] { return game.IsWon(); });
}

TEST(DustyShelf, PutsAwayWhatWasLookedAt) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "AccidentPictureSecondStage", "_setPieces": ["cup"] } ], "children": [ { "name": "place", "at": [-300, 0] }, { "name": "mark", "at": [300, 0] },
        { "name": "cup", "at": [-300, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
          { "type": "AccidentPicturePiece", "_setStage": "..", "_setSlot": "../mark", "_initialPoint": "../place", "_zoomController": "../view",
            "_zoomedImage": "art/minigames/dusty_shelf/caption", "_zoomImageKey": "dusty_shelf_feather" } ] },
        { "name": "view", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Image", "_color": [0, 0, 0, 0.9] },
          { "type": "AccidentPictureZoomImage", "_zoomedImage": "picture", "_textField": "words", "_backCollider": "." } ], "children": [
          { "name": "picture", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [300, 300] }, { "type": "Image", "_isRaycastTarget": false } ] },
          { "name": "words", "components": [ { "type": "UiRect", "_sizeDelta": [700, 80] }, { "type": "Text" } ] } ] }
        ] } ])");
    game.Press("cup").Wait(1.2f);
    EXPECT_TRUE(game.IsShown("view/picture"));
    EXPECT_FLOAT_EQ(game.Find("stage/view").Get<Image>()->GetColor().a, 0.9f) << "as dark as the scene has it";
    game.Press(Vec2{300, -200}).Wait(1.4f);
    EXPECT_FALSE(game.IsShown("view/picture"));
    EXPECT_EQ(game.Find("stage/view").Get<Image>()->GetColor().a, 0);

    game.Press("cup").Wait(1.2f);
    game.Reset();
    game.Wait(1.4f);
    EXPECT_FALSE(game.IsShown("view/picture")) << "what begins anew isn't covered";

    game.Find("stage").SetLocalScale({0.6f, 0.6f, 1});
    game.Drag(Vec2{-180, 0}, Vec2{120, 0}).Wait(2).Settle();
    EXPECT_FALSE(game.IsWon()) << "a smaller shelf is nearer, but not its places";
    game.Drag(Vec2{-180, 0}, Vec2{145, 0}).Wait(2).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyDustyShelf, ShowsItsThingsFromNearAsSpritesToo) {
    const std::string kind = R"({ "type": "AccidentPicture)";
    SmallGame game(Stage(
        kind + R"(SecondStage", "_setPieces": ["thing"] })",
        Picture("thing", {}, kind + R"(Piece", "_setSlot": "../box", "_initialPoint": "../shelf", "_distanceToSlot": 40,
                                       "_minOpenPosition": 40, "_zoomController": "../near",
                                       "_zoomedImage": "art/storehouse/anchor" })") +
            "," + Thing("shelf", {}, "") + "," + Thing("box", {300, 0}, "") + "," +
            Off(Thing("near", {}, kind + R"(ZoomImage", "_zoomedImage": "large", "_textField": "line" })",
                      R"({ "name": "large", "active": false, "components": [ { "type": "SpriteRenderer" } ] },
                        { "name": "line", "at": [0, 300], "components": [ { "type": "UiRect" }, { "type": "Text" } ] })"))));
    game.Press("stage/thing").Wait(1.5f);
    EXPECT_TRUE(game.IsShown("near/large"));
}
