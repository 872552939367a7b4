/*
 * Plays one clip at a time out of a list, found by name; Play goes through PlayClip with the first
 * clip's name.
 */
#include "engine/animation/clip_player.h"

#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void ClipPlayer::OnEnabled() {
    Animations::Get().Add(*this);
    if (_playsAtOnce) Play();
}

// Nothing stays half done.
void ClipPlayer::OnDisabled() {
    Animations::Get().Remove(*this);
    // The end is shown before Stop drops the clip; a looping clip stays as it stands.
    if (IsPlaying() && !_playing.Clip()->isLooping) _playing.ShowEnd();
    Stop();
}

Asset<AnimationClip> ClipPlayer::FindClip(const std::string& name) const {
    for (const auto& clip : _clips)
        if (clip && clip->name == name) return clip;
    return {};
}

void ClipPlayer::Play() {
    // An empty list or an empty first place is passed over silently, while PlayClip warns of an
    // unknown name.
    if (!_clips.empty() && _clips.front()) PlayClip(_clips.front()->name);
}

void ClipPlayer::PlayClip(const std::string& name) {
    const auto clip = FindClip(name);
    if (!clip) return Report::Warning("'" + Object().Path() + "' has no clip '" + name + "' to play");
    _playing = PlayingClip(clip, Object());
}

REGISTER_COMPONENT(ClipPlayer);
