/*
 * Looks up a skeleton's parts by name with a linear search and registers the loader that reads
 * skeletons from .json files.
 */
#include "engine/animation/skeleton.h"

#include "engine/drawing/sprite.h"
#include "engine/reflection/json_asset.h"

#include <algorithm>

namespace {

// Gives the first match, so of two items with the same name the later one is not found.
template <class List>
int IndexOf(const List& list, std::string_view name) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& item) { return item.name == name; });
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

// The pointer leads into the list itself and holds only while the vector is unchanged.
template <class List>
auto Find(const List& list, std::string_view name) {
    const int index = IndexOf(list, name);
    return index < 0 ? nullptr : &list[index];
}

}  // namespace

const SkeletonAnimation* Skeleton::FindAnimation(std::string_view name) const { return Find(animations, name); }
const Skin* Skeleton::FindSkin(std::string_view name) const { return Find(skins, name); }
int Skeleton::BoneIndex(std::string_view name) const { return IndexOf(bones, name); }
int Skeleton::SlotIndex(std::string_view name) const { return IndexOf(slots, name); }

REGISTER_ASSET_LOADER(Skeleton, OpenJsonAsset<Skeleton>, ".json");
