#include "interface/tutorial_target.h"

#include "engine/reflection/register.h"
#include "interface/interface_controller.h"

class InterfaceButtonHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(InterfaceButtonHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        return OneOrNone(InterfaceController::GetButton(target.ObjectName()));
    }
};

class InterfacePanelHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(InterfacePanelHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        UIController* panel = InterfaceController::GetPanel(target.ObjectName());
        if (!panel) return {};
        if (const auto* ho = dynamic_cast<HOPanelController*>(panel)) return OneOrNone(ho->Root());
        if (const auto* mg = dynamic_cast<MGPanelController*>(panel)) return OneOrNone(mg->Root());
        return {&panel->Object()};
    }
};

REGISTER_RECORD(InterfaceButtonHandler);
REGISTER_RECORD(InterfacePanelHandler);
