#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/interactives/small_puzzle.h"

#include <gtest/gtest.h>

namespace {

void OpenLevers(Play& game) {
    game.HearOut();
    Give(game, "inv_lens");
    game.Drag("items/inv_lens_slot", "use_lens_lamp").Wait(4).HearOut().Press("into_light_levers").Settle().Wait(1);
}

void PutRight(Play& game, const std::string& lever) {
    game.Drag(Vec2(game.Find(lever + "/way/grip").Position()), Vec2(game.Find(lever + "/there").Position())).Wait(0.5f);
}

}  // namespace

TEST(LightLevers, LeadTheLightUpAsTheyGoUp) {
    Play game("rm_workshop");
    PlayerInfo::Instance->SetEventDone("use_herring");
    game.Restart("rm_lighthouse");
    OpenLevers(game);
    game.Screenshot("light_levers_1");
    const auto tryOut = [&](const std::string& lever, const std::string& beam) {
        const auto grip = [&] { return Vec2(game.Find(lever + "/way/grip").Position()); };
        const auto height = [&] { return game.Find(beam).Position().y; };
        const float middle = game.Find(lever).Position().y + 10;
        game.Drag(grip(), {grip().x, middle - 90}).Wait(0.3f);
        const float low = height();
        game.Drag(grip(), {grip().x, middle + 90}).Wait(0.3f);
        EXPECT_GT(height(), low + 50) << lever;
        PutRight(game, lever);
    };
    tryOut("lever_1", "light_1/beam");
    tryOut("from_above/lever_2", "from_above/light_2/turns/beam");
    EXPECT_TRUE(game.IsShown("lit_chart/cat")) << "who has come along likes it warm";
    game.Screenshot("light_levers_2").Screenshot("light_levers_2_phone", 1600, 720).Wait(1).HearOut();

    // From above it's an ordinary chart.
    EXPECT_FALSE(game.IsShown("shines_through"));
    game.Screenshot("light_levers_3");
    PutRight(game, "from_below/lever_2");
    tryOut("lever_3", "light_3/turns/beam");
    game.Screenshot("light_levers_4").Screenshot("light_levers_4_phone", 1600, 720);
    EXPECT_TRUE(game.IsShown("shines_through"));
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
