#include "engine/routines/routines.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/objects/component.h"
#include "engine/objects/missing.h"
#include "engine/objects/scene_object.h"

// A run is a chain of coroutines of which only the innermost is awake. Entering an inner routine and
// leaving it only moves `innermost`; the loop in RunSlice goes on with it until one really waits. So
// a thousand routines that end at once need no stack, and a run that is stopped while it runs is torn
// down only when nothing of it is executing any more.

namespace routines {

struct Run : std::enable_shared_from_this<Run> {
    Ref<Component> host;
    Routine outermost;
    Routine::Coroutine innermost;

    Wait wait;
    long waitsSince = 0;         // the frame in which the wait began; it ends in a later one
    std::exception_ptr failure;  // of what it waited for
    std::vector<std::shared_ptr<Run>> joined;

    bool isWaiting = false, isInSlice = false, isStopped = false, hasEnded = false;

    explicit Run(Component& host, Routine routine) : host(&host), outermost(std::move(routine)) {}

    void Sleep(Wait newWait) {
        const Clock& clock = Clock::Get();
        wait = std::move(newWait);
        if (wait.gameSeconds > 0) wait.gameSeconds += clock.Now();
        if (wait.realSeconds > 0) wait.realSeconds += clock.RealNow();
        waitsSince = clock.Frame();
        isWaiting = true;
    }

    bool IsDue(Phase phase) {
        constexpr double Rounding = 1e-5;  // added-up frames never miss a wait by a hair
        const Clock& clock = Clock::Get();
        if (!isWaiting || isInSlice || hasEnded || wait.phase != phase) return false;
        if (phase == Phase::AfterUpdate && clock.Frame() <= waitsSince) return false;
        if (wait.gameSeconds > 0 && clock.Scale() == 0) return false;  // also if time was stopped only in this frame
        if (wait.gameSeconds > clock.Now() + Rounding || wait.realSeconds > clock.RealNow() + Rounding) return false;
        return HasComeTrue() && !hasEnded;  // the question may have stopped it
    }

    // A question that fails is the failure of whoever asks it.
    bool HasComeTrue() {
        try {
            return !wait.condition || wait.condition();
        } catch (...) {
            failure = std::current_exception();
            return true;
        }
    }
};

}  // namespace routines

using routines::Run;

void Routine::promise_type::Sleep::await_suspend(Coroutine coroutine) {
    run = coroutine.promise().run;
    run->Sleep(std::move(wait));
}

void Routine::promise_type::Sleep::await_resume() {
    if (run && run->failure) std::rethrow_exception(std::exchange(run->failure, nullptr));
}

void Routine::promise_type::Enter::await_suspend(Coroutine outer) {
    promise_type& promise = inner._coroutine.promise();
    promise.run = outer.promise().run;
    promise.outer = outer;
    promise.run->innermost = inner._coroutine;
}

void Routine::promise_type::Join::await_suspend(Coroutine coroutine) {
    Run& run = *coroutine.promise().run;
    run.Sleep({.condition = [] { return false; }});  // woken by the other's end
    other._run->joined.push_back(run.shared_from_this());
}

void Routine::promise_type::Leave::await_suspend(Coroutine coroutine) noexcept {
    coroutine.promise().run->innermost = coroutine.promise().outer;
}

bool RoutineHandle::IsRunning() const { return _run && !_run->hasEnded && !_run->isStopped; }

void RoutineHandle::Stop() {
    if (!IsRunning()) return;
    _run->isStopped = true;
    if (!_run->isInSlice) Routines::End(*_run);
}

Routines::~Routines() {
    for (const auto& run : std::exchange(_runs, {})) RoutineHandle(run).Stop();
}

RoutineHandle Routines::Start(Component& host, Routine routine) {
    if (!host.Object().IsActiveInHierarchy()) {
        Report::Error("a routine cannot start on '" + host.Object().Path() + "', which is switched off");
        return {};
    }
    auto run = std::make_shared<Run>(host, std::move(routine));
    run->innermost = run->outermost._coroutine;
    run->innermost.promise().run = run.get();
    ++host._routines;
    _runs.push_back(run);
    RunSlice(*run);
    return RoutineHandle(run);
}

void Routines::StopAllOf(Component& host) {
    for (std::size_t i = 0; i < _runs.size() && host._routines > 0; ++i)
        if (const auto run = _runs[i]; run->host == &host) RoutineHandle(run).Stop();
}

void Routines::Resume(routines::Phase phase) {
    ++_depth;
    const std::size_t count = _runs.size();  // those started meanwhile have had their slice
    for (std::size_t i = 0; i < count; ++i)
        if (Run& run = *_runs[i]; run.IsDue(phase)) RunSlice(run);
    if (--_depth == 0) std::erase_if(_runs, [](const auto& run) { return run->hasEnded; });
}

int Routines::Count() const {
    return static_cast<int>(std::count_if(_runs.begin(), _runs.end(), [](const auto& run) { return !run->hasEnded; }));
}

void Routines::RunSlice(Run& run) {
    run.isInSlice = true;
    run.isWaiting = false;
    while (run.innermost && !run.isWaiting) run.innermost.resume();
    run.isInSlice = false;
    if (!run.innermost || run.isStopped) End(run);
}

void Routines::End(Run& run) {
    run.hasEnded = true;
    Component* host = run.host.Get();
    if (host) --host->_routines;
    if (const std::exception_ptr error = run.innermost ? nullptr : run.outermost._coroutine.promise().error) {
        try {
            std::rethrow_exception(error);
        } catch (...) {
            ReportFailure(host, "running a routine");
        }
    }
    Routine{std::move(run.outermost)};  // runs the destructors of all its locals
    for (const auto& waiting : std::exchange(run.joined, {}))
        if (!waiting->hasEnded) RunSlice(*waiting);
}
