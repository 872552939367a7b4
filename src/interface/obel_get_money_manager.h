#pragma once

// Pays for good work.
class ObelGetMoneyManager {
public:
    static void CheckHOMissClickCount() {}  // of the scene that is played now
    static void BreakTrackMgTime() {}       // a mini-game that was skipped earns nothing
};
