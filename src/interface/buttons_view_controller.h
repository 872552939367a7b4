#pragma once

#include "engine/objects/scene_object.h"
#include "interface/ui_controller.h"

#include <vector>

// The row of buttons: "hint", "skip", "map", "task" and their like.
class ButtonsViewController final : public UIController {
    BOOST_DESCRIBE_CLASS(ButtonsViewController, (UIController), (), (), (_otherButtons))

public:
    const std::vector<Ref<SceneObject>>& Buttons() const { return _buttons; }
    SceneObject* Find(const std::string& name) const;

    void Init(float mobileOffset);
    void Reset();  // shows the buttons that were there at the start
    void SetButtonsView(bool state, std::function<void()> onComplete);

protected:
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    std::vector<Ref<SceneObject>> _otherButtons;  // that don't lie directly in the row

    std::vector<Ref<SceneObject>> _buttons;
    std::vector<bool> _startState;
};
