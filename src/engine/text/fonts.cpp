#include "engine/text/fonts.h"

#include "engine/assets/assets.h"
#include "engine/base/report.h"

#include <set>
#include <utility>

std::shared_ptr<Font> Fonts::FindWith(char32_t character) {
    for (std::size_t place = 0; const std::shared_ptr<Font> font = StandIn(place); ++place)
        if (font->Has(character)) return font;
    return nullptr;
}

std::shared_ptr<Font> Fonts::StandIn(std::size_t place) {
    // A font added before the first question keeps the content folders from being searched at all.
    if (!std::exchange(_hasLooked, true) && _standIns.empty()) LookInContent();
    while (place >= _standIns.size() && !_unread.empty()) {
        // A font that fails to load is not added, so the loop goes on to the next name.
        AddStandIn(Assets::Get().Load<Font>(_unread.front()));
        _unread.pop_front();
    }
    return place < _standIns.size() ? _standIns[place] : nullptr;
}

void Fonts::LookInContent() {
    for (const std::string folder : {"fonts/", "fonts/scripts/"}) {
        // The set puts names in alphabetical order and keeps one that occurs under several roots
        // from being listed twice.
        std::set<std::string> names;
        for (const std::filesystem::path& root : Assets::Get().Roots()) {
            std::error_code ignored;
            for (const auto& file : std::filesystem::directory_iterator(root / folder, ignored))
                if (file.path().stem().string().ends_with("-Regular")) names.insert(file.path().stem().string());
        }
        for (const std::string& name : names) _unread.push_back(folder + name);
    }
}

void Fonts::AddStandIn(std::shared_ptr<Font> font) {
    if (font) _standIns.push_back(std::move(font));
}

std::shared_ptr<Font> Fonts::OrStandIn(const std::shared_ptr<Font>& font) {
    if (font) return font;
    if (auto first = StandIn(0)) return first;
    Report::Error("There is no font to write with");
    return nullptr;
}
