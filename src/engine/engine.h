#pragma once

#include <memory>
#include <vector>

// What a phase of a frame took of the main thread's own time, which other programs can't disturb.
struct PhaseTime {
    const char* phase;
    double milliseconds;
};

// The whole engine. Everything in the game happens inside Frame, on one thread; the services that it
// turns are reached by their own headers, as Clock::Get().
class Engine {
public:
    Engine();
    ~Engine();

    // The running game caps its frames, so that after a hitch time goes slower instead of jumping over things.
    static constexpr float LongestFrame = 0.05f;

    // Advances everything by one frame.
    void Frame(float seconds, std::vector<PhaseTime>* times = nullptr);

private:
    struct Services;
    std::unique_ptr<Services> _services;
};
