#include "engine/animation/tintable.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

// Into the slots from the first one on; an empty name leaves a slot as it is.
void Sort(MiniGame& game, const std::string& stage, const std::vector<std::string>& telegrams) {
    for (std::size_t i = 0; i < telegrams.size(); ++i)
        if (!telegrams[i].empty())
            game.Drag(stage + "/strips/" + telegrams[i], stage + "/slot_" + std::to_string(i + 1)).Settle();
}

}  // namespace

TEST(ManyFeet, SendsEverybodyWhatOnlyHeCanMean) {
    MiniGame game("mg_many_feet");
    game.Screenshot("many_feet_1_start").Screenshot("many_feet_1_start_phone", 1707, 768);
    Sort(game, "stage_1", {"milk", "yarn", "fish"});
    EXPECT_FALSE(game.IsShown("stage_1/done_1")) << "others have nothing else to eat";
    game.Screenshot("many_feet_2_half").Restart();
    game.Drag("stage_1/strips/fish", "stage_1/slot_8").Settle();
    Sort(game, "stage_1", {"", "", "mouse", "bed", "honey", "cherries", "ice", "", "sled"});
    game.Settle().Screenshot("many_feet_3_second");
    Sort(game, "stage_2", {"shoe", "bone", "ball", "chestnut", "tree", "peanuts", "wood", "saw"});
    EXPECT_FALSE(game.IsWon());
    game.Drag("stage_2/strips/tooth", "stage_2/slot_9").Wait(1).Screenshot("many_feet_4_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(ManyFeet, BeginsAnewWhenTheBoatHasLeft) {
    MiniGame game("mg_many_feet");
    const Vec3 home = game.Find("stage_1/strips/fish").Position();
    game.Drag("stage_1/strips/fish", "stage_1/slot_3").Settle().Wait(303).Settle();
    EXPECT_EQ(game.Find("stage_1/strips/fish").Position(), home);
    EXPECT_FALSE(game.IsWon());
}

namespace {

// One piece, one group, no clock.
const std::string OneStrip =
    R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Messagedecoding::MmgMessagedecodingStage", "_dragObjectMessagedecodings": ["strip"], "startState": [-1],
          "_dropZoneMessagedecodings": ["slot"], "_viewSlots": [ { "DropZones": ["slot"], "CompleteMark": "mark" } ] } ], "children": [
        { "name": "slot", "components": [ { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
            { "type": "MG::Messagedecoding::DropZoneMessagedecoding" } ] },
        { "name": "strip", "at": [0, 250], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
            { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
            { "type": "MG::Messagedecoding::DragObjectMessagedecoding", "ViewSlotNumber": 0 } ] },
        { "name": "mark", "active": false }
    ] } ])";

}  // namespace

TEST(MessageDecoding, IsSkippedHoweverFewPiecesThereAre) {
    SmallGame game(OneStrip);
    game.Skip().Wait(1).Settle();
    EXPECT_EQ(game.Find("stage/strip").Position(), game.Find("stage/slot").Position());
    EXPECT_TRUE(game.IsShown("stage/mark") && game.IsWon());
}

TEST(MessageDecoding, MarksWhatNeedsNoFlightToItsPlace) {
    SmallGame game(OneStrip);
    game.Drag("stage/strip", "stage/slot").Settle();
    EXPECT_TRUE(game.IsShown("stage/mark") && game.IsWon());
}

// It has a group of its own, by which it waits unseen.
TEST(AnyManyFeet, ComeHomeBehindACover) {
    SmallGame game(
        Stage(R"({ "type": "MmgMessagedecodingStage", "_dragObjectMessagedecodings": ["piece"],
             "_dropZoneMessagedecodings": ["zone"], "_viewSlots": [ { "DropZones": ["zone"], "CompleteMark": "mark" } ],
             "startState": [-1], "winState": [0], "_isTimerAvailable": true, "_timerText": "time",
             "_timerStartValue": 0.5, "_blackScreen": "cover" })",
              Picture("piece", {-200, 0}, R"({ "type": "DragObjectMessagedecoding", "ViewSlotNumber": 0 })") + "," +
                  Thing("zone", {200, 0}, R"({ "type": "DropZoneMessagedecoding" })") + "," + Picture("mark", {}) +
                  "," + Thing("time", {}, R"({ "type": "UiRect" }, { "type": "Text" })") + "," +
                  Picture("cover", {}, R"({ "type": "CanvasGroup", "_alpha": 0 })")));
    game.Until("it is dark", [&] {
        const SceneObject& cover = game.Find("cover");
        return CanvasGroup::AlphaOf(cover) * cover.Need<Tintable>().GetColor().a > 0.9f;
    });
}

TEST(AnyManyFeet, HaveAClockThatMayWaitSwitchedOff) {
    SmallGame game(Stage(
        R"({ "type": "MmgMessagedecodingStage", "_isTimerAvailable": true, "_timerText": "clock", "startState": [],
             "winState": [], "_viewSlots": [ { "DropZones": ["zone"] } ] })",
        Thing("zone", {}, R"({ "type": "DropZoneMessagedecoding" })") + "," +
            Off(Thing("clock", {}, R"({ "type": "UiRect" }, { "type": "Text" })"))));
    EXPECT_TRUE(game.IsShown("stage/clock"));
}
