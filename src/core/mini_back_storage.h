#pragma once

#include "core/singleton.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"

#include <string>

// Shows what a scene looks like where the game offers to go there. The small picture of "rm_quay" is art/quay/card,
// that of "mg_tiles" art/cards/mg_tiles.
class MiniBackStorage : public SoleInstance<MiniBackStorage> {
    BOOST_DESCRIBE_CLASS(MiniBackStorage, (SoleInstance<MiniBackStorage>), (), (), ())

public:
    static bool HasMiniBackImage(const std::string& name) { return !KeyOf(name).empty(); }
    Asset<Sprite> GetMiniBackImage(const std::string& name) const;  // may be none

private:
    static std::string KeyOf(const std::string& name);
};
