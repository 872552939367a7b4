#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

// Lets the names of those who made the game rise past, and leads back to where the player came from, or to
// the main menu after the end of the story.
class CreditsController final : public Component {
    BOOST_DESCRIBE_CLASS(CreditsController, (Component), (SkipCredits, Close), (),
                         (_textObject, _logoObject, _moveSpeedPixelsInSecond, _lengthOfTextPlusScreenHeight,
                          _logoDelta))

public:
    static inline std::string returnSceneName;  // set before they are opened from elsewhere

    void OnCreditsEnd() { Close(); }
    void SkipCredits();
    void Close();

protected:
    void OnStarted() override;

private:
    Routine MoveUpPage();

    Ref<SceneObject> _textObject, _logoObject;
    float _moveSpeedPixelsInSecond = 100;
    float _lengthOfTextPlusScreenHeight = 1000;  // how far the text rises before they end
    float _logoDelta = 200;                      // how far before the logo follows

    std::string _returnSceneName;
    RoutineHandle _credits;
};
