#include "hints/hint_animation_controller.h"

#include "engine/animation/clip_player.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"

void HintAnimationController::SetLayer(int index) { Object().Need<Canvas>().SetSortingOrder(index); }

void HintAnimationController::OnStarted() {
    if (Object().Parent() && Object().Parent()->Name() == TargetName)
        StartRoutine(Play());
    else
        World::Get().Destroy(Object());  // it has been carried off to something else
}

Routine HintAnimationController::Play() {
    auto* player = vfxHint->Get<ClipPlayer>();
    vfxHint->SetActive(true);
    player->PlayClip("vfx_hint");
    co_await Until([&] { return !player->IsPlaying(); });
    vfxHint->SetActive(false);
    vfxHintEnd->SetActive(true);
    co_await Until([&] { return !vfxHintEnd || !vfxHintEnd->IsActive(); });
    OnAnimationEnd(*this);
}

REGISTER_COMPONENT(HintAnimationController);
