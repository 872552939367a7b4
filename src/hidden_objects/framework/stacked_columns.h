#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/ui/ui_rect.h"

#include <boost/describe/class.hpp>

// A panel that a scene brings along is made for the bar below the picture, its columns side by side. On a phone the bar
// stands upright: there they lie one below the other, each cut off at its own edges, since what is done slides down.
class StackedColumns final : public Component {
    BOOST_DESCRIBE_CLASS(StackedColumns, (Component), (), (), ())

public:
    // Unless it says by a ScreenLayout how it lies there.
    static void Fit(SceneObject& panel, Vec2 room);

private:
    struct Column {
        Ref<UiRect> holder;
        Vec2 home;  // beside the others
    };
    void Gather();
    void LieIn(Vec2 room);

    List<Column> _columns;  // from left to right
};
