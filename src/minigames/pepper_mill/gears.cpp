
#include "minigames/pepper_mill/gears.h"
#include "engine/base/list.h"

#include <algorithm>

namespace MG::Elevatorstart {

namespace {

class Train {
public:
    Train(const std::vector<Gear>& gears, float tolerance)
        : _gears(gears), _tolerance(tolerance), _speeds(gears.size()) {}

    std::vector<float> Turn() {
        for (int i = 0; i < Count(); ++i)
            if (_gears[i].ownSpeed != 0) Drive({i}, _gears[i].ownSpeed);
        return _speeds;
    }

private:
    using Chain = std::vector<int>;

    int Count() const { return static_cast<int>(_gears.size()); }
    bool Meshes(int a, int b) const { return a != b && Mesh(_gears[a], _gears[b], _tolerance); }

    // False if it jams.
    bool Drive(const Chain& chain, float speed) {
        const int current = chain.back();
        _speeds[current] = speed;
        for (int next = 0; next < Count(); ++next) {
            if (!Meshes(current, next)) continue;
            if (chain.size() > 1 && next == chain[chain.size() - 2]) continue;  // which drives it
            if (std::ranges::count(chain, next) > 0) {
                std::vector<bool> seen(_gears.size());
                Stop(next, seen);
                return false;
            }
            Chain longer = chain;
            longer.push_back(next);
            if (!Drive(longer, -speed * _gears[current].diameter / _gears[next].diameter)) return false;
        }
        return true;
    }

    void Stop(int gear, std::vector<bool>& seen) {
        seen[gear] = true;
        _speeds[gear] = 0;
        for (int next = 0; next < Count(); ++next)
            if (!seen[next] && Meshes(gear, next)) Stop(next, seen);
    }

    const std::vector<Gear>& _gears;
    float _tolerance;
    List<float> _speeds;
};

float Radii(const Gear& a, const Gear& b) { return (a.diameter + b.diameter) * 0.5f; }

}  // namespace

bool Mesh(const Gear& a, const Gear& b, float tolerance) {
    const float gap = (a.position - b.position).Length() - Radii(a, b);
    return !a.isInHand && !b.isInHand && gap > -tolerance && gap < tolerance;
}

bool Overlap(const Gear& a, const Gear& b, float tolerance) {
    return (a.position - b.position).Length() < Radii(a, b) - tolerance;
}

std::vector<float> Speeds(const std::vector<Gear>& gears, float tolerance) { return Train(gears, tolerance).Turn(); }

}  // namespace MG::Elevatorstart
