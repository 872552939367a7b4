#include "engine/animation/tween.h"
#include "engine/animation/tweens.h"
#include "engine/base/clock.h"
#include "engine/objects/world.h"

#include "engine/animation/tintable.h"
#include "engine/base/report.h"
#include "tests/engine/trace.h"

#include <gtest/gtest.h>

namespace {

class Glow : public Component, public Tintable {
public:
    Color GetColor() const override { return _color; }
    void SetColor(const Color& color) override { _color = color; }
    float Heat() const { return _heat; }
    void SetHeat(float heat) { _heat = heat; }

private:
    Color _color;
    float _heat = 0;
};

class TweenTest : public testing::Test {
protected:
    TweenTest() { TakeTrace(); }

    void Frames(int count, float delta = 0.25f) {
        for (int i = 0; i < count; ++i) engine.Frame(delta);
    }
    std::function<void()> Note(std::string name) {
        return [name = std::move(name)] { s_trace += name + "; "; };
    }
    float X() const { return object.LocalPosition().x; }

    Engine engine;
    World& world = World::Get();
    SceneObject& object = world.Create("object");
    Glow& lamp = object.AddComponent<Glow>();
};

}  // namespace

TEST_F(TweenTest, ReadsItsStartLateAndEndsExactlyBeforeItCompletes) {
    Tween::Move(object, {0.1f, 0}, 1).Ease(Ease::Linear).OnComplete([&] {
        EXPECT_EQ(X(), 0.1f);
        Note("done")();
    });
    object.SetLocalPosition({100.1f, 0});
    Frames(1);
    EXPECT_NEAR(X(), 75.1f, 1e-3f);
    Frames(2);
    EXPECT_EQ(TakeTrace(), "");
    Frames(1);
    EXPECT_EQ(TakeTrace(), "done; ");
}

TEST_F(TweenTest, ZeroSecondsShowAtOnceAndCompleteWithTheNextUpdate) {
    Tween::Move(object, {5, 0}, 0).OnComplete(Note("done"));
    EXPECT_EQ(X(), 5);
    EXPECT_EQ(TakeTrace(), "");
    Frames(1);
    EXPECT_EQ(TakeTrace(), "done; ");

    Tween::Move(object, {9, 0}, 0).Delay(0.25f);
    EXPECT_EQ(X(), 5) << "a delay holds it back";
    Frames(1);
    EXPECT_EQ(X(), 9);
}

TEST_F(TweenTest, OneThatWouldLastForEverSaysSoAndIsThereAtOnce) {
    const Report::Capture reports;
    const float speed = 0;
    Tween::Move(object, {100, 0}, 100 / speed).OnComplete(Note("done"));
    Frames(1);
    EXPECT_EQ(X(), 100);
    EXPECT_EQ(TakeTrace(), "done; ");
    EXPECT_TRUE(reports.Has("is a speed 0?"));
}

TEST_F(TweenTest, WhatIsSetAtOnceIsNotPaintedOver) {
    Tween::Fade(lamp, 0, 1).OnComplete(Note("faded"));
    Tween::Scale(object, 9, 1);
    Frames(1);
    Tween::PunchPosition(object, {10, 0}, 1);
    Tween::MoveLocalY(object, 9, 1);
    Tween::Fade(lamp, 0.75f, 0);
    Tween::MoveLocal(object, {5, 0}, 0);
    Tween::TurnLocal(object, 90, 0.5f);
    for (int i = 0; i < 4; ++i) {
        Frames(1);
        EXPECT_EQ(lamp.GetColor().a, 0.75f);
        EXPECT_EQ(object.LocalPosition(), (Vec3{5, 0}));
    }
    EXPECT_EQ(TakeTrace(), "faded; ") << "whoever waits for the older one is told all the same";
    EXPECT_EQ(object.LocalAngle(), 90);
    EXPECT_EQ(object.LocalScale().x, 9) << "other values go on";
}

TEST_F(TweenTest, CompletesInTheOrderOfTheStartsAndMayStartTheNext) {
    SceneObject& other = world.Create("other");
    Tween::Move(other, {1, 0}, 0.5f).OnComplete(Note("a"));
    Tween::Move(object, {1, 0}, 0.5f).OnComplete([&] {
        Note("b")();
        Tween::Move(object, {2, 0}, 0).OnComplete(Note("after b"));
    });
    Tween::Scale(object, 2, 0.5f).OnComplete(Note("c"));
    Frames(2);
    EXPECT_EQ(TakeTrace(), "a; b; c; ");
    Frames(1);
    EXPECT_EQ(TakeTrace(), "after b; ");
}

TEST_F(TweenTest, OnlyThoseThatArriveComplete) {
    const struct {
        const char* what;
        std::function<void(Tween&)> disturb;
        bool goesOn;
    } cases[] = {
        {"killed", [](Tween& tween) { tween.Kill(); }, false},
        {"all of the target killed", [&](Tween&) { Tween::KillAllOf(object); }, false},
        {"another's killed", [&](Tween&) { Tween::KillAllOf(lamp); }, true},
        {"target switched off", [&](Tween&) { object.SetActive(false); }, true},
        {"tied, switched off and on",
         [&](Tween& t) { t.TiedTo(object), object.SetActive(false), object.SetActive(true); }, false},
        {"paused and resumed", [](Tween& tween) { tween.Pause(), tween.Resume(); }, true},
        {"target destroyed", [&](Tween&) { world.DestroyNow(object); }, false},
    };
    for (const auto& [what, disturb, goesOn] : cases) {
        object.SetActive(true);
        Tween tween = Tween::Move(object, {1, 0}, 0.5f).OnComplete(Note("done"));
        Frames(1);
        disturb(tween);
        EXPECT_EQ(tween.IsActive(), goesOn) << what;
        Frames(2);
        EXPECT_EQ(TakeTrace(), goesOn ? "done; " : "") << what;
        EXPECT_FALSE(tween.IsActive()) << what;
    }
    EXPECT_EQ(Tweens::Get().Count(), 0);
}

TEST_F(TweenTest, AKilledOneLetsGoOfWhatItsCallbacksHold) {
    const auto lock = std::make_shared<int>();
    Tween killed = Tween::After(object, 1, [lock] {});
    Tween completed = Tween::After(object, 0, [lock] {});
    EXPECT_EQ(lock.use_count(), 3);
    killed.Kill();
    EXPECT_EQ(lock.use_count(), 2);
    Frames(1);
    EXPECT_EQ(lock.use_count(), 1);
}

TEST_F(TweenTest, ALostTargetEndsItBeforeItBegins) {
    const auto lock = std::make_shared<int>();
    const Ref<SceneObject> none;
    const Ref<Glow> noLamp;
    Tween move = Tween::Move(none, {1, 0}, 0).Delay(0).Relative().OnComplete([lock] {});
    EXPECT_FALSE(move.IsActive());
    EXPECT_FALSE(Tween::Fade(noLamp, 0, 0).IsActive());
    EXPECT_FALSE(Tween::Value(noLamp, &Glow::Heat, &Glow::SetHeat, 1, 1).IsActive());
    Sequence().Append(move).Append({}).OnComplete(Note("goes on"));
    Frames(1);
    EXPECT_EQ(TakeTrace(), "goes on; ");
    EXPECT_EQ(lock.use_count(), 1);
}

TEST_F(TweenTest, RunsInTheTimeItWasTold) {
    Clock::Get().SetScale(0);
    Tween::After(object, 0.5f, Note("game"));
    Tween::After(object, 0.5f, Note("real")).Unscaled();
    Tween::After(object, 0, Note("real delay")).RealDelay(0.75f);
    Tween::After(object, 0, Note("game delay")).Delay(0.75f);
    Frames(2);
    EXPECT_EQ(TakeTrace(), "real; ");
    Frames(5);
    EXPECT_EQ(TakeTrace(), "real delay; ");
    Clock::Get().SetScale(1);
    Frames(3);
    EXPECT_EQ(TakeTrace(), "game; game delay; ");
}

TEST_F(TweenTest, RoutinesAwaitThemInAnyCase) {
    const auto wait = [this](Tween tween) -> Routine {
        co_await tween;
        Note("went on")();
    };
    const auto moving = [&] { return Tween::Move(object, {1, 0}, 0.5f).OnComplete(Note("done")); };
    lamp.StartRoutine(wait(moving()));
    Frames(1);
    EXPECT_EQ(TakeTrace(), "");
    Frames(1);
    EXPECT_EQ(TakeTrace(), "done; went on; ") << "in the frame in which it ends";

    Tween killed = moving();
    lamp.StartRoutine(wait(killed));
    killed.Kill();
    Frames(1);
    EXPECT_EQ(TakeTrace(), "went on; ");
    lamp.StartRoutine(wait({}));
    EXPECT_EQ(TakeTrace(), "went on; ") << "an empty one has ended";
}

TEST_F(TweenTest, AWaitOfTheSameLengthEndsAfterIt) {
    const auto wait = [this]() -> Routine {
        Tween::Move(object, {1, 0}, 0.3f).OnComplete(Note("move"));
        co_await Seconds(0.3f);
        Note("wait")();
    };
    lamp.StartRoutine(wait());
    Frames(2, 0.1f);
    EXPECT_EQ(TakeTrace(), "");
    Frames(1, 0.1f);
    EXPECT_EQ(TakeTrace(), "move; wait; ");
}

TEST_F(TweenTest, CompletesNow) {
    Tween tween = Tween::Move(object, {7, 0}, 5).Delay(1).OnComplete(Note("done"));
    tween.Complete();
    EXPECT_EQ(X(), 7);
    EXPECT_EQ(TakeTrace(), "done; ");
    tween.Complete();
    Frames(1);
    EXPECT_EQ(TakeTrace(), "");

    Tween endless = Tween::Move(object, {0, 0}, 1).Endless().OnComplete(Note("at last"));
    Frames(5);
    EXPECT_TRUE(endless.IsActive());
    endless.Complete();
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(TakeTrace(), "at last; ");
}

TEST_F(TweenTest, LoopsRestartOrSwing) {
    Tween::MoveX(object, 4, 1).Ease(Ease::Linear).Loops(2).OnComplete(Note("done"));
    std::vector<float> seen;
    for (int i = 0; i < 10; ++i) {
        Frames(1);
        seen.push_back(X());
    }
    EXPECT_EQ(seen, (std::vector<float>{1, 2, 3, 0, 1, 2, 3, 4, 4, 4}));
    EXPECT_EQ(TakeTrace(), "done; ");

    Tween swing = Tween::MoveX(object, 8, 0.5f).Ease(Ease::Linear).Endless(Loop::PingPong);
    seen.clear();
    for (int i = 0; i < 7; ++i) {
        Frames(1);
        seen.push_back(X());
    }
    EXPECT_EQ(seen, (std::vector<float>{6, 8, 6, 4, 6, 8, 6}));
    EXPECT_TRUE(swing.IsActive());
}

TEST_F(TweenTest, EachKindReachesItsEnd) {
    SceneObject& parent = world.Create("parent");
    parent.SetLocalPosition({10, 0});
    object.SetParent(&parent);
    object.SetLocalAngle(270);
    const auto arrive = [&](Tween tween, float middle, auto read, float end) {
        tween.Ease(Ease::Linear);
        Frames(2);
        EXPECT_NEAR(read(), middle, 1e-3f);
        Frames(2);
        EXPECT_EQ(read(), end);
    };
    const auto x = [&] { return object.LocalPosition().x; };
    const auto y = [&] { return object.LocalPosition().y; };
    const auto angle = [&] { return object.LocalAngle(); };
    const auto place = [&](Vec3 at) { object.SetLocalPosition(at); };

    place({0, 0});
    arrive(Tween::Move(object, {20, 0}, 1), 5, x, 10);
    arrive(Tween::MoveLocalX(object, 5, 1).Relative(), 12.5f, x, 15);
    arrive(Tween::MoveLocalX(object, 18, 1).Snapping(), 17, x, 18);
    arrive(Tween::TurnLocal(object, 0, 1), 315, angle, 0);
    arrive(Tween::Turn(object, 350, 1), 355, angle, 350);
    arrive(Tween::TurnThrough(object, 720, 1).Relative(), 350, angle, 350);
    arrive(
        Tween::Scale(object, 3, 1), 2, [&] { return object.LocalScale().y; }, 3);
    arrive(Tween::Jump(object, object.Position(), 40, 1, 1), 40, y, 0);
    arrive(Tween::JumpLocal(object, {8, 4}, 40, 2, 1), 2, y, 4);
    arrive(
        Tween::Fade(lamp, 0, 1), 0.5f, [&] { return lamp.GetColor().a; }, 0);
    arrive(
        Tween::Tint(lamp, {0, 1, 1, 1}, 1), 0.5f, [&] { return lamp.GetColor().r; }, 0);
    arrive(
        Tween::Value(lamp, &Glow::Heat, &Glow::SetHeat, 6, 1), 3, [&] { return lamp.Heat(); }, 6);
    arrive(
        Tween::Range(lamp, 1.f, 2.f, 1, [&](float v) { lamp.SetHeat(v); }), 1.5f, [&] { return lamp.Heat(); }, 2);
    place({0, 0});
    arrive(Tween::FollowLocal(object, {PathType::Linear, {{30, 0}, {30, 10}}}, 1), 20, x, 30);
    place({0, 0});
    arrive(Tween::FollowLocal(object, {PathType::CatmullRom, {{10, 0}, {40, 0}}, 50}, 1), 20, x, 40);
    place({0, 0});
    arrive(Tween::FollowLocal(object, {PathType::CubicBezier, {{20, 0}, {0, 20}, {20, 20}}}, 1), 10, x, 20);
}

TEST_F(TweenTest, WhatFadesInIsSeenThoughItWaitedSwitchedOff) {
    object.SetActive(false);
    Tween::Fade(lamp, 0, 0);
    EXPECT_FALSE(object.IsActive()) << "nothing is to be seen";
    lamp.SetColor({1, 1, 1, 1});
    Tween::Fade(lamp, 1, 1).Ease(Ease::Linear).TiedTo(object);
    Frames(2);
    EXPECT_TRUE(object.IsActive());
    EXPECT_NEAR(lamp.GetColor().a, 0.5f, 1e-3f);
}

TEST_F(TweenTest, PunchesAndShakesComeBack) {
    object.SetLocalPosition({3, 4});
    const std::function<Tween()> kinds[] = {
        [&] {
            return Tween::PunchPosition(object, {10, 0}, 1, {.vibrato = 4, .elasticity = 0.5f});
        },
        [&] {
            return Tween::ShakePosition(object, {10, 10}, 1);
        },
    };
    for (const auto& kind : kinds) {
        Tween tween = kind();
        float farthest = 0;
        while (tween.IsActive()) {
            Frames(1, 0.02f);
            farthest = std::max(farthest, (object.LocalPosition() - Vec3{3, 4}).Length());
        }
        EXPECT_GT(farthest, 5);
        EXPECT_LT(farthest, 15);
        EXPECT_EQ(object.LocalPosition(), (Vec3{3, 4}));
    }
}

TEST_F(TweenTest, PunchesComeBackHoweverOftenTheyAreRepeated) {
    object.SetLocalPosition({3, 4});
    object.SetLocalAngle(30);
    for (int i = 0; i < 4; ++i) {
        Tween::PunchPosition(object, {10, 0}, 1);
        Tween::PunchAngle(object, 20, 1);
        Tween::PunchScale(object, {0.5f, 0.5f}, 1);
        Frames(1, 0.03f);
        Frames(1, 0.03f);
    }
    Frames(1, 2);
    EXPECT_EQ(object.LocalPosition(), (Vec3{3, 4}));
    EXPECT_FLOAT_EQ(object.LocalAngle(), 30);
    EXPECT_EQ(object.LocalScale(), (Vec3{1, 1, 1}));
}

TEST_F(TweenTest, WhatIsSwitchedOffInTheMiddleOfAPunchStandsWhereItDid) {
    const auto isLeftBehind = [&](const std::function<void()>& punch, const std::function<void()>& meanwhile = {}) {
        object.SetLocalPosition({3, 4});
        object.SetLocalAngle(30);
        punch();
        Frames(2, 0.03f);
        object.SetActive(false);
        if (meanwhile) meanwhile();
        Frames(1, 0.03f);
        object.SetActive(true);
        Frames(2, 0.03f);
        return object.LocalPosition() != Vec3{3, 4} || object.LocalAngle() != 30 ||
               object.LocalScale() != Vec3{1, 1, 1};
    };
    EXPECT_FALSE(isLeftBehind([&] { Tween::PunchPosition(object, {10, 0}, 1).TiedTo(object); }));
    EXPECT_FALSE(isLeftBehind([&] { Tween::PunchAngle(object, 10, 1).TiedTo(object); }));
    EXPECT_FALSE(isLeftBehind([&] { Tween::PunchScale(object, {1, 1}, 1).TiedTo(object); }));
    EXPECT_FALSE(isLeftBehind([&] { Sequence().Append(Tween::ShakePosition(object, {9, 9}, 1)).TiedTo(object); }));
    EXPECT_TRUE(isLeftBehind(
        [&] {
            Tween::PunchPosition(object, {10, 0}, 1).TiedTo(object);
        },
        [&] {
            object.SetLocalPosition({7, 7});
        }));
    EXPECT_EQ(object.LocalPosition(), (Vec3{7, 7})) << "what was laid elsewhere meanwhile stays there";
}

TEST_F(TweenTest, SequencesPlayTheirPartsInTime) {
    Sequence inner;
    inner.Append(Tween::MoveX(object, 20, 0.5f)).Callback(Note("inner"));
    Sequence()
        .Append(Tween::MoveX(object, 10, 0.5f).OnComplete(Note("at 10")))
        .Join(Tween::Scale(object, 2, 0.25f).OnComplete(Note("big")))
        .Callback(Note("half way"))
        .Interval(0.25f)
        .Append(inner)
        .InsertCallback(0.25f, Note("inserted"))
        .OnComplete(Note("done"));
    const char* expected[] = {"big; inserted; ", "at 10; half way; ", "", "", "inner; done; "};
    for (const char* now : expected) {
        Frames(1);
        EXPECT_EQ(TakeTrace(), now);
    }
    EXPECT_EQ(X(), 20);
    Sequence().Append(Tween::MoveX(object, 30, 0)).Callback(Note("at once")).OnComplete(Note("all"));
    EXPECT_EQ(X(), 20) << "a part waits for its turn";
    Frames(1);
    EXPECT_EQ(TakeTrace(), "at once; all; ");
    EXPECT_EQ(X(), 30);
}

TEST_F(TweenTest, SequencesLoopAndSurviveALostPart) {
    SceneObject& other = world.Create("other");
    Sequence()
        .Append(Tween::MoveX(object, 2, 0.5f).Ease(Ease::Linear))
        .Append(Tween::MoveX(other, 5, 0.25f))
        .Callback(Note("end"))
        .Loops(2)
        .OnComplete(Note("done"));
    Frames(1);
    world.DestroyNow(other);
    Frames(2);
    EXPECT_EQ(TakeTrace(), "end; ");
    EXPECT_EQ(X(), 0) << "from the start again";
    Frames(3);
    EXPECT_EQ(TakeTrace(), "end; done; ");

    Tween swing = Sequence()
                      .Append(Tween::MoveX(object, 4, 0.5f).Ease(Ease::Linear))
                      .Append(Tween::MoveY(object, 2, 0.5f).Ease(Ease::Linear))
                      .Loops(2, Loop::PingPong);
    std::vector<Vec2> seen;
    while (swing.IsActive()) {
        Frames(1);
        seen.push_back(object.LocalPosition());
    }
    EXPECT_EQ(seen, (std::vector<Vec2>{{3, 0}, {4, 0}, {4, 1}, {4, 2}, {4, 1}, {4, 0}, {3, 0}, {2, 0}}));
}

TEST(Ease, StartsAtZeroAndEndsAtOne) {
    for (int i = 0; i <= static_cast<int>(Ease::Flash); ++i) {
        const auto ease = static_cast<Ease>(i);
        EXPECT_EQ(Eased(ease, 0), 0) << i;
        EXPECT_EQ(Eased(ease, 1), 1) << i;
        for (float t = 0.01f; t < 1; t += 0.01f)
            EXPECT_LT(std::abs(Eased(ease, t) - Eased(ease, t - 0.01f)), 0.2f) << i << " leaps at " << t;
    }
    EXPECT_EQ(Eased(Ease::QuadOut, 0.5f), 0.75f);
    EXPECT_GT(Eased(Ease::BackOut, 0.5f, 3), Eased(Ease::BackOut, 0.5f));
    EXPECT_EQ(Eased(Ease::Flash, 1, 2), 0);
    EXPECT_EQ(Eased(Ease::Flash, 0.25f, 2), 0.5f);
}
