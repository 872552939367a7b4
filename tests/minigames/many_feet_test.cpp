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
