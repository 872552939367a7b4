#pragma once

#include "engine/base/report.h"
#include "tests/driver/play.h"
#include "tests/minigames/look.h"

class MgStagedManager;

// While it lives, an error that is reported fails the test.
class ErrorsFail {
protected:
    ~ErrorsFail();

private:
    Report::Capture _reports;
};

// Plays the scene of a mini-game. Its stages are found by the manager, its state as it is saved.
class MiniGame : private ErrorsFail, public Play {
public:
    explicit MiniGame(const std::string& scene) : Play(scene) {}

    MgStagedManager& Manager() const;
    bool IsWon() const;  // also when the player has been led away since
    std::string Saved() const;
    std::string SavedMoves() const;  // likewise, without how far those on patrol have come meanwhile
    Look Looks();

    MiniGame& Skip();  // by the panel's buttons
    MiniGame& Reset();
    MiniGame& Reopen();          // the close-up that it could be in
    MiniGame& CloseAndReopen();  // likewise, and waits until it can be played
    MiniGame& Load(const std::string& saved);

    std::vector<Ref<SceneObject>> ThingsToPress() const;

    // Presses and drags whatever there is until that has changed what is saved.
    MiniGame& MakeAnyMove();
};
