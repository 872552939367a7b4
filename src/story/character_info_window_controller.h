#pragma once

#include "engine/base/list.h"
#include "engine/input/above_lock.h"
#include "interface/ui_controller.h"

#include <optional>
#include <string>

class CharactersInfoController;
class Canvas;
class Text;
struct CharacterController;

// Tells what somebody is like and what they think of others: whom, depends on the story that is played. The button
// that opens it lies above it meanwhile, and closes it.
class CharacterInfoWindowController final : public UIController {
    BOOST_DESCRIBE_CLASS(CharacterInfoWindowController, (UIController), (ShowWindow), (),
                         (_characterName, _traits, _relationships, _charactersImages))

public:
    void Init(CharactersInfoController& controller);
    void ShowWindow();  // or hides it
    bool IsShown() const { return _isShown; }

private:
    Routine Show(bool state, std::function<void()> onComplete) override;
    void SetTextInWindow(const CharacterController& character, int mapLevel);
    void ShowPicture(int mapLevel);

    Ref<Text> _characterName;
    Ref<SceneObject> _traits, _relationships;  // below each: first the labels, then the bars
    List<Ref<SceneObject>> _charactersImages;  // one for each level of the map

    Ref<CharactersInfoController> _charactersInfoController;
    Ref<Canvas> _buttonCanvas, _controllerCanvas;
    std::optional<AboveLock> _aboveLock;  // while it is open
    float _traitSliderStep = 0;
    bool _isShown = false;
};
