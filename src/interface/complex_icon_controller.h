#pragma once

#include "engine/objects/component.h"

#include <string>

// The icon of an item that opens as a close-up.
class ComplexIconController : public Component {
public:
    const std::string& GateToScene() const { return _gateToScene; }
    void SetGateToScene(const std::string& sceneName) { _gateToScene = sceneName; }

private:
    std::string _gateToScene;  // where the close-up leads while it is a gate
};
