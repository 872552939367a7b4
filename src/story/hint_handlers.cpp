#include "engine/reflection/register.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "story/dialogue_manager.h"

namespace HintSystem {

namespace {

class DialogueHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(DialogueHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return DialogueManager::Instance && DialogueManager::IsDialogueActive(); }
    bool LiesOverInterface() const override { return true; }
    bool Behaviour() override {
        Hints().ShowAnimation(DialogueManager::Instance->GetHintTarget());
        return true;
    }
};

REGISTER_RECORD(DialogueHandler);

}  // namespace

}  // namespace HintSystem
