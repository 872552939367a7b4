#pragma once

#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// Says what its object is when the pointer comes over it, or whenever a scene wants it said.
class ShowPopup final : public Component, public IPointerEnter {
    BOOST_DESCRIBE_CLASS(ShowPopup, (Component), (Show), (), (_localizationKey, _localizationTable))

public:
    void Show() { Say(false); }
    void OnPointerEnter(const PointerEvent&) override { Say(true); }

private:
    void Say(bool waits) const;

    std::string _localizationKey, _localizationTable;
};
