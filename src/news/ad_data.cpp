#include "news/ad_data.h"

#include "news/promo_page.h"

#include <algorithm>

bool AdData::IsFor(int start) const {
    if (Targets.empty()) return true;
    if (Targets == std::vector{0}) return start != 1;
    return std::ranges::find(Targets, start) != Targets.end();
}

// "tide_news_museum_3" is "museum"; what has no third part stays whole.
std::string AdData::ShortName() const {
    const std::size_t first = CrossPromoName.find('_');
    const std::size_t second = first == std::string::npos ? first : CrossPromoName.find('_', first + 1);
    if (second == std::string::npos) return CrossPromoName;
    return CrossPromoName.substr(second + 1, CrossPromoName.find('_', second + 1) - second - 1);
}

bool AdData::TryRead(const Json& json, AdData& promo) {
    for (const auto& [name, text] :
         {std::pair{"placement", &promo.Placement}, {"template", &promo.Template}, {"name", &promo.CrossPromoName}})
        if (const Json* value = json.Find(name); value && value->AsText()) *text = *value->AsText();
    if (promo.Placement.empty() || promo.Template.empty()) return false;
    if (const Json* targets = json.Find("targets")) {
        if (!targets->AsList()) return false;
        for (const Json& target : *targets->AsList()) {
            if (!target.AsInt()) return false;
            promo.Targets.push_back(static_cast<int>(*target.AsInt()));
        }
    }
    if (const Json* data = json.Find("additional_data")) promo.AdditionalData = *data;
    return LettersIn(promo.AdditionalData) <= MostLetters;
}

bool AdData::TryParseAdvertisementJson(const std::string& text, std::vector<AdData>& promos) {
    std::string problem;
    const Json json = Json::Parse(text, problem);
    const Json* ads = json.Find("ads");
    if (!ads) ads = &json;
    if (!ads->AsObject() && !ads->AsList()) return false;
    constexpr std::size_t MostPages = 20;
    const auto add = [&](const Json& one) {
        AdData promo;
        if (promos.size() < MostPages && TryRead(one, promo) &&
            std::ranges::find(promos, promo.Placement, &AdData::Placement) == promos.end())
            promos.push_back(std::move(promo));
    };
    if (const Json::List* list = ads->AsList()) std::ranges::for_each(*list, add);
    if (const Json::Object* members = ads->AsObject())
        for (const auto& [name, one] : *members) add(one);
    return true;
}
