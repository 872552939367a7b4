#pragma once

#include "engine/objects/component.h"

#include <vector>

class ZoneControllerBase;

// A puzzle inside a location or zone.
class InteractiveManager : public Component {
public:
    ZoneControllerBase* HintableRoot() const { return nullptr; }  // the zone it lies in
    bool IsInteractiveWon() const { return false; }
    std::vector<Ref<SceneObject>> GetHintObject() const { return {}; }
};
