#include "bonus_room/collectibles_room_manager.h"

#include "bonus_room/collectibles_mechanics.h"
#include "bonus_room/in_rows.h"
#include "core/saving/saver_adapter.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "engine/reflection/register.h"

void CollectiblesRoomManager::OnStarted() {
    if (_places) FillPlaces();
    Load();
}

void CollectiblesRoomManager::FillPlaces() {
    for (const CollectibleData& data : FoundList::Container()->Collectibles) {
        SceneObject& place =
            World::Get().Create("place_" + std::to_string(_places->Children().size() + 1), _places.Get());
        const SceneObject* own = data.ShownAs().empty() ? nullptr : Prefabs::Get().Find(data.ShownAs());
        SceneObject& find = Instantiate(own ? *own : *_collectiblePrefab, &place);
        _collectibles.emplace_back(find.GetInChildren<CollectiblesMechanicsBase>(Search::WithInactive));
        _collectibles.back()->SetData(data);
        place.SetActive(Scenes::Exists(data.Place()));
    }
    PlaceInRows(_places->Children(), _shelves, _room);
}

// What is new is shown as new once.
void CollectiblesRoomManager::Load() {
    FoundList list("Collectibles", static_cast<int>(_collectibles.size()));
    for (int i = 0; i < std::ssize(_collectibles); ++i) {
        CollectiblesMechanicsBase& find = *_collectibles[i];
        find.Init();
        if (list[i] == FoundList::NotFound) {
            find.SetUnfound();
            continue;
        }
        find.SetFound();
        if (list[i] == FoundList::Found) find.ShowJustFoundAnimation();
        list.Set(i, FoundList::Seen);
    }
    list.Keep();
    SaverAdapter::Save();
}

REGISTER_COMPONENT(CollectiblesRoomManager);
