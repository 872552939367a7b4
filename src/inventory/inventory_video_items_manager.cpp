#include "inventory/inventory_video_items_manager.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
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
    if (video != _inventoryVideos.end()) StartRoutine(PlayVideo("video/" + video->VideoClip, addedInvName));
}

Routine InventoryVideoItemsManager::PlayVideo(std::string clip, std::string item) {
    const Loading<VideoClip> loading = Assets::Get().LoadInBackground<VideoClip>(clip);
    while (!loading.IsDone()) co_await NextFrame();
    SceneObject* icon = Inventory::Instance->FindObjectInInventory(item);
    if (!icon) co_return;                                                // used meanwhile
    if (auto* picture = icon->Get<Image>()) picture->SetEnabled(false);  // the film takes its place, and its presses
    SceneObject& film = Instantiate(*_inventoryVideoControllerPrefab, icon);
    film.Need<VideoPlayer>().SetClip(loading.Result());
    film.SetActive(true);
}

REGISTER_COMPONENT(InventoryVideoItemsManager);
