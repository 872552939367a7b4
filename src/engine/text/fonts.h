#pragma once

#include "engine/base/service.h"
#include "engine/text/font.h"

#include <memory>
#include <vector>

// The fonts that stand in for others: the first one where a text names none, and all of them, in order,
// for characters that a text's own font lacks.
class Fonts : public Service<Fonts> {
public:
    const std::vector<std::shared_ptr<Font>>& StandIns() const { return _standIns; }
    void AddStandIn(std::shared_ptr<Font> font);

    // The font itself if there is one. Nothing only when there are no fonts at all, which is reported.
    std::shared_ptr<Font> OrStandIn(const std::shared_ptr<Font>& font) const;

private:
    std::vector<std::shared_ptr<Font>> _standIns;
};
