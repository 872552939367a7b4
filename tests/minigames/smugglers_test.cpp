#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Smugglers, HangWithTheirGoodsAndExcusesUntilTheWallOpens) {
    MiniGame game("mg_smugglers");
    const auto hangsAt = [&](const std::string& item, const std::string& place) {
        return std::abs(game.Find(item).Position().x - game.Find(place).Position().x) < 1;
    };
    game.Point({-640, 300}).Screenshot("smugglers_1_start");

    // Faces don't trade with excuses, and a press on the door lets go.
    const std::string start = game.Saved();
    game.Press("face_piglet").Press("excuse_eel").Settle();
    game.Press("face_piglet").Press(Vec2{-480, -150}).Press("face_eel").Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Wait(0.4f).Press("face_eel").Settle();  // not by a double click

    game.Press("note_folded").Wait(0.5f).Screenshot("smugglers_2_note").HearOut().Press(Vec2{0, 0}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("note_read"));
    game.Press("docs").Wait(0.5f).Screenshot("smugglers_2_docs").HearOut().Press(Vec2{0, 0}).Wait(0.5f);

    for (const std::string kind : {"face", "excuse"})
        for (const std::string thing : {"eel", "piglet", "clock", "cat", "parrot"}) {
            EXPECT_FALSE(game.IsWon());
            const std::string item = kind + "_" + thing, place = (kind == "face" ? "above_" : "below_") + thing;
            for (const std::string other : {"eel", "piglet", "clock", "cat", "parrot", "barrel"})
                if (other != thing && hangsAt(kind + "_" + other, place)) {
                    game.Press(item);
                    if (item != "face_eel") game.Press("face_eel");  // it hangs right, and doesn't even hear that
                    game.Press(kind + "_" + other).Wait(0.9f);
                    break;
                }
            if (thing == "clock") game.Settle().Screenshot("smugglers_3_" + kind).Restart();
        }
    game.Wait(1.2f).Screenshot("smugglers_4_open").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Smugglers, FoldTheirNoteUpAgainForAReset) {
    MiniGame game("mg_smugglers");
    game.Press("note_folded").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("wall/note/paper"));
    game.Reset().Wait(0.5f);
    EXPECT_FALSE(game.IsShown("wall/note/paper"));
    EXPECT_TRUE(game.IsShown("note_folded"));
}

// Three faces that hang in each other's places.
TEST(Faces, TradePlacesAboveAllOthersUntilTheirDoorsOpen) {
    const auto thing = [](const std::string& name, const std::string& x, const std::string& more,
                          const std::string& children = "") {
        return R"({ "name": ")" + name + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "UiRect" }, { "type": "Image" }, )" + more + R"( ], "children": [ )" +
               children + " ] }";
    };
    const std::string press = R"({ "type": "PointerEventsHandler" })", view = press + R"(, { "type": "CanvasGroup" })";
    const auto place = [&](const std::string& number, const std::string& x) {
        const std::string face = R"({ "type": "SwapItem", "_back": "back", "_highLight": "light" })";
        return R"({ "name": "place_)" + number + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "Container", "_swapItem": "face_)" + number +
               R"(" } ], "children": [ )" +
               thing("face_" + number, "0", face, R"({ "name": "back" }, { "name": "light" })") + " ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MgLondonCriminalsStage", "_swapController": "board",
            "_leftBoard": "left", "_rightBoard": "right", "_leftBoardClosedPosition": "left_closed", "_rightBoardClosedPosition": "right_closed",
            "_horizontalNote": "folded", "_verticalNote": "read", "_openNote": "note", "_docs": "docs", "_openDocs": "list",
            "_noteBbt": [ { "PUTONLOCATION": "heard" } ] } ], "children": [
        { "name": "board", "components": [ { "type": "SwapController", "_tempParent": "../moving", "_leftBoard": "../left", "_rightBoard": "../right",
            "_containersInfo": [ ["../left/place_1", "../left/place_2"], ["../left/place_2", "../right/place_3"], ["../right/place_3", "../left/place_1"] ] } ] },
        { "name": "left_closed", "at": [-200, 0] }, { "name": "right_closed", "at": [200, 0] }, { "name": "heard", "active": false }, )" +
        thing("left", "-400", press, place("1", "-120") + ", " + place("2", "120")) + ", " +
        thing("right", "400", press, place("3", "0")) + R"(, { "name": "moving" }, )" + thing("folded", "500", press) +
        ", " + thing("read", "500", press) + ", " + thing("docs", "620", press) + R"(, { "active": false, )" +
        thing("note", "0", view).substr(1) + R"(, { "active": false, )" + thing("list", "0", view).substr(1) +
        " ] } ]");
    const auto parentOf = [&](const char* face) { return game.Find(face).Parent()->Name(); };
    const std::string start = game.Saved();

    game.Press("folded").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("heard")) << "the steps of the note that can be read";
    game.Press("note").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("read") && !game.IsShown("stage/note"));

    game.Press("face_1").Press("face_2").Wait(0.4f);
    EXPECT_EQ(parentOf("face_1"), "moving");
    game.Wait(0.6f);
    EXPECT_EQ(parentOf("face_1"), "place_2");
    EXPECT_TRUE(game.IsShown("face_1/light") && !game.IsShown("face_2/light"));
    game.CloseAndReopen();
    EXPECT_EQ(parentOf("face_1"), "place_2");
    game.Reset();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_EQ(parentOf("face_1"), "place_1");

    game.Press("face_1").Press("face_2").Wait(1).Press("face_2").Press("face_3").Wait(1.2f);
    EXPECT_FALSE(game.IsWon()) << "the doors still open";
    game.Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_NEAR(game.Find("stage/right").Position().x, 400, 1);
}

// Drawers in a chest, where the lower one lies further back.
TEST(AnySmugglers, TakeTheSizeOfTheirSlotOnTheWayThere) {
    const std::string suitcase = R"({ "type": "MmgSuitcaseLock)";
    const auto slot = [](const std::string& name, Vec2 at, const std::string& scale, const std::string& more = "",
                         const std::string& children = "") {
        return With(R"("scale": )" + scale, Picture(name, at, more, children));
    };
    const auto drawer = [&](const std::string& name) {
        return Picture(name, {}, suitcase + R"(SwapItem", "_image": "." })");
    };
    SmallGame chest(
        Stage(suitcase + R"(Stage", "_swapItemContainers": [
                            { "_swapItem": "high/a", "_container": "high", "_correctContainerIndex": 1 },
                            { "_swapItem": "low/b", "_container": "low" } ] })",
              slot("high", {0, 100}, "1", "", drawer("a")) + "," + slot("low", {0, -100}, "0.5", "", drawer("b"))));
    chest.Press("a").Press("b").Wait(0.4f);
    EXPECT_GT(chest.Find("a").Scale().x, 0.5f);
    EXPECT_LT(chest.Find("a").Scale().x, 1);
    chest.Settle();
    EXPECT_FLOAT_EQ(chest.Find("a").Scale().x, 0.5f);
    EXPECT_FLOAT_EQ(chest.Find("b").Scale().x, 1);
}
