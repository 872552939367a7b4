#include "minigames/wooden_hand/wooden_hand.h"

#include "engine/reflection/register.h"
#include "kits/fade_look.h"

namespace MG::Fingerposition {

void MmgFingerpositionStage::UpdateFinger(int finger, int position, float seconds) {
    const auto& looks = Fingers[finger].StateObjects;
    for (const auto& look : looks) FadeLook(*look, look == looks[position], seconds);  // two positions may look alike
}

void MmgFingerpositionStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!isVisible) CloseAlphaNotes();
    Base::SetVisibleForReset(isVisible, std::move(onComplete));
}

void MmgFingerpositionStage::Complete() {
    CloseAlphaNotes();
    Base::Complete();
}

void MmgFingerpositionStage::CloseAlphaNotes() {
    for (const auto& note : _alphaNotes) note->Close(true);
}

}  // namespace MG::Fingerposition

void MG::Fingerposition2::MmgFingerposition2Stage::UpdateFinger(int finger, int position, float seconds) {
    const auto& [button, turning, angles, indicators] = Fingers[finger];
    Tween::TurnLocal(Appear(turning), angles[position], seconds).TiedTo(Object());
}

REGISTER_COMPONENT(MG::Fingerposition::MmgFingerpositionStage);
REGISTER_COMPONENT(MG::Fingerposition2::MmgFingerposition2Stage);
