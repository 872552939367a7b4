#pragma once

#include "engine/drawing/drawable.h"
#include "engine/drawing/sorting.h"

#include <boost/describe/class.hpp>

// What has a layer and an order of its own: everything that can be seen outside the interface.
class SortedDrawable : public Drawable, public ISorted {
    BOOST_DESCRIBE_CLASS(SortedDrawable, (Drawable), (SetSortingOrder), (), (_sortingLayer, _sortingOrder))

public:
    int SortingLayer() const { return _sortingLayer; }
    void SetSortingLayer(int layer);
    int SortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order);
    Sorting GetSorting() const override { return {_sortingLayer, _sortingOrder}; }

private:
    int _sortingLayer = 0, _sortingOrder = 0;
};
