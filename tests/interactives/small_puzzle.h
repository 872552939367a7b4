#pragma once

#include "tests/driver/play.h"

// A puzzle that stands in no scene: it is written in the test, as an author could write it, and covers the room.
class SmallPuzzle : public Play {
public:
    // Its component, and what lies below it. "/won_small" is its win action, which the component may say itself.
    SmallPuzzle(const std::string& stage, const std::string& objects, Player player = Player::Experienced);

    bool IsWon() const { return Find("won_small").IsActive(); }
    std::string Saved() const;
    SmallPuzzle& Reopen();
    SmallPuzzle& Tap(std::string_view object) {
        Press(object).Settle();
        return *this;
    }
};

// Nothing is seen of it, but its 80 by 80 can be pressed. `more` begins with a comma, as further components do.
std::string Patch(const std::string& name, Vec2 at, const std::string& more = "", const std::string& children = "");

// A collider for such a patch.
std::string Touched(float width, float height = 80);
