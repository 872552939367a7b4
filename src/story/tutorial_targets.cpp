#include "engine/reflection/register.h"
#include "interface/tutorial_target.h"
#include "story/dialogue_manager.h"

class DialogueHandler final : public TutorialHandler {
    BOOST_DESCRIBE_CLASS(DialogueHandler, (TutorialHandler), (), (), ())
    Targets AddTarget(const TutorialTarget&) const override {
        Targets targets = DialogueManager::Instance ? DialogueManager::Instance->GetTutorialTargets() : Targets{};
        std::erase(targets, nullptr);
        return targets;
    }
};

REGISTER_RECORD(DialogueHandler);
