#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// The mini-games that can be played again, as content/MgReplaysContainer lists them, and the searches, as
// content/HoReplaysContainer does. A page of the list is kept by its number, so new ones come last.
class MgHoReplaysContainer final : public Record {
public:
    struct ReplayPreview {
        std::string Name;        // of the scene
        Asset<Sprite> Miniback;  // none: the scene's own small picture
        BOOST_DESCRIBE_CLASS(ReplayPreview, (), (Name, Miniback), (), ())
    };

    const std::vector<ReplayPreview>& Previews() const { return _previews; }

private:
    List<ReplayPreview> _previews;
    BOOST_DESCRIBE_CLASS(MgHoReplaysContainer, (Record), (), (), (_previews))
};

// The places to go back to: those of the story, then those of the bonus chapter.
class ExpeditionContainer final : public Record {
    BOOST_DESCRIBE_CLASS(ExpeditionContainer, (Record), (), (), (_previewsList, _previewsBonusList))

public:
    const std::vector<MgHoReplaysContainer::ReplayPreview>& Backs() const { return _previewsList; }
    const std::vector<MgHoReplaysContainer::ReplayPreview>& BacksBonus() const { return _previewsBonusList; }

private:
    List<MgHoReplaysContainer::ReplayPreview> _previewsList, _previewsBonusList;
};
