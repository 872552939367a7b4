#include "engine/drawing/sorting_group.h"

#include "engine/drawing/draw_order.h"
#include "engine/reflection/register.h"

void SortingGroup::SetSortingLayer(int layer) {
    if (std::exchange(_sortingLayer, layer) != layer) DrawOrder::Get().Refresh();
}

void SortingGroup::SetSortingOrder(int order) {
    if (std::exchange(_sortingOrder, order) != order) DrawOrder::Get().Refresh();
}

REGISTER_COMPONENT(SortingGroup);
