#include "engine/engine.h"

#include "engine/animation/animated.h"
#include "engine/animation/tweens.h"
#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "engine/content/strings.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/objects/world.h"
#include "engine/physics/physics.h"
#include "engine/ports/ports.h"
#include "engine/routines/routines.h"
#include "engine/sound/sound.h"
#include "engine/text/fonts.h"
#include "engine/text/glyph_atlas.h"
#include "engine/ui/arranged.h"

// In the order in which they need each other.
struct Engine::Services {
    Clock clock;
    Random random;
    Assets assets;
    Strings strings;
    Tweens tweens;
    Ports ports;
    Sound sound;
    Fonts fonts;
    GlyphAtlas glyphAtlas;
    Input input;
    InputLock inputLock;
    Pointer pointer;
    Physics physics;
    Routines routines;
    Animations animations;
    Screen screen;
    DrawOrder drawOrder;
    Arrangement arrangement;
    World world;
    Prefabs prefabs;
    Scenes scenes;

    double fixedTime = 0;

    void Frame(float seconds);
    void FixedSteps();
};

Engine::Engine() : _services(std::make_unique<Services>()) {}
Engine::~Engine() = default;

void Engine::Frame(float seconds) { _services->Frame(seconds); }

void Engine::Services::Frame(float seconds) {
    clock.BeginFrame(seconds);
    scenes.Advance();
    sound.Advance(seconds);
    input.SetView(View::Current().ToWorld());
    input.Sample();
    world.StartNew();
    pointer.Dispatch();
    FixedSteps();
    physics.RefreshContacts();
    world.StartNew();
    world.Update();
    tweens.Update();
    routines.Resume(::routines::Phase::AfterUpdate);
    animations.Update();
    world.LateUpdate();
    arrangement.Update();
    world.DestroyMarked();
    if (Renderer::Exists()) Renderer::Get().DrawFrame();
    routines.Resume(::routines::Phase::EndOfFrame);
    physics.ReportLost();
    world.FreeDead();
    glyphAtlas.Tidy();
    assets.Tidy();
}

void Engine::Services::FixedSteps() {
    for (fixedTime += clock.Delta(); fixedTime >= Clock::FixedDelta; fixedTime -= Clock::FixedDelta) {
        world.FixedUpdate();
        tweens.FixedStep();
        physics.Step(Clock::FixedDelta);
        routines.Resume(::routines::Phase::FixedStep);
    }
}
