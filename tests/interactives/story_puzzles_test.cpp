#include "core/player_info.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "inventory/inventory.h"
#include "story/dialogue_manager.h"
#include "tests/driver/give.h"
#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

TEST(NameTags, TradePlacesWhetherPressedOrDragged) {
    OpenPuzzle game("rm_glasshouse", "name_tags");
    const auto place = [&](const char* tag) { return Vec2(game.Find(tag).Position()); };
    const Vec2 cap = place("tag_mayor"), hat = place("tag_ines"), bun = place("tag_cat");
    game.Press("tag_mayor").Settle().Press("tag_ines").Wait(0.5f);
    EXPECT_EQ(place("tag_mayor"), hat);
    EXPECT_EQ(place("tag_ines"), cap);
    game.Drag("tag_ines", "tag_cat").Wait(0.5f);
    EXPECT_EQ(place("tag_ines"), bun);
    game.Drag("tag_cat", "tag_finn").Wait(0.5f).Drag("tag_finn", "tag_odile").Wait(0.5f);
    EXPECT_FALSE(game.IsWon());
    game.Drag("tag_odile", "tag_tobias").Wait(1.6f).Screenshot("name_tags_won");
    game.Wait(2).HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST(TideTable, LetsWhatWasReadWrongBeReadAgain) {
    OpenPuzzle game("rm_quay", "tide_table", [] { PlayerInfo::Instance->SetEventDone("get_paperboat"); });
    const auto read = [&](const std::string& gap, int variant) {
        game.Press("wet_" + gap).Settle().Press("variants_" + gap + "/may_be_" + std::to_string(variant)).Settle();
    };
    const auto word = [&](const char* gap) { return game.Get<Text>(std::string("word_") + gap).GetText(); };
    game.Press("wet_moon").Settle().Screenshot("tide_table_moon").Press("wet_moon").Settle();
    EXPECT_EQ(game.Find("variants_moon").LocalScale().x, 0) << "a second press puts them away";
    read("moon", 1);
    EXPECT_EQ(word("moon"), "the cat");
    read("saturday", 2);
    read("monday", 1);
    game.Press("wet_tuesday").Settle().Press("wet_moon").Settle();
    game.Press("variants_moon/may_be_2").Settle();
    EXPECT_EQ(word("moon"), "the moon");
    game.Press("wet_tuesday").Settle().Screenshot("tide_table_tuesday");
    EXPECT_FALSE(game.IsWon());
    game.Press("variants_tuesday/may_be_3").Wait(2).Screenshot("tide_table_won");
    game.Wait(2).HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST(ToyChest, CountsEachClueOnceAndNothingElse) {
    OpenPuzzle game("rm_harbour_office", "chest");
    const auto left = [&] { return game.Get<Text>("slip/left").GetText(); };
    const auto look = [&](const char* at) { game.Press(at).Wait(0.8f).HearOut(); };
    look("no_kite");
    look("no_kite");
    EXPECT_EQ(left(), "4");
    for (const char* toy : {"marbles", "frog", "yoyo", "horn"}) look(toy);
    EXPECT_EQ(left(), "4");
    for (const char* clue : {"bear", "no_string", "no_boots"}) look(clue);
    EXPECT_EQ(left(), "1");
    game.Press("no_biscuits").Wait(0.8f).Screenshot("toy_chest_won").HearOut().Wait(2);
    EXPECT_TRUE(game.IsShown("lookout"));
    game.HearOut().Press("into_chest").Settle();
    EXPECT_FALSE(game.IsShown("zz_chest/intr_toy_chest/bear")) << "he is at the window";
    EXPECT_TRUE(game.IsShown("has_kite"));
}

TEST(CaveBlinks, WantsItsWholeWordAgainAfterAMistake) {
    OpenPuzzle game("rm_harbour_office", "cave_blinks", [] { PlayerInfo::Instance->SetEventDone("use_eyepiece"); });
    const auto pull = [&](const char* cord) { game.Press(std::string("pulls/") + cord).Wait(2).HearOut(); };
    for (const char* cord : {"long", "short"}) pull(cord);
    EXPECT_TRUE(game.IsShown("answered_2"));
    pull("horn");
    EXPECT_FALSE(game.IsShown("answered_1"));
    for (const char* cord : {"long", "long"}) pull(cord);
    EXPECT_FALSE(game.IsShown("answered_1"));
    for (const char* cord : {"long", "short", "short", "long"}) pull(cord);
    EXPECT_FALSE(game.IsWon());
    game.Press("pulls/short").Wait(0.3f).Screenshot("cave_blinks_flash").Wait(1.8f).Screenshot("cave_blinks_won");
    game.Wait(3).HearOut();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("cave_answers"));
}

// ---- the cave

TEST(CatsEye, GlimmersInTheDarkUntilItIsPressed) {
    Play game("rm_sea_cave");
    game.Wait(10).HearOut();
    game.Press("rock/dark").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("bubble")) << "all there is to see is the rock";
    game.Restart().Wait(1).HearOut();
    EXPECT_TRUE(game.IsShown("cats_eye/open")) << "nobody rows in twice";

    Give(game, "inv_musicbox");
    game.Press("items/inv_musicbox_slot").Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("cats_eye/open")) << "it doesn't glimmer over what is taken out of the bag";
    game.Press("item_close_ups/close").Settle().Wait(1);
    ASSERT_TRUE(game.IsShown("cats_eye/open"));

    game.Press("cats_eye/open").Wait(0.2f);
    EXPECT_TRUE(InputLock::Get().IsHeld());
    game.Until("somebody says hush", [] { return DialogueManager::IsDialogueActive(); });
    EXPECT_FALSE(game.IsShown("cats_eye/open"));
    game.Restart();
    EXPECT_TRUE(DialogueManager::Instance->IsDialogueActiveOrComplete("arrival")) << "the talk goes on";
    EXPECT_FALSE(game.IsShown("rock/dark"));
}

// What is seen in the dark can be taken there. All the rest waits for the light, the bell as well.
TEST(CatsEye, LetsFindsBeTakenInTheDark) {
    Play game("rm_sea_cave");
    game.Wait(10).HearOut();
    Give(game, "inv_clapper");
    game.Screenshot("cave_dark").Screenshot("cave_dark_phone", 1600, 720);
    for (const char* find : {"bottle_11", "piece_11"}) {
        game.Press(find).Wait(1);
        EXPECT_FALSE(game.IsShown(find));
    }
    for (const char* find : {"bottle_12", "piece_12"}) EXPECT_FALSE(game.PlaceToPress(game.Find(find)));
    const Vec2 bell = game.Find("breath/bell").Position();
    game.Drag(Vec2(game.Find("items/inv_clapper_slot").Position()), bell).Wait(1.5f);
    EXPECT_TRUE(game.IsShown("bubble")) << "it is too early";
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_clapper"));
}

TEST(CatsEye, IsntInTheWayOfWhoHasBeenThereBefore) {
    Play game("rm_sea_cave");
    PlayerInfo::Instance->SetEventDone("arrival");
    game.Restart().Wait(1).HearOut();
    for (const char* gone : {"rock/dark", "rowing", "cats_eye/open"}) EXPECT_FALSE(game.IsShown(gone)) << gone;
}

TEST(FinnsTale, GoesOnWithTheNextTurnWhoeverInterruptsHim) {
    Play game("rm_sea_cave");
    PlayerInfo::Instance->SetEventDone("arrival");
    const auto open = [&] { game.Restart().Wait(1).HearOut().Press("into_finns_tale").Settle().Wait(2); };
    open();
    const Vec2 home(game.Find("calm_sea").Position());
    game.Drag("calm_sea", "place_5").Wait(1.5f);
    EXPECT_TRUE(game.IsShown("bubble")) << "that is another story";
    EXPECT_EQ(Vec2(game.Find("end/calm_sea").Position()), home);
    game.HearOut().Drag("end/arm_holds", "place_6").Settle().Drag("end/boat_tips", "place_5").Wait(1);
    EXPECT_TRUE(game.IsShown("bubble"));
    open();
    EXPECT_TRUE(game.IsShown("told_end")) << "what is told stays on the wall";
    EXPECT_FALSE(game.IsShown("end"));
    EXPECT_TRUE(game.IsShown("middle/says"));
}

// ---- the lamp room

TEST(EelKnot, IsTiedAsTheVerseGoes) {
    OpenPuzzle game("rm_lighthouse", "eel_knot", [] {
        for (const char* done : {"use_rope_bells", "use_lens"}) PlayerInfo::Instance->SetEventDone(done);
    });
    const Vec2 home(game.Find("turn_1/eel").Position());
    game.Screenshot("eel_knot_1").Drag("turn_1/eel", "verse").Wait(1).HearOut();
    EXPECT_EQ(Vec2(game.Find("turn_1/eel").Position()), home);
    game.Press(Vec2(game.Find("verse").Position())).Wait(1);
    EXPECT_TRUE(game.IsShown("bubble")) << "nor does he go where nothing is to be tied";
    game.HearOut();
    game.Drag("turn_1/eel", "turn_1/place").Wait(1).Screenshot("eel_knot_2");
    EXPECT_FALSE(game.IsShown("turn_1"));
    const Vec2 pole = game.Find("turn_2/place").Position();
    game.Press(pole - Vec2{0, 300}).Wait(1).Screenshot("eel_knot_3");
    EXPECT_FALSE(game.IsShown("turn_2")) << "he swims round it wherever it is pressed";
    game.Drag("turn_3/eel", "turn_3/place").Wait(0.8f).Screenshot("eel_knot_4");
    game.Wait(4).HearOut();
    EXPECT_TRUE(game.IsShown("gates/gmg_bells"));
}

TEST(EelKnot, LiesRoundThePoleOnceItWasLedRoundIt) {
    OpenPuzzle game("rm_lighthouse", "eel_knot", [] { PlayerInfo::Instance->SetEventDone("use_rope_bells"); });
    game.Drag("turn_1/eel", "turn_1/place").Wait(1);
    const Vec2 home(game.Find("turn_2/eel").Position()), beyond(game.Find("verse").Position());
    game.Point(home).Hold().Point({beyond.x, home.y}).Frames(3);
    EXPECT_FLOAT_EQ(game.Find("turn_2/bend").Position().x, game.Find("turn_2/eel").Position().x) << "he is there only";
    game.Point(home - Vec2{0, 120}).Wait(0.3f);
    EXPECT_NEAR(game.Find("turn_2/bend").Position().x, game.Find("turn_2/far_side").Position().x, 1);
    game.Screenshot("eel_knot_held").Release().Wait(1);
    EXPECT_TRUE(game.IsShown("turn_3")) << "round it is round it, wherever he is let go";
}

TEST(EelKnot, IsTiedAlreadyForWhoeverHadHungUpTheRope) {
    Play game("rm_lighthouse");
    PlayerInfo::Instance->SetEventDone("use_rope");
    game.Restart().Wait(1).HearOut();
    EXPECT_TRUE(game.IsShown("bell_rope"));
    for (const char* gone : {"use_rope_bells", "into_eel_knot", "loose_rope"}) EXPECT_FALSE(game.IsShown(gone)) << gone;
}

// In which order they are rung, only the great lamp shows.
TEST(ShipsBells, WaitForTheirRopeAndForTheLamp) {
    for (const auto& [first, second] : {std::pair{"use_rope", "use_lens"}, std::pair{"use_lens", "use_rope"}}) {
        Play game("rm_lighthouse");
        PlayerInfo::Instance->SetEventDone(first);
        game.Restart().Wait(1).HearOut();
        game.Press(Vec2(game.Find("gates/gmg_bells").Position())).Wait(1);
        game.Screenshot("ships_bells_after_" + std::string(first));
        EXPECT_TRUE(game.IsShown("bubble")) << "after " << first << " somebody says what is missing";
        game.HearOut().Find(second).SetActive(true);
        game.Wait(2).HearOut().Wait(12).HearOut();
        EXPECT_TRUE(game.IsShown("gates/gmg_bells")) << second;
        game.Restart().Wait(1).HearOut();
        EXPECT_TRUE(game.IsShown("gates/gmg_bells")) << second << " long ago";
    }
}

// It was once possible to ring them by heart.
TEST(ShipsBells, AreNotRungAgainWhenTheLampBurnsAtLast) {
    Play game("rm_lighthouse");
    PlayerInfo::Instance->SetEventDone("win_mg_bells", "mg_bells");
    for (const char* done : {"use_rope", "after_mg_bells"}) PlayerInfo::Instance->SetEventDone(done);
    game.Restart().Wait(1).HearOut().Find("use_lens").SetActive(true);
    game.Wait(2).HearOut().Wait(12).HearOut();
    EXPECT_TRUE(game.IsShown("into_chart"));
    EXPECT_FALSE(game.IsShown("gates/gmg_bells"));
}
