#pragma once

#include <string>

// The end of what is played again from the bonus room.
namespace ReplayEnd {

// Tells how long it took and the best time so far, then leads back.
void ShowTimes(const std::string& name, float seconds);
void Leave();

}  // namespace ReplayEnd
