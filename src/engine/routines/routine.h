#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

// Routines are functions that take several frames:
//
//     Routine Door::Open() {
//         _sound.Play();
//         co_await Seconds(0.3f);
//         co_await Swing();          // another routine, on the same host
//         _opened();
//     }
//     StartRoutine(Open());          // runs to the first co_await inside this call
//
// A routine belongs to the component that started it and ends silently with it, running its
// destructors but nothing behind its present co_await. Locals that must be undone on every way out
// (an input lock, a carried piece) are therefore kept in objects with destructors.
//
// Beware of g++ 12: in a statement with co_await it destroys unnamed lambdas and aggregates twice. Where
// one owns something (a string, an asset, a lock, a std::function), give it a name before:
//
//     const auto release = [lock] {};
//     co_await Tween::Fade(picture, 0, 1).OnComplete(release);
//
// References, pointers, Ref and numbers are safe.

class RoutineHandle;

namespace routines {

enum class Phase { AfterUpdate, EndOfFrame };

struct Run;

// What a sleeping routine waits for.
struct Wait {
    Phase phase = Phase::AfterUpdate;
    double gameSeconds = 0, realSeconds = 0;
    std::function<bool()> condition;
};

}  // namespace routines

class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Coroutine = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : _coroutine(std::exchange(other._coroutine, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(_coroutine, other._coroutine);
        return *this;
    }
    ~Routine() {
        if (_coroutine) _coroutine.destroy();
    }

private:
    friend class Routines;
    explicit Routine(Coroutine coroutine) : _coroutine(coroutine) {}
    Coroutine _coroutine;
};

// A started routine. Copies speak of the same run; an empty one counts as ended.
class RoutineHandle {
public:
    RoutineHandle() = default;
    bool IsRunning() const;
    void Stop();  // from inside the routine itself: it runs on to its next wait and ends there

private:
    friend class Routines;
    friend struct Routine::promise_type;
    explicit RoutineHandle(std::shared_ptr<routines::Run> run) : _run(std::move(run)) {}
    std::shared_ptr<routines::Run> _run;
};

// What can be awaited besides routines, started or not.
inline routines::Wait NextFrame() { return {}; }
inline routines::Wait Seconds(float seconds) { return {.gameSeconds = seconds}; }
inline routines::Wait RealSeconds(float seconds) { return {.realSeconds = seconds}; }
inline routines::Wait EndOfFrame() { return {.phase = routines::Phase::EndOfFrame}; }
struct Until {  // asked at once, then once a frame
    template <class Condition>
    explicit Until(Condition&& ask) : condition(std::forward<Condition>(ask)) {
        static_assert(std::is_lvalue_reference_v<Condition> || std::is_trivially_destructible_v<Condition>,
                      "capture by reference, or give the lambda a name first: see the top of this file");
    }
    std::function<bool()> condition;
};

struct Routine::promise_type {
    Routine get_return_object() { return Routine(Coroutine::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept { return Leave{}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    struct Sleep {
        routines::Wait wait;
        bool ready = false;
        bool await_ready() const { return ready; }
        void await_suspend(Coroutine coroutine);
        void await_resume();
        routines::Run* run = nullptr;
    };
    struct Enter {  // a routine awaited inside another
        Routine inner;
        bool await_ready() const { return false; }
        void await_suspend(Coroutine outer);
        void await_resume() {
            if (inner._coroutine.promise().error) std::rethrow_exception(inner._coroutine.promise().error);
        }
    };
    struct Join {  // a run of its own awaited by another
        RoutineHandle other;
        bool await_ready() const { return !other.IsRunning(); }
        void await_suspend(Coroutine coroutine);
        void await_resume() {}
    };
    struct Leave {
        bool await_ready() noexcept { return false; }
        void await_suspend(Coroutine coroutine) noexcept;
        void await_resume() noexcept {}
    };

    Sleep await_transform(routines::Wait wait) { return {std::move(wait)}; }
    Sleep await_transform(Until until) {
        const bool ready = until.condition();
        return {{.condition = std::move(until.condition)}, ready};
    }
    Enter await_transform(Routine inner) { return {std::move(inner)}; }
    Join await_transform(RoutineHandle other) { return {std::move(other)}; }

    routines::Run* run = nullptr;
    Coroutine outer;
    std::exception_ptr error;
};
