#include "kits/base_drag_n_drop.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class BeachFinds : public MiniGame {
public:
    BeachFinds() : MiniGame("mg_beach_finds") {}
    void Lay(const std::string& find, const std::string& cushion) { Drag(find, cushion).Wait(0.3f); }
};

}  // namespace

TEST(BeachFinds, LieOnTheirCushionsTideByTide) {
    BeachFinds game;
    game.Screenshot("beach_finds_1_start").Screenshot("beach_finds_1_start_phone", 1707, 768);
    game.Lay("boot", "stage_1/cushion_1");
    EXPECT_TRUE(game.IsShown("stage_1/cushion_1/wrong"));
    EXPECT_EQ(game.Find("mill").Angle(), 0);
    const Vec2 boot = game.Find("boot").Position();
    game.Drag(boot, boot + Vec2{30, 10}).Wait(0.3f);
    EXPECT_TRUE(game.IsShown("stage_1/cushion_1/wrong")) << "it still lies there";
    game.Lay("feather", "stage_1/cushion_1");
    EXPECT_TRUE(BaseDragNDrop::IsDragging()) << "the boot was driven out";
    game.Press({-560, 0}).Wait(0.3f);
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    EXPECT_TRUE(game.IsShown("stage_1/cushion_1/right"));
    EXPECT_NE(game.Find("mill").Angle(), 0) << "it turns in the wind that the feather came with";
    game.Lay("key", "stage_1/cushion_2");
    const auto drifts = [&] {
        const float angle = game.Find("boat").Angle();
        game.Wait(0.3f);
        return game.Find("boat").Angle() != angle;
    };
    EXPECT_TRUE(drifts());
    game.Lay("anchor", "stage_1/cushion_3");
    EXPECT_FALSE(drifts()) << "it lies at anchor";
    game.Screenshot("beach_finds_2_half");
    game.Lay("shell", "stage_1/cushion_4");
    game.Settle();
    EXPECT_FALSE(game.IsWon());

    game.Restart();
    EXPECT_TRUE(game.IsShown("stage_1/cushion_4/right")) << "what was sorted stays in sight";
    game.Screenshot("beach_finds_3_second_tide");
    int cushion = 0;
    for (const char* find : {"pawn", "thread", "bell", "gear"})
        game.Lay(find, "stage_2/cushion_" + std::to_string(++cushion));
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

// Two finds, two cushions, and the rest as it comes.
TEST(Evidence, CanBeSortedAnew) {
    const auto thing = [](const std::string& name, int x, int y, const std::string& kind) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + ", " + std::to_string(y) +
               R"(], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
               { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, { "type": ")" +
               kind + R"(" } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgEvidenceStage", "dragObjectEvidences": ["shell", "boot"], "dropZoneEvidences": ["blue", "red"],
          "startState": [-1, -1], "_isBlockInCorrectPosition": false } ], "children": [ )" +
        thing("blue", -200, 0, "DropZoneEvidence") + ", " + thing("red", 200, 0, "DropZoneEvidence") + ", " +
        thing("shell", -200, 250, "DragObjectEvidence") + ", " + thing("boot", 200, 250, "DragObjectEvidence") +
        " ] } ]");
    game.Drag("shell", "blue").Settle().Drag("shell", "red").Settle();
    game.CloseAndReopen();
    EXPECT_EQ(game.Find("shell").Position(), game.Find("red").Position()) << "though it lay right before";
    game.Drag("shell", "blue").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("boot", "red").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Both stages are in view from the start.
TEST(AnyBeachFinds, HaveLightsThatWaitForTheirStage) {
    const auto stage = [](const std::string& name) {
        return Thing(name, {}, R"({ "type": "MmgEvidenceStage", "dragObjectEvidences": ["shell"],
                                    "dropZoneEvidences": ["cushion"], "startState": [-1], "winState": [0] })",
                     Picture("shell", {}, R"({ "type": "DragObjectEvidence" })") + "," +
                         Picture("cushion", {200, 0}, R"({ "type": "DropZoneEvidence", "_currectLight": "light" })",
                                 Picture("light", {})));
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]");
    for (const char* light : {"first/cushion/light", "second/cushion/light"})
        EXPECT_FALSE(game.IsShown(light)) << light;
}

// Nothing says where they belong at rest.
TEST(AnyBeachFinds, TouchTheirPlacesWithWhatLiesBelowThem) {
    SmallGame game(
        Stage(R"({ "type": "MmgEvidenceStage", "dragObjectEvidences": ["shell"], "dropZoneEvidences": ["cushion"],
                   "startState": [-1], "winState": [0] })",
              Thing("shell", {-200, 0}, R"({ "type": "DragObjectEvidence" })", Picture("look", {}, Area)) + "," +
                  Thing("cushion", {200, 0}, R"({ "type": "DropZoneEvidence" })", Picture("seat", {}, Area))));
    game.Drag("stage/shell", "stage/cushion").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyBeachFinds, MayBelongElsewhereAtTheNextStage) {
    const auto stage = [](const std::string& name, const std::string& slot) {
        return Thing(
            name, {},
            R"({ "type": "MmgEvidenceStage", "dragObjectEvidences": ["../shell"], "dropZoneEvidences": ["../)" + slot +
                R"("], "startState": [-1], "winState": [0] })");
    };
    SmallGame game("[" + stage("stage_1", "box") + "," + stage("stage_2", "cushion") + "," +
                   Picture("box", {-200, 0}, Area + R"(, { "type": "DropZoneEvidence" })") + "," +
                   Picture("cushion", {200, 0}, Area + R"(, { "type": "DropZoneEvidence" })") + "," +
                   Picture("shell", {0, -200}, Area + R"(, { "type": "DragObjectEvidence" })") + "]");
    for (const float x : {-200.0f, 200.0f}) {
        EXPECT_FALSE(game.IsWon());
        game.Drag(Vec2(0, -200), Vec2(x, 0)).Wait(1);
    }
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyBeachFinds, AreAwayFromTheirPlaceAsSoonAsTheyAreTaken) {
    SmallGame game(Stage(
        R"({ "type": "MmgEvidenceStage", "dragObjectEvidences": ["feather"], "dropZoneEvidences": ["cushion", "box"],
             "startState": [0, -1], "winState": [-1, 0], "_dragObjectDropType": "AttachToDropZone" })",
        Picture("cushion", {-200, 0}, Area + R"(, { "type": "DropZoneEvidence" })") + "," +
            Picture("box", {200, 0}, Area + R"(, { "type": "DropZoneEvidence" })") + "," +
            Picture("feather", {0, -200}, Area + R"(, { "type": "DragObjectEvidence" })") + "," +
            Thing("mill", {}, R"({ "type": "MmgEvidenceRotatingObject",
                                   "_parentConditions": [ { "Parent": "../cushion", "Child": "../feather" } ] })")));
    const auto turns = [&] {
        const float angle = game.Find("mill").Angle();
        game.Wait(0.3f);
        return game.Find("mill").Angle() != angle;
    };
    EXPECT_TRUE(turns());
    game.Point({-200, 0}).Hold().Frames(2).Point({0, 200}).Frames(2);
    EXPECT_FALSE(turns()) << "it is in the hand";
    game.Point({-200, 0}).Release().Settle();
    EXPECT_TRUE(turns()) << "it lies there again";
}
