#pragma once

// A search that may lie in a close-up which nobody has opened yet. Its place lets it remember how far the player was.
class IEarlySearch {
public:
    virtual void InitHO() = 0;  // counts once

protected:
    ~IEarlySearch() = default;
};
