#include "engine/drawing/draw_order.h"

#include "engine/base/clock.h"
#include "engine/drawing/drawable.h"
#include "engine/objects/world.h"

#include <algorithm>

// The tree is walked once and every object put into the group it belongs to; then each group is sorted and
// written out, the groups inside it at their places. All of it happens only after a change.

const std::vector<SceneObject*>& DrawOrder::BackToFront() {
    Update();
    return _objects;
}

const std::vector<Drawable*>& DrawOrder::Drawables() {
    Update();
    return _drawables;
}

unsigned DrawOrder::Version() {
    Update();
    return _version;
}

void DrawOrder::SetDepthAxis(const Vec3& axis) {
    _depthAxis = axis;
    _isStale = true;
}

void DrawOrder::Update() {
    // Places in the plane change without notice. Where they count, they are looked at once a frame.
    const bool placesCount = _depthAxis.x != 0 || _depthAxis.y != 0;
    const bool isNewFrame = placesCount && _frame != Clock::Get().Frame();
    if (!_isStale && !isNewFrame && _treeVersion == World::Get().TreeVersion()) return;
    _treeVersion = World::Get().TreeVersion();
    _frame = Clock::Get().Frame();
    _isStale = false;
    ++_version;

    _objects.clear();
    _drawables.clear();
    _groupCount = 0;
    OpenGroup();
    World::Get().ForEachRoot([this](SceneObject& root) { Collect(root, 0, true, 0); });
    Flatten(0);
}

int DrawOrder::OpenGroup() {
    if (_groupCount == static_cast<int>(_groups.size())) _groups.emplace_back();
    _groups[_groupCount].entries.clear();
    return _groupCount++;
}

void DrawOrder::Collect(SceneObject& object, int group, bool depthCounts, float z) {
    if (!object.IsActiveInHierarchy()) return;
    z += object.LocalPosition().z;  // scaling a tree never changes its order
    float depth = depthCounts ? DepthOf(object, z) : 0;

    Sorting sorting;
    bool isSorted = false;
    for (Component* component : object.Components()) {
        const Kind kind = KindOf(*component);
        if (kind.isRoot && component->IsEnabled()) {
            const auto& root = dynamic_cast<const ISortingRoot&>(*component);
            const auto content = root.GetContent();
            if (content == ISortingRoot::Content::Hidden) return;
            if (content == ISortingRoot::Content::Loose) continue;
            const int outer = root.StandsApart() ? 0 : group;
            if (outer != group) depth = DepthOf(object, z);
            group = OpenGroup();
            _groups[outer].entries.push_back({root.GetSorting(), depth, &object, group});
            depthCounts = content == ISortingRoot::Content::Sorted;
            depth = depthCounts ? DepthOf(object, z) : 0;
        } else if (kind.isSorted && !kind.isRoot && !isSorted) {
            sorting = dynamic_cast<const ISorted&>(*component).GetSorting();
            isSorted = true;
        }
    }
    if (!object.Components().empty()) _groups[group].entries.push_back({sorting, depth, &object, -1});
    for (SceneObject* child : object.Children()) Collect(*child, group, depthCounts, z);
}

float DrawOrder::DepthOf(const SceneObject& object, float z) const {
    if (_depthAxis.x == 0 && _depthAxis.y == 0) return _depthAxis.z * z;
    const Vec2 place = object.ToWorld().origin;
    return _depthAxis.x * place.x + _depthAxis.y * place.y + _depthAxis.z * z;
}

void DrawOrder::Flatten(int group) {
    auto& entries = _groups[group].entries;
    const auto isBehind = [](const Entry& a, const Entry& b) {
        return a.sorting != b.sorting ? a.sorting < b.sorting : a.depth > b.depth;
    };
    // Sorting takes memory even when there is nothing to do.
    if (!std::is_sorted(entries.begin(), entries.end(), isBehind))
        std::stable_sort(entries.begin(), entries.end(), isBehind);

    for (const Entry& entry : entries) {
        if (entry.group >= 0) {
            Flatten(entry.group);
            continue;
        }
        _objects.push_back(entry.object);
        for (Component* component : entry.object->Components())
            if (KindOf(*component).isDrawable) _drawables.push_back(static_cast<Drawable*>(component));
    }
}

DrawOrder::Kind DrawOrder::KindOf(const Component& component) {
    const auto [known, isNew] = _kinds.try_emplace(typeid(component));
    if (isNew)
        known->second = {dynamic_cast<const Drawable*>(&component) != nullptr,
                         dynamic_cast<const ISorted*>(&component) != nullptr,
                         dynamic_cast<const ISortingRoot*>(&component) != nullptr};
    return known->second;
}
