#include "frontend/logo/logo_view_manager.h"

#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"

void LogoViewManager::OnCreated() {
    for (const auto& logo : _logos)
        if (logo) logo->Object().SetActive(false);
    if (!_skipButton) return;
    _skipButton->OnClick.Add(this, &LogoViewManager::OnClickSkipLogo);
    _skipButton->SetEnabled(false);
}

Routine LogoViewManager::Process() {
    if (_skipButton) _skipButton->SetEnabled(true);
    for (_currentLogoIndex = 0; _currentLogoIndex < static_cast<int>(_logos.size()); ++_currentLogoIndex)
        if (ALogoViewItem* logo = _logos[_currentLogoIndex].Get(); logo && logo->IsWanted()) co_await ShowLogo(*logo);
    if (_skipButton) _skipButton->SetEnabled(false);
}

Routine LogoViewManager::ShowLogo(ALogoViewItem& item) {
    const Asset<AudioClip> sound = item.Sound;
    if (sound) AudioSystem::PlayEffectSound(sound);
    co_await Seconds(0.2f);
    item.Object().SetActive(true);
    co_await item.Prepare();
    co_await Tween::Fade(_fadeGroup, 0, _fadeTime);
    co_await item.Process();
    co_await Tween::Fade(_fadeGroup, 1, _fadeTime);
    if (sound) AudioSystem::StopEffect(sound);
    item.Object().SetActive(false);
}

void LogoViewManager::OnClickSkipLogo() {
    if (_currentLogoIndex < static_cast<int>(_logos.size()) && _logos[_currentLogoIndex])
        _logos[_currentLogoIndex]->Skip();
}

REGISTER_COMPONENT(LogoViewManager);
