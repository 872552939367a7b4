#include "kits/pictures.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/interfaces.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/collider.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/graphic.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/base_drag_n_drop.h"
#include "scenes/actions/pointer_input.h"

#include <algorithm>

Ref<Tintable> OwnPicture(const SceneObject& object) {
    const auto* seen = object.Get<Drawable>();
    return dynamic_cast<Tintable*>(const_cast<Drawable*>(seen));
}

std::vector<Ref<Tintable>> PicturesIn(const SceneObject& object, Search search) {
    std::vector<Ref<Tintable>> pictures;
    for (Drawable* seen : object.GetAllInChildren<Drawable>(search))
        if (auto* picture = dynamic_cast<Tintable*>(seen)) pictures.emplace_back(picture);
    return pictures;
}

Vec2 SizeOf(const SceneObject& object) {
    if (const auto* rect = object.Get<UiRect>()) return rect->Size();
    return object.Need<SpriteRenderer>().LocalBounds().Size();
}

void Resize(SceneObject& object, Vec2 size) {
    if (auto* rect = object.Get<UiRect>())
        rect->SetSize(size);
    else
        object.Need<SpriteRenderer>().SetSize(size);
}

void TakePresses(SceneObject& object, bool isOn) {
    if (auto* picture = object.Get<Graphic>())
        picture->SetRaycastTarget(isOn);
    else
        SetInputStepMethods::SetInput(object, isOn);
}

void TakePressesBelow(SceneObject& object, bool isOn) {
    for (const Pictured* picture : object.GetAllInChildren<Pictured>(Search::WithInactive))
        TakePresses(ObjectWith(*picture), isOn);
}

static bool IsPressed(const Component* component) {
    return HasAny<IPointerDown, IPointerClick, IPointerDrag, DropZoneBase>(*component);
}

// What has a picture or an area of its own is pressed by that, and needs no light on it for it.
void LeavePresses(const SceneObject& seen) {
    const auto hasOwnArea = [](const SceneObject& object) {
        const auto* picture = object.Get<Graphic>();
        return picture ? picture->IsRaycastTarget() : object.Get<Collider2D>() != nullptr;
    };
    if (std::ranges::any_of(seen.GetAllInChildren<Component>(Search::WithInactive), IsPressed)) return;
    for (const SceneObject* object = seen.Parent(); object; object = object->Parent())
        if (std::ranges::any_of(object->Components(), IsPressed) && !hasOwnArea(*object)) return;
    for (Graphic* picture : seen.GetAllInChildren<Graphic>(Search::WithInactive)) picture->SetRaycastTarget(false);
    for (const Collider2D* area : seen.GetAllInChildren<Collider2D>(Search::WithInactive))
        CanvasGroup::Of(area->Object()).SetBlocksRaycasts(false);  // others may want to know what it touches
}

void ShowIfSet(const Ref<SceneObject>& object, const Ref<CanvasGroup>& group, bool isVisible, float seconds) {
    if (object && isVisible) LeavePresses(*object);
    if (group) {
        LeavePresses(group->Object());
        Tween::KillAllOf(group);  // it may still be on its way
    }
    if (object && (isVisible || !group)) object->SetActive(isVisible);
    if (!group) return;
    if (isVisible) group->Object().SetActive(true);
    Tween fade = Tween::Fade(group, isVisible ? 1 : 0, seconds);
    if (object && !isVisible) fade.OnComplete([object] { object->SetActive(false); });
}

Tween FillTo(const Ref<Fillable>& picture, float amount, float seconds) {
    if (picture) LeavePresses(ObjectWith(*picture));
    if (picture && amount > 0) Appear(ObjectWith(*picture));
    return Tween::Value(picture, &Fillable::FillAmount, &Fillable::SetFillAmount, amount, seconds);
}

// A button may consist of its lights alone.
static bool IsAllThatIsPressed(const SceneObject& light) {
    const SceneObject* button = light.Parent();
    while (button && std::ranges::none_of(button->Components(), IsPressed)) button = button->Parent();
    const auto takesPresses = [&](const Component* area) {
        for (const SceneObject* part = &area->Object(); part != button; part = part->Parent()) {
            const auto* group = part->Get<CanvasGroup>();
            if (part == &light || !part->IsActive() || (group && !group->BlocksRaycasts())) return false;
        }
        return area->IsEnabled();
    };
    const auto isPressed = [&](const Graphic* area) { return area->IsRaycastTarget() && takesPresses(area); };
    return button && std::ranges::none_of(button->GetAllInChildren<Graphic>(Search::WithInactive), isPressed) &&
           std::ranges::none_of(button->GetAllInChildren<Collider2D>(Search::WithInactive), takesPresses);
}

Tween FadeLight(const Ref<Tintable>& light, bool isLit, float seconds) {
    if (light && !IsAllThatIsPressed(ObjectWith(*light))) SetInputStepMethods::SetInput(ObjectWith(*light), false);
    return Tween::Fade(light, isLit ? 1 : 0, seconds);
}

CanvasGroup& LookOfMark(SceneObject& mark) {
    if (auto* group = mark.Get<CanvasGroup>()) return *group;
    auto* picture = mark.Get<Tintable>();
    if (picture && picture->GetColor().a == 0 && mark.Children().empty())  // else it may only carry what is seen
        picture->SetColor(picture->GetColor().WithAlpha(1));
    return mark.AddComponent<CanvasGroup>();
}

void LetPressesThrough(const Ref<Tintable>& cover) {
    if (!cover) return;
    SceneObject& object = ObjectWith(*cover);
    SetInputStepMethods::SetInput(object, false);
    auto* group = object.Get<CanvasGroup>();
    const bool isFadedOut = group && cover != group && group->Alpha() == 0;
    if (object.IsActive() && !isFadedOut) return;
    cover->SetColor(cover->GetColor().WithAlpha(0));
    if (isFadedOut) group->SetAlpha(1);
    object.SetActive(true);
}

void Conceal(const Ref<Tintable>& cover) {
    LetPressesThrough(cover);
    Tween::Fade(cover, 0, 0);
}
