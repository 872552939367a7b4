#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// For the bound events of a scene: things that no kind of step does.

class BbtRandomPlayer final : public Component {
    BOOST_DESCRIBE_CLASS(BbtRandomPlayer, (Component), (PlayRandomBbt), (), (_bbtKeys))

public:
    void PlayRandomBbt();

private:
    List<std::string> _bbtKeys;
};

class HideBbtBoundEventStep final : public Component {
    BOOST_DESCRIBE_CLASS(HideBbtBoundEventStep, (Component), (HideActiveBbt), (), ())

public:
    void HideActiveBbt();
};

// Starts an event of the location from a close-up of the inventory.
class InvComplexLocationEventLoader final : public Component {
    BOOST_DESCRIBE_CLASS(InvComplexLocationEventLoader, (Component), (EnableLocationEvent), (), ())

public:
    void EnableLocationEvent(const std::string& eventName);
};

class PointerDownImitationBoundEventStep final : public Component {
    BOOST_DESCRIBE_CLASS(PointerDownImitationBoundEventStep, (Component), (ImitatePointerDownOnObject), (), ())

public:
    void ImitatePointerDownOnObject(SceneObject* object);
};
