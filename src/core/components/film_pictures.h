#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <cstdint>
#include <vector>

class Texture;
class VideoClip;
class VideoPlayer;

// Plays a film on the image of its object, seen only where a second film, its mask, is bright.
class VideoWithMaskController final : public Component {
    BOOST_DESCRIBE_CLASS(VideoWithMaskController, (Component), (), (), (MainVideo, MaskVideo))

protected:
    void OnStarted() override;
    void OnLateUpdate() override;

private:
    VideoPlayer* AddPlayer(const char* name, const Asset<VideoClip>& clip);

    Asset<VideoClip> MainVideo, MaskVideo;
    Ref<VideoPlayer> _main, _mask;
    Asset<Texture> _masked;
    std::vector<std::uint32_t> _pixels;
    double _shown = -1;
};
