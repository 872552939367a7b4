#include "engine/objects/scene_object.h"
#include "engine/ui/slider.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class LightWaves : public testing::Test {
protected:
    void Slide(const std::string& stage, const std::string& name, float part) {
        const Vec2 middle = game.Find(stage + "/" + name).Position();
        const Vec2 grip = game.Find(stage + "/" + name + "/way/grip").Position();
        game.Drag(grip, middle + Vec2{240 * (part - 0.5f), 0}).Settle().Wait(0.3f);
    }
    void Press(const std::string& button, int times) {
        for (int i = 0; i < times; ++i) game.Press(button);
    }

    MiniGame game{"mg_light_waves"};
};

}  // namespace

TEST_F(LightWaves, AreWonWhenOneLiesOnTheOther) {
    game.Screenshot("light_waves_1_start");
    Slide("stage_1", "amplitude", 0.66f);  // a little beside a step
    EXPECT_FLOAT_EQ(game.Get<Slider>("stage_1/amplitude").Value(), 65);
    game.Restart();
    EXPECT_FLOAT_EQ(game.Get<Slider>("stage_1/amplitude").Value(), 65);
    Slide("stage_1", "frequency", 0.4f);
    game.Wait(0.7f).Screenshot("light_waves_1_seen").Settle();

    Slide("stage_2", "frequency", 0.65f);
    Slide("stage_2", "amplitude", 0.85f);
    Press("stage_2/taper/less", 1);  // there is nothing below nothing
    Press("stage_2/taper/more", 4);
    game.Wait(0.3f).Screenshot("light_waves_2_nearly");
    Press("stage_2/taper/more", 1);
    game.Wait(1.5f).Settle();

    Press("stage_3/taper/more", 12);  // it goes no further than 9
    Slide("stage_3", "frequency", 0.25f);
    EXPECT_FALSE(game.IsWon());
    Slide("stage_3", "amplitude", 0.95f);
    game.Until("the light is still", [&] { return game.IsWon(); });
    game.Wait(0.6f).Screenshot("light_waves_3_won");
}

// A new line is flat, wherever its values begin.
TEST(AnyWaves, ComeInFromOutside) {
    const std::string line =
        R"("components": [ { "type": "LineRenderer" }, { "type": "MG::SubdueGhoul::SinewaveLine", "_length": 100, "_pointsPerLength": 10 } ] },)";
    const std::string button =
        R"("components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::SubdueGhoul::MgSubdueGhoul", "_parameters": [ { "MinMax": [3, 5], "Target": 4, "Control": "control" } ], "_sineWaveRenderer": "wave", "_sineWaveTargetRenderer": "target" } ], "children": [
        { "name": "wave", )" +
        line + R"({ "name": "target", )" + line +
        R"({ "name": "control", "components": [ { "type": "MG::SubdueGhoul::ValueButtonsControl", "_addBtn": "more", "_subBtn": "less" } ], "children": [
          { "name": "more", "at": [100, 0], )" +
        button + R"(, { "name": "less", "at": [-100, 0], )" + button + " ] } ] } ]");
    const std::string flat = game.Saved();
    game.Press("less");
    EXPECT_EQ(game.Saved(), flat);
    for (int i = 0; i < 4; ++i) game.Press("more");
    game.Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
}

// What flashes with each press lies over the button.
TEST(AnyLightWaves, CanBeWonInAPlainScene) {
    const std::string kind = R"({ "type": "MG::SubdueGhoul::)",
                      line = R"({ "type": "LineRenderer" }, )" + kind +
                             R"(SinewaveLine", "_length": 100, "_pointsPerLength": 5 })";
    SmallGame game(Stage(
        kind + R"(MgSubdueGhoul", "_sineWaveRenderer": "wave", "_sineWaveTargetRenderer": "wanted", "_parameters": [
                  { "MinMax": [0, 2], "Target": 1, "ValueErrorRange": 0.1, "Control": "knobs" } ] })",
        Thing("wave", {}, line) + "," + Thing("wanted", {}, line) + "," +
            Thing("knobs", {0, -200},
                  kind + R"(ValueButtonsControl", "_addBtn": "more", "_subBtn": "less", "_clickAddImage": "flash" })",
                  Picture("more", {100, 0}, Listens) + "," + Picture("less", {-100, 0}, Listens) + "," +
                      Picture("flash", {100, 0}, R"({ "type": "CanvasGroup" })"))));
    game.WinBy({"more"});
}

// Seven tenths one by one aren't quite 0.7.
TEST(AnyLightWaves, CanBeWonByTenths) {
    const std::string kind = R"({ "type": "MG::SubdueGhoul::)", line = R"({ "type": "LineRenderer" }, )" + kind;
    SmallGame game(
        Stage(kind + R"(MgSubdueGhoul", "_sineWaveRenderer": "own", "_sineWaveTargetRenderer": "other",
                        "_parameters": [ { "MinMax": [0, 1], "Target": 0.7, "Control": "buttons" } ] })",
              Thing("own", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                  Thing("other", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                  Thing("buttons", {},
                        kind + R"(ValueButtonsControl", "_addBtn": "more", "_subBtn": "less", "_stepValue": 0.1 })",
                        Picture("more", {100, -100}, Listens) + "," + Picture("less", {-100, -100}, Listens))));
    game.WinBy(std::vector<std::string>(7, "more"));
}

TEST(AnyLightWaves, MayBeSetTwiceWithTheSameButtons) {
    const std::string kind = R"({ "type": "MG::SubdueGhoul::)", line = R"({ "type": "LineRenderer" }, )" + kind;
    const auto stage = [&](const std::string& name, const std::string& target) {
        return Thing(name, {},
                     kind + R"(MgSubdueGhoul", "_sineWaveRenderer": "../own", "_sineWaveTargetRenderer": "../other",
                               "_parameters": [ { "MinMax": [0, )" +
                         target + R"(], "Target": )" + target + R"(, "Control": "../buttons" } ] })");
    };
    SmallGame waves("[" + stage("first", "1") + "," + stage("second", "2") + "," +
                    Thing("own", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                    Thing("other", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                    Thing("buttons", {}, kind + R"(ValueButtonsControl", "_addBtn": "more", "_subBtn": "less" })",
                          Picture("more", {100, 0}, Listens) + "," + Picture("less", {-100, 0}, Listens)) +
                    "]");
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(waves.IsWon());
        waves.Press("more").Wait(1.5f);
    }
    EXPECT_TRUE(waves.IsWon());
}
