#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "scenes/finds.h"

#include <boost/describe/class.hpp>

#include <vector>

class CollectiblesMechanicsBase;

// The shelves with all that can be found: what the scene has there, in the order of the finds' numbers, or a place for
// each find that content/Finds.json lists.
class CollectiblesRoomManager final : public Component {
    BOOST_DESCRIBE_CLASS(CollectiblesRoomManager, (Component), (), (),
                         (_collectibles, _collectiblePrefab, _places, _shelves, _room))

public:
    const std::vector<Ref<CollectiblesMechanicsBase>>& Collectibles() const { return _collectibles; }

protected:
    void OnStarted() override;

private:
    void FillPlaces();
    void Load();

    Ref<SceneObject> _collectiblePrefab, _places;  // which get a child for each find
    int _shelves = 1;
    Vec2 _room;  // of all shelves
    List<Ref<CollectiblesMechanicsBase>> _collectibles;
};
