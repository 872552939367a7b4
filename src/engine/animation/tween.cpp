#include "engine/animation/tween.h"

#include "engine/animation/tween_node.h"
#include "engine/animation/tweens.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"

#include <cmath>

using tweens::Node;

namespace {

// A tween that has ended already holds on to nothing.
void AddTo(std::function<void()> Node::*event, Node& node, std::function<void()> callback) {
    if (node.isDone || node.isKilled) return;
    auto& first = node.*event;
    if (first)
        first = [first = std::move(first), second = std::move(callback)] {
            first();
            second();
        };
    else
        first = std::move(callback);
}

}  // namespace

Tween Tween::Start(const Ref<const Mortal>& target, std::unique_ptr<tweens::Motion> motion, float seconds) {
    auto node = std::make_shared<Node>();
    node->motion = std::move(motion);
    if (!std::isfinite(seconds)) Report::Error("a tween is to last for ever; is a speed 0?");
    node->duration = std::isfinite(seconds) ? std::max(seconds, 0.0f) : 0;
    node->target = target;
    node->hasTarget = true;
    node->isKilled = !target;
    node->bornIn = Clock::Get().Frame();
    node->Settle();
    Tweens::Get().Add(node);
    return Tween(std::move(node));
}

Tween Tween::After(const Ref<const Mortal>& owner, float seconds, std::function<void()> callback) {
    return Start(owner, nullptr, seconds).OnComplete(std::move(callback));
}

// ---- settings

Tween& Tween::Ease(::Ease ease, float strength) {
    _node->ease = ease;
    _node->strength = strength;
    return *this;
}

Tween& Tween::Delay(float seconds) {
    _node->delay = std::max(seconds, 0.0f);
    _node->Settle();
    return *this;
}

Tween& Tween::RealDelay(float seconds) {
    _node->realDelay = seconds;
    _node->Settle();
    return *this;
}

Tween& Tween::Loops(int times, Loop loop) {
    _node->loops = std::max(times, 1);
    _node->loop = loop;
    return *this;
}

Tween& Tween::Endless(Loop loop) {
    _node->loops = 0;
    _node->loop = loop;
    return *this;
}

Tween& Tween::Relative() {
    if (_node->motion) _node->motion->isRelative = true;
    _node->Settle();
    return *this;
}

Tween& Tween::Snapping() {
    if (_node->motion) _node->motion->isSnapping = true;
    _node->Settle();
    return *this;
}

Tween& Tween::Unscaled() {
    _node->isUnscaled = true;
    return *this;
}

Tween& Tween::TiedTo(const Ref<const SceneObject>& object) {
    _node->tie = object;
    _node->tieWasSwitchedOff = object ? object->TimesSwitchedOff() : 0;
    _node->isTied = true;
    return *this;
}

Tween& Tween::TiedTo(const Ref<const Component>& component) {
    return TiedTo(component ? Ref<const SceneObject>(component->Object()) : nullptr);
}

Tween& Tween::Moving(std::string_view value) {
    _node->value = value;
    return *this;
}

Tween& Tween::OnUpdate(std::function<void()> callback) {
    AddTo(&Node::onUpdate, *_node, std::move(callback));
    return *this;
}

Tween& Tween::OnComplete(std::function<void()> callback) {
    AddTo(&Node::onComplete, *_node, std::move(callback));
    return *this;
}

// ---- a running one

bool Tween::IsActive() const { return _node && !_node->HasEnded(); }

Tween::operator Until() const {
    const auto hasEnded = [tween = *this] { return !tween.IsActive(); };
    return Until(hasEnded);
}

void Tween::Kill() {
    if (_node) _node->Kill();
}

void Tween::Complete() {
    if (const auto node = _node) node->Complete();  // which may let go of this
}

void Tween::Pause() {
    if (_node) _node->isPaused = true;
}

void Tween::Resume() {
    if (_node) _node->isPaused = false;
}

void Tween::KillAllOf(const Ref<const Mortal>& target) {
    Tweens::Get().ForEach([&](Node& node) {
        if (node.target == target) node.Kill();
    });
}

// ---- sequences

Sequence::Sequence() : Tween(std::make_shared<Node>()) {
    _node->ease = ::Ease::Linear;
    _node->bornIn = Clock::Get().Frame();
    Tweens::Get().Add(_node);
}

Sequence& Sequence::Append(const Tween& tween) { return Insert(static_cast<float>(_node->duration), tween); }

Sequence& Sequence::Join(const Tween& tween) { return Insert(static_cast<float>(_node->lastStart), tween); }

Sequence& Sequence::Insert(float at, const Tween& tween) {
    if (!tween._node) return *this;
    Node& part = *tween._node;
    part.isPart = true;
    part.delay += std::exchange(part.realDelay, 0);
    part.Settle();
    _node->lastStart = at;
    _node->duration = std::max(_node->duration, at + part.Length());
    const auto later =
        std::find_if(_node->parts.begin(), _node->parts.end(), [&](const auto& p) { return p.start > at; });
    _node->parts.insert(later, {at, tween._node});
    return *this;
}

Sequence& Sequence::Interval(float seconds) {
    _node->lastStart = _node->duration;
    _node->duration += seconds;
    return *this;
}

Sequence& Sequence::Callback(std::function<void()> callback) {
    return InsertCallback(static_cast<float>(_node->duration), std::move(callback));
}

Sequence& Sequence::InsertCallback(float at, std::function<void()> callback) {
    auto moment = std::make_shared<Node>();
    moment->onComplete = std::move(callback);
    return Insert(at, Tween(std::move(moment)));
}
