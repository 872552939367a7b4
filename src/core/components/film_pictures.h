#pragma once

#include "engine/assets/assets.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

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

enum class ModeEnum { Horizontal, Vertical };
BOOST_DESCRIBE_ENUM(ModeEnum, Horizontal, Vertical)

// Lets the picture on its object run past, over and over, as a road under wheels.
class MovingRoadShaderController final : public Component {
    BOOST_DESCRIBE_CLASS(MovingRoadShaderController, (Component), (), (), (_speed, _timeDelta, _mode))

protected:
    void OnStarted() override;

private:
    float _speed = 100, _timeDelta = 0;  // units a second, and the seconds it is ahead at the start
    ModeEnum _mode = ModeEnum::Horizontal;
};
