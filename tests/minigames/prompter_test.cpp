#include "engine/animation/tintable.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Prompter, WantsWhatRhymes) {
    MiniGame game("mg_prompter");
    game.Screenshot("prompter_1_start").Drag("words/hat", "page_1/gap_2").Settle();
    EXPECT_TRUE(game.IsShown("words/hat")) << "it makes sense, but no verse";
    game.Drag("words/head", "page_1/gap_2").Settle().Drag("words/toast", "page_1/gap_4").Settle();
    EXPECT_FALSE(game.IsShown("words/head"));
    game.Press("page_on").Settle().Screenshot("prompter_2_second").Drag("words/bear", "page_2/gap_4").Settle();
    EXPECT_TRUE(game.IsShown("words/bear")) << "there is another place for it";
    game.Restart().Drag("words/bear", "page_2/gap_2").Settle();
    EXPECT_FALSE(game.IsShown("words/bear"));
    game.Press("page_on").Settle().Drag("words/night", "page_3/gap_2").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("words/all", "page_3/gap_4").Wait(0.8f).Screenshot("prompter_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Where words are only pressed, and steps turn the pages.
TEST(Notes, AreFilledByPressesAndWonOnTheLastPage) {
    const std::string word =
        R"("components": [ { "type": "UiRect", "_sizeDelta": [100, 60] }, { "type": "Image" }, { "type": "MiniGames::mg_doctornotes::Scripts::)";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MiniGames::mg_doctornotes::Scripts::MgDoctorNotesStage", "_isClickStage": true, "_puzzlesGroups": [ { "_piece": "moon", "_slot": "gap" }, { "_piece": "sun" } ],
          "_pages": ["page_1", "page_2"], "_leftButton": "behind", "_rightButton": "forth",
          "_pagesAnimation": [ { "ForwardSteps": [ { "WAITFORSECONDS": 0.3 }, { "PUTONLOCATION": "page_2" } ] }, {} ] } ], "children": [
        { "name": "page_1", "components": [ { "type": "CanvasGroup" } ] }, { "name": "page_2", "components": [ { "type": "CanvasGroup" } ] },
        { "name": "behind", "at": [-400, -200], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "Button" } ] },
        { "name": "forth", "at": [400, -200], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "Button" } ] },
        { "name": "gap", "at": [0, 100], )" +
        word +
        R"(MgDoctorNotesSlot", "_text": "text" } ], "children": [ { "name": "text", "components": [ { "type": "CanvasGroup" } ] } ] },
        { "name": "moon", "at": [-200, -100], )" +
        word + R"(MgDoctorNotesPiece" } ] },
        { "name": "sun", "at": [200, -100], )" +
        word + R"(MgDoctorNotesPiece" } ] }
    ] } ])");
    const auto isFilled = [&] { return game.Get<CanvasGroup>("gap/text").Alpha() > 0; };
    game.Press("forth").Settle();
    EXPECT_FALSE(game.IsShown("page_2")) << "a word is missing";
    game.Press("sun").Press("gap").Settle().Wait(0.5f);
    EXPECT_FALSE(isFilled());
    game.Press("moon").Press("gap").Settle();
    EXPECT_TRUE(isFilled());
    EXPECT_FALSE(game.IsWon());
    game.Press("forth").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyPrompter, MarksWordsWhereTheyAreWrong) {
    const std::string kind = R"({ "type": "MiniGames::mg_doctornotes::Scripts::MgDoctorNotes)";
    SmallGame game(Stage(
        kind + R"(Stage", "_puzzlesGroups": [ { "_piece": "word", "_slot": "gap" }, { "_piece": "other" } ],
                  "_pages": ["page"] })",
        Thing("page", {}, R"({ "type": "CanvasGroup" })") + "," +
            Picture("gap", {200, 0}, kind + R"(Slot", "_text": ".", "_wrongAdd": "wrong" })", Picture("wrong", {})) +
            "," +
            Picture("word", {-200, 0}, kind + R"(Piece", "_image": ".", "_highlight": "chosen" })",
                    Picture("chosen", {})) +
            "," + Picture("other", {-200, 100}, kind + R"(Piece", "_image": "." })")));
    EXPECT_FALSE(game.IsShown("word/chosen"));
    game.Drag({-200, 100}, {200, 0}).Wait(0.1f);
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("gap/wrong")), 1);
}

// Switched off, and in a colour that can't be seen.
TEST(AnyPrompter, HasWordsThatMayWaitUnseen) {
    const std::string kind = R"({ "type": "MiniGames::mg_doctornotes::Scripts::MgDoctorNotes)";
    SmallGame game(
        Stage(kind + R"(Stage", "_puzzlesGroups": [ { "_piece": "word", "_slot": "gap" } ], "_pages": ["page"] })",
              Thing("page", {}, R"({ "type": "CanvasGroup" })") + "," +
                  Picture("gap", {200, 0}, kind + R"(Slot", "_text": "found" })",
                          R"({ "name": "found", "active": false, "components": [
                               { "type": "UiRect" }, { "type": "Text", "_color": "#ffffff00" } ] })") +
                  "," + Picture("word", {-200, 0}, kind + R"(Piece", "_image": "." })")));
    game.Drag({-200, 0}, {200, 0}).Wait(3);
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("gap/found") && game.Get<Tintable>("gap/found").GetColor().a == 1);
}

TEST(AnyPrompter, ShowsAgainWhatATurnedPageBrought) {
    const std::string kind = R"({ "type": "MiniGames::mg_doctornotes::Scripts::)";
    SmallGame game(Stage(kind + R"(MgDoctorNotesStage", "_puzzlesGroups": [ { "_piece": "word", "_slot": "one/gap" } ],
                                "_pages": ["one", "two", "three"], "_leftButton": "back", "_rightButton": "on",
                                "_pagesAnimation": [ { "ForwardSteps": [ { "PUTONLOCATION": "ribbon" } ] }, {}, {} ] })",
                         Picture("one", {}, "",
                                 Picture("gap", {}, kind + R"(MgDoctorNotesSlot", "_text": "text" })",
                                         Thing("text", {}, R"({ "type": "UiRect" }, { "type": "Text" })"))) +
                             "," + Picture("two", {}) + "," + Picture("three", {}) + "," +
                             Picture("word", {-200, 0}, kind + R"(MgDoctorNotesPiece" })") + "," +
                             Picture("back", {-100, -200}, R"({ "type": "Button" })") + "," +
                             Picture("on", {100, -200}, R"({ "type": "Button" })") + "," +
                             Off(Picture("ribbon", {0, 200}))));
    const std::string first = game.Saved();
    game.Press("stage/on").Settle();
    EXPECT_TRUE(game.IsShown("stage/ribbon"));
    const std::string turned = game.Saved();
    game.Load(first);
    EXPECT_FALSE(game.IsShown("stage/ribbon"));
    game.Load(turned);
    EXPECT_TRUE(game.IsShown("stage/ribbon"));
}

TEST(AnyPrompter, OpensItsFirstPageIfTheWholeGameBeginsAgain) {
    const std::string kind = R"({ "type": "MiniGames::mg_doctornotes::Scripts::)";
    const auto book = [&](const std::string& name) {
        return Thing(name, {},
                     kind + R"(MgDoctorNotesStage", "_puzzlesGroups": [ { "_piece": "word", "_slot": "gap" } ],
                               "_pages": ["one", "two"], "_pagesAnimation": [ {}, {} ], "_leftButton": "back",
                               "_rightButton": "on" })",
                     Picture("one", {}) + "," + Picture("two", {}) + "," +
                         Picture("gap", {200, 0}, kind + R"(MgDoctorNotesSlot", "_text": "." })") + "," +
                         Picture("word", {-200, 0}, kind + R"(MgDoctorNotesPiece" })") + "," +
                         Picture("back", {-100, -200}, R"({ "type": "Button" })") + "," +
                         Picture("on", {100, -200}, R"({ "type": "Button" })"));
    };
    SmallGame game("[" + book("verse") + "," + Off(book("chorus")) + "]", "MgStagedManagerResettable");
    const std::string start = game.Saved();
    game.Drag({-200, 0}, {200, 0}).Wait(1).Press("verse/on").Wait(1);
    EXPECT_NE(game.Saved(), start);
    game.Reset().Wait(1);
    EXPECT_EQ(game.Saved(), start);
}
