#pragma once

#include "interface/ui_controller.h"

#include <string>

class Button;
class Text;

// What the HUD shows while a mini-game is open: what there is to do, and buttons to begin again and to skip.
class MGPanelController : public UIController {
    BOOST_DESCRIBE_CLASS(MGPanelController, (UIController), (), (), (_mgInfo, _mgBtnReset, _mgBtnSkip))

public:
    static inline Ref<MGPanelController> Current;

    void SetSkipReset(std::function<void()> skip, std::function<void()> reset);
    void SetMgInfo(const std::string& infoKey);  // of the table "Mg_info"
    void SetLocalizedMgInfo(const std::string& localizedText);

protected:
    void OnCreated() override;
    using UIController::Show;
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    Ref<Text> _mgInfo;
    Ref<Button> _mgBtnReset, _mgBtnSkip;
    std::function<void()> _skipListener;
};
