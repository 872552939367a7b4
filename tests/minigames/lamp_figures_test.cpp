#include "engine/animation/tintable.h"
#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(LampFigures, IsWonWhenEveryLampBurns) {
    MiniGame game("mg_lamp_figures");
    const auto trade = [&](int first, int second) {
        game.Press("figure_" + std::to_string(first)).Press("figure_" + std::to_string(second)).Settle();
    };
    const auto burns = [&](const char* lamp) { return game.Get<Tintable>(lamp).GetColor().a == 1; };
    game.Wait(0.6f).Point({-640, 0}).Screenshot("lamp_figures_1_start");
    EXPECT_TRUE(burns("place_5/lamp_anchor"));
    EXPECT_FALSE(burns("place_5/lamp_star")) << "each lamp of a place has a will of its own";

    trade(1, 4);
    trade(2, 6);
    game.Press("figure_3").Wait(0.6f).Screenshot("lamp_figures_2_picked").Press("figure_8").Wait(0.4f);
    game.Screenshot("lamp_figures_3_trading").Settle().Restart();
    trade(5, 3);
    EXPECT_FALSE(game.IsWon());
    trade(2, 7);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("lamp_figures_4_won");
}

// The scene draws them all, and nobody whom they like stands below the first.
TEST(AnyLampFigures, HaveLampsThatBurnOnlyWhereTheyShould) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    const auto lamp = [&](const std::string& name, float x, const std::string& liked) {
        return Picture(name, {x, 100}, kind + R"(Chain", "_targetItems": ["../)" + liked + R"("] })") + "," +
               Thing("below_" + name, {x, 0}, kind + R"(Slot", "_connectedChains": ["../)" + name + R"("] })") + ",";
    };
    SmallGame game(Stage(kind + R"(Stage", "_items": ["ann", "ben", "cid"],
                                   "_slots": ["below_lamp_*"] })",
                         lamp("lamp_1", -100, "ben") + lamp("lamp_2", 0, "ann") + lamp("lamp_3", 100, "cid") +
                             Picture("ann", {}, Listens) + "," + Picture("ben", {}, Listens) + "," +
                             Picture("cid", {}, Listens)));
    EXPECT_EQ(game.Get<Tintable>("lamp_1").GetColor().a, 0);
    EXPECT_EQ(game.Get<Tintable>("lamp_3").GetColor().a, 1);
}

// Its stage has no group. What could still be pressed would shine under the pointer.
TEST(AnyLampFigures, HearNothingOnceTheirBoardIsSolved) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    const auto place = [&](const std::string& name, Vec2 at, const std::string& wanted) {
        return Thing(name, at, kind + R"(Slot", "_connectedChains": ["lamp"] })",
                     Picture("lamp", {0, 60}, kind + R"(Chain", "_targetItems": ["../../)" + wanted + R"("] })"));
    };
    SmallGame game("[" +
                   Thing("stage", {}, kind + R"(Stage", "_items": ["sun", "moon"], "_slots": ["left", "right"] })",
                         place("left", {-100, 0}, "moon") + "," + place("right", {100, 0}, "sun") + "," +
                             Picture("sun", {}, Listens) + "," + Picture("moon", {}, Listens)) +
                   "]");
    ASSERT_TRUE(game.PlaceToPress(game.Find("sun")));
    game.Press("sun").Press("moon").Wait(1.5f).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.PlaceToPress(game.Find("sun")));
}

// The right place lies further back.
TEST(AnyLampFigures, AreAsLargeAsTheirPlacesWhereTheseDiffer) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    const auto place = [&](const std::string& name, Vec2 at, const std::string& scale) {
        return With(R"("scale": )" + scale,
                    Thing(name, at, kind + R"(Slot", "_connectedChains": ["lamp"] })",
                          Picture("lamp", {0, 60}, kind + R"(Chain", "_targetItems": ["../../sun"] })")));
    };
    SmallGame game(Stage(kind + R"(Stage", "_items": ["sun", "moon"], "_slots": ["left", "right"] })",
                         place("left", {-100, 0}, "1") + "," + place("right", {100, 0}, "0.5") + "," +
                             Picture("sun", {}, Listens) + "," + Picture("moon", {}, Listens)));
    const auto sizeOf = [&](const char* piece) { return game.Find(piece).Scale().x; };
    EXPECT_FLOAT_EQ(sizeOf("moon"), 0.5f);
    game.Press("sun").Press("moon").Wait(1.5f).Settle();
    EXPECT_FLOAT_EQ(sizeOf("sun"), 0.5f);
    EXPECT_FLOAT_EQ(sizeOf("moon"), 1);
}

// Or it would vanish behind the picture of the next slot.
TEST(AnyLampFigures, BelongToTheSlotToWhichTheyCome) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    const auto slot = [&](const std::string& name, float x, const std::string& item) {
        return Picture(name, {x, 0}, kind + R"(Slot", "_connectedChains": ["../chain"] })",
                       Picture(item, {}, Listens, R"({ "name": "glow" })"));
    };
    SmallGame game(Stage(kind + R"(Stage", "_items": ["left/cat", "right/dog"], "_slots": ["left", "right"] })",
                         Picture("chain", {300, 0}, kind + R"(Chain" })") + "," + slot("left", -100, "cat") + "," +
                             slot("right", 100, "dog")));
    const SceneObject& cat = game.Find("left/cat");
    game.Press("left/cat").Settle().Press("right/dog").Settle();
    EXPECT_EQ(cat.Parent(), &game.Find("stage/right"));
    EXPECT_EQ(cat.Position().x, 100);
}

TEST(AnyLampFigures, AllHaveAPlaceAfterASkipThoughOneHasNoLamp) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    SmallGame game(Stage(kind + R"(Stage", "_items": ["sun", "moon"], "_slots": ["left", "right"] })",
                         Thing("left", {-100, 0}, kind + R"(Slot", "_connectedChains": ["lamp"] })",
                               Picture("lamp", {0, 60}, kind + R"(Chain", "_targetItems": ["../../moon"] })")) +
                             "," + Thing("right", {100, 0}, kind + R"(Slot" })") + "," + Picture("sun", {}, Listens) +
                             "," + Picture("moon", {}, Listens)));
    game.Skip().Wait(1.5f);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.Find("moon").Position().x, -100);
    EXPECT_EQ(game.Find("sun").Position().x, 100);
}
