#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/video/video_clip.h"
#include "interface/inventory_object_data.h"

class RawImage;
class VideoPlayer;

// A picture that shows a film.
class GetEventVideoController : public Component {
    BOOST_DESCRIBE_CLASS(GetEventVideoController, (Component), (), (), (_videoPlayer, _videoOutputImage))

protected:
    void OnUpdate() override;
    VideoPlayer& Player() const { return *_videoPlayer; }

private:
    Ref<VideoPlayer> _videoPlayer;
    Ref<RawImage> _videoOutputImage;
};

// One that lies on an item's icon, in place of its picture.
class InventoryVideoController final : public GetEventVideoController {
    BOOST_DESCRIBE_CLASS(InventoryVideoController, (GetEventVideoController), (), (), ())

public:
    void PlayVideo(SceneObject& invObject, const Asset<VideoClip>& clip);
};

struct InventoryVideo {
    Asset<InventoryObjectData> InvItem;
    std::string VideoClip;  // its key; read only when it plays, since what reads films takes long to load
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
    Routine PlayVideo(std::string key, std::string item);

    List<InventoryVideo> _inventoryVideos;
    Ref<SceneObject> _inventoryVideoControllerPrefab;  // with such a controller
};
