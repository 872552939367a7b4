#include "engine/text/text.h"
#include "kits/base_drag_n_drop.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class GlassBalls : public MiniGame {
public:
    GlassBalls() : MiniGame("mg_glass_balls") {}
    static std::string Zone(int ball, int zone) {
        return "ball_" + std::to_string(ball) + "/zone_" + std::to_string(zone);
    }
    void Lay(const std::string& thing, int ball, int zone) { Drag(thing, Zone(ball, zone)).Wait(0.2f); }
    void Fill(int ball, const std::array<const char*, 3>& things) {
        for (int i = 0; i < 3; ++i) Lay(things[i], ball, i + 1);
    }
    std::string Title(int ball) const { return Get<Text>("ball_" + std::to_string(ball) + "/title").GetText(); }
};

}  // namespace

TEST(GlassBalls, HoldWhatHasAPartInCommon) {
    GlassBalls game;
    game.Screenshot("glass_balls_1_start").Screenshot("glass_balls_1_start_phone", 1707, 768);
    game.Lay("violin", 1, 1);
    game.Lay("kite", 1, 2);
    game.Drag(game.Find("plane").Position(), game.Find("ball_1").Position()).Wait(0.2f);  // there is room above them
    EXPECT_EQ(game.Title(1), "violin+kite+plane");
    EXPECT_TRUE(game.IsShown("ball_1/wrong"));

    game.Lay("yoyo", 1, 3);
    EXPECT_TRUE(game.IsShown("ball_1/right"));
    EXPECT_EQ(game.Title(1), "string") << "what they share";
    EXPECT_TRUE(BaseDragNDrop::IsDragging()) << "the plane was driven out";
    game.Press(game.Find(GlassBalls::Zone(2, 1)).Position()).Wait(0.2f);
    EXPECT_EQ(game.Title(2), "plane");
    const std::string before = game.Saved();
    game.Lay("plane", 1, 1);
    game.Lay("plane", 2, 2);
    game.Drag(Vec2(game.Find("violin").Position()), {131, 166}).Wait(0.2f);
    EXPECT_NE(game.Saved(), before);
    EXPECT_TRUE(game.IsShown("ball_1/right")) << "what is right neither takes nor gives";

    game.Restart();
    game.Fill(3, {"gear", "saw", "crocodile"});
    game.Fill(4, {"snail", "egg", "turtle"});
    game.Lay("butterfly", 2, 1);
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("glass_balls_2_nearly");
    game.Lay("parrot", 2, 3);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyGlassBalls, MayHaveTheirAreasBelowThem) {
    const auto ball = [](const std::string& name, Vec2 at) {
        return Thing(name, at, R"({ "type": "DropZoneDemonicball" })", Thing("area", {}, Area));
    };
    const std::string thing = Area + R"(, { "type": "DragObjectDemonicball" })";
    SmallGame game(Stage(R"({ "type": "MgDemonicballStage", "dragObjectDemonicballs": ["kite", "egg"],
                              "dropZoneDemonicballs": ["left", "right"], "startState": [-1, 0], "winState": [0, 1],
                              "_slots": [ { "DropZones": ["left"] }, { "DropZones": ["right"] } ],
                              "_correctDragObjectsSet": [ { "DragObjects": ["kite"] } ] })",
                         ball("left", {-200, 0}) + "," + ball("right", {200, 0}) + "," +
                             Picture("kite", {0, -200}, thing) + "," + Picture("egg", {0, 200}, thing)));
    game.Drag({0, -200}, {-200, 0}).Wait(0.2f);
    EXPECT_NE(game.Saved().find("[0,-1]"), std::string::npos) << game.Saved();
}
