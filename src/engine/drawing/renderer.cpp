// Vertices are collected in pixels and handed over in batches. Colours are multiplied by their alpha on
// the way, in textures as in vertices: only so are smoothed edges free of dark rims, and a layer laid on
// the screen looks as if it had been drawn there at once.

#include "engine/drawing/renderer.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/drawing/card_copies.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/screen.h"
#include "engine/objects/missing.h"

#include <SDL.h>

#include <array>
#include <cmath>
#include <cstdlib>
#include <stdexcept>

#ifdef __SANITIZE_ADDRESS__
#include <dlfcn.h>
#include <link.h>
#endif

namespace {

void Draw(Drawable& drawable, Painter& painter) {
    try {
        drawable.Draw(painter);
    } catch (...) {
        ReportFailure(&drawable, "being drawn");
    }
}

SDL_BlendMode Mode(Blend blend) {
    constexpr auto Zero = SDL_BLENDFACTOR_ZERO, One = SDL_BLENDFACTOR_ONE, Alpha = SDL_BLENDFACTOR_SRC_ALPHA,
                   Rest = SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
    const auto compose = [](SDL_BlendFactor color, SDL_BlendFactor colorBelow, SDL_BlendFactor alpha,
                            SDL_BlendFactor alphaBelow) {
        return SDL_ComposeCustomBlendMode(color, colorBelow, SDL_BLENDOPERATION_ADD, alpha, alphaBelow,
                                          SDL_BLENDOPERATION_ADD);
    };
    static const std::array modes{compose(One, Rest, One, Rest), compose(One, One, Zero, One),
                                  compose(SDL_BLENDFACTOR_DST_COLOR, Rest, Zero, One),
                                  compose(Zero, Alpha, Zero, Alpha), compose(Zero, Rest, Zero, Rest)};
    return modes[static_cast<std::size_t>(blend)];
}

std::uint32_t Pack(const Color& color) {
    const float alpha = std::clamp(color.a, 0.0f, 1.0f);
    const auto byte = [](float part) { return static_cast<std::uint32_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(color.r * alpha) | byte(color.g * alpha) << 8 | byte(color.b * alpha) << 16 | byte(alpha) << 24;
}

// Asked before SDL tries, which would complain about it in words of its own.
bool HasDisplay() {
#if defined(__linux__) && !defined(__ANDROID__)
    return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY") || std::getenv("SDL_VIDEODRIVER");
#else
    return true;
#endif
}

// Graphics drivers keep memory of their own. Unloaded they forget it, and the search for leaks blames us.
void KeepDriversLoaded() {
#ifdef __SANITIZE_ADDRESS__
    std::vector<std::string> libraries;
    const auto collect = [](dl_phdr_info* library, std::size_t, void* names) {
        static_cast<std::vector<std::string>*>(names)->emplace_back(library->dlpi_name);
        return 0;
    };
    dl_iterate_phdr(collect, &libraries);
    for (const std::string& library : libraries) dlopen(library.c_str(), RTLD_LAZY | RTLD_NOLOAD | RTLD_NODELETE);
#endif
}

}  // namespace

// ---- the window

Renderer::Renderer(ShowOn target, int width, int height, const std::string& title) {
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    const bool isWindow =
        target == ShowOn::Display && HasDisplay() && OpenWindow(ShowOn::Display, width, height, title);
    if (!isWindow && !OpenWindow(ShowOn::Nothing, width, height, title))
        throw std::runtime_error(std::string("Nothing can be drawn here: ") + SDL_GetError());
    if (!_isShown) Resize(width, height);
    FollowWindow();
}

Renderer::~Renderer() {
    _layers.clear();
    _sheet.reset();
    _cursorShown.reset();
    _card.reset();
    _window.reset();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Renderer::OpenWindow(ShowOn target, int width, int height, const std::string& title) {
    if (target == ShowOn::Nothing) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    const std::string driver = SDL_GetCurrentVideoDriver();
    _isShown = driver != "offscreen" && driver != "dummy";

    _window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                   SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI),
                  [](SDL_Window* window) { SDL_DestroyWindow(window); });
    const Uint32 wishes = SDL_RENDERER_TARGETTEXTURE | (_isShown ? SDL_RENDERER_PRESENTVSYNC : 0);
    if (SDL_Renderer* card = _window ? SDL_CreateRenderer(_window.get(), -1, wishes) : nullptr) {
        _card.reset(card, SDL_DestroyRenderer);
        _copies = std::make_unique<CardCopies>(*card);
        SDL_DisplayMode mode;
        if (SDL_GetWindowDisplayMode(_window.get(), &mode) == 0 && mode.refresh_rate > 0)
            Screen::Get().SetRefreshRate(mode.refresh_rate);
        KeepDriversLoaded();
        return true;
    }
    _window.reset();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return false;
}

std::shared_ptr<SDL_Texture> Renderer::NewTarget(int width, int height) const {
    SDL_Texture* target =
        SDL_CreateTexture(_card.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!target) Report::Error(std::string("There is no room to draw in: ") + SDL_GetError());
    return {target, [](SDL_Texture* old) {
                if (old) SDL_DestroyTexture(old);
            }};
}

void Renderer::Resize(int width, int height) {
    if (_isShown)
        SDL_SetWindowSize(_window.get(), width, height);
    else
        _sheet = NewTarget(width, height);
}

void Renderer::FollowWindow() {
    Screen& screen = Screen::Get();
    if (_isShown && _isFull != screen.IsFull()) {
        _isFull = screen.IsFull();
        SDL_SetWindowFullscreen(_window.get(), _isFull ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    }
    if (_isShown && _cursor != screen.GetCursor()) ShowCursor(screen.GetCursor());
    if (_isShown) SDL_ShowCursor(screen.IsCursorHidden() ? SDL_DISABLE : SDL_ENABLE);
    DrawOn(_sheet.get());
    screen.SetSize({static_cast<float>(_width), static_cast<float>(_height)});
}

void Renderer::ShowCursor(const Screen::Cursor& cursor) {
    _cursor = cursor;
    SDL_Cursor* made = nullptr;
    if (cursor.picture && cursor.picture->texture) {
        const Texture& texture = *cursor.picture->texture;
        const auto surface = [](void* pixels, int width, int height) {
            return std::shared_ptr<SDL_Surface>(
                SDL_CreateRGBSurfaceWithFormatFrom(pixels, width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32),
                SDL_FreeSurface);
        };
        const int width = static_cast<int>(cursor.picture->Size().x),
                  height = static_cast<int>(cursor.picture->Size().y);
        std::vector<std::uint32_t> pixels(static_cast<std::size_t>(width) * height);
        const auto small = surface(pixels.data(), width, height);
        SDL_SoftStretchLinear(
            surface(const_cast<std::uint32_t*>(texture.Pixels().data()), texture.Width(), texture.Height()).get(),
            nullptr, small.get(), nullptr);
        made =
            SDL_CreateColorCursor(small.get(), static_cast<int>(cursor.hotspot.x), static_cast<int>(cursor.hotspot.y));
    }
    SDL_SetCursor(made ? made : SDL_GetDefaultCursor());
    _cursorShown = {made, [](SDL_Cursor* old) {
                        if (old) SDL_FreeCursor(old);
                    }};
}

// ---- a frame

bool Renderer::IsCopying() { return _copies->IsCopying(); }

void Renderer::DrawFrame() {
    _copies->DestroyOld();
    _copies->CopyAhead();
    FollowWindow();
    if (_leavesOutFrames) return;
    DrawScreen();
    if (_isShown)
        SDL_RenderPresent(_card.get());
    else
        FinishWork();
}

// Without a screen nothing waits for the card, and what it still has to do would pile up.
void Renderer::FinishWork() {
    constexpr long Frames = 16;
    const SDL_Rect pixel{0, 0, 1, 1};
    std::uint32_t ignored;
    if (Clock::Get().Frame() % Frames == 0)
        SDL_RenderReadPixels(_card.get(), &pixel, SDL_PIXELFORMAT_RGBA32, &ignored, sizeof(ignored));
    else
        SDL_RenderFlush(_card.get());
}

std::shared_ptr<Texture> Renderer::Screenshot() {
    FollowWindow();
    DrawScreen();
    return ReadPixels();
}

std::shared_ptr<Texture> Renderer::TakePicture(const Box& world, int width, int height) {
    const auto canvas = NewTarget(width, height);
    if (!canvas) return nullptr;
    DrawOn(canvas.get());
    const Vec2 size{static_cast<float>(width), static_cast<float>(height)}, scale = size / world.Size();
    Clear();
    Look({{scale.x, 0}, {0, scale.y}, size / 2 - world.Middle() * scale}, {{}, size});
    DrawWorld();
    auto picture = ReadPixels();
    DrawOn(_sheet.get());
    return picture;
}

void Renderer::DrawScreen() {
    const Camera* camera = Camera::Main();
    const View view = View::Current();
    Clear();
    if (camera && camera->Frame()) {
        Look(view.ToScreen(), {{}, Screen::Get().Size()});
        DrawBesideView(*camera->Frame(), view);
    }
    Look(view.ToScreen(), view.OnScreen());
    DrawWorld();
    Brighten(Screen::Get().Brightness());
}

// Whatever is there is multiplied.
void Renderer::Brighten(float times) {
    if (times == 1) return;
    constexpr auto Zero = SDL_BLENDFACTOR_ZERO, One = SDL_BLENDFACTOR_ONE, Below = SDL_BLENDFACTOR_DST_COLOR;
    const bool isBrighter = times > 1;
    const auto part = static_cast<Uint8>(std::clamp(isBrighter ? times - 1 : times, 0.0f, 1.0f) * 255);
    SDL_SetRenderDrawBlendMode(
        _card.get(), SDL_ComposeCustomBlendMode(Below, isBrighter ? One : Zero, SDL_BLENDOPERATION_ADD, Zero, One,
                                                SDL_BLENDOPERATION_ADD));
    SDL_SetRenderDrawColor(_card.get(), part, part, part, 255);
    SDL_RenderFillRect(_card.get(), nullptr);
}

void Renderer::Clear() {
    const Color color = Camera::Main() ? Camera::Main()->Background() : Color{0, 0, 0, 1};
    const auto byte = [](float part) { return static_cast<Uint8>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
    SDL_SetRenderDrawColor(_card.get(), byte(color.r), byte(color.g), byte(color.b), 255);
    SDL_RenderClear(_card.get());
}

// From now on the world is seen like this. Only the given part of what is drawn on may change.
void Renderer::Look(const Affine& toScreen, const Box& onScreen) {
    Flush();
    _toPixels = Affine{{1, 0}, {0, -1}, {0, static_cast<float>(_height)}} * toScreen;
    _clips.clear();
    PushClip({_toPixels.InversePoint({onScreen.min.x, _height - onScreen.min.y}),
              _toPixels.InversePoint({onScreen.max.x, _height - onScreen.max.y})});
}

// The same picture on all free sides, its inner edge along the view's.
void Renderer::DrawBesideView(const Sprite& frame, const View& view) {
    const Vec2 size = frame.Size(), half = view.World().Size() / 2;
    const auto draw = [&](Vec2 edge, float angle, float length, float mirror) {
        Mesh& mesh = Mesh::Scratch();
        const float scale = length / size.y;
        frame.AddTo(mesh, {{-size.x, -size.y / 2}, {0, size.y / 2}}, {});
        mesh.MoveTo(Affine::FromPlace(view.middle + edge, angle, {mirror * scale, scale}));
        Triangles(frame.texture.get(), mesh.vertices, mesh.indices, Blend::Normal);
    };
    if (view.viewport.min.x > 0) draw({-half.x, 0}, 0, 2 * half.y, 1);
    if (view.viewport.max.x < 1) draw({half.x, 0}, 0, 2 * half.y, -1);
    if (view.viewport.max.y < 1) draw({0, half.y}, -90, 2 * half.x, 1);
    if (view.viewport.min.y > 0) draw({0, -half.y}, 90, 2 * half.x, 1);
}

void Renderer::DrawWorld() {
    _opacities.clear();
    for (const auto& [fader, outer] : DrawOrder::Get().Faders())
        _opacities.push_back((outer < 0 ? 1 : _opacities[outer]) * fader->Opacity());
    PaintLetters();
    DrawPictures(nullptr);
    Flush();
}

void Renderer::DrawPictures(const Drawable* before) {
    DrawOrder& order = DrawOrder::Get();
    const auto& masks = order.Masks();
    const auto change = [&](auto& self, int from, int to) -> void {
        if (from == to) return;
        if (to < 0 || (from >= 0 && masks[from].depth >= masks[to].depth)) {
            masks[from].mask->Close(*this);
            return self(self, masks[from].outer, to);
        }
        self(self, from, masks[to].outer);
        masks[to].mask->Open(*this);
    };

    int mask = -1;
    for (const auto& [drawable, wanted, fader] : order.Pictures()) {
        if (drawable == before) break;
        if (!drawable->IsActiveAndEnabled()) continue;
        const float opacity = fader < 0 ? 1 : _opacities[fader];
        if (opacity <= 0) continue;
        _opacity = _opacityAround;
        change(change, mask, drawable->IsMasked() ? wanted : -1);
        mask = drawable->IsMasked() ? wanted : -1;
        _opacity = opacity * _opacityAround;
        Draw(*drawable, *this);
    }
    _opacity = _opacityAround;
    change(change, mask, -1);
}

void Renderer::DrawAgain(const Drawable& before, const Affine& moved) {
    if (_isDrawingAgain) return;  // a glass seen through another one is empty
    Flush();
    const Affine toPixels = _toPixels;
    const float opacity = _opacity;
    _toPixels = toPixels * moved;
    _opacityAround = opacity;
    _isDrawingAgain = true;
    DrawPictures(&before);
    Flush();
    _isDrawingAgain = false;
    _opacityAround = 1;
    _opacity = opacity;
    _toPixels = toPixels;
}

// Before anything is drawn: to write on a picture that is in use, the card would first have to finish.
void Renderer::PaintLetters() {
    struct Rehearsal final : Painter {
        explicit Rehearsal(const Affine& toPixels) : toPixels(toPixels) {}
        void Triangles(const Texture*, std::span<const Vertex>, std::span<const int>, Blend) override {}
        const Affine& ToPixels() const override { return toPixels; }
        void PushClip(const Box&) override {}
        void PopClip() override {}
        const Affine& toPixels;
    } rehearsal(_toPixels);
    for (const auto& [drawable, mask, fader] : DrawOrder::Get().Pictures())
        if (drawable->HasLetters() && drawable->IsActiveAndEnabled() && (fader < 0 || _opacities[fader] > 0))
            Draw(*drawable, rehearsal);
}

std::shared_ptr<Texture> Renderer::ReadPixels() {
    std::vector<std::uint32_t> pixels(static_cast<std::size_t>(_width) * _height);
    if (SDL_RenderReadPixels(_card.get(), nullptr, SDL_PIXELFORMAT_RGBA32, pixels.data(),
                             _width * static_cast<int>(sizeof(std::uint32_t))) != 0)
        Report::Error(std::string("What is drawn can't be read: ") + SDL_GetError());
    for (std::uint32_t& pixel : pixels) pixel |= 0xff000000;
    return std::make_shared<Texture>(_width, _height, std::move(pixels));
}

// ---- triangles

void Renderer::Triangles(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                         Blend blend) {
    if (texture != _texture || blend != _blend) {
        Flush();
        _texture = texture;
        _blend = blend;
    }
    if (vertices.empty()) return;
    const std::size_t first = _corners.size(), firstIndex = _indices.size();
    _corners.resize(first + vertices.size());
    const auto pack = [this](const Color& color) { return Pack(color.WithAlpha(color.a * _opacity)); };
    Color color = vertices.front().color;
    std::uint32_t packed = pack(color);
    for (std::size_t i = 0; i < vertices.size(); ++i) {
        const Vertex& vertex = vertices[i];
        if (vertex.color != color) packed = pack(color = vertex.color);
        const Vec2 pixel = _toPixels.Point(vertex.position);
        // One corner beyond the texture, by a rounding, and SDL would drop the whole batch.
        _corners[first + i] = {pixel.x, pixel.y, packed, std::clamp(vertex.uv.x, 0.0f, 1.0f),
                               std::clamp(vertex.uv.y, 0.0f, 1.0f)};
    }
    _indices.resize(firstIndex + indices.size());
    for (std::size_t i = 0; i < indices.size(); ++i) _indices[firstIndex + i] = static_cast<int>(first) + indices[i];
}

void Renderer::Flush() {
    if (!_indices.empty()) {
        SDL_Texture* copy = _texture ? _copies->Of(*_texture) : nullptr;
        if (copy)
            SDL_SetTextureBlendMode(copy, Mode(_blend));
        else
            SDL_SetRenderDrawBlendMode(_card.get(), Mode(_blend));
        const Corner& first = _corners.front();
        if (copy || !_texture)
            SDL_RenderGeometryRaw(_card.get(), copy, &first.x, sizeof(Corner),
                                  reinterpret_cast<const SDL_Color*>(&first.color), sizeof(Corner), &first.u,
                                  sizeof(Corner), static_cast<int>(_corners.size()), _indices.data(),
                                  static_cast<int>(_indices.size()), sizeof(int));
    }
    _corners.clear();
    _indices.clear();
}

// ---- clips and layers

void Renderer::PushClip(const Box& worldBox) {
    Flush();
    const Vec2 a = _toPixels.Point(worldBox.min), b = _toPixels.Point(worldBox.max);
    const auto round = [](float value) { return static_cast<int>(std::lround(std::clamp(value, -1e6f, 1e6f))); };
    Pixels clip{round(std::min(a.x, b.x)), round(std::min(a.y, b.y)), round(std::max(a.x, b.x)),
                round(std::max(a.y, b.y))};
    if (!_clips.empty()) {
        const Pixels& outer = _clips.back();
        clip = {std::max(clip.left, outer.left), std::max(clip.top, outer.top), std::min(clip.right, outer.right),
                std::min(clip.bottom, outer.bottom)};
    }
    _clips.push_back(clip);
    UseClip();
}

void Renderer::PushWholeScreen() {
    Flush();
    _clips.push_back({0, 0, _width, _height});
    UseClip();
}

void Renderer::PopClip() {
    Flush();
    _clips.pop_back();
    UseClip();
}

void Renderer::UseClip() {
    const Pixels& clip = _clips.back();
    const SDL_Rect area{clip.left, clip.top, std::max(clip.right - clip.left, 0), std::max(clip.bottom - clip.top, 0)};
    SDL_RenderSetClipRect(_card.get(), &area);
}

void Renderer::BeginLayer() {
    Flush();
    if (_openLayers == static_cast<int>(_layers.size())) _layers.emplace_back();
    auto& layer = _layers[_openLayers++];
    int width = 0, height = 0;
    if (layer) SDL_QueryTexture(layer.get(), nullptr, nullptr, &width, &height);
    if (width != _width || height != _height) layer = NewTarget(_width, _height);
    SDL_SetRenderTarget(_card.get(), layer.get());
    SDL_SetRenderDrawColor(_card.get(), 0, 0, 0, 0);
    SDL_RenderClear(_card.get());
    UseClip();
}

void Renderer::EndLayer(float alpha, Blend blend) {
    Flush();
    SDL_Texture* layer = _layers[--_openLayers].get();
    SDL_SetRenderTarget(_card.get(), _openLayers > 0 ? _layers[_openLayers - 1].get() : _target);
    UseClip();
    const auto part = static_cast<Uint8>(std::clamp(alpha, 0.0f, 1.0f) * 255 + 0.5f);
    SDL_SetTextureColorMod(layer, part, part, part);
    SDL_SetTextureAlphaMod(layer, part);
    SDL_SetTextureBlendMode(layer, Mode(blend));
    SDL_RenderCopy(_card.get(), layer, nullptr, nullptr);
}

void Renderer::DrawOn(SDL_Texture* target) {
    _target = target;
    SDL_SetRenderTarget(_card.get(), target);
    if (target)
        SDL_QueryTexture(target, nullptr, nullptr, &_width, &_height);
    else
        SDL_GetRendererOutputSize(_card.get(), &_width, &_height);
}
