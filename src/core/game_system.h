#pragma once

// A long-lived service of the game. Each step may end at once or later: the two flags tell when.
class IGameSystem {
public:
    virtual bool IsInitialized() const = 0;
    virtual bool IsLoaded() const = 0;
    virtual void Initialize() = 0;  // once, at the start
    virtual void Load() = 0;        // whenever play begins
    virtual void Unload() = 0;      // back to the main menu

protected:
    ~IGameSystem() = default;
};
