#include "core/player_info.h"
#include "engine/animation/animator.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "scenes/actions/change_static_animation_helper.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/pointer_input.h"
#include "scenes/actions/step_executors.h"

// The steps that change the place itself: its objects, their animations, time and what is saved.

namespace {

bool HasObject(const ActionStep& step) { return bool(step.Obj); }

const std::vector<InstantStep> InstantSteps = {
    {STEPTYPE::PUTONLOCATION, "StepPutOnLocationExecutor", HasObject, "provide an object to show",
     [](const ActionStep& step) { step.Obj->SetActive(true); },
     [](const ActionStep& step) { step.Obj->SetActive(false); }},
    {STEPTYPE::REMOVEFROMLOCATION, "StepRemoveFromLocationExecutor", HasObject, "provide an object to hide",
     [](const ActionStep& step) { step.Obj->SetActive(false); },
     [](const ActionStep& step) { step.Obj->SetActive(true); }},
    {STEPTYPE::SETINPUT, "StepSetInputExecutor", HasObject, "provide an object and set true or false",
     [](const ActionStep& step) { SetInputStepMethods::SetInput(*step.Obj, step.Bool); },
     [](const ActionStep& step) { SetInputStepMethods::SetInput(*step.Obj, !step.Bool); }},
    {STEPTYPE::BOUNDEVENT, "StepBoundEventExecutor", [](const ActionStep& step) { return !step.Event.IsEmpty(); },
     "provide a bound event", [](const ActionStep& step) { step.Event(); }},
    {STEPTYPE::SAVEACTION, "StepSaveActionExecutor",
     [](const ActionStep& step) { return !step.String1.empty() && !(step.Bool && step.String2.empty()); },
     "provide an event to save, and its location if it is another one",
     [](const ActionStep& step) {
         if (PlayerInfo::Instance) PlayerInfo::Instance->SetEventDone(step.String1, step.Bool ? step.String2 : "");
     }},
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
    std::vector<std::pair<Ref<SceneObject>, bool>> _former;
};

class StepPlayAnimationExecutor final : public IStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        Animator* animator = FindAnimator(step);
        const auto clip = animator ? FindClip(*animator, step) : nullptr;
        if (!clip) return;
        auto lock = InputLock::Get().Take(this);
        ShownForNow shown(step.Obj);
        animator->SetEnabled(true);
        animator->Play(clip->name);
        Executor::Host(Wait(clip->length, std::move(progress), std::move(lock), std::move(shown)));
    }

    static Routine Wait(float seconds, StepInProgress, InputLock::Token, ShownForNow) { co_await Seconds(seconds); }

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

class StepChangeStaticAnim final : public IStepExecutor {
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

class StepWaitForSecondsExecutor final : public IStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (!(step.Float1 > 0 && step.Float1 < 31))
            return Report::Warning("StepWaitForSecondsExecutor: time must be > 0 and < 31");
        auto lock = step.Bool ? InputLock::Get().Take(this) : InputLock::Token();
        Executor::Host(Wait(step.Float1, std::move(progress), std::move(lock)));
    }
    static Routine Wait(float seconds, StepInProgress, InputLock::Token) { co_await Seconds(seconds); }
};

}  // namespace

void AddPlaceSteps(StepExecutors& executors) {
    Add(executors, InstantSteps);
    executors[STEPTYPE::PLAYANIMATION] = std::make_unique<StepPlayAnimationExecutor>();
    executors[STEPTYPE::CHANGESTATICANIM] = std::make_unique<StepChangeStaticAnim>();
    executors[STEPTYPE::WAITFORSECONDS] = std::make_unique<StepWaitForSecondsExecutor>();
}
