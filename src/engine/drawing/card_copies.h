#pragma once

#include "engine/drawing/renderer.h"

#include <cstdint>
#include <memory>
#include <vector>

// The copies of textures on the graphics card. One is made when its texture is first drawn, or little by little before
// that, and follows whatever is written on it. It goes with its texture.
class Renderer::CardCopies {
public:
    explicit CardCopies(SDL_Renderer& card);

    SDL_Texture* Of(const Texture& texture);  // none if the card has no room for it

    bool IsCopying();  // what was read and isn't seen yet; only while time passes by itself
    void CopyAhead();
    void DestroyOld();

private:
    bool Begin(const Texture& texture);
    void GoOn(const Texture& texture);

    SDL_Renderer& _card;
    const int _number;  // tells copies made for another card
    struct Old;
    std::shared_ptr<Old> _old;
    std::shared_ptr<const Texture> _copiedAhead;
    std::vector<std::uint32_t> _multiplied;
};
