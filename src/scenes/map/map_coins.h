#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Text;

// The coins that lie at a place on the map: what the searches and mini-games have paid to which its ways lead.
class ObelMapShowCoinsController final : public Component {
    BOOST_DESCRIBE_CLASS(ObelMapShowCoinsController, (Component), (), (), (_icon, _count))

protected:
    void OnEnabled() override;

private:
    int Coins() const;

    Ref<SceneObject> _icon;
    Ref<Text> _count;
};
