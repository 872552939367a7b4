#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "tests/driver/play.h"

#include <functional>
#include <set>
#include <vector>

class HOControllerBase;

// A hidden-object scene as a player meets it.
class HiddenScene : public Play {
public:
    using Play::Play;

    HOControllerBase& Controller() const;  // of the one that is played
    int CountFound() const;
    std::vector<SceneObject*> WhatCanBePressed() const;  // things to find, marks to work on and doors to open, now
    std::vector<SceneObject*> WhatCanBeDragged() const;  // things that can be brought to their places

    // Presses and drags whatever can be, in any order and faster than things disappear, until the win or earlier.
    // False if it goes no further.
    bool FindEverything(unsigned seed, const std::function<bool()>& until = IsWon);
    void DoAsTheHintSays();
    HiddenScene& ByFinger();  // from now on: two taps in place of a drag
    static bool IsWon();

    HiddenScene& GoTo(const std::string& scene);
    HiddenScene& BeginAnew(const std::string& scene);  // with nothing done; much faster than a new start

private:
    void Tap(Vec2 place);
    void Bring(Vec2 from, Vec2 to);
    void KeepPictures();
    std::set<Asset<Sprite>> _pictures;  // needn't be read again
    bool _isByFinger = false;
};
