#pragma once

#include "engine/content/strings.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

class Button;
class Image;

// One of our other games, with its page on the web. Without a link it can't be played from here.
class MoreGamesObjectController final : public Component {
    BOOST_DESCRIBE_CLASS(MoreGamesObjectController, (Component), (OnPlayButtonClick), (),
                         (_seEditionURL, _ceEditionURL, _playButton))

public:
    static bool IsURLCorrect(const std::string& url);
    bool IsCurrentURLCorrect() const { return IsURLCorrect(GetCurrentURL()); }
    void OnPlayButtonClick();

protected:
    void OnCreated() override;

private:
    std::string GetCurrentURL() const;

    LocalizedString _seEditionURL, _ceEditionURL;  // for those who have the standard or the collector's edition here
    Ref<Button> _playButton;
};

// The screen with our other games. In an edition that has none to show it goes by itself, with the button that leads
// there.
class MoreGamesController final : public Component {
    BOOST_DESCRIBE_CLASS(MoreGamesController, (Component), (Open, Close), (), (_fader, _mainScreen, _openButton))

public:
    static constexpr float ANIM_DURATION = 0.5f;

    void Open() { AnimateFader(true); }
    void Close() { AnimateFader(false); }
    bool IsHaveCorrectURLs() const;

protected:
    void OnCreated() override;

private:
    void AnimateFader(bool isEnteringMoreGamesScreen);

    Ref<Image> _fader;
    Ref<SceneObject> _mainScreen, _openButton;
};
