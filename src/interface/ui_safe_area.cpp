#include "interface/ui_safe_area.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/whole_screen.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

namespace {

constexpr float LowestTop = 0.974f;

}  // namespace

void UISafeArea::OnEnabled() {
    Screen::Get().OnResized.Add(this, &UISafeArea::Apply);
    Apply();
}

void UISafeArea::OnDisabled() { Screen::Get().OnResized.Remove(this, &UISafeArea::Apply); }

// The canvas fills what is seen of the game. Where that leaves parts of the screen free, a notch there does no harm.
void UISafeArea::Apply() {
    auto* rect = Object().Get<UiRect>();
    if (!rect) return;
    const bool isWhole = Object().GetInParents<WholeScreen>(Search::WithInactive);
    const Box seen = isWhole ? Box{{}, Screen::Get().Size()} : View::Current().OnScreen();
    const Box safe = Screen::Get().SafeArea();
    const auto part = [&](Vec2 corner) {
        const Vec2 place = (corner - seen.min) / seen.Size();
        return Vec2{std::clamp(place.x, 0.f, 1.f), std::clamp(place.y, 0.f, 1.f)};
    };
    const Vec2 min = part(safe.min), max = part(safe.max);
    rect->SetAnchors({m_ignoreLeft ? 0 : min.x, m_ignoreBottom ? 0 : min.y},
                     {m_ignoreRight ? 1 : max.x, m_ignoreTop ? 1 : std::max(max.y, LowestTop)});
    rect->SetSizeDelta({0, 0});
    rect->SetAnchoredPosition({0, 0});
}

REGISTER_COMPONENT(UISafeArea);
