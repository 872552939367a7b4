#pragma once

#include "engine/base/service.h"
#include "engine/text/font.h"

#include <memory>
#include <vector>

// The fonts that stand in for others: the first one where a text names none, and all of them, in order,
// for characters that a text's own font lacks. Unless others are added they are those in content/fonts
// whose names end in "-Regular", and after them those in its folder "scripts".
class Fonts : public Service<Fonts> {
public:
    const std::vector<std::shared_ptr<Font>>& StandIns();
    void AddStandIn(std::shared_ptr<Font> font);

    // The font itself if there is one. Nothing only when there are no fonts at all, which is reported.
    std::shared_ptr<Font> OrStandIn(const std::shared_ptr<Font>& font);

private:
    void LoadFromContent();

    std::vector<std::shared_ptr<Font>> _standIns;
    bool _hasLooked = false;
};
