#include "engine/text/fonts.h"

#include "engine/base/report.h"

void Fonts::AddStandIn(std::shared_ptr<Font> font) {
    if (font) _standIns.push_back(std::move(font));
}

std::shared_ptr<Font> Fonts::OrStandIn(const std::shared_ptr<Font>& font) const {
    if (font) return font;
    if (!_standIns.empty()) return _standIns[0];
    Report::Error("There is no font to write with");
    return nullptr;
}
