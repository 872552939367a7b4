#include "engine/ui/slider.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(PoliteHats, SitRightWhenTheOneWhomAllGreetComesFirst) {
    MiniGame game("mg_polite_hats");
    const auto lift = [&](int hat, float steps) {
        const Vec2 from = game.Find("hat_" + std::to_string(hat)).Position();
        game.Drag(from, from + Vec2{0, 44 * steps}).Settle();
    };
    game.Screenshot("polite_hats_1_start");
    lift(3, 3.2f);  // it comes to rest on a whole step
    game.Wait(0.2f).Screenshot("polite_hats_2_third").Restart();
    EXPECT_TRUE(game.IsShown("pleased_3"));
    lift(1, -1);
    lift(4, -2);
    EXPECT_FALSE(game.IsWon()) << game.Saved();
    lift(2, -2);
    game.Wait(0.6f).Screenshot("polite_hats_3_won").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(PoliteHats, TellWhomTheyGreetWhenTheyAreOnlyPressed) {
    MiniGame game("mg_polite_hats");
    const std::string start = game.Saved();
    game.Press(game.Find("hat_1").Position()).Wait(0.15f).Screenshot("polite_hats_4_greets");
    const auto nods = [&](int hat) { return game.Find("hat_" + std::to_string(hat)).LocalAngle() != 0; };
    EXPECT_TRUE(nods(1) && nods(2) && nods(4));
    EXPECT_FALSE(nods(3));
    game.Settle().Wait(1);
    EXPECT_FALSE(nods(1) || nods(2) || nods(4));
    EXPECT_EQ(game.Saved(), start);
}

// A safe whose sliders stay where they are let go.
TEST(SafeSliders, PullOthersAlongAsFarAsTheyGo) {
    const auto slider = [](const std::string& name, int place, const std::string& follow) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(place) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [90, 400] }, { "type": "Image" }, { "type": "Slider", "_handle": "knob", "_direction": "BottomToTop" },
               { "type": "MG::Opensafe::MmgOpensafeSlider", "Dependencies": )" +
               follow +
               R"( } ], "children": [ { "name": "knob", "scale": 0.5, "angle": 90, "components": [ { "type": "UiRect", "_sizeDelta": [10, 10] } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Opensafe::MmgOpensafeStage", "_sliders": ["first", "second", "third"], "_isRoundAfterDrop": false, "_startState": [0, 0, 3], "_winState": [2, 1, 0] } ], "children": [ )" +
        slider("first", -200, R"([["../second", 0.5], ["../third", -1]])") + "," +
        slider("second", 0, R"([["../third", 1]])") + "," + slider("third", 200, "[]") + " ] } ]");
    const auto value = [&](const char* name) { return game.Get<Slider>(name).Value(); };
    const auto put = [&](const char* name, float to) {  // a mere press does
        game.Press(game.Find(name).Position() + Vec2{0, 100 * to - 200}).Settle();
    };
    put("stage/first", 1.4f);
    EXPECT_NEAR(value("stage/second"), 0.7f, 0.02f);
    EXPECT_NEAR(value("stage/third"), 1.6f, 0.02f) << "it follows only whom the player has moved";
    put("stage/first", 3.6f);
    EXPECT_EQ(value("stage/third"), 0) << "it has an end";
    const SceneObject& knob = game.Wait(0.2f).Find("stage/first/knob");
    EXPECT_FLOAT_EQ(knob.LocalScale().x, 0.5f);
    EXPECT_FLOAT_EQ(knob.LocalAngle(), 90);
    EXPECT_FALSE(game.IsWon());
    put("stage/second", 1.2f);
    put("stage/third", 0);
    put("stage/first", 2.3f);
    EXPECT_NEAR(value("stage/second"), 0.55f, 0.02f);
    EXPECT_NEAR(value("stage/third"), 1.3f, 0.02f);
    put("stage/third", 0.4f);
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

// The third slider is only there to be seen.
TEST(AnyPoliteHats, TakeAlongWhatIsNoPartOfTheCode) {
    const auto slider = [](const std::string& name, float y, const std::string& more) {
        return Thing(name, {0, y},
                     R"({ "type": "UiRect", "_sizeDelta": [400, 40] }, { "type": "Image" },
                          { "type": "Slider", "_handle": "handle" }, { "type": "MG::Opensafe::MmgOpensafeSlider")" +
                         more + " }",
                     Picture("handle", {}));
    };
    SmallGame game(Stage(
        R"({ "type": "MG::Opensafe::MmgOpensafeStage", "_sliders": ["hat"], "_winState": [4] })",
        slider("hat", 0, R"(, "Dependencies": [ { "Slider": "../shadow" } ])") + "," + slider("shadow", -100, "")));
    game.Drag(Vec2(game.Find("hat/handle").Position()), Vec2{300, 0}).Wait(0.5f);
    EXPECT_GT(game.Find("shadow/handle").Position().x, 100);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyPoliteHats, MayBeSetToASecondCode) {
    const std::string kind = R"({ "type": "MG::Opensafe::MmgOpensafe)";
    SmallGame game("[" + Thing("first", {}, kind + R"(Stage", "_sliders": ["../hat"], "_winState": [2] })") + "," +
                   Thing("second", {}, kind + R"(Stage", "_sliders": ["../hat"], "_winState": [4] })") + "," +
                   Thing("hat", {},
                         R"({ "type": "UiRect", "_sizeDelta": [400, 40] }, { "type": "Image" },
                              { "type": "Slider", "_handle": "handle" }, )" +
                             kind + R"(Slider" })",
                         Picture("handle", {})) +
                   "]");
    for (const float x : {0.0f, 300.0f}) {
        EXPECT_FALSE(game.IsWon());
        game.Drag(Vec2(game.Find("hat/handle").Position()), Vec2{x, 0}).Wait(1);
    }
    EXPECT_TRUE(game.IsWon());
}
