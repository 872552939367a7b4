#pragma once

#include "core/singleton.h"

#include <functional>
#include <string>

// Plays the films of the story.
class VideoController : public StaticInstance<VideoController> {
public:
    // Calls back once the film has gone, which is at once if there is none of that name.
    void PlayClipWithSubtitles(const std::string& /*videoId*/, const std::function<void()>& onComplete,
                               const std::function<void()>& /*videoOnFinish*/ = {}, float /*fadeInTime*/ = 0,
                               float /*fadeOutTime*/ = 0) {
        if (onComplete) onComplete();
    }
    bool IsSkipClicked() const { return false; }
    void SetFaderActive() {}
};
