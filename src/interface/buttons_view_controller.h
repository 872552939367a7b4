#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "interface/ui_controller.h"

// The row of buttons: "hint", "skip", "map", "task" and their like.
class ButtonsViewController final : public UIController {
    BOOST_DESCRIBE_CLASS(ButtonsViewController, (UIController), (), (), (_otherButtons))

public:
    const List<Ref<SceneObject>>& Buttons() const { return _buttons; }
    SceneObject* Find(const std::string& name) const;

    void Init(float mobileOffset);
    void Reset();  // shows the buttons that were there at the start
    void SetButtonsView(bool state, std::function<void()> onComplete);

protected:
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    List<Ref<SceneObject>> _otherButtons;  // that don't lie directly in the row

    List<Ref<SceneObject>> _buttons;
    List<bool> _startState;
};
