#include "hidden_objects/framework/voice_extension.h"

#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/base/report.h"
#include "kits/acting.h"

UniversalHOVoiceExtension::UniversalHOVoiceExtension(Ref<SkeletonAnimator> figure, std::string lipsync,
                                                     std::string rest, Asset<AudioClip> voice)
    : _skeletonObject(std::move(figure)),
      _lipsyncAnimationName(std::move(lipsync)),
      _staticAnimationName(std::move(rest)),
      _lipsyncAudioClip(std::move(voice)) {}

void UniversalHOVoiceExtension::StartVoiceWithLipsync(Component& host) {
    if (_lipsyncAudioClip) AudioSystem::PlayVoice(_lipsyncAudioClip, true);
    if (!_skeletonObject || _lipsyncAnimationName.empty() || _staticAnimationName.empty()) return;
    if (const auto line = SpineUtils::TryPlayAnimation(Appear(_skeletonObject), _lipsyncAnimationName))
        _waiting = host.StartRoutine(WaitLipsincComplete(line));
}

Routine UniversalHOVoiceExtension::WaitLipsincComplete(SkeletonAnimator::Entry line) {
    const auto isThere = [this] { return _skeletonObject && _skeletonObject->Object().IsActiveInHierarchy(); };
    while (isThere() && !line->IsComplete() && _skeletonObject->Current() == line) co_await NextFrame();
    if (!isThere())
        Report::Warning("Whoever was speaking is gone");
    else if (!line->IsComplete())
        Report::Warning("Animation was interrupted!");
    StopVoiceWithLipsync();
}

void UniversalHOVoiceExtension::StopVoiceWithLipsync() {
    if (_waiting.IsRunning()) {
        _waiting.Stop();
        SetAnimationToStatic();
    }
    if (_lipsyncAudioClip && AudioSystem::Instance) AudioSystem::Instance->StopVoice(_lipsyncAudioClip);
}

void UniversalHOVoiceExtension::SetAnimationToStatic() const {
    if (_skeletonObject && _skeletonObject->FindAnimation(_staticAnimationName))
        _skeletonObject->Play(_staticAnimationName, true);
}
