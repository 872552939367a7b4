#pragma once

#include "minigames/framework/staged_manager.h"
#include "tests/driver/play.h"

// Plays the scene of a mini-game. Its stages are found by the manager, its state as it is saved.
class MiniGame : public Play {
public:
    explicit MiniGame(const std::string& scene) : Play(scene) {}

    MgStagedManager& Manager() const;
    bool IsWon() const;  // also when the player has been led away since
    std::string Saved() const;

    MiniGame& Skip();  // by the panel's buttons
    MiniGame& Reset();
    MiniGame& CloseAndReopen();  // the close-up that it could be in

    // Presses whatever can be pressed until that has changed what is saved.
    MiniGame& MakeAnyMove();
};
