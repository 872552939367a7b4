#pragma once

#include "core/singleton.h"
#include "engine/assets/assets.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"

class Button;
class Image;
class Text;

// The panel with which those who make the game jump about in it. What it does lies in their builds; in this one it goes
// as soon as it has come, and only its parts are known, so that a scene that has it can be read.
namespace Cheater {

class CheaterView;
class CheckPointsList;
class FpsCounter;
class InputZonesDrawer;

class CheaterController final : public StaticInstance<CheaterController> {
    BOOST_DESCRIBE_CLASS(CheaterController, (StaticInstance<CheaterController>), (), (),
                         (_cheaterView, _fpsCounter, _inputZonesDrawer, _textInfoUpdatePeriod, _checkPointsList))

protected:
    void OnStarted() override;

private:
    Ref<CheaterView> _cheaterView;
    Ref<FpsCounter> _fpsCounter;
    Ref<InputZonesDrawer> _inputZonesDrawer;
    float _textInfoUpdatePeriod = 1;  // seconds
    Asset<CheckPointsList> _checkPointsList;
};

class ACheaterTabsPageBase : public Component {
    BOOST_DESCRIBE_CLASS(ACheaterTabsPageBase, (Component), (), (), ())
};

class CheaterViewDefaultScreen final : public Component {
    BOOST_DESCRIBE_CLASS(CheaterViewDefaultScreen, (Component), (), (),
                         (_isTurnOffBotButtonAvailable, _turnOffBotButton, _fpsText))
    bool _isTurnOffBotButtonAvailable = true;
    Ref<Button> _turnOffBotButton;
    Ref<Text> _fpsText;
};

class CheaterViewFastButtons final : public Component {
    BOOST_DESCRIBE_CLASS(CheaterViewFastButtons, (Component), (), (),
                         (_rechargeButton, _nextButton, _rectButton, _raycastButton, _logButton, _completeAllGameButton,
                          _completeCurrentLevelButton, _sendLogButton, _okButton))
    Ref<Button> _rechargeButton, _nextButton, _rectButton, _raycastButton, _logButton, _completeAllGameButton,
        _completeCurrentLevelButton, _sendLogButton, _okButton;
};

class CheaterViewInfoPanel final : public Component {
    BOOST_DESCRIBE_CLASS(CheaterViewInfoPanel, (Component), (), (),
                         (_defaultView, _hiddenView, _hideButton, _showButton, _activeZoneText, _eventNameText,
                          _currentSceneText, _currentLevelText, _nextEventText, _timeScaleText, _fpsText,
                          _firstHintText, _secondHintText, _playingAudioText))
    Ref<SceneObject> _defaultView, _hiddenView;
    Ref<Button> _hideButton, _showButton;
    Ref<Text> _activeZoneText, _eventNameText, _currentSceneText, _currentLevelText, _nextEventText, _timeScaleText,
        _fpsText, _firstHintText, _secondHintText, _playingAudioText;
};

class CheaterViewTabs final : public Component {
public:
    struct Tab {
        Ref<Button> OpenButton;
        Ref<ACheaterTabsPageBase> Page;
        BOOST_DESCRIBE_CLASS(Tab, (), (OpenButton, Page), (), ())
    };

private:
    List<Tab> _tabs;
    BOOST_DESCRIBE_CLASS(CheaterViewTabs, (Component), (), (), (_tabs))
};

class CheaterMessagePopup final : public Component {
    BOOST_DESCRIBE_CLASS(CheaterMessagePopup, (Component), (), (), (text, closeButton))
    Ref<Text> text;
    Ref<Button> closeButton;
};

class CheaterView final : public Component {
    BOOST_DESCRIBE_CLASS(CheaterView, (Component), (), (),
                         (_openButton, _closeButton, _defaultScreen, _mainScreenRoot, _fastButtons, _tabs, _infoPanel,
                          _messagePopup))
    Ref<Button> _openButton, _closeButton;
    Ref<CheaterViewDefaultScreen> _defaultScreen;
    Ref<SceneObject> _mainScreenRoot;
    Ref<CheaterViewFastButtons> _fastButtons;
    Ref<CheaterViewTabs> _tabs;
    Ref<CheaterViewInfoPanel> _infoPanel;
    Ref<CheaterMessagePopup> _messagePopup;
};

class CheaterLockIndicator final : public Component {
    BOOST_DESCRIBE_CLASS(CheaterLockIndicator, (Component), (), (), (_image, _lockedColor, _unlockedColor))
    Ref<Image> _image;
    Color _lockedColor{1, 0, 0, 1}, _unlockedColor{0, 1, 0, 1};
};

class CheaterKeyboardHotkeysController final : public StaticInstance<CheaterKeyboardHotkeysController> {
    BOOST_DESCRIBE_CLASS(CheaterKeyboardHotkeysController, (StaticInstance<CheaterKeyboardHotkeysController>), (), (),
                         ())
};

class FpsCounter final : public Component {
    BOOST_DESCRIBE_CLASS(FpsCounter, (Component), (), (), ())
};

// Would draw a line round everything that takes presses, in a colour for each kind.
class InputZonesDrawer final : public Component {
    BOOST_DESCRIBE_CLASS(InputZonesDrawer, (Component), (), (),
                         (container, lineRendererPrefab, _updateTime, defaultCapacity, maxSize, _unspecifiedColor,
                          _draggableObjectColor, _bigHoNoteColor, _smallHoNoteColor, _spriteFoundByClickColor,
                          _dragAndDropColor, _collectableColor, _zoomColor))
    Ref<SceneObject> container, lineRendererPrefab;
    float _updateTime = 0.1f;  // seconds
    int defaultCapacity = 10, maxSize = 500;
    Color _unspecifiedColor{1, 0, 0, 1}, _draggableObjectColor{0.988f, 0.737f, 0.722f, 1},
        _bigHoNoteColor{1, 0.55f, 0, 1}, _smallHoNoteColor{1, 0.55f, 0, 1}, _spriteFoundByClickColor{1, 0, 1, 1},
        _dragAndDropColor{1, 235 / 255.0f, 4 / 255.0f, 1}, _collectableColor{0, 1, 0, 1}, _zoomColor{0, 1, 1, 1};
};

class CollectAllThingsButton final : public Component {
    BOOST_DESCRIBE_CLASS(CollectAllThingsButton, (Component), (), (), (button))
    Ref<Button> button;
};

}  // namespace Cheater
