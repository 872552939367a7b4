#pragma once

#include "engine/animation/ease.h"
#include "engine/animation/motion.h"
#include "engine/animation/path.h"
#include "engine/routines/routine.h"

#include <memory>
#include <string_view>

class AudioSource;
class Camera;
class Component;
class SceneObject;
class Tintable;
class Tween;
class UiRect;

enum class Loop { Restart, PingPong };

namespace tweens {
struct Node;
}

// A value on its way to another one:
//
//     Tween::Move(piece, slot.Position(), 0.3f).Ease(Ease::SineInOut).OnComplete([this] { Judge(); });
//     co_await Tween::Fade(picture, 0, 0.5f);
//
// It starts by itself, reads its start value at the first tween update (inside a sequence: when its
// turn comes), and sets the exact end value before it completes. All tweens are updated after the
// components and before the routines, in the order in which they were started; a newer one on the same
// value wins. Zero seconds: the value is there at once, the completion comes with the next update.
//
// A tween goes on while its target is switched off, unless it is tied to an object. Killed, or without
// its target, it ends silently. A routine awaiting it goes on in every case.
//
// A Tween is a handle: copies speak of the same movement, an empty one counts as ended.
class Tween {
public:
    Tween() = default;

    // Places of an object. `{x, y}` moves it to depth 0, as setting the position does.
    static Tween Move(const Ref<SceneObject>& object, const Vec3& to, float seconds);
    static Tween MoveX(const Ref<SceneObject>& object, float to, float seconds);
    static Tween MoveY(const Ref<SceneObject>& object, float to, float seconds);
    static Tween MoveLocal(const Ref<SceneObject>& object, const Vec3& to, float seconds);
    static Tween MoveLocalX(const Ref<SceneObject>& object, float to, float seconds);
    static Tween MoveLocalY(const Ref<SceneObject>& object, float to, float seconds);
    static Tween Jump(const Ref<SceneObject>& object, const Vec3& to, float height, int jumps, float seconds);
    static Tween JumpLocal(const Ref<SceneObject>& object, const Vec3& to, float height, int jumps, float seconds);
    static Tween Follow(const Ref<SceneObject>& object, const Path& path, float seconds);
    static Tween FollowLocal(const Ref<SceneObject>& object, const Path& path, float seconds);

    static Tween Scale(const Ref<SceneObject>& object, float to, float seconds);
    static Tween Scale(const Ref<SceneObject>& object, const Vec3& to, float seconds);
    static Tween Turn(const Ref<SceneObject>& object, float toDegrees, float seconds);  // the shorter way
    static Tween TurnLocal(const Ref<SceneObject>& object, float toDegrees, float seconds);
    static Tween TurnThrough(const Ref<SceneObject>& object, float toDegrees, float seconds);  // -720 is two turns

    // There and back to where it was.
    static Tween PunchPosition(const Ref<SceneObject>& object, const Vec3& punch, float seconds,
                               const Swing& swing = {});
    static Tween PunchScale(const Ref<SceneObject>& object, const Vec3& punch, float seconds, const Swing& swing = {});
    static Tween PunchAngle(const Ref<SceneObject>& object, float degrees, float seconds, const Swing& swing = {});
    static Tween ShakePosition(const Ref<SceneObject>& object, const Vec3& strength, float seconds,
                               const Shaking& shaking = {});

    // Looks. What waits switched off comes on as it fades in.
    static Tween Fade(const Ref<Tintable>& target, float toAlpha, float seconds);
    static Tween Tint(const Ref<Tintable>& target, const Color& to, float seconds);
    static Tween Zoom(const Ref<Camera>& camera, float toSize, float seconds);
    static Tween Volume(const Ref<AudioSource>& source, float to, float seconds);

    // Rectangles of the interface.
    static Tween MoveAnchored(const Ref<UiRect>& rect, Vec2 to, float seconds);
    static Tween Resize(const Ref<UiRect>& rect, Vec2 to, float seconds);

    // Any number, Vec2, Vec3 or Color of a component, by methods or functions that take it:
    //     Tween::Value(image, &Image::FillAmount, &Image::SetFillAmount, 1, 0.5f)
    template <class Holder, class Get, class Set,
              class T = decltype(tweens::Read(std::declval<Get>(), std::declval<tweens::TargetOf<Holder>&>()))>
    static Tween Value(Holder&& holder, Get get, Set set, const std::type_identity_t<T>& to, float seconds) {
        const auto target = tweens::ToRef(holder);
        return Start(tweens::Living(target), tweens::MakeBetween<T>(target, get, set, to), seconds);
    }
    // Tells a function each value on the way between two.
    template <class Holder, class Set, class T>
    static Tween Range(Holder&& owner, const T& from, const std::type_identity_t<T>& to, float seconds, Set set) {
        return Value(
            owner, [from] { return from; }, set, to, seconds);
    }
    // Calls back later, unless the owner is gone by then.
    static Tween After(const Ref<const Mortal>& owner, float seconds, std::function<void()> callback);

    // How it goes. The default ease is QuadOut; a sequence runs evenly.
    Tween& Ease(::Ease ease, float strength = 0);
    Tween& Delay(float seconds);
    Tween& RealDelay(float seconds);  // passes in a pause, too
    Tween& Loops(int times, Loop loop = Loop::Restart);
    Tween& Endless(Loop loop = Loop::Restart);
    Tween& Relative();                                    // `to` is the way from the start value, not its end
    Tween& Snapping();                                    // whole units on the way
    Tween& Unscaled();                                    // goes on in a pause
    Tween& TiedTo(const Ref<const SceneObject>& object);  // killed when that is switched off
    Tween& TiedTo(const Ref<const Component>& component);

    Tween& OnUpdate(std::function<void()> callback);  // after each new value
    Tween& OnComplete(std::function<void()> callback);

    bool IsActive() const;  // until it is completed, killed or without its target
    void Kill();
    void Complete();  // now: end value and completion
    void Pause();
    void Resume();
    operator Until() const;  // co_await tween

    // Those that move this very object or component.
    static void KillAllOf(const Ref<const Mortal>& target);

protected:
    friend class Sequence;
    explicit Tween(std::shared_ptr<tweens::Node> node) : _node(std::move(node)) {}
    static Tween Start(const Ref<const Mortal>& target, std::unique_ptr<tweens::Motion> motion, float seconds);
    Tween& Moving(std::string_view value);  // by name, if others may move it, too
    std::shared_ptr<tweens::Node> _node;
};

// Tweens one after another or together, as one:
//
//     Sequence().Append(Tween::Move(a, place, 1)).Join(Tween::Scale(a, 2, 1)).Callback(next).Loops(3);
//
// A part that is killed or loses its target leaves its time empty. Running back in a ping-pong, a
// sequence only shows its values: callbacks inside it belong to the way forward.
class Sequence : public Tween {
public:
    Sequence();

    Sequence& Append(const Tween& tween);  // after everything so far
    Sequence& Join(const Tween& tween);    // together with the one last appended
    Sequence& Insert(float at, const Tween& tween);
    Sequence& Interval(float seconds);
    Sequence& Callback(std::function<void()> callback);  // after everything so far
    Sequence& InsertCallback(float at, std::function<void()> callback);
};
