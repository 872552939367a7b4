#pragma once

#include "tests/driver/written_things.h"
#include "tests/minigames/mini_game.h"

#include <string>
#include <vector>

// A game that stands in no scene: its stages are written in the test, as an author could write them for a scene.
// It can be closed and opened again, but not be restarted. A manager that has fields is written whole.
class SmallGame : public MiniGame {
public:
    explicit SmallGame(const std::string& stages, const std::string& manager = "MgStagedManager", bool isActive = true);

    // Fails if it isn't won by pressing these one after another, or earlier.
    void WinBy(const std::vector<std::string>& things);
};

// Likewise, in a close-up that has opened.
class GameInCloseUp : public SmallGame {
public:
    explicit GameInCloseUp(const std::string& stages);

    GameInCloseUp& Open();
    GameInCloseUp& Shut();
};

// A game of one stage. What a scene may leave out, as marks, groups and handlers, belongs into it only where a test is
// about that.
std::string Stage(const std::string& component, const std::string& children);

// A button that calls a method of that stage.
std::string Bound(const std::string& stage, const std::string& method, const std::string& argument = "");

// A mark that would take presses itself, as nothing says that it is only seen.
std::string Mark(const std::string& name, Vec2 at);
