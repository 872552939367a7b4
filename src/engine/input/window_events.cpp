// Translates what SDL reports into what Input knows. SDL turns touches into mouse events and the other
// way round; those copies are left out. Fingers beyond the first are ignored until it is lifted.

#include "engine/input/input.h"
#include "engine/input/typing_place.h"

#include <SDL.h>

namespace {

Vec2 WindowSize(Uint32 windowId) {
    int width = 0, height = 0;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSizeInPixels(window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

// Mouse positions come in points of the desktop, of which a fine screen has fewer than pixels.
Vec2 FromMouse(Uint32 windowId, int x, int y) {
    int width = 0, height = 0;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    if (width == 0 || height == 0) return {};
    const Vec2 pixels = WindowSize(windowId);
    return {x * pixels.x / width, pixels.y - y * pixels.y / height};
}

SDL_Rect ToPoints(SDL_Window* window, const Box& place) {
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    const Vec2 pixels = WindowSize(SDL_GetWindowID(window));
    if (pixels.x == 0 || pixels.y == 0) return {};
    const Vec2 scale = Vec2{static_cast<float>(width), static_cast<float>(height)} / pixels;
    return {static_cast<int>(place.min.x * scale.x), static_cast<int>((pixels.y - place.max.y) * scale.y),
            static_cast<int>(place.Size().x * scale.x), static_cast<int>(place.Size().y * scale.y)};
}

Vec2 FromFinger(const SDL_TouchFingerEvent& finger) {
    return Vec2{finger.x, 1 - finger.y} * WindowSize(finger.windowID);
}

Key FromSdl(SDL_Keycode code) {
    switch (code) {
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_ESCAPE:
            return Key::Escape;
        case SDLK_AC_BACK:
            return Key::Back;
        case SDLK_TAB:
            return Key::Tab;
        case SDLK_SPACE:
            return Key::Space;
        case SDLK_BACKSPACE:
            return Key::Backspace;
        case SDLK_DELETE:
            return Key::Delete;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_UP:
            return Key::Up;
        case SDLK_DOWN:
            return Key::Down;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        case SDLK_a:
            return Key::A;
        case SDLK_c:
            return Key::C;
        case SDLK_v:
            return Key::V;
        case SDLK_x:
            return Key::X;
        default:
            return Key::Other;
    }
}

KeyPress FromSdl(const SDL_KeyboardEvent& event) {
    const Uint16 held = event.keysym.mod;
    return {.key = FromSdl(event.keysym.sym),
            .alt = (held & KMOD_ALT) != 0,
            .control = (held & KMOD_CTRL) != 0,
            .shift = (held & KMOD_SHIFT) != 0,
            .isRepeat = event.repeat != 0};
}

}  // namespace

void Input::ListenToWindow() {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_MOUSEMOTION:
                if (event.motion.which != SDL_TOUCH_MOUSEID)
                    MovePointer(FromMouse(event.motion.windowID, event.motion.x, event.motion.y));
                break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) break;
                MovePointer(FromMouse(event.button.windowID, event.button.x, event.button.y));
                event.type == SDL_MOUSEBUTTONDOWN ? PressPointer() : ReleasePointer();
                break;
            case SDL_MOUSEWHEEL:
                TurnWheel(event.wheel.preciseY);
                break;
            case SDL_FINGERDOWN:
                if (event.tfinger.touchId == SDL_MOUSE_TOUCHID || _finger) break;
                _finger = event.tfinger.fingerId;
                BeginTouch(FromFinger(event.tfinger));
                break;
            case SDL_FINGERMOTION:
                if (_finger == event.tfinger.fingerId) MoveTouch(FromFinger(event.tfinger));
                break;
            case SDL_FINGERUP:
                if (_finger != event.tfinger.fingerId) break;
                _finger.reset();
                MoveTouch(FromFinger(event.tfinger));
                EndTouch();
                break;
            case SDL_KEYDOWN:
                PressKey(FromSdl(event.key));
                break;
            case SDL_TEXTINPUT:
                Type(event.text.text);
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) SetFocus(true);
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
                    _finger.reset();
                    SetFocus(false);
                }
                break;
            case SDL_QUIT:
                WantQuit();
                break;
            default:
                break;
        }
    }
}

void TellTypingPlace(const Box& place) {
    SDL_Window* window = SDL_WasInit(SDL_INIT_VIDEO) ? SDL_GetKeyboardFocus() : nullptr;
    if (!window) return;
    const SDL_Rect line = ToPoints(window, place);
    SDL_SetTextInputRect(&line);
}

void Input::BeginTyping() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StartTextInput();
}

void Input::EndTyping() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
}
