#pragma once

#include "engine/objects/scene_object.h"
#include "interface/ui_controller.h"

#include <string>

class Button;
class Text;

// What the HUD shows while a mini-game is open: what there is to do, and buttons to begin again and to skip.
class MGPanelController : public UIController {
    BOOST_DESCRIBE_CLASS(MGPanelController, (UIController), (), (),
                         (_mgInfo, _mgBtnReset, _mgBtnSkip, _root, _hiddenPosition))

public:
    void Init(SceneObject* /*skip*/, SceneObject* /*hint*/) { Object().SetActive(false); }
    void Subscribe() {}
    void UnSubscribe() {}
    void SetSkipReset(std::function<void()> /*skip*/, std::function<void()> /*reset*/) {}
    void SetMgInfo(const std::string& /*infoKey*/) {}  // of the table "Mg_info"
    void SetLocalizedMgInfo(const std::string& /*localizedText*/) {}
    SceneObject* Root() const { return _root.Get(); }
    void HideImmediately() override;

protected:
    using UIController::Show;
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    Ref<Text> _mgInfo;
    Ref<Button> _mgBtnReset, _mgBtnSkip;
    Ref<SceneObject> _root;
    int _hiddenPosition = -200;
};
