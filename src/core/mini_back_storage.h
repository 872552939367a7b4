#pragma once

#include "core/singleton.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/record.h"

#include <map>
#include <string>

// Small pictures of the locations, named by the names of their scenes and loaded when they are shown.
struct MiniBackStorageContainer : Record {
    BOOST_DESCRIBE_CLASS(MiniBackStorageContainer, (Record), (Minibacks), (), ())
    std::map<std::string, std::string> Minibacks;
};

// Shows what a location looks like where the game offers to go there.
class MiniBackStorage : public SoleInstance<MiniBackStorage> {
    BOOST_DESCRIBE_CLASS(MiniBackStorage, (SoleInstance<MiniBackStorage>), (), (), (_container))

public:
    Asset<Sprite> GetMiniBackImage(const std::string& name) const;  // may be none

private:
    Asset<MiniBackStorageContainer> _container;
};
