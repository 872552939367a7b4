#pragma once

#include "engine/animation/ease.h"
#include "engine/animation/motion.h"
#include "engine/animation/tween.h"

#include <limits>
#include <string_view>

// The inside of a tween. Only sources beside it know it.
//
// A node has a time of its own: 0 when it starts, then its delay, then its loops. It moves one value (a
// motion), or its parts, each from a time of its own (a sequence), or it only waits. Playing makes
// everything happen that lies on the way; showing only sets the values of a moment.
namespace tweens {

// A motion that comes back to where it began.
struct Returning {
    virtual void PutBack() = 0;  // now

protected:
    ~Returning() = default;
};

struct Node {
    struct Part {
        double start;
        std::shared_ptr<Node> node;
    };

    std::unique_ptr<Motion> motion;
    std::vector<Part> parts;  // by start
    double lastStart = 0;     // of the part last appended

    bool isUnscaled = false;  // goes on in a pause
    double duration = 0, delay = 0, realDelay = 0;
    int loops = 1;  // 0 is endless
    Loop loop = Loop::Restart;
    Ease ease = Ease::QuadOut;
    float strength = 0;
    std::string_view value;  // what it moves
    std::function<void()> onUpdate, onComplete;

    Ref<const Mortal> target;
    Ref<const SceneObject> tie;
    unsigned tieWasSwitchedOff = 0;
    bool hasTarget = false, isTied = false;

    long bornIn = 0;  // the frame
    double time = 0;
    bool hasBegun = false, isPaused = false, isPart = false, isDone = false, isKilled = false;

    double Length() const;
    bool HasEnded() const { return isDone || isKilled || !Lives(); }
    void Advance(double seconds, double realSeconds);
    void PlayTo(double newTime);
    void Settle();
    void Complete();
    void Kill();

private:
    bool Lives() const;
    void Begin();
    void PutBack();
    template <class Action>
    void Move(Action action);
    void Show(double moment);
    void ShowParts(int newRound, double place);
    void MoveParts(double moment);
    void PlayBackTo(double moment);
    void Rewind();
    void Call(std::function<void()>& callback);

    int _round = 0;  // which loop a sequence is in, and where in it
    double _moment = 0;
};

}  // namespace tweens
