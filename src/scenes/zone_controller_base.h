#pragma once

#include "engine/objects/component.h"

// A close-up panel that opens over the location.
class ZoneControllerBase : public Component {
public:
    // The event object has been done: in play, or while its state is shown again on arrival.
    virtual void RemoveActionFromList(SceneObject& /*action*/, bool /*forceRemove*/ = false) {}
    virtual void RemoveActionFromListInLoadingMode(SceneObject& /*action*/, bool /*forceRemove*/ = false) {}

    virtual void CloseZone() {}
};
