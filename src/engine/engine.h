#pragma once

#include <memory>

// The whole engine. Everything in the game happens inside Frame, on one thread; the services that it
// turns are reached by their own headers, as Clock::Get().
class Engine {
public:
    Engine();
    ~Engine();

    // Advances everything by one frame. Callers cap `seconds`, so that nothing jumps over a cell.
    void Frame(float seconds);

private:
    struct Services;
    std::unique_ptr<Services> _services;
};
