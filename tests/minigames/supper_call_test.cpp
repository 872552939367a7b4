#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(SupperCall, ComesToTheBoatOnceEachKeeperPassesItOn) {
    MiniGame game("mg_supper_call");
    game.Screenshot("supper_call_1_start");
    const std::vector<int> way{1, 2, 4, 3, 5, 6, 7};
    for (std::size_t told = 1; told <= way.size(); ++told) {
        const std::string keeper = "tower_" + std::to_string(way[told - 1]);
        const Vec2 next = told < way.size() ? game.Find("tower_" + std::to_string(way[told])).Position()
                                            : game.Find("boat").Position();
        const auto looksThere = [&] {
            const Vec2 from = game.Find(keeper).Position();
            const float wanted = std::atan2(next.y - from.y, next.x - from.x) * 57.29578f;
            return std::abs(std::remainder(wanted - game.Find(keeper + "/lantern").LocalAngle(), 360.0f)) < 2;
        };
        for (int press = 0; press < 4 && !looksThere(); ++press) {
            EXPECT_FALSE(game.IsWon());
            game.Press(keeper + "/lantern").Wait(0.2f);
        }
        EXPECT_TRUE(looksThere());
        if (told == 4) game.Screenshot("supper_call_2_half").Restart();
    }
    EXPECT_FALSE(game.IsShown("says_7"));
    game.Wait(2.2f).Screenshot("supper_call_3_boat");
    EXPECT_TRUE(game.IsShown("says_7"));
    game.Until("she turns round", [&] { return game.IsWon(); });
}

namespace {

// Two lenses, each of which wants one quarter turn. The first one has all the lights that there are.
struct TwoLenses : SmallGame {
    explicit TwoLenses(const std::string& rule)
        : SmallGame(
              R"([ { "name": "stage", "components": [ { "type": "MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupStage", )" +
              rule + R"(, "_lensSequence": [
                { "_lens": "first", "_correctAngle": 90, "_flowerLit": "flower", "_rotationAngles": [90, 200] },
                { "_lens": "second", "_correctAngle": 90, "_rotationAngles": [0, 90] } ] } ], "children": [
            { "name": "first", "at": [-200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
                { "type": "MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupLens", "_rotationPoint": ".", "_fallingRay": "../falls", "_reflectedRay": "../goes_on",
                  "_dark": "../unlit", "_lightAdd": "../lit", "_rayGroups": [ { "_angle": 90, "_reflectedRay": "../up" } ] } ] },
            { "name": "second", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
                { "type": "MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupLens" } ] },
            { "name": "falls" }, { "name": "goes_on" }, { "name": "unlit" }, { "name": "lit" }, { "name": "up" },
            { "name": "flower", "at": [0, 200], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image", "_color": "#ffffff00", "_isRaycastTarget": false } ] }
        ] } ])") {}

    TwoLenses& Turn(const std::string& lens) {
        Press(lens).Settle();
        return *this;
    }
    bool IsFirstLit() const {
        const bool isLit = IsShown("falls");
        for (const char* ray : {"goes_on", "lit", "up"}) EXPECT_EQ(IsShown(ray), isLit) << ray;
        EXPECT_EQ(IsShown("unlit"), !isLit);
        return isLit;
    }
    float Flower() const { return Get<Image>("flower").GetColor().a; }
};

}  // namespace

TEST(LensChain, IsLitUpToTheFirstOneThatStandsWrong) {
    TwoLenses game(R"("_rotationAngle": 90)");
    game.Turn("second");
    EXPECT_FALSE(game.IsFirstLit()) << "a later one lights nothing";
    game.Turn("second").Turn("first");
    EXPECT_TRUE(game.IsFirstLit());
    EXPECT_EQ(game.Flower(), 1);
    game.Turn("first");
    EXPECT_FALSE(game.IsFirstLit());
    EXPECT_EQ(game.Flower(), 1) << "it stays open";
    game.Reset().Settle();
    EXPECT_EQ(game.Flower(), 0);

    game.Turn("first").CloseAndReopen();
    const std::string saved = game.Saved();
    EXPECT_EQ(game.Turn("first").Saved(), saved) << "it stands fast now";
    EXPECT_FALSE(game.IsWon());
    game.Turn("second");
    EXPECT_TRUE(game.IsWon());
}

TEST(LensChain, GoesThroughListedAngles) {
    TwoLenses game(R"("_rotationAngle": 0)");
    game.Turn("first");
    EXPECT_TRUE(game.IsFirstLit()) << "from an angle that isn't listed it goes to the first one";
    game.Turn("first");
    EXPECT_EQ(std::lround(game.Find("first").LocalAngle()), 200);
    game.Skip().Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
}
