#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/objects/world.h"
#include "engine/ui/canvas_group.h"

#include <algorithm>
#include <cmath>
#include <vector>

// Things that come flying, one after another: copies of templates, which lie switched off in the scene. What ends the
// flight of one calls Remove.
//
//     for (;;) {
//         Fall(_toys.Send(*_templates[Random::Get().Range(0, count)], Object(), place));
//         co_await Seconds(_delay);
//     }
//
// Begin with Clear: when a close-up is shut, whatever was in the air stops there.
template <std::derived_from<Component> T>
class Spawner {
public:
    T& Send(const T& model, SceneObject& parent, Vec2 from) {
        T& thing = Instantiate(model, &parent);
        thing.Object().SetPosition(from);
        thing.Object().SetActive(true);
        _things.push_back(thing);
        return thing;
    }
    void Remove(T& thing) {
        Forget(thing);
        World::Get().Destroy(thing.Object());
    }
    void FadeOut(T& thing, float seconds) {  // where it is now
        SceneObject& object = thing.Object();
        Forget(thing);
        Tween::KillAllOf(object);
        Tween::Fade(&CanvasGroup::Of(object), 0, seconds).OnComplete([gone = Ref<SceneObject>(object)] {
            World::Get().Destroy(*gone);
        });
    }
    void Clear() {
        for (const auto& thing : InTheAir()) Remove(*thing);
    }
    std::vector<Ref<T>> InTheAir() const { return _things; }  // the oldest first; a copy, so any of them may go

private:
    void Forget(const T& thing) {
        std::erase_if(_things, [&](const Ref<T>& other) { return !other || other.Get() == &thing; });
    }

    List<Ref<T>> _things;
};

// Somewhere on a circle round {0, 0}.
inline Vec2 OnRing(float radius) {
    const float angle = Random::Get().Range(0.0f, 2 * Pi);
    return Vec2{std::cos(angle), std::sin(angle)} * radius;
}
