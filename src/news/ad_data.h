#pragma once

#include "engine/reflection/json.h"

#include <string>
#include <vector>

// One piece of news, as the list of them has it.
struct AdData {
    std::string Hash;       // another one: it has changed
    std::string Placement;  // when it may be shown: "start_game", "after_outro_std", "after_outro_ext"
    std::string Template;   // the page that shows it
    bool NeedPause = false;
    std::string AdsID;
    std::string CrossPromoName;
    std::vector<int> Targets;  // the starts of the game at which it is shown; none: all, only 0: all but the first
    Json AdditionalData;       // its texts, pictures and links, for the page

    bool IsFor(int start) const;
    std::string ShortName() const;  // for reports

    // The list; entries that can't be used are passed over. None if it isn't one.
    static bool TryParseAdvertisementJson(const std::string& text, std::vector<AdData>& promos);
    static bool TryRead(const Json& json, AdData& promo);
};
