#include "engine/reflection/register.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "story/dialogue_manager.h"
#include "story/diary/diary_manager.h"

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

REGISTER_RECORD(DialogueHandler);
REGISTER_RECORD(DiaryHandler);

}  // namespace

}  // namespace HintSystem
