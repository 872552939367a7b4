#pragma once

#include <boost/describe/enum.hpp>

// What is being played. The names are kept in save files.
enum class LevelMode {
    none,
    standart,  // the story
    bonus,     // the bonus chapter
    replayHO,  // a hidden-object scene played again from the bonus room
    replayMG,  // a mini-game, likewise
    expedition,
    bonusRoom
};
BOOST_DESCRIBE_ENUM(LevelMode, none, standart, bonus, replayHO, replayMG, expedition, bonusRoom)
