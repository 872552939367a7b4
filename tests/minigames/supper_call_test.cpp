#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <set>

namespace {

struct Coast : MiniGame {
    Coast() : MiniGame("mg_supper_call") {}

    static std::string Tower(int number) { return "tower_" + std::to_string(number); }
    Vec2 PlaceOf(const std::string& thing) const { return Find(thing).Position(); }
    bool LooksAt(int keeper, const std::string& other) const {
        const Vec2 way = PlaceOf(other) - PlaceOf(Tower(keeper));
        const float wanted = std::atan2(way.y, way.x) * 57.29578f;
        return std::abs(std::remainder(wanted - Find(Tower(keeper) + "/lantern").LocalAngle(), 360.0f)) < 2;
    }

    // The keepers whom the call has come to, in that order.
    std::vector<int> Told() const {
        std::vector<int> told{1};
        for (int next = 0; next != -1;) {
            next = -1;
            for (int other = 1; other <= 7; ++other)
                if (other != told.back() && LooksAt(told.back(), Tower(other))) next = other;
            if (std::ranges::count(told, next)) next = -1;
            if (next != -1) told.push_back(next);
        }
        return told;
    }
    void ExpectLampsToTell() const {
        const std::vector<int> told = Told();
        for (int keeper = 1; keeper <= 7; ++keeper)
            EXPECT_EQ(IsShown(Tower(keeper) + "/light"), std::ranges::count(told, keeper) > 0) << keeper;
        for (std::size_t i = 0; i < told.size(); ++i)
            EXPECT_EQ(PlaceOf("says_" + std::to_string(i + 1)), PlaceOf(Tower(told[i])));
    }
};

}  // namespace

TEST(SupperCall, ComesToTheBoatOnceEachKeeperPassesItOn) {
    Coast game;
    game.Screenshot("supper_call_1_start");
    const std::vector<int> way{1, 2, 4, 3, 5, 6, 7};
    for (std::size_t told = 1; told <= way.size(); ++told) {
        const int keeper = way[told - 1];
        const std::string next = told < way.size() ? Coast::Tower(way[told]) : "boat";
        for (int press = 0; press < 4 && !game.LooksAt(keeper, next); ++press) {
            game.ExpectLampsToTell();
            EXPECT_FALSE(game.IsWon());
            game.Press(Coast::Tower(keeper) + "/lantern").Wait(0.2f);
        }
        EXPECT_TRUE(game.LooksAt(keeper, next));
        if (told == 4) game.Screenshot("supper_call_2_half").Restart();
    }
    game.ExpectLampsToTell();
    game.Wait(1).Screenshot("supper_call_3_boat").Wait(1.6f).Screenshot("supper_call_4_sails").Wait(2.5f);
    game.Screenshot("supper_call_5_home", 1600, 720).Until("she turns round", [&] { return game.IsWon(); });
}

// There is one way past all of them, and whoever stands right can be turned again.
TEST(SupperCall, HasToBeThoughtAbout) {
    Coast game;
    game.Press("tower_2/lantern").Settle().Restart();
    EXPECT_TRUE(game.LooksAt(2, "tower_4"));
    game.Press("tower_2/lantern").Wait(0.2f);
    EXPECT_TRUE(game.LooksAt(2, "tower_3"));

    std::map<int, std::vector<int>> seen;
    for (int keeper = 1; keeper <= 7; ++keeper)
        for (int stop = 0; stop < 4; ++stop) {
            for (int other = 1; other <= 7; ++other)
                if (other != keeper && game.LooksAt(keeper, Coast::Tower(other))) seen[keeper].push_back(other);
            if (game.LooksAt(keeper, "boat")) seen[keeper].push_back(8);
            game.Press(Coast::Tower(keeper) + "/lantern").Wait(0.2f);
        }
    std::set<std::vector<int>> ways;
    const std::function<void(std::vector<int>)> follow = [&](const std::vector<int>& way) {
        if (way.back() == 8) {
            if (way.size() == 8) ways.insert(way);
            return;
        }
        for (const int next : seen[way.back()]) {
            if (std::ranges::count(way, next)) continue;
            std::vector<int> longer = way;
            longer.push_back(next);
            follow(longer);
        }
    };
    follow({1});
    EXPECT_EQ(ways, (std::set<std::vector<int>>{{1, 2, 4, 3, 5, 6, 7, 8}}));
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
    float Flower() const { return Get<Tintable>("flower").GetColor().a; }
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
