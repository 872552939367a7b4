#pragma once

#include "engine/animation/tintable.h"
#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <functional>
#include <string>

struct Mesh;
class AudioClip;
class SpriteRenderer;

enum class RGBA { Red, Green, Blue, Alpha };

// Small things that many parts of the game do.
namespace Helpers {

Vec2 GetPointerPosition();  // on the screen, in pixels
Vec3 GetMouseWorldPosition();
inline Vec3 GetMouseWorldPositionZeroZ() { return GetMouseWorldPosition(); }  // the world is flat
inline Vec2 GetMouseWorldPosition2D() { return GetMouseWorldPosition(); }

// Never past the target, but away from it for a negative length.
Vec2 MoveTowards(Vec2 from, Vec2 to, float length);

inline bool Approximately(float a, float b, float epsilon) { return std::abs(a - b) < epsilon; }

std::string ToLower(std::string text);  // for names: only letters of the Latin alphabet

Color SetColor(Color color, RGBA channel, float value);
void SetColor(const Ref<Tintable>& target, RGBA channel, float value);

// What scenes authored in it, on another object.
Component& CopyComponent(const Component& source, SceneObject& destination);

void PlayRandomEffectSoundFromArray(const std::vector<Asset<AudioClip>>& sounds);

// In game time. Nothing happens if the owner is switched off before.
void DoAfterSeconds(Component& owner, std::function<void()> action, float time);
void DoOnEndOfFrame(Component& owner, std::function<void()> action);  // once it has been drawn

}  // namespace Helpers

namespace TransformExtensions {

void DestroyChildren(const SceneObject& object);  // at the end of the frame; until then they count

}  // namespace TransformExtensions

namespace MeshExtensions {

bool IsContainsPoint(const Mesh& mesh, Vec2 point);    // edges count
void DrawDebug(const Mesh& mesh, const Color& color);  // for one frame, where developers play

}  // namespace MeshExtensions

namespace SpriteRendererExtensions {

// Fades in from what it is, or fades out and is switched off behind that.
void SetVisibleAnim(SpriteRenderer& sprite, bool isVisible, float duration);

}  // namespace SpriteRendererExtensions

namespace CommonAnimations {

// Two pieces trade places and swell on the way. The caller adds what happens at the end.
Sequence GetSwapItemsSequence(SceneObject& itemA, SceneObject& itemB, float duration);

}  // namespace CommonAnimations
