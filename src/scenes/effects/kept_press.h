#pragma once

#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

// A press that came too early, while something else still lay over its object. In the calmest way to play it is kept,
// and counts as soon as that has gone. A press that only closes a line said meanwhile counts in every way to play.
class KeptPress final : public Component {
    BOOST_DESCRIBE_CLASS(KeptPress, (Component), (Keep), (), (_obstacle))

public:
    void Keep();

protected:
    void OnUpdate() override;
    void OnDisabled() override { _isKept = false; }

private:
    bool IsPressedBehindLine() const;

    Ref<SceneObject> _obstacle;
    bool _isKept = false;
};
