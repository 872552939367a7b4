#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "interface/ui_controller.h"

#include <string>

class Button;
class Text;

// What the HUD shows while a mini-game is open: what there is to do, and buttons to begin anew and to skip.
// Skipping takes a full charge, which grows only while the panel is out. Meanwhile the bar of buttons shows its
// "skip" in place of its "hint".
class MGPanelController final : public UIController {
    BOOST_DESCRIBE_CLASS(MGPanelController, (UIController), (PerformSkip), (),
                         (_mgInfo, _mgBtnReset, _mgBtnSkip, _skipAnimationObject, _skipHardmodeObject,
                          _skipAdditionalChargingAnimations, _root, _hiddenPosition))

public:
    void Init(SceneObject* skip, SceneObject* hint);  // the two of the bar
    void Subscribe();                                 // to the game mode, which can rule skipping out
    void UnSubscribe();

    // Where a skip can be refused, the last one says so and why. It costs nothing then.
    void SetSkipReset(std::function<void()> skip, std::function<void()> reset, std::function<bool()> refusesSkip = {});
    void SetMgInfo(const std::string& infoKey);  // of the table "Mg_info"
    void SetLocalizedMgInfo(const std::string& localizedText);
    void ChangeMgInfo(const std::string& newMgInfo);  // fades from one to the other

    void PerformSkip();  // or says why not

    void Show(std::function<void()> onComplete) override;
    void Hide(std::function<void()> onComplete) override;
    using UIController::Hide;
    void HideImmediately() override;

    Button* MgBtnSkip() const { return _mgBtnSkip.Get(); }
    SceneObject* SkipAnimationObject() const { return _skipAnimationObject.Get(); }
    const List<Ref<SceneObject>>& SkipAdditionalChargingAnimations() const { return _skipAdditionalChargingAnimations; }
    SceneObject* Root() const { return _root.Get(); }
    void StartCharging();

protected:
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    std::function<void()> ThenSwitchButtons(bool isShown, std::function<void()> onComplete);
    static Routine SetSkipHintButton(Ref<MGPanelController> panel, bool isShown, std::function<void()> onComplete);
    void ShowWhetherSkipIsOn();
    void OnSettingsChange();

    Ref<Text> _mgInfo;
    Ref<Button> _mgBtnReset, _mgBtnSkip;
    Ref<SceneObject> _skipAnimationObject, _skipHardmodeObject;  // the charge; what stands there without skipping
    List<Ref<SceneObject>> _skipAdditionalChargingAnimations;
    Ref<SceneObject> _root;
    int _hiddenPosition = -200;

    bool _isSkipSettingOn = true;
    RoutineHandle _runningTimerCoroutine;
    std::function<void()> _skipListener;
    std::function<bool()> _refusesSkip;
    Subscription _reset;
    Ref<SceneObject> _skip, _hint;
};
