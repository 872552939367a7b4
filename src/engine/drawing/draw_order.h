#pragma once

#include "engine/base/service.h"

#include <vector>

class SceneObject;

// One order from back to front over everything that can be seen or touched, sprites, interface and
// colliders alike. Drawing goes through it forwards, the search for what lies under the pointer
// backwards, so that the two can never disagree.
class DrawOrder : public Service<DrawOrder> {
public:
    const std::vector<SceneObject*>& BackToFront();
    unsigned Version() const { return _version; }  // changes whenever BackToFront has found a new order

private:
    std::vector<SceneObject*> _backToFront;
    unsigned _version = 0;
};
