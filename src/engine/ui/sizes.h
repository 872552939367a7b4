#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <cstdint>
#include <string_view>

class SceneObject;

// Says what size an object wishes for in a layout, when its picture or text should not say it. Below 0: they do.
class LayoutElement final : public Component {
    BOOST_DESCRIBE_CLASS(LayoutElement, (Component), (), (), (_preferredSize, _largestWidth, _ignoreLayout))

public:
    Vec2 PreferredSize() const { return _preferredSize; }
    float LargestWidth() const { return _largestWidth; }  // a text breaks there; 0: wherever it likes
    void SetLargestWidth(float width) { _largestWidth = width; }
    bool IgnoresLayout() const { return _ignoreLayout; }

private:
    Vec2 _preferredSize{-1, -1};
    float _largestWidth = 0;
    bool _ignoreLayout = false;
};

// A number that tells two states apart.
class Digest {
public:
    Digest& Add(float value);
    Digest& Add(Vec2 value) { return Add(value.x).Add(value.y); }
    Digest& Add(const Vec4& value) { return Add(value.x).Add(value.y).Add(value.z).Add(value.w); }
    Digest& Add(const void* address);
    Digest& Add(std::string_view text);
    Digest& Add(std::uint64_t number);
    std::uint64_t Value() const { return _value; }

private:
    std::uint64_t _value = 14695981039346656037u;
};

namespace Sizes {

// What an object wishes for: its LayoutElement, its rows or grid, its text, its picture, or just what it has.
// A text that may only be so wide says how high it gets; 0 leaves it free.
Vec2 Preferred(const SceneObject& object, float width = 0);
void AddPreferred(const SceneObject& object, Digest& digest);  // all that the answer depends on

}  // namespace Sizes
