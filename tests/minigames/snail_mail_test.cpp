#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Crawl(MiniGame& game, const std::string& snail, const std::string& hex) { game.Press(snail).Press(hex).Settle(); }

// Three plain hexes in a row, of which only neighbours touch, and a snail that is half as large as its picture.
std::string Row(const std::string& snail) {
    const std::string image = R"("components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image")";
    const auto hex = [&](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + ", 0], " + image +
               R"( }, { "type": "BoxCollider2D", "_size": [110, 60], "_isTrigger": true }, { "type": "MgFightwithkelpieHex" },
            { "type": "Button", "_look": "None", "OnClick": [ { "target": "/game/stage:MgFightwithkelpieStage", "method": "OnHexClick",
              "argument": ".:MgFightwithkelpieHex" } ] } ],
            "children": [ { "name": "floor", )" +
               image + R"(, "_isRaycastTarget": false } ] } ] })";
    };
    return R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgFightwithkelpieStage", "_redIndicator": "ink", "_numberOfMovesAllowed": 5, "_movingObjects": ["snail"], "_hexes": ["first", "second", "third"],
          "_changingSprites": ["art/minigames/snail_mail/rose", "art/minigames/snail_mail/sea"], "_redFilter": "red", "_blackFilter": "black" } ], "children": [)" +
           hex("first", -100) + "," + hex("second", 0) + "," + hex("third", 100) +
           R"(, { "name": "snail", "at": [-100, 0], "scale": 0.5, "components": [ )" + snail +
           R"(, { "type": "MgFightwithkelpieMovingObject", "_indexOfSpriteLeftBehind": 1, "_defaultHex": "../first", "_targetHex": "../third" } ] },
        { "name": "ink", )" +
           image + R"(, "_isRaycastTarget": false } ] }, { "name": "red", )" + image +
           R"(, "_isRaycastTarget": false } ] },
        { "name": "black", )" +
           image + R"(, "_isRaycastTarget": false } ] } ] } ])";
}

}  // namespace

TEST(SnailMail, ArrivesWhereOneSnailColoursTheWayOfTheNext) {
    MiniGame game("mg_snail_mail");
    game.Press("snail_sea").Wait(0.4f).Screenshot("snail_mail_1_start");
    const std::pair<const char*, const char*> way[] = {
        {"sea", "hex_4"},     {"honey", "hex_8"},  {"rose", "hex_7"},     {"sea", "hex_3"},   {"honey", "hex_4"},
        {"rose", "hex_8"},    {"sea", "hex_7"},    {"sea", "box_sea"},    {"honey", "hex_9"}, {"rose", "hex_4"},
        {"rose", "box_rose"}, {"honey", "hex_14"}, {"honey", "box_honey"}};
    for (const auto& [snail, hex] : way) {
        EXPECT_FALSE(game.IsWon());
        if (std::string(hex) == "hex_9") game.Screenshot("snail_mail_2_half").Restart();
        Crawl(game, "snail_" + std::string(snail), hex);
    }
    EXPECT_TRUE(game.IsWon());
}

TEST(SnailMail, BeginsAnewWhenTheInkIsUsedUp) {
    MiniGame game("mg_snail_mail");
    const std::string start = game.Saved();
    const std::pair<const char*, const char*> detour[] = {
        {"sea", "hex_4"},   {"honey", "hex_8"}, {"honey", "hex_9"}, {"rose", "hex_7"},    {"honey", "hex_5"},
        {"rose", "hex_8"},  {"rose", "hex_13"}, {"sea", "hex_8"},   {"sea", "hex_3"},     {"rose", "hex_9"},
        {"honey", "hex_4"}, {"honey", "hex_8"}, {"rose", "hex_4"},  {"rose", "box_rose"}, {"sea", "hex_7"},
        {"sea", "box_sea"}, {"honey", "hex_7"}, {"honey", "hex_3"}, {"sea", "hex_13"},    {"sea", "hex_9"}};
    for (const auto& [snail, hex] : detour) Crawl(game, "snail_" + std::string(snail), hex);
    EXPECT_NE(game.Saved(), start);
    game.Press("snail_sea").Press("hex_4").Wait(1.2f).Screenshot("snail_mail_3_used_up").Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(Hexes, AreNeighboursWhereTheirCollidersOverlap) {
    SmallGame game(Row(R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" })"));
    game.Press("snail").Settle();
    EXPECT_FALSE(game.PlaceToPress(game.Find("third"))) << "too far";
    game.Wait(0.3f);
    EXPECT_EQ(game.Get<Tintable>("second").GetColor().a, 1) << "it is lit";
    EXPECT_EQ(game.Get<Tintable>("third").GetColor().a, 0);
    EXPECT_EQ(game.Get<Tintable>("first/floor").GetColor().a, 0) << "the snail sits on it";
    game.Press("second").Settle().Press("third").Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsWon());
}

TEST(Hexes, ArePressedForWhoeverSitsThere) {
    SmallGame game(Row(R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })"));
    game.Press("first").Settle().Wait(0.3f);
    EXPECT_NEAR(game.Find("snail").LocalScale().x, 0.575f, 0.001f) << "it swells from its own size";
    game.Press("second").Settle().Press("third").Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsWon());
    EXPECT_NEAR(game.Find("snail").LocalScale().x, 0.5f, 0.001f);
}

// Sprites are shut by their colliders, which others want to touch all the same.
TEST(AnySnailMail, CanBeWonInAPlainScene) {
    const auto hex = [](const std::string& name, float x) {
        return Cutout(name, {x, 0}, R"({ "type": "MgFightwithkelpieHex", "_floor": "." })") + ",";
    };
    SmallGame game(Stage(R"({ "type": "MgFightwithkelpieStage", "_numberOfMovesAllowed": 5, "_movingObjects": ["bee"],
                              "_hexes": ["hex_*"], "_changingSprites": ["art/ui/glow"] })",
                         hex("hex_1", 0) + hex("hex_2", 35) + hex("hex_3", 70) +
                             Picture("bee", {}, R"({ "type": "MgFightwithkelpieMovingObject", "_defaultHex": "../hex_1",
                                                     "_targetHex": "../hex_3" })")));
    game.WinBy({"bee", "hex_2", "hex_3"});
}
