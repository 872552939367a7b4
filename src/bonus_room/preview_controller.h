#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

enum class BONUSROOMPREVIEWID {
    WALLPAPERS,
    MUSIC,
    BONUSCHAPTER,
    PUZZLES,  // mini-games to play again
    HOPS,     // searches, likewise
    SCREENSAVER,
    SECRETROOM,
    EXPEDITION,
    ACHIEVEMENTS,
    COLLECTIBLES
};
BOOST_DESCRIBE_ENUM(BONUSROOMPREVIEWID, WALLPAPERS, MUSIC, BONUSCHAPTER, PUZZLES, HOPS, SCREENSAVER, SECRETROOM,
                    EXPEDITION, ACHIEVEMENTS, COLLECTIBLES)

// Shows one kind of what the bonus room offers. None is there yet.
class PreViewController : public Component {
    BOOST_DESCRIBE_CLASS(PreViewController, (Component), (), (), (_id))

public:
    BONUSROOMPREVIEWID ID() const { return _id; }

private:
    BONUSROOMPREVIEWID _id = BONUSROOMPREVIEWID::WALLPAPERS;
};
