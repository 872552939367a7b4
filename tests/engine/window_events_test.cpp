#include "engine/engine.h"
#include "engine/input/input.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace {

class WindowEventsTest : public testing::Test {
protected:
    void SetUp() override {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
        _window = SDL_CreateWindow("test", 0, 0, 1366, 768, 0);
        SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    }
    void TearDown() override {
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    void MouseMove(int x, int y, Uint32 which = 0) {
        SDL_Event event{.motion = {.type = SDL_MOUSEMOTION, .windowID = SDL_GetWindowID(_window), .which = which}};
        event.motion.x = x;
        event.motion.y = y;
        SDL_PushEvent(&event);
    }
    void MouseButton(Uint32 type, Uint8 button, Uint32 which = 0) {
        SDL_Event event{.button = {.type = type, .windowID = SDL_GetWindowID(_window), .which = which}};
        event.button.button = button;
        event.button.x = 683;
        event.button.y = 84;
        SDL_PushEvent(&event);
    }
    void Finger(Uint32 type, SDL_FingerID finger, float x, float y) {
        SDL_Event event{.tfinger = {.type = type, .touchId = 1, .fingerId = finger, .x = x, .y = y}};
        event.tfinger.windowID = SDL_GetWindowID(_window);
        SDL_PushEvent(&event);
    }
    void PressKey(SDL_Keycode code, Uint16 modifiers) {
        SDL_Event event{.key = {.type = SDL_KEYDOWN}};
        event.key.keysym.sym = code;
        event.key.keysym.mod = modifiers;
        SDL_PushEvent(&event);
    }

    Engine engine;
    Input& input = Input::Get();

private:
    SDL_Window* _window = nullptr;
};

}  // namespace

TEST_F(WindowEventsTest, TheMouseIsThePointerAndItsCopyOfATouchIsNot) {
    MouseMove(0, 0);
    MouseButton(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_RIGHT);
    MouseMove(5, 5, SDL_TOUCH_MOUSEID);
    engine.Frame(0.1f);
    EXPECT_EQ(input.Position(), Vec2(-683, 384));
    EXPECT_FALSE(input.IsHeld());

    MouseButton(SDL_MOUSEBUTTONDOWN, SDL_BUTTON_LEFT);
    engine.Frame(0.1f);
    EXPECT_EQ(input.Position(), Vec2(0, 300));
    EXPECT_TRUE(input.WasPressed() && !input.IsTouch());
}

TEST_F(WindowEventsTest, TheFirstFingerIsThePointerUntilItIsLifted) {
    Finger(SDL_FINGERDOWN, 7, 0.5f, 0.5f);
    Finger(SDL_FINGERDOWN, 8, 0.1f, 0.1f);
    engine.Frame(0.1f);
    Finger(SDL_FINGERMOTION, 8, 0.2f, 0.2f);
    Finger(SDL_FINGERUP, 8, 0.2f, 0.2f);
    engine.Frame(0.1f);
    EXPECT_TRUE(input.IsHeld() && input.IsTouch());
    EXPECT_EQ(input.Position(), Vec2(0, 0));
    Finger(SDL_FINGERUP, 7, 0.5f, 0.25f);
    engine.Frame(0.1f);
    EXPECT_EQ(input.Phase(), TouchPhase::Ended);
    EXPECT_EQ(input.Position(), Vec2(0, 192));
}

TEST_F(WindowEventsTest, KeysCarryWhatIsHeldWithThem) {
    PressKey(SDLK_RETURN, KMOD_LALT);
    PressKey(SDLK_AC_BACK, 0);
    SDL_Event quit{.type = SDL_QUIT};
    SDL_PushEvent(&quit);
    engine.Frame(0.1f);
    EXPECT_TRUE(input.WasAltEnterPressed() && input.WasPressed(Key::Back) && input.IsQuitWanted());
}
