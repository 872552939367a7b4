#include "core/sound/on_click_play_random_sound.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void OnClickPlayRandomSound::OnStarted() {
    const auto clicks = Object().GetAll<IPointerClick>().size();
    const auto downs = Object().GetAll<IPointerDown>().size();
    const auto ups = Object().GetAll<IPointerUp>().size();
    if (clicks > downs && clicks > ups)
        _inputType = CLICK;
    else if (ups > downs && ups > clicks)
        _inputType = UP;
}

void OnClickPlayRandomSound::PlaySound() {
    const float lowest = _isRandomPitch ? _minPitch : 0, highest = _isRandomPitch ? _maxPitch : 0;
    _sounds.PlayRandomClip(lowest, highest, _isRandomVolume ? _minVolume : 1, _isRealTime);
}

REGISTER_COMPONENT(OnClickPlayRandomSound);
