#include "engine/drawing/card_copies.h"

#include "engine/base/clock.h"
#include "engine/drawing/texture.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <mutex>

namespace {

constexpr int PixelsAtOnce = 1 << 17;  // they stay in the processor's cache on their way

std::uint32_t Multiplied(std::uint32_t pixel) {
    const std::uint32_t alpha = pixel >> 24;
    const std::uint32_t outer = (pixel & 0xff00ff) * alpha + 0x800080, green = (pixel >> 8 & 0xff) * alpha + 0x80;
    return ((outer + (outer >> 8 & 0xff00ff)) >> 8 & 0xff00ff) | ((green + (green >> 8)) & 0xff00) | alpha << 24;
}

int s_cards = 0;

}  // namespace

// Textures may go on any thread, but only this one may speak to the graphics card.
struct Renderer::CardCopies::Old {
    std::mutex mutex;
    std::vector<SDL_Texture*> textures;
};

Renderer::CardCopies::CardCopies(SDL_Renderer& card) : _card(card), _number(++s_cards), _old(std::make_shared<Old>()) {}

SDL_Texture* Renderer::CardCopies::Of(const Texture& texture) {
    if (!Begin(texture)) return nullptr;
    while (!texture._written.IsEmpty()) GoOn(texture);
    return static_cast<SDL_Texture*>(texture._copy.get());
}

bool Renderer::CardCopies::Begin(const Texture& texture) {
    if (texture._copy && texture._renderer == _number) return true;
    SDL_Texture* copy =
        SDL_CreateTexture(&_card, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, texture._width, texture._height);
    if (!copy) return false;
    texture._copy = {copy, [old = _old](void* gone) {
                         const std::lock_guard lock(old->mutex);
                         old->textures.push_back(static_cast<SDL_Texture*>(gone));
                     }};
    texture._renderer = _number;
    texture._written = {0, 0, texture._width, texture._height};
    return true;
}

// Whole rows of what has been written, from the top.
void Renderer::CardCopies::GoOn(const Texture& texture) {
    Texture::Area& area = texture._written;
    if (area.IsEmpty()) return;
    const int width = area.right - area.left;
    const int height = std::clamp(PixelsAtOnce / width, 1, area.bottom - area.top);
    _multiplied.resize(static_cast<std::size_t>(width) * height);
    for (int row = 0; row < height; ++row) {
        const std::uint32_t* from =
            &texture.Pixels()[static_cast<std::size_t>(area.top + row) * texture._width + area.left];
        std::transform(from, from + width, &_multiplied[static_cast<std::size_t>(row) * width], Multiplied);
    }
    const SDL_Rect place{area.left, area.top, width, height};
    SDL_UpdateTexture(static_cast<SDL_Texture*>(texture._copy.get()), &place, _multiplied.data(),
                      width * static_cast<int>(sizeof(std::uint32_t)));
    area.top += height;
    if (area.top < area.bottom) return;
    area = {};
    texture.LeaveToCard();
}

bool Renderer::CardCopies::IsCopying() {
    if (!_copiedAhead && Clock::Get().IsLive()) _copiedAhead = Texture::TakeNew();
    return _copiedAhead != nullptr;
}

// What was read for a place comes here little by little. The place isn't shown before all of it has come.
void Renderer::CardCopies::CopyAhead() {
    using Time = std::chrono::steady_clock;
    for (const auto end = Time::now() + std::chrono::milliseconds(4); IsCopying() && Time::now() < end;) {
        const bool hasRoom = Begin(*_copiedAhead);
        if (hasRoom) GoOn(*_copiedAhead);
        if (!hasRoom || _copiedAhead->_written.IsEmpty()) _copiedAhead.reset();
    }
}

void Renderer::CardCopies::DestroyOld() {
    const std::lock_guard lock(_old->mutex);
    for (SDL_Texture* copy : _old->textures) SDL_DestroyTexture(copy);
    _old->textures.clear();
}
