#pragma once

#include <string_view>

class Component;

// Where a reference points: an object's path, and which of its components if that needs saying:
// "../door", "/root/door:Animator", "../door:Image[1]".
// "prefab:slots/slot" is the pattern of a prefab, to make copies of.
// In a list "tile_*" stands for all children with such names, in their order.
struct TargetPath {
    static constexpr std::string_view PrefabMark = "prefab:";

    explicit TargetPath(std::string_view text);
    bool IsNamed(const Component& component) const;  // true for all if no class is named

    std::string_view object, component;
    int index = 0;
};

// Takes a number in brackets off the end of a name: "slot[1]". 0 if there is none.
int TakeIndex(std::string_view& name);
