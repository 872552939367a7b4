#include "hidden_objects/framework/ho_miss_clicks.h"

#include "core/editions.h"
#include "core/helpers.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/animator.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"

#include <array>

namespace {

constexpr float DisableTime = 0.5f;

struct MissclickEffect {
    Ref<SceneObject> object;
    RoutineHandle disabling;
};
std::array<MissclickEffect, 3> s_pool;
std::size_t s_next = 0;

bool IsBubbleShown() { return InterfaceController::Bbt() && InterfaceController::Bbt()->IsShown(); }

Routine DisableByTime(Ref<SceneObject> effect) {
    co_await Seconds(DisableTime);
    if (effect) effect->SetActive(false);
}

void ShowMiss() {
    MissclickEffect& effect = s_pool[s_next];
    s_next = (s_next + 1) % s_pool.size();
    if (!effect.object) return;
    effect.disabling.Stop();
    effect.object->SetActive(true);
    effect.object->SetPosition(Helpers::GetMouseWorldPositionZeroZ());
    if (auto* animator = effect.object->GetInChildren<Animator>()) animator->Play("missclick_anim");
    effect.disabling = HOManager::Instance->StartRoutine(DisableByTime(effect.object));
}

}  // namespace

void HOMissClickManager::Init() {
    s_next = 0;
    for (MissclickEffect& effect : s_pool) {
        effect = {};
        if (!HOManager::Instance || !HOManager::Instance->MissclickPrefab) continue;
        effect.object = Instantiate(*HOManager::Instance->MissclickPrefab, &HOManager::Instance->Object());
        effect.object->SetActive(false);
    }
}

void HOMissClickManager::OnHOMissClick() {
    const HOControllerBase* scene = HOManager::CurrentHO();
    if (!scene || !scene->IsWholeScene()) return;
    const std::string key = scene->HOName() + "_missclicked";
    const bool counts = EditionManager::CurrentEdition() != EditionType::StandardEdition && !IsBubbleShown();
    if (counts && !SaverAdapter::GetBool(key)) SaverAdapter::SetBool(key, true);
    ShowMiss();
}

void HOMissClickArea::OnPointerDown(const PointerEvent&) {
    if (!IsBubbleShown()) HOMissClickManager::OnHOMissClick();
}

REGISTER_COMPONENT(HOMissClickArea);
