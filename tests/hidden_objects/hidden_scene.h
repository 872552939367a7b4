#pragma once

#include "tests/driver/play.h"

#include <functional>
#include <vector>

class StagedHOController;

// A hidden-object scene as a player meets it.
class HiddenScene : public Play {
public:
    using Play::Play;

    StagedHOController& Controller() const;              // of the one that is played
    std::vector<SceneObject*> WhatCanBePressed() const;  // things to find and marks to work on, now

    // Presses whatever can be pressed, in any order and faster than things disappear, until the win or earlier.
    // False if it goes no further.
    bool FindEverything(unsigned seed, const std::function<bool()>& until = IsWon);
    static bool IsWon();
};
