#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/video/video_clip.h"
#include "interface/subtitles.h"

// A film of the story with all that belongs to it: `video/NAME.json` beside `video/NAME.webm`.
class VideoData final : public Record {
    BOOST_DESCRIBE_CLASS(VideoData, (Record),
                         (VideoClip, PlaceholderText, IsSkippable, SkipIsOnInSec, FillsScreen, Soundtrack, Voice,
                          Subtitles),
                         (), (_previousSubtitles))

public:
    Asset<::VideoClip> VideoClip;
    std::string PlaceholderText;  // stands for a film that is still to be made
    bool IsSkippable = true;
    float SkipIsOnInSec = 3;
    bool FillsScreen = false;  // also a tablet's, where others would lose their sides and are framed
    Asset<AudioClip> Soundtrack, Voice;
    List<SubtitleData> Subtitles;

private:
    List<SubtitleData> _previousSubtitles;  // for the tools: those before the last change
};
