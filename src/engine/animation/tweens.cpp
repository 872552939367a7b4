#include "engine/animation/tweens.h"

#include "engine/animation/tween_node.h"
#include "engine/base/clock.h"

int Tweens::Count() const {
    return static_cast<int>(
        std::count_if(_running.begin(), _running.end(), [](const auto& node) { return !node->HasEnded(); }));
}

void Tweens::Add(std::shared_ptr<tweens::Node> node) { _running.push_back(std::move(node)); }

void Tweens::Update() {
    const Clock& clock = Clock::Get();
    ++_depth;
    const std::size_t count = _running.size();  // those started meanwhile wait for the next update
    for (std::size_t i = 0; i < count; ++i) {
        tweens::Node& node = *_running[i];
        if (node.isPart || node.isPaused) continue;
        // Time counts from the call that started it, like a routine's wait begun in the same moment.
        const bool isNew = node.bornIn == clock.Frame();
        const float real = isNew ? 0 : clock.RealDelta();
        node.Advance(node.isUnscaled || isNew ? real : clock.Delta(), real);
        if (node.isDone && node.duration == 0 && node.motion) Overrule(i);
        if (node.HasEnded()) node.Kill();
    }
    if (--_depth == 0)
        std::erase_if(_running, [](const auto& node) { return node->isPart || node->isDone || node->isKilled; });
}

// What was set at once stays as it is. Those that were still on their way only go on in time, for who waits for them.
void Tweens::Overrule(std::size_t newer) {
    const tweens::Node& set = *_running[newer];
    if (set.value.empty()) return;
    for (std::size_t i = 0; i < newer; ++i) {
        tweens::Node& older = *_running[i];
        if (older.target == set.target && older.value.starts_with(set.value) && !older.isPart) older.motion = nullptr;
    }
}

void Tweens::ForEach(const std::function<void(tweens::Node&)>& action) {
    const auto visit = [&](const auto& self, const std::shared_ptr<tweens::Node>& node) -> void {
        if (node->isDone || node->isKilled) return;
        action(*node);
        for (std::size_t i = 0; i < node->parts.size(); ++i) self(self, std::shared_ptr(node->parts[i].node));
    };
    for (std::size_t i = 0; i < _running.size(); ++i)
        if (const auto node = _running[i]; !node->isPart) visit(visit, node);
}
