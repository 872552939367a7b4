#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(GlassZoo, SlidesByItselfWhereItIsPulled) {
    MiniGame game("mg_glass_zoo");
    const auto place = [&](const std::string& what) { return Vec2(game.Find("board/" + what).Position()); };
    const auto pull = [&](const std::string& who, const std::string& where) { game.Drag(place(who), place(where)); };
    const std::string start = game.Saved();
    game.Press("bird").Wait(0.6f).Screenshot("glass_zoo_1_start");
    pull("bird", "cushion");
    game.Wait(0.2f);
    EXPECT_NE(place("bird"), place("bowl"));
    game.Settle();
    EXPECT_EQ(place("bird"), place("bowl")) << "the mouse lies there, so it comes back";
    EXPECT_EQ(game.Saved(), start);

    game.Drag(place("bird"), place("bird") + Vec2{-30, 90}).Wait(0.1f);
    EXPECT_NE(place("bird"), place("bowl"));
    game.Wait(1);
    EXPECT_EQ(place("bird"), place("bowl")) << "let go of too early";

    const Vec2 edge = place("bird") + Vec2{-40, 0};
    game.Drag(edge, edge + Vec2{-30, 90}).Wait(0.1f);
    const Vec2 slid = place("bird") - place("bowl");
    EXPECT_GT(slid.y, -2 * slid.x) << "upwards, though it was taken at its edge";
    game.Wait(1);
    EXPECT_EQ(place("bird"), place("bowl"));

    const std::pair<const char*, const char*> way[] = {{"bird", "top"},     {"mouse", "bowl"},  {"fish", "cushion"},
                                                       {"mouse", "middle"}, {"fish", "bowl"},   {"cat", "nest"},
                                                       {"bird", "cheese"},  {"cat", "cushion"}, {"bird", "nest"}};
    for (const auto& [who, where] : way) {
        pull(who, where);
        if (who == std::string("cat")) game.Settle().Screenshot("glass_zoo_2_half").Restart();
        game.Settle();
        EXPECT_EQ(place(who), place(where));
        EXPECT_FALSE(game.IsWon());
    }
    game.Press("mouse").Press("cheese").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("glass_zoo_3_won");
}

TEST(GlassZoo, IsStartledByTheCatNextDoor) {
    MiniGame game("mg_glass_zoo");
    const auto isStartled = [&](const std::string& who) {
        return game.Get<Tintable>(who + "/startled").GetColor().a > 0;
    };
    game.Drag(game.Find("board/bird").Position(), game.Find("board/top").Position()).Settle().Wait(0.3f);
    EXPECT_TRUE(isStartled("bird"));
    EXPECT_FALSE(isStartled("fish")) << "who has had her there all along";
    EXPECT_FALSE(isStartled("mouse"));
}

// Two boards lie beside each other: the lights of the second wait, and the first one stays as its end has left it.
TEST(AnyGlassZoo, MayLieBesideAnother) {
    const auto altar = [](const std::string& name) {
        return Thing(
            name, {}, R"({ "type": "MmgImproveAltarStageController", "_figures": "all", "_crystal": "crystal" })",
            Picture("owl", {}, R"({ "type": "Figure", "_outline": "rim" })", Picture("rim", {})) + "," +
                Picture("near", {}, R"({ "type": "Corner", "_endCorners": ["../far"], "_cornerInfo": {
                                         "StartFigureType": "Green", "CorrectFigureType": "None" } })") +
                "," + Picture("far", {200, 0}, R"({ "type": "Corner", "_endCorners": ["../near"], "_cornerInfo": {
                                                    "StartFigureType": "None", "CorrectFigureType": "Green" } })") +
                "," + Thing("all", {}, R"({ "type": "FiguresController", "_corners": ["../near", "../far"],
                                            "_figures": ["../owl"], "_speed": 2 })") +
                "," + Picture("crystal", {0, 200}, R"({ "type": "CanvasGroup" })"));
    };
    SmallGame game("[" + altar("first") + "," + altar("second") + "]");
    EXPECT_FALSE(game.IsShown("second/owl/rim"));
    game.Skip().Wait(2);
    EXPECT_EQ(game.Find("first/crystal").Need<CanvasGroup>().Alpha(), 0);
    const std::string saved = game.Saved();
    game.Load(saved).Wait(1);
    EXPECT_EQ(game.Find("first/crystal").Need<CanvasGroup>().Alpha(), 0);
    EXPECT_EQ(game.Find("second/crystal").Need<CanvasGroup>().Alpha(), 1);
}
