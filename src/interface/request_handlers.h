#pragma once

#include "engine/base/event.h"
#include "interface/interface_request_handler.h"

class AchievementsViewController;
class BbtController;
class ButtonsViewController;
class GameTaskController;

// The kinds of requests that need little more than one call.

class PlayVideoHandler final : public InterfaceRequestHandler {
    std::string Execute(UIRequest& request) override;
};

class GoToSceneHandler final : public InterfaceRequestHandler {
public:
    explicit GoToSceneHandler(Component& host) : _host(host) {}

private:
    std::string Execute(UIRequest& request) override;
    static Routine Go(std::string sceneName, std::string askedIn, std::function<void()> end);
    Component& _host;
};

// For those that drive one part of the interface, and do nothing where there is none.
template <class Part>
class PartHandler : public InterfaceRequestHandler {
public:
    explicit PartHandler(const Ref<Part>& part) : _part(part) {}
    std::string Execute(UIRequest& request) final {
        if (_part)
            Execute(*_part, request);
        else
            request.Complete();
        return "";
    }

private:
    virtual void Execute(Part& part, UIRequest& request) = 0;
    Ref<Part> _part;
};

class ShowBbtHandler final : public PartHandler<BbtController> {
    using PartHandler::PartHandler;
    void Execute(BbtController& bubble, UIRequest& request) override;
};

class GlobalTaskHandler final : public PartHandler<GameTaskController> {
    using PartHandler::PartHandler;
    void Execute(GameTaskController& banner, UIRequest& request) override;
    Subscription _leaving, _goingOn;
};

class SwitchButtonHandler final : public PartHandler<ButtonsViewController> {
    using PartHandler::PartHandler;
    void Execute(ButtonsViewController& buttons, UIRequest& request) override;
};

class ButtonsVisibleHandler final : public PartHandler<ButtonsViewController> {
    using PartHandler::PartHandler;
    void Execute(ButtonsViewController& buttons, UIRequest& request) override;
};

class MenuButtonVisibleHandler final : public PartHandler<SceneObject> {
    using PartHandler::PartHandler;
    void Execute(SceneObject& menuButton, UIRequest& request) override;
};

class AchievementHandler final : public PartHandler<AchievementsViewController> {
    using PartHandler::PartHandler;
    void Execute(AchievementsViewController& view, UIRequest& request) override;
};
