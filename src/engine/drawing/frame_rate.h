#pragma once

// How many pictures the game draws in a second: no more than these, or 0 for as many as the screen shows.
struct FrameRate {
    static inline int Most = 0;
};
