#include "engine/ui/carousel.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

#include <limits>

namespace {

constexpr float GlideSeconds = 0.12f;
constexpr float FlickAhead = 0.15f;  // seconds: where the content would be by then decides the page

}  // namespace

std::vector<SceneObject*> Carousel::Pages() const {
    std::vector<SceneObject*> pages;
    if (Content())
        for (SceneObject* child : Content()->Object().Children())
            if (child->IsActive()) pages.push_back(child);
    return pages;
}

int Carousel::PageCount() const { return static_cast<int>(Pages().size()); }

Vec2 Carousel::WayTo(const SceneObject& page) const {
    const Affine& place = Object().ToWorld();
    if (place.IsFlat()) return {};
    const Vec2 middle = page.ToWorld().Point(UiRect::BoxOf(page).Middle());
    return Allowed(UiRect::BoxOf(Object()).Middle() - place.InversePoint(middle));
}

void Carousel::ShowPage(int page) {
    page = std::clamp(page, 0, std::max(PageCount() - 1, 0));
    _rested = 0;
    if (std::exchange(_page, page) != page) OnPageChanged(page);
}

void Carousel::OnEndDrag(const PointerEvent& event) {
    const Vec2 ahead = Speed() * FlickAhead;
    ScrollView::OnEndDrag(event);
    Stop();
    const auto pages = Pages();
    int nearest = _page;
    float least = std::numeric_limits<float>::max();
    for (int i = 0; i < static_cast<int>(pages.size()); ++i) {
        const float way = (WayTo(*pages[i]) - ahead).Length();
        if (way < least) {
            least = way;
            nearest = i;
        }
    }
    ShowPage(nearest);
}

void Carousel::Settle(float seconds) {
    const auto pages = Pages();
    if (pages.empty()) return;
    if (_secondsPerPage > 0 && (_rested += seconds) >= _secondsPerPage)
        ShowPage((_page + 1) % static_cast<int>(pages.size()));
    const Vec2 way = WayTo(*pages[std::min<std::size_t>(_page, pages.size() - 1)]);
    MoveContent(way.Length() < 0.5f ? way : way * (1 - std::exp(-seconds / GlideSeconds)));
}

REGISTER_COMPONENT(Carousel);
