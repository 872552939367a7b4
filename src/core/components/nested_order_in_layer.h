#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Canvas;
class SortingGroup;

// Keeps the drawing order of the canvas or sorting group on its object relative to the one around it.
class NestedOrderInLayer final : public Component {
    BOOST_DESCRIBE_CLASS(NestedOrderInLayer, (Component), (ChangeNestedOrder, UpdateNestedOrder, ResetNestedParents),
                         (), (_relativeSortingOrder, _needUpdateRelativeSortingOrder))

public:
    int RelativeSortingOrder() const { return _relativeSortingOrder; }
    int SortingOrder() const { return NestedSortingOrder() + _relativeSortingOrder; }
    int NestedSortingOrder() const;
    int NestedSortingLayerId() const;
    Canvas* NestedCanvas() const;  // the nearest ones above
    SortingGroup* NestedSortingGroup() const;

    void ChangeNestedOrder(int order);
    void UpdateNestedOrder();  // of all below it, too
    void UpdateNestedOrderSelf();
    void ResetNestedParents();  // after it got another parent

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    int _relativeSortingOrder = 0;
    bool _needUpdateRelativeSortingOrder = false;  // whenever the surroundings may change theirs

    mutable Ref<Canvas> _nestedCanvas;
    mutable Ref<SortingGroup> _nestedSortingGroup;
    bool _needCanvasEnableCheck = false;
};
