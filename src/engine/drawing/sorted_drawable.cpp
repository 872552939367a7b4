#include "engine/drawing/sorted_drawable.h"

#include "engine/drawing/draw_order.h"

void SortedDrawable::SetSortingLayer(int layer) {
    if (std::exchange(_sortingLayer, layer) != layer) DrawOrder::Get().Refresh();
}

void SortedDrawable::SetSortingOrder(int order) {
    if (std::exchange(_sortingOrder, order) != order) DrawOrder::Get().Refresh();
}
