#pragma once

#include <string>
#include <vector>

// Something goes on in a game without the player: it comes flying, sweeps, drifts or runs full. The game's own test
// says so, and games_that_go_on_test tries the rest.
//
//     const GoesOn popcorn("mg_popcorn", GoesOn::AtOurPace);
class GoesOn {
public:
    enum Pace { AtOurPace, AtItsOwnPace };  // whether the calmest way to play leaves more time

    GoesOn(const std::string& scene, Pace pace) {
        All().push_back(scene);
        if (pace == AtOurPace) WithAPace().push_back(scene);
    }

    static std::vector<std::string>& All() {
        static std::vector<std::string> scenes;
        return scenes;
    }
    static std::vector<std::string>& WithAPace() {
        static std::vector<std::string> scenes;
        return scenes;
    }
};
