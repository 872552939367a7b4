#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Order(MiniGame& game, const std::string& ways) {
    for (const char way : ways)
        game.Press(way == 'l'   ? "ways/left"
                   : way == 'r' ? "ways/right"
                   : way == 'u' ? "ways/up"
                                : "ways/down")
            .Settle();
}

}  // namespace

TEST(ClockworkMouse, FindsItsKeyAndThenSomeCheese) {
    MiniGame game("mg_clockwork_mouse");
    game.Screenshot("clockwork_mouse_1_start");
    Order(game, "r");
    game.Press("orders/go").Settle();
    EXPECT_TRUE(game.IsShown("trap_5_0/sprung")) << "that was a trap";
    Order(game, "drrrru");
    game.Screenshot("clockwork_mouse_2_orders").Restart();
    EXPECT_TRUE(game.IsShown("order_6")) << "they are still there";
    game.Press("orders/go").Settle().Wait(2).Settle();

    Order(game, "drrdruuur");
    game.Screenshot("clockwork_mouse_3_cheese", 1600, 720).Press("orders/go").Settle().Wait(2).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(ClockworkMouse, AlsoListensToOneOrderAtATime) {
    MiniGame game("mg_clockwork_mouse");
    game.Press("orders/at_once").Settle();
    Order(game, "drr");
    const std::string saved = game.Saved();
    const Vec2 place = game.Find("stage_1/mouse").Position();
    game.Restart();
    EXPECT_EQ(game.Saved(), saved);
    EXPECT_EQ(Vec2(game.Find("stage_1/mouse").Position()), place);
    Order(game, "lrlrlr");
    EXPECT_FALSE(game.IsShown("order_1")) << "after nine it has run down";
}

// Up leads askew, and the skip has a way of its own: over the left crossing.
TEST(ClockworkMouse, CrossingsMayLieAnywhere) {
    SmallGame game(R"([
        { "name": "orders", "components": [ { "type": "MG::Findaway::MgFindawayControlsView",
          "_leftBtn": "ways/left", "_rightBtn": "ways/right", "_upBtn": "ways/up", "_downBtn": "ways/down", "_goBtn": "go", "_easyModeTgl": "at_once" } ], "children": [
            { "name": "ways", "prefab": "minigames/four_arrows" },
            { "name": "go", "prefab": "minigames/arrow", "at": [0, -200] },
            { "name": "at_once", "prefab": "minigames/arrow", "at": [100, -200] } ] },
        { "name": "floor", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Findaway::MgFindawayStage",
          "_waypoints": ["start", "goal"], "_obstacles": ["trap"], "_commandsToPlayOnSkip": ["Left", "Up"], "_playerMark": "mouse",
          "_controlsView": "../orders", "_controlsPosition": [400, 0] } ], "children": [
            { "name": "start", "at": [-300, -200], "components": [ { "type": "MG::Findaway::MgFindawayWaypoint", "_connectedWaypoints": [
              { "Direction": "Up", "Waypoint": "../goal", "Obstacle": "../trap" }, { "Direction": "Left", "Waypoint": "../beside" } ] } ] },
            { "name": "beside", "at": [-400, 0], "components": [ { "type": "MG::Findaway::MgFindawayWaypoint", "_connectedWaypoints": [
              { "Direction": "Up", "Waypoint": "../goal" } ] } ] },
            { "name": "goal", "at": [0, 200], "components": [ { "type": "MG::Findaway::MgFindawayWaypoint" } ] },
            { "name": "trap", "at": [-150, 0], "components": [ { "type": "MG::Findaway::MgFindawayObstacle" } ] },
            { "name": "mouse", "components": [ { "type": "CanvasGroup", "_blocksRaycasts": false } ] } ] } ])");
    const auto mouse = [&] { return Vec2(game.Find("mouse").LocalPosition()); };
    game.Press("ways/up").Press("orders/go").Settle();
    EXPECT_EQ(mouse(), Vec2(-300, -200)) << "nobody comes past the trap";
    game.Press("at_once").Settle().Press("ways/left").Settle();
    EXPECT_EQ(mouse(), Vec2(-400, 0));
    EXPECT_EQ(game.Find("mouse").LocalAngle(), 0) << "it is seen from the side";
    game.CloseAndReopen();
    EXPECT_EQ(mouse(), Vec2(-400, 0));
    game.Skip();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(mouse(), Vec2(0, 200));
}

// Easy mode is an ordinary switch, and each order a copy of the same picture.
TEST(AnyClockworkMouse, CanBeWonInAPlainScene) {
    const std::string kind = R"({ "type": "MG::Findaway::MgFindaway)";
    SmallGame game(
        Stage(kind + R"(Stage", "_waypoints": ["start", "goal"], "_playerMark": "mouse", "_controlsView": "panel" })",
              Thing("start", {},
                    kind + R"(Waypoint", "_connectedWaypoints": [ { "Direction": "Up", "Waypoint": "../goal" } ] })") +
                  "," + Thing("goal", {0, 50}, kind + R"(Waypoint" })") + "," +
                  Thing("mouse", {}, R"({ "type": "CanvasGroup" })") + "," +
                  Thing("panel", {}, kind + R"(ControlsView", "_leftBtn": "left", "_rightBtn": "right", "_upBtn": "up",
                                 "_downBtn": "down", "_goBtn": "go", "_easyModeTgl": "at_once",
                                 "_commandsContainer": "card", "_commandImg": "order", "_upDirSprite": "art/ui/glow" })",
                        Picture("left", {-100, -200}, Listens) + "," + Picture("right", {100, -200}, Listens) + "," +
                            Picture("up", {0, -100}, Listens) + "," + Picture("down", {0, -200}, Listens) + "," +
                            Picture("go", {200, -200}, R"({ "type": "Button" })") + "," +
                            Picture("at_once", {300, -200}, R"({ "type": "Toggle" })") + "," +
                            Thing("card", {0, 200}, "") + "," + Picture("order", {0, 2000}))));
    game.WinBy({"at_once", "up"});
}

// Its orders are copies of one that was left on.
TEST(AnyClockworkMouse, HasAPatternThatTakesNoPlaceAmongItsOrders) {
    const auto arrow = [](const std::string& name, float x) { return Picture(name, {x, -200}, Listens) + ","; };
    SmallGame game(
        Stage(R"({ "type": "MG::Findaway::MgFindawayStage", "_waypoints": ["start", "goal"], "_playerMark": "mouse",
                   "_controlsView": "panel" })",
              Thing("start", {}, R"({ "type": "MG::Findaway::MgFindawayWaypoint", "_connectedWaypoints":
                                      [ { "Direction": "Right", "Waypoint": "../goal" } ] })") +
                  "," + Thing("goal", {100, 0}, R"({ "type": "MG::Findaway::MgFindawayWaypoint" })") + "," +
                  Picture("mouse", {}) + "," +
                  Thing("panel", {}, R"({ "type": "MG::Findaway::MgFindawayControlsView", "_leftBtn": "left",
                                          "_rightBtn": "right", "_upBtn": "up", "_downBtn": "down", "_goBtn": "go",
                                          "_commandsContainer": "orders", "_commandImg": "orders/order" })",
                        arrow("left", -200) + arrow("right", -100) + arrow("up", 0) + arrow("down", 100) +
                            arrow("go", 200) + Thing("orders", {0, 200}, "", Picture("order", {})))));
    EXPECT_FALSE(game.IsShown("panel/orders/order"));
    game.Press("panel/right").Press("panel/go").Settle();
    EXPECT_TRUE(game.IsWon());
}
