#include "interface/on_popup_click_event.h"

#include "core/localization.h"
#include "core/program_animations.h"
#include "core/sound/audio_system.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"

namespace {

constexpr Vec2 Margin{100, 60};
constexpr float RiseBy = 50;

void Write(const SceneObject& cloud, const std::string& words) {
    const SceneObject* child = cloud.FindChild("PopUpCloudText");
    auto* text = child ? child->Get<Text>() : nullptr;
    auto* rect = cloud.Get<UiRect>();
    if (!text || !rect) return;
    text->SetText(words);
    rect->SetSize(text->PreferredSize() + Margin);
}

// Comes for a tenth of the time and goes for another.
void LetRise(SceneObject& cloud, float seconds) {
    const Vec3 start = cloud.LocalPosition();
    ProgramAnimationsManager::AnimateLocalPosition(cloud, start, start + Vec3(0, RiseBy), seconds);
    const Ref<CanvasGroup> group = cloud.Get<CanvasGroup>();
    const auto destroy = [object = Ref(cloud)] {
        if (object) World::Get().Destroy(*object);
    };
    if (!group) return ProgramAnimationsManager::StartTimer(seconds, destroy);
    group->SetAlpha(0);
    const auto leave = [group, seconds, destroy] {
        if (group) ProgramAnimationsManager::AnimateCanvasGroupAlpha(group, 1, 0, seconds / 10, destroy);
    };
    ProgramAnimationsManager::AnimateCanvasGroupAlpha(
        group, 0, 1, seconds / 10, [seconds, leave] { ProgramAnimationsManager::StartTimer(seconds * 0.8f, leave); });
}

}  // namespace

void OnPopUpClickEvent::OnPointerDown(const PointerEvent&) {
    ShowPopUp(PopUpName, Object().Position(), PopUpOffsetPosition);
}

void OnPopUpClickEvent::ShowPopUp(const std::string& popUpName, const Vec3& objectPosition, Vec2 popUpOffsetPosition) {
    if (!PopUpCloudPrefab) return;
    SceneObject& cloud = Instantiate(*PopUpCloudPrefab, Object().Parent(), objectPosition + Vec3(popUpOffsetPosition));
    cloud.SetActive(true);  // its pattern may lie in the place, unseen
    const auto* below = Object().GetInParents<Canvas>();
    if (auto* canvas = cloud.Get<Canvas>(); canvas && below) {
        canvas->SetOverridesSorting(true);
        canvas->SetSortingOrder(below->SortingOrder() + 1);
    }
    Write(cloud, LocalizationController::GetLocalizedString("PopUp", "str_popup_" + popUpName));
    LetRise(cloud, PopUpTime);
    if (Sound && AudioSystem::Instance) AudioSystem::Instance->PlayEffectSound(Sound);
}

REGISTER_COMPONENT(OnPopUpClickEvent);
