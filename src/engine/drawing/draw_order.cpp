#include "engine/drawing/draw_order.h"

#include "engine/base/clock.h"
#include "engine/drawing/drawable.h"
#include "engine/objects/world.h"

#include <algorithm>
#include <limits>

// The tree is walked once and every object put into the group it belongs to; then each group is sorted and
// written out, the groups inside it at their places. All of it happens only after a change.

const std::vector<SceneObject*>& DrawOrder::BackToFront() {
    Update();
    return _objects;
}

const std::vector<DrawOrder::Picture>& DrawOrder::Pictures() {
    Update();
    return _pictures;
}

const std::vector<DrawOrder::Fader>& DrawOrder::Faders() {
    Update();
    return _faders;
}

const std::vector<DrawOrder::Mask>& DrawOrder::Masks() {
    Update();
    return _masks;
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
    _pictures.clear();
    _masks.clear();
    _faders.clear();
    _groupCount = 0;
    OpenGroup();
    World::Get().ForEachRoot([this](SceneObject& root) { Collect(root, {}); });
    Flatten(0);
}

int DrawOrder::OpenGroup() {
    if (_groupCount == static_cast<int>(_groups.size())) _groups.emplace_back();
    _groups[_groupCount].entries.clear();
    return _groupCount++;
}

void DrawOrder::Collect(SceneObject& object, Surroundings around) {
    if (!object.IsActiveInHierarchy()) return;
    if (!_onTop.empty() && around.board != 0) Raise(object, around);
    around.z += object.LocalPosition().z;  // scaling a tree never changes its order
    const auto depth = [&] { return around.depthCounts ? DepthOf(object, around.z) : 0; };

    Sorting sorting;
    bool isSorted = false;
    const Component *fader = nullptr, *mask = nullptr;
    for (Component* component : object.Components()) {
        const Kind kind = KindOf(*component);
        if (component->IsEnabled() && kind.isFader)
            fader = component;
        else if (component->IsEnabled() && kind.isMask)
            mask = component;
        if (kind.isRoot) {
            const auto& root = dynamic_cast<const ISortingRoot&>(*component);
            const auto content = root.GetContent();
            if (content == ISortingRoot::Content::Hidden) return;
            if (content == ISortingRoot::Content::Loose) continue;
            if (root.StandsApart()) around = {.fader = around.fader, .z = around.z};
            const int group = OpenGroup();
            _groups[around.group].entries.push_back({root.GetSorting(), depth(), &object, group, -1, -1});
            around.group = group;
            if (around.board == 0) around.board = group;
            around.depthCounts = content == ISortingRoot::Content::Sorted;
        } else if (kind.isSorted && !isSorted) {
            sorting = dynamic_cast<const ISorted&>(*component).GetSorting();
            isSorted = true;
        }
    }
    if (fader) {  // it fades its own object, too, while a mask only cuts what lies below its own
        around.fader = AddFader(*fader, around.fader);
        around.mask = AddMask(*fader, around.mask);
    }
    if (!object.Components().empty())
        _groups[around.group].entries.push_back({sorting, depth(), &object, -1, around.mask, around.fader});
    if (mask) around.mask = AddMask(*mask, around.mask);
    for (SceneObject* child : object.Children()) Collect(*child, around);
}

void DrawOrder::Raise(const SceneObject& object, Surroundings& around) {
    const auto raised = std::ranges::find(_onTop, &object, &Ref<const SceneObject>::Get);
    if (raised == _onTop.end()) return;
    const Sorting above{std::numeric_limits<int>::max(), static_cast<int>(raised - _onTop.begin())};
    around.group = OpenGroup();
    _groups[around.board].entries.push_back({above, 0, nullptr, around.group, -1, -1});
}

int DrawOrder::AddMask(const Component& component, int outer) {
    _masks.push_back({dynamic_cast<const IMask*>(&component), outer, outer < 0 ? 1 : _masks[outer].depth + 1});
    return static_cast<int>(_masks.size()) - 1;
}

int DrawOrder::AddFader(const Component& component, int outer) {
    const auto* fader = dynamic_cast<const IFader*>(&component);
    _faders.push_back({fader, fader->FadesAlone() ? -1 : outer});
    return static_cast<int>(_faders.size()) - 1;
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
            if (KindOf(*component).isDrawable)
                _pictures.push_back({static_cast<Drawable*>(component), entry.mask, entry.fader});
    }
}

DrawOrder::Kind DrawOrder::KindOf(const Component& component) {
    const auto [known, isNew] = _kinds.try_emplace(&typeid(component));
    if (isNew)
        known->second = {
            dynamic_cast<const Drawable*>(&component) != nullptr, dynamic_cast<const ISorted*>(&component) != nullptr,
            dynamic_cast<const ISortingRoot*>(&component) != nullptr, dynamic_cast<const IMask*>(&component) != nullptr,
            dynamic_cast<const IFader*>(&component) != nullptr};
    return known->second;
}

// ---- what is carried

OnTop::OnTop(const SceneObject& object) : _object(object) {
    DrawOrder::Get()._onTop.push_back(_object);
    DrawOrder::Get().Refresh();
}

OnTop::~OnTop() {
    if (!DrawOrder::Exists()) return;
    auto& raised = DrawOrder::Get()._onTop;
    std::erase_if(raised, [](const auto& object) { return !object; });
    const auto own = std::ranges::find(raised, _object);
    if (own != raised.end()) raised.erase(own);
    DrawOrder::Get().Refresh();
}
