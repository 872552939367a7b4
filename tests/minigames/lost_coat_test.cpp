#include "minigames/lost_coat/lost_coat.h"

#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class LostCoat : public testing::Test {
public:
    std::vector<int> Traces() { return SavedState<MgTracesExaminationStageState>(game).TraceStates; }
    Vec2 PlaceOf(const std::string& name) { return game.Find(name).Position(); }
    void FindAll() {
        for (int i = 1; i <= 6; ++i) game.Press("trace_" + std::to_string(i));
        game.Wait(1.2f).Settle();
    }
    void PutAllRight() {
        for (int i = 1; i <= 6; ++i) game.Drag("item_" + std::to_string(i), "slot_" + std::to_string(i)).Wait(0.3f);
        game.Wait(0.5f).Settle().Wait(0.6f);
    }

    MiniGame game{"mg_lost_coat"};
};

}  // namespace

TEST_F(LostCoat, IsExaminedUntilItsMorningIsKnown) {
    game.Point(PlaceOf("trace_3")).Wait(0.6f).Screenshot("lost_coat_1_glass");
    game.Reset().Press("trace_3").Press("trace_1").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("trace_3/found"));
    game.Restart();
    EXPECT_EQ(Traces(), (std::vector{1, 0, 1, 0, 0, 0}));
    game.Press("trace_2").Press("trace_4").Press("trace_5").Wait(0.6f).Screenshot("lost_coat_2_traces");
    game.Press("trace_6").Wait(1.2f).Settle().Wait(0.6f).Screenshot("lost_coat_3_street");
    PutAllRight();
    game.Screenshot("lost_coat_4_morning");
    for (int i = 1; i <= 5; ++i) {
        game.Press("stop_" + std::to_string(i)).Frames(2);
        if (i == 3) game.Point({0, 50}).Wait(0.3f).Screenshot("lost_coat_5_arrow", 1707, 768);
        game.Press("stop_" + std::to_string(i + 1)).Frames(2);
    }
    EXPECT_FALSE(game.IsWon());
    game.Wait(1.5f).Screenshot("lost_coat_6_won").Wait(0.6f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(LostCoat, RemembersWhatLiesInWrongSlots) {
    FindAll();
    const Vec2 tray = PlaceOf("item_7");
    game.Drag("item_7", "slot_2").Wait(0.3f).Drag("item_1", "slot_2").Wait(0.3f);
    EXPECT_EQ(Traces(), (std::vector{-1, -1, -1, -1, -1, -1, 1})) << "it is taken";
    game.Drag("item_3", "slot_3").Wait(0.3f).Restart();
    EXPECT_EQ(PlaceOf("item_7"), PlaceOf("slot_2"));
    game.Drag(PlaceOf("item_3"), PlaceOf("slot_4")).Wait(0.3f);
    EXPECT_EQ(PlaceOf("item_3"), PlaceOf("slot_3")) << "what is right stays";
    game.Drag(PlaceOf("item_7"), {0, -40}).Press(PlaceOf("slot_5")).Wait(0.3f);
    EXPECT_EQ(Traces(), (std::vector{-1, -1, 2, -1, -1, -1, -1})) << "it went back to the tray";
    EXPECT_EQ(PlaceOf("item_7"), tray) << "whatever is pressed meanwhile";
}

TEST_F(LostCoat, IsFollowedFromOneShopToTheNext) {
    FindAll();
    PutAllRight();
    const auto alpha = [&](const std::string& arrow) { return game.Get<CanvasGroup>(arrow).Alpha(); };
    game.Press("stop_2").Wait(0.3f);
    EXPECT_EQ(alpha("arrow_2"), 1);
    game.Press("stop_4").Wait(0.3f);
    EXPECT_EQ(alpha("arrow_2"), 0) << "not the next one";
    game.Press("stop_2").Press(PlaceOf("plan") + Vec2(0, 30)).Wait(0.3f);
    EXPECT_EQ(alpha("arrow_2"), 0) << "let go";
    game.Press("stop_2").Press("stop_3").Wait(0.3f);
    EXPECT_EQ(Traces(), (std::vector{0, 1, 0, 0, 0, 0}));
    game.Press("stop_2").Press("stop_3").Press("stop_4");
    game.Restart();
    EXPECT_EQ(Traces(), (std::vector{0, 1, 1, 0, 0, 0}));
    game.Wait(0.3f);
    EXPECT_EQ(alpha("arrow_3"), 1);
    EXPECT_TRUE(game.Get<DraggableArrowUI>("arrow_3").IsSnapped());
}

TEST_F(LostCoat, MayLieAnywhereInAnySize) {
    SceneObject& first = game.Find("stage_1");
    first.SetLocalPosition({40, -30});
    first.SetLocalScale({0.5f, 0.5f, 1});
    game.Point(PlaceOf("table")).Frames(2);
    EXPECT_LT((PlaceOf("enlarged/coat") - PlaceOf("table")).Length(), 1) << "the glass shows what it lies on";
    FindAll();
    game.Find("stage_2").SetLocalScale({0.4f, 0.4f, 1});
    game.Drag("item_7", "slot_2").Wait(0.3f);
    EXPECT_EQ(Traces(), (std::vector{-1, -1, -1, -1, -1, -1, 1})) << "and not the one beside it";
}

TEST_F(LostCoat, LeavesTheGlassInItsPlaceWhileTheBoardComes) {
    const Vec2 place = PlaceOf("glass");
    game.Find("stage_1").SetLocalPosition(game.Find("stage_1").LocalPosition() + Vec3(100, 0, 0));
    game.Frames(2);
    EXPECT_EQ(PlaceOf("glass"), place + Vec2(100, 0)) << "no pointer has moved yet";
}

TEST(AnyLostCoat, CanBeWonInAPlainScene) {
    const std::string look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    SmallGame game(Stage(
        R"({ "type": "MgTracesExaminationStage1Controller", "_magnifyingGlass": "glass",
             "_magnifiedBackground": "enlarged", "_traces": ["trace"] })",
        Thing("glass", {}, look) + "," + Thing("enlarged", {}, look) + "," +
            Thing("trace", {100, 0}, look + R"(, { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
                       { "type": "MgTracesExaminationStage1Item", "_revealableTrace": "found", "_addEffect": "light" })",
                  Thing("found", {}, look) + "," + Thing("light", {}, look))));
    game.WinBy({"trace"});
}

// The glass, and what is enlarged in it, lie over what is pressed.
TEST(AnyLostCoat, CanBeWonUnderTheGlass) {
    SmallGame game(
        Stage(R"({ "type": "MgTracesExaminationStage1Controller", "_magnifyingGlass": "glass",
                   "_magnifiedBackground": "enlarged", "_traces": ["trace"] })",
              Picture("trace", {}, R"({ "type": "MgTracesExaminationStage1Item", "_revealableTrace": "found" })",
                      Picture("found", {})) +
                  "," + Mark("enlarged", {}) + "," + Mark("glass", {})));
    game.WinBy({"trace"});
}

TEST(AnyLostCoat, PutsTheGlassAwayThoughThePlayerLeftWithTheLastTrace) {
    const auto stage = [](const std::string& number) {
        return Thing("stage_" + number, {},
                     R"({ "type": "MgTracesExaminationStage1Controller", "_magnifyingGlass": "glass_)" + number +
                         R"(", "_magnifiedBackground": "enlarged", "_traces": ["trace"] })",
                     Picture("trace", {}, R"({ "type": "MgTracesExaminationStage1Item", "_revealableTrace": "found" })",
                             Picture("found", {})) +
                         "," + Mark("enlarged", {}) + "," + Mark("glass_" + number, {}));
    };
    SmallGame game("[" + stage("1") + "," + stage("2") + "]");
    game.Press("trace").Frames(1);
    game.CloseAndReopen().Wait(1);
    EXPECT_EQ(game.Get<Image>("glass_1").GetColor().a, 0);
    EXPECT_EQ(game.Get<Image>("glass_2").GetColor().a, 1);
}

// Though it lies over everything and ends where the pointer is.
TEST(AnyLostCoat, HasArrowsThatFallWhenThePlanBehindThemIsPressed) {
    SmallGame game(Stage(R"({ "type": "MgTracesExaminationStage3Controller", "_bubbles": ["first", "last"],
                              "_arrows": ["arrow_1", "arrow_2"], "_backButton": "plan" })",
                         Thing("plan", {}, R"({ "type": "UiRect", "_sizeDelta": [600, 300] }, { "type": "Image" },
                                                { "type": "Button" })") +
                             "," + Picture("first", {-200, 0}, Listens) + "," + Picture("last", {200, 0}, Listens) +
                             "," + Thing("arrow_1", {}, R"({ "type": "UiRect", "_sizeDelta": [60, 20] },
                                                             { "type": "Image" }, { "type": "DraggableArrowUI" })") +
                             "," + Picture("arrow_2", {}, R"({ "type": "DraggableArrowUI" })")));
    const auto isSeen = [&] { return game.Get<CanvasGroup>("arrow_1").Alpha() > 0; };
    game.Press("first").Wait(0.5f).Point({0, 100}).Wait(0.5f);
    EXPECT_TRUE(isSeen());
    game.Press(Vec2{0, 100}).Wait(0.5f);
    EXPECT_FALSE(isSeen());
}

TEST(AnyLostCoat, IsFoundThoughAResetComesTooLate) {
    const std::string kind = R"({ "type": "MgTracesExaminationStage2)";
    SmallGame game(Stage(kind + R"(Controller", "_items": ["hat"] })",
                         Picture("peg", {0, 100}) + "," +
                             Thing("hat", {0, -100}, kind + R"(Item", "_itemRect": "felt", "_targetRect": "../peg" })",
                                   Picture("felt", {}, R"({ "type": "CanvasGroup" })"))));
    const SceneObject &felt = game.Find("felt"), &peg = game.Find("peg");
    game.Drag(felt.Position(), peg.Position());
    game.Manager().ResetMg();
    game.Wait(2);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(Vec2(felt.Position()), Vec2(peg.Position()));
}
