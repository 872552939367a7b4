#pragma once

#include "engine/animation/animated.h"
#include "engine/animation/playing_clip.h"
#include "engine/objects/component.h"

// Plays single clips, for objects that need no more than that.
class ClipPlayer : public Component, public Animated {
    BOOST_DESCRIBE_CLASS(ClipPlayer, (Component), (Play, PlayClip, Stop), (), (_clips, _playsAtOnce))

public:
    const std::vector<Asset<AnimationClip>>& Clips() const { return _clips; }
    Asset<AnimationClip> FindClip(const std::string& name) const;  // none if it has no such clip

    void Play();  // the first clip
    void PlayClip(const std::string& name);
    void Stop() { _playing = {}; }
    bool IsPlaying() const { return !_playing.HasEnded(); }
    void Advance(float seconds) override { _playing.Advance(seconds); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::vector<Asset<AnimationClip>> _clips;
    bool _playsAtOnce = false;  // the first clip, whenever it is switched on

    PlayingClip _playing;
};
