#include "news/template_view.h"

#include "core/analytics.h"
#include "core/firebase_analytics_initializer.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/ui_rect.h"
#include "news/carousel_view.h"
#include "news/links.h"

#include <algorithm>
#include <utility>

namespace {

std::string TextAt(const Json* list, std::size_t index) {
    const Json::List* texts = list ? list->AsList() : nullptr;
    const std::string* text = texts && index < texts->size() ? (*texts)[index].AsText() : nullptr;
    return text ? *text : "";
}

std::size_t CountOf(const Json* list) { return list && list->AsList() ? list->AsList()->size() : 0; }

std::string Lines(const Json* lines) {
    std::string all;
    for (std::size_t i = 0; i < CountOf(lines); ++i) all += TextAt(lines, i) + "\n";
    return all;
}

// "store1_url" is reported as "store_1".
std::string OptionOf(std::string key) {
    if (const std::size_t ending = key.find("_url"); ending != std::string::npos) key.erase(ending, 4);
    std::string option;
    for (const char sign : key) (sign == '1' || sign == '2' ? option += '_' : option) += sign;
    return option;
}

float Number(const Json* value, float otherwise) {
    if (value && value->AsInt()) return static_cast<float>(*value->AsInt());
    return value && value->AsFloat() ? static_cast<float>(*value->AsFloat()) : otherwise;
}

Vec2 Pair(const Json& place, const char* name, Vec2 otherwise) {
    const Json* pair = place.Find(name);
    return pair ? Vec2{Number(pair->Find("x"), otherwise.x), Number(pair->Find("y"), otherwise.y)} : otherwise;
}

void Place(const SceneObject& object, const Json& place) {
    UiRect* const rect = object.Get<UiRect>();
    if (!rect) return;
    constexpr Vec2 Middle{0.5f, 0.5f};
    rect->SetAnchors(Pair(place, "anchorMin", Middle), Pair(place, "anchorMax", Middle));
    rect->SetPivot(Pair(place, "pivot", Middle));
    rect->SetSizeDelta(Pair(place, "size", {100, 100}));
    rect->SetAnchoredPosition(Pair(place, "position", {}));
}

// As large as a finger needs it, and wholly within the window, which is always on the screen.
void KeepInReach(SceneObject& button) {
    constexpr float Smallest = 60, Largest = 160;
    UiRect& rect = *button.Get<UiRect>();
    rect.SetSize({std::clamp(rect.Size().x, Smallest, Largest), std::clamp(rect.Size().y, Smallest, Largest)});
    const Box window = button.Parent()->Get<UiRect>()->LocalBox(), own = rect.LocalBox();
    const Vec2 place = button.LocalPosition();
    button.SetLocalPosition({std::clamp(place.x, window.min.x - own.min.x, window.max.x - own.max.x),
                             std::clamp(place.y, window.min.y - own.min.y, window.max.y - own.max.y)});
}

}  // namespace

void ATemplateView::SetWindow(SceneObject& window, Button& leaveButton) {
    _window = window;
    _leaveButton = leaveButton;
    leaveButton.OnClick.Add(this, &ATemplateView::Close);
    for (const auto& own : {CloseButton, _closeButton})
        if (own) own->Object().SetActive(false);
}

SceneObject& ATemplateView::LeaveButton() const { return _leaveButton->Object(); }

std::vector<WantedPicture> ATemplateView::Init(const AdData& data, const std::string& positionsData) {
    _data = data;
    std::string problem;
    if (!positionsData.empty()) ParsePositionsData(Json::Parse(positionsData, problem));
    return data.AdditionalData.AsObject() ? Fill(data.AdditionalData) : std::vector<WantedPicture>();
}

Ref<Image> ATemplateView::NamedImage(const std::string& name) const {
    const auto image = _images.find(name);
    return image == _images.end() ? nullptr : image->second;
}

std::vector<WantedPicture> ATemplateView::NamedPictures(const Json& data) const {
    std::vector<WantedPicture> pictures;
    for (const auto& [key, place] : _images)
        if (const std::string address = TextAt(data.Find(key), 0); place && !address.empty())
            pictures.push_back({address, place});
    return pictures;
}

void ATemplateView::OnPicturesLoaded() {
    if (!_background || !_background->GetSprite()) return;
    const Vec2 size = _background->NativeSize();
    _background->Object().AddComponent<AspectRatioFitter>().Set(AspectMode::EnvelopeParent, size.x / size.y);
}

void ATemplateView::Link(Button& button, const std::string& address, const std::string& option) {
    _links.push_back(button.OnClick.Listen([this, address, option] {
        if (!option.empty()) {
            if (_data.Placement == "start_game") FirebaseAnalyticsInitializer::Report("start_game_click");
            CommonAnalyticsEvents::SendClickCrossPromoReport(_data.ShortName(), _data.Placement, _data.CrossPromoName,
                                                             option);
        }
        OpenNewsLink(address);
    }));
}

// ---- shown and closed

void ATemplateView::Show(std::function<void()> onClose) {
    _onClose = std::move(onClose);
    LeaveButton().SetActive(false);
    _window->SetActive(true);
    StartRoutine(ShowCloseButton());
}

Routine ATemplateView::ShowCloseButton() {
    co_await RealSeconds(std::min(static_cast<float>(secondsToShowCloseButton), LatestCloseButton));
    LeaveButton().SetActive(true);
}

void ATemplateView::Close() {
    if (!_window->IsActive()) return;
    _window->SetActive(false);
    if (const auto then = std::exchange(_onClose, {})) then();
}

// ---- the pattern

std::vector<WantedPicture> TemplatePatternView::Fill(const Json& data) {
    for (const auto& [key, text] : _textFields)
        if (const Json* value = data.Find(key); text && value) text->SetText(Lines(value->Find("en")));
    for (const auto& [key, button] : _urlButtons) {
        const std::string address = TextAt(data.Find(key), 0);
        if (button && !address.empty()) Link(*button, address, OptionOf(key));
    }
    return NamedPictures(data);
}

void TemplatePatternView::ParsePositionsData(const Json& positions) {
    if (!positions.AsObject()) return;
    for (const auto& [name, place] : *positions.AsObject()) {
        if (name == "Logo") {
            const Ref<Image> logo = NamedImage("locations_logo_image");
            if (!logo) return Report::Note("Locations logo image not found");
            Place(logo->Object(), place);
        } else if (name == "CloseButton") {
            Place(LeaveButton(), place);
            KeepInReach(LeaveButton());
        }
    }
}

// ---- the carousel

std::vector<WantedPicture> TemplateCarousel::Fill(const Json& data) {
    std::vector<WantedPicture> pictures = NamedPictures(data);
    FillCarousel(data, "featuringbanners", _featuringCarouselTemplateView, "banner_", pictures);
    FillCarousel(data, "gamesbanners", _gamebannersCarouselTemplateView, "icon_", pictures);
    const Json* images = data.Find("locations_socialbanners_image");
    for (std::size_t i = 0; i < _socialButtons.size() && !TextAt(images, 0).empty(); ++i) {
        const std::string address = TextAt(data.Find("socialbanners_url"), i);
        if (!_socialButtons[i] || address.empty() || TextAt(images, i).empty()) continue;
        SceneObject& button = _socialButtons[i]->Object();
        button.SetActive(true);
        Link(*_socialButtons[i], address, "");
        pictures.push_back({TextAt(images, i), button.Get<Image>()});
    }
    return pictures;
}

// A row without a first picture is left out. A link that comes twice keeps its first picture.
void TemplateCarousel::FillCarousel(const Json& data, const std::string& kind,
                                    const Ref<CarouselTemplateView>& carousel, const std::string& option,
                                    std::vector<WantedPicture>& pictures) const {
    const Json *images = data.Find("locations_" + kind + "_image"), *links = data.Find(kind + "_url");
    if (!carousel || TextAt(images, 0).empty()) return;
    std::vector<std::string> known;
    for (std::size_t i = 0; i < CountOf(images); ++i) {
        const std::string address = TextAt(links, i), picture = TextAt(images, i);
        if (picture.empty() || std::ranges::find(known, address) != known.end()) continue;
        known.push_back(address);
        const CarouselCellView& cell = carousel->Add({address, Data(), option + std::to_string(known.size())});
        pictures.push_back({picture, cell.Picture()});
    }
}

REGISTER_COMPONENT(TemplatePatternView);
REGISTER_COMPONENT(TemplateCarousel);
