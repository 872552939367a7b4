#pragma once

#include "engine/objects/component.h"

class SceneObject;

// A small hidden-object scene within a location.
class MiniHOController : public Component {
public:
    Ref<SceneObject> miniPanelRoot;  // what is to be found
};
