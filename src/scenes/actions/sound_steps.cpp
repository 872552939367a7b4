#include "scenes/actions/play_sound.h"

#include "engine/base/report.h"
#include "interface/interface_controller.h"
#include "scenes/actions/step_executors.h"

#include <boost/describe/enum_from_string.hpp>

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

class StepPlaySoundExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress) override {
        SelectedAudioSource channel;
        if (!AudioSystem::Instance || !FindChannel(step, channel)) return;
        if (TryPlaySound(channel, FindClip(step), step.Bool) && channel == SelectedAudioSource::Voice &&
            !step.String2.empty())
            InterfaceController::ShowBbtRequest(step.String2, "", true);
    }
};

class StepStopSoundExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress) override {
        SelectedAudioSource channel;
        if (!AudioSystem::Instance || !FindChannel(step, channel)) return;
        AudioSystem& audio = *AudioSystem::Instance;
        const bool isAll = step.Bool;
        const auto clip = isAll ? nullptr : FindClip(step);
        switch (channel) {
            case SelectedAudioSource::Effects:
                isAll ? audio.StopAllEffects() : audio.StopEffect(clip);
                break;
            case SelectedAudioSource::Environment:
                isAll ? audio.StopAllEnvironments() : audio.StopEnvironment(clip);
                break;
            case SelectedAudioSource::Music:
                isAll ? audio.StopAllMusic() : audio.StopMusic(clip);
                break;
            case SelectedAudioSource::Voice:
                isAll ? audio.StopAllVoices(false) : audio.StopVoice(clip);
                break;
        }
    }
};

void AddSoundSteps(StepExecutors& executors) {
    executors[STEPTYPE::PLAYSOUND] = std::make_unique<StepPlaySoundExecutor>();
    executors[STEPTYPE::STOPSOUND] = std::make_unique<StepStopSoundExecutor>();
}

const StepKinds SoundSteps(&AddSoundSteps);

}  // namespace
