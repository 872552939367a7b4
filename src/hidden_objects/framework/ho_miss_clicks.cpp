#include "hidden_objects/framework/ho_miss_clicks.h"

#include "core/editions.h"
#include "core/helpers.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/animator.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "hidden_objects/classic/ho_controller.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/universal/events/click_event.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "interface/obel_get_money_manager.h"
#include "kits/pictures.h"

#include <array>
#include <cmath>

namespace {

constexpr float DisableTime = 0.5f;
constexpr double SecondPressTime = 0.6;
constexpr float SecondPressRadius = 45;

struct MissclickEffect {
    Ref<SceneObject> object;
    RoutineHandle disabling;
};
std::array<MissclickEffect, 3> s_pool;
std::size_t s_next = 0;

struct Hit {
    Vec2 place;
    double time = -1;
};
Hit s_lastHit;

// A finger is wider than many a thing: what lies just beside its middle is meant, too.
SceneObject* FindUnderFinger(Vec2 middle) {
    SceneObject* other = nullptr;  // that takes no press, but isn't beside it either
    for (const float radius : {15.0f, 30.0f})
        for (int i = 0; i < 12; ++i) {
            const float angle = static_cast<float>(i) * Pi / 6;
            SceneObject* hit = Pointer::Get().HitAt(middle + Vec2{std::cos(angle), std::sin(angle)} * radius);
            if (!hit) continue;
            const auto* thing = hit->Get<OnHOSpriteFoundClickEvent>();
            if (hit->Get<UniversalHOStageClassicEventClickObject>() || (thing && thing->IsClickAvailable())) return hit;
            if (thing) other = hit;
        }
    return other;
}

SceneObject* FindMeant(const PointerEvent& event) {
    return Input::Get().IsTouch() ? FindUnderFinger(event.position) : nullptr;
}

// Of a search that is paid, unless the press was meant for a line that is up.
void CountForCoins() {
    const auto* scene = dynamic_cast<const HOController*>(HOManager::CurrentHO());
    if (scene && !HOMissClickManager::IsTextUp()) ObelGetMoneyManager::IncreaseHOMissClickCount(scene->HOName());
}

// Where a search has this, only presses on it count when the search is paid.
class HOMissClicksZone final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(HOMissClicksZone, (Component), (), (), ())

public:
    void OnPointerDown(const PointerEvent& event) override {
        if (!FindMeant(event) && !HOMissClickManager::IsSecondPress()) CountForCoins();
        if (!Object().Get<HOMissClickArea>()) HOMissClickManager::OnPressBeside(event);
    }
};

REGISTER_COMPONENT(HOMissClicksZone);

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
    s_lastHit = {};
    for (MissclickEffect& effect : s_pool) {
        effect = {};
        if (!HOManager::Instance || !HOManager::Instance->MissclickPrefab) continue;
        effect.object = Instantiate(*HOManager::Instance->MissclickPrefab, &HOManager::Instance->Object());
        LeavePresses(*effect.object);  // the next press is meant for what lies below
        effect.object->SetActive(false);
    }
}

void HOMissClickManager::OnHit() { s_lastHit = {Vec2(Helpers::GetMouseWorldPositionZeroZ()), Clock::Get().Now()}; }

bool HOMissClickManager::IsSecondPress() {
    return s_lastHit.time >= 0 && Clock::Get().Now() - s_lastHit.time < SecondPressTime &&
           (Vec2(Helpers::GetMouseWorldPositionZeroZ()) - s_lastHit.place).Length() < SecondPressRadius;
}

bool HOMissClickManager::IsTextUp() { return InterfaceController::Bbt() && InterfaceController::Bbt()->IsShown(); }

void HOMissClickManager::OnHOMissClick() {
    const HOControllerBase* scene = HOManager::CurrentHO();
    if (!scene || !scene->IsWholeScene() || IsSecondPress()) return;
    const std::string key = scene->HOName() + "_missclicked";
    const bool counts = EditionManager::CurrentEdition() != EditionType::StandardEdition && !IsTextUp();
    if (counts && !SaverAdapter::GetBool(key)) SaverAdapter::SetBool(key, true);
    if (World::Get().FindAll<HOMissClicksZone>().empty()) CountForCoins();
    ShowMiss();
}

void HOMissClickManager::OnPressBeside(const PointerEvent& event) {
    if (SceneObject* meant = FindMeant(event)) {
        Pointer::Send(*meant, &IPointerDown::OnPointerDown, event);
        return;
    }
    if (!IsTextUp()) OnHOMissClick();
}

REGISTER_COMPONENT(HOMissClickArea);
