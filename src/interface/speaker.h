#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// The porthole beside the bubble, in which one sees who speaks. Whoever looks to the left is seen on the right.
class Speaker final : public Component {
    BOOST_DESCRIBE_CLASS(Speaker, (Component), (), (), (_porthole, _people))

public:
    static constexpr float Width = 150;  // beside the bubble

    void Show(const std::string& face);  // "tobias/worried"; empty: nobody
    Box With(const Box& bubble) const;   // both, in the world

private:
    Routine Bring(std::string name);
    void FindPlace(bool isOnTheRight);

    Ref<SceneObject> _porthole;
    Ref<SceneObject> _people;  // those who have spoken so far stand below it

    std::string _face;
};
