#pragma once

#include <set>
#include <string>

// A game that doesn't begin again as it began: something stays, or is left to chance. Its own test says so.
//
//     const BeginsOtherwise flowerpots("mg_flowerpots");
class BeginsOtherwise {
public:
    explicit BeginsOtherwise(const std::string& scene) { All().insert(scene); }

    static std::set<std::string>& All() {
        static std::set<std::string> scenes;
        return scenes;
    }
};
