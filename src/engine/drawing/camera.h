#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <optional>

// The part of the world that is seen, and where on the screen. Points of the screen are pixels from its
// lower left corner.
struct View {
    static constexpr float DesignHeight = 768, Narrowest = 1024 / DesignHeight, Widest = 1366 / DesignHeight;

    Vec2 middle;
    float size = DesignHeight / 2;  // from the middle to the upper edge
    Box viewport;                   // the part of the screen it fills, 0..1 from the lower left

    static View Current();                 // the camera's; without one the middle of the world
    static Box ViewportFor(float aspect);  // as much of such a screen as the design can fill

    float Unit() const { return size / (DesignHeight / 2); }  // a pixel of the design, in the world

    Box OnScreen() const;       // in pixels
    Box World() const;          // what is seen
    Box WorldOnScreen() const;  // likewise, with the room that is left beside it
    Affine ToScreen() const;
    Affine ToWorld() const;
};

enum class TransparencySort { Default, Perspective, Orthographic, CustomAxis };
BOOST_DESCRIBE_ENUM(TransparencySort, Default, Perspective, Orthographic, CustomAxis)

// Looks at the world from its object's place. Of several the one switched on last counts.
class Camera : public Component {
    BOOST_DESCRIBE_CLASS(Camera, (Component), (), (), (_size, _background, _frame))

public:
    static Camera* Main();

    float Size() const { return _size; }  // half of the height that is seen
    void SetSize(float size) { _size = size; }
    View GetView() const;

    // On a screen less wide than the design more is then seen above and below, and nothing less at the sides.
    bool KeepsWidth() const { return _keepsWidth; }
    void SetKeepsWidth(bool keepsWidth) { _keepsWidth = keepsWidth; }

    Vec2 ToWorld(Vec2 screen) const { return GetView().ToWorld().Point(screen); }
    Vec2 ToScreen(Vec2 world) const { return GetView().ToScreen().Point(world); }

    // Where on the screen: 0..1 from the lower left, cut off at its edges. Until it is set, the camera
    // fills as much as the design can.
    void SetViewport(const Box& viewport) { _viewport = viewport; }
    void ResetViewport() { _viewport.reset(); }

    const Color& Background() const { return _background; }
    void SetBackground(const Color& color) { _background = color; }

    // The picture beside a view that leaves part of the screen free: it stands left of it, its inner
    // edge on the right, and is turned to the other sides.
    const Asset<Sprite>& Frame() const { return _frame; }
    void SetFrame(const Asset<Sprite>& frame) { _frame = frame; }

    // What counts as far away where layer and order are equal: a large z, or a large way along the axis.
    TransparencySort SortMode() const { return _sortMode; }
    const Vec3& SortAxis() const { return _sortAxis; }
    void SetSort(TransparencySort mode, const Vec3& axis);

protected:
    void OnEnabled() override;

private:
    float _size = View::DesignHeight / 2;
    Color _background{0.02f, 0.05f, 0.07f, 1};
    Asset<Sprite> _frame;
    std::optional<Box> _viewport;
    bool _keepsWidth = false;
    TransparencySort _sortMode = TransparencySort::Default;
    Vec3 _sortAxis{0, 0, 1};
};
