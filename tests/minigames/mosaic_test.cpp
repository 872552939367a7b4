#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Mosaic, IsWonWhenBothStreamsRunThrough) {
    MiniGame game("mg_mosaic");
    const std::string start = game.Saved();
    game.Screenshot("mosaic_1_start").Press("crab").Wait(0.2f).Screenshot("mosaic_2_picked").Press("crab").Settle();
    EXPECT_EQ(game.Saved(), start) << "pressed again, it is let go";

    const std::pair<const char*, const char*> trades[] = {
        {"angelfish", "octopus"}, {"crab", "dolphin"},  {"squid", "turtle"},      {"crab", "squid"},
        {"jellyfish", "shell"},   {"lobster", "whale"}, {"jellyfish", "lobster"}, {"seal", "fish"}};
    for (const auto& [first, second] : trades) game.Press(first).Settle().Press(second).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("mosaic_3_nearly").Restart();
    game.Press("jellyfish").Settle().Press("seal").Wait(0.3f).Screenshot("mosaic_4_travel").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Also where the second trade begins with the stone that is only just arriving.
TEST(Mosaic, WaitsForNobodyWhoKnowsTheNextTwo) {
    const std::vector<const char*> ways[] = {{"angelfish", "octopus", "crab", "dolphin"},
                                             {"angelfish", "octopus", "octopus", "dolphin"}};
    for (const auto& stones : ways) {
        std::string wanted;
        const float quick = stones[1] == stones[2] ? 0.4f : 0.2f;  // any quicker, it is a double click
        for (const float pause : {1.f, quick}) {
            MiniGame game("mg_mosaic");
            std::vector<Vec2> places;
            for (const char* stone : stones) places.push_back(*game.PlaceToPress(game.Find(stone)));
            for (const Vec2 place : places) game.Touch(place).Wait(pause - 0.1f);
            game.Wait(2);
            if (pause == 1) wanted = game.Saved();
            EXPECT_EQ(game.Saved(), wanted) << stones[2] << " after " << pause;
        }
    }
}

TEST(Mosaic, TradesWhatADragJoinsWhateverWasPickedBefore) {
    std::string wanted;
    for (const char* before : {"", "crab", "dolphin", "angelfish"}) {
        MiniGame game("mg_mosaic");
        if (*before) game.Press(before).Settle().Wait(0.5f);
        game.Drag("angelfish", "octopus").Settle();
        if (wanted.empty()) wanted = game.Saved();
        EXPECT_EQ(game.Saved(), wanted) << before;
    }
}

// One of its places is free.
TEST(AnyMosaic, MayBePressedQuicklyBesideItsStage) {
    const auto tile = [](const std::string& name, float x, int color, const std::string& slot) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgFloormosaicItem", "_colorID": )" + std::to_string(color) +
                           R"(, "_startSlot": "../)" + slot + "\" }");
    };
    const auto slot = [](const std::string& name, float x, int color) {
        return Thing(name, {x, 0}, R"({ "type": "MgFloormosaicSlot", "_colorID": )" + std::to_string(color) + " }");
    };
    SmallGame game("[" + Thing("stage", {}, R"({ "type": "MgFloormosaicStage", "_items": ["../tile_*"],
                                                 "_slots": ["../slot_*"] })") +
                   "," + slot("slot_1", -100, 1) + "," + slot("slot_2", 0, -1) + "," + slot("slot_3", 100, 2) + "," +
                   tile("tile_1", -100, 2, "slot_1") + "," + tile("tile_2", 100, 1, "slot_3") + "]");
    game.Press(Vec2{-100, 0}).Press(Vec2{100, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}
