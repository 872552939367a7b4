#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>

class Button;
class CanvasGroup;
class ClipPlayer;

// The film before the first menu, one for each kind of edition. The title comes out of its last picture, which is the
// menu's own.
class PreIntroPlayer final : public Component {
    BOOST_DESCRIBE_CLASS(PreIntroPlayer, (Component), (), (),
                         (_preintroSE, _preintroCE, _animator, _animation, _mainCanvas, _skipButton))

public:
    void PlayVideo(std::function<void()> onComplete);

private:
    void OnClipEnded();
    Routine ShowLogo();
    void SkipLogo();
    void HideLogo();
    void OnFilmGone();

    std::string _preintroSE, _preintroCE;
    Ref<ClipPlayer> _animator;  // of the title; there may be none
    std::string _animation;     // a clip of that
    Ref<CanvasGroup> _mainCanvas;
    Ref<Button> _skipButton;  // while the title comes

    std::function<void()> _onComplete;
    bool _isSkiped = false;
};
