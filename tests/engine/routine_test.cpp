#include "engine/base/clock.h"
#include "engine/base/event.h"
#include "engine/base/report.h"
#include "engine/objects/world.h"
#include "engine/routines/routines.h"
#include "tests/engine/trace.h"

#include <gtest/gtest.h>

class Host : public Component {};

class RoutineTest : public testing::Test {
protected:
    RoutineTest() { TakeTrace(); }

    // Turns the clock until the routine ends and says how many frames it took after the first slice.
    int FramesOf(Routine routine, float delta = 0.25f) {
        const RoutineHandle handle = host.StartRoutine(std::move(routine));
        int frames = 0;
        while (handle.IsRunning() && frames < 100) {
            engine.Frame(delta);
            ++frames;
        }
        return frames;
    }

    Engine engine;
    SceneObject& object = World::Get().Create("host");
    Host& host = object.AddComponent<Host>();
};

namespace {

struct Guard {  // stands for an input lock or a carried piece
    ~Guard() { s_trace += "undone; "; }
};

Routine Wait(float seconds) { co_await Seconds(seconds); }
Routine WaitReal(float seconds) { co_await RealSeconds(seconds); }
Routine StopTimeAfter(float seconds) {
    co_await Seconds(seconds);
    Clock::Get().SetScale(0);
}
Routine Step(std::string name, int frames) {
    Guard guard;
    for (int i = 0; i < frames; ++i) {
        s_trace += name + std::to_string(i) + "; ";
        co_await NextFrame();
    }
    s_trace += name + " ends; ";
}
Routine Nest() {
    s_trace += "outer; ";
    co_await Step("inner", 1);
    s_trace += "outer ends; ";
}
Routine Instant() { co_return; }
Routine ManyInstant() {
    for (int i = 0; i < 100'000; ++i) co_await Instant();
}
Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("the rope broke");
}
Routine CatchInner() {
    try {
        co_await Fail();
    } catch (const std::exception& e) {
        s_trace += std::string("caught ") + e.what() + "; ";
    }
}

}  // namespace

TEST_F(RoutineTest, WaitsEndInTheRightFrame) {
    EXPECT_EQ(FramesOf(Wait(0)), 1);
    EXPECT_EQ(FramesOf(Wait(-1)), 1);
    EXPECT_EQ(FramesOf(Wait(1)), 4);
    EXPECT_EQ(FramesOf(Wait(0.1f), 0.01f), 10) << "rounding costs no frame";
    EXPECT_EQ(FramesOf(Instant()), 0);
    EXPECT_EQ(FramesOf(ManyInstant()), 0);
    Clock::Get().SetScale(0);
    EXPECT_EQ(FramesOf(WaitReal(1)), 4);
    EXPECT_EQ(FramesOf(Wait(1)), 100) << "game time stands still in a pause";
    EXPECT_EQ(FramesOf(Step("", 2)), 2) << "frames go on in a pause";
}

// What was to come in the frame in which a window stops the time would lie over it for good.
TEST_F(RoutineTest, NoWaitEndsOnceTimeIsStopped) {
    host.StartRoutine(StopTimeAfter(1));
    const RoutineHandle later = host.StartRoutine(Wait(1));
    for (int frame = 0; frame < 6; ++frame) engine.Frame(0.25f);
    EXPECT_TRUE(later.IsRunning());
    Clock::Get().SetScale(1);
    engine.Frame(0.25f);
    EXPECT_FALSE(later.IsRunning());
}

TEST_F(RoutineTest, TheFirstSliceRunsInsideTheCallAndAnInnerEndCostsNoFrame) {
    host.StartRoutine(Nest());
    EXPECT_EQ(TakeTrace(), "outer; inner0; ");
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "inner ends; undone; outer ends; ");
}

TEST_F(RoutineTest, EndsSilentlyWithItsHost) {
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"stopped", [&] { host.StopAllRoutines(); }},
        {"switched off", [&] { object.SetActive(false); }},
        {"destroyed", [&] { World::Get().DestroyNow(object); }},
    };
    for (const auto& [way, end] : ways) {
        object.SetActive(true);
        const RoutineHandle handle = host.StartRoutine(Nest());
        TakeTrace();
        end();
        EXPECT_EQ(TakeTrace(), "undone; ") << way;
        EXPECT_FALSE(handle.IsRunning()) << way;
        engine.Frame(0.1f);
        EXPECT_EQ(TakeTrace(), "") << way;
    }
}

TEST_F(RoutineTest, ADisabledComponentKeepsItsRoutines) {
    host.StartRoutine(Step("a", 1));
    host.SetEnabled(false);
    TakeTrace();
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "a ends; undone; ");
}

TEST_F(RoutineTest, StoppedFromInsideItRunsOnToItsNextWait) {
    RoutineHandle handle;
    const auto stopItself = [](RoutineHandle& own) -> Routine {
        Guard guard;
        co_await NextFrame();
        own.Stop();
        s_trace += "runs on; ";
        co_await NextFrame();
        s_trace += "never; ";
    };
    handle = host.StartRoutine(stopItself(handle));
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "runs on; undone; ");
    EXPECT_EQ(Routines::Get().Count(), 0);
}

TEST_F(RoutineTest, AnotherRunCanBeAwaited) {
    const auto join = [](RoutineHandle other) -> Routine {
        co_await other;
        s_trace += "joined; ";
    };
    RoutineHandle other;
    const auto late = [&]() -> Routine {
        co_await NextFrame();
        co_await other;
        s_trace += "joined late; ";
    };
    host.StartRoutine(late());
    other = host.StartRoutine(Step("a", 2));
    host.StartRoutine(join(other));
    engine.Frame(0.1f);
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "a0; a1; a ends; undone; joined; joined late; ");
    host.StartRoutine(join(other));
    EXPECT_EQ(TakeTrace(), "joined; ") << "an ended one costs no frame";
}

TEST_F(RoutineTest, FailuresAreReportedOrCaught) {
    Report::Capture reports;
    host.StartRoutine(Fail());
    host.StartRoutine(CatchInner());
    engine.Frame(0.1f);
    EXPECT_TRUE(reports.Has("the rope broke"));
    EXPECT_EQ(TakeTrace(), "caught the rope broke; ");
}

TEST_F(RoutineTest, CannotStartOnAHostThatIsOff) {
    Report::Capture reports;
    object.SetActive(false);
    EXPECT_FALSE(host.StartRoutine(Step("a", 1)).IsRunning());
    EXPECT_EQ(TakeTrace(), "");
    EXPECT_TRUE(reports.Has("switched off"));
}

class CalledBack : public Component {
public:
    void Hear(int value) { s_trace += Object().Name() + std::to_string(value) + "; "; }
};

TEST(Event, RaisesOnASnapshot) {
    Engine engine;
    TakeTrace();
    Event<int> event;
    auto& a = World::Get().Create("a").AddComponent<CalledBack>();
    auto& b = World::Get().Create("b").AddComponent<CalledBack>();
    event.Add(&a, &CalledBack::Hear);
    event.Add(&a, &CalledBack::Hear);
    Subscription changing = event.Listen([&](int) {
        event.Remove(&b, &CalledBack::Hear);
        changing.End();
        s_trace += "changed; ";
    });
    event.Add(&b, &CalledBack::Hear);
    const auto before = event.Snapshot();
    event(1);
    EXPECT_EQ(TakeTrace(), "a1; changed; b1; ") << "twice is once, and who leaves meanwhile is still called";
    event(2);
    EXPECT_EQ(TakeTrace(), "a2; ");
    before(3);
    EXPECT_EQ(TakeTrace(), "a3; b3; ");
    World::Get().DestroyNow(a);
    event(4);
    EXPECT_EQ(TakeTrace(), "");
    EXPECT_TRUE(event.IsEmpty());
}
