#pragma once

#include "core/sound/audio_system.h"

// Plays on the given channel. False, and a warning, if there is no sound to play.
bool TryPlaySound(SelectedAudioSource channel, const Asset<AudioClip>& clip, bool isLooping);
