#pragma once

#include "engine/objects/component.h"
#include "interface/bonus_room_door.h"

#include <boost/describe/class.hpp>

class Text;

// What is seen from afar of the things kept in the bonus room: its children are there as soon as the player has what
// they stand for, in the order of the game's own lists. With a look it gets a child for each by itself.
class Keepsakes final : public Component {
    BOOST_DESCRIBE_CLASS(Keepsakes, (Component), (), (), (_kind, _count, _look, _rows, _room))

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    BONUSROOMMODE _kind = BONUSROOMMODE::DEFAULT;
    Ref<Text> _count;  // "3 / 16"
    Ref<SceneObject> _look;
    int _rows = 1;
    Vec2 _room;  // of all rows
};
