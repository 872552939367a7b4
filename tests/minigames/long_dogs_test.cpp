#include "minigames/long_dogs/long_dogs.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(LongDogs, SlideOnlyAsFarAsTheNextOne) {
    const Vec2 board{600, 600};
    const std::vector<Lying> all = {{{-150, 50}, {200, 100}}, {{150, 0}, {100, 200}, DragDirection::Vertical}};
    EXPECT_EQ(SlideTowards(all, 0, {290, 300}, board), (Vec2{0, 50}));
    EXPECT_EQ(SlideTowards(all, 0, {-290, 0}, board), (Vec2{-200, 50}));
    EXPECT_EQ(SlideTowards(all, 1, {0, 900}, board), (Vec2{150, 200}));
}

TEST(LongDogs, MakeWayForThePuppy) {
    MiniGame game("mg_long_dogs");
    constexpr float Cell = 90;
    const auto push = [&](const std::string& dog, Vec2 cells) {
        const Vec2 from = game.Find(dog).Position();
        game.Drag(from, from + cells * Cell).Settle();
    };
    game.Screenshot("long_dogs_1_start");
    push("puppy", {3, 0});  // as everybody tries first
    EXPECT_FALSE(game.IsWon());
    push("puppy", {-3, 0});
    push("puppy", {1, 0});
    push("dog_3", {-3, 0});
    push("dog_4", {0, 1});
    push("dog_5", {0, -1});
    push("dog_8", {2, 0});
    push("dog_1", {0, -3});
    game.Screenshot("long_dogs_2_half").Restart();
    push("puppy", {1, 0});
    push("dog_2", {0, 3});
    push("puppy", {-1, 0});
    push("dog_1", {0, 3});
    push("dog_8", {-3, 0});
    push("dog_1", {0, -3});
    push("dog_4", {0, -3});
    EXPECT_FALSE(game.IsWon());
    push("puppy", {3, 0});
    game.Wait(1).Screenshot("long_dogs_3_won").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
