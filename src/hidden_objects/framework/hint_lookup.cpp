#include "core/player_info.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/ho_zone_component.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/pages/ho_pages_base.h"
#include "scenes/zz_controller.h"

#include <algorithm>

// A hint leads one step towards something that can be done now: to the thing itself if it is in view, else to the
// page, note or close-up that holds it. If nothing is left to do where the player looks, that is closed.

namespace {

using Groups = HOManager::HintGroups;
using Zones = std::vector<Ref<HOZoneComponent>>;

// What a page hides may be there all the time, as under a lid.
bool AreHidden(const SceneObjects& objects, const HOPagesBase* pages) { return pages && pages->Hides(objects); }

void AddWaysInto(const Zones& zones, const SceneObjects& objects, const HOPagesBase* pages, Groups& groups) {
    for (const auto& zone : zones)
        if (zone && zone->Object().IsActiveInHierarchy() && !AreHidden({zone->Object()}, pages) &&
            zone->IsGameObjectsInThisZoneAndChildZones(objects))
            groups.push_back({zone->Object()});
}

Groups FindIn(const HOZoneComponent& zone, const std::vector<HOHintAction>& actions, HOPagesBase* pages) {
    Groups groups;
    for (const HOHintAction& action : actions) {
        const SceneObjects& objects = action.ObjectsForCheckIsAvailable;
        const bool isInView = AreAllActive(action.ObjectsForShowHintPoint) && !AreHidden(objects, pages);
        if (isInView && zone.IsGameObjectsInThisZone(objects))
            groups.push_back(action.ObjectsForShowHintPoint);
        else
            AddWaysInto(zone.ChildHOZoneComponents(), objects, pages, groups);
    }
    if (!groups.empty()) return groups;

    SceneObjects onOtherPages;
    for (const HOHintAction& action : actions) {
        const SceneObjects& objects = action.ObjectsForCheckIsAvailable;
        if (zone.IsGameObjectsInThisZone(objects))
            onOtherPages.insert(onOtherPages.end(), objects.begin(), objects.end());
    }
    if (onOtherPages.empty()) return groups;
    if (pages && pages->Object().IsWithin(*zone.BigZone())) groups = pages->GetHintPositionsForObjects(onOtherPages);
    const HOBigNoteController* note = HOManager::CurrentOpenedNote ? HOManager::CurrentOpenedNote->Sheet() : nullptr;
    return groups.empty() && note ? note->GetHintPositionsForObjects(onOtherPages) : groups;
}

void CloseWhatIsOpen(bool closeUpToo) {
    if (HOManager::CurrentOpenedNote) HOManager::CurrentOpenedNote->CloseNote({}, true);
    ZoneControllerBase* zone = closeUpToo && PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone().Get() : nullptr;
    if (auto* closeUp = dynamic_cast<ZZController*>(zone)) closeUp->CloseZone();
}

}  // namespace

Groups HOManager::GetListHintGameObjectsForAvailableActionList(const std::vector<HOHintAction>& actions,
                                                               const HOControllerBase& controller, HOPagesBase* pages) {
    if (const HOZoneComponent* zone = controller.GetZoneInView()) {
        Groups groups = FindIn(*zone, actions, pages);
        if (!groups.empty()) return groups;
        CloseWhatIsOpen(controller.IsWholeScene());
    }
    Groups groups;
    for (const HOHintAction& action : actions) {
        const SceneObjects& objects = action.ObjectsForCheckIsAvailable;
        const bool isInView = AreAllActive(objects) && !AreHidden(objects, pages) &&
                              !(controller.IsWholeScene() && controller.GetTopZoneForGameObject(objects));
        if (isInView)
            groups.push_back(action.ObjectsForShowHintPoint);
        else
            AddWaysInto(controller.ChildZonesOfScene(), objects, pages, groups);
    }
    return groups;
}

SceneObjects HOManager::GetOneHintVariant(const HintGroups& groups, bool isRandom) {
    Groups inView;
    std::copy_if(groups.begin(), groups.end(), std::back_inserter(inView), AreAllActive);
    return GetOneHintVariant<SceneObjects>(inView.empty() ? groups : inView, isRandom);
}

HOHint HOHint::At(SceneObjects objects) {
    const bool isSpent = std::any_of(objects.begin(), objects.end(),
                                     [](const auto& object) { return object && object->template Get<HOTarget>(); });
    return {std::move(objects), isSpent};
}

SceneObjects HOManager::GetHintInfo(bool& idResetHint) {
    if (!CurrentHO()) return {};
    const HOHint hint = CurrentHO()->GetHintInfo();
    idResetHint = hint.IsResetHint;
    return hint.GameObjectsForHint;
}
