#include "core/camera_controller.h"
#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/base/list.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/objects/scene_object.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "scenes/actions/change_static_animation_helper.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/pointer_input.h"
#include "scenes/actions/step_executors.h"
#include "scenes/map/map_manager.h"
#include "scenes/panel_back_button.h"
#include "scenes/waiting_press.h"
#include "scenes/zz_controller.h"

// The steps that change the place itself: its objects, their animations, time and what is saved.

namespace {

bool HasObject(const ActionStep& step) { return bool(step.Obj); }

// The outro may be missing: the story's second part takes its place.
bool HasScene(const ActionStep& step) { return Scenes::Exists(step.String1) || step.String1 == SceneKind::Outro; }

PutsBack WhetherItIsPressed(const SceneObject& thing) {
    return [isPressed = SetInputStepMethods::IsInputOn(thing)](SceneObject& thing) {
        SetInputStepMethods::SetInput(thing, isPressed);
    };
}

// Whoever is called away before it begins finds themselves there next time. What is being said is heard out first.
Routine GoTo(std::string scene) {
    if (PlayerInfo::Instance) PlayerInfo::Instance->SetCurrentScene(scene);
    const auto isNobodyTalking = [] { return !DialogueEvents::IsDialogueActive(); };
    co_await Until(isNobodyTalking);
    InterfaceController::GoToSceneRequest(scene);
}

const std::vector<InstantStep> InstantSteps = {
    {STEPTYPE::PUTONLOCATION, "StepPutOnLocationExecutor", HasObject, "provide an object to show",
     [](const ActionStep& step) { step.Obj->SetActive(true); }, &WhetherItIsThere},
    {STEPTYPE::REMOVEFROMLOCATION, "StepRemoveFromLocationExecutor", HasObject, "provide an object to hide",
     [](const ActionStep& step) { step.Obj->SetActive(false); }, &WhetherItIsThere},
    {STEPTYPE::SETINPUT, "StepSetInputExecutor", HasObject, "provide an object and set true or false",
     [](const ActionStep& step) { SetInputStepMethods::SetInput(*step.Obj, step.Bool); }, &WhetherItIsPressed},
    {STEPTYPE::BOUNDEVENT, "StepBoundEventExecutor", [](const ActionStep& step) { return !step.Event.IsEmpty(); },
     "provide a bound event", [](const ActionStep& step) { step.Event(); }},
    {STEPTYPE::SAVEACTION, "StepSaveActionExecutor",
     [](const ActionStep& step) { return !step.String1.empty() && !(step.Bool && step.String2.empty()); },
     "provide an event to save, and its location if it is another one",
     [](const ActionStep& step) {
         if (PlayerInfo::Instance) PlayerInfo::Instance->SetEventDone(step.String1, step.Bool ? step.String2 : "");
     }},
    {STEPTYPE::GOTOLOCATION, "StepGoToLocationExecutor", HasScene, "provide location name to go to",
     [](const ActionStep& step) { Executor::Host(GoTo(step.String1)); }},
};

// The map remembers it, and may have changed it since.
class StepBlockLocationExecutor final : public LastingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress) override {
        if (step.String1.empty()) return Report::Warning("StepBlockLocationExecutor: provide location name to block");
        if (MapManager::Instance) MapManager::Instance->ChangeLocationBlockedStatus(step.String1, !step.Bool);
    }
    void Load(const ActionStep&) override {}
};

// ---- animations

// Switches an object on, and all above it that hide it, for as long as this lives.
class ShownForNow {
public:
    explicit ShownForNow(const Ref<SceneObject>& object) {
        for (SceneObject* shown = object.Get(); shown && !shown->IsActiveInHierarchy(); shown = shown->Parent()) {
            _former.emplace_back(shown, shown->IsActive());
            shown->SetActive(true);
        }
    }
    ShownForNow(ShownForNow&&) = default;
    ~ShownForNow() {
        for (const auto& [object, wasActive] : _former)
            if (object) object->SetActive(wasActive);
    }

private:
    List<std::pair<Ref<SceneObject>, bool>> _former;
};

// While a place plays something. Whoever presses on has seen enough: then it goes faster.
Routine LetPass(float seconds, Ref<Animator> animator = {}) {
    constexpr float Haste = 3, LongEnoughToSee = 0.5f, Rounding = 1e-5f;
    double end = Clock::Get().Now() + seconds - Rounding;
    const auto hasPassed = [&] {
        if (WaitingPress::HasWaited(LongEnoughToSee)) {
            const float ahead = (Haste - 1) * Clock::Get().Delta();
            end -= ahead;
            if (animator) animator->Advance(ahead);
        }
        return Clock::Get().Now() >= end;
    };
    co_await Until(hasPassed);
}

// A thing stands as authored if no clip has changed it yet. One that goes on for ever belongs to it.
PutsBack HowClipsLeftIt(const SceneObject& thing) {
    const auto* animator = thing.Get<Animator>();
    const auto clip = animator ? animator->FindClip(animator->State()) : nullptr;
    return [isAsAuthored = !clip || clip->isLooping](SceneObject& thing) {
        if (auto* animator = thing.Get<Animator>(); animator && isAsAuthored) animator->ResetToDefaults();
    };
}

// A figure that has come to its end by now is shown there.
PutsBack WhatItPlays(const SceneObject& figure) {
    const auto* skeleton = figure.Get<SkeletonAnimator>();
    return [played = skeleton ? skeleton->Current() : nullptr](SceneObject& figure) {
        const Ref<SkeletonAnimator> skeleton = figure.Get<SkeletonAnimator>();
        if (!skeleton) return;
        skeleton->Clear();
        if (played)
            SpineUtils::SampleAnimationAtStartEnd(skeleton, played->Name(), played->IsLooping());
        else
            skeleton->ShowSetupPose();
    };
}

class StepPlayAnimationExecutor final : public LastingStepExecutor {
    StepChange Changes() const override { return &HowClipsLeftIt; }

    void Execute(const ActionStep& step, StepInProgress progress) override {
        Animator* animator = FindAnimator(step);
        const auto clip = animator ? FindClip(*animator, step) : nullptr;
        if (!clip) return;
        progress.LockInput();
        ShownForNow shown(step.Obj);
        animator->SetEnabled(true);
        animator->Play(clip->name);
        Executor::Host(Wait(animator, clip->length, std::move(progress), std::move(shown)));
    }

    static Routine Wait(Ref<Animator> animator, float seconds, StepInProgress, ShownForNow) {
        co_await LetPass(seconds, animator);
    }

    void Load(const ActionStep& step) override {
        Animator* animator = FindAnimator(step);
        const auto clip = animator ? FindClip(*animator, step) : nullptr;
        if (!clip) return;
        if (!animator->IsActiveAndEnabled()) return clip->Sample(*step.Obj, clip->length);
        const float frame = Clock::Get().Delta();
        animator->PlayFrom(clip->name, std::max(0.999f, (clip->length - frame) / clip->length));
        animator->Advance(frame);
    }

    static Animator* FindAnimator(const ActionStep& step) {
        Animator* animator = step.Obj ? step.Obj->Get<Animator>() : nullptr;
        if (!animator || step.String1.empty())
            Report::Warning("StepPlayAnimationExecutor: provide an object with an animator, and a clip to play");
        return step.String1.empty() ? nullptr : animator;
    }

    static Asset<AnimationClip> FindClip(const Animator& animator, const ActionStep& step) {
        auto clip = animator.FindClip(step.String1);
        if (!clip) Report::Warning("Animation clip " + step.String1 + " not found!");
        return clip;
    }
};

class StepPlaySpineAnimationExecutor final : public LastingStepExecutor {
    StepChange Changes() const override { return &WhatItPlays; }

    void Execute(const ActionStep& step, StepInProgress progress) override {
        const auto entry = SpineUtils::TryPlayAnimation(FindSkeleton(step), step.String1, step.Bool, step.Obj.Get());
        if (!entry || step.Bool) return;
        progress.LockInput();
        SpineUtils::WaitAnimationComplete(entry, *Executor::Instance, step.Obj, [progress] { progress.End(); });
    }
    void Load(const ActionStep& step) override {
        SpineUtils::SampleAnimationAtStartEnd(FindSkeleton(step), step.String1, step.Bool, step.Obj.Get());
    }
    static Ref<SkeletonAnimator> FindSkeleton(const ActionStep& step) {
        return step.Obj ? step.Obj->Get<SkeletonAnimator>() : nullptr;
    }
};

class StepChangeStaticAnim final : public LastingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress) override { Load(step); }
    void Load(const ActionStep& step) override {
        if (auto* helper = FindHelper(step)) {
            const ShownForNow shown(step.Obj);
            helper->AddState(step.String1, step.Bool);
        }
    }
    void ResetStep(const ActionStep& step) override {
        if (auto* helper = FindHelper(step)) {
            const ShownForNow shown(step.Obj);
            helper->RemoveState(step.String1, step.Bool);
        }
    }

    static ChangeStaticAnimationHelper* FindHelper(const ActionStep& step) {
        auto* helper = step.Obj ? step.Obj->Get<ChangeStaticAnimationHelper>() : nullptr;
        const char* missing = step.String1.empty()                      ? "an animationName to play"
                              : !step.Obj || !step.Obj->Get<Animator>() ? "an object with animator to play"
                              : !helper ? "an object with ChangeStaticAnimationHelper to play"
                                        : nullptr;
        if (!missing) return helper;
        Report::Warning(std::string("StepChangeStaticAnim: provide ") + missing);
        return nullptr;
    }
};

// ---- time

class StepWaitForSecondsExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (!(step.Float1 > 0 && step.Float1 < 31))
            return Report::Warning("StepWaitForSecondsExecutor: time must be > 0 and < 31");
        if (step.Bool) progress.LockInput();
        Executor::Host(Wait(step.Float1, std::move(progress)));
    }
    static Routine Wait(float seconds, StepInProgress) { co_await LetPass(seconds); }
};

// ---- close-ups and the camera

class StepForceCloseZoneExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep&, StepInProgress progress) override {
        if (const auto zone = ZZController::OnTop()) Executor::Host(Close(zone, std::move(progress)));
    }

    // While it opens, a zone doesn't hear that it is to close.
    static Routine Close(Ref<ZoneControllerBase> zone, StepInProgress) {
        const auto isStill = [&zone] { return !zone || !zone->IsTransitioning(); };
        co_await Until(isStill);
        PanelBackButton::OnForestalled();
        if (zone) zone->CloseZone();
        co_await Until(isStill);
    }
};

class StepZoomCameraExecutor final : public PassingStepExecutor {
    static constexpr Vec3 BasePosition{0, 0, CameraController::DEFAULT_SIZE};  // the depth is the camera's size

    void Execute(const ActionStep& step, StepInProgress progress) override {
        Camera* camera = CameraController::Instance ? CameraController::Instance->GetCamera() : nullptr;
        if (!camera)
            return Report::Warning("Main Camera Missing: There is no camera in the scene or no camera is set as main.");
        const Vec3 view = step.PositionVector, place = camera->Object().Position();
        const bool isBack = view == BasePosition;
        const bool isLeavingBase = Vec3(place, camera->Size()) == BasePosition;
        if (AudioSystem::Instance && (isBack || isLeavingBase))
            AudioSystem::Instance->PlayEffectSound(isBack ? CommonSounds::zoom_out : CommonSounds::zoom_in);
        if (isBack || isLeavingBase) _leftBase = isBack ? 0 : step.Number;
        if (!isBack) BlockTutorials(true);

        progress.LockInput();
        Sequence sequence;
        sequence.Append(Tween::Zoom(camera, view.z, step.Float2).Ease(Ease::SineInOut))
            .Insert(0, Tween::Move(camera->Object(), {view.x, view.y, place.z}, step.Float1).Ease(Ease::SineInOut))
            .OnComplete([isBack, progress] {
                progress.End();
                if (isBack) BlockTutorials(false);
            });
    }

    void ResetStep(const ActionStep& step) override {
        if (step.Number != _leftBase) return;
        _leftBase = 0;
        if (CameraController::Instance) CameraController::Instance->ShowWhole();
        BlockTutorials(false);
    }

    static void BlockTutorials(bool areBlocked) {
        if (TutorialCanvas* tutorials = InterfaceController::Tutorials()) tutorials->BlockTutorials(areBlocked);
    }

    unsigned _leftBase = 0;  // the step since which not all is seen
};

void AddPlaceSteps(StepExecutors& executors) {
    Add(executors, InstantSteps);
    executors[STEPTYPE::BLOCKLOCATION] = std::make_unique<StepBlockLocationExecutor>();
    executors[STEPTYPE::PLAYANIMATION] = std::make_unique<StepPlayAnimationExecutor>();
    executors[STEPTYPE::PLAYSPINEANIMATION] = std::make_unique<StepPlaySpineAnimationExecutor>();
    executors[STEPTYPE::CHANGESTATICANIM] = std::make_unique<StepChangeStaticAnim>();
    executors[STEPTYPE::WAITFORSECONDS] = std::make_unique<StepWaitForSecondsExecutor>();
    executors[STEPTYPE::FORCECLOSEZONE] = std::make_unique<StepForceCloseZoneExecutor>();
    executors[STEPTYPE::ZOOMCAMERA] = std::make_unique<StepZoomCameraExecutor>();
}

const StepKinds PlaceSteps(&AddPlaceSteps);

}  // namespace
