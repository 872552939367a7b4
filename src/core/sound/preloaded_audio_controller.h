#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"
#include "engine/sound/audio_clip.h"

#include <functional>
#include <vector>

// Has the samples of a long clip in memory as long as somebody holds it. Short clips always have theirs.
class PreloadedAudioController {
public:
    explicit PreloadedAudioController(Component& parentComponent) : _parentComponent(parentComponent) {}

    // The answer comes at once if it can. A locker that asks again for a clip still loading gets one answer.
    // A clip that can't be read is reported and never answers.
    void LoadClip(const Asset<AudioClip>& clip, const void* locker, std::function<void()> onComplete);
    void TryReleaseClip(const Asset<AudioClip>& clip, const void* locker);  // also while it is still loading

private:
    struct ClipRequestData {
        const void* Locker;
        std::function<void()> OnComplete;
    };
    struct LoadingClip {
        Asset<AudioClip> clip;
        std::vector<ClipRequestData> requests;
    };
    struct PreloadedClip {
        Asset<AudioClip> clip;
        std::vector<const void*> lockers;
    };

    Routine Load(Asset<AudioClip> clip);
    void Answer(const Asset<AudioClip>& clip);

    Component& _parentComponent;
    std::vector<LoadingClip> _loadingClips;
    std::vector<PreloadedClip> _preloadedClips;
};
