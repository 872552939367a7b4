#pragma once

#include "engine/base/event.h"
#include "interface/interface_request_handler.h"

class TutorialCanvas;

// Never shows a tutorial over another one.
class ShowTutorialHandler final : public InterfaceRequestHandler {
public:
    static inline Event<const std::string&> OnDone;  // with the name of the tutorial, or of its copy

    ShowTutorialHandler(Component& host, const Ref<TutorialCanvas>& tutorials) : _host(host), _tutorials(tutorials) {}
    std::string Execute(UIRequest& request) override;

private:
    Routine ShowInTurn(Ref<SceneObject> pattern, std::function<void()> end);
    bool IsUnwanted(const Ref<SceneObject>& pattern) const;

    Component& _host;
    Ref<TutorialCanvas> _tutorials;
    Ref<SceneObject> _window;  // on the screen
};
