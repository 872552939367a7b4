#pragma once

#include "engine/base/geometry.h"

#include <map>
#include <set>
#include <string>
#include <vector>

class Play;
class SceneObject;

// How a game looks at rest: each picture and text below an object, with its place, angle and size as seen from there,
// and its colour. What breathes, blinks or flutters meanwhile counts only as that.
class Look {
public:
    Look(Play& game, const SceneObject& root);

    // A line for each thing that looks otherwise there.
    std::string DifferencesFrom(const Look& other) const;

    // Likewise, but only for what is seen both times: marks and windows that a press brings up come and go.
    std::string MovesFrom(const Look& other) const;

private:
    struct Thing {
        Vec2 place, size;
        float angle = 0;
        Color color;
        std::string shows;
        std::string Describe() const;
    };
    using Things = std::map<std::string, std::vector<Thing>>;  // by their paths, which several may share

    std::string Compare(const Look& other, bool onlyMoves) const;
    static Things See(const SceneObject& root);
    static std::vector<Thing> At(const std::string& path, const Things& things);
    static bool AreAlike(const std::vector<Thing>& some, const std::vector<Thing>& others);

    Things _things;
    std::set<std::string> _lively;
};
