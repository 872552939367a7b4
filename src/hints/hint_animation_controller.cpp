#include "hints/hint_animation_controller.h"

#include "engine/animation/animator.h"
#include "engine/animation/clip_player.h"
#include "engine/drawing/sorted_drawable.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"

void HintAnimationController::SetLayer(int index) {
    if (auto* canvas = Object().Get<Canvas>()) return canvas->SetSortingOrder(index);
    for (auto* picture : Object().GetAllInChildren<SortedDrawable>(Search::WithInactive))
        picture->SetSortingOrder(index);
}

void HintAnimationController::OnStarted() {
    if (Object().Parent() && Object().Parent()->Name() == TargetName)
        StartRoutine(Play());
    else
        World::Get().Destroy(Object());  // it has been carried off to something else
}

void HintAnimationController::OnUpdate() {
    const SceneObject& target = *Object().Parent();
    if (Input::Get().WasPressed() && Pointer::Get().IsHovered(target)) _pressedAt = Input::Get().Position();
    if (!_pressedAt) return;
    const SceneObject* present = Pointer::Get().HitAt(*_pressedAt);
    if (!present || !present->IsWithin(target)) OnAnimationEnd(*this);
}

Routine HintAnimationController::Play() {
    vfxHint->SetActive(true);
    if (auto* animator = vfxHint->Get<Animator>()) {
        animator->Play("vfx_hint");
        const auto clip = animator->FindClip("vfx_hint");
        co_await Seconds(clip ? clip->length : 0);
    } else if (auto* player = vfxHint->Get<ClipPlayer>()) {
        player->PlayClip("vfx_hint");
        co_await Until([&] { return !player->IsPlaying(); });
    }
    vfxHint->SetActive(false);
    vfxHintEnd->SetActive(true);
    co_await Until([&] { return !vfxHintEnd || !vfxHintEnd->IsActive(); });
    OnAnimationEnd(*this);
}

REGISTER_COMPONENT(HintAnimationController);
