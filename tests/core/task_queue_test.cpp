#include "core/task_queue.h"
#include "core/set_background_executor.h"

#include "engine/base/report.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/ui/image.h"
#include "tests/engine/trace.h"

#include <gtest/gtest.h>

namespace {

struct Say : ATaskData {
    explicit Say(int number) : number(number) {}
    int number;
};
struct Unknown : ATaskData {};

class SayExecutor : public ATypedTaskExecutor<Say> {
public:
    bool isSlow = false;
    std::vector<std::function<void()>> running;

protected:
    void Execute(const Say& say, std::function<void()> onComplete) override {
        s_trace += "say" + std::to_string(say.number) + "; ";
        if (isSlow)
            running.push_back(onComplete);
        else
            onComplete();
    }
    void Load(const Say& say) override { s_trace += "load" + std::to_string(say.number) + "; "; }
    void FinalizeAfterQueueCompleted(const ATaskData&) override { s_trace += "."; }
};

class TaskQueueTest : public testing::Test {
protected:
    TaskQueueTest() { TakeTrace(); }
    std::function<void()> Done() {
        return [] { s_trace += " done; "; };
    }

    std::shared_ptr<SayExecutor> executor = std::make_shared<SayExecutor>();
    TaskQueue queue{TaskManualExecutor::Executors{executor}};
    Say one{1}, two{2}, three{3};
};

}  // namespace

TEST_F(TaskQueueTest, RunsTasksThatEndAtOnceInsideTheCall) {
    queue.Execute(TaskList{&one, &two}, Done());
    EXPECT_EQ(TakeTrace(), "say1; say2; .. done; ");
    queue.Execute(TaskList{}, Done());
    EXPECT_EQ(TakeTrace(), " done; ");
    EXPECT_FALSE(queue.IsActive());
}

TEST_F(TaskQueueTest, ANewListStopsTheOneBefore) {
    Report::Capture reports;
    executor->isSlow = true;
    queue.Execute(TaskList{&one, &two}, Done());
    queue.Execute(TaskList{&three}, Done());
    EXPECT_EQ(TakeTrace(), "say1; ..say3; ");
    executor->running[0]();
    EXPECT_TRUE(reports.Has("Sequence is inactive, stop execution"));
    EXPECT_EQ(TakeTrace(), "");
    executor->running[1]();
    EXPECT_EQ(TakeTrace(), ". done; ");
}

TEST_F(TaskQueueTest, ForcedToItsEndItShowsWhatTheRestLeavesBehind) {
    executor->isSlow = true;
    queue.Execute(TaskList{&one, &two, &three}, Done());
    queue.ForceCompleteActive();
    EXPECT_EQ(TakeTrace(), "say1; load2; load3; ...");
    EXPECT_FALSE(queue.IsActive());
    queue.Load(TaskList{&two});
    EXPECT_EQ(TakeTrace(), "load2; ");
}

TEST_F(TaskQueueTest, TheBackgroundChangesAtOnce) {
    Engine engine;
    auto& image = World::Get().Create("background").AddComponent<Image>();
    SetBackgroundExecutor::Data evening;
    evening.Sprite = std::make_shared<Sprite>();
    const ExampleController example(image, evening);
    EXPECT_EQ(image.GetSprite(), evening.Sprite);
}

TEST_F(TaskQueueTest, ATaskWithoutAnExecutorIsAnError) {
    const Unknown unknown;
    EXPECT_EQ(queue.GetExecutor(typeid(Unknown)), nullptr);
    EXPECT_THROW(queue.ExecuteSingle(unknown), std::out_of_range);
    EXPECT_THROW(TaskQueue({executor, executor}), std::invalid_argument);
    queue.ExecuteSingle(one);
    EXPECT_EQ(TakeTrace(), "say1; ");
}
