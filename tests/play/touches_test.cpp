#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(RaycastDebugger, TellsWhatLiesUnderAPressFrontToBack) {
    Play game("rm_quay");
    game.Wait(4).HearOut();
    Instantiate(*Prefabs::Get().Find("front/touches"), game.Find("into_boat").GetScene());
    const Report::Capture told;
    game.Press("into_boat").Wait(0.2f);
    EXPECT_TRUE(told.Has("NON UI OBJECTS:\nrm_quay:layers/middle/boat/into_boat with "));
    game.Press("hud/menu").Wait(0.2f);
    EXPECT_TRUE(told.Has("UI OBJECTS:\nkept:game_systems/interface/hud_canvas/hud/menu"));
}
