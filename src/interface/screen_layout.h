#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <vector>

class UiRect;

enum class Beside { Nothing, Left, Right };
BOOST_DESCRIBE_ENUM(Beside, Nothing, Left, Right)

// Where a control lies on a wide screen, and how. What isn't said is as always.
struct WidePlace {
    Ref<UiRect> control;
    Beside side = Beside::Nothing;  // in the middle of the room on that side of the picture
    Vec2 at;                        // from there; without a side, from its usual place
    Vec2 size;
    float scale = 1, angle = 0;  // a control scaled to 0 isn't there
};
BOOST_DESCRIBE_STRUCT(WidePlace, (), (control, side, at, size, scale, angle))

struct LargePlace {
    Ref<UiRect> control;
    float scale = 1.3f;
};
BOOST_DESCRIBE_STRUCT(LargePlace, (), (control, scale))

// A phone's screen is wider than the game's picture: there the controls lie beside it. And it is small in the hand:
// there, as wherever the game is played with a finger, windows and labels are larger. Controls know nothing of all
// this, they just find themselves elsewhere.
class ScreenLayout final : public Component {
    BOOST_DESCRIBE_CLASS(ScreenLayout, (Component), (), (), (_wide, _large))

public:
    enum class Shape { Usual, Touched, Wide };
    static Shape Present();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    struct UsualPlace {
        Vec2 anchorMin, anchorMax, at, size;
        Vec3 scale;
        float angle;
    };
    void Apply();
    static void PutBack(UiRect& control, const UsualPlace& usual);
    static void Put(UiRect& control, const WidePlace& place);

    std::vector<WidePlace> _wide;
    std::vector<LargePlace> _large;
    std::vector<UsualPlace> _usual;  // of those that go beside the picture
    Shape _shape = Shape::Usual;
};
