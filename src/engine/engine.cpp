#include "engine/engine.h"

#include "engine/drawing/renderer.h"

void Engine::Frame(float seconds) {
    _clock.BeginFrame(seconds);
    _scenes.Advance();
    _sound.Advance(seconds);
    _input.SetView(View::Current().ToWorld());
    _input.Sample();
    _world.StartNew();
    _pointer.Dispatch();
    FixedSteps();
    _physics.RefreshContacts();
    _world.StartNew();
    _world.Update();
    _tweens.Update();
    _routines.Resume(routines::Phase::AfterUpdate);
    _animations.Update();
    _world.LateUpdate();
    _arrangement.Update();
    _world.DestroyMarked();
    if (Renderer::Exists()) Renderer::Get().DrawFrame();
    _routines.Resume(routines::Phase::EndOfFrame);
    _physics.ReportLost();
    _world.FreeDead();
    _glyphAtlas.Tidy();
}

void Engine::FixedSteps() {
    for (_fixedTime += _clock.Delta(); _fixedTime >= Clock::FixedDelta; _fixedTime -= Clock::FixedDelta) {
        _world.FixedUpdate();
        _tweens.FixedStep();
        _physics.Step(Clock::FixedDelta);
        _routines.Resume(routines::Phase::FixedStep);
    }
}
