#pragma once

#include "engine/base/service.h"
#include "engine/text/font.h"

#include <deque>
#include <memory>
#include <string>
#include <vector>

// The fonts that stand in for others: the first one where a text names none, and all of them, in order,
// for characters that a text's own font lacks. Unless others are added they are those in content/fonts
// whose names end in "-Regular", and after them those in its folder "scripts". Each is read when none before it will
// do, for all of them take a long frame and some megabytes.
class Fonts : public Service<Fonts> {
public:
    std::shared_ptr<Font> FindWith(char32_t character);  // none if no font has it
    void AddStandIn(std::shared_ptr<Font> font);

    // The font itself if there is one. Nothing only when there are no fonts at all, which is reported.
    std::shared_ptr<Font> OrStandIn(const std::shared_ptr<Font>& font);

private:
    void LookInContent();
    std::shared_ptr<Font> StandIn(std::size_t place);  // none after the last one

    std::vector<std::shared_ptr<Font>> _standIns;
    std::deque<std::string> _unread;  // the keys of those that follow
    bool _hasLooked = false;
};
