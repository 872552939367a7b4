#include "minigames/last_scene/last_scene.h"

#include "core/saving/saver_adapter.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class LastScene : public testing::Test {
protected:
    bool IsUp(const std::string& what) { return game.Find(what + "/handle").Position().y > Middle; }
    void Push(const std::string& what, float to) {
        const Vec2 from = game.Find(what + "/handle").Position();
        game.Drag(from, {from.x, to}).Settle();
    }
    void Push(const std::string& what) {
        Push(what, IsUp(what) ? -200 : -40);
    }  // to the other end, if no lock holds it
    void SetTheScene() {
        for (const char* next : {"light", "moon", "light", "sea", "boat", "sea", "light", "sea"}) Push(next);
    }
    bool IsLocked(const std::string& what, const std::string& by) { return game.IsShown(what + "/lock_" + by); }

    static constexpr float Middle = -118;  // of the slots
    MiniGame game{"mg_last_scene"};
};

}  // namespace

TEST_F(LastScene, IsSetAndTheSmallestBows) {
    game.Screenshot("last_scene_1_start");
    Push("boat");  // there is no sea yet
    EXPECT_FALSE(IsUp("boat"));
    Push("light");
    EXPECT_FALSE(IsLocked("moon", "light"));
    EXPECT_TRUE(IsLocked("boat", "light"));
    Push("moon", Middle);  // halfway
    Push("moon", -40);
    game.Screenshot("last_scene_2_moon");
    game.Restart();
    EXPECT_TRUE(IsLocked("boat", "light"));
    for (const char* next : {"light", "sea", "boat", "sea", "light"}) Push(next);
    EXPECT_TRUE(game.IsShown("handles"));
    Push("sea");
    game.Wait(1).Screenshot("last_scene_3_question");

    game.Press("answers/pim").Settle();  // he is asleep
    EXPECT_FALSE(game.IsShown("company/pim"));
    game.Press("answers/tam").Wait(1.5f).Screenshot("last_scene_4_bow");
    game.Settle().Wait(4).Screenshot("last_scene_5_won", 1707, 768);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(LastScene, IsNotSetAnewDuringTheBow) {
    SetTheScene();
    game.Wait(1).Press("answers/tam").Wait(0.5f).Press("mgPanel/root/reset");
    game.Until("it is won", [&] { return game.IsWon(); });
}

TEST_F(LastScene, LetsThoseBowWhoAreAwake) {
    Instantiate(*Prefabs::Get().Find("minigames/last_scene_keys"));
    game.Frames(1).Press("has_jester");
    SaverAdapter::Save();
    game.Restart();
    SetTheScene();
    game.Wait(1).Press("answers/pim").Wait(1);
    game.Restart();  // the choice is made, and stays
    EXPECT_TRUE(game.IsShown("company/pim"));
    EXPECT_TRUE(game.IsWon());
}
