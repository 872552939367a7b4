#include "story/cutscene_tasks.h"

#include "core/camera_controller.h"
#include "core/spine_utils.h"
#include "engine/animation/animation_clip.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "story/cutscene_controller.h"

// ---- the list

Routine CutsceneTasks::ExecuteTasks() const {
    for (const auto& task : _tasks)
        if (task) co_await task->Execute();
}

void CutsceneTasks::Load() const {
    for (const auto& task : _tasks)
        if (task) task->Load();
}

void CutsceneTasks::SkipTasks() const {
    for (const auto& task : _tasks)
        if (task) task->Skip();
}

// ---- sounds

Routine CutsceneTaskPlaySound::Execute() {
    AudioSystem* const audio = AudioSystem::Instance.Get();
    if (!_sound) Report::Warning("CutsceneTaskPlaySound: provide a sound to play");
    if (!_sound || !audio) co_return;
    switch (_soundType) {
        case SelectedAudioSource::Music:
            audio->PlayMusic(_sound, false);
            break;
        case SelectedAudioSource::Effects:
            AudioSystem::PlayEffectSound(_sound);
            break;
        case SelectedAudioSource::Environment:
            AudioSystem::PlayEnvironmentSound(_sound, false);
            break;
        case SelectedAudioSource::Voice:
            AudioSystem::PlayVoice(_sound, true);
            break;
    }
}

void CutsceneTaskPlaySound::Skip() const {
    AudioSystem* const audio = AudioSystem::Instance.Get();
    if (!_sound || !audio) return;
    switch (_soundType) {
        case SelectedAudioSource::Music:
            audio->StopMusic(_sound);
            audio->ResumeAutoplayMusic();
            break;
        case SelectedAudioSource::Effects:
            AudioSystem::StopEffect(_sound);
            break;
        case SelectedAudioSource::Environment:
            audio->StopEnvironment(_sound);
            break;
        case SelectedAudioSource::Voice:
            audio->StopVoice(_sound);
            break;
    }
}

// ---- animations

Routine CutsceneTaskSpineAnimation::Execute() {
    const auto entry = SpineUtils::TryPlayAnimation(Appear(_animation), _clipName);
    if (entry) co_await Seconds(SpineUtils::FindAnimation(_animation, _clipName)->length);
}

void CutsceneTaskSpineAnimation::Load() const {
    if (!_isLoadable) return;
    if (_animation) _animation->Object().SetActive(true);
    SpineUtils::SampleAnimationAtStartEnd(_animation, _clipName, false);
}

Routine CutsceneTaskClipAnimation::Execute() {
    const Asset<AnimationClip> clip = _animator ? _animator->FindClip(_clipName) : nullptr;
    if (!clip || !_animator->Object().IsActiveInHierarchy()) {
        Report::Warning(clip ? "Animator gameobject is inactive in cutscene task"
                             : "Animation clip " + _clipName + " not found!");
        co_return;
    }
    _animator->Play(_clipName);
    co_await Seconds(clip->length);
}

void CutsceneTaskClipAnimation::Load() const {
    if (!_isLoadable || !_animator) return;
    _animator->PlayFrom(_clipName, 1);
    _animator->Advance(0);
}

void CutsceneTaskClipAnimation::Skip() const {
    if (_isLoadable)
        Load();
    else if (_animator && _animator->State() == _clipName)
        _animator->ResetToDefaults();
}

// ---- time and place

Routine CutsceneTaskWaitForSeconds::Execute() { co_await Seconds(_duration); }

Routine CutsceneTaskZoom::Execute() {
    Camera* const camera = CameraController::Instance ? CameraController::Instance->GetCamera() : nullptr;
    if (!camera) {
        Report::Warning("Main Camera Missing: There is no camera in the scene or no camera is set as main.");
        co_return;
    }
    if (!CutsceneController::IsAnyShown()) co_return;  // the place is seen as a whole again
    const Vec3 place{position.x, position.y, camera->Object().Position().z};
    Tween::KillAllOf(camera);  // the stage before may have been cut short
    Tween::KillAllOf(&camera->Object());
    Tween::Zoom(camera, position.z, _duration).Ease(Ease::SineInOut);
    co_await Tween::Move(&camera->Object(), place, _duration).Ease(Ease::SineInOut);
}

REGISTER_RECORD(CutsceneTaskPlaySound);
REGISTER_RECORD(CutsceneTaskSpineAnimation);
REGISTER_RECORD(CutsceneTaskClipAnimation);
REGISTER_RECORD(CutsceneTaskWaitForSeconds);
REGISTER_RECORD(CutsceneTaskZoom);
