#pragma once

// For puzzles that are short or a matter of memory: each time one is opened it begins anew, and nothing of it is saved
// but its win.
struct IMgBeginsAnew {
protected:
    ~IMgBeginsAnew() = default;
};
