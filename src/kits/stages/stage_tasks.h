#pragma once

#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/content/strings.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "kits/places.h"
#include "kits/stages/stage_task.h"
#include "scenes/actions/action_step.h"

#include <optional>

class SkeletonAnimator;

// What has changed something for good, which is taken back if it is to happen again.
struct IUndoneTask {
    virtual void Undo() = 0;

protected:
    ~IUndoneTask() = default;
};

// Fades a group in or out.
class MgStageTaskFade final : public AMgStageTask, public IUndoneTask {
    BOOST_DESCRIBE_CLASS(MgStageTaskFade, (AMgStageTask), (), (), (_canvasGroup, _isVisible, _duration))

public:
    void Init() override { Show(!_isVisible); }
    void Execute(Callback onComplete) override;
    void Load() override { Show(_isVisible); }
    void Kill() override;
    void Undo() override;
    void LeavePressesUntilThen();  // what it brings into view may lie over the board

private:
    struct Look {
        float alpha;
        bool blocksRaycasts;
    };
    void Remember(bool isVisible);
    void Show(bool isVisible);

    Ref<CanvasGroup> _canvasGroup;
    bool _isVisible = false;
    float _duration = 0.5f;
    Tween _tween;
    InputLock::Token _inputLock;
    std::optional<Look> _before;
};

// Moves an object to another one's place.
class MgStageTaskMoveTransform final : public AMgStageTask, public IUndoneTask {
    BOOST_DESCRIBE_CLASS(MgStageTaskMoveTransform, (AMgStageTask), (), (),
                         (_object, _target, _needParentToTarget, _duration))

public:
    void Execute(Callback onComplete) override;
    void Load() override;
    void Kill() override { _tween.Kill(); }
    void Undo() override;

private:
    bool Prepare();

    Ref<SceneObject> _object, _target;
    bool _needParentToTarget = false;
    float _duration = 0.5f;
    Tween _tween;
    std::optional<Home> _home;
    int _order = 0;  // among its neighbours there
};

class MgStageTaskSetActive final : public AMgStageTask, public IUndoneTask {
    BOOST_DESCRIBE_CLASS(MgStageTaskSetActive, (AMgStageTask), (), (), (_target, _isActive))

public:
    void Init() override { Switch(!_isActive); }
    void Execute(Callback onComplete) override;
    void Load() override { Switch(_isActive); }
    void Undo() override;

private:
    void Switch(bool isActive);

    Ref<SceneObject> _target;
    bool _isActive = false;
    std::optional<bool> _before;
};

// Runs action steps.
class MgStageTaskSteps final : public AMgStageTask, public IUndoneTask {
    BOOST_DESCRIBE_CLASS(MgStageTaskSteps, (AMgStageTask), (), (), (_steps, _needLock))

public:
    void Execute(Callback onComplete) override;
    void Load() override;
    void Undo() override { _steps.Undo(); }

private:
    StepList _steps;
    bool _needLock = true;
};

void UndoTasks(const MgStageTasks& tasks);      // what they have changed in play, if all begins again
void UndoTaskSteps(const MgStageTasks& tasks);  // or only by steps: the rest is what a loss looks like

// Lets a group catch the pointer, or lets that through.
class MgStageTaskCanvasGroupInput final : public AMgStageTask, public IUndoneTask {
    BOOST_DESCRIBE_CLASS(MgStageTaskCanvasGroupInput, (AMgStageTask), (), (), (_target, _isEnabled))

public:
    void Init() override { Switch(!_isEnabled); }
    void Execute(Callback onComplete) override;
    void Load() override { Switch(_isEnabled); }
    void Undo() override;

private:
    void Switch(bool isEnabled);

    Ref<CanvasGroup> _target;
    bool _isEnabled = false;
    std::optional<bool> _before;
};

struct CharacterLine {
    Asset<AudioClip> Voice;
    LocalizedString SpeechText;
    std::string AnimationName;  // of the lips; empty: they stay closed
    bool AutoPlayNext = true;   // else it waits for the player

    bool IsLipsync() const { return !AnimationName.empty(); }
};
BOOST_DESCRIBE_STRUCT(CharacterLine, (), (Voice, SpeechText, AnimationName, AutoPlayNext))

// A character says some lines. Each click ends one of them.
class MgStageTaskCharacterDialogue final : public AMgStageTask {
    BOOST_DESCRIBE_CLASS(MgStageTaskCharacterDialogue, (AMgStageTask), (), (),
                         (_skeleton, _staticAnimationName, _dialogueLines))

public:
    void Execute(Callback onComplete) override;
    void Load() override {}
    void Kill() override;

private:
    Routine Speak(Callback onComplete);
    float Begin(const CharacterLine& line);

    Ref<SkeletonAnimator> _skeleton;
    std::string _staticAnimationName;
    List<CharacterLine> _dialogueLines;

    RoutineHandle _coroutine;
    Asset<AudioClip> _lastPlayedVoice;
};
