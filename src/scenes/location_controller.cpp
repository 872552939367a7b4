#include "scenes/location_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/reflection/json.h"
#include "engine/reflection/register.h"
#include "scenes/actions/action_list.h"
#include "scenes/scene_transition.h"

bool LocationController::IsReady() {
    return Current && !Current->IsLoading() && Current->AreaName() == SceneTransition::CurrentSceneName();
}

void LocationController::OnCreated() {
    Current = this;
    _areaName = Object().GetScene().Name();
    SaveEventList();
    LoadEvents(_areaEvents, _areaName);
}

void LocationController::SaveEventList() const {
    const std::string key = _areaName + "_events";
    if (SaverAdapter::CommonPlayerHasKey(key)) return;
    Json::List names;
    for (const auto& event : _areaEvents)
        if (event) names.emplace_back(event->Name());
    SaverAdapter::CommonPlayerSetString(key, Json(names).ToText());
    SaverAdapter::Save();
}

void AreaController::LoadEvents(const std::vector<Ref<SceneObject>>& loadingEvents, const std::string& areaName) {
    for (const auto& event : loadingEvents)
        if (event && PlayerInfo::IsEventDone(areaName, event->Name()))
            for (ISelfLoadingEvent* part : event->GetAll<ISelfLoadingEvent>()) part->Load();
    _isLoading = false;
}

REGISTER_COMPONENT(LocationController);
