#include "minigames/other_side/other_side.h"

#include "engine/base/random.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

const GoesOn otherSide("mg_other_side");

class OtherSide : public testing::Test {
protected:
    // How far the next obstacle is from her.
    float Ahead() const {
        float nearest = 10000;
        for (const SceneObject* thing : game.Find("view/ground").Children())
            if (const float far = thing->Position().x - game.Find("hen").Position().x;
                thing->IsActive() && thing->Get<BoxCollider2D>() && far > 0)
                nearest = std::min(nearest, far);
        return nearest;
    }
    bool Runs() const {
        const float before = game.Find("view/ground").LocalPosition().x;
        return game.Frames(2), game.Find("view/ground").LocalPosition().x != before;
    }

    bool HasArrived() const { return game.Saved().find("true") != std::string::npos; }

    // Lets her jump somewhat too early or too late, until she has arrived or run into something.
    void Cross(float error) {
        game.Press("play").Frames(2);
        while (Runs()) {
            constexpr float HalfAJump = 103;
            const float late = Random::Get().Range(-error, error) * HalfAJump;
            while (Runs() && Ahead() > HalfAJump - late) {
            }
            if (!HasArrived()) game.Press("stick").Wait(0.2f);
            while (Runs() && game.Find("hen").LocalPosition().y > -90) {
            }
        }
    }

    mutable MiniGame game{"mg_other_side"};
};

}  // namespace

TEST_F(OtherSide, IsReachedByJumpingInTime) {
    game.Press("stick").Wait(1);
    EXPECT_FALSE(Runs()) << "she waits for the other button";
    game.Press("play").Wait(1.4f).Press("stick").Wait(0.4f).Screenshot("other_side_1_jump");
    game.Until("she has run into something", [&] { return !Runs(); });
    game.Screenshot("other_side_2_hit");
    for (int i = 0; i < 5 && !HasArrived(); ++i) Cross(0.05f);
    game.Until("she is there", [&] { return game.IsWon(); });
    game.Screenshot("other_side_3_won");
}

TEST_F(OtherSide, IsReachedBySlowHands) {
    for (int i = 0; i < 8 && !HasArrived(); ++i) Cross(0.25f);
    EXPECT_TRUE(HasArrived());
}

// Whoever only hammers on the joystick, or on the screen.
TEST_F(OtherSide, StaysFarForThoseWhoDoNotLook) {
    for (const char* thing : {"stick", "stage/screen"})
        for (int i = 0; i < 900 && !HasArrived(); ++i) {
            if (i % 10 == 0) game.Press("play");
            game.Press(thing).Wait(0.15f);
        }
    EXPECT_FALSE(HasArrived());
}
