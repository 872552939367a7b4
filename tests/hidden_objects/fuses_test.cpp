#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "museum/exhibit.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

class Fuses : public testing::Test {
protected:
    void Open() { _game.HearOut().Press("mho_fuses").Settle().Wait(1); }
    void Close() { _game.Press("zz_fuses/close").Settle().Wait(1); }
    void PutIn(const std::string& fuse) { _game.Drag("things/" + fuse, "sockets/" + fuse).Wait(0.5f); }
    bool IsIn(const std::string& fuse) const { return _game.Get<Tintable>(fuse + "/there").GetColor().a == 1; }
    bool IsOn(const std::string& light) const {
        return _game.Get<Tintable>("switches/" + light + "/on").GetColor().a == 1;
    }
    bool CanBeSwitched() const { return _game.Get<CanvasGroup>("switches/moon").BlocksRaycasts(); }
    void Switch(const std::string& light) { _game.Press("switches/" + light).Wait(0.6f); }

    HiddenScene _game{"rm_hall_of_switches"};
};

}  // namespace

TEST_F(Fuses, BelongWhereTheirSignIsAndThenTheOrderCounts) {
    Open();
    _game.Screenshot("fuses_1").Screenshot("fuses_1_phone", 1707, 768);
    const auto& panel = *HOManager::Instance->MiniTaskPanel;
    const CountedTask* locked = panel.LockedTaskAt(panel.GetTaskPositionInPanel("switches"));
    EXPECT_TRUE(locked && locked->Lock == TaskLock::NotYet) << "nothing lies on them";
    _game.Drag("things/star", "sockets/bell").Wait(0.5f);
    EXPECT_FALSE(IsIn("star"));
    PutIn("star");
    _game.Press("things/tin").Wait(0.5f);
    PutIn("moon");
    EXPECT_TRUE(IsIn("star") && IsIn("moon"));

    Close();
    EXPECT_FALSE(HOManager::CurrentHO());
    Open();
    PutIn("bell");
    _game.Restart();
    Open();
    EXPECT_TRUE(IsIn("star") && IsIn("moon") && IsIn("bell"));
    _game.Screenshot("fuses_2_back").Press("things/rag").Wait(0.5f);
    for (const std::string fuse : {"sun", "fish"}) PutIn(fuse);
    EXPECT_FALSE(CanBeSwitched()) << "one is still missing";
    PutIn("leaf");
    ASSERT_TRUE(CanBeSwitched());

    Switch("moon");
    EXPECT_TRUE(IsOn("moon"));
    Switch("star");
    EXPECT_FALSE(IsOn("moon") || IsOn("star")) << "the fish comes second";
    for (const std::string light : {"moon", "fish", "star", "bell"}) Switch(light);
    _game.Screenshot("fuses_3_nearly");
    for (const std::string light : {"sun", "leaf"}) Switch(light);
    _game.Wait(0.5f).Screenshot("fuses_4_lit").Wait(3).Press("win/box/ok").Settle().Wait(1).HearOut();
    EXPECT_FALSE(_game.IsShown("zz_fuses"));
    EXPECT_TRUE(_game.Get<Exhibit>("mho_fuses").IsAwake());
    _game.Screenshot("fuses_5_awake");
}

TEST_F(Fuses, CanBeWonByHints) {
    for (unsigned seed = 0; seed < 4; ++seed) {
        Open();
        ASSERT_TRUE(_game.FindEverything(seed));
        _game.BeginAnew("rm_hall_of_switches");
    }
}
