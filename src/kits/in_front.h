#pragma once

#include "kits/places.h"

// A scene may name the pictures of the places after the pieces, and would draw them over whatever comes to lie there.
// So the pieces, or their groups, come in front of them. What lies over both, as a rim or a glass, still does.
void BringInFront(std::vector<SceneObject*> pieces, const std::vector<SceneObject*>& places);

template <class Pieces, class Places>
void BringInFront(const Pieces& pieces, const Places& places) {
    const auto objects = [](const auto& list) {
        std::vector<SceneObject*> all;
        for (const auto& one : list)
            if (one) all.push_back(&ObjectOf(*one));
        return all;
    };
    BringInFront(objects(pieces), objects(places));
}
