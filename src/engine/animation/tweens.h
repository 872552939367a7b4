#pragma once

#include "engine/base/service.h"

#include <functional>
#include <memory>
#include <vector>

namespace tweens {
struct Node;
}

// Moves all running tweens, in the order in which they were started.
class Tweens : public Service<Tweens> {
public:
    void Update();  // once a frame
    int Count() const;
    void ForEach(const std::function<void(tweens::Node&)>& action);  // parts of sequences, too

private:
    friend class Tween;
    friend class Sequence;
    void Add(std::shared_ptr<tweens::Node> node);
    void Overrule(std::size_t newer);

    std::vector<std::shared_ptr<tweens::Node>> _running;
    int _depth = 0;
};
