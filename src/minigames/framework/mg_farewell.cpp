#include "minigames/framework/mg_farewell.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "scenes/map/map_manager.h"

void MgFarewell::OnCreated() {
    const std::string& game = Object().GetScene().Name();
    const bool isStory = PlayerInfo::IsStory();
    if (isStory && PlayerInfo::IsEventDone(game, "win_" + game)) StartRoutine(Leave());
}

void MgFarewell::Begin() {
    for (SceneObject* child : std::vector(Object().Children())) child->SetActive(true);
    StartRoutine(Leave());
}

// Unless the player was faster.
Routine MgFarewell::Leave() {
    const auto quiet = InterfaceController::KeepQuiet();
    co_await Seconds(_seconds);
    const std::string place = MapManager::Instance ? MapManager::Instance->CurrentLocation() : "";
    if (!place.empty() && !SceneTransition::IsLoadingInProgress()) SceneTransition::SwitchToScene(place);
}

REGISTER_COMPONENT(MgFarewell);
