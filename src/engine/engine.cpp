#include "engine/engine.h"

#include "engine/animation/animated.h"
#include "engine/animation/tweens.h"
#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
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

#include <time.h>

#include <utility>

namespace {

class PhaseWatch {
public:
    explicit PhaseWatch(std::vector<PhaseTime>* times) : _times(times), _begin(times ? Now() : 0) {}
    void EndOf(const char* phase) {
        if (!_times) return;
        const double now = Now();
        _times->push_back({phase, now - std::exchange(_begin, now)});
    }

private:
    static double Now() {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
    }

    std::vector<PhaseTime>* _times;
    double _begin;
};

}  // namespace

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

    void Frame(float seconds, std::vector<PhaseTime>* times);
    void FixedSteps();
};

Engine::Engine() : _services(std::make_unique<Services>()) {}
Engine::~Engine() = default;

void Engine::Frame(float seconds, std::vector<PhaseTime>* times) { _services->Frame(seconds, times); }

void Engine::Services::Frame(float seconds, std::vector<PhaseTime>* times) {
    PhaseWatch watch(times);
    clock.BeginFrame(seconds);
    scenes.Advance();
    watch.EndOf("scenes");
    sound.Advance(seconds);
    watch.EndOf("sound");
    input.SetView(View::Current().ToWorld());
    input.Sample();
    world.StartNew();
    watch.EndOf("start");
    pointer.Dispatch();
    watch.EndOf("pointer");
    FixedSteps();
    physics.RefreshContacts();
    watch.EndOf("physics");
    world.StartNew();
    world.Update();
    watch.EndOf("update");
    tweens.Update();
    watch.EndOf("tweens");
    routines.Resume(::routines::Phase::AfterUpdate);
    watch.EndOf("routines");
    animations.Update();
    world.LateUpdate();
    watch.EndOf("late update");
    arrangement.Update();
    watch.EndOf("arrangement");
    world.DestroyMarked();
    watch.EndOf("destruction");
    if (Renderer::Exists()) Renderer::Get().DrawFrame();
    watch.EndOf("drawing");
    routines.Resume(::routines::Phase::EndOfFrame);
    physics.ReportLost();
    world.FreeDead();
    glyphAtlas.Tidy();
    assets.Tidy();
    files::TellWhatIsLost();
    watch.EndOf("tidying");
}

void Engine::Services::FixedSteps() {
    for (fixedTime += clock.Delta(); fixedTime >= Clock::FixedDelta; fixedTime -= Clock::FixedDelta) {
        world.FixedUpdate();
        physics.Step(Clock::FixedDelta);
        routines.Resume(::routines::Phase::FixedStep);
    }
}
