#include "news/carousel_view.h"

#include "core/analytics.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/screen.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "news/ad_data.h"
#include "news/links.h"

#include <algorithm>

// "tide_clock_museum_3" is "museum" here; what has no fourth part has no short name.
CarouselCellData::CarouselCellData(std::string url, const AdData& promo, std::string option)
    : URL(std::move(url)), PlacementID(promo.Placement), Option(std::move(option)), AdsId(promo.CrossPromoName) {
    if (std::ranges::count(AdsId, '_') >= 3) CrossPromoID = promo.ShortName();
}

void CarouselCellView::Refresh(const CarouselCellData& data) {
    _data = data;
    URLButton->OnClick.Clear();
    URLButton->OnClick.Add(this, &CarouselCellView::OnClick);
}

Ref<Image> CarouselCellView::Picture() const { return URLButton->Object().Get<Image>(); }

void CarouselCellView::OnClick() {
    CommonAnalyticsEvents::SendClickCrossPromoReport(_data.CrossPromoID, _data.PlacementID, _data.AdsId, _data.Option);
    OpenNewsLink(_data.URL);
}

CarouselCellView& CarouselTemplateView::Add(const CarouselCellData& data) {
    SceneObject& cell = Instantiate(_cell->Object(), _cell->Object().Parent());
    cell.SetActive(true);
    CarouselCellView& view = *cell.Get<CarouselCellView>();
    view.Refresh(data);
    return view;
}

void DynamicSpacing::OnUpdate() {
    const float way = minWidth == maxWidth ? 0 : (Screen::Get().Size().x - minWidth) / (maxWidth - minWidth);
    const float spacing = Lerp(minSpacing, maxSpacing, std::clamp(way, 0.f, 1.f));
    Vec4 padding = layoutGroup->Padding();
    padding.x = std::trunc(spacing) + 30;
    padding.z = std::trunc(spacing) + 50;
    layoutGroup->SetSpacing(spacing);
    layoutGroup->SetPadding(padding);
}

REGISTER_COMPONENT(CarouselCellView);
REGISTER_COMPONENT(CarouselTemplateView);
REGISTER_COMPONENT(DynamicSpacing);
