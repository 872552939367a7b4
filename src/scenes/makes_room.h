#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class UiRect;

struct WayAside {
    Ref<UiRect> control;
    Vec2 way;  // from its usual place
};
BOOST_DESCRIBE_STRUCT(WayAside, (), (control, way))

// Controls that would lie on the corner of a close-up step aside as long as it is open. On a phone they always lie
// where no close-up comes: what moves there by itself does so under a finger.
class MakesRoom final : public Component {
    BOOST_DESCRIBE_CLASS(MakesRoom, (Component), (), (), (_ways))

protected:
    void OnUpdate() override;

private:
    List<WayAside> _ways;

    struct Step {
        Vec2 from, to;
    };
    List<Step> _steps;  // of those that stand aside
};
