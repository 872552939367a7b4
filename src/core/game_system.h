#pragma once

// A long-lived service of the game. Each step may end at once or later: the two flags tell when.
class IGameSystem {
public:
    bool IsInitialized() const { return _isInitialized; }
    bool IsLoaded() const { return _isLoaded; }
    virtual void Initialize() { _isInitialized = true; }  // once, at the start
    virtual void Load() { _isLoaded = true; }             // whenever play begins
    virtual void Unload() { _isLoaded = false; }          // back to the main menu

protected:
    ~IGameSystem() = default;

    bool _isInitialized = false, _isLoaded = false;
};
