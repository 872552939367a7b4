#pragma once

#include "engine/drawing/sorting.h"
#include "engine/input/pointer_events.h"
#include "engine/ui/arranged.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

class Camera;

enum class CanvasMode {
    World,    // lies in the world like everything else
    Screen,   // stays before the camera, whatever that does
    Overlay,  // likewise, and above everything else
};
BOOST_DESCRIBE_ENUM(CanvasMode, World, Screen, Overlay)

// A part of the interface that is drawn together, in the order of its tree. A canvas inside another one
// belongs to it, unless it overrides the sorting: then it stands for itself among the outermost things.
// Switching a canvas off hides what is on it and leaves the objects active.
class Canvas final : public Arranged, public ISortingRoot, public IHitFilter {
    BOOST_DESCRIBE_CLASS(Canvas, (Component), (SetSortingOrder), (),
                         (_mode, _worldCamera, _sortingLayer, _sortingOrder, _overridesSorting))

public:
    CanvasMode Mode() const { return _mode; }
    void SetMode(CanvasMode mode);
    void SetWorldCamera(Camera* camera);

    int SortingLayer() const { return _sortingLayer; }
    void SetSortingLayer(int layer);
    int SortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order);
    bool OverridesSorting() const { return _overridesSorting; }
    void SetOverridesSorting(bool overrides);

    bool IsOutermost() const;

    Sorting GetSorting() const override;
    Content GetContent() const override;
    bool StandsApart() const override { return !IsOutermost(); }
    bool TakesHit(Vec2) const override { return true; }
    bool IsLast() const override { return _overridesSorting; }
    bool Arrange() override;  // on a screen: takes its place before the camera and the size of the view
    bool BelongsToLooks() const override { return true; }

private:
    CanvasMode _mode = CanvasMode::World;
    Ref<Camera> _worldCamera;
    int _sortingLayer = 0, _sortingOrder = 0;
    bool _overridesSorting = false;
};
