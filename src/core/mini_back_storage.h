#pragma once

#include "core/singleton.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/record.h"

#include <map>
#include <string>

struct MiniBackStorageContainer : Record {
    BOOST_DESCRIBE_CLASS(MiniBackStorageContainer, (Record), (Minibacks), (), ())
    std::map<std::string, Asset<Sprite>> Minibacks;  // by the names of scenes
};

// Shows what a scene looks like where the game offers to go there. What isn't listed is found by its name: the small
// picture of "rm_quay" is art/quay/card, that of "mg_tiles" art/cards/mg_tiles.
class MiniBackStorage : public SoleInstance<MiniBackStorage> {
    BOOST_DESCRIBE_CLASS(MiniBackStorage, (SoleInstance<MiniBackStorage>), (), (), (_container))

public:
    static bool HasMiniBackImage(const std::string& name);
    Asset<Sprite> GetMiniBackImage(const std::string& name) const;  // may be none

private:
    const Asset<Sprite>* Listed(const std::string& name) const;
    static std::string KeyOf(const std::string& name);

    Asset<MiniBackStorageContainer> _container;
};
