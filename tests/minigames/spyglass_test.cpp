#include "engine/base/random.h"
#include "engine/objects/scene_object.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class Spyglass : public testing::Test {
protected:
    // As a player does: a little to and fro until the hand happens to be still.
    void Aim(const std::string& stage, const std::string& what) {
        const auto find = [&](const std::string& name) -> SceneObject& { return game.Find(stage + "/" + name); };
        const Vec2 target = find("screen/" + what).LocalPosition();
        const Vec2 upright = find("upright").Position() + Vec2{0, target.y / 150 * 150};
        const Vec2 across = find("across").Position() + Vec2{target.x / 275 * 300, 0};
        game.Drag(find("upright/way/grip").Position(), upright);
        for (int tries = 0; tries < 40; ++tries) {
            game.Drag(find("across/way/grip").Position(), across + Vec2{static_cast<float>(tries % 3), 0}).Wait(0.6f);
            const Vec2 way = Vec2(find("screen/aim").LocalPosition()) - target;
            if (std::abs(way.x) < 9 && std::abs(way.y) < 9) return;
        }
        ADD_FAILURE() << "the hand never was still";
    }

    MiniGame game{"mg_spyglass"};
};

}  // namespace

TEST_F(Spyglass, FindsWhoIsOutThere) {
    game.Screenshot("spyglass_1_start").Press("stage_1/look").Settle();
    EXPECT_FALSE(game.IsShown("photo_1"));
    Aim("stage_1", "girl");
    game.Screenshot("spyglass_2_girl").Press("stage_1/look").Settle().Wait(1.5f).Settle().Restart();
    EXPECT_TRUE(game.IsShown("photo_1"));
    Aim("stage_2", "cat");
    game.Screenshot("spyglass_2_cat").Press("stage_2/look").Settle().Wait(1.5f).Settle();
    Aim("stage_3", "bear");
    EXPECT_FALSE(game.IsWon());
    game.Press("stage_3/look").Until("he is found", [&] { return game.IsWon(); });
    game.Wait(0.5f).Screenshot("spyglass_3_won");
}

TEST_F(Spyglass, EnlargesWhatIsUnderItInASmallPictureToo) {
    game.Find("stage_1").SetLocalScale({0.5f, 0.5f, 1});
    SceneObject& aim = game.Find("stage_1/screen/aim");
    aim.SetLocalPosition(game.Find("stage_1/screen/girl").LocalPosition());
    game.Frames(1);
    EXPECT_LT((game.Find("stage_1/screen/aim/glass/enlarged/girl").Position() - aim.Position()).Length(), 1);
}

// The whole picture shoots, whatever is seen on it.
TEST(AnySpyglass, CanBeWonInAPlainScene) {
    SmallGame game(Stage(R"({ "type": "MmgAccuracy", "_aim": "cross", "_target": "duck", "_shootObj": "reeds" })",
                         Picture("reeds", {}, Listens) + "," + Picture("duck", {}, R"({ "type": "CanvasGroup" })") +
                             "," + Picture("cross", {}, R"({ "type": "CanvasGroup" })")));
    game.WinBy({"reeds"});
}

TEST(AnySpyglass, MayWaitSwitchedOff) {
    SmallGame game(
        Stage(R"({ "type": "MmgAccuracy", "_aim": "glass", "_target": ".", "_shootObj": "trigger" })",
              Picture("trigger", {}, Listens) + "," + Off(Picture("glass", {}, R"({ "type": "CanvasGroup" })"))));
    EXPECT_TRUE(game.IsShown("stage/glass"));
}
