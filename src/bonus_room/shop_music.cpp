#include "bonus_room/shop_music.h"

#include "core/sound/audio_system.h"

namespace {

constexpr float FadeOutSeconds = 1, FadeInSeconds = 0.5f, PreviewSeconds = 20;

AudioSource& Channel() { return AudioSystem::Instance->MusicSource(); }

}  // namespace

bool ShopMusicPreview::TryPlayPreview(const Asset<AudioClip>& clip, std::function<void()> onStop) {
    if (!AudioSystem::Instance || !clip) return false;
    if (clip == _clipInPreview) return Stop(), false;
    if (_state == State::Free) {
        _originalClip = Channel().Clip();
        _originalTime = Channel().Position();
    }
    EndPreview();
    _clipInPreview = clip;
    _clipInPreviewOnStop = std::move(onStop);
    if (_state == State::StartFadeout) return true;  // what fades makes way for this one now
    _running.Stop();
    _running = _host.StartRoutine(Play());
    return true;
}

void ShopMusicPreview::Stop() {
    if (_state == State::Free || _state == State::RestoringOriginal) return;
    _running.Stop();
    _running = _host.StartRoutine(Restore());
}

void ShopMusicPreview::EndPreview() {
    _clipInPreview = nullptr;
    if (const auto onStop = std::exchange(_clipInPreviewOnStop, {})) onStop();
}

Routine ShopMusicPreview::Play() {
    _state = State::StartFadeout;
    co_await FadeOut();
    _state = State::Playing;
    co_await FadeIn(_clipInPreview, 0);
    co_await Seconds(PreviewSeconds);
    co_await Restore();
}

Routine ShopMusicPreview::Restore() {
    EndPreview();
    _state = State::RestoringOriginal;
    co_await FadeOut();
    co_await FadeIn(_originalClip, _originalTime);
    _originalClip = nullptr;
    _state = State::Free;
}

Routine ShopMusicPreview::FadeOut() {
    AudioSystem::Instance->StopAutoplayMusic();
    Tween::KillAllOf(&Channel());
    co_await Tween::Volume(Channel(), 0, FadeOutSeconds).Unscaled();
    Channel().Stop();
}

Routine ShopMusicPreview::FadeIn(Asset<AudioClip> clip, float position) {
    if (!clip) co_return AudioSystem::Instance->ResumeAutoplayMusic();
    Channel().SetClip(clip);
    Channel().SetPosition(position);
    AudioSystem::Instance->PlayMusic(clip, false);
    co_await Until([] { return Channel().IsPlaying(); });
    Channel().SetVolume(0);
    co_await Tween::Volume(Channel(), AudioSystem::Instance->AudioMusicVolume, FadeInSeconds).Unscaled();
}

// The player leaves in the middle: the next place finds the music as this one did.
ShopMusicPreview::~ShopMusicPreview() {
    if (_state == State::Free || !AudioSystem::Instance) return;
    Tween::KillAllOf(&Channel());
    if (_originalClip) {
        Channel().SetClip(_originalClip);
        Channel().SetPosition(_originalTime);
    }
    AudioSystem::Instance->PlayMusic(_originalClip, false);
}
