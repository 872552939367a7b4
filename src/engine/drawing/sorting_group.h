#pragma once

#include "engine/drawing/sorting.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Keeps what is below its object together: others are drawn wholly behind or wholly in front of it.
class SortingGroup final : public Component, public ISortingRoot {
    BOOST_DESCRIBE_CLASS(SortingGroup, (Component), (SetSortingOrder), (), (_sortingLayer, _sortingOrder))

public:
    int SortingLayer() const { return _sortingLayer; }
    void SetSortingLayer(int layer);
    int SortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order);

    Sorting GetSorting() const override { return {_sortingLayer, _sortingOrder}; }
    Content GetContent() const override { return IsEnabled() ? Content::Sorted : Content::Loose; }
    bool BelongsToLooks() const override { return true; }

private:
    int _sortingLayer = 0, _sortingOrder = 0;
};
