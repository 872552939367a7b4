#include "engine/engine.h"

void Engine::Frame(float seconds) {
    _clock.BeginFrame(seconds);
    _sound.Advance(seconds);
    _world.StartNew();
    FixedSteps();
    _world.StartNew();
    _world.Update();
    _tweens.Update();
    _routines.Resume(routines::Phase::AfterUpdate);
    _world.LateUpdate();
    _world.DestroyMarked();
    _routines.Resume(routines::Phase::EndOfFrame);
    _world.FreeDead();
    _glyphAtlas.Tidy();
}

void Engine::FixedSteps() {
    for (_fixedTime += _clock.Delta(); _fixedTime >= Clock::FixedDelta; _fixedTime -= Clock::FixedDelta) {
        _world.FixedUpdate();
        _tweens.FixedStep();
        _routines.Resume(routines::Phase::FixedStep);
    }
}
