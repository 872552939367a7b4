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

// Three lenses, each of which wants one quarter turn. The middle one has all the lights that there are.
struct ThreeLenses : SmallGame {
    explicit ThreeLenses(const std::string& rule)
        : SmallGame(
              R"([ { "name": "stage", "components": [ { "type": "MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupStage", )" +
              rule + R"(, "_lensSequence": [
                { "_lens": "lens_1", "_correctAngle": 90, "_rotationAngles": [90, 200] },
                { "_lens": "lens_2", "_correctAngle": 90, "_flowerLit": "flower", "_rotationAngles": [0, 90] },
                { "_lens": "lens_3", "_correctAngle": 90, "_rotationAngles": [0, 90] } ] } ], "children": [ )" +
              Lens("1", "") + ", " +
              Lens("2",
                   R"(, "_rotationPoint": ".", "_fallingRay": "../falls", "_reflectedRay": "../goes_on",
                  "_dark": "../unlit", "_lightAdd": "../lit", "_rayGroups": [ { "_angle": 90, "_reflectedRay": "../up" } ])") +
              ", " + Lens("3", "") + R"(,
            { "name": "falls" }, { "name": "goes_on" }, { "name": "unlit" }, { "name": "lit" }, { "name": "up" },
            { "name": "flower", "at": [0, 200], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image", "_color": "#ffffff00", "_isRaycastTarget": false } ] }
        ] } ])") {}

    static std::string Lens(const std::string& number, const std::string& lights) {
        return R"({ "name": "lens_)" + number + R"(", "at": [)" + number +
               R"(00, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
                { "type": "MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupLens")" +
               lights + " } ] }";
    }
    ThreeLenses& Turn(const std::string& lens) {
        Press("lens_" + lens).Settle();
        return *this;
    }
    bool IsMiddleLit() const {
        const bool isLit = IsShown("falls");
        EXPECT_TRUE(IsShown("lit") == isLit && IsShown("up") == isLit && IsShown("unlit") != isLit);
        return isLit;
    }
    float Flower() const { return Get<Image>("flower").GetColor().a; }
};

}  // namespace

TEST(LensChain, IsLitUpToTheFirstOneThatStandsWrong) {
    ThreeLenses game(R"("_rotationAngle": 90)");
    game.Turn("2");
    EXPECT_FALSE(game.IsMiddleLit()) << "no light comes to it";
    game.Turn("1");
    EXPECT_TRUE(game.IsMiddleLit() && game.IsShown("goes_on"));
    EXPECT_EQ(game.Flower(), 1);
    game.Turn("1");
    EXPECT_FALSE(game.IsMiddleLit() || game.IsShown("goes_on"));
    EXPECT_EQ(game.Flower(), 1) << "it stays open";
    game.Reset().Settle();
    EXPECT_EQ(game.Flower(), 0);

    game.Turn("1").CloseAndReopen();
    const std::string saved = game.Saved();
    EXPECT_EQ(game.Turn("1").Saved(), saved) << "it stands fast now";
    game.Turn("3");
    EXPECT_FALSE(game.IsWon());
    game.Turn("2");
    EXPECT_TRUE(game.IsWon());
}

TEST(LensChain, GoesThroughListedAngles) {
    ThreeLenses game(R"("_rotationAngle": 0)");
    const auto angle = [&] { return std::lround(game.Find("lens_1").LocalAngle()); };
    game.Turn("1");
    EXPECT_EQ(angle(), 90) << "from an angle that isn't listed it goes to the first one";
    game.Turn("1");
    EXPECT_EQ(angle(), 200);
    game.Skip().Settle().Wait(1);
    EXPECT_TRUE(game.IsMiddleLit() && game.IsWon());
}
