#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/interactives/by_hand.h"
#include "tests/interactives/small_puzzle.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

void OpenLevers(Play& game) {
    game.HearOut();
    Give(game, "inv_lens");
    game.Drag("items/inv_lens_slot", "use_lens_lamp").Wait(4).HearOut().Press("into_light_levers").Settle().Wait(1);
}

}  // namespace

TEST(LightLevers, LeadTheLightUpAsTheyGoUp) {
    Play game("rm_workshop");
    PlayerInfo::Instance->SetEventDone("use_herring");
    game.Restart("rm_lighthouse");
    OpenLevers(game);
    game.Screenshot("light_levers_1");
    const auto grip = [&](const std::string& lever) { return Vec2(game.Find(lever + "/way/grip").Position()); };
    const auto tryOut = [&](const std::string& lever, const std::string& beam) {
        const auto height = [&] { return game.Find(beam).Position().y; };
        const float middle = game.Find(lever).Position().y + 10;
        game.Drag(grip(lever), {grip(lever).x, middle - 90}).Wait(0.3f);
        const float low = height();
        game.Drag(grip(lever), {grip(lever).x, middle + 90}).Wait(0.3f);
        EXPECT_GT(height(), low + 50) << lever;
        PutRight(game, lever);
    };
    // The last one may be tried first, and stays as it was left.
    const float lies = game.Find("low_mirror").LocalAngle();
    game.Drag(grip("lever_3"), grip("lever_3") - Vec2{0, 60}).Wait(0.3f);
    const float left = game.Find("low_mirror").LocalAngle();
    EXPECT_GT(std::abs(left - lies), 5);
    EXPECT_TRUE(game.IsShown("low_mirror/lid")) << "it throws no light yet, and one sees why";

    tryOut("lever_1", "light_1/beam");
    // The light is seen where it falls before the lever is let go.
    game.Point(grip("from_above/lever_2"))
        .Hold()
        .Point(Vec2(game.Find("from_above/lever_2/there").Position()))
        .Wait(0.2f);
    EXPECT_TRUE(game.IsShown("lit_chart"));
    game.Release().Wait(1);
    EXPECT_TRUE(game.IsShown("from_above/cat")) << "who has come along likes it warm";
    game.Screenshot("light_levers_2").Screenshot("light_levers_2_phone", 1600, 720).Wait(1).HearOut();

    // From above it's an ordinary chart, and she lies on it.
    EXPECT_FALSE(game.IsShown("shines_through"));
    EXPECT_TRUE(game.IsShown("cat_on_chart"));
    EXPECT_FLOAT_EQ(game.Find("low_mirror").LocalAngle(), left);
    game.Screenshot("light_levers_3");
    PutRight(game, "from_below/lever_2");
    EXPECT_FALSE(game.IsShown("cat_on_chart")) << "she goes where the light goes";
    EXPECT_TRUE(game.IsShown("cat_on_floor"));
    game.Screenshot("light_levers_3_floor");
    tryOut("lever_3", "light_3/turns/beam");
    game.Screenshot("light_levers_4").Screenshot("light_levers_4_phone", 1600, 720);
    EXPECT_TRUE(game.IsShown("shines_through"));
}

TEST(LightLevers, NeedNoCat) {
    Play game("rm_lighthouse");
    OpenLevers(game);
    for (const char* lever : {"lever_1", "from_above/lever_2"}) PutRight(game, lever);
    game.Wait(1).HearOut();
    EXPECT_FALSE(game.IsShown("low_mirror/lid"));
    game.Restart().HearOut().Press("into_light_levers").Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("low_mirror/lid"));
    PutRight(game, "from_below/lever_2");
    for (const char* cat : {"cat_on_chart", "cat_on_floor"}) EXPECT_FALSE(game.IsShown(cat));
    PutRight(game, "lever_3");
    game.Wait(5).HearOut();
    EXPECT_TRUE(game.IsShown("into_chart"));
}

// There were only the first two levers, and both were saved alone.
TEST(LightLevers, BeginAnewWhereTheyWereHalfSet) {
    Play game("rm_lighthouse");
    OpenLevers(game);
    SaverAdapter::SetString("intr_light_levers", R"({"Values":[0.306,0.05]})");
    SaverAdapter::Save();
    game.Warned("what was saved of intr_light_levers");
    game.Restart().HearOut().Press("into_light_levers").Settle().Wait(1);
    PutRight(game, "lever_1");
    EXPECT_TRUE(game.IsShown("from_above/light_2/turns/beam"));
}

// The light used to find the chart by itself.
TEST(LightLevers, AreSetInOldSaves) {
    Play game("rm_lighthouse");
    game.HearOut();
    PlayerInfo::Instance->SetEventDone("use_lens");
    game.Restart().HearOut();
    EXPECT_FALSE(game.Find("use_lens_lamp").IsActive());
    EXPECT_FALSE(game.Find("into_light_levers").IsActive());
    game.Press("into_chart").Settle();
}

TEST(AnyLightLevers, SnapThoughTheirSlidersLieBelowThem) {
    const std::string slider = R"({ "name": "slider", "components": [ { "type": "UiRect", "_sizeDelta": [200, 40] },
        { "type": "Image" }, { "type": "Slider", "_handle": "handle" } ], "children": [
            { "name": "handle", "components": [ { "type": "UiRect", "_sizeDelta": [40, 40] }, { "type": "Image" } ] } ] })";
    const std::string lever = R"(, { "type": "InteractiveMoveSlidersSlider", "_slider": "slider", "_winValue": 0.5 })";
    SmallPuzzle game(R"({ "type": "InteractiveMoveSliders", "_sliders": ["lever"], "_movableItems": [] })",
                     Patch("lever", {}, lever, slider));
    game.Drag(Vec2(game.Find("lever/slider/handle").Position()), Vec2(-50, 0)).Settle();
    EXPECT_EQ(game.Saved(), R"({"Values":[0.25]})");
    game.Drag(Vec2(game.Find("lever/slider/handle").Position()), Vec2(6, 0)).Settle();
    EXPECT_TRUE(game.IsWon());
}
