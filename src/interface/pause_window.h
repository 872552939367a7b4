#pragma once

#include "engine/objects/component.h"
#include "engine/ui/image.h"

// Pauses the game while the player is elsewhere on their device.
class PauseWindow final : public Component {
    BOOST_DESCRIBE_CLASS(PauseWindow, (Component), (), (), (_pauseMenuWindow))

public:
    void OnApplicationFocus(bool hasFocus);

protected:
    void OnCreated() override;

private:
    Routine HideWithNextFrame();

    Ref<Image> _pauseMenuWindow;
    bool _isAway = false;
    bool _isAlreadyPaused = false;  // by the game itself
    RoutineHandle _hiding;
};
