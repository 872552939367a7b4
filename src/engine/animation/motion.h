#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/ref.h"

#include <functional>
#include <memory>
#include <vector>

// How a punch swings: so many times a second, each swing back `elasticity` as far as the one forth.
struct Swing {
    float vibrato = 10, elasticity = 1;
};

struct Shaking {
    float vibrato = 10;
    float randomness = 90;  // degrees by which each swing may turn away from the last
    bool fadesOut = true;
};

namespace tweens {

// What a tween does to its target at a place between its start, 0, and its end, 1.
class Motion {
public:
    virtual ~Motion() = default;
    virtual void Begin() = 0;  // reads the start value
    virtual void Show(float place) = 0;

    bool isRelative = false, isSnapping = false;
};

inline float Whole(float v) { return std::round(v); }
inline Vec2 Whole(Vec2 v) { return {std::round(v.x), std::round(v.y)}; }
inline Vec3 Whole(const Vec3& v) { return {std::round(v.x), std::round(v.y), std::round(v.z)}; }
inline Color Whole(const Color& v) { return v; }

inline Color operator+(const Color& a, const Color& b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }

template <class T>
struct Accessors {
    std::function<T()> get;
    std::function<void(const T&)> set;
};

template <class T>
class Between : public Motion {
public:
    Between(Accessors<T> value, const T& to) : _value(std::move(value)), _to(to) {}

    void Begin() override {
        _from = _value.get();
        _end = isRelative ? _from + _to : _to;
    }
    void Show(float place) override {
        const T value = place == 0 ? _from : place == 1 ? _end : Lerp(_from, _end, place);
        _value.set(isSnapping ? Whole(value) : value);
    }

protected:
    Accessors<T> _value;
    T _from{}, _to, _end{};
};

// Around the start value by a list of offsets, one after another, and back to it.
template <class T>
class Wobble : public Motion {
public:
    Wobble(Accessors<T> value, std::vector<T> offsets) : _value(std::move(value)), _offsets(std::move(offsets)) {}

    void Begin() override { _from = _value.get(); }
    void Show(float place) override {
        const int legs = static_cast<int>(_offsets.size()) + 1;
        const int leg = std::clamp(static_cast<int>(place * legs), 0, legs - 1);
        const float within = (1 - std::cos((place * legs - leg) * Pi)) / 2;
        const T value = _from + Lerp(leg == 0 ? T{} : _offsets[leg - 1], leg == legs - 1 ? T{} : _offsets[leg], within);
        _value.set(place == 0 || place == 1 ? _from : isSnapping ? Whole(value) : value);
    }

private:
    Accessors<T> _value;
    T _from{};
    std::vector<T> _offsets;
};

// Targets come as references, pointers or Refs.
template <class T>
Ref<T> ToRef(T& target) {
    return target;
}
template <class T>
Ref<T> ToRef(T* target) {
    return target;
}
template <class T>
Ref<T> ToRef(const Ref<T>& target) {
    return target;
}
template <class Holder>
using TargetOf = std::remove_reference_t<decltype(*ToRef(std::declval<Holder>()))>;

// What must live for the target to be there: itself or, behind an interface, its component.
template <class Target>
Ref<const Mortal> Living(const Ref<Target>& target) {
    if constexpr (std::derived_from<Target, Mortal>)
        return target;
    else
        return dynamic_cast<const Mortal*>(target.Get());
}

// Reading and writing go through methods of the target, functions that take it, or functions that
// know it already.
template <class Get, class Target>
auto Read(const Get& get, Target& target) {
    if constexpr (std::is_invocable_v<Get>)
        return get();
    else
        return std::invoke(get, target);
}

template <class T, class Target, class Get, class Set>
Accessors<T> Access(const Ref<Target>& ref, Get get, Set set) {
    Target* const target = ref.Get();  // a tween asks only while it lives
    return {[target, get]() -> T { return Read(get, *target); },
            [target, set](const T& value) {
                if constexpr (std::is_invocable_v<Set, const T&>)
                    set(value);
                else
                    std::invoke(set, *target, value);
            }};
}

template <class T, class Target, class Get, class Set>
std::unique_ptr<Motion> MakeBetween(const Ref<Target>& target, Get get, Set set, const T& to) {
    return std::make_unique<Between<T>>(Access<T>(target, get, set), to);
}

}  // namespace tweens
