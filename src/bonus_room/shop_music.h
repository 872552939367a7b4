#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/routines/routine.h"
#include "engine/sound/audio_clip.h"

#include <functional>

class Component;

// Lets the player hear a part of a track. The music of the place makes way, and goes on afterwards where it was.
class ShopMusicPreview {
public:
    explicit ShopMusicPreview(Component& host) : _host(host) {}
    ~ShopMusicPreview();

    bool TryPlayPreview(const Asset<AudioClip>& clip, std::function<void()> onStop);  // once more: it stops
    void Stop();

private:
    enum class State { Free, StartFadeout, Playing, RestoringOriginal };

    void EndPreview();  // and tell whoever asked for it
    Routine Play();
    Routine Restore();
    Routine FadeOut();
    Routine FadeIn(Asset<AudioClip> clip, float position);

    Component& _host;
    State _state = State::Free;
    Asset<AudioClip> _clipInPreview, _originalClip;
    std::function<void()> _clipInPreviewOnStop;
    float _originalTime = 0;
    RoutineHandle _running;
};
