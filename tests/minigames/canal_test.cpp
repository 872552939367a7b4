#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/ui/ui_rect.h"
#include "kits/base_drag_n_drop.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class Canal : public MiniGame {
public:
    Canal() : MiniGame("mg_canal") {}

    Vec2 Zone(const std::string& piece) const { return Find("zone_" + piece).Position(); }

    void DragHome(const std::string& piece) { Drag(piece, "zone_" + piece).Wait(0.3f); }
    Canal& DragByTouch(Vec2 from, Vec2 to) {
        Input& input = Input::Get();
        input.BeginTouch(input.ToScreen(from));
        for (const float way : {0.f, 0.2f, 0.5f, 0.8f, 1.f, 1.f}) {
            input.MoveTouch(input.ToScreen(Lerp(from, to, way)));
            Frames(1);
        }
        input.EndTouch();
        Wait(0.5f);
        return *this;
    }
    // A quick tap takes it, the next press says where it goes.
    void TapHome(const std::string& piece) {
        Point(*PlaceToPress(Find(piece))).Hold().Frames(2).Release().Frames(2);
        EXPECT_TRUE(InputLock::Get().IsHeld()) << "nothing below hears of the second press";
        Press(Zone(piece)).Wait(0.6f);
    }
    // What was driven out hangs on the pointer until the next press.
    void PutDown(const std::string& piece) {
        EXPECT_TRUE(BaseDragNDrop::IsDragging());
        Press(Zone(piece)).Wait(0.3f);
    }

    void PlayToTheEnd(void (Canal::*home)(const std::string&)) {
        (this->*home)("en");
        PutDown("ew");
        (this->*home)("ensw");
        PutDown("sw");
        PutDown("enw");
        EXPECT_FALSE(BaseDragNDrop::IsDragging());
        Restart();
        (this->*home)("esw");
        (this->*home)("ns");
        PutDown("es");
        EXPECT_FALSE(IsWon());
        (this->*home)("nw");
        Until("the fish has come to the shell",
              [&] { return Find("fish").Position().x > Find("water/channel").Position().x + 30; });
        EXPECT_FALSE(IsWon()) << "and is seen there";
        Settle();
        EXPECT_TRUE(IsWon());
    }
};

}  // namespace

TEST(Canal, IsWonByHeldDrags) { Canal().PlayToTheEnd(&Canal::DragHome); }

TEST(Canal, IsWonByTaps) { Canal().PlayToTheEnd(&Canal::TapHome); }

// A finger doesn't carry it away from there, as a mouse does.
TEST(Canal, WhatAFingerHasLaidIsSeenBesideWhatItDroveOut) {
    Canal game;
    game.Screenshot("canal_touch_1", 1600, 720);
    game.DragByTouch(*game.PlaceToPress(game.Find("en")), game.Zone("en"));
    game.Screenshot("canal_touch_2", 1600, 720);
    EXPECT_TRUE(BaseDragNDrop::IsDragging());
    const float size = game.Get<UiRect>("en").Size().x;
    EXPECT_GT((Vec2(game.Find("ew").Position()) - Vec2(game.Find("en").Position())).Length(), 0.6f * size);
    game.Touch(game.Zone("ew")).Wait(0.5f);
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    EXPECT_NEAR((Vec2(game.Find("ew").Position()) - game.Zone("ew")).Length(), 0, 1)
        << "it goes exactly where it is sent";
}

TEST(Canal, APieceDroppedBesideAllGoesBack) {
    Canal game;
    const std::string start = game.Saved();
    const Vec2 tray = game.Find("en").Position();
    game.Screenshot("canal_1_start").Drag(tray, {0, -200}).Wait(0.3f);
    EXPECT_EQ(game.Find("en").Position(), Vec3(tray));
    game.Drag("en", "en");
    EXPECT_EQ(game.Saved(), start);

    game.DragHome("en");
    game.Point({-200, 150}).Screenshot("canal_2_carried");
    game.Reset();
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    EXPECT_EQ(game.Saved(), start);
}

TEST(Canal, WhoDragsAStoneWhileAnotherWaitsMeansThatOne) {
    Canal game;
    const auto placeOf = [&](const std::string& stone) { return Vec2(game.Find(stone).Position()); };
    const Vec2 tray = placeOf("ensw");
    game.Touch(tray).Wait(0.3f).Screenshot("canal_touch_3", 1600, 720);
    ASSERT_TRUE(BaseDragNDrop::IsDragging()) << "it was tapped";
    game.DragByTouch(placeOf("en"), game.Zone("es"));
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    EXPECT_EQ(placeOf("ensw"), tray);
    EXPECT_EQ(placeOf("en"), game.Zone("es"));

    game.DragByTouch(placeOf("ensw"), game.Zone("en"));
    ASSERT_TRUE(BaseDragNDrop::IsDragging()) << "it has driven one out";
    game.DragByTouch(placeOf("en"), game.Zone("esw"));
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    EXPECT_EQ(placeOf("en"), game.Zone("esw"));
    EXPECT_NE(placeOf("ew"), game.Zone("esw"));
}
