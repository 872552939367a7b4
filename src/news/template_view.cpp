#include "news/template_view.h"

#include "core/analytics.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

namespace {

std::string TextAt(const Json* list, std::size_t index) {
    const Json::List* texts = list ? list->AsList() : nullptr;
    const std::string* text = texts && index < texts->size() ? (*texts)[index].AsText() : nullptr;
    return text ? *text : "";
}

std::string Lines(const Json* lines) {
    std::string all;
    for (std::size_t i = 0; lines && lines->AsList() && i < lines->AsList()->size(); ++i)
        all += TextAt(lines, i) + "\n";
    return all;
}

// "store1_url" is reported as "store_1".
std::string OptionOf(std::string key) {
    if (const std::size_t ending = key.find("_url"); ending != std::string::npos) key.erase(ending, 4);
    std::string option;
    for (const char sign : key) (sign == '1' || sign == '2' ? option += '_' : option) += sign;
    return option;
}

void OpenLink(const std::string& address) {
    if (address.starts_with("https://"))
        Ports::Get().links->Open(address);
    else
        Report::Warning("The news have a link that isn't opened: " + address);
}

}  // namespace

std::vector<WantedPicture> ATemplateView::Init(const AdData& data) {
    _data = data;
    return data.AdditionalData.AsObject() ? Fill(data.AdditionalData) : std::vector<WantedPicture>();
}

std::vector<WantedPicture> ATemplateView::NamedPictures(const Json& data) const {
    std::vector<WantedPicture> pictures;
    for (const auto& [key, place] : _images)
        if (const std::string address = TextAt(data.Find(key), 0); place && !address.empty())
            pictures.push_back({address, place});
    return pictures;
}

void ATemplateView::Link(Button& button, const std::string& address, const std::string& option) {
    _links.push_back(button.OnClick.Listen([this, address, option] {
        if (!option.empty()) {
            if (_data.Placement == "start_game") Analytics::ReportOnly("start_game_click", {});
            Analytics::Report("ClickCrosspromo", {{"placement_id", _data.Placement},
                                                  {"ads_id", _data.CrossPromoName},
                                                  {"option", option},
                                                  {"crosspromo_id", _data.ShortName()}});
        }
        OpenLink(address);
    }));
}

std::vector<WantedPicture> TemplatePatternView::Fill(const Json& data) {
    for (const auto& [key, text] : _textFields)
        if (const Json* value = data.Find(key); text && value) text->SetText(Lines(value->Find("en")));
    for (const auto& [key, button] : _urlButtons) {
        const std::string address = TextAt(data.Find(key), 0);
        if (button && !address.empty()) Link(*button, address, OptionOf(key));
    }
    return NamedPictures(data);
}

std::vector<WantedPicture> TemplateCarousel::Fill(const Json& data) {
    std::vector<WantedPicture> pictures = NamedPictures(data);
    AddCells(data, "featuringbanners", _featured, "banner_", pictures);
    AddCells(data, "gamesbanners", _games, "icon_", pictures);
    for (std::size_t i = 0; i < _socialButtons.size(); ++i) {
        const std::string address = TextAt(data.Find("socialbanners_url"), i);
        if (!_socialButtons[i] || address.empty()) continue;
        SceneObject& button = _socialButtons[i]->Object();
        button.SetActive(true);
        Link(*_socialButtons[i], address, "");
        pictures.push_back({TextAt(data.Find("locations_socialbanners_image"), i), button.Get<Image>()});
    }
    return pictures;
}

// A link that comes twice keeps its first picture.
void TemplateCarousel::AddCells(const Json& data, const std::string& kind, const Ref<SceneObject>& look,
                                const std::string& option, std::vector<WantedPicture>& pictures) {
    const Json *images = data.Find("locations_" + kind + "_image"), *links = data.Find(kind + "_url");
    std::vector<std::string> known;
    for (std::size_t i = 0; look && images && images->AsList() && i < images->AsList()->size(); ++i) {
        const std::string address = TextAt(links, i);
        if (std::ranges::find(known, address) != known.end()) continue;
        known.push_back(address);
        SceneObject& cell = Instantiate(*look, look->Parent());
        cell.SetActive(true);
        if (Button* button = cell.Get<Button>()) Link(*button, address, option + std::to_string(known.size()));
        pictures.push_back({TextAt(images, i), cell.Get<Image>()});
    }
}

REGISTER_COMPONENT(TemplatePatternView);
REGISTER_COMPONENT(TemplateCarousel);
