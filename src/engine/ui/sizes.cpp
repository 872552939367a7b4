#include "engine/ui/sizes.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/ui_rect.h"

#include <bit>

// ---- digests

Digest& Digest::Add(std::uint64_t number) {
    _value = (_value ^ number) * 1099511628211u;
    _value ^= _value >> 29;
    return *this;
}
Digest& Digest::Add(float value) { return Add(std::uint64_t{std::bit_cast<std::uint32_t>(value)}); }
Digest& Digest::Add(const void* address) { return Add(std::uint64_t{reinterpret_cast<std::uintptr_t>(address)}); }
Digest& Digest::Add(std::string_view text) { return Add(std::uint64_t{std::hash<std::string_view>()(text)}); }

// ---- wishes

Vec2 Sizes::Preferred(const SceneObject& object, float width) {
    const auto* element = object.Get<LayoutElement>();
    if (element && element->LargestWidth() > 0 && (width <= 0 || width > element->LargestWidth()))
        width = element->LargestWidth();
    Vec2 size;
    if (const auto* group = object.Get<LayoutGroup>())
        size = group->PreferredSize();
    else if (auto* text = object.Get<Text>())
        size = text->PreferredSize(width);
    else if (const auto* image = object.Get<Image>(); image && image->GetSprite())
        size = image->NativeSize();
    else
        size = UiRect::BoxOf(object).Size();

    const Vec2 wished = element ? element->PreferredSize() : Vec2{-1, -1};
    return {wished.x < 0 ? size.x : wished.x, wished.y < 0 ? size.y : wished.y};
}

void Sizes::AddPreferred(const SceneObject& object, Digest& digest) {
    if (const auto* element = object.Get<LayoutElement>())
        digest.Add(element->PreferredSize()).Add(element->LargestWidth());
    if (const auto* group = object.Get<LayoutGroup>())
        group->AddWishes(digest);
    else if (const auto* text = object.Get<Text>())
        digest.Add(text->GetText()).Add(text->GetFont().get()).Add(text->Size()).Add(text->Margins());
    else if (const auto* image = object.Get<Image>(); image && image->GetSprite())
        digest.Add(image->GetSprite().get());
    else
        digest.Add(UiRect::BoxOf(object).Size());
}

REGISTER_COMPONENT(LayoutElement);
