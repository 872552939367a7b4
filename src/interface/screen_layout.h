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

// Phones are wider than the game's picture, and small in the hand. There the controls below this object lie beside the
// picture, and what is written is larger. This is the only one who knows: controls just find themselves elsewhere.
class ScreenLayout final : public Component {
    BOOST_DESCRIBE_CLASS(ScreenLayout, (Component), (), (), (_wide))

public:
    static bool IsWide();  // whether the picture leaves enough room beside it

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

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
    std::vector<UsualPlace> _usual;  // of the same controls
    bool _isWide = false;
};
