#pragma once

#include "engine/objects/scene_object.h"
#include "interface/ui_controller.h"

// The panels of hidden-object scenes: what is to be found, or what is carried there.
class HOPanelController final : public UIController {
    BOOST_DESCRIBE_CLASS(HOPanelController, (UIController), (), (), (_root, _hiddenPosition))

public:
    SceneObject* Root() const { return _root.Get(); }
    void HideImmediately() override;

protected:
    Routine Show(bool state, std::function<void()> onComplete) override;
    void OnDestroyed() override { KillPanelTween(); }

private:
    Ref<SceneObject> _root;
    int _hiddenPosition = -200;
};
