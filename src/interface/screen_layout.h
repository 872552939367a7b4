#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <vector>

class UiRect;

enum class Beside { Nothing, Left, Right, LeftEdge };
BOOST_DESCRIBE_ENUM(Beside, Nothing, Left, Right, LeftEdge)

// Where a control lies on a screen of another shape, and how. What isn't said is as always.
struct ControlPlace {
    Ref<UiRect> control;
    Beside side =
        Beside::Nothing;  // in the middle of the room on that side of the picture, or just within its left edge
    Vec2 at;              // from there; without a side, from its usual place
    Vec2 size;
    float scale = 1, angle = 0;  // a control scaled to 0 isn't there
};
BOOST_DESCRIBE_STRUCT(ControlPlace, (), (control, side, at, size, scale, angle))

struct LargeControl {
    Ref<UiRect> control;
    float scale = 1.3f;
};
BOOST_DESCRIBE_STRUCT(LargeControl, (), (control, scale))

// A phone's screen is wider than the game's picture: there controls lie beside it. And it is small in the hand: there,
// as wherever the game is played with a finger, windows and labels are larger. A tablet's screen is so narrow that some
// controls would lie under others. Controls know nothing of all this, they just find themselves elsewhere.
class ScreenLayout final : public Component {
    BOOST_DESCRIBE_CLASS(ScreenLayout, (Component), (), (), (_wide, _narrow, _large))

public:
    static bool IsWide();    // there is room for controls beside the picture
    static bool IsNarrow();  // and here above it, but less in a row

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    struct UsualPlace {
        Ref<UiRect> control;
        Vec2 anchorMin, anchorMax, at, size;
        Vec3 scale;
        float angle;
        bool isMoved;  // else it may have moved by itself
    };
    const std::vector<ControlPlace>* PlacesNow() const;  // none where all is as always
    void Apply();
    void Enlarge(bool isLarge);
    static void PutBack(const UsualPlace& usual);
    static void Put(const ControlPlace& place);

    List<ControlPlace> _wide, _narrow;
    List<LargeControl> _large;
    List<UsualPlace> _usual;
    const std::vector<ControlPlace>* _present = nullptr;
    bool _isLarge = false;
};
