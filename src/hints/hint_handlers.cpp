#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "hints/action_priority_comparator.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inventory.h"
#include "scenes/location_controller.h"
#include "scenes/notes/big_universal_note_controller.h"
#include "scenes/zz_controller.h"

#include <algorithm>

namespace HintSystem {

void HintBehaviour::CloseNotes() {
    if (const Ref<BigUniversalNoteController> note = PlayerInfo::Instance->ActiveNote) note->CloseNote();
    OnCloseNotes();
}

bool HintBehaviour::PointInCloseUp() const {
    const Ref<ZoneControllerBase> zone = ZZController::OnTop();
    if (!zone) return false;
    if (IHintable* next = NextIn(*zone)) return Hints().PointAt(*next);
    if (zone->BtnClose()) Hints().ShowAnimation(&zone->BtnClose()->Object());
    return false;
}

// A search or a puzzle in a close-up within this one may be known only to the place, which leads the player here.
IHintable* HintBehaviour::NextIn(const ZoneControllerBase& closeUp) {
    const auto isIn = [&](IHintable& hintable) {
        bool isResetHint = false;
        const std::vector<SceneObject*> targets = hintable.GetHintTarget(isResetHint);
        return std::any_of(targets.begin(), targets.end(),
                           [&](const SceneObject* target) { return target && target->IsWithin(closeUp.Object()); });
    };
    const auto find = [&](const std::vector<Ref<IHintable>>& hintables) -> IHintable* {
        for (const auto& hintable : ActionPriorityComparator::Sorted(hintables))
            if (hintable->IsHintable() && isIn(*hintable)) return hintable.Get();
        return nullptr;
    };
    IHintable* next = find(closeUp.Hintables());
    return next || !LocationController::Current ? next : find(LocationController::Current->GetIHintables());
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
        return PointInCloseUp();
    }
};

// An item in the bar that leads into a scene just now, where there is something to do.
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

// ---- what is played again

class ExpeditionHandler final : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(ExpeditionHandler, (HintBehaviour), (), (), ())

    bool Condition() const override {
        return !PlayerInfo::Instance->IsStoryMode && PlayerInfo::CurrentLevelMode() == LevelMode::expedition;
    }
    bool IsForExpeditions() const override { return true; }
    bool Behaviour() override {
        CloseNotes();
        if (!LocationController::Current) return false;
        for (const auto& piece : LocationController::Current->GetCollectibleObjects())
            if (SceneObject* target = WayTo(piece.Get())) {
                Hints().ShowAnimation(target);
                return true;
            }
        return false;
    }

    // What lies in a close-up is reached by its gate.
    static SceneObject* WayTo(SceneObject* target) {
        while (target && !target->IsActiveInHierarchy()) {
            const auto* closeUp = target->GetInParents<ZZController>(Search::WithInactive);
            target = closeUp ? closeUp->Gate() : nullptr;
        }
        return target;
    }
};

REGISTER_RECORD(ActiveZoneHandler);
REGISTER_RECORD(ComplexInvWithGateHandler);
REGISTER_RECORD(CustomHandler);
REGISTER_RECORD(NoteHandler);
REGISTER_RECORD(ExpeditionHandler);

}  // namespace

}  // namespace HintSystem
