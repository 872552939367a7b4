#pragma once

#include "engine/base/list.h"
#include "interface/ui_controller.h"

class Button;
class HOControllerBase;
class Image;
class SceneObject;

// Shows what has been won with a hidden-object scene, and waits for the player's OK.
class HODialogWinController final : public UIController {
    BOOST_DESCRIBE_CLASS(HODialogWinController, (UIController), (PressOkButton, PressAnywhere), (),
                         (WinItemIconImage, _buttons, _highestIcon))

public:
    Ref<HOControllerBase> CurrentHOController;  // whose win it is

    void Init();
    void ShowWindow(std::function<void()> onComplete);  // calls back when it has appeared
    void PressOkButton();
    void PressAnywhere();  // is an OK, too, as soon as the player has seen what was won

protected:
    using UIController::Show;
    Routine Show(bool state, std::function<void()> onComplete) override;
    void OnUpdate() override;

private:
    void ShowWinItem();
    void SetButtonsInteractable(bool isInteractable);

    Ref<Image> WinItemIconImage;
    List<Ref<Button>> _buttons;
    float _highestIcon = 0;  // a higher one is made smaller; 0: none is
    Ref<SceneObject> _winItemInstance;
    bool _isInTransition = false, _isPressed = false;
    double _comesSince = 0;
};
