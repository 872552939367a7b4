#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "interface/tutorial_target.h"
#include "story/choice_controller.h"
#include "story/dialogue_manager.h"
#include "story/phone/vesk_phone_manager.h"

// Answers are pointed at together, those of a choice in a place, too.
class DialogueHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(DialogueHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget&) const override {
        if (const auto choices = World::Get().FindAll<ChoiceController>(); !choices.empty())
            return {&choices.front()->Object()};
        Targets targets = DialogueManager::Instance ? DialogueManager::Instance->GetTutorialTargets() : Targets{};
        std::erase(targets, nullptr);
        return targets.size() > 1 ? Targets{targets.front()->Parent()} : targets;
    }
};

class WirelessHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(WirelessHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget&) const override {
        return OneOrNone(VeskPhoneManager::Instance ? VeskPhoneManager::Instance->GetTutorialTarget() : nullptr);
    }
};

REGISTER_RECORD(DialogueHandler);
REGISTER_RECORD(WirelessHandler);
