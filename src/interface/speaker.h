#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// The porthole beside the bubble, in which one sees who speaks. Whoever looks to the left is seen on the right.
class Speaker final : public Component {
    BOOST_DESCRIBE_CLASS(Speaker, (Component), (), (), (_porthole, _people))

public:
    void Show(const std::string& face);  // "tobias/worried"; empty: nobody

private:
    Routine Bring(std::string name);
    void FindPlace(bool isOnTheRight);

    Ref<SceneObject> _porthole;
    Ref<SceneObject> _people;  // those who have spoken so far stand below it

    std::string _face;
};
