#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "scenes/finds.h"

#include <boost/describe/class.hpp>

#include <vector>

class CollectiblesMechanicsBase;

// The shelf with all that can be found: what the scene has there, in the order of the finds' numbers, or one place
// after another for each find that content/Finds.json lists.
class CollectiblesRoomManager final : public Component {
    BOOST_DESCRIBE_CLASS(CollectiblesRoomManager, (Component), (), (), (_collectibles, _collectiblePrefab, _places))

public:
    const std::vector<Ref<CollectiblesMechanicsBase>>& Collectibles() const { return _collectibles; }

protected:
    void OnStarted() override;

private:
    void FillPlaces();
    void Load();

    Ref<SceneObject> _collectiblePrefab, _places;  // a child for each place
    List<Ref<CollectiblesMechanicsBase>> _collectibles;
};
