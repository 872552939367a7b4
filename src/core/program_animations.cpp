#include "core/program_animations.h"

#include "core/options/options_script.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"

namespace {

constexpr float Rounding = 1e-5f;  // added-up frames never miss the end by a hair

// `get` and `set` are only asked while the target lives.
template <class Target, class T>
Routine Animate(Ref<Target> target, std::function<T(Target&)> get, std::function<void(Target&, const T&)> set, T from,
                T to, float time, ProgramAnimationsManager::End functionEnd) {
    if (!target) co_return;
    set(*target, from);
    for (float remaining = time; remaining > Rounding;) {
        if (!target) co_return;
        const float delta = Clock::Get().Delta();
        set(*target, get(*target) + (to - from) * (delta / time));
        remaining -= delta;
        co_await NextFrame();
    }
    if (!target) co_return;
    set(*target, to);
    if (functionEnd) functionEnd();
}

Routine Wait(float time, ProgramAnimationsManager::End functionEnd) {
    for (float remaining = time; remaining > Rounding;) {
        remaining -= Clock::Get().Delta();
        co_await NextFrame();
    }
    if (functionEnd) functionEnd();
}

}  // namespace

// One is always there, whichever scene play begins in.
ProgramAnimationsManager& ProgramAnimationsManager::Host() {
    if (!Instance) World::Get().Create("ProgramAnimationsManager").AddComponent<ProgramAnimationsManager>();
    return *Instance;
}

void ProgramAnimationsManager::OnStarted() {
    OptionsScript::OnGoToMainMenu.Add(this, &ProgramAnimationsManager::StopAllRoutines);
}

void ProgramAnimationsManager::StartTimer(float time, End functionEnd) {
    Host().StartRoutine(Wait(time, std::move(functionEnd)));
}

// ---- colours

void ProgramAnimationsManager::AnimateSpriteAlpha(const Ref<Tintable>& target, float from, float to, float time,
                                                  End functionEnd) {
    if (!target) return;
    const auto color = std::make_shared<Color>(target->GetColor());
    Host().StartRoutine(Animate<Tintable, float>(
        target, [color](Tintable&) { return color->a; },
        [color](Tintable& t, float alpha) {
            color->a = alpha;
            t.SetColor(*color);
        },
        from, to, time, std::move(functionEnd)));
}

void ProgramAnimationsManager::AnimateImageAlpha(const Ref<Tintable>& image, float from, float to, float time,
                                                 End functionEnd) {
    AnimateSpriteAlpha(image, from, to, time, std::move(functionEnd));
}

void ProgramAnimationsManager::AnimateTextAlpha(const Ref<Tintable>& text, float from, float to, float time,
                                                End functionEnd) {
    AnimateSpriteAlpha(text, from, to, time, std::move(functionEnd));
}

void ProgramAnimationsManager::AnimateGameObjectAlpha(SceneObject& object, float from, float to, float time,
                                                      End functionEnd) {
    for (Tintable* shown : object.GetAllInChildren<Tintable>())
        if (!dynamic_cast<CanvasGroup*>(shown)) AnimateSpriteAlpha(shown, from, to, time);
    StartTimer(time, std::move(functionEnd));
}

void ProgramAnimationsManager::AnimateCanvasGroupAlpha(const Ref<Tintable>& group, float from, float to, float time,
                                                       End functionEnd) {
    Host().StartRoutine(Animate<Tintable, float>(
        group, [](Tintable& t) { return t.GetColor().a; },
        [](Tintable& t, float alpha) { t.SetColor(t.GetColor().WithAlpha(alpha)); }, from, to, time,
        std::move(functionEnd)));
}

// ---- places

void ProgramAnimationsManager::AnimateLocalPosition(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to,
                                                    float time, End functionEnd) {
    Host().StartRoutine(Animate<SceneObject, Vec3>(object, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition,
                                                   from, to, time, std::move(functionEnd)));
}

void ProgramAnimationsManager::AnimatePosition(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to,
                                               float time, End functionEnd) {
    Host().StartRoutine(Animate<SceneObject, Vec3>(object, &SceneObject::Position, &SceneObject::SetPosition, from, to,
                                                   time, std::move(functionEnd)));
}

void ProgramAnimationsManager::AnimateAnchorPosition(const Ref<UiRect>& rect, const Vec3& from, const Vec3& to,
                                                     float time, End functionEnd) {
    const auto get = [](UiRect& r) { return Vec3(r.AnchoredPosition(), r.Object().LocalPosition().z); };
    const auto set = [](UiRect& r, const Vec3& position) {
        r.SetAnchoredPosition(position);
        r.Object().SetLocalPosition({r.Object().LocalPosition(), position.z});
    };
    Host().StartRoutine(Animate<UiRect, Vec3>(rect, get, set, from, to, time, std::move(functionEnd)));
}

void ProgramAnimationsManager::AnimateLocalScale(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to,
                                                 float time, End functionEnd) {
    Host().StartRoutine(Animate<SceneObject, Vec3>(object, &SceneObject::LocalScale, &SceneObject::SetLocalScale, from,
                                                   to, time, std::move(functionEnd)));
}

void ProgramAnimationsManager::AnimateLocalRotation(const Ref<SceneObject>& object, const Vec3& from, const Vec3& to,
                                                    float time, End functionEnd) {
    if (from.x != to.x || from.y != to.y)
        Report::Warning("AnimateLocalRotation turns things about z only" + (object ? ": " + object->Path() : ""));
    const auto set = [](SceneObject& o, float angle) { o.SetLocalAngle(angle); };
    Host().StartRoutine(
        Animate<SceneObject, float>(object, &SceneObject::LocalAngle, set, from.z, to.z, time, std::move(functionEnd)));
}

REGISTER_COMPONENT(ProgramAnimationsManager);
