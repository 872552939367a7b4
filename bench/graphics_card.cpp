// Stands between the game and SDL.

#include "graphics_card.h"

#include <SDL.h>
#include <dlfcn.h>

#include <unordered_map>

namespace {

std::unordered_map<SDL_Texture*, SDL_Point> s_sizes;

}  // namespace

double MegabytesOfCard() {
    double bytes = 0;
    for (const auto& [texture, size] : s_sizes) bytes += 4.0 * size.x * size.y;
    return bytes / 1e6;
}

#define REAL(name) static const auto real = reinterpret_cast<decltype(&name)>(dlsym(RTLD_NEXT, #name))

extern "C" {

SDL_Renderer* SDL_CreateRenderer(SDL_Window* window, int, Uint32) {
    REAL(SDL_CreateRenderer);
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    return real(window, -1, SDL_RENDERER_SOFTWARE);
}

SDL_Texture* SDL_CreateTexture(SDL_Renderer* renderer, Uint32 format, int access, int width, int height) {
    REAL(SDL_CreateTexture);
    SDL_Texture* texture = real(renderer, format, access, 1, 1);
    if (texture) s_sizes[texture] = {width, height};
    return texture;
}

void SDL_DestroyTexture(SDL_Texture* texture) {
    REAL(SDL_DestroyTexture);
    s_sizes.erase(texture);
    real(texture);
}

int SDL_QueryTexture(SDL_Texture* texture, Uint32*, int*, int* width, int* height) {
    const SDL_Point size = s_sizes.at(texture);
    *width = size.x;
    *height = size.y;
    return 0;
}

int SDL_UpdateTexture(SDL_Texture*, const SDL_Rect*, const void*, int) { return 0; }
int SDL_SetTextureBlendMode(SDL_Texture*, SDL_BlendMode) { return 0; }
int SDL_SetRenderDrawBlendMode(SDL_Renderer*, SDL_BlendMode) { return 0; }
int SDL_SetRenderTarget(SDL_Renderer*, SDL_Texture*) { return 0; }
int SDL_RenderSetClipRect(SDL_Renderer*, const SDL_Rect*) { return 0; }
int SDL_RenderClear(SDL_Renderer*) { return 0; }
int SDL_RenderFillRect(SDL_Renderer*, const SDL_Rect*) { return 0; }
int SDL_RenderCopy(SDL_Renderer*, SDL_Texture*, const SDL_Rect*, const SDL_Rect*) { return 0; }
int SDL_RenderGeometryRaw(SDL_Renderer*, SDL_Texture*, const float*, int, const SDL_Color*, int, const float*, int, int,
                          const void*, int, int) {
    return 0;
}
int SDL_RenderReadPixels(SDL_Renderer*, const SDL_Rect*, Uint32, void*, int) { return 0; }
int SDL_RenderFlush(SDL_Renderer*) { return 0; }
}
