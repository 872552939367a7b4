#pragma once

#include "engine/base/geometry.h"
#include "engine/drawing/line_renderer.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <optional>

// A picture stretched between two objects, or from one to the pointer, for as long as it is shown: the longer side of
// its rectangle becomes as long as they are apart, the other one stays.
class Strand : public Component {
    BOOST_DESCRIBE_CLASS(Strand, (Component), (), (), (_from, _to, _gap))

public:
    static Strand& Of(SceneObject& picture);  // which gets one if it has none, and is as long as it is wide

    void Tie(SceneObject& from, SceneObject& to);
    void TieToPointer(SceneObject& from);
    void Untie();  // it stays as it lies, or is stretched by hand

    void SetGap(float gap) { _gap = gap; }

    virtual void Stretch(Vec2 from, Vec2 to);  // in the world

protected:
    float BoardScale() const;                    // of what it lies on
    void StretchHeight() { _isUpright = true; }  // however it was drawn
    void OnEnabled() override { Follow(); }
    void OnLateUpdate() override { Follow(); }

private:
    void Follow();

    Ref<SceneObject> _from, _to;  // without the second one it ends at the pointer
    float _gap = 0;               // between its ends and the middles of two objects

    std::optional<bool> _isUpright;  // as it was drawn
};

// A wire or a rope that hangs between two things: the closer they are, the deeper. A LineRenderer draws it.
class Wire : public Component {
    BOOST_DESCRIBE_CLASS(Wire, (Component), (), (),
                         (_point0, _point1, _point2, _lineRenderer, _maxDistance, _maxBend, _numPoints))

public:
    Vec2 CalculateMiddlePoint(Vec2 from, Vec2 to) const;  // towards which it bends

protected:
    LineRenderer& Renderer() const;
    void OnEnabled() override { Draw(); }
    void OnLateUpdate() override { Draw(); }

    Ref<SceneObject> _point0, _point2;  // its ends
    Ref<SceneObject> _point1;           // may be left out; it is kept where the wire bends to
    Ref<LineRenderer> _lineRenderer;    // the one beside it if left out
    float _maxDistance = 500;           // so far apart its ends pull it straight
    float _maxBend = 100;               // when they lie together
    int _numPoints = 15;

private:
    void Draw();
};
