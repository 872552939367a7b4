#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <functional>
#include <string>

class Button;
class CanvasGroup;
class PostOutroPlayer;

enum class CreditsType { MovingUpPage, SwapScreens };
BOOST_DESCRIBE_ENUM(CreditsType, MovingUpPage, SwapScreens)

// Shows who made the game, on a page that rises past or on one screen after another. Then it leads back to where
// the player came from, or to the main menu after the end of the story.
class CreditsController final : public Component {
    BOOST_DESCRIBE_CLASS(CreditsController, (Component), (SkipCredits, Close, Hold), (),
                         (_buttonSkip, _buttonClose, _buttonSwapClose, _creditsType, _textObject, _logoObject,
                          _moveSpeedPixelsInSecond, _lengthOfTextPlusScreenHeight, _logoDelta, _screens,
                          _showAndHideTime, _waitTime, outroPlayer, _isPostOutroOnlyInBonus, _nextStory))

public:
    void OnCreditsEnd();
    void SkipCredits();
    void Close();
    Tween AnimateCanvasGroupAlpha(const Ref<CanvasGroup>& canvasGroup, float fromValue, float toValue, float time,
                                  std::function<void()> functionEnd = {});
    void Hold(bool isHeld) { _isHeld = isHeld; }  // as long as something is read before them

protected:
    void OnStarted() override;

private:
    Routine MoveUpPage();
    Routine SwapScreens();

    Ref<Button> _buttonSkip, _buttonClose, _buttonSwapClose;  // whichever this kind of page has
    CreditsType _creditsType = CreditsType::MovingUpPage;

    Ref<SceneObject> _textObject, _logoObject;
    float _moveSpeedPixelsInSecond = 100;
    float _lengthOfTextPlusScreenHeight = 1000;  // how far the text rises before they end
    float _logoDelta = 200;                      // how far before the logo follows

    List<Ref<CanvasGroup>> _screens;
    float _showAndHideTime = 0.7f, _waitTime = 5;

    Ref<PostOutroPlayer> outroPlayer;  // its film follows at the end of a story
    bool _isPostOutroOnlyInBonus = true;

    Ref<SceneObject> _nextStory;  // comes in their place at the end of the first one

    std::string _returnSceneName;
    bool _isHeld = false;
    RoutineHandle _credits;
};
