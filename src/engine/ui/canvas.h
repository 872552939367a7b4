#pragma once

#include "engine/drawing/sorting.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

enum class CanvasMode {
    World,    // lies in the world like everything else
    Screen,   // stays before the camera, whatever that does
    Overlay,  // likewise, and above everything else
};
BOOST_DESCRIBE_ENUM(CanvasMode, World, Screen, Overlay)

// A part of the interface that is drawn together, in the order of its tree. A canvas inside another one
// belongs to it, unless it overrides the sorting: then it stands for itself among the outermost things.
// Switching a canvas off hides what is on it and leaves the objects active.
class Canvas final : public Component, public ISortingRoot {
    BOOST_DESCRIBE_CLASS(Canvas, (Component), (SetSortingOrder), (),
                         (_mode, _sortingLayer, _sortingOrder, _overridesSorting))

public:
    CanvasMode Mode() const { return _mode; }
    void SetMode(CanvasMode mode);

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

private:
    CanvasMode _mode = CanvasMode::World;
    int _sortingLayer = 0, _sortingOrder = 0;
    bool _overridesSorting = false;
};
