#include "engine/animation/tintable.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(WoodenHand, SpellsItsWordAndSaysGoodNight) {
    MiniGame game("mg_wooden_hand");
    const auto bend = [&](const std::string& finger, int times) {
        for (int i = 0; i < times; ++i) game.Press("hand/" + finger).Settle();
    };
    game.Screenshot("wooden_hand_1_start").Press("note").Settle().Screenshot("wooden_hand_2_note");
    bend("middle", 2);
    game.Press("note_open").Settle();
    EXPECT_FALSE(game.IsShown("note_open"));
    game.Press("note").Settle();
    bend("ring", 2);  // S: thumb, index and little finger are straight
    game.Settle().Restart();
    EXPECT_TRUE(game.IsShown("plate_1/lit"));
    EXPECT_FALSE(game.IsShown("note_open"));

    bend("thumb", 2);
    for (const char* finger : {"index", "little"}) bend(finger, 1);
    for (const char* finger : {"middle", "ring"}) bend(finger, 2);  // E
    game.Settle().Screenshot("wooden_hand_3_last_letter");
    for (const char* finger : {"thumb", "index", "middle", "ring"}) bend(finger, 1);
    bend("little", 1);  // A
    game.Settle().Screenshot("wooden_hand_4_shadow").Restart();

    const auto turn = [&](const std::string& finger, int times) {
        for (int i = 0; i < times; ++i) game.Press("screen/" + finger).Settle();
    };
    turn("thumb", 3);
    turn("index", 2);
    EXPECT_TRUE(game.IsShown("screen/index/right"));
    EXPECT_FALSE(game.IsShown("screen/ring/right"));
    for (const char* finger : {"middle", "ring"}) turn(finger, 1);
    EXPECT_FALSE(game.IsWon());
    turn("little", 1);
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("wooden_hand_5_won");
}

// Sprites that lie over the button.
TEST(AnyWoodenHand, ShowsHowAFingerIsBent) {
    const auto look = [](const std::string& name) {
        return Thing(name, {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
                                    { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })");
    };
    SmallGame game(
        Stage(R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "startState": [0], "winState": [1],
                   "Fingers": [ { "ClickButton": "finger", "StateObjects": ["straight", "bent"] } ] })",
              Picture("finger", {}, R"({ "type": "Button" })") + "," + look("straight") + "," + look("bent")));
    const auto isSeen = [&](const char* name) { return game.Find(name).Get<Tintable>()->GetColor().a > 0; };
    EXPECT_TRUE(isSeen("straight") && !isSeen("bent"));
    game.Press("finger").Wait(0.5f);
    EXPECT_TRUE(!isSeen("straight") && isSeen("bent"));
    EXPECT_TRUE(game.IsWon());
}

// A finger that is as straight in its last position as in its first.
TEST(AnyWoodenHand, MayHaveFingersOnSomethingSwitchedOff) {
    SmallGame game(Stage(R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "startState": [1], "winState": [0],
                        "Fingers": [ { "ClickButton": "finger", "StateObjects": ["straight", "bent", "straight"] } ] })",
                         Picture("finger", {}, R"({ "type": "Button" })") + "," + Picture("bent", {}) +
                             R"(, { "name": "straight", "active": false, "children": [)" + Picture("nail", {}) +
                             "] }"));
    game.Press("finger").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("nail") && game.Get<Tintable>("nail").GetColor().a == 1);
    game.Press("finger").Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

// Neither says how few there are.
TEST(AnyWoodenHand, MayHaveFewerFingersThanUsual) {
    const std::string look = Picture("straight", {}) + "," + Picture("halfway", {}) + "," + Picture("bent", {});
    const auto finger = [&](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "Button" })", look);
    };
    const auto bends = [](const std::string& name) {
        return R"({ "ClickButton": ")" + name + R"(", "StateObjects": [")" + name + R"(/*"] })";
    };
    SmallGame game(Stage(R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "Fingers": [)" + bends("thumb") +
                             "," + bends("little") + "] }",
                         finger("thumb", -100) + "," + finger("little", 100)));
    for (const char* name : {"thumb", "thumb", "little", "little"}) game.Press(name).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyWoodenHand, HasNotesThatLieFoldedThoughTheyWereLeftOpen) {
    SmallGame game(Stage(
        R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "startState": [0], "winState": [1],
             "Fingers": [ { "ClickButton": "thumb", "StateObjects": ["thumb/bent", "thumb/up"] } ],
             "_alphaNotes": ["note"] })",
        Picture("thumb", {}, R"({ "type": "Button" })", Picture("bent", {}) + "," + Picture("up", {})) + "," +
            Picture("note", {200, 0},
                    R"({ "type": "MmgFingerpositionSmallAlphaNote", "_bigAlphaNote": "../unfolded" })") +
            "," + Picture("unfolded", {}, R"({ "type": "MmgFingerpositionBigAlphaNote" })")));
    EXPECT_FALSE(game.IsShown("unfolded"));
    game.Press("note").Settle();
    EXPECT_TRUE(game.IsShown("unfolded"));
}
