#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(BookTitles, IsWonWhenEachBookHasItsOwn) {
    MiniGame game("mg_book_titles");
    const auto press = [&](const std::string& book, int times) {
        for (int i = 0; i < times; ++i) game.Press(book).Settle();
    };
    game.Screenshot("book_titles_1_start");
    const std::string before = game.Get<Text>("book_4/title").GetText();
    press("book_3", 1);
    game.Wait(0.5f);
    EXPECT_NE(game.Get<Text>("book_4/title").GetText(), before) << "it has been told";
    press("book_3", 1);
    press("book_1", 2);
    game.Screenshot("book_titles_2_half").Restart();
    press("book_2", 1);
    press("book_4", 2);
    press("book_5", 2);
    EXPECT_FALSE(game.IsWon());
    press("book_5", 1);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("book_titles_3_won");
}

// The marks are plain pictures that lie on the book, and the one that isn't true yet waits switched off.
TEST(AnyBookTitles, AreMarkedAsTheyStand) {
    SmallGame game(Stage(R"({ "type": "MgFriendsfearsStage", "_textsIds": ["mg_tiles", "mg_mosaic"],
                   "cellInfos": [ { "Zone": "book", "TextGO": "title", "WinBookGO": "right", "LossBookGO": "wrong" },
                                  { "Zone": "other", "TextGO": "title", "WinBookGO": "other", "LossBookGO": "other" } ],
                   "startState": [0, 0], "winState": [1, 1] })",
                         Picture("book", {}, Listens) + "," + Picture("other", {200, 0}, Listens) + "," +
                             R"({ "name": "title", "active": false, "components": [
                                  { "type": "UiRect" }, { "type": "Text" } ] },)" +
                             Thing("wrong", {}, R"({ "type": "UiRect" }, { "type": "Image" })") +
                             R"(, { "name": "right", "active": false, "components": [
                                { "type": "UiRect" }, { "type": "Image" } ] })"));
    const auto isSeen = [&](const char* mark) {
        return game.IsShown(mark) && CanvasGroup::AlphaOf(game.Find(mark)) > 0;
    };
    EXPECT_TRUE(game.IsShown("stage/title") && isSeen("stage/wrong") && !isSeen("stage/right"));
    game.Press("stage/book").Wait(1);
    EXPECT_TRUE(isSeen("stage/right") && !isSeen("stage/wrong"));
}
