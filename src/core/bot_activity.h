#pragma once

// Whether the game is being played by itself. Then it goes on although somebody works in another window.
class BotActivity {
public:
    static inline bool IsActive = false;
};
