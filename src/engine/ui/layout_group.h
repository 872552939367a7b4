#pragma once

#include "engine/ui/layout.h"

#include <vector>

enum class Alignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
BOOST_DESCRIBE_ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
                    LowerCenter, LowerRight)

// Places the active children of its object in order.
class LayoutGroup : public Layout {
    BOOST_DESCRIBE_CLASS(LayoutGroup, (Layout), (), (), (_padding, _align))

public:
    const Vec4& Padding() const { return _padding; }  // left, top, right, bottom
    void SetPadding(const Vec4& padding) { _padding = padding; }
    void SetAlign(Alignment align) { _align = align; }

    virtual Vec2 PreferredSize() const = 0;
    void AddWishes(Digest& digest) const;

protected:
    std::vector<SceneObject*> Members() const;
    Vec2 PaddingSize() const { return {_padding.x + _padding.z, _padding.y + _padding.w}; }
    Box Room() const;              // without the padding
    Box Aligned(Vec2 size) const;  // a box of this size where the alignment puts it in the room
    Vec2 AlignedParts() const;     // 0..1 from the upper left
    void Put(SceneObject& member, const Box& cell, Vec2 parts) const;
    virtual Vec2 ScaleOf(const SceneObject&) const { return {1, 1}; }  // as far as it counts

    void AddInputs(Digest& digest) const override;
    virtual void AddSettings(Digest& digest) const = 0;

private:
    Vec4 _padding;
    Alignment _align = Alignment::UpperLeft;
};

// A row or a column.
class LineLayout : public LayoutGroup {
    BOOST_DESCRIBE_CLASS(LineLayout, (LayoutGroup), (), (),
                         (_spacing, _controlsWidth, _controlsHeight, _expandsWidth, _expandsHeight, _usesScale,
                          _isReversed))

public:
    float Spacing() const { return _spacing; }
    void SetSpacing(float spacing) { _spacing = spacing; }
    void SetControls(bool width, bool height);           // gives the children the sizes they wish for
    void SetExpands(bool width, bool height);            // shares out the room that is left
    void SetUsesScale(bool uses) { _usesScale = uses; }  // a child scaled to 0 takes no room
    void SetReversed(bool isReversed) { _isReversed = isReversed; }

    Vec2 PreferredSize() const override;

protected:
    explicit LineLayout(bool isRow) : _isRow(isRow) {}
    void AddSettings(Digest& digest) const override;
    void Place() override;
    Vec2 ScaleOf(const SceneObject& member) const override;

private:
    Vec2 SizeOf(const SceneObject& member, float roomWidth) const;

    bool _isRow;
    float _spacing = 0;
    bool _controlsWidth = false, _controlsHeight = false, _expandsWidth = false, _expandsHeight = false;
    bool _usesScale = false, _isReversed = false;
};

class HorizontalLayout final : public LineLayout {
    BOOST_DESCRIBE_CLASS(HorizontalLayout, (LineLayout), (), (), ())
public:
    HorizontalLayout() : LineLayout(true) {}
};

class VerticalLayout final : public LineLayout {
    BOOST_DESCRIBE_CLASS(VerticalLayout, (LineLayout), (), (), ())
public:
    VerticalLayout() : LineLayout(false) {}
};

// Cells of one size, row by row from the upper left.
class GridLayout final : public LayoutGroup {
    BOOST_DESCRIBE_CLASS(GridLayout, (LayoutGroup), (), (), (_cellSize, _spacing, _columns, _fillsColumns))

public:
    void SetCellSize(Vec2 size) { _cellSize = size; }
    void SetSpacing(Vec2 spacing) { _spacing = spacing; }
    void SetColumns(int columns) { _columns = columns; }         // 0: as many as fit
    void SetFillsColumns(bool fills) { _fillsColumns = fills; }  // column by column

    Vec2 PreferredSize() const override;

protected:
    void AddSettings(Digest& digest) const override;
    void Place() override;

private:
    int Columns(int count) const;
    Vec2 SizeOf(int columns, int rows) const;

    Vec2 _cellSize{100, 100}, _spacing;
    int _columns = 0;
    bool _fillsColumns = false;
};
