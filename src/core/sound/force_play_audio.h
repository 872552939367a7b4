#pragma once

#include "core/sound/audio_system.h"

// Sounds when its object starts, or each time it is switched on.
class ForcePlayAudio final : public Component {
    BOOST_DESCRIBE_CLASS(ForcePlayAudio, (Component), (PlaySound), (),
                         (_selectedSource, _isLooping, _onEnable, _isCommon, _setAudio, _setCommonSound))

public:
    void PlaySound();

protected:
    void OnEnabled() override;
    void OnStarted() override;

private:
    SelectedAudioSource _selectedSource = SelectedAudioSource::Effects;
    bool _isLooping = false, _onEnable = false;
    bool _isCommon = false;  // the shared sound instead of the clip
    Asset<AudioClip> _setAudio;
    CommonSounds _setCommonSound = CommonSounds::main_menu_env;
};
