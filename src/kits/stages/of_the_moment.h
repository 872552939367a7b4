#pragma once

// For stages where a press is meant for the very moment at which it comes: it answers a question that has to be read
// first, or has to be timed. What is pressed during a move isn't taken up after it.
struct IMgOfTheMoment {
protected:
    ~IMgOfTheMoment() = default;
};
