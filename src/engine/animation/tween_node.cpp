#include "engine/animation/tween_node.h"

#include "engine/objects/missing.h"
#include "engine/objects/scene_object.h"

namespace tweens {

constexpr double Rounding = 1e-5;  // added-up frames never miss an end by a hair

double Node::Length() const {
    if (duration == 0) return delay;
    return loops == 0 ? std::numeric_limits<double>::infinity() : delay + duration * loops;
}

bool Node::Lives() const {
    if (hasTarget && !target) return false;
    return !isTied || (tie && tie->IsActiveInHierarchy() && tie->TimesSwitchedOff() == tieWasSwitchedOff);
}

void Node::Advance(double seconds, double realSeconds) {
    if (realDelay > 0) {
        realDelay -= realSeconds;
        if (realDelay > Rounding) return;
        realDelay = 0;
        seconds = 0;
    }
    PlayTo(time + seconds);
}

void Node::PlayTo(double newTime) {
    if (isDone || isKilled) return;
    if (!Lives()) return Kill();
    time = newTime;
    if (time + Rounding < delay) return;
    if (!hasBegun) Begin();
    const bool isAtEnd = time + Rounding >= Length();
    if (isAtEnd) time = Length();
    Show(time);
    Call(onUpdate);
    if (isDone || isKilled || !isAtEnd) return;
    isDone = true;
    Call(onComplete);
}

void Node::Begin() {
    hasBegun = true;
    Move([](Motion& value) { value.Begin(); });
}

// A tween of zero seconds shows its end without waiting for the next update. Asked again after each
// change of its settings, which may have given it a delay or made it part of a sequence.
void Node::Settle() {
    if (time > 0 || !motion || duration > 0 || !Lives()) return;
    if (hasBegun) Move([](Motion& value) { value.Show(0); });
    hasBegun = false;
    if (isPart || delay > 0 || realDelay > 0) return;
    Begin();
    Show(0);
}

void Node::Complete() {
    if (HasEnded()) return;
    realDelay = 0;
    if (loops == 0) loops = std::max(static_cast<int>((time - delay) / duration), 0) + 1;
    PlayTo(Length());
    if (!isPart) Kill();
}

void Node::Kill() {
    if (!isDone && !isKilled && !Lives()) PutBack();
    isKilled = !isDone;
    onUpdate = onComplete = nullptr;  // what they hold, an input lock perhaps, is free again
    for (const Part& part : parts) part.node->Kill();
}

// What was switched off in the middle of a swing would still lean when it is seen again.
void Node::PutBack() {
    if (auto* returning = dynamic_cast<Returning*>(motion.get()); returning && hasBegun && target) returning->PutBack();
    for (const Part& part : parts) part.node->PutBack();
}

void Node::Show(double moment) {
    int round = 0;
    double place = 0;
    if (const double played = moment - delay; played >= 0 && duration == 0) {
        place = 1;
    } else if (played > 0) {
        round = static_cast<int>((played + Rounding) / duration);
        if (loops > 0) round = std::min(round, loops - 1);
        place = std::clamp(played / duration - round, 0.0, 1.0);
        if (loop == Loop::PingPong && round % 2 == 1) place = 1 - place;
    }
    if (motion)
        Move([&](Motion& value) { value.Show(Eased(ease, static_cast<float>(place), strength)); });
    else if (!parts.empty())
        ShowParts(round, ease == Ease::Linear ? place : std::clamp(Eased(ease, place, strength), 0.0f, 1.0f));
}

void Node::ShowParts(int newRound, double place) {
    while (_round < newRound && !isKilled) {
        const bool isGoingBack = loop == Loop::PingPong && _round % 2 == 1;
        MoveParts(isGoingBack ? 0 : duration);
        if (loop == Loop::Restart) Rewind();
        ++_round;
    }
    _round = newRound;
    MoveParts(place * duration);
}

void Node::MoveParts(double moment) {
    const double before = std::exchange(_moment, moment);
    if (moment >= before) {
        for (std::size_t i = 0; i < parts.size() && !isKilled; ++i)  // a callback may append further ones
            if (const Part part = parts[i]; part.start <= moment + Rounding) part.node->PlayTo(moment - part.start);
    } else {
        for (auto part = parts.rbegin(); part != parts.rend(); ++part)
            if (part->start < before) part->node->PlayBackTo(moment - part->start);
    }
}

void Node::PlayBackTo(double moment) {
    if (isKilled || !hasBegun || !Lives()) return;
    isDone = false;
    time = std::clamp(moment, 0.0, Length());
    Show(moment < 0 ? -1 : time);
}

void Node::Rewind() {
    for (auto part = parts.rbegin(); part != parts.rend(); ++part) {
        Node& node = *part->node;
        node.Rewind();
        node.PlayBackTo(-1);
    }
    _round = 0;
    _moment = 0;
}

// What can't be moved stays as it is; the time passes all the same, for whoever waits for the end.
template <class Action>
void Node::Move(Action action) {
    if (!motion) return;
    try {
        action(*motion);
    } catch (...) {
        motion = nullptr;
        ReportFailure(target.Get(), "being moved by a tween");
    }
}

// The callback may kill this tween or give it another callback, so it is not run from its own place.
void Node::Call(std::function<void()>& callback) {
    if (!callback) return;
    auto running = std::exchange(callback, nullptr);
    try {
        running();
    } catch (...) {
        ReportFailure(target.Get(), "hearing of a tween");
    }
    if (!callback && !isKilled) callback = std::move(running);
}

}  // namespace tweens
