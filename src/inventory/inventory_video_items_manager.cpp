#include "inventory/inventory_video_items_manager.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/raw_image.h"
#include "engine/video/video_player.h"
#include "inventory/inventory.h"

#include <algorithm>

// ---- a film

void GetEventVideoController::OnUpdate() {
    if (const Asset<Texture>& picture = _videoPlayer->Output()) _videoOutputImage->SetTexture(picture);
}

void InventoryVideoController::PlayVideo(SceneObject& invObject, const Asset<VideoClip>& clip) {
    if (auto* picture = invObject.Get<Image>()) picture->SetEnabled(false);  // its presses come here, too
    Object().SetActive(false);  // a player that plays at once begins with its clip
    Player().SetClip(clip);
    Object().SetActive(true);
}

// ---- whose icons have one

void InventoryVideoItemsManager::OnCreated() {
    Inventory::OnAddToInventory.Add(this, &InventoryVideoItemsManager::CheckAndPlayVideo);
}

void InventoryVideoItemsManager::CheckAndPlayVideo(const std::string& addedInvName) {
    const auto video = std::find_if(_inventoryVideos.begin(), _inventoryVideos.end(), [&](const auto& one) {
        return one.InvItem && one.InvItem->FileName() == addedInvName;
    });
    if (video != _inventoryVideos.end()) StartRoutine(PlayVideo(video->VideoClip, addedInvName));
}

Routine InventoryVideoItemsManager::PlayVideo(std::string key, std::string item) {
    const Loading<VideoClip> loading = Assets::Get().LoadInBackground<VideoClip>(key);
    while (!loading.IsDone()) co_await NextFrame();
    const Asset<VideoClip> clip = loading.Result();
    SceneObject* icon = Inventory::Instance->FindObjectInInventory(item);
    if (!clip || !icon) co_return;  // the picture stays, or the item has been used meanwhile
    SceneObject& film = Instantiate(*_inventoryVideoControllerPrefab, icon);
    film.Need<InventoryVideoController>().PlayVideo(*icon, clip);
}

REGISTER_COMPONENT(GetEventVideoController);
REGISTER_COMPONENT(InventoryVideoController);
REGISTER_COMPONENT(InventoryVideoItemsManager);
