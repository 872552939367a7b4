#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class UiRect;

// Keeps its rectangle, which fills a canvas, clear of the notch and the rounded corners of a phone. Sides can
// be left out. The upper edge gives way only a little: what hangs there is small and in the corners.
class UISafeArea final : public Component {
    BOOST_DESCRIBE_CLASS(UISafeArea, (Component), (Apply), (),
                         (m_ignoreLeft, m_ignoreRight, m_ignoreTop, m_ignoreBottom))

public:
    void Apply();  // again, once the screen has changed

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool m_ignoreLeft = false, m_ignoreRight = false, m_ignoreTop = false, m_ignoreBottom = false;
};
