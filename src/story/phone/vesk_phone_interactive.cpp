#include "story/phone/vesk_phone_interactive.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

// It is no puzzle that lies open: hints ask the wireless itself, once the player has it.
void VeskPhoneInteractive::OnEnabled() {
    if (VeskPhoneManager::Instance && !IsInteractiveWon()) VeskPhoneManager::Instance->AddTasks(_tasks, *this);
}

void VeskPhoneInteractive::OnDisabled() {
    if (VeskPhoneManager::Instance) VeskPhoneManager::Instance->TakeBackTasks(*this);
}

void VeskPhoneInteractive::Win() {
    if (_winAction) _winAction->SetActive(true);
}

std::vector<SceneObject*> VeskPhoneInteractive::GetHintObject() {
    return VeskPhoneManager::Instance ? VeskPhoneManager::Instance->GetHintObject() : std::vector<SceneObject*>{};
}

void VeskPhoneStateSetter::SetState() {
    if (VeskPhoneManager::Instance) VeskPhoneManager::Instance->SetButtonState(_state);
}

REGISTER_COMPONENT(VeskPhoneInteractive);
REGISTER_COMPONENT(VeskPhoneStateSetter);
