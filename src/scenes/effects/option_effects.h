#pragma once

#include "engine/base/list.h"
#include "engine/drawing/particle_system.h"
#include "engine/input/pointer_events.h"

#include <boost/describe/class.hpp>

// Effects that follow what the player has chosen in the options.
class SettingsListener : public Component {
    BOOST_DESCRIBE_CLASS(SettingsListener, (Component), (UpdateState), (), ())

public:
    virtual void UpdateState() = 0;
    virtual void OnSettingsChanged() { UpdateState(); }

protected:
    void OnCreated() override;
};

// Sparkles of the game mode, only in the story.
class GamePlayParticles final : public SettingsListener {
    BOOST_DESCRIBE_CLASS(GamePlayParticles, (SettingsListener), (), (), ())

public:
    void UpdateState() override;

protected:
    void OnEnabled() override { UpdateState(); }
};

// Likewise, on something to take or use: only as long as it can be pressed.
class GetEventParticles final : public SettingsListener, public IPointerDown {
    BOOST_DESCRIBE_CLASS(GetEventParticles, (SettingsListener), (), (), (_particles))

public:
    ParticleSystem* Particles() const { return _particles.Get(); }
    void UpdateState() override;
    void OnPointerDown(const PointerEvent&) override;

protected:
    void OnEnabled() override { UpdateState(); }

private:
    Ref<ParticleSystem> _particles;
};

// Objects that are there only with special effects.
class SpecialEffectsParticles final : public SettingsListener {
    BOOST_DESCRIBE_CLASS(SpecialEffectsParticles, (SettingsListener), (), (), (_fxGameObjects))

public:
    void UpdateState() override;

protected:
    void OnCreated() override;

private:
    List<Ref<SceneObject>> _fxGameObjects;
};

// Particles to be played by what scenes bind.
class ZzParticlesPlaylist final : public Component {
    BOOST_DESCRIBE_CLASS(ZzParticlesPlaylist, (Component), (PlayVfx, StopVfx, PlayAllVfx, StopAllVfx), (), (_vfxToPlay))

public:
    void PlayVfx(int index);
    void StopVfx(int index);
    void PlayAllVfx();
    void StopAllVfx();

private:
    ParticleSystem* At(int index) const;

    List<Ref<SceneObject>> _vfxToPlay;
};
