#include "bonus_room/collectibles_room_manager.h"

#include "bonus_room/collectibles_mechanics.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "engine/reflection/register.h"

void CollectiblesRoomManager::OnStarted() {
    if (_places) FillPlaces();
    Load();
}

void CollectiblesRoomManager::FillPlaces() {
    const Asset<FindsContainer> finds = FoundList::Container();
    const std::vector<SceneObject*>& places = _places->Children();
    for (std::size_t i = 0; i < finds->Collectibles.size(); ++i) {
        if (i >= places.size()) return Report::Error(_places->Path() + " has no room for all finds");
        const std::string& own = finds->Collectibles[i].ShownAs();
        const SceneObject* pattern = own.empty() ? nullptr : Prefabs::Get().Find(own);
        SceneObject& find = Instantiate(pattern ? *pattern : *_collectiblePrefab, places[i]);
        _collectibles.emplace_back(find.GetInChildren<CollectiblesMechanicsBase>(Search::WithInactive));
        _collectibles.back()->SetData(finds->Collectibles[i]);
        places[i]->SetActive(Scenes::Exists(finds->Collectibles[i].Place()));
    }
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
