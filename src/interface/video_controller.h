#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "interface/video_data.h"

#include <functional>
#include <string>

class Button;
class CanvasGroup;
class Letterbox;
class RawImage;
class SubtitleDisplayer;
class Text;
class VideoPlayer;

// Plays the films of the story over everything else, with their sound and subtitles. A film that is missing or
// damaged is over at once.
class VideoController final : public StaticInstance<VideoController>, public IPointerClick {
    BOOST_DESCRIBE_CLASS(VideoController, (StaticInstance<VideoController>), (), (),
                         (_canvasGroup, _videoPlayer, _videoOutputImage, _subsPanel, _textOutput, _textOutput2,
                          _dummyVideoTextOutput, _subtitlesDisplayer, _skipButton, _blockerImage, _letterbox))

public:
    static constexpr float DefaultFadeInTime = 0, DefaultFadeOutTime = 0.5f;

    // Calls back once the film has gone. With `videoOnFinish`, its last picture stays until SkipVideo.
    void PlayClipWithSubtitles(const std::string& videoId, std::function<void()> onComplete,
                               std::function<void()> videoOnFinish = {}, float fadeInTime = DefaultFadeInTime,
                               float fadeOutTime = DefaultFadeOutTime);
    void SkipVideo(bool forced);  // the one that is playing; forced, also one that is loading or has come to its end

    Event<const PointerEvent&> OnPressed;  // the film itself, where nothing lies above it
    void OnPointerClick(const PointerEvent& event) override { OnPressed(event); }

    bool IsPlaying() const;
    bool IsSkipClicked() const { return _isSkipClicked; }  // how the last film ended
    void SetFaderActive();                                 // hides the scene until the film begins
    RawImage* Picture() const { return _videoOutputImage.Get(); }

protected:
    void OnStarted() override;
    void OnUpdate() override;

private:
    void OnTimeScaleChanged(float scale);
    Routine Play(std::string videoId);
    Routine ShowSkipButton(float seconds);
    void ShowClip();
    void ShowPlaceholder();
    void ShowSubtitles();
    void OnClipEnded();
    void End();
    void Close();

    Ref<CanvasGroup> _canvasGroup;
    Ref<VideoPlayer> _videoPlayer;
    Ref<RawImage> _videoOutputImage;
    Ref<SceneObject> _subsPanel;          // seen with every film, as are the next two; any of them may be left out
    Ref<Text> _textOutput, _textOutput2;  // those of the displayer
    Ref<Text> _dummyVideoTextOutput;
    Ref<SubtitleDisplayer> _subtitlesDisplayer;
    Ref<Button> _skipButton;
    Ref<SceneObject> _blockerImage;
    Ref<Letterbox> _letterbox;  // may be left out, too

    enum class Phase { Idle, Loading, Playing, Ending } _phase = Phase::Idle;
    Asset<VideoData> _activeVideo;
    std::function<void()> _currentVideoOnComplete, _currentVideoOnFinish;
    float _fadeInTime = DefaultFadeInTime, _fadeOutTime = DefaultFadeOutTime;
    bool _isPlayingDummyVideo = false, _isSkipClicked = false;
    Subscription _skip, _ended;
};
