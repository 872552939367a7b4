#include "engine/ui/layout_group.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

#include <numeric>

// ---- all of them

std::vector<SceneObject*> LayoutGroup::Members() const {
    std::vector<SceneObject*> members;
    for (SceneObject* child : Object().Children()) {
        const auto* element = child->Get<LayoutElement>();
        if (child->IsActive() && child->Get<UiRect>() && !(element && element->IgnoresLayout()))
            members.push_back(child);
    }
    return members;
}

Box LayoutGroup::Room() const {
    const Box box = UiRect::BoxOf(Object());
    return {{box.min.x + _padding.x, box.min.y + _padding.w}, {box.max.x - _padding.z, box.max.y - _padding.y}};
}

Vec2 LayoutGroup::AlignedParts() const {
    const int align = static_cast<int>(_align);
    return {static_cast<float>(align % 3) / 2, static_cast<float>(align / 3) / 2};
}

Box LayoutGroup::Aligned(Vec2 size) const {
    const Box room = Room();
    const Vec2 parts = AlignedParts(), free = room.Size() - size;
    const Vec2 corner{room.min.x + free.x * parts.x, room.max.y - free.y * parts.y};
    return {{corner.x, corner.y - size.y}, {corner.x + size.x, corner.y}};
}

// Within a cell that is larger than the member, the alignment counts again.
void LayoutGroup::Put(SceneObject& member, const Box& cell, Vec2 parts) const {
    const Vec2 scale = ScaleOf(member);
    const Box own = UiRect::BoxOf(member);
    const Vec2 size = own.Size() * scale, free = cell.Size() - size;
    const Vec2 lowerLeft{cell.min.x + free.x * parts.x, cell.max.y - size.y - free.y * parts.y};
    member.SetLocalPosition({lowerLeft - own.min * scale, member.LocalPosition().z});
}

void LayoutGroup::AddInputs(Digest& digest) const {
    const Box box = UiRect::BoxOf(Object());
    digest.Add(box.min).Add(box.max);
    AddWishes(digest);
}

void LayoutGroup::AddWishes(Digest& digest) const {
    digest.Add(_padding).Add(static_cast<std::uint64_t>(_align));
    AddSettings(digest);
    for (const SceneObject* child : Object().Children()) {
        if (!child->IsActive()) continue;
        const auto* element = child->Get<LayoutElement>();
        digest.Add(child).Add(std::uint64_t{element && element->IgnoresLayout()});
        digest.Add(UiRect::BoxOf(*child).Size()).Add(ScaleOf(*child));
        Sizes::AddPreferred(*child, digest);
    }
}

// ---- rows and columns

void LineLayout::SetControls(bool width, bool height) {
    _controlsWidth = width;
    _controlsHeight = height;
}

void LineLayout::SetExpands(bool width, bool height) {
    _expandsWidth = width;
    _expandsHeight = height;
}

void LineLayout::AddSettings(Digest& digest) const {
    digest.Add(_spacing);
    for (bool setting : {_controlsWidth, _controlsHeight, _expandsWidth, _expandsHeight, _usesScale, _isReversed})
        digest.Add(std::uint64_t{setting});
}

Vec2 LineLayout::ScaleOf(const SceneObject& member) const {
    return _usesScale ? Vec2(member.LocalScale()) : Vec2{1, 1};
}

Vec2 LineLayout::SizeOf(const SceneObject& member, float roomWidth) const {
    const Vec2 own = UiRect::BoxOf(member).Size();
    float width = own.x;
    if (_controlsWidth) width = _expandsWidth && !_isRow ? roomWidth : Sizes::Preferred(member).x;
    if (_controlsWidth && !_isRow && roomWidth > 0) width = std::min(width, roomWidth);
    const float height = _controlsHeight ? Sizes::Preferred(member, width).y : own.y;
    return {width, height};
}

Vec2 LineLayout::PreferredSize() const {
    Vec2 size;
    const auto members = Members();
    for (const SceneObject* member : members) {
        const Vec2 own = SizeOf(*member, 0) * ScaleOf(*member);
        size = _isRow ? Vec2{size.x + own.x, std::max(size.y, own.y)} : Vec2{std::max(size.x, own.x), size.y + own.y};
    }
    const float gaps = members.empty() ? 0 : _spacing * static_cast<float>(members.size() - 1);
    return size + PaddingSize() + (_isRow ? Vec2{gaps, 0} : Vec2{0, gaps});
}

void LineLayout::Place() {
    auto members = Members();
    if (members.empty()) return;
    if (_isReversed) std::reverse(members.begin(), members.end());
    const auto along = [this](Vec2 size) { return _isRow ? size.x : size.y; };
    const auto count = static_cast<float>(members.size());

    const Vec2 room = Room().Size();
    std::vector<Vec2> sizes;
    for (const SceneObject* member : members) sizes.push_back(SizeOf(*member, room.x));
    float taken = _spacing * (count - 1);
    for (std::size_t i = 0; i < members.size(); ++i) taken += along(sizes[i] * ScaleOf(*members[i]));

    const bool expands = _isRow ? _expandsWidth : _expandsHeight;
    const bool controls = _isRow ? _controlsWidth : _controlsHeight;
    const float extra = expands ? std::max(along(room) - taken, 0.0f) / count : 0;
    const float length = taken + extra * count;

    const Box line = Aligned(_isRow ? Vec2{length, room.y} : Vec2{room.x, length});
    Vec2 corner{line.min.x, line.max.y};
    for (std::size_t i = 0; i < members.size(); ++i) {
        Vec2 size = sizes[i];
        if (controls) (_isRow ? size.x : size.y) += extra;
        if (_isRow && _controlsHeight && _expandsHeight) size.y = room.y;
        members[i]->Get<UiRect>()->SetSize(size);

        const float step = along(sizes[i] * ScaleOf(*members[i])) + extra;
        const Vec2 cell = _isRow ? Vec2{step, room.y} : Vec2{room.x, step};
        Put(*members[i], {{corner.x, corner.y - cell.y}, {corner.x + cell.x, corner.y}}, AlignedParts());
        corner += _isRow ? Vec2{step + _spacing, 0} : Vec2{0, -step - _spacing};
    }
}

// ---- grids

int GridLayout::Columns(int count) const {
    if (_columns > 0) return std::min(_columns, std::max(count, 1));
    const float step = _cellSize.x + _spacing.x;
    const int fitting = step > 0 ? static_cast<int>((Room().Size().x + _spacing.x + 0.01f) / step) : 1;
    return std::clamp(fitting, 1, std::max(count, 1));
}

Vec2 GridLayout::SizeOf(int columns, int rows) const {
    const Vec2 count{static_cast<float>(columns), static_cast<float>(rows)};
    return count * _cellSize + Vec2{std::max(count.x - 1, 0.0f), std::max(count.y - 1, 0.0f)} * _spacing;
}

Vec2 GridLayout::PreferredSize() const {
    const int count = static_cast<int>(Members().size()), columns = Columns(count);
    return SizeOf(columns, (count + columns - 1) / columns) + PaddingSize();
}

void GridLayout::AddSettings(Digest& digest) const {
    digest.Add(_cellSize).Add(_spacing).Add(static_cast<std::uint64_t>(_columns)).Add(std::uint64_t{_fillsColumns});
}

void GridLayout::Place() {
    const auto members = Members();
    const int count = static_cast<int>(members.size()), columns = Columns(count);
    const int rows = (count + columns - 1) / columns;
    const Box grid = Aligned(SizeOf(columns, rows));
    for (int i = 0; i < count; ++i) {
        const int column = _fillsColumns ? i / rows : i % columns, row = _fillsColumns ? i % rows : i / columns;
        const Vec2 step = _cellSize + _spacing;
        const Vec2 corner{grid.min.x + step.x * static_cast<float>(column),
                          grid.max.y - step.y * static_cast<float>(row)};
        members[i]->Get<UiRect>()->SetSize(_cellSize);
        Put(*members[i], {{corner.x, corner.y - _cellSize.y}, {corner.x + _cellSize.x, corner.y}}, {0, 0});
    }
}

REGISTER_COMPONENT(HorizontalLayout);
REGISTER_COMPONENT(VerticalLayout);
REGISTER_COMPONENT(GridLayout);
