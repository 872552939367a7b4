#include "frontend/menu/pre_intro_player.h"

#include "core/analytics.h"
#include "core/sound/audio_system.h"
#include "engine/animation/clip_player.h"
#include "engine/animation/tween.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/video/video_player.h"

#include <utility>

void PreIntroPlayer::PlayVideo(std::function<void()> onComplete) {
    _onComplete = std::move(onComplete);
    _videoPlayer->Ended.Add(this, &PreIntroPlayer::OnFilmEnded);
    Object().SetActive(true);
    Analytics::Report("StartIntro");
}

void PreIntroPlayer::OnFilmEnded(VideoPlayer&) {
    _isFilmOver = true;
    Analytics::Report("EndIntro", {{"skip", "False"}});
    StartRoutine(ShowLogo());
}

Routine PreIntroPlayer::ShowLogo() {
    if (_animator) {
        AudioSystem::PlayEffectSound(CommonSounds::logo_animation);
        _animator->PlayClip(_animation);
        co_await Until{[this] { return !_animator->IsPlaying(); }};
    }
    End();
}

void PreIntroPlayer::Skip() {
    if (!_isFilmOver) Analytics::Report("EndIntro", {{"skip", "True"}});
    StopAllRoutines();
    End();
}

void PreIntroPlayer::End() {
    const auto onComplete = std::exchange(_onComplete, {});
    if (!onComplete) return;
    _videoPlayer->Stop();
    const Ref<CanvasGroup> screen = Object().Get<CanvasGroup>();
    screen->SetBlocksRaycasts(false);
    Tween::Fade(screen, 0, 0.5f).OnComplete([screen] { screen->Object().SetActive(false); });
    onComplete();
}

REGISTER_COMPONENT(PreIntroPlayer);
