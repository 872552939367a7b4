#include "core/player_info.h"
#include "engine/reflection/register.h"
#include "hints/hint_behaviour.h"
#include "hints/hint_controller.h"
#include "interface/vesk_phone_manager.h"
#include "kits/interactive_manager.h"
#include "scenes/zone_controller_base.h"

namespace HintSystem {

namespace {

constexpr int Chosen = HintController::ChosenLayer;

class OfActiveInteractive : public HintBehaviour {
    BOOST_DESCRIBE_CLASS(OfActiveInteractive, (HintBehaviour), (), (), ())

protected:
    bool PointAtNext(int layer) const {  // a hint without an answer costs nothing
        const std::vector<SceneObject*> objects = PlayerInfo::Instance->ActiveInteractive->GetHintObject();
        PointInPairs({objects.begin(), objects.end()}, layer, layer);
        return !objects.empty();
    }
};

class PhoneHandler final : public OfActiveInteractive {
    BOOST_DESCRIBE_CLASS(PhoneHandler, (OfActiveInteractive), (), (), ())

    bool Condition() const override {
        return VeskPhoneManager::Instance && VeskPhoneManager::Instance->IsActive() &&
               PlayerInfo::Instance->ActiveInteractive;
    }
    bool Behaviour() override {
        const int layer = VeskPhoneManager::Instance->GetViewCanvasOrderIndex() + 2;
        return PointAtNext(layer);
    }
};

// A puzzle that lies open in the location or its close-up.
class InteractiveHandler final : public OfActiveInteractive {
    BOOST_DESCRIBE_CLASS(InteractiveHandler, (OfActiveInteractive), (), (), ())

    bool Condition() const override {
        const Ref<InteractiveManager>& puzzle = PlayerInfo::Instance->ActiveInteractive;
        return puzzle && puzzle->HintableRoot() == PlayerInfo::Instance->ActiveZone().Get() &&
               !puzzle->IsInteractiveWon();
    }
    bool Behaviour() override {
        CloseNotes();
        return PointAtNext(Chosen);
    }
};

REGISTER_RECORD(PhoneHandler);
REGISTER_RECORD(InteractiveHandler);

}  // namespace

}  // namespace HintSystem
