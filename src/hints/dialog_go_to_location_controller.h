#pragma once

#include "engine/input/pointer_events.h"
#include "interface/ui_controller.h"

class Image;
class Text;

// The small window with which the hint button advises the player to go somewhere else.
class DialogGoToLocationController final : public UIController, public IPointerDown {
    BOOST_DESCRIBE_CLASS(DialogGoToLocationController, (UIController), (OnButtonClick), (),
                         (_locationMiniBack, _locationName))

public:
    void Init();
    void ShowWindow(const std::string& locationName);
    void OnButtonClick();  // goes there
    void OnPointerDown(const PointerEvent&) override { Hide(); }

    using UIController::Hide;
    using UIController::Show;

protected:
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    void OnChangeActiveScene(const std::string&) { Hide(); }

    Ref<Image> _locationMiniBack;
    Ref<Text> _locationName;
    std::string _locationToGo;
    bool _isInitialized = false;
};
