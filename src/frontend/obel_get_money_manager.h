#pragma once

// Pays for good work.
class ObelGetMoneyManager {
public:
    static void CheckHOMissClickCount() {}  // of the scene that is played now
};
