#include "frontend/menu/pre_intro_player.h"

#include "core/analytics.h"
#include "core/editions.h"
#include "core/sound/audio_system.h"
#include "engine/animation/clip_player.h"
#include "engine/animation/tween.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/video_controller.h"

#include <utility>

void PreIntroPlayer::PlayVideo(std::function<void()> onComplete) {
    if (!VideoController::Instance) return onComplete();
    _onComplete = std::move(onComplete);
    _isSkiped = true;
    if (_skipButton) _skipButton->OnClick.Add(this, &PreIntroPlayer::SkipLogo);
    const bool isStandard = EditionManager::CurrentEdition() == EditionType::StandardEdition;
    const Ref<PreIntroPlayer> self = this;
    VideoController::Instance->PlayClipWithSubtitles(
        isStandard ? _preintroSE : _preintroCE,
        [self] {
            if (self) self->OnFilmGone();
        },
        [self] {
            if (self) self->OnClipEnded();
        },
        0, 0.5f);
    Analytics::Report("StartIntro");
}

void PreIntroPlayer::OnClipEnded() {
    _isSkiped = false;
    StartRoutine(ShowLogo());
}

Routine PreIntroPlayer::ShowLogo() {
    AudioSystem::PlayEffectSound(CommonSounds::logo_animation);
    if (_animator) {
        if (_mainCanvas) {
            _mainCanvas->Object().SetActive(true);
            _mainCanvas->SetAlpha(1);
            _mainCanvas->SetBlocksRaycasts(true);
        }
        if (_skipButton) _skipButton->Object().SetActive(true);
        _animator->Object().SetActive(true);
        _animator->PlayClip(_animation);
        co_await Until{[this] { return !_animator->IsPlaying(); }};
    }
    HideLogo();
}

void PreIntroPlayer::SkipLogo() {
    AudioSystem::StopAllEffects();
    StopAllRoutines();
    HideLogo();
}

// Together with the picture out of which it came.
void PreIntroPlayer::HideLogo() {
    if (_mainCanvas) {
        _mainCanvas->SetBlocksRaycasts(false);
        Tween::Fade(_mainCanvas, 0, 0.5f);
    }
    VideoController::Instance->SkipVideo(true);
}

void PreIntroPlayer::OnFilmGone() {
    StopAllRoutines();
    Analytics::Report("EndIntro", {{"skip", _isSkiped ? "True" : "False"}});
    if (const auto onComplete = std::exchange(_onComplete, {})) onComplete();
}

REGISTER_COMPONENT(PreIntroPlayer);
