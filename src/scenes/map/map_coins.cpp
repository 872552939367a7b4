#include "scenes/map/map_coins.h"

#include "core/saving/saved_lists.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "interface/obel_get_money_manager.h"
#include "scenes/map/map_location.h"

void ObelMapShowCoinsController::OnEnabled() {
    const int coins = Coins();
    _icon->SetActive(coins > 0);
    _count->SetText(std::to_string(coins));
}

int ObelMapShowCoinsController::Coins() const {
    int coins = 0;
    // The event "gmg_tiles" is the way to the game "mg_tiles".
    for (const std::string& event : SavedLists::Texts(Object().Need<MapLocation>().SceneID() + "_events"))
        if (event.starts_with("gmg_") || event.starts_with("gho_"))
            coins += ObelGetMoneyManager::ReceivedCoins(event.substr(1));
    return coins;
}

REGISTER_COMPONENT(ObelMapShowCoinsController);
