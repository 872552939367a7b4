#pragma once

#include "engine/base/list.h"
#include "interface/inventory_object_data.h"

#include "engine/objects/component.h"

struct InventoryVideo {
    Asset<InventoryObjectData> InvItem;
    std::string
        VideoClip;  // below video/; read beside the game when it plays, since what reads films takes long to load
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
    Routine PlayVideo(std::string clip, std::string item);

    List<InventoryVideo> _inventoryVideos;
    Ref<SceneObject> _inventoryVideoControllerPrefab;  // with a VideoPlayer
};
