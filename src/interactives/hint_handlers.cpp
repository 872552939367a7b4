#include "core/player_info.h"
#include "engine/reflection/register.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "interactives/interactive_manager.h"
#include "interface/vesk_phone_manager.h"
#include "scenes/zone_controller_base.h"

namespace HintSystem {

namespace {

constexpr int Chosen = HintController::ChosenLayer;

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

REGISTER_RECORD(PhoneHandler);
REGISTER_RECORD(InteractiveHandler);

}  // namespace

}  // namespace HintSystem
