#include "core/player_info.h"
#include "engine/text/text.h"
#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

TEST(NameTags, TradePlacesWhetherPressedOrDragged) {
    OpenPuzzle game("rm_glasshouse", "name_tags");
    const auto place = [&](const char* tag) { return Vec2(game.Find(tag).Position()); };
    const Vec2 cap = place("tag_mayor"), hat = place("tag_ines"), bun = place("tag_cat");
    game.Press("tag_mayor").Settle().Press("tag_ines").Settle();
    EXPECT_EQ(place("tag_mayor"), hat);
    EXPECT_EQ(place("tag_ines"), cap);
    game.Drag("tag_ines", "tag_cat").Settle();
    EXPECT_EQ(place("tag_ines"), bun);
    game.Drag("tag_cat", "tag_finn").Settle().Drag("tag_finn", "tag_odile").Settle();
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
