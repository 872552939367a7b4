#pragma once

#include "engine/animation/pictured.h"
#include "engine/animation/tintable.h"
#include "engine/drawing/gradient.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/sorted_drawable.h"
#include "engine/drawing/sprite.h"

// A line through points, with smooth edges: wires, ropes, a drawn path. A sprite is laid along it again and again, as
// wide as the line.
class LineRenderer : public SortedDrawable, public Tintable, public Pictured {
    BOOST_DESCRIBE_CLASS(LineRenderer, (SortedDrawable), (SetSprite), (),
                         (_points, _width, _sprite, _colors, _color, _isLoop, _isInWorld, _isAdditive))

public:
    // Points lie in the world, or around the object if the line moves with it.
    const std::vector<Vec2>& Points() const { return _points; }
    void SetPoints(std::vector<Vec2> points) { _points = std::move(points); }
    void SetIsLoop(bool isLoop) { _isLoop = isLoop; }
    void SetIsInWorld(bool isInWorld) { _isInWorld = isInWorld; }

    float Width() const { return _width; }
    void SetWidth(float width) { _width = width; }
    const Gradient& Colors() const { return _colors; }  // from the first point to the last
    void SetColors(const Gradient& colors) { _colors = colors; }
    const Asset<Sprite>& GetSprite() const override { return _sprite; }
    void SetSprite(const Asset<Sprite>& sprite) override { _sprite = sprite; }
    Color GetColor() const override { return _color; }  // over all of it
    void SetColor(const Color& color) override { _color = color; }

    void Draw(Painter& painter) override;

private:
    struct Row {  // across the line, at one of its points
        Vec2 place, toLeft;
        Color color;
    };
    void AddPictures(Mesh& mesh, const Row& from, const Row& to, float start) const;

    std::vector<Vec2> _points;
    float _width = 4;
    Asset<Sprite> _sprite;
    Gradient _colors;
    Color _color;
    bool _isLoop = false, _isInWorld = true, _isAdditive = false;

    std::vector<Vec2> _path;  // without points on top of each other
};
