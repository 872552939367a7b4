#pragma once

#include <string>
#include <vector>

// Something goes on in a game without the player: it comes flying, sweeps, drifts or runs full. The game's own test
// says so, and games_that_go_on_test tries the rest.
//
//     const GoesOn popcorn("mg_popcorn");
class GoesOn {
public:
    explicit GoesOn(const std::string& scene) { All().push_back(scene); }

    static std::vector<std::string>& All() {
        static std::vector<std::string> scenes;
        return scenes;
    }
};
