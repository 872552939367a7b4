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
#include "engine/input/unanswered_presses.h"
#include "engine/objects/missing.h"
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
    UnansweredPresses unansweredPresses;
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
    // Components answer for what they throw. Should one slip through, only the rest of its phase is lost.
    const auto phase = [&watch](const char* name, const auto& work) {
        try {
            work();
        } catch (...) {
            ReportFailure(nullptr, name);
        }
        watch.EndOf(name);
    };
    clock.BeginFrame(seconds);
    phase("scenes", [&] { scenes.Advance(); });
    phase("sound", [&] { sound.Advance(seconds); });
    phase("start", [&] {
        input.SetView(View::Current().ToWorld());
        input.Sample();
        world.StartNew();
    });
    phase("pointer", [&] { pointer.Dispatch(); });
    phase("physics", [&] {
        FixedSteps();
        physics.RefreshContacts();
    });
    phase("update", [&] {
        world.StartNew();
        world.Update();
    });
    phase("tweens", [&] { tweens.Update(); });
    phase("routines", [&] { routines.Resume(::routines::Phase::AfterUpdate); });
    phase("late update", [&] {
        animations.Update();
        world.LateUpdate();
    });
    phase("arrangement", [&] { arrangement.Update(); });
    phase("destruction", [&] { world.DestroyMarked(); });
    phase("drawing", [&] {
        if (Renderer::Exists()) Renderer::Get().DrawFrame();
    });
    phase("tidying", [&] {
        routines.Resume(::routines::Phase::EndOfFrame);
        physics.ReportLost();
        world.FreeDead();
        glyphAtlas.Tidy();
        assets.Tidy();
        files::TellWhatIsLost();
    });
}

void Engine::Services::FixedSteps() {
    for (fixedTime += clock.Delta(); fixedTime >= Clock::FixedDelta; fixedTime -= Clock::FixedDelta) {
        world.FixedUpdate();
        physics.Step(Clock::FixedDelta);
    }
}
