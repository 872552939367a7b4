#pragma once

#include "engine/base/geometry.h"
#include "engine/base/service.h"
#include "engine/objects/ref.h"

#include <functional>
#include <optional>
#include <vector>

class SceneObject;

struct UnansweredPress {
    bool IsDrag() const;  // that has ended

    Ref<SceneObject> hit;     // what lay there
    Ref<SceneObject> before;  // what the press before it met; of several at one place, what the first one met
    Vec2 place;
    double time = 0;
    std::optional<Vec2> end = {};  // where it was released
    bool isSecondHalf = false;     // of a double click
    bool isOneMore = false;        // at a place where the first one met something else
    int number = 0;                // of those that wait: whoever is excused may be as young as the next one
};

// Taken by a tap, it goes where the next press is.
struct ISentByNextPress {
    virtual bool IsSentByNextPress() const = 0;

protected:
    ~ISentByNextPress() = default;
};

// What has been pressed and not yet answered. No press is lost, none counts twice, and none does what nobody meant:
//
// 1. A press that reaches somebody is answered at once. If everything is free, what was pressed before it counts no
//    more.
// 2. One that the input lock keeps off waits here. So does one that has closed what covered its place: it was also
//    meant for what lies behind (`PassOn`).
// 3. Whoever can answer asks for it, and says how old it may be and what it means by now (`TakeUp`). Nobody else needs
//    to know that it waits.
// 4. The last two count, one after the other. Several at one place are one, and a thing that is carried from press to
//    press is one with the place where it is to go.
// 5. On a board all of them count, for each is a step: who taps a dial three times wants three (`TakeUpEach`).
// 6. Whoever presses on at one place while other things come up there clicks them away, and means nothing behind them.
//    Nor does a double click mean what its first half has brought up.
// 7. None is taken up while a newer one is held, for that may become a drag.
// 8. They are forgotten when the place is left.
//
// So a press on a cover that any press closes, as words are that somebody has read, also counts for what lies behind:
// at once, or when the input is free. On those words themselves, or where the press before has brought them up, it only
// closes them. What lies above the cover hears it directly.
class UnansweredPresses : public Service<UnansweredPresses> {
public:
    // What a press means to whoever asks. Nothing: it isn't for him, or not yet.
    using Meaning = std::function<SceneObject*(const UnansweredPress&)>;
    void TakeUp(double seconds, const Meaning& meaning = {});

    using Filter = std::function<bool(const SceneObject&)>;
    void TakeUpEach(double seconds, const Filter& isOnBoard);

    // The present press has closed what covered its place. It may also be meant for what lies behind.
    void PassOn(const SceneObject& cover, bool isMeantBehind = true);

    // For whoever reads the input by himself: where somebody presses in this frame, or has pressed too early and is
    // answered now.
    std::optional<Vec2> PressedNow() const;

    // A press on something else while a thing waits to be laid down may say where it goes, or become a drag of that
    // other thing. Then it was heard too early, and is answered as soon as the first one lies.
    bool IsLedAway() const;  // the last press: farther than a calm finger trembles
    void PutOff();

    std::optional<UnansweredPress> Last() const;  // that counts
    void Excuse(float seconds);                   // they have grown no older meanwhile
    void Forget() { _waiting.clear(); }           // as if somebody who reads the input by himself has made use of them
    void ForgetPresent();                         // likewise, only the press that is held or has just ended

    // By the pointer, of every press.
    void Begin(SceneObject* hit, Vec2 place, bool isSecondHalf, bool isAnswered);
    void End(Vec2 place);

private:
    void Keep(const UnansweredPress& press);
    std::vector<UnansweredPress> LastTwo() const;
    bool HasHandMoved() const;
    bool Answer(const UnansweredPress& press, SceneObject* hit);

    std::vector<UnansweredPress> _waiting;  // oldest first
    int _count = 0;                         // of all that ever had to
    UnansweredPress _last;                  // whether it waits or not
    Vec2 _pressedAt;                        // it, on the screen
    double _takenUp = -1;                   // when one of them was
    long _answeredIn = -2;                  // the frame in which it was; at first none
    long _leftToBoardIn = -2;               // the last one in which a board would have taken one up
};
