#include "core/player_info.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_dialog_win_controller.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "scenes/actions/executor.h"

namespace HintSystem {

namespace {

constexpr int Chosen = HintController::ChosenLayer;

class HOHandler : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(HOHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return HOManager::CurrentHO() != nullptr; }
    bool Behaviour() override {
        CloseNotes();
        if (!HOManager::CurrentHO()) return false;
        bool isResetHint = false;
        const SceneObjects targets = HOManager::GetHintInfo(isResetHint);
        if (targets.empty()) return !IsAnythingComing() && PointInCloseUp();
        PointInPairs(targets, Chosen, Hints().OverInterface());
        return isResetHint;
    }

    // What is left to find may wait for something else, as a lock that wants an item; or only for what is just shown.
    static bool IsAnythingComing() { return Executor::Instance && Executor::Instance->IsExecuteInProgress(); }
};

class RaplayHOHandler final : public HOHandler {
    BOOST_DESCRIBE_CLASS(RaplayHOHandler, (HOHandler), (), (), ())

    bool Condition() const override {
        return !PlayerInfo::Instance->IsStoryMode && PlayerInfo::CurrentLevelMode() == LevelMode::replayHO;
    }
};

class HOWinHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(HOWinHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return Window() && Window()->IsActiveInHierarchy(); }
    bool LiesOverInterface() const override { return true; }
    bool Behaviour() override {
        CloseNotes();
        Hints().ShowAnimation(Window());
        return true;
    }
    static SceneObject* Window() {
        const bool isThere = HOManager::Instance && HOManager::Instance->DialogWin;
        return isThere ? &HOManager::Instance->DialogWin->Object() : nullptr;
    }
};

REGISTER_RECORD(HOHandler);
REGISTER_RECORD(RaplayHOHandler);
REGISTER_RECORD(HOWinHandler);

}  // namespace

}  // namespace HintSystem
