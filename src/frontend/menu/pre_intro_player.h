#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

class ClipPlayer;
class VideoPlayer;

// The film before the first menu. The title comes out of its last picture, which is the menu's own.
class PreIntroPlayer final : public Component {
    BOOST_DESCRIBE_CLASS(PreIntroPlayer, (Component), (Skip), (), (_videoPlayer, _animator, _animation))

public:
    void PlayVideo(std::function<void()> onComplete);
    void Skip();

private:
    void OnFilmEnded(VideoPlayer&);
    Routine ShowLogo();
    void End();

    Ref<VideoPlayer> _videoPlayer;
    Ref<ClipPlayer> _animator;
    std::string _animation;  // a clip of that

    std::function<void()> _onComplete;
    bool _isFilmOver = false;
};
