#include "engine/reflection/register.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "story/dialogue_manager.h"
#include "story/phone/vesk_phone_manager.h"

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

// The wireless rings, or lies open.
class PhoneHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(PhoneHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        return VeskPhoneManager::Instance && VeskPhoneManager::Instance->IsActive() &&
               !DialogueManager::IsDialogueActive();
    }
    bool Behaviour() override {
        const std::vector<SceneObject*> objects = VeskPhoneManager::Instance->GetHintObject();
        const int layer = VeskPhoneManager::Instance->GetViewCanvasOrderIndex() + 2;
        PointInPairs({objects.begin(), objects.end()}, layer, layer);
        return !objects.empty();  // a hint without an answer costs nothing
    }
};

REGISTER_RECORD(DialogueHandler);
REGISTER_RECORD(PhoneHandler);

}  // namespace

}  // namespace HintSystem
