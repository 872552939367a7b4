#pragma once

#include "engine/objects/component.h"
#include "interface/bonus_room_door.h"

#include <boost/describe/class.hpp>

class Text;

// What is seen from afar of the things kept in the bonus room: its children are there as soon as the player has what
// they stand for, in the order of the game's own lists.
class Keepsakes final : public Component {
    BOOST_DESCRIBE_CLASS(Keepsakes, (Component), (), (), (_kind, _count))

protected:
    void OnEnabled() override;

private:
    BONUSROOMMODE _kind = BONUSROOMMODE::DEFAULT;
    Ref<Text> _count;  // "3 / 16"
};
