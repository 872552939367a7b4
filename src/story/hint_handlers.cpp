#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "story/dialogue_manager.h"
#include "story/diary/diary_manager.h"
#include "story/phone/vesk_phone_manager.h"

namespace HintSystem {

namespace {

class DialogueHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(DialogueHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return DialogueManager::Instance && DialogueManager::IsDialogueActive(); }
    bool LiesOverInterface() const override { return true; }
    bool Behaviour() override {
        SceneObject* const thing = DialogueManager::Instance->GetHintTarget();
        Hints().ShowAnimation(thing);
        return thing;  // it may have been taken just now
    }
};

// What the open page asks. Any other page closes the notebook, since help lies in the place then.
class DiaryHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(DiaryHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return DiaryManager::Instance && DiaryManager::Instance->IsOpen(); }
    bool Behaviour() override {
        const std::vector<SceneObject*> answers = DiaryManager::Instance->DiaryHint();
        if (answers.empty()) return Hints().ShowHint();
        PointInPairs({answers.begin(), answers.end()}, HintController::ChosenLayer, HintController::ChosenLayer);
        return true;
    }
};

// The wireless rings, or lies open.
class PhoneHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(PhoneHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return VeskPhoneManager::Instance && VeskPhoneManager::Instance->IsActive(); }
    bool Behaviour() override {
        const std::vector<SceneObject*> objects = VeskPhoneManager::Instance->GetHintObject();
        const auto* own = objects.empty() ? nullptr : objects.front()->GetInParents<Canvas>();
        const int layer = own ? own->SortingOrder() + 2 : HintController::ChosenLayer;
        PointInPairs({objects.begin(), objects.end()}, layer, layer);
        return !objects.empty();  // a hint without an answer costs nothing
    }
};

REGISTER_RECORD(DialogueHandler);
REGISTER_RECORD(DiaryHandler);
REGISTER_RECORD(PhoneHandler);

}  // namespace

}  // namespace HintSystem
