#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/animation/tintable.h"
#include "engine/base/geometry.h"

#include <functional>

class UiRect;

// The game's plain animations and timers: even in speed, in game time, with the first step inside the
// call. `functionEnd` is called one frame after the last step, when the value has been set to exactly
// `to`; never for a target that is lost on the way. Whatever still runs when the player goes back to the
// main menu ends unheard.
class ProgramAnimationsManager final : public PersistentSingleton<ProgramAnimationsManager>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(ProgramAnimationsManager, (PersistentSingleton<ProgramAnimationsManager>), (), (), ())

public:
    using End = std::function<void()>;

    // The colour stays as it was at the start, whoever changes it meanwhile.
    static void AnimateSpriteAlpha(const Ref<Tintable>& sprite, float from, float to, float time, End functionEnd = {});
    static void AnimateImageAlpha(const Ref<Tintable>& image, float from, float to, float time, End functionEnd = {});
    static void AnimateTextAlpha(const Ref<Tintable>& text, float from, float to, float time, End functionEnd = {});
    static void AnimateGameObjectAlpha(SceneObject& object, float from, float to, float time, End functionEnd = {});

    // The steps come on top of what others do to the value.
    static void AnimateCanvasGroupAlpha(const Ref<Tintable>& group, float from, float to, float time,
                                        End functionEnd = {});
    static void AnimateLocalPosition(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to, float time,
                                     End functionEnd = {});
    static void AnimatePosition(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to, float time,
                                End functionEnd = {});
    static void AnimateAnchorPosition(const Ref<UiRect>& rect, const Vec3& from, const Vec3& to, float time,
                                      End functionEnd = {});
    static void AnimateLocalScale(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to, float time,
                                  End functionEnd = {});
    static void AnimateLocalRotation(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to, float time,
                                     End functionEnd = {});  // degrees; only those about z count in a flat world

    static void StartTimer(float time, End functionEnd);  // 0: calls before it returns

protected:
    void OnStarted() override;

private:
    static ProgramAnimationsManager& Host();
};
