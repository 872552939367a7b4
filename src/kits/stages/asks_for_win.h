#pragma once

// For stages whose solved board isn't won yet: the player has to pull a lever or make a test, and only then do they
// raise OnStageCompleted. Such a board is still open when somebody comes back to it.
struct IMgAsksForWin {
protected:
    ~IMgAsksForWin() = default;
};
