#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class Text;

// The coins that lie at a place on the map: one by one for a search and a mini-game, or the sum of what all have paid
// to which its ways lead.
class ObelMapShowCoinsController final : public Component {
    BOOST_DESCRIBE_CLASS(ObelMapShowCoinsController, (Component), (), (),
                         (hoName, mgName, hoIcons, mgIcons, _icon, _count))

protected:
    void OnEnabled() override;

private:
    int Coins() const;

    std::string hoName, mgName;
    List<Ref<SceneObject>> hoIcons, mgIcons;  // up to three coins for each

    Ref<SceneObject> _icon;
    Ref<Text> _count;  // of all
};

// For events of a place that open or bar another one on the map.
class ObelCustomFunctions final : public Component {
    BOOST_DESCRIBE_CLASS(ObelCustomFunctions, (Component), (BlockLocation, UnblockLocation), (), ())

public:
    void BlockLocation(const std::string& locationName);
    void UnblockLocation(const std::string& locationName);
};
