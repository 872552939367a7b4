#pragma once

// Keeps the player in the location while a game of its own is played there: the map's places are blocked and
// the location's gates hidden, until it is opened again.
class ClosedWays {
public:
    void Close();
    void Open();  // only what Close has closed

private:
    bool _isClosed = false, _areGatesHidden = false;
};
