#include "inventory/item_flight.h"

#include "core/helpers.h"
#include "core/own_size.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/objects/world.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interface/interface_controller.h"
#include "interface/inventory_panel_controller.h"
#include "inventory/fly_animation_curve.h"
#include "inventory/icon_controller_base.h"
#include "inventory/inventory.h"
#include "scenes/notes/big_universal_note_controller.h"

#include <cmath>
#include <optional>

namespace {

constexpr float GrowSpeed = 4, VanishSpeed = 6;  // scale per second
constexpr float FlySpeed = 650, Swerve = 100;    // units per second, units
constexpr float FadeDistance = 100, FadeSpeed = 5, LeastAlpha = 0.2f;

// The bar stays out while something is on its way.
class OnItsWay {
public:
    OnItsWay() : _panel(InterfaceController::InventoryPanel()) {
        if (_panel) _panel->NotifyAboutAddingToInventory(true);
    }
    ~OnItsWay() {
        if (_panel) _panel->NotifyAboutAddingToInventory(false);
    }
    OnItsWay(const OnItsWay&) = delete;

private:
    Ref<InventoryPanelController> _panel;
};

// The flying picture goes with its flight, however that ends.
class FlyingCopy {
public:
    explicit FlyingCopy(SceneObject& copy) : object(copy) {}
    ~FlyingCopy() {
        if (object) World::Get().Destroy(*object);
    }
    FlyingCopy(const FlyingCopy&) = delete;

    const Ref<SceneObject> object;
};

void Grow(SceneObject& object, float by) {
    const Vec3 scale = object.LocalScale();
    object.SetLocalScale({scale.x + by, scale.y + by, scale.z});
}

// On its way out it can't be taken again, and goes whatever else changes its size. Gone, it has that and its ears
// again, for whoever shows it once more. Several parts of one thing may be taken together.
Routine DownscaleObject(Ref<SceneObject> object) {
    const Vec3 whole = OwnSize(*object);
    auto* group = object->Get<CanvasGroup>();
    const bool hears = group && group->BlocksRaycasts();
    if (hears) group->SetBlocksRaycasts(false);
    for (Vec3 size = object->LocalScale(); object && object->IsActive() && (size.x > 0 || size.y > 0);) {
        const float step = VanishSpeed * Clock::Get().Delta();
        size = {size.x - step, size.y - step, size.z};
        object->SetLocalScale(size);
        co_await NextFrame();
    }
    if (!object) co_return;
    if (hears) group->SetBlocksRaycasts(true);
    if (auto* note = object->Get<BigUniversalNoteController>()) {
        note->HandleOperationsAfterClosing();
    } else {
        object->SetLocalScale(whole);
        object->SetActive(false);
    }
}

Routine UpscaleObject(Ref<SceneObject> object) {
    while (object && (object->LocalScale().x < 1 || object->LocalScale().y < 1)) {
        Grow(*object, GrowSpeed * Clock::Get().Delta());
        co_await NextFrame();
    }
    if (object) object->SetLocalScale({1, 1, 1});
}

// An icon that is scrolled out of the bar is reached through the button on its side.
Vec2 GetFlyDestination(const SceneObject& icon) {
    const Inventory* inventory = Inventory::Instance.Get();
    const SceneObject* left = inventory ? inventory->LeftButton() : nullptr;
    const SceneObject* right = inventory ? inventory->RightButton() : nullptr;
    const Vec2 place = icon.Position();
    if (right && place.x > right->Position().x) return right->Position();
    if (left && place.x < left->Position().x) return left->Position();
    return place;
}

// The icon lies in its slot from the first, unseen: a quick hand can take it before its picture has come.
class UnseenMeanwhile {
public:
    explicit UnseenMeanwhile(const Ref<SceneObject>& icon) : _icon(icon) {
        SceneObject* slot = icon ? icon->Need<IconControllerBase>().Slot() : nullptr;
        if (!slot || slot->LocalScale().x > 0) return;  // another part of it has come before
        _slot = slot;
        slot->SetLocalScale({1, 1, 1});
        slot->Need<CanvasGroup>().SetAlpha(0);
    }
    ~UnseenMeanwhile() {
        if (!_slot || IsTaken()) return;
        _slot->SetLocalScale({0, 0, 1});
        _slot->Need<CanvasGroup>().SetAlpha(1);
    }
    UnseenMeanwhile(const UnseenMeanwhile&) = delete;

    bool IsTaken() const {  // or used already
        const bool isInBar = _icon && Inventory::Instance->FindObjectInInventory(_icon->Name()) == _icon;
        return _slot && (!isInBar || _slot->Need<CanvasGroup>().Alpha() > 0);
    }

private:
    const Ref<SceneObject> _icon;
    Ref<SceneObject> _slot;
};

Routine Fly(Ref<SceneObject> copy, Ref<SceneObject> icon, const UnseenMeanwhile& unseen) {
    if (!copy || !icon) co_return;
    const Vec2 start = copy->Position();
    const float duration = (Vec2(icon->Position()) - start).Length() / FlySpeed;
    const float side = start.x < icon->Position().x ? -1 : 1;
    Vec2 place = start, target = icon->Position();
    for (float elapsed = 0; copy && icon && !unseen.IsTaken();) {
        if (std::abs(place.x - target.x) < 1 && std::abs(place.y - target.y) < 1) {
            copy->SetPosition(icon->Position());
            co_return;
        }
        const float delta = Clock::Get().Delta();
        elapsed = std::min(elapsed + delta, duration);
        target = GetFlyDestination(*icon);
        place = Helpers::MoveTowards(place, target, FlySpeed * delta);

        const auto* curve = copy->Get<FlyAnimationCurve>();
        const float swerve = curve && duration > 0 ? curve->SwerveAt(elapsed / duration) * Swerve * side : 0;
        copy->SetPosition({place.x + swerve, place.y});
        auto* image = copy->Get<Image>();
        if (image && image->GetColor().a > LeastAlpha && (Vec2(copy->Position()) - target).Length() < FadeDistance) {
            image->SetColor(image->GetColor().WithAlpha(image->GetColor().a - FadeSpeed * delta));
            Grow(*copy, -FadeSpeed * delta);
        }
        co_await NextFrame();
    }
}

Asset<Sprite> PictureOf(const InventoryObjectData& item, int part) {
    if (const auto* simple = dynamic_cast<const DefaultInventoryObjectData*>(&item)) return simple->ItemSprite();
    const auto* complex = dynamic_cast<const DefaultComplexInventoryObjectData*>(&item);
    const auto* multi = dynamic_cast<const DefaultMultiInventoryObjectData*>(&item);
    const auto& icons = complex ? complex->Icons() : multi->Icons();
    const std::size_t index = complex ? 0 : part;
    return index < icons.size() ? icons[index] : nullptr;
}

}  // namespace

Routine FlyToInventory(Ref<SceneObject> taken, Asset<InventoryObjectData> item, Ref<SceneObject> icon, int part) {
    const OnItsWay onItsWay;
    const Vec2 start = taken->Position();
    std::optional<UnseenMeanwhile> unseen(std::in_place, icon);
    co_await DownscaleObject(taken);

    const SceneObject* pattern = Inventory::Instance ? Inventory::Instance->FlyingObjectPrefab() : nullptr;
    if (pattern && !unseen->IsTaken()) {
        InventoryPanelController* panel = InterfaceController::InventoryPanel();
        const FlyingCopy copy(Instantiate(*pattern, panel ? &panel->Object() : nullptr));
        copy.object->SetPosition(start);
        if (auto* image = copy.object->Get<Image>()) image->SetSprite(PictureOf(*item, part));
        co_await UpscaleObject(copy.object);
        co_await Fly(copy.object, icon, *unseen);
    }
    unseen.reset();
    if (icon) co_await UpscaleObject(icon->Need<IconControllerBase>().Slot());  // the icon may be in the player's hand
}
