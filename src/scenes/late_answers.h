#pragma once

class SceneObject;
struct UnansweredPress;

// What a place makes of presses that came while somebody arrived or spoke, or while something was played. They count as
// soon as that is through, unless they have waited longer than a show may last, and mean what they met then. But:
//
// - What has opened at their place since is meant in place of what couldn't do anything (`WhatIsMeant`).
// - While a line is up, what was pressed before it came leads nobody away, and nothing else is spoken of (`MayAnswer`).
//   The press that closes the line is answered by `BbtController`.
// - An award that has come up since was meant by nobody.
// - What was pressed before this place could be seen was meant for the one before: its buttons lay where these do, and
//   its door where something else may lie now.
class LateAnswers {
public:
    void Update(const SceneObject& place);  // each frame
    static void Leave();                    // what comes from now on is meant for the next place

private:
    SceneObject* WhatIsMeant(const UnansweredPress& press) const;
    bool IsMeantInstead(const SceneObject* former, const SceneObject& present, bool isFromOutside) const;
    bool MayAnswer(const SceneObject& hit, const UnansweredPress& press) const;
    bool WasSeen(const UnansweredPress& press) const;

    const SceneObject* _place = nullptr;
    double _seenSince = -1, _freeSince = -1;
    bool _isFree = false;  // of whatever holds the input
};
