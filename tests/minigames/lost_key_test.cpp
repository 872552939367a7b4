#include "minigames/lost_key/lost_key.h"

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "interface/interface_controller.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

using namespace MG::PaulTrips;

namespace {

class LostKey : public testing::Test {
public:
    LostKey& Visit(const std::vector<int>& houses) {
        for (const int house : houses) game.Press("house_" + std::to_string(house)).Settle();
        return *this;
    }
    void Go(const std::string& way) { game.Press("to_" + way).Settle(); }
    void VisitAll() {
        Visit({4, 11}).Go("right");
        Visit({7, 2}).Go("down");
        Visit({12, 6}).Go("left");
        Visit({15, 9});
    }
    std::string Line(int line) { return game.Get<Text>("line_" + std::to_string(line)).GetText(); }
    float Drawn(int line, const std::string& stroke) {
        return game.Get<Fillable>("line_" + std::to_string(line) + "/" + stroke).FillAmount();
    }
    void StrikeOut(const std::vector<int>& lines) {
        for (const int line : lines) game.Press("line_" + std::to_string(line)).Settle();
    }
    int Stage() { return game.Manager().State().CurrentStageIndex; }

    MiniGame game{"mg_lost_key"};
};

}  // namespace

TEST_F(LostKey, FindsItsDoor) {
    game.Wait(0.4f).Screenshot("lost_key_1_start");
    Visit({11, 4}).Go("right");
    Visit({7});
    const Vec2 map = game.Find("map").Position();
    game.Restart();
    game.Wait(0.4f);
    EXPECT_EQ(Vec2(game.Find("map").Position()), map);
    EXPECT_EQ(Line(1), "1) 11 Rope Lane") << "in the order of the visits";
    Visit({2}).Go("down");
    Visit({12, 6}).Go("left");
    Visit({15});
    EXPECT_EQ(Stage(), 0);
    Visit({9});
    EXPECT_EQ(Stage(), 1);
    game.Wait(0.4f).Screenshot("lost_key_2_notebook");

    StrikeOut({1, 2});
    EXPECT_EQ(Drawn(1, "strike"), 0) << "two chimneys, and dry feet";
    EXPECT_EQ(Drawn(2, "strike"), 1);
    game.Restart();
    game.Wait(0.4f);
    EXPECT_EQ(Line(8), "8) 9 Fish Quay");
    EXPECT_EQ(Drawn(2, "strike"), 1);
    StrikeOut({3, 5, 7, 8});
    EXPECT_EQ(Stage(), 2);

    Go("up");
    game.Press("house_11").Wait(0.4f).Screenshot("lost_key_3_doors", 1707, 768);
    EXPECT_TRUE(InterfaceController::IsPopupShowing());
    EXPECT_FALSE(game.IsWon());
    EXPECT_EQ(Drawn(1, "strike"), 1) << "it was the wrong door";
    game.Press(Vec2(302, 330)).Frames(2);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
    Go("down");
    Go("right");
    game.Press("house_6").Wait(0.35f).Screenshot("lost_key_4_won").Settle();
    EXPECT_EQ(Drawn(6, "circle"), 1);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(LostKey, BeginsWithTheFirstHouseWhenItIsReset) {
    game.Wait(0.4f);
    const std::string start = game.Saved();
    VisitAll();
    StrikeOut({1, 3, 5, 7, 8});
    ASSERT_EQ(Stage(), 2);
    game.Reset().Wait(0.4f);
    EXPECT_EQ(game.Saved(), start);
    Visit({11});
    EXPECT_FALSE(InterfaceController::IsPopupShowing()) << "nobody answers yet";
    EXPECT_EQ(Line(1), "1) 11 Rope Lane");
    EXPECT_EQ(Drawn(1, "strike"), 0);
    game.Skip();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(Line(2), "2) 4 Rope Lane") << "a skip keeps what is written and adds the rest in order";
}

TEST(AnyNotebook, TakesAddressesAsTheyStand) {
    const auto thing = [](const std::string& name, const std::string& components, const std::string& children = "") {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, )" +
               components + R"( ], "children": [ )" + children + " ] }";
    };
    const std::string mark = thing("mark", R"({ "type": "Image", "_isRaycastTarget": false })");
    SmallGame game(
        "[" +
        thing("house", R"({ "type": "Image" }, { "type": "MgPaulTripsDot", "_disabledDotImage": "mark" })", mark) +
        "," +
        thing("line",
              R"({ "type": "Text", "_isRaycastTarget": false }, { "type": "MgPaulTripsNotetext", "_strikeLine": "mark",
                                     "_selectCircle": "mark" })",
              mark) +
        "," + thing("arrow", R"({ "type": "Button" })") +
        R"(, { "name": "stage", "components": [ { "type": "MgPaulTripsStage1", "_map": "../house",
                          "_dots": ["../house"], "_addresses": ["1 Elm Row"], "_noteTexts": ["../line"], "_leftArrow": "../arrow",
                          "_rightArrow": "../arrow", "_upArrow": "../arrow", "_downArrow": "../arrow" } ] } ])");
    game.Press("game/house").Settle();
    EXPECT_EQ(game.Get<Text>("game/line").GetText(), "1) 1 Elm Row");
}

TEST(AnyLostKey, HasAMapThatMovesByArrowsThatAreBoundToNothing) {
    const std::string kind = R"({ "type": "MG::PaulTrips::MgPaulTrips)", button = R"({ "type": "Button" })";
    SmallGame game(Stage(kind + R"(Stage1", "_map": "town", "_mapXAxisMoveDelta": 100, "_dots": ["town/inn"],
                                   "_addresses": ["inn"], "_noteTexts": ["line"], "_leftArrow": "west",
                                   "_rightArrow": "east" })",
                         Thing("town", {}, "", Picture("inn", {}, kind + R"(Dot" })")) + "," +
                             Thing("line", {}, R"({ "type": "Text" }, )" + kind + R"(Notetext" })") + "," +
                             Picture("west", {-200, 0}, button) + "," + Picture("east", {200, 0}, button)));
    game.Press("east").Settle();
    EXPECT_EQ(game.Find("town").Position().x, -100);
    game.Press("west").Settle();
    EXPECT_EQ(game.Find("town").Position().x, 0);
}
