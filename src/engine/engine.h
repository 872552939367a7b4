#pragma once

#include "engine/animation/animated.h"
#include "engine/animation/tweens.h"
#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "engine/content/strings.h"
#include "engine/drawing/draw_order.h"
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

// The whole engine: its services in the order in which they need each other, and the frame that turns
// them. Everything in the game happens inside Frame, on one thread.
class Engine {
public:
    // Advances everything by one frame. Callers cap `seconds`, so that nothing jumps over a cell.
    void Frame(float seconds);

private:
    void FixedSteps();

    Clock _clock;
    Random _random;
    Assets _assets;
    Strings _strings;
    Tweens _tweens;
    Ports _ports;
    Sound _sound;
    Fonts _fonts;
    GlyphAtlas _glyphAtlas;
    Input _input;
    InputLock _inputLock;
    Pointer _pointer;
    Physics _physics;
    Routines _routines;
    Animations _animations;
    Screen _screen;
    DrawOrder _drawOrder;
    Arrangement _arrangement;
    World _world;
    Prefabs _prefabs;
    Scenes _scenes;
    double _fixedTime = 0;
};
