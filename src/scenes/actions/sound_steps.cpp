#include "scenes/actions/play_sound.h"

#include "engine/base/report.h"
#include "interface/interface_controller.h"
#include "scenes/actions/step_executors.h"

#include <boost/describe/enum_from_string.hpp>

#include <set>

bool TryPlaySound(SelectedAudioSource channel, const Asset<AudioClip>& clip, bool isLooping) {
    if (!clip) {
        Report::Warning("StepPlaySoundExecutor: provide a sound to play");
        return false;
    }
    if (!AudioSystem::Instance) return false;
    AudioSystem& audio = *AudioSystem::Instance;
    switch (channel) {
        case SelectedAudioSource::Effects:
            audio.PlayEffectSound(clip, isLooping);
            break;
        case SelectedAudioSource::Environment:
            audio.PlayEnvironmentSound(clip, isLooping);
            break;
        case SelectedAudioSource::Music:
            audio.PlayMusic(clip, isLooping);
            break;
        case SelectedAudioSource::Voice:
            audio.PlayVoice(clip, true);
            break;
    }
    return true;
}

namespace {

// Shared sounds are given by name; a name that there isn't counts as the first one.
Asset<AudioClip> FindClip(const ActionStep& step) {
    if (!step.Bool1) return step.Sound;
    CommonSounds key{};
    boost::describe::enum_from_string(step.String2.c_str(), key);
    return AudioSystem::Instance->FindClip(key);
}

bool FindChannel(const ActionStep& step, SelectedAudioSource& channel) {
    if (boost::describe::enum_from_string(step.String1.c_str(), channel)) return true;
    Report::Warning("StepPlaySoundExecutor: no enum specified");
    return false;
}

void Stop(SelectedAudioSource channel, const Asset<AudioClip>& clip) {
    AudioSystem& audio = *AudioSystem::Instance;
    switch (channel) {
        case SelectedAudioSource::Effects:
            return audio.StopEffect(clip);
        case SelectedAudioSource::Environment:
            return audio.StopEnvironment(clip);
        case SelectedAudioSource::Music:
            return audio.StopMusic(clip);
        case SelectedAudioSource::Voice:
            return audio.StopVoice(clip);
    }
}

void StopAll(SelectedAudioSource channel) {
    AudioSystem& audio = *AudioSystem::Instance;
    switch (channel) {
        case SelectedAudioSource::Effects:
            return audio.StopAllEffects();
        case SelectedAudioSource::Environment:
            return audio.StopAllEnvironments();
        case SelectedAudioSource::Music:
            return audio.StopAllMusic();
        case SelectedAudioSource::Voice:
            return audio.StopAllVoices(false);
    }
}

// A loop that is taken back falls silent.
class StepPlaySoundExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress) override {
        SelectedAudioSource channel;
        if (!AudioSystem::Instance || !FindChannel(step, channel)) return;
        const bool isPlaying = TryPlaySound(channel, FindClip(step), step.Bool);
        if (isPlaying && step.Bool) _loops.insert(step.Number);
        if (isPlaying && channel == SelectedAudioSource::Voice && !step.String2.empty())
            InterfaceController::ShowBbtRequest(step.String2, "", true);
    }
    void ResetStep(const ActionStep& step) override {
        SelectedAudioSource channel;
        if (_loops.erase(step.Number) > 0 && AudioSystem::Instance && FindChannel(step, channel))
            Stop(channel, FindClip(step));
    }

    std::set<unsigned> _loops;  // that steps have begun
};

class StepStopSoundExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress) override {
        SelectedAudioSource channel;
        if (!AudioSystem::Instance || !FindChannel(step, channel)) return;
        step.Bool ? StopAll(channel) : Stop(channel, FindClip(step));
    }
};

void AddSoundSteps(StepExecutors& executors) {
    executors[STEPTYPE::PLAYSOUND] = std::make_unique<StepPlaySoundExecutor>();
    executors[STEPTYPE::STOPSOUND] = std::make_unique<StepStopSoundExecutor>();
}

const StepKinds SoundSteps(&AddSoundSteps);

}  // namespace
