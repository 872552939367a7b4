#pragma once

#include "engine/base/list.h"
#include "engine/content/strings.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <vector>

class Button;
class Image;

// One of our other games, with its page on the web. Without a link it can't be played from here.
class MoreGamesObjectController final : public Component {
    BOOST_DESCRIBE_CLASS(MoreGamesObjectController, (Component), (OnPlayButtonClick), (),
                         (_seEditionURLWindows, _seEditionURLMac, _ceEditionURLWindows, _ceEditionURLMac))

public:
    static bool IsURLCorrect(const std::string& url);
    bool IsCurrentURLCorrect() const { return IsURLCorrect(GetCurrentURL()); }
    void OnPlayButtonClick();

protected:
    void OnCreated() override;

private:
    std::string GetCurrentURL() const;

    // For those who have the standard or the collector's edition here.
    LocalizedString _seEditionURLWindows, _seEditionURLMac, _ceEditionURLWindows, _ceEditionURLMac;
};

// The screen with our other games. In an edition that has none to show it goes by itself, with the button that leads
// there.
class MoreGamesController : public Component {
    BOOST_DESCRIBE_CLASS(MoreGamesController, (Component), (Open, Close), (),
                         (_fader, _mainScreen, _backButton, _openButton))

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
    Ref<SceneObject> _mainScreen;
    Ref<Button> _backButton;
    Ref<SceneObject> _openButton;  // may be left out
};

enum class ROTATIONTYPE { HORIZONTAL, VERTICAL };
BOOST_DESCRIBE_ENUM(ROTATIONTYPE, HORIZONTAL, VERTICAL)

// Shows the games as a row through which two arrows lead: one large in the middle, its neighbours behind it.
class MoreGamesWithArrowsController final : public MoreGamesController {
    BOOST_DESCRIBE_CLASS(MoreGamesWithArrowsController, (MoreGamesController), (OnArrowClick, OnPlayButtonClick), (),
                         (_objectsTransforms, _indexOfDefaultSelectedObject, _leftArrowButton, _rightArrowButton,
                          _playButton, _rotationType, _centerObjectPosition, _sideObjectsOffsets))

public:
    static constexpr float SCALE = 0.75f;  // of a game that isn't in the middle

    void OnArrowClick(int direction);
    void OnPlayButtonClick();

protected:
    void OnCreated() override;

private:
    void SetupObjects();
    void SetLayers();
    void UpdatePlayButtonActive();
    void Rotate(int direction);
    void MoveAlong(SceneObject& entry, float way) const;
    bool IsThere(int index) const { return index >= 0 && index < static_cast<int>(_objectsTransforms.size()); }

    List<Ref<SceneObject>> _objectsTransforms;
    int _indexOfDefaultSelectedObject = 0;  // which is in the middle, at first and now
    Ref<Button> _leftArrowButton, _rightArrowButton, _playButton;
    ROTATIONTYPE _rotationType = ROTATIONTYPE::HORIZONTAL;
    Vec3 _centerObjectPosition;
    float _sideObjectsOffsets = 0;

    std::vector<Subscription> _listeners;
};
