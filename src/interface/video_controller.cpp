#include "interface/video_controller.h"

#include "core/analytics.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/animation/tween.h"
#include "engine/assets/folders.h"
#include "engine/base/report.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/raw_image.h"
#include "engine/ui/ui_rect.h"
#include "engine/video/video_player.h"
#include "interface/letterbox.h"

#include <filesystem>
#include <utility>

namespace {

// Films lie in content/video, or in one of its folders.
std::string KeyOf(const std::string& videoId) {
    std::error_code ignored;
    for (const auto& folder : std::filesystem::directory_iterator(Folders::Content() / "video", ignored))
        if (const std::string key = "video/" + folder.path().filename().string() + "/" + videoId;
            folder.is_directory(ignored) && Assets::Get().Exists(key))
            return key;
    return "video/" + videoId;
}

}  // namespace

void VideoController::OnStarted() {
    _skip = _skipButton->OnClick.Listen([this] { SkipVideo(true); });
    TimeManager::OnTimeScaleChanged.Add(this, &VideoController::OnTimeScaleChanged);
}

// A film runs in real time; in a pause it stands still with the rest of the game.
void VideoController::OnUpdate() { _videoPlayer->SetSpeed(TimeManager::Pause() ? 0 : 1); }

// Otherwise music plays on in a pause; here it belongs to the picture.
void VideoController::OnTimeScaleChanged(float scale) {
    AudioSystem* const audio = AudioSystem::Instance.Get();
    if (audio && IsPlaying()) scale == 0 ? audio->Pause() : audio->UnPause();
}

bool VideoController::IsPlaying() const { return _isPlayingDummyVideo || _videoPlayer->IsPlaying(); }

void VideoController::SetFaderActive() { _blockerImage->SetActive(true); }

void VideoController::PlayClipWithSubtitles(const std::string& videoId, std::function<void()> onComplete,
                                            std::function<void()> videoOnFinish, float fadeInTime, float fadeOutTime) {
    if (_phase != Phase::Idle) {
        Report::Warning("Video " + videoId + " isn't shown, since there is another one");
        if (onComplete) onComplete();
        return;
    }
    _phase = Phase::Loading;
    _isSkipClicked = false;
    _currentVideoOnComplete = std::move(onComplete);
    _currentVideoOnFinish = std::move(videoOnFinish);
    _fadeInTime = fadeInTime;
    _fadeOutTime = fadeOutTime;
    if (fadeInTime == 0 && !TimeManager::Pause()) SetFaderActive();
    StartRoutine(Play(videoId));
}

Routine VideoController::Play(std::string videoId) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    const Loading<VideoData> loading = Assets::Get().LoadInBackground<VideoData>(KeyOf(videoId));
    // A window that stops the time may have been opened since the film was asked for, and would lie below it for good.
    co_await Until{[&] { return loading.IsDone() && !TimeManager::Pause(); }};
    _activeVideo = loading.Result();
    if (!_activeVideo) {
        Report::Error("Video " + videoId + " not found!");
        co_return Close();
    }
    if (_activeVideo->VideoClip) {
        _videoPlayer->SetClip(_activeVideo->VideoClip);
        _videoPlayer->Prepare();
        co_await Until{[&] { return _videoPlayer->IsPrepared(); }};
        ShowClip();
    } else {
        ShowPlaceholder();
    }
    _phase = Phase::Playing;
    ShowSubtitles();
    // Else the menu may open behind it, where nobody can close it, and stop the time.
    UnansweredPresses::Get().Forget();
}

// As high as the screen, or the room between the frames there; what is too wide for it goes out of sight.
void VideoController::ShowClip() {
    const VideoClip& clip = *_activeVideo->VideoClip;
    UiRect& frame = _videoOutputImage->Object().Need<UiRect>();
    frame.SetSizeDelta({frame.SizeDelta().y * static_cast<float>(clip.Width()) / static_cast<float>(clip.Height()),
                        frame.SizeDelta().y});
    if (_letterbox) _letterbox->SetEnabled(!_activeVideo->FillsScreen);
    _videoOutputImage->SetTexture(_videoPlayer->Output());
    _videoOutputImage->Object().SetActive(true);
    _canvasGroup->Object().SetActive(true);
    _canvasGroup->SetAlpha(0);
    Tween::Fade(_canvasGroup, 1, _fadeInTime);
    if (_activeVideo->IsSkippable) StartRoutine(ShowSkipButton(_activeVideo->SkipIsOnInSec));
    if (AudioSystem* const audio = AudioSystem::Instance.Get()) {
        if (_activeVideo->Voice) AudioSystem::PlayVoice(_activeVideo->Voice, false);
        audio->StopAllMusic();
        if (_activeVideo->Soundtrack) audio->PlayMusic(_activeVideo->Soundtrack, false);
    }
    _ended = _videoPlayer->Ended.Listen([this](VideoPlayer&) { OnClipEnded(); });
    _videoPlayer->Play();
}

void VideoController::ShowPlaceholder() {
    _isPlayingDummyVideo = true;
    _canvasGroup->Object().SetActive(true);
    _videoOutputImage->SetColor({0, 0, 0, 1});
    _videoOutputImage->Object().SetActive(true);
    _dummyVideoTextOutput->SetText(_activeVideo->PlaceholderText);
    _dummyVideoTextOutput->Object().SetActive(true);
    StartRoutine(ShowSkipButton(0));
}

void VideoController::ShowSubtitles() {
    if (_subsPanel) _subsPanel->SetActive(true);
    for (const Ref<Text>& output : {_textOutput, _textOutput2})
        if (output) output->Object().SetActive(true);
    _subtitlesDisplayer->Object().SetActive(true);
    _subtitlesDisplayer->Clear();
    _subtitlesDisplayer->StartRoutine(_subtitlesDisplayer->Begin(_activeVideo->Subtitles, "Voiceovers"));
}

Routine VideoController::ShowSkipButton(float seconds) {
    co_await Seconds(seconds);
    _skipButton->Object().SetActive(true);
}

void VideoController::OnClipEnded() {
    if (_currentVideoOnFinish)
        _currentVideoOnFinish();
    else
        End();
}

void VideoController::SkipVideo(bool forced) {
    if (_phase == Phase::Idle || _phase == Phase::Ending || (!forced && !IsPlaying())) return;
    _isSkipClicked = true;
    if (AudioSystem::Instance && _activeVideo && _activeVideo->Voice)
        AudioSystem::Instance->StopVoice(_activeVideo->Voice);
    End();
}

void VideoController::End() {
    _phase = Phase::Ending;
    StopAllRoutines();
    _ended = {};
    _isPlayingDummyVideo = false;
    _videoPlayer->Pause();
    _skipButton->Object().SetActive(false);
    _blockerImage->SetActive(false);
    if (_activeVideo) CommonAnalyticsEvents::EndCutSceneReport(_activeVideo->FileName(), _isSkipClicked);
    Tween::Fade(_canvasGroup, 0, _fadeOutTime).OnComplete([this] { Close(); });
}

void VideoController::Close() {
    _subtitlesDisplayer->Clear();
    if (_subsPanel) _subsPanel->SetActive(false);
    _dummyVideoTextOutput->SetText("");
    _videoPlayer->SetClip(nullptr);
    _videoOutputImage->SetTexture(nullptr);  // else the last picture would stay until the next film
    _videoOutputImage->SetColor({1, 1, 1, 1});
    _videoOutputImage->Object().SetActive(false);
    _canvasGroup->Object().SetActive(false);
    _canvasGroup->SetAlpha(1);
    _blockerImage->SetActive(false);
    if (std::exchange(_activeVideo, nullptr) && AudioSystem::Instance) AudioSystem::Instance->ResumeAutoplayMusic();
    _currentVideoOnFinish = {};
    _phase = Phase::Idle;
    if (const auto onComplete = std::exchange(_currentVideoOnComplete, {})) onComplete();
}

REGISTER_RECORD(VideoData);
REGISTER_COMPONENT(VideoController);
