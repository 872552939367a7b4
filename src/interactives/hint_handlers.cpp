#include "engine/reflection/register.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "kits/interactive_manager.h"
#include "scenes/zz_controller.h"

namespace HintSystem {

namespace {

constexpr int Chosen = HintController::ChosenLayer;

// A puzzle that lies open in the location or its close-up.
class InteractiveHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(InteractiveHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        const InteractiveManager* puzzle = InteractiveManager::OpenAndUnsolved();
        return puzzle && puzzle->HintableRoot() == ZZController::OnTop().Get();
    }
    bool Behaviour() override {
        CloseNotes();
        const std::vector<SceneObject*> objects = InteractiveManager::OpenAndUnsolved()->GetHintObject();
        PointInPairs({objects.begin(), objects.end()}, Chosen, Chosen);
        return !objects.empty();  // a hint without an answer costs nothing
    }
};

REGISTER_RECORD(InteractiveHandler);

}  // namespace

}  // namespace HintSystem
