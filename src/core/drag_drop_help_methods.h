#pragma once

#include "engine/base/geometry.h"
#include "engine/routines/routine.h"

#include <boost/describe/enum.hpp>

#include <functional>

// How something is carried: held until the button is released, or picked up by a click and sent to the
// place of the next one.
enum class DRAGTYPE { DEFAULT, REALDRAG, LAZYDRAG };
BOOST_DESCRIBE_ENUM(DRAGTYPE, DEFAULT, REALDRAG, LAZYDRAG)

// The one way in which anything follows the pointer. There is one drag at a time: a new one ends the former.
class DragDropHelpMethods {
public:
    using Callback = std::function<void(DRAGTYPE)>;

    // Run it on what is dragged. `onUpdate` is called whenever that is to go to the pointer's position.
    // `onCheckStop` is called once, when the player or a newer drag has ended it, never when it was stopped.
    // DEFAULT finds out from how the press goes on which of the two it is.
    static Routine DragCoroutine(Callback onUpdate, Callback onCheckStop, DRAGTYPE dragType = DRAGTYPE::DEFAULT,
                                 bool showCursor = false);

    static void ShowPointer();  // in the present drag: it is a hand that holds something, and else is hidden

    static void GoWithMouse();  // in the present drag: what a click picks up follows the mouse until the next one

    // In the present drag: who presses another thing while this one waits for its click, and drags that, has thought
    // better of it. Then `putBack` is called, which ends this drag, and the other one begins. So it is with a tap on
    // the other one if this one would be sent there in vain.
    static void GiveWay(std::function<bool(Vec2 place)> isOtherAt, std::function<void()> putBack,
                        std::function<bool(Vec2 place)> isInVainAt = {});

    // In the present drag: a click there isn't the one that it waits for.
    static void LeaveToOthers(std::function<bool(Vec2 place)> isForOthers);

    static bool IsUnheld();  // something is carried, but nobody presses: it waits for the next click

    static Vec2 GetPointerPosition();  // in the world; on its way to the second click while a thing is sent there

    static bool AreVectorsEqual(Vec2 vector1, Vec2 vector2);  // closer than a unit on both axes
};

namespace Vector2Extensions {

bool PointInTriangle2D(Vec2 p, Vec2 t0, Vec2 t1, Vec2 t3);  // edges count

}  // namespace Vector2Extensions
