#include "core/time_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <sstream>

// The games of the paper cabinet, most of which are won by things that trade places.

namespace {

struct Way {
    const char* game;
    const char* moves;  // what is pressed in turn; "a>b": a is carried onto b
};

const Way Ways[] = {
    {"passed_on",
     "from_girl from_baker from_sailor>from_captain from_sailor from_girl from_lamplighter>from_fisher from_sailor "
     "from_lamplighter"},
    {"cat_island",
     "sheet_1 sheet_4 turn_1 turn_1 turn_1 sheet_2 sheet_12 turn_2 sheet_3 sheet_6 turn_3 turn_3 sheet_1 sheet_9 "
     "turn_4 turn_4 sheet_5 sheet_8 turn_5 turn_5 sheet_3 sheet_7 turn_6 sheet_3 sheet_5 turn_8 turn_8 turn_8 sheet_1 "
     "sheet_10 turn_9 turn_9 sheet_1 sheet_11 turn_10 turn_10 turn_11 turn_11 turn_12 turn_12 turn_12"},
    {"stamps",
     "balloon_1 ship_6 wheel_2 wheel_2 wheel_2 balloon_1 rider_5 wheel_1 wheel_1 rider_1 ship_5 wheel_3 wheel_3 "
     "wheel_3 "
     "wheel_3 wheel_2 balloon_2>rider_6"},
    {"paper_birds",
     "news clock tickets>score stripes chart tickets>chart tickets letter score>squares squares chart squares>letter "
     "score clock"},
    {"treaty",
     "place_2 turn place_6 place_11 turn place_4 turn turn place_9 turn turn turn place_3 turn turn turn place_10 turn "
     "place_5 turn place_8 place_2"},
    {"paper_ring", "letter seedling log>cards/tree boat log boat>cards/sheet scraps letter"},
    {"town_crest",
     "gull_tail herring_tail goat_tail>cat_tail rooster_tail goat_tail rooster_tail>snail_tail snail_body herring_body "
     "cat_body>gull_body rooster_body cat_body snail_body>goat_body rooster_body snail_body rooster_head>herring_head "
     "rooster_head gull_head snail_head>cat_head rooster_head goat_head rooster_head>snail_head"},
    {"worm_carving",
     "board_7 board_1 board_11>board_2 board_12 board_3 board_10>board_4 board_9 board_5 board_8>board_6 board_13 "
     "board_7 board_10>board_9"},
    {"three_tides",
     "half_6 low_1 half_3>low_2 half_2 low_3 high_5>low_5 high_1 low_6 high_3>half_1 half_6 half_2 high_5>half_3 "
     "high_2 half_5 high_5>half_6 high_5 high_1 high_5>high_2 high_6 high_5"},
};

class PaperCabinet : public testing::TestWithParam<Way> {};

// Left in the middle and taken up again.
TEST_P(PaperCabinet, IsWonByItsMoves) {
    const std::string name = GetParam().game;
    std::vector<std::string> moves;
    std::istringstream all(GetParam().moves);
    for (std::string move; all >> move;) moves.push_back(move);

    MiniGame game("mg_" + name);
    game.Point({-640, 0}).Screenshot(name + "_1_start");
    for (std::size_t i = 0; i < moves.size(); ++i) {
        EXPECT_FALSE(game.IsWon()) << "already before " << moves[i];
        if (i == moves.size() / 4 * 2) game.Wait(0.3f).Screenshot(name + "_2_half");
        if (const std::size_t onto = moves[i].find('>'); onto == std::string::npos)
            game.Press(moves[i]);
        else
            game.Drag(moves[i].substr(0, onto), moves[i].substr(onto + 1));
        if (i + 1 < moves.size()) game.Settle().Wait(0.6f);
    }
    game.Wait(2).Screenshot(name + "_3_solved").Settle();
    EXPECT_TRUE(game.IsWon());
}

INSTANTIATE_TEST_SUITE_P(Games, PaperCabinet, testing::ValuesIn(Ways),
                         [](const auto& way) { return std::string(way.param.game); });

}  // namespace

TEST(PassedOn, SparksWhereARibbonComesToLieRight) {
    MiniGame game("mg_passed_on");
    const auto isSparking = [&](const char* ribbon) { return game.IsShown(std::string(ribbon) + "/right_spark"); };
    EXPECT_FALSE(isSparking("from_lady")) << "it lay there before";
    game.Drag("from_lady", "from_widow").Wait(1.2f);
    EXPECT_FALSE(isSparking("from_lady"));
    game.Drag("from_lady", "from_widow").Wait(0.7f);
    EXPECT_TRUE(isSparking("from_lady"));
}

// The ribbons let the pointer through, and there is nothing but them, their points and the manager.
TEST(PassedOn, IsPlayedByItsPoints) {
    std::string things;
    for (const auto& [number, lying] : {std::pair<std::string, std::string>{"1", "2"}, {"2", "1"}, {"3", "3"}})
        things += (things.empty() ? "" : ", ") + (R"({ "name": "point_)" + number) + R"(", "at": [)" + number +
                  R"(00, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
                      { "type": "ClubDropPoint", "_mgClubSecrets": "..", "_correctClubWirePiece": "../ribbon_)" +
                  number + R"(", "_setClubWirePiece": "../ribbon_)" + lying + R"(", "_initialClubPiece": "../ribbon_)" +
                  lying + R"(" } ] }, { "name": "ribbon_)" + number +
                  R"(", "scale": 0.5, "components": [ { "type": "ClubWirePiece", "_rightSparkEffect": "spark")" +
                  (number == "1" ? R"(, "_correctToTheRight": "../ribbon_2")" : "") +
                  R"( } ], "children": [ { "name": "spark", "active": false } ] })";
    SmallGame game(
        "[ " + things + " ]",
        R"({ "type": "MgClubSecretsManager", "_clubWirePoints": ["point_*"], "_clubWirePieces": ["ribbon_*"] })");
    game.Press("point_1").Wait(0.3f).Press("point_2").Wait(0.7f);
    EXPECT_TRUE(game.Find("ribbon_1/spark").IsActive());
    EXPECT_FALSE(game.Find("ribbon_2/spark").IsActive()) << "nobody was said to follow";
    EXPECT_EQ(game.Find("ribbon_1").LocalScale().x, 0.5f);
    game.Wait(1).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(Stamps, TradeOnlyWhereWheelsTouch) {
    MiniGame game("mg_stamps");
    const std::string start = game.Saved();
    game.Drag("ship_1", "rider_2").Settle();
    EXPECT_EQ(game.Saved(), start) << "they are far from each other";
    game.Press("ship_1").Wait(0.4f);
    EXPECT_FALSE(game.IsShown("ship_1/chosen")) << "no bridge leads to it, and the pointer rests on it";
    game.Press("ship_1").Press("rider_2").Settle().Wait(0.3f);
    EXPECT_FALSE(game.IsShown("ship_1/chosen") || game.IsShown("rider_2/chosen"));
    for (int i = 0; i < 6; ++i) game.Press("wheel_2").Settle();
    EXPECT_EQ(game.Saved(), start) << "once round";
    game.Press("balloon_1").Settle().Press("wheel_2").Settle();
    const std::string turned = game.Saved();
    game.Press("balloon_2").Settle();
    EXPECT_NE(game.Saved(), turned) << "it stays picked while another one comes to the bridge";
    game.Drag("balloon_2", "balloon_1").Settle();
    EXPECT_EQ(game.Saved(), turned);
}

TEST(Stamps, TradeByOnePressOnTheirBridge) {
    MiniGame game("mg_stamps");
    const std::string start = game.Saved();
    game.Press("ship_1").Settle().Press("bridge_1/trade").Settle().Wait(0.3f);
    EXPECT_FALSE(game.IsShown("ship_1/chosen")) << "whoever was picked stays where it is";
    const std::string traded = game.Saved();
    game.Press("balloon_1").Settle().Press("ship_6").Settle();
    EXPECT_EQ(game.Saved(), start) << "both lay on the bridge";
    game.Press("wheel_1").Settle().Press("bridge_1/trade").Settle();
    EXPECT_NE(game.Saved(), traded) << "now another one lies there";
}

TEST(PaperBirds, FlyOnlyAlongABranch) {
    MiniGame game("mg_paper_birds");
    const std::string start = game.Saved();
    game.Press("letter").Settle().Press("score").Settle();
    EXPECT_EQ(game.Saved(), start) << "no branch leads there";
    EXPECT_TRUE(game.IsShown("score/chosen")) << "but it is the picked one now";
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

// The pieces let the pointer through. They fly above all else.
TEST(PaperRing, IsPlayedByItsSlots) {
    const auto slot = [](const char* number, const char* x, const char* wants) {
        return R"({ "name": "slot_)" + std::string(number) + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "MG::SelectionController", "_selectionAdd": "light" },
                  { "type": "MgSecretInformationSlot", "_selectionController": ".", "_targetItem": "../pieces/)" +
               wants +
               R"(" } ], "children": [ { "name": "light", "components": [ { "type": "UiRect" }, { "type": "Image", "_color": [1, 1, 1, 0] } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::MgInCatalogueStage::MgInCatalogueStage", "_items": ["pieces/cup", "pieces/hat"], "_slots": ["slot_1", "slot_2"], "_swapRoot": "above", "_piecesRoot": "pieces" } ], "children": [ )" +
        slot("1", "-200", "hat") + ", " + slot("2", "200", "cup") +
        R"(, { "name": "pieces", "children": [ { "name": "cup", "components": [ { "type": "MgSecretInformationItem" } ] }, { "name": "hat", "components": [ { "type": "MgSecretInformationItem" } ] } ] }, { "name": "above" } ] } ])");
    game.Press("slot_1").Point({0, -300}).Wait(0.7f);
    EXPECT_TRUE(game.IsShown("slot_1/light"));
    game.Press("slot_2").Wait(0.2f);
    EXPECT_EQ(game.Find("cup").Parent()->Name(), "above");
    game.Wait(1).Settle();
    EXPECT_EQ(game.Find("cup").Parent()->Name(), "pieces");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

namespace {

constexpr const char* Kinds[] = {"round", "square", "cone", "jug"};

// Which jar stands in a cell, from the upper left.
std::string JarAt(MiniGame& game, int column, int row) {
    const Vec2 first = game.Find("lamp_5").Position(), next = game.Find("lamp_6").Position();
    const Vec2 cell{first.x + (next.x - first.x) * static_cast<float>(column),
                    game.Find("lamp_" + std::to_string(row + 1)).Position().y};
    for (const std::string kind : Kinds)
        for (const char* number : {"_1", "_2", "_3", "_4"})
            if ((Vec2(game.Find(kind + number).Position()) - cell).Length() < 20) return kind + number;
    return "nobody";
}

}  // namespace

TEST(InkTwins, CalmDownOnceNoneSeesItsTwin) {
    MiniGame game("mg_ink_twins");
    game.Point({-640, 0}).Screenshot("ink_twins_1_start");
    for (int cell = 0; cell < 16; ++cell) {
        const std::string kind = Kinds[(cell / 4 + cell % 4) % 4], here = JarAt(game, cell % 4, cell / 4);
        if (here.starts_with(kind)) continue;
        EXPECT_FALSE(game.IsWon());
        int other = cell + 1;
        while (!JarAt(game, other % 4, other / 4).starts_with(kind)) ++other;
        game.Press(here).Settle().Press(JarAt(game, other % 4, other / 4)).Wait(0.7f);
        if (cell == 5) game.Settle().Screenshot("ink_twins_2_half").Restart();
        if (!game.IsWon()) game.Settle();
    }
    game.Wait(1).Screenshot("ink_twins_3_solved").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("lamp_1/flame"));
}

// A target of 360 degrees is as good as none, and who has no slot stays away.
TEST(CatIsland, MayHaveSlotsThatArePressedThemselves) {
    const auto slot = [](const std::string& n, int x, const std::string& item, int target) {
        return R"({ "name": "slot_)" + n + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [150, 150] }, { "type": "Image" },
          { "type": "MG::Stash::MmgStashSlot", "_targetItem": "/game/stage/)" +
               item + R"(", "_targetRotation": )" + std::to_string(target) +
               R"(, "_rotateBtn": "turn", "_deltaRotation": 90, "_selectionAdd": "add" } ], "children": [
          { "name": "add", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [150, 150] }, { "type": "Image", "_isRaycastTarget": false } ] },
          { "name": "turn", "at": [50, -50], "components": [ { "type": "UiRect", "_sizeDelta": [40, 40] }, { "type": "Image" }, { "type": "Button" } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [800, 600] }, { "type": "CanvasGroup" },
        { "type": "MG::Stash::MmgStashStage", "_canvasGroup": ".", "_items": ["tile_1", "tile_2", "tile_3"], "_slots": ["slot_1", "slot_2"] } ], "children": [ )" +
        slot("1", -100, "tile_2", 360) + ", " + slot("2", 100, "tile_1", 90) + R"(,
        { "name": "tile_1", "at": [-100, 0], "components": [ { "type": "UiRect", "_sizeDelta": [140, 140] }, { "type": "Image", "_isRaycastTarget": false } ] },
        { "name": "tile_2", "at": [100, 0], "angle": 270, "components": [ { "type": "UiRect", "_sizeDelta": [140, 140] }, { "type": "Image" } ] },
        { "name": "tile_3", "at": [300, 0], "components": [ { "type": "UiRect", "_sizeDelta": [140, 140] }, { "type": "Image" } ] } ] } ])");
    game.Press(Vec2{-100, 30}).Settle();
    EXPECT_TRUE(game.IsShown("slot_1/add"));
    game.Press(Vec2{100, 30}).Settle();
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("slot_1/add"));
    EXPECT_FALSE(game.IsWon());
    game.Press("slot_1/turn").Settle().Press("slot_2/turn").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
