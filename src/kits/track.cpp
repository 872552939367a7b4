#include "kits/track.h"

#include <algorithm>

bool LineIntersection(Vec2 a0, Vec2 a1, Vec2 b0, Vec2 b1, float tolerance) {
    const Vec2 a = a1 - a0, b = b1 - b0, between = b0 - a0;
    const float d = a.x * b.y - a.y * b.x;
    if (d == 0) return false;
    const float u = (a.y * between.x - a.x * between.y) / d, t = (b.y * between.x - b.x * between.y) / d;
    if (u < 0 || u > 1 || t < 0 || t > 1) return false;
    const Vec2 crossing = a0 + a * t;
    const auto isFar = [&](Vec2 end) { return (crossing - end).Length() >= tolerance; };
    return isFar(a0) && isFar(a1) && isFar(b0) && isFar(b1);
}

float NearestAngle(float degrees, int positions) {
    const auto step = static_cast<float>(360 / std::max(positions, 1));
    const float angle = degrees < 0 ? degrees + 360 : degrees;
    const float before = std::floor(angle / step) * step, after = std::min(before + step, 360.0f);
    const float nearest = angle - before > after - angle ? after : before;
    return nearest > 180 ? nearest - 360 : nearest;
}

float ShareNear(Vec2 from, Vec2 to, Vec2 place) {
    const Vec2 way = to - from, there = place - from;
    const float length = way.x * way.x + way.y * way.y;
    return length == 0 ? 0 : std::clamp((there.x * way.x + there.y * way.y) / length, 0.0f, 1.0f);
}

Track::Track(std::vector<Vec2> points, float corner) : _points(std::move(points)), _shares(_points.size()) {
    for (std::size_t i = 1; i < _points.size(); ++i)
        _shares[i] = _shares[i - 1] + (_points[i] - _points[i - 1]).Length();
    const float length = _shares.empty() ? 0 : _shares.back();
    if (length == 0) return;
    for (float& share : _shares) share /= length;
    _corner = std::max(corner / length, 1e-5f);
}

Vec2 Track::At(float share) const {
    const auto next = std::max<std::ptrdiff_t>(std::ranges::lower_bound(_shares, share) - _shares.begin(), 1);
    if (next >= std::ssize(_shares)) return _points.back();
    const float length = _shares[next] - _shares[next - 1];
    return Lerp(_points[next - 1], _points[next], length > 0 ? (share - _shares[next - 1]) / length : 0);
}

float Track::Lead(float share, Vec2 pointer) const {
    constexpr float Nearer = 0.01f;
    for (;;) {
        const float next = Pull(share, pointer);
        if ((At(next) - pointer).Length() > (At(share) - pointer).Length() - Nearer) return share;
        share = next;
    }
}

// Along the straight part on which it stands; in a corner, along either of the two.
float Track::Pull(float share, Vec2 pointer) const {
    float best = share;
    for (std::size_t i = 1; i < _points.size(); ++i) {
        if (share < _shares[i - 1] - _corner || share > _shares[i] + _corner) continue;
        const float there = Lerp(_shares[i - 1], _shares[i], ShareNear(_points[i - 1], _points[i], pointer));
        if ((At(there) - pointer).Length() < (At(best) - pointer).Length()) best = there;
    }
    return best;
}
