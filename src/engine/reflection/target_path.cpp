/*
 * Splits the text of a reference into object path, component name and index. The parts are views
 * into the given text, which must outlive them.
 */
#include "engine/reflection/target_path.h"

#include "engine/objects/component.h"
#include "engine/reflection/named_types.h"

#include <algorithm>
#include <charconv>

TargetPath::TargetPath(std::string_view text) : object(text) {
    const std::size_t start = text.starts_with(PrefabMark) ? PrefabMark.size() : 0;
    // Looks behind the last slash and the prefab mark: "/root/door:Animator" is searched from 6
    // and splits at 10.
    const auto colon = text.find(':', std::max(start, text.rfind('/') + 1));
    if (colon == text.npos) return;
    object = text.substr(0, colon);
    component = text.substr(colon + 1);
    index = TakeIndex(component);
}

bool TargetPath::IsNamed(const Component& candidate) const {
    return component.empty() || NamedTypes::Components().IsNamed(typeid(candidate), component);
}

int TakeIndex(std::string_view& name) {
    const auto bracket = name.rfind('[');
    if (bracket == name.npos || name.back() != ']') return 0;
    const char* const end = name.data() + name.size() - 1;
    int index = 0;
    // Digits must reach the closing bracket: "slot[1x]" stays whole and gives 0.
    if (std::from_chars(name.data() + bracket + 1, end, index).ptr != end || index < 0) return 0;
    name = name.substr(0, bracket);
    return index;
}
