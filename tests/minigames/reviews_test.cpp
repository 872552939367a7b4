#include "engine/ui/button.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Reviews, AreMeantAsTheyAreWritten) {
    MiniGame game("mg_reviews");
    const auto stick = [&](const std::string& photo) {
        game.Drag("photos/" + photo, "gap_" + photo).Settle();
        EXPECT_FALSE(game.IsShown("photos/" + photo)) << photo;
    };
    game.Screenshot("reviews_1_start").Drag("slider/way/handle", "down").Settle();
    EXPECT_FALSE(game.Get<Button>("stage/down").IsInteractable()) << "there are no more";
    game.Screenshot("reviews_1_last")
        .Drag("slider/way/handle", "up")
        .Settle()
        .Press("down")
        .Settle()
        .Press("down")
        .Settle();
    game.Drag("photos/tears", "gap_dark").Settle();
    EXPECT_TRUE(game.IsShown("photos/tears"));
    stick("tears");
    stick("dark");
    game.Screenshot("reviews_2_truth").Press("page_on").Settle().Restart().Press("up").Settle();
    stick("air");
    EXPECT_FALSE(game.IsWon());
    stick("show");
    game.Press("page_on").Settle();
    stick("seat");
    game.Drag("photos/house", "gap_house").Wait(1).Screenshot("reviews_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// The list is as long as what hangs in it, with some room in between.
TEST(Reviews, ReturnToTheirPlaceInAnyList) {
    const std::string type = "MiniGames::mg_interimresult::Scripts::MgInterimResult";
    const auto thing = [](const std::string& name, const std::string& at, const std::string& more) {
        return R"({ "name": ")" + name + R"(", "at": )" + at +
               R"(, "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, )" + more +
               " ] }";
    };
    std::string photos, gaps, groups;
    for (const std::string name : {"ann", "bob", "eve", "joe"}) {
        const std::string comma = photos.empty() ? "" : ", ";
        photos += comma + thing(name, "[0, 0]", R"({ "type": ")" + type + R"(Piece" })");
        gaps += ", " + thing("gap_" + name, "[300, 0]", R"({ "type": ")" + type + R"(Slot", "_text": "." })");
        groups += comma + R"({ "_piece": "list/content/)" + name + R"(", "_slot": "gap_)" + name + R"(" })";
    }
    SmallGame game(R"([ { "name": "stage", "components": [ { "type": ")" + type + R"(Stage", "_puzzlesGroups": [ )" +
                   groups + R"( ], "_pages": ["page"], "_photoScroll": "list", "_verticalLayout": "list/content",
                   "_upButton": "up", "_downButton": "down" } ], "children": [
          { "name": "page", "components": [ { "type": "CanvasGroup" } ] },
          { "name": "list", "prefab": "ui/scroll_view", "overrides": { "content": { "children": [ )" +
                   photos + "] } } }" + gaps + ", " + thing("up", "[-300, 0]", R"({ "type": "Button" })") + ", " +
                   thing("down", "[-300, -150]", R"({ "type": "Button" })") + ", " +
                   thing("left", "[-450, 0]", R"({ "type": "Button" })") + ", " +
                   thing("right", "[-450, -150]", R"({ "type": "Button" })") + " ] } ]");
    const auto placeOf = [&](const std::string& photo) { return game.Find("stage/list/content/" + photo).Position(); };
    const Vec3 first = placeOf("ann"), second = placeOf("bob");
    game.Press("game/stage/down").Settle().Press("game/stage/down").Settle();
    EXPECT_EQ(placeOf("eve"), first) << "photograph by photograph";
    game.Drag("stage/list/content/eve", "game/stage/left").Settle();
    EXPECT_EQ(placeOf("eve"), first);
    EXPECT_EQ(placeOf("joe"), second);
}
