#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

class Text;

// The coins that lie at a place on the map: what its searches and mini-games have paid. Those of the museum's rooms are
// known by the events of the rooms.
class ObelMapShowCoinsController final : public Component {
    BOOST_DESCRIBE_CLASS(ObelMapShowCoinsController, (Component), (), (), (_games, _icon, _count))

protected:
    void OnEnabled() override;

private:
    int Coins() const;

    std::vector<std::string> _games;  // by the names of their scenes
    Ref<SceneObject> _icon;
    Ref<Text> _count;
};
