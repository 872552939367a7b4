#include "engine/text/fonts.h"

#include "engine/assets/assets.h"
#include "engine/base/report.h"

#include <set>

const std::vector<std::shared_ptr<Font>>& Fonts::StandIns() {
    if (!_hasLooked && _standIns.empty()) LoadFromContent();
    return _standIns;
}

void Fonts::LoadFromContent() {
    _hasLooked = true;
    for (const std::string folder : {"fonts/", "fonts/scripts/"}) {
        std::set<std::string> names;
        for (const std::filesystem::path& root : Assets::Get().Roots()) {
            std::error_code ignored;
            for (const auto& file : std::filesystem::directory_iterator(root / folder, ignored))
                if (file.path().stem().string().ends_with("-Regular")) names.insert(file.path().stem().string());
        }
        for (const std::string& name : names) AddStandIn(Assets::Get().Load<Font>(folder + name));
    }
}

void Fonts::AddStandIn(std::shared_ptr<Font> font) {
    if (font) _standIns.push_back(std::move(font));
}

std::shared_ptr<Font> Fonts::OrStandIn(const std::shared_ptr<Font>& font) {
    if (font) return font;
    if (!StandIns().empty()) return _standIns[0];
    Report::Error("There is no font to write with");
    return nullptr;
}
