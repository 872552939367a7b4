#include "core/program_animations.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/particle_system.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"

// How found things leave: each time a copy, made only of what can be seen.

namespace {

constexpr float VanishSeconds = 0.6f, TextSeconds = 2;
constexpr int TextOrder = 130, FlightOrder = 122;

void MoveToDepth(SceneObject& object, float z) {
    const Vec3 place = object.Position();
    object.SetPosition({place.x, place.y, z});
}

SceneObject& CopyOf(SceneObject& thing) {
    SceneObject& copy = Instantiate(thing, thing.Parent(), Copied::OnlyLooks);
    copy.SetName(thing.Name() + " found");
    HOManager::SetInputGameObject(&copy, false);
    return copy;
}

void BringToFront(SceneObject& copy) {
    for (SpriteRenderer* sprite : copy.GetAllInChildren<SpriteRenderer>()) sprite->SetSortingOrder(FlightOrder);
    if (copy.GetInChildren<Image>() && !copy.Get<Canvas>()) copy.AddComponent<Canvas>();
    for (Canvas* canvas : copy.GetAllInChildren<Canvas>()) canvas->SetSortingOrder(FlightOrder);
}

}  // namespace

void HOManager::HideSpriteWithFx(SceneObject& spriteGO, Callback functionEnd) {
    const auto* sprite = spriteGO.Get<SpriteRenderer>();
    const auto* image = spriteGO.Get<Image>();
    if (sprite || image) {
        const float depth = sprite ? -50 : -4;
        SceneObject& copy = CopyOf(spriteGO);
        MoveToDepth(copy, depth);
        for (Tintable* part : copy.GetAllInChildren<Tintable>())
            ProgramAnimationsManager::AnimateSpriteAlpha(part, part->GetColor().a, 0, VanishSeconds);
        BurstInto(spriteGO, sprite ? sprite->GetSprite() : image->GetSprite(), depth - 1);
        ProgramAnimationsManager::StartTimer(VanishSeconds, [gone = Ref<SceneObject>(copy)] {
            if (gone) World::Get().Destroy(*gone);
        });
    }
    ProgramAnimationsManager::StartTimer(VanishSeconds, std::move(functionEnd));
}

void HOManager::BurstInto(const SceneObject& picture, const Asset<Sprite>& shape, float depth) {
    if (!Instance || !Instance->FindParticlePrefab) return;
    SceneObject& burst =
        Instantiate(*Instance->FindParticlePrefab, picture.Parent(), picture.Position(), picture.Angle());
    MoveToDepth(burst, depth);
    if (auto* particles = burst.GetInChildren<ParticleSystem>()) particles->SetShape(shape);
}

void HOManager::ShowTaskTextWithHide(const SceneObject& spriteGO, const std::string& text) {
    if (!Instance || !Instance->FindTextPrefab) return;
    SceneObject& copy = Instantiate(*Instance->FindTextPrefab, nullptr, spriteGO.Position());
    if (auto* canvas = copy.GetInChildren<Canvas>()) canvas->SetSortingOrder(TextOrder);
    const Vec3 place = copy.LocalPosition();
    ProgramAnimationsManager::AnimateLocalPosition(copy, place, place + Vec3{0, 100}, TextSeconds);
    if (auto* label = copy.GetInChildren<Text>()) {
        label->SetText(text);
        ProgramAnimationsManager::AnimateTextAlpha(*label, 1, 0, TextSeconds, [gone = Ref<SceneObject>(copy)] {
            if (gone) World::Get().Destroy(*gone);
        });
    }
}

void HOManager::HideFlightToPanel(SceneObject& spriteGO, const Vec3& targetPosition, Callback functionEnd) {
    SceneObject& copy = CopyOf(spriteGO);
    copy.SetParent(nullptr);
    Reveal(&copy);
    BringToFront(copy);

    const Ref<SceneObject> flying = copy;
    const Vec3 size = copy.LocalScale(), swollen = {size.x * 1.2f, size.y * 1.2f, 0.01f};
    const auto end = [flying, functionEnd = std::move(functionEnd)] {
        World::Get().Destroy(*flying);
        if (functionEnd) functionEnd();
    };
    const auto shrink = [flying, swollen, end] {
        ProgramAnimationsManager::AnimateLocalScale(flying, swollen, {0, 0, 0.01f}, 0.2f, end);
    };
    const auto fly = [flying, targetPosition, shrink] {
        ProgramAnimationsManager::AnimatePosition(flying, flying->Position(), targetPosition, 0.6f, shrink);
    };
    ProgramAnimationsManager::AnimateLocalScale(flying, {size.x, size.y, 0.01f}, swollen, 0.2f, fly);
}
