/*
 * Makes a clip of a film file by probing it for size and length; a file that can't be probed gives
 * null, and no pictures are kept here.
 */
#include "engine/video/video_clip.h"

#include "engine/assets/assets.h"
#include "engine/video/video_stream.h"

std::shared_ptr<VideoClip> VideoClip::Open(std::string name, std::filesystem::path file) {
    const std::optional<VideoInfo> info = VideoStream::Probe(file);
    if (!info) return nullptr;
    // The constructor is private, out of make_shared's reach.
    const std::shared_ptr<VideoClip> clip(new VideoClip);
    clip->_name = std::move(name);
    clip->_file = std::move(file);
    clip->_width = info->width;
    clip->_height = info->height;
    clip->_length = info->length;
    return clip;
}

REGISTER_ASSET_LOADER(VideoClip, VideoClip::Open, ".mp4", ".webm", ".mkv");
