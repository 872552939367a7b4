#include "scenes/effects/option_effects.h"

#include "core/player_info.h"
#include "core/settings.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/actions/pointer_input.h"

void SettingsListener::OnCreated() {
    if (Settings::Instance)
        Settings::Instance->OnGameModeSettingsChanged.Add(this, &SettingsListener::OnSettingsChanged);
}

namespace {

void PlayInStory(ParticleSystem* particles, bool isWanted) {
    if (!particles || !PlayerInfo::IsStory()) return;
    const bool isOn = isWanted && Settings::IsOn(BOOLOPTIONS::SPARKLES);
    if (isOn && !particles->IsPlaying()) particles->Play();
    if (!isOn && particles->IsPlaying()) particles->StopAndClear();
}

}  // namespace

void GamePlayParticles::UpdateState() { PlayInStory(Object().Get<ParticleSystem>(), true); }

void GetEventParticles::UpdateState() { PlayInStory(_particles.Get(), SetInputStepMethods::IsInputOn(Object())); }

void GetEventParticles::OnPointerDown(const PointerEvent&) {
    if (_particles) _particles->StopAndClear();
}

// ---- special effects

void SpecialEffectsParticles::OnCreated() {
    if (_fxGameObjects.empty())
        Report::Warning("SpecialEffectsParticles has an empty array. Add elements to the list or delete the object.");
    if (Settings::Instance) Settings::Instance->OnOptionsChanged.Add(this, &SettingsListener::OnSettingsChanged);
    UpdateState();
}

void SpecialEffectsParticles::UpdateState() {
    const bool isOn = !Settings::Instance || Settings::Instance->OtherSettingsCurrent()->SpecialEffects;
    for (const auto& effect : _fxGameObjects)
        if (effect) effect->SetActive(isOn);
}

// ---- by hand

ParticleSystem* ZzParticlesPlaylist::At(int index) const {
    const bool exists = index >= 0 && index < std::ssize(_vfxToPlay) && _vfxToPlay[index];
    return exists ? _vfxToPlay[index]->Get<ParticleSystem>() : nullptr;
}

void ZzParticlesPlaylist::PlayVfx(int index) {
    if (ParticleSystem* particles = At(index)) particles->Play();
}

void ZzParticlesPlaylist::StopVfx(int index) {
    if (ParticleSystem* particles = At(index)) particles->Stop();
}

void ZzParticlesPlaylist::PlayAllVfx() {
    for (int i = 0; i < std::ssize(_vfxToPlay); ++i) PlayVfx(i);
}

void ZzParticlesPlaylist::StopAllVfx() {
    for (int i = 0; i < std::ssize(_vfxToPlay); ++i) StopVfx(i);
}

REGISTER_COMPONENT(GamePlayParticles);
REGISTER_COMPONENT(GetEventParticles);
REGISTER_COMPONENT(SpecialEffectsParticles);
REGISTER_COMPONENT(ZzParticlesPlaylist);
