#include "graphics_card.h"

#include <SDL.h>
#include <dlfcn.h>

#include <chrono>

namespace {

using Time = std::chrono::steady_clock;

Time::duration s_spent{};
double s_megabytes = 0;

struct Watch {
    Time::time_point begin = Time::now();
    ~Watch() { s_spent += Time::now() - begin; }
};

void Count(SDL_Texture* texture, int way) {
    int width = 0, height = 0;
    if (texture) SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    s_megabytes += way * 4e-6 * width * height;
}

}  // namespace

double MillisecondsOfCard() { return std::chrono::duration<double, std::milli>(s_spent).count(); }
double MegabytesOfCard() { return s_megabytes; }

#define REAL(name) static const auto real = reinterpret_cast<decltype(&name)>(dlsym(RTLD_NEXT, #name))
#define TIMED(name, parameters, arguments) \
    int name parameters {                  \
        REAL(name);                        \
        const Watch watch;                 \
        return real arguments;             \
    }

extern "C" {

TIMED(SDL_UpdateTexture, (SDL_Texture * t, const SDL_Rect* place, const void* pixels, int pitch),
      (t, place, pixels, pitch))
TIMED(SDL_RenderGeometryRaw,
      (SDL_Renderer * r, SDL_Texture* t, const float* xy, int xyStep, const SDL_Color* color, int colorStep,
       const float* uv, int uvStep, int count, const void* indices, int indexCount, int indexSize),
      (r, t, xy, xyStep, color, colorStep, uv, uvStep, count, indices, indexCount, indexSize))
TIMED(SDL_RenderReadPixels, (SDL_Renderer * r, const SDL_Rect* place, Uint32 format, void* pixels, int pitch),
      (r, place, format, pixels, pitch))
TIMED(SDL_RenderFlush, (SDL_Renderer * r), (r))
TIMED(SDL_RenderClear, (SDL_Renderer * r), (r))
TIMED(SDL_SetRenderTarget, (SDL_Renderer * r, SDL_Texture* t), (r, t))
TIMED(SDL_RenderCopy, (SDL_Renderer * r, SDL_Texture* t, const SDL_Rect* from, const SDL_Rect* to), (r, t, from, to))

SDL_Texture* SDL_CreateTexture(SDL_Renderer* r, Uint32 format, int access, int width, int height) {
    REAL(SDL_CreateTexture);
    const Watch watch;
    SDL_Texture* texture = real(r, format, access, width, height);
    Count(texture, 1);
    return texture;
}

void SDL_DestroyTexture(SDL_Texture* texture) {
    REAL(SDL_DestroyTexture);
    const Watch watch;
    Count(texture, -1);
    real(texture);
}
}
