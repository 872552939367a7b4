#pragma once

#include "engine/video/video_clip.h"
#include "interface/inventory_object_data.h"

#include "engine/objects/component.h"

struct InventoryVideo {
    Asset<InventoryObjectData> InvItem;
    Asset<::VideoClip> VideoClip;
};
BOOST_DESCRIBE_STRUCT(InventoryVideo, (), (InvItem, VideoClip))

// Some items are more than a picture: a film plays on their icons in the bar.
class InventoryVideoItemsManager final : public Component {
    BOOST_DESCRIBE_CLASS(InventoryVideoItemsManager, (Component), (), (),
                         (_inventoryVideos, _inventoryVideoControllerPrefab))

public:
    void CheckAndPlayVideo(const std::string& addedInvName);

protected:
    void OnCreated() override;

private:
    std::vector<InventoryVideo> _inventoryVideos;
    Ref<SceneObject> _inventoryVideoControllerPrefab;  // with a VideoPlayer
};
