#include "engine/drawing/gradient.h"

Color Gradient::At(float time) const {
    if (keys.empty()) return {};
    const auto next = std::find_if(keys.begin(), keys.end(), [&](const ColorKey& key) { return key.time > time; });
    if (next == keys.begin()) return next->color;
    const auto last = next - 1;
    if (next == keys.end()) return last->color;
    return Lerp(last->color, next->color, (time - last->time) / (next->time - last->time));
}
