#include "inventory/inventory_video_items_manager.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/video/video_player.h"
#include "inventory/inventory.h"

#include <algorithm>

void InventoryVideoItemsManager::OnCreated() {
    Inventory::OnAddToInventory.Add(this, &InventoryVideoItemsManager::CheckAndPlayVideo);
}

void InventoryVideoItemsManager::CheckAndPlayVideo(const std::string& addedInvName) {
    const auto video = std::find_if(_inventoryVideos.begin(), _inventoryVideos.end(), [&](const auto& one) {
        return one.InvItem && one.InvItem->FileName() == addedInvName;
    });
    if (video == _inventoryVideos.end()) return;
    SceneObject* icon = Inventory::Instance->FindObjectInInventory(addedInvName);
    SceneObject& film = Instantiate(*_inventoryVideoControllerPrefab, icon);
    film.Get<VideoPlayer>()->SetClip(Assets::Get().Load<VideoClip>("video/" + video->VideoClip));
    film.SetActive(true);
}

REGISTER_COMPONENT(InventoryVideoItemsManager);
