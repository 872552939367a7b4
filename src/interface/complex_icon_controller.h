#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

#include <string>
#include <vector>

// The icon of an item that opens as a close-up.
class ComplexIconController : public Component {
public:
    const std::vector<Asset<Sprite>>& Icons() const { return _icons; }  // its parts

    const std::string& GateToScene() const { return _gateToScene; }
    void SetGateToScene(const std::string& sceneName) { _gateToScene = sceneName; }
    void TransformIntoGate(bool toGate, const std::string& sceneName) { SetGateToScene(toGate ? sceneName : ""); }

private:
    std::vector<Asset<Sprite>> _icons;
    std::string _gateToScene;  // where the close-up leads while it is a gate
};
