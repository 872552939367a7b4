#include "kits/lead.h"

#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"
#include "kits/places.h"

namespace {

// A finger that touches neither the thing nor something else that wants to be pressed.
bool LeadsOn(const SceneObject& thing) {
    const float ownReach = 40 * BoardScaleOf(thing);
    const Vec2 place = Input::Get().Position();
    if (!Input::Get().IsTouch() || (place - thing.Position()).Length() < ownReach) return false;
    const SceneObject* hit = Pointer::Get().HitAt(place);
    return !hit || !(hit->GetInParents<IPointerDown>() || hit->GetInParents<IPointerClick>());
}

}  // namespace

Routine Lead(const SceneObject& thing, std::function<void()> onFollow, std::function<void()> onLetGo, DRAGTYPE type) {
    constexpr float Tremble = 10;
    const Input& input = Input::Get();
    const Vec2 start = input.Position();
    bool isOnlyPressed = type == DRAGTYPE::REALDRAG;
    const DragDropHelpMethods::Callback follow = [&](DRAGTYPE) {
        isOnlyPressed &= (input.Position() - start).Length() < Tremble;
        onFollow();
    };
    co_await DragDropHelpMethods::DragCoroutine(follow, nullptr, type);
    if (isOnlyPressed && !input.IsHeld()) {
        do {
            onFollow();
            co_await NextFrame();
        } while (!input.WasPressed() || LeadsOn(thing));
    }
    onLetGo();
}
