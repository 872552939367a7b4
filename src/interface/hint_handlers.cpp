#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "hidden_objects/framework/ho_dialog_win_controller.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "interface/action_priority_comparator.h"
#include "interface/complex_icon_controller.h"
#include "interface/hint_behaviour.h"
#include "interface/hint_controller.h"
#include "interface/inventory.h"
#include "scenes/location_controller.h"
#include "scenes/zz_controller.h"
#include "story/dialogue_manager.h"
#include "story/vesk_phone_manager.h"

namespace HintSystem {

void HintBehaviour::CloseNotes() {
    if (const Ref<BigUniversalNoteController> note = PlayerInfo::Instance->ActiveNote) note->CloseNote();
    if (HOManager::CurrentHO() || !HOManager::CurrentOpenedNote) return;
    if (HOBigNoteController* note = HOManager::CurrentOpenedNote->BigNote()) note->CloseNote({}, true);
}

void HintBehaviour::PointInPairs(std::vector<Ref<SceneObject>> objects, int single, int pair) const {
    for (std::size_t i = 0; i < objects.size(); i += 2) {
        const bool hasPartner = i + 1 < objects.size();
        if (objects[i]) Hints().AddNewHint(*objects[i], hasPartner ? pair : single);
        if (hasPartner && objects[i + 1]) Hints().AddNewHint(*objects[i + 1], pair);
        Hints().StartAnimation();
    }
}

namespace {

constexpr int Chosen = HintController::ChosenLayer;

// ---- close-ups, and things carried

// The next thing to do in the close-up; where nothing is left, the way out of it.
class ActiveZoneHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(ActiveZoneHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return PlayerInfo::Instance->ActiveZone().Get() != nullptr; }
    bool LiesOverInterface() const override { return true; }

    bool Behaviour() override {
        CloseNotes();
        const ZoneControllerBase* zone = PlayerInfo::Instance->ActiveZone().Get();
        const auto* closeUp = dynamic_cast<const ZZController*>(zone);
        if (const ZZController* nested = closeUp ? closeUp->GetOpenedNestedZone() : nullptr) zone = nested;
        for (const auto& hintable : ActionPriorityComparator::Sorted(zone->Hintables()))
            if (hintable->IsHintable()) return Hints().PointAt(*hintable);
        if (zone->BtnClose()) Hints().ShowAnimation(&zone->BtnClose()->Object());
        return false;
    }
};

// An item in the bar that leads into a scene just now.
class ComplexInvWithGateHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(ComplexInvWithGateHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        return Inventory::Instance && Inventory::Instance->IsThereAnyComplexInvWithGate();
    }
    bool Behaviour() override {
        CloseNotes();
        Hints().ShowAnimation(&Inventory::Instance->IsThereAnyComplexInvWithGate()->Object());
        return false;
    }
};

// ---- what other parts of the game ask for

class CustomHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(CustomHandler, (HintBehaviour), (), (), ())

    // After a new start its owner has to ask for it again before it can help in its own scene.
    bool Condition() const override {
        const CustomHint& hint = Hints().GetCustomHint();
        return !hint.Scene.empty() && (!IsHere(hint) || hint.GetHintTargetFunc);
    }
    bool Behaviour() override {
        CloseNotes();
        const CustomHint hint = Hints().GetCustomHint();
        if (!IsHere(hint)) {
            Hints().ShowDialogueWindow(hint.Scene);
            return false;
        }
        for (SceneObject* target : hint.GetHintTargetFunc()) Hints().ShowAnimation(target);
        return !hint.ShouldHintDischarge || hint.ShouldHintDischarge();
    }
    static bool IsHere(const CustomHint& hint) { return hint.Scene == SceneTransition::CurrentSceneName(); }
};

// ---- the story

class DialogueHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(DialogueHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        return DialogueManager::Instance && DialogueManager::Instance->IsDialogueActive();
    }
    bool LiesOverInterface() const override { return true; }
    bool Behaviour() override {
        Hints().ShowAnimation(DialogueManager::Instance->GetHintTarget());
        return true;
    }
};

class NoteHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(NoteHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        const Ref<BigUniversalNoteController>& note = PlayerInfo::Instance->ActiveNote;
        return note && note->HasActions();
    }
    bool Behaviour() override {
        bool isResetHint = false;
        Hints().ShowAnimation(PlayerInfo::Instance->ActiveNote->GetHint(isResetHint));
        return isResetHint;
    }
};

class PhoneHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(PhoneHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        return VeskPhoneManager::Instance && VeskPhoneManager::Instance->IsActive() &&
               PlayerInfo::Instance->ActiveInteractive;
    }
    bool Behaviour() override {
        const int layer = VeskPhoneManager::Instance->GetViewCanvasOrderIndex() + 2;
        PointInPairs(PlayerInfo::Instance->ActiveInteractive->GetHintObject(), layer, layer);
        return true;
    }
};

// A puzzle that lies open in the location or its close-up.
class InteractiveHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(InteractiveHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        const Ref<InteractiveManager>& puzzle = PlayerInfo::Instance->ActiveInteractive;
        return puzzle && puzzle->HintableRoot() == PlayerInfo::Instance->ActiveZone().Get() &&
               !puzzle->IsInteractiveWon();
    }
    bool Behaviour() override {
        CloseNotes();
        PointInPairs(PlayerInfo::Instance->ActiveInteractive->GetHintObject(), Chosen, Chosen);
        return true;
    }
};

// ---- hidden objects, and what is played again

class HOHandler : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(HOHandler, (HintBehaviour), (), (), ())

    bool Condition() const override { return HOManager::CurrentHO() != nullptr; }
    bool Behaviour() override {
        CloseNotes();
        if (!HOManager::CurrentHO()) return false;
        bool isResetHint = false;
        const SceneObjects targets = HOManager::GetHintInfo(isResetHint);
        PointInPairs(targets, Chosen, Hints().OverInterface());
        return isResetHint && !targets.empty();
    }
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

class ExpeditionHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(ExpeditionHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        return !PlayerInfo::Instance->IsStoryMode && PlayerInfo::CurrentLevelMode() == LevelMode::expedition;
    }
    bool Behaviour() override {
        CloseNotes();
        if (!LocationController::Current) return false;
        const auto pieces = LocationController::Current->GetCollectibleObjects();
        if (pieces.empty()) return false;
        Hints().ShowAnimation(pieces.front().Get());
        return true;
    }
};

REGISTER_RECORD(ActiveZoneHandler);
REGISTER_RECORD(ComplexInvWithGateHandler);
REGISTER_RECORD(CustomHandler);
REGISTER_RECORD(DialogueHandler);
REGISTER_RECORD(NoteHandler);
REGISTER_RECORD(PhoneHandler);
REGISTER_RECORD(InteractiveHandler);
REGISTER_RECORD(HOHandler);
REGISTER_RECORD(RaplayHOHandler);
REGISTER_RECORD(HOWinHandler);
REGISTER_RECORD(ExpeditionHandler);

}  // namespace

}  // namespace HintSystem
