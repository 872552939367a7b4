#include "scenes/closed_ways.h"

#include "scenes/location_controller.h"
#include "scenes/map/map_manager.h"

#include <utility>

void ClosedWays::Close() {
    if (std::exchange(_isClosed, true)) return;
    if (MapManager::Instance) MapManager::Instance->BlockAllLocations();
    if (!LocationController::Current || !LocationController::Current->IsGatesRootActive()) return;
    _areGatesHidden = true;
    LocationController::Current->SetActiveGatesRoot(false);
}

void ClosedWays::Open() {
    if (!std::exchange(_isClosed, false)) return;
    if (MapManager::Instance) MapManager::Instance->UnblockTemporarilyBlockedLocations();
    if (std::exchange(_areGatesHidden, false) && LocationController::Current)
        LocationController::Current->SetActiveGatesRoot(true);
}
