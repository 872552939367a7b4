#pragma once

#include "engine/objects/ref.h"
#include "scenes/closed_ways.h"

#include <optional>

class HOControllerBase;

// What goes with a whole hidden-object scene, however its stages are played: presses in vain, ways that are closed
// meanwhile, the time, the awards in the story, and the end of a replay, of which only the time is kept.
class WholeScene {
public:
    void Init(HOControllerBase& scene);  // once, before it is played
    void Begin(bool areWaysClosed);
    void AskForHint() const;
    void FindQuickly() const;

    void PreWin();                      // the last thing was found
    void UnlockReplay() const;          // what it shows in the story is up to the scene
    void ShowTimes() const;             // of a replay, which leads back
    void HasConfirmed();                // the player has seen the win
    void Close(bool areVoicesStopped);  // won, or left
    void OpenWays() { _closedWays.Open(); }

private:
    float SecondsPlayed() const;

    Ref<HOControllerBase> _scene;
    double _startTime = 0;
    std::optional<double> _endTime;  // what is shown at the end isn't played
    ClosedWays _closedWays;
};
