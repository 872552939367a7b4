#include "hints/dialog_go_to_location_controller.h"

#include "core/localization.h"
#include "core/mini_back_storage.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "scenes/location_controller.h"
#include "scenes/map/map_manager.h"

#include <algorithm>

void DialogGoToLocationController::Init() {
    if (std::exchange(_isInitialized, true)) return;
    SceneTransition::OnSceneLoaded.Add(this, &DialogGoToLocationController::OnChangeActiveScene);
}

void DialogGoToLocationController::ShowWindow(const std::string& locationName) {
    _locationToGo = locationName;
    if (_locationName) _locationName->SetText(LocalizationController::GetLocalizedString("Locations", locationName));
    if (_locationMiniBack && MiniBackStorage::Instance)
        _locationMiniBack->SetSprite(MiniBackStorage::Instance->GetMiniBackImage(locationName));
    Show({});
}

void DialogGoToLocationController::OnButtonClick() {
    if (AudioSystem::Instance) AudioSystem::Instance->PlayEffectSound(CommonSounds::go_now);
    Hide();
    if (!MapManager::Instance) return;
    const std::vector<std::string> open = MapManager::Instance->GetAllUnblockedLocations();
    const bool isOpen = std::find(open.begin(), open.end(), _locationToGo) != open.end();
    const bool isHere = LocationController::Current && LocationController::Current->AreaName() == _locationToGo;
    if (isOpen && !isHere) SceneTransition::SwitchToScene(_locationToGo);
}

// Half a second from one end to the other.
Routine DialogGoToLocationController::Show(bool state, std::function<void()> onComplete) {
    auto* group = Object().Get<CanvasGroup>();
    const float end = state ? 1 : 0;
    if (!group || group->Alpha() == end) {
        Object().SetActive(state);  // hidden before it was seen
        co_return;
    }
    auto lock = InputLock::Get().Take(this);
    while (group->Alpha() != end) {
        const float step = 2 * Clock::Get().Delta() * (state ? 1.0f : -1.0f);
        group->SetAlpha(std::clamp(group->Alpha() + step, 0.0f, 1.0f));
        if (group->Alpha() != end) co_await NextFrame();
    }
    lock.Release();
    if (!state) {
        if (_locationMiniBack) _locationMiniBack->SetSprite(nullptr);
        Object().SetActive(false);
    }
    if (onComplete) onComplete();
}

REGISTER_COMPONENT(DialogGoToLocationController);
