#pragma once

#include "engine/base/service.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/screen.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class Drawable;
struct SDL_Cursor;
struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

enum class ShowOn { Display, Nothing };

// Shows the world. An engine without a renderer plays just the same, only unseen.
class Renderer final : public Painter, public Service<Renderer> {
public:
    // On a machine without a display the pictures are drawn all the same and can be taken.
    Renderer(ShowOn target, int width, int height, const std::string& title = "");
    ~Renderer() override;
    bool IsShown() const { return _isShown; }
    void Resize(int width, int height);

    void DrawFrame();
    // Where nobody sees them. Pictures are drawn when they are taken.
    void LeaveOutFrames() { _leavesOutFrames = true; }
    bool IsCopying();  // pictures that were read, before they are seen; only while time passes by itself
    std::shared_ptr<Texture> Screenshot();                                          // as the whole screen looks now
    std::shared_ptr<Texture> TakePicture(const Box& world, int width, int height);  // of a part of the world

    // For glasses: whatever lies behind the drawable, once more, and moved like this in the world.
    void DrawAgain(const Drawable& before, const Affine& moved);
    bool IsDrawingAgain() const { return _isDrawingAgain; }

    // Painter
    void Triangles(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices,
                   Blend blend) override;
    const Affine& ToPixels() const override { return _toPixels; }
    void PushClip(const Box& worldBox) override;
    void PopClip() override;
    void PushWholeScreen() override;
    void BeginLayer() override;
    void EndLayer(float alpha, Blend blend) override;

private:
    class CardCopies;
    struct Corner {  // as the graphics card takes it
        float x, y;
        std::uint32_t color;
        float u, v;
    };
    struct Pixels {
        int left, top, right, bottom;
    };

    bool OpenWindow(ShowOn target, int width, int height, const std::string& title);
    std::shared_ptr<SDL_Texture> NewTarget(int width, int height) const;
    void FollowWindow();
    void FinishWork();
    void ShowCursor(const Screen::Cursor& cursor);
    void DrawScreen();
    void Clear();
    void DrawBesideView(const Sprite& frame, const View& view);
    void DrawWorld();
    void DrawPictures(const Drawable* before);
    void Brighten(float times);
    void PaintLetters();
    void Look(const Affine& toScreen, const Box& onScreen);
    std::shared_ptr<Texture> ReadPixels();

    void Flush();
    void UseClip();
    void DrawOn(SDL_Texture* target);

    std::shared_ptr<SDL_Window> _window;
    std::shared_ptr<SDL_Renderer> _card;
    std::unique_ptr<CardCopies> _copies;
    bool _isShown = false, _isFull = false, _leavesOutFrames = false;
    Screen::Cursor _cursor;
    std::shared_ptr<SDL_Cursor> _cursorShown;

    std::shared_ptr<SDL_Texture> _sheet;  // takes the place of a window's inside where there is none

    SDL_Texture* _target = nullptr;  // what is drawn on: the window, or a texture
    int _width = 0, _height = 0;     // its size
    Affine _toPixels;
    std::vector<Pixels> _clips;

    std::vector<float> _opacities;  // of the faders
    float _opacity = 1;             // of what is being drawn
    float _opacityAround = 1;       // of the glass that it is seen through
    bool _isDrawingAgain = false;

    // Triangles wait here until another texture or blend comes.
    const Texture* _texture = nullptr;
    Blend _blend = Blend::Normal;
    std::vector<Corner> _corners;
    std::vector<int> _indices;

    std::vector<std::shared_ptr<SDL_Texture>> _layers;  // kept for the next frame
    int _openLayers = 0;
    std::shared_ptr<SDL_Texture> _canvas;  // what TakePicture draws on
};
