#include "core/time_manager.h"
#include "kits/places.h"
#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(Treaty, IsWonByItsMoves) {
    PlayToTheWin("treaty",
                 "place_2 turn place_6 place_11 turn place_4 turn turn place_9 turn turn turn place_3 turn turn turn "
                 "place_10 turn place_5 turn place_8 place_2");
}

TEST(Treaty, TakesPiecesBackOnlyAsTheyShouldLie) {
    MiniGame game("mg_treaty");
    const std::string start = game.Saved();
    game.Press("place_2").Settle().Press("place_6").Settle();
    EXPECT_EQ(game.Saved(), start) << "it is still turned";
    for (int i = 0; i < 4; ++i) game.Press("turn").Settle();
    game.Press("place_2").Settle();
    const Vec2 place = game.Find("place_2").Position();
    game.Point({300, 200}).Wait(0.3f);
    EXPECT_EQ(Vec2(game.Find("piece_6").Position()), place) << "nobody is carried any more";
    EXPECT_EQ(game.Saved(), start);

    game.Press("place_2").Settle().Press("turn").Settle().Press("place_6").Settle();
    const std::string laid = game.Saved();
    EXPECT_NE(laid, start);
    game.Press("place_6").Settle();
    EXPECT_EQ(game.Saved(), laid) << "what lies right stays there";
}

// Laid back for the player, the last one would end the game without a win.
TEST(Treaty, PiecesFollowThePointerExceptWhileTimeStops) {
    MiniGame game("mg_treaty");
    game.Press("place_2").Point({100, 60}).Wait(0.4f);
    EXPECT_LT((Vec2(game.Find("piece_6").Position()) - Vec2{100, 60}).Length(), 1);
    TimeManager::SetPause(true);
    game.Point({-300, 0}).Frames(3);
    EXPECT_LT((Vec2(game.Find("piece_6").Position()) - Vec2{100, 60}).Length(), 1);
    TimeManager::SetPause(false);
    game.Press("turn").Settle().Press("place_6").Point({200, 100}).Wait(0.4f);
    EXPECT_LT((Vec2(game.Find("piece_11").Position()) - Vec2{200, 100}).Length(), 1) << "who lay there comes next";
}

// Whatever is led to its place lies there as soon as it is let go, and whoever lay there is turned next.
TEST(Treaty, IsLaidPieceByPiece) {
    MiniGame game("mg_treaty");
    game.Screenshot("treaty_1_start").Screenshot("treaty_1_start_phone", 1707, 768);
    const SceneObject& hand = game.Find("hand");
    const float angle = game.Find("piece_6").LocalAngle();
    game.Press("place_2").Press("turn").Settle().Drag("turn", "place_2").Settle();
    EXPECT_TRUE(hand.Children().empty()) << "whoever changes his mind puts it back";
    EXPECT_NEAR(game.Find("piece_6").LocalAngle(), angle, 1);
    game.Drag("place_2", "turn").Settle();
    EXPECT_NEAR(std::remainder(game.Find("piece_6").LocalAngle() - angle, 360.0f), -90, 1) << "the wheel turns it";
    game.Drag("turn", "place_2").Settle();
    for (int number = 1; number <= 12; ++number) {
        const std::string place = "place_" + std::to_string(number);
        if (game.Find("piece_" + std::to_string(number)).Position() == game.Find(place).Position()) continue;
        game.Drag(place, "turn").Settle();
        while (!hand.Children().empty()) {
            const SceneObject& piece = *hand.Children().front();
            while (std::abs(std::remainder(piece.LocalAngle(), 360.0f)) > 1) game.Press("turn").Settle();
            if (number == 2) game.Screenshot("treaty_2_half");
            const std::string wanted = "place_" + piece.Name().substr(6);
            game.Drag("turn", wanted).Settle();
            ASSERT_EQ(piece.Position(), game.Find(wanted).Position());
        }
    }
    game.Wait(1.5f).Screenshot("treaty_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

namespace {

// Two pictures that lie over their slots; the second slot wants what lies in it turned by a quarter.
std::string SmallTreaty(const std::string& name, int x) {
    const auto slot = [](int number, int x, const char* wants) {
        return R"({ "name": "slot_)" + std::to_string(number) + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
                  { "type": "MgSecretInformationSlot", "_targetItem": "../pieces/)" +
               wants + R"(", "_targetRotation": )" + std::to_string(number == 2 ? 90 : 0) + " } ] }, ";
    };
    const auto piece = [](const char* name) {
        return R"({ "name": ")" + std::string(name) +
               R"(", "components": [ { "type": "MgSecretInformationItem" } ], "children": [
                  { "name": "picture", "components": [ { "type": "UiRect", "_sizeDelta": [120, 120] }, { "type": "Image" } ] } ] })";
    };
    return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
           R"(, 0], "scale": 0.6, "components": [ { "type": "CanvasGroup" },
        { "type": "MG::SecretInformation::MgSecretInformationStage", "_backgroundBtn": "beside", "_items": ["pieces/cup", "pieces/hat"],
          "_slots": ["slot_1", "slot_2"], "_rotateBtn": "turn", "_deltaRotation": 90, "_dragRoot": "hand", "_piecesRoot": "pieces" } ], "children": [
        { "name": "beside", "components": [ { "type": "UiRect", "_sizeDelta": [900, 500] }, { "type": "Image" }, { "type": "Button", "_interactable": false } ] }, )" +
           slot(1, -200, "hat") + slot(2, 200, "cup") + R"({ "name": "pieces", "children": [ )" + piece("cup") + ", " +
           piece("hat") + R"( ] },
        { "name": "turn", "at": [0, 150], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "Button", "_interactable": false } ] },
        { "name": "hand" } ] })";
}

}  // namespace

TEST(Treaty, PiecesMayLieOverTheirSlots) {
    SmallGame game("[" + SmallTreaty("stage", 0) + "]");
    const std::string start = game.Saved();
    game.Press("cup").Press("hat").Settle();
    EXPECT_EQ(game.Saved(), start) << "it isn't turned yet";
    game.Press("turn").Settle().Press("hat").Settle();
    EXPECT_NE(game.Saved(), start);
    game.Press("beside").Settle();
    EXPECT_FALSE(game.IsWon()) << "the hat is still turned";
    for (int i = 0; i < 3; ++i) game.Press("turn").Settle();
    game.Press("beside").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Treaty, MayWaitBehindAnother) {
    SmallGame game("[" + SmallTreaty("first", -300) + ", " + SmallTreaty("second", 300) + "]");
    for (const std::string table : {"first/", "second/"}) {
        EXPECT_FALSE(game.IsWon());
        game.Press(table + "pieces/cup").Press(table + "turn").Settle().Press(table + "pieces/hat").Settle();
        for (int i = 0; i < 3; ++i) game.Press(table + "turn").Settle();
        game.Press(table + "beside").Settle();
    }
    EXPECT_TRUE(game.IsWon());
}

// The last piece lies right from the start, where nothing can be chosen.
TEST(AnyTreaty, ShinesOnlyWhereAPieceIsChosen) {
    const std::string kind = R"({ "type": "MgSecretInformation)";
    const auto slot = [&](const std::string& name, float x, const std::string& piece) {
        return Picture(name, {x, 0},
                       kind + R"(Slot", "_targetItem": "../)" + piece + R"(", "_selectionController": "." },
                                                           { "type": "SelectionController", "_selectionAdd": "light" })",
                       Picture("light", {}));
    };
    const std::string piece = kind + R"(Item" })", button = R"({ "type": "Button" })";
    SmallGame game(Stage(kind + R"(Stage", "_items": ["piece_*"], "_slots": ["slot_*"], "_backgroundBtn": "back",
                                   "_rotateBtn": "turn", "_dragRoot": ".", "_piecesRoot": "." })",
                         Picture("back", {0, 200}, button) + "," + Picture("turn", {0, -200}, button) + "," +
                             slot("slot_1", -100, "piece_2") + "," + slot("slot_2", 0, "piece_1") + "," +
                             slot("slot_3", 100, "piece_3") + "," + Picture("piece_1", {}, piece) + "," +
                             Picture("piece_2", {}, piece) + "," + Picture("piece_3", {}, piece)));
    for (const char* light : {"slot_1/light", "slot_3/light"}) EXPECT_FALSE(game.IsShown(light)) << light;
}

TEST(AnyTreaty, KeepsItsRimOverAPieceThatHasBeenCarried) {
    const std::string kind = R"({ "type": "MG::SecretInformation::MgSecretInformation)";
    const std::string button = R"({ "type": "Button" })", piece = kind + R"(Item" })";
    const auto slot = [&](const std::string& name, float x, const std::string& item) {
        return Picture(name, {x, 0}, kind + R"(Slot", "_targetItem": "../table/)" + item + "\" }") + ",";
    };
    SmallGame game(Stage(
        kind + R"(Stage", "_items": ["table/one", "table/two"], "_slots": ["left", "right"], "_backgroundBtn": "back",
                  "_rotateBtn": "turn", "_dragRoot": "hand", "_piecesRoot": "table" })",
        Picture("back", {}, button) + "," + Picture("turn", {300, 0}, button) + "," + slot("left", -100, "two") +
            slot("right", 100, "one") +
            Thing("table", {}, "",
                  Picture("one", {-100, 0}, piece) + "," + Picture("two", {100, 0}, piece) + "," + Picture("rim", {})) +
            R"(, { "name": "hand" })"));
    game.Press(Vec2{-100, -20}).Settle().Press(Vec2{100, -20}).Settle();
    EXPECT_EQ(game.Find("table/one").LocalPosition().x, 100);
    EXPECT_TRUE(IsOver(game.Find("table/rim"), game.Find("table/one")));
}
