#include "core/helpers.h"

#include "core/drag_drop_help_methods.h"
#include "core/log.h"
#include "core/sound/audio_system.h"
#include "core/waits.h"
#include "engine/base/random.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/reflection/named_types.h"

namespace Helpers {

namespace {

Routine CallAtEndOfFrame(std::function<void()> action) {
    co_await EndOfFrame();
    if (action) action();
}

}  // namespace

Vec2 GetPointerPosition() { return Input::Get().ScreenPosition(); }
Vec3 GetMouseWorldPosition() { return Input::Get().Position(); }

Vec2 MoveTowards(Vec2 from, Vec2 to, float length) {
    const float distance = (to - from).Length();
    return distance == 0 || length >= distance ? to : from + (to - from) * (length / distance);
}

std::string ToLower(std::string text) {
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    return text;
}

Color SetColor(Color color, RGBA channel, float value) {
    constexpr float Color::*Channels[] = {&Color::r, &Color::g, &Color::b, &Color::a};
    color.*Channels[static_cast<int>(channel)] = value;
    return color;
}

void SetColor(const Ref<Tintable>& target, RGBA channel, float value) {
    if (target) target->SetColor(SetColor(target->GetColor(), channel, value));
}

namespace {

struct NoTwins final : Twins {
    Mortal* TwinOf(Mortal* original) const override { return original; }
};

}  // namespace

Component& CopyComponent(const Component& source, SceneObject& destination) {
    const NamedType* type = NamedTypes::Components().Find(typeid(source));
    if (!type) throw std::invalid_argument(ReadableName(typeid(source)) + " can't be copied, as it isn't registered");
    std::unique_ptr<Component> copy(static_cast<Component*>(type->create()));
    type->info().Copy(dynamic_cast<void*>(copy.get()), dynamic_cast<const void*>(&source), NoTwins());
    return destination.AddComponent(std::move(copy));
}

void PlayRandomEffectSoundFromArray(const std::vector<Asset<AudioClip>>& sounds) {
    if (sounds.empty() || !AudioSystem::Instance) return;
    const Asset<AudioClip>& any = sounds[Random::Get().Range(0, static_cast<int>(sounds.size()))];
    if (any) AudioSystem::PlayEffectSound(any);
}

void DoAfterSeconds(Component& owner, std::function<void()> action, float time) {
    owner.StartRoutine(WaitForSecondsHelper::WaitRoutineWithCallback(time, std::move(action)));
}

void DoOnEndOfFrame(Component& owner, std::function<void()> action) {
    owner.StartRoutine(CallAtEndOfFrame(std::move(action)));
}

}  // namespace Helpers

void TransformExtensions::DestroyChildren(const SceneObject& object) {
    for (SceneObject* child : object.Children()) World::Get().Destroy(*child);
}

bool MeshExtensions::IsContainsPoint(const Mesh& mesh, Vec2 point) {
    const auto corner = [&mesh](std::size_t index) { return mesh.vertices[mesh.indices[index]].position; };
    for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3)
        if (Vector2Extensions::PointInTriangle2D(point, corner(i), corner(i + 1), corner(i + 2))) return true;
    return false;
}

void MeshExtensions::DrawDebug(const Mesh& mesh, const Color& color) {
    if (Log::Level() == Log::LogLevel::None) return;
    for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        auto& triangle = World::Get().Create("debug lines").AddComponent<LineRenderer>();
        triangle.SetPoints({mesh.vertices[mesh.indices[i]].position, mesh.vertices[mesh.indices[i + 1]].position,
                            mesh.vertices[mesh.indices[i + 2]].position});
        triangle.SetIsLoop(true);
        triangle.SetWidth(1);
        triangle.SetColor(color);
        Helpers::DoOnEndOfFrame(triangle, [&triangle] { World::Get().Destroy(triangle.Object()); });
    }
}

void SpriteRendererExtensions::SetVisibleAnim(SpriteRenderer& sprite, bool isVisible, float duration) {
    SceneObject& object = sprite.Object();
    if (isVisible) object.SetActive(true);
    Tween fade = Tween::Fade(sprite, isVisible ? 1 : 0, duration);
    if (!isVisible) fade.OnComplete([&object] { object.SetActive(false); });
}

Sequence CommonAnimations::GetSwapItemsSequence(SceneObject& itemA, SceneObject& itemB, float duration) {
    const Vec3 placeA = itemA.Position(), placeB = itemB.Position();
    const float half = duration / 2;
    Sequence swap;
    swap.Append(Tween::Move(itemA, placeB, duration)).Join(Tween::Move(itemB, placeA, duration));
    for (SceneObject* item : {&itemA, &itemB}) {
        const Vec3 size = item->LocalScale();  // on their way they may have another parent than at rest
        swap.Insert(0, Tween::Scale(item, size * 1.1f, half)).Insert(half, Tween::Scale(item, size, half));
    }
    swap.OnComplete([a = std::make_shared<OnTop>(itemA), b = std::make_shared<OnTop>(itemB)] {});
    return swap;
}
