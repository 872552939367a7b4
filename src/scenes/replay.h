#pragma once

#include <string>

// A mini-game or a search that was won is played once more. Nothing of it is kept but the best time.
namespace Replay {

void Begin(const std::string& scene);
std::string WayBack();  // where it was begun: a place of the story, or the bonus room

void ShowTimes(const std::string& name, float seconds);  // how long it took and the best time so far; then it is left
void Leave();

}  // namespace Replay
