#include "engine/animation/tintable.h"
#include "engine/animation/tween.h"
#include "engine/animation/tween_node.h"
#include "engine/animation/tweens.h"
#include "engine/base/random.h"
#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "engine/sound/audio_source.h"
#include "engine/ui/ui_rect.h"

// What can be moved by name: each of these only says which value a tween reads and writes, and what it is called:
// "place" is all of a place, "place x" a part of it.

using tweens::Accessors;
using tweens::Between;
using tweens::Motion;
using tweens::Wobble;

namespace {

using Getter = Vec3 (*)(const SceneObject&);
using Setter = void (*)(SceneObject&, const Vec3&);

struct Place {
    Getter get;
    Setter set;
    Accessors<Vec3> Of(const Ref<SceneObject>& object) const { return tweens::Access<Vec3>(object, get, set); }
};

constexpr Place World{[](const SceneObject& o) { return o.Position(); },
                      [](SceneObject& o, const Vec3& v) { o.SetPosition(v); }};
constexpr Place Local{[](const SceneObject& o) { return o.LocalPosition(); },
                      [](SceneObject& o, const Vec3& v) { o.SetLocalPosition(v); }};
constexpr Place Size{[](const SceneObject& o) { return o.LocalScale(); },
                     [](SceneObject& o, const Vec3& v) { o.SetLocalScale(v); }};

Accessors<float> Axis(const Ref<SceneObject>& object, const Place& place, float Vec3::*axis) {
    return tweens::Access<float>(
        object, [=](const SceneObject& o) { return place.get(o).*axis; },
        [=](SceneObject& o, float value) {
            Vec3 position = place.get(o);
            position.*axis = value;
            place.set(o, position);
        });
}

Accessors<float> LocalAngle(const Ref<SceneObject>& object) {
    return tweens::Access<float>(object, &SceneObject::LocalAngle, &SceneObject::SetLocalAngle);
}

class Turning : public Between<float> {
public:
    using Between::Between;
    void Begin() override {
        Between::Begin();
        if (!isRelative) _from = _end - std::remainder(_end - _from, 360.0f);
    }
};

class Jumping : public Between<Vec3> {
public:
    Jumping(Accessors<Vec3> value, const Vec3& to, float height, int jumps)
        : Between(std::move(value), to), _height(height), _jumps(std::max(jumps, 1)) {}

    void Show(float place) override {
        const float jump = place * _jumps, within = jump - std::floor(jump);
        const Vec3 up{0, 4 * _height * within * (1 - within)};
        const Vec3 value = place == 1 ? _end : Lerp(_from, _end, place) + up;
        _value.set(isSnapping ? tweens::Whole(value) : value);
    }

private:
    float _height;
    int _jumps;
};

class Following : public Motion {
public:
    Following(Accessors<Vec3> value, Path path) : _value(std::move(value)), _path(std::move(path)) {}
    void Begin() override { _measured = MeasuredPath(_path, _value.get()); }
    void Show(float place) override {
        const Vec3 value = _measured.At(place);
        _value.set(isSnapping ? tweens::Whole(value) : value);
    }

private:
    Accessors<Vec3> _value;
    Path _path;
    MeasuredPath _measured;
};

// What is left before its end goes back to where it was, unless somebody has laid it elsewhere since.
template <class T>
class Swinging final : public Wobble<T>, public tweens::Returning {
public:
    Swinging(const Accessors<T>& value, std::vector<T> offsets) : Wobble<T>(value, std::move(offsets)), _value(value) {}
    void Show(float place) override {
        Wobble<T>::Show(place);
        _shown = _value.get();
    }
    void PutBack() override {
        if (_value.get() == _shown) Wobble<T>::Show(0);
    }

private:
    Accessors<T> _value;
    T _shown{};
};

int Swings(float vibrato, float seconds) { return std::max(static_cast<int>(vibrato * seconds), 2); }

// Punched again while it still swings, a thing comes to rest first: else it would never find back to where it stood.
template <class T>
void ComeToRest(const Ref<SceneObject>& object, std::string_view value) {
    Tweens::Get().ForEach([&, target = Ref<const Mortal>(object)](tweens::Node& node) {
        if (node.target == target && node.value == value && !node.isPart &&
            dynamic_cast<Swinging<T>*>(node.motion.get()))
            node.Complete();
    });
}

template <class T>
std::unique_ptr<Motion> Punch(const Accessors<T>& value, const T& punch, float seconds, const Swing& swing) {
    std::vector<T> offsets;
    const int swings = Swings(swing.vibrato, seconds);
    for (int i = 0; i < swings; ++i) {
        const float fading = 1 - static_cast<float>(i) / swings;
        offsets.push_back(punch * (i % 2 == 0 ? fading : -fading * swing.elasticity));
    }
    return std::make_unique<Swinging<T>>(value, std::move(offsets));
}

std::unique_ptr<Motion> Shake(const Accessors<Vec3>& value, const Vec3& strength, float seconds,
                              const Shaking& shaking) {
    std::vector<Vec3> offsets;
    const int swings = Swings(shaking.vibrato, seconds);
    for (int i = 0; i < swings; ++i) {
        const float fading = shaking.fadesOut ? 1 - static_cast<float>(i) / swings : 1;
        const float turn = Random::Get().Range(-shaking.randomness, shaking.randomness);
        const Vec2 swing = Affine::FromPlace({}, turn, {1, 1}).Direction(strength);
        offsets.push_back(Vec3{swing, strength.z} * (i % 2 == 0 ? fading : -fading));
    }
    return std::make_unique<Swinging<Vec3>>(value, std::move(offsets));
}

template <class T>
std::unique_ptr<Motion> To(Accessors<T> value, const T& to) {
    return std::make_unique<Between<T>>(std::move(value), to);
}

// What fades in has often waited switched off until now.
void SwitchOn(Tintable& looks) {
    const auto* component = dynamic_cast<Component*>(&looks);
    if (!component || component->Object().IsActive()) return;
    looks.SetColor(looks.GetColor().WithAlpha(0));
    component->Object().SetActive(true);
}

}  // namespace

// ---- places

Tween Tween::Move(const Ref<SceneObject>& object, const Vec3& to, float seconds) {
    return Start(object, To(World.Of(object), to), seconds).Moving("place");
}
Tween Tween::MoveX(const Ref<SceneObject>& object, float to, float seconds) {
    return Start(object, To(Axis(object, World, &Vec3::x), to), seconds).Moving("place x");
}
Tween Tween::MoveY(const Ref<SceneObject>& object, float to, float seconds) {
    return Start(object, To(Axis(object, World, &Vec3::y), to), seconds).Moving("place y");
}
Tween Tween::MoveLocal(const Ref<SceneObject>& object, const Vec3& to, float seconds) {
    return Start(object, To(Local.Of(object), to), seconds).Moving("place");
}
Tween Tween::MoveLocalX(const Ref<SceneObject>& object, float to, float seconds) {
    return Start(object, To(Axis(object, Local, &Vec3::x), to), seconds).Moving("place x");
}
Tween Tween::MoveLocalY(const Ref<SceneObject>& object, float to, float seconds) {
    return Start(object, To(Axis(object, Local, &Vec3::y), to), seconds).Moving("place y");
}

Tween Tween::Jump(const Ref<SceneObject>& object, const Vec3& to, float height, int jumps, float seconds) {
    return Start(object, std::make_unique<Jumping>(World.Of(object), to, height, jumps), seconds)
        .Ease(Ease::Linear)
        .Moving("place");
}
Tween Tween::JumpLocal(const Ref<SceneObject>& object, const Vec3& to, float height, int jumps, float seconds) {
    return Start(object, std::make_unique<Jumping>(Local.Of(object), to, height, jumps), seconds)
        .Ease(Ease::Linear)
        .Moving("place");
}

Tween Tween::Follow(const Ref<SceneObject>& object, const Path& path, float seconds) {
    return Start(object, std::make_unique<Following>(World.Of(object), path), seconds).Moving("place");
}
Tween Tween::FollowLocal(const Ref<SceneObject>& object, const Path& path, float seconds) {
    return Start(object, std::make_unique<Following>(Local.Of(object), path), seconds).Moving("place");
}

// ---- sizes and angles

Tween Tween::Scale(const Ref<SceneObject>& object, float to, float seconds) {
    return Scale(object, {to, to, to}, seconds);
}
Tween Tween::Scale(const Ref<SceneObject>& object, const Vec3& to, float seconds) {
    return Start(object, To(Size.Of(object), to), seconds).Moving("size");
}

Tween Tween::Turn(const Ref<SceneObject>& object, float toDegrees, float seconds) {
    auto angle = tweens::Access<float>(object, &SceneObject::Angle, &SceneObject::SetAngle);
    return Start(object, std::make_unique<Turning>(std::move(angle), toDegrees), seconds).Moving("angle");
}
Tween Tween::TurnLocal(const Ref<SceneObject>& object, float toDegrees, float seconds) {
    return Start(object, std::make_unique<Turning>(LocalAngle(object), toDegrees), seconds).Moving("angle");
}
Tween Tween::TurnThrough(const Ref<SceneObject>& object, float toDegrees, float seconds) {
    return Start(object, To(LocalAngle(object), toDegrees), seconds).Moving("angle");
}

// ---- there and back

Tween Tween::PunchPosition(const Ref<SceneObject>& object, const Vec3& punch, float seconds, const Swing& swing) {
    ComeToRest<Vec3>(object, "place");
    return Start(object, Punch(Local.Of(object), punch, seconds, swing), seconds).Moving("place");
}
Tween Tween::PunchScale(const Ref<SceneObject>& object, const Vec3& punch, float seconds, const Swing& swing) {
    ComeToRest<Vec3>(object, "size");
    return Start(object, Punch(Size.Of(object), punch, seconds, swing), seconds).Moving("size");
}
Tween Tween::PunchAngle(const Ref<SceneObject>& object, float degrees, float seconds, const Swing& swing) {
    ComeToRest<float>(object, "angle");
    return Start(object, Punch(LocalAngle(object), degrees, seconds, swing), seconds).Moving("angle");
}
Tween Tween::ShakePosition(const Ref<SceneObject>& object, const Vec3& strength, float seconds,
                           const Shaking& shaking) {
    return Start(object, Shake(Local.Of(object), strength, seconds, shaking), seconds).Moving("place");
}

// ---- looks

Tween Tween::Fade(const Ref<Tintable>& target, float toAlpha, float seconds) {
    if (target && toAlpha > 0) SwitchOn(*target);
    return Value(
               target, [](const Tintable& t) { return t.GetColor().a; },
               [](Tintable& t, float alpha) { t.SetColor(t.GetColor().WithAlpha(alpha)); }, toAlpha, seconds)
        .Moving("colour alpha");
}
Tween Tween::Tint(const Ref<Tintable>& target, const Color& to, float seconds) {
    return Value(target, &Tintable::GetColor, &Tintable::SetColor, to, seconds).Moving("colour");
}
Tween Tween::Zoom(const Ref<Camera>& camera, float toSize, float seconds) {
    return Value(camera, &Camera::Size, &Camera::SetSize, toSize, seconds).Moving("view");
}
Tween Tween::Volume(const Ref<AudioSource>& source, float to, float seconds) {
    return Value(source, &AudioSource::Volume, &AudioSource::SetVolume, to, seconds).Moving("volume");
}

// ---- rectangles

Tween Tween::MoveAnchored(const Ref<UiRect>& rect, Vec2 to, float seconds) {
    return Value(rect, &UiRect::AnchoredPosition, &UiRect::SetAnchoredPosition, to, seconds).Moving("place");
}
Tween Tween::Resize(const Ref<UiRect>& rect, Vec2 to, float seconds) {
    return Value(rect, &UiRect::Size, &UiRect::SetSize, to, seconds).Moving("size");
}
