#include "interface/tutorial_target.h"

#include "engine/reflection/register.h"
#include "hidden_objects/universal/mini_ho_controller.h"
#include "interface/interface_controller.h"
#include "interface/inventory.h"
#include "scenes/location_controller.h"
#include "story/dialogue_manager.h"

#include <algorithm>

namespace {

TutorialHandler::Targets OneOrNone(SceneObject* target) {
    return target ? TutorialHandler::Targets{target} : TutorialHandler::Targets{};
}

}  // namespace

class InventoryHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(InventoryHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        if (!Inventory::Instance || !target.ObjectData) return {};
        return OneOrNone(Inventory::Instance->FindObjectInInventory(target.ObjectData->FileName()));
    }
};

class DialogueHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(DialogueHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget&) const override {
        Targets targets = DialogueManager::Instance ? DialogueManager::Instance->GetTutorialTargets() : Targets{};
        std::erase(targets, nullptr);
        return targets;
    }
};

class InterfaceButtonHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(InterfaceButtonHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        return OneOrNone(InterfaceController::GetButton(target.ObjectName));
    }
};

class InterfacePanelHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(InterfacePanelHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        UIController* panel = InterfaceController::GetPanel(target.ObjectName);
        if (!panel) return {};
        if (const auto* ho = dynamic_cast<HOPanelController*>(panel)) return OneOrNone(ho->Root());
        if (const auto* mg = dynamic_cast<MGPanelController*>(panel)) return OneOrNone(mg->Root());
        return {&panel->Object()};
    }
};

class locationHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(locationHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget& target) const override {
        SceneObject* object =
            LocationController::Current ? LocationController::Current->GetObject(target.ObjectName) : nullptr;
        const auto* small = object ? object->Get<MiniHOController>() : nullptr;
        return OneOrNone(small ? small->miniPanelRoot.Get() : object);
    }
};

REGISTER_RECORD(InventoryHandler);
REGISTER_RECORD(DialogueHandler);
REGISTER_RECORD(InterfaceButtonHandler);
REGISTER_RECORD(InterfacePanelHandler);
REGISTER_RECORD(locationHandler);
