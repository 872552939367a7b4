#pragma once

#include "engine/objects/component.h"
#include "interface/window_transition.h"

#include <memory>

class WindowsContainer;

// A window that stands for itself, outside the interface's queue.
class WindowBase : public Component {
    BOOST_DESCRIBE_CLASS(WindowBase, (Component), (Show, Hide, Close), (),
                         (animatedRectTransform, fadeTransitionConfig))

public:
    virtual void Initialize();  // once, before it is first shown
    virtual void Show();
    void Hide();
    virtual void Close();  // for good

    void SetContainer(const Ref<WindowsContainer>& container) { _container = container; }
    SceneObject& CurrentRectTransform() const { return animatedRectTransform ? *animatedRectTransform : Object(); }

protected:
    virtual std::unique_ptr<IWindowTransition> GetWindowTransition();

private:
    void SetInteractable(bool isInteractable) const;

    Ref<SceneObject> animatedRectTransform;            // what grows: without it all of the window
    Asset<FadeTransitionConfig> fadeTransitionConfig;  // none: as usual

    std::unique_ptr<IWindowTransition> _transition;
    Ref<WindowsContainer> _container;  // for those that a factory has opened
};

// One without anything of its own.
class SomeWindow final : public WindowBase {
    BOOST_DESCRIBE_CLASS(SomeWindow, (WindowBase), (), (), ())
};
