#include "minigames/moon_tale/moon_tale.h"
#include "engine/physics/collider.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "tests/kits/kit_test.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(MoonTale, IsToldInItsOrder) {
    MiniGame game("mg_moon_tale");
    const auto tell = [&](int slide, int hole) {
        game.Drag("loose/slide_" + std::to_string(slide), "wheel/hole_" + std::to_string(hole)).Settle().Wait(0.5f);
    };
    game.Point({-600, -300}).Screenshot("moon_tale_1_start");
    const std::string start = game.Saved();
    tell(4, 1);
    EXPECT_EQ(game.Saved(), start) << "nobody has caught a fish for supper yet";
    EXPECT_FALSE(game.Find("hole_2").IsActiveInHierarchy()) << "only the next place is to be seen";
    game.Point(game.Find("loose/slide_1").Position()).Hold().Wait(0.3f).Point({0, -330}).Wait(0.5f);
    EXPECT_EQ(game.Find("loose/slide_1").Position().x, -566) << "nothing can be carried below the panel";
    game.Release();
    tell(1, 1);
    tell(2, 2);
    game.Screenshot("moon_tale_2_half");
    game.CloseAndReopen();
    tell(4, 3);
    for (int i = 3; i < 6; ++i) tell(i, i);
    EXPECT_FALSE(game.IsWon());
    game.Drag("loose/slide_6", "wheel/hole_6").Wait(1.8f).Screenshot("moon_tale_3_turns").Settle();
    game.Until("the story has gone round", [&] { return game.IsWon(); }).Screenshot("moon_tale_4_won");
}

namespace {
class FreeTale : public KitTest {};
}  // namespace

// The same stage without a chain: whoever is let go stays there, but not outside the table.
TEST_F(FreeTale, KeepsPiecesWhereTheyWereLeft) {
    Lay(R"([ { "name": "stage", "components": [ { "type": "MgPaulsstoryStage", "_puzzlesGroup": "/loose", "_puzzlesInPlaceGroup": "/told",
                 "_puzzlesData": [ { "Puzzle": "/loose/one", "OnDropAppearingCanvasGroup": "/light", "IsHideOnCorrectDrop": true }, { "Puzzle": "/loose/two" } ] } ] },
             { "name": "table", "components": [ { "type": "UiRect", "_sizeDelta": [400, 400] } ] },
             { "name": "light", "components": [ { "type": "CanvasGroup" } ] }, { "name": "told", "components": [ { "type": "CanvasGroup" } ] },
             { "name": "hole_1", "at": [100, 100], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] },
             { "name": "hole_2", "at": [-100, 100], "angle": 30, "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] },
             { "name": "loose", "components": [ { "type": "CanvasGroup" } ], "children": [
               { "name": "one", "at": [-100, -100], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CircleCollider2D", "_isTrigger": true },
                 { "type": "MgPaulsstoryPuzzle", "_targetCollider": "/hole_1", "_isPuzzlesReturns": false, "_avalibleRect": "/table" } ] },
               { "name": "two", "at": [100, -100], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CircleCollider2D", "_isTrigger": true },
                 { "type": "MgPaulsstoryPuzzle", "_targetCollider": "/hole_2" } ] } ] } ])");
    auto& stage = The<MG::Paulsstory::MgPaulsstoryStage>("stage");
    stage.Init();
    std::string saved;
    const Subscription hears = stage.OnStateUpdate.Listen([&](const std::string& state) { saved = state; });
    stage.SetSerializedState(stage.GetSerializedDefaultState());
    stage.BeginStage({});
    EXPECT_EQ(The<CanvasGroup>("light").Alpha(), 0);

    Drag({-100, -100}, {-20, 300});
    EXPECT_EQ(PlaceOf("one"), Vec2(-20, 200)) << "at the edge of the table";
    EXPECT_EQ(saved.find("-20"), std::string::npos) << "that is saved with the next piece";
    Drag({100, -100}, {0, -150});
    Frames(10);
    EXPECT_EQ(PlaceOf("two"), Vec2(100, -100)) << "this one goes back";
    Press({-20, 200});
    Frames(5);
    Point({0, 0});
    stage.PutBack();
    EXPECT_EQ(PlaceOf("one"), Vec2(-20, 200)) << "time has stopped while it was carried";
    EXPECT_EQ(PlaceOf("two"), Vec2(100, -100));
    Release();
    Drag({100, -100}, {-110, 110});
    Frames(10);
    EXPECT_EQ(PlaceOf("two"), Vec2(-100, 100));
    EXPECT_EQ(World::Get().Find("two")->Angle(), 0) << "only its hole lies askew";
    stage.SetSerializedState(saved);
    EXPECT_EQ(PlaceOf("one"), Vec2(-20, 200));
    Drag({-20, 200}, {100, 100});
    Frames(20);
    EXPECT_EQ(The<CanvasGroup>("light").Alpha(), 1);
    EXPECT_EQ(The<Image>("one").GetColor().a, 0);
    EXPECT_TRUE(stage.CheckWin());
}

namespace {

// Two pictures for two holes.
std::string TwoPictures(const std::string& rules, const std::string& each) {
    const auto piece = [&](const std::string& number, int x) {
        return R"({ "name": "piece_)" + number + R"(", "at": [)" + std::to_string(x) +
               R"(, -200], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true },
               { "type": "MG::Paulsstory::MgPaulsstoryPuzzle", "_targetCollider": "/game/stage/hole_)" +
               number + "\"" + each + " } ] }";
    };
    const std::string hole =
        R"("components": [ { "type": "BoxCollider2D", "_size": [100, 100], "_isTrigger": true } ] })";
    return R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Paulsstory::MgPaulsstoryStage", "_puzzlesGroup": "loose", "_puzzlesInPlaceGroup": "laid",
          "_puzzlesData": [ { "Puzzle": "loose/piece_1" }, { "Puzzle": "loose/piece_2" } ])" +
           rules + R"( } ], "children": [ { "name": "hole_1", "at": [-200, 100], )" + hole +
           R"(, { "name": "hole_2", "at": [200, 100], )" + hole +
           R"(, { "name": "laid", "components": [ { "type": "CanvasGroup" } ] }, { "name": "loose", "components": [ { "type": "CanvasGroup" } ], "children": [ )" +
           piece("1", -200) + ", " + piece("2", 200) + " ] } ] } ]";
}

}  // namespace

TEST(Pictures, MayComeOneAfterTheOther) {
    SmallGame game(TwoPictures(R"(, "_isInChain": true, "_isDisableNotCurrent": true)", ""));
    EXPECT_FALSE(game.IsShown("piece_2"));
    game.Drag("piece_1", "hole_1").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("piece_2"));
    game.Drag("piece_2", "hole_2").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Pictures, MayStayWhereTheyWereLetGo) {
    SmallGame game(TwoPictures("", R"(, "_isPuzzlesReturns": false)"));
    const Vec2 place{0, -50};
    game.Drag(game.Find("piece_1").Position(), place).Settle().Drag("piece_2", "hole_2").Settle().Wait(0.5f);
    game.CloseAndReopen();
    EXPECT_LT((Vec2(game.Find("piece_1").Position()) - place).Length(), 5);
    game.Drag("piece_1", "hole_1").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyMoonTale, HasPiecesWhoseGroupsMayWaitSwitchedOff) {
    const std::string waits = R"("active": false, "components": [ { "type": "CanvasGroup" } ])";
    SmallGame game(
        Stage(R"({ "type": "MgPaulsstoryStage", "_puzzlesGroup": "loose", "_puzzlesInPlaceGroup": "placed",
                   "_puzzlesData": [ { "Puzzle": "loose/scrap" } ] })",
              Thing("hole", {200, 0}, Area) + R"(, { "name": "placed", )" + waits + R"( }, { "name": "loose", )" +
                  waits + R"(, "children": [)" +
                  Picture("scrap", {-200, 0},
                          Area + R"(, { "type": "MgPaulsstoryPuzzle", "_targetCollider": "/game/stage/hole" })") +
                  "] }"));
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("placed/scrap"));
}

// While it opens again it is small and lies elsewhere.
TEST(Pictures, MayStayInACloseUpWhereTheyWereLetGo) {
    GameInCloseUp game(TwoPictures("", R"(, "_isPuzzlesReturns": false)"));
    const Vec2 place{0, -50};
    game.Drag(game.Find("piece_1").Position(), place).Settle().Drag("piece_2", "hole_2").Settle().Wait(0.5f);
    game.Shut().Open();
    EXPECT_LT((Vec2(game.Find("piece_1").Position()) - place).Length(), 5);
}
