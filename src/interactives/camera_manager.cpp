#include "interactives/camera_manager.h"

#include "core/player_info.h"
#include "core/scene_kind.h"
#include "engine/animation/tween.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "interactives/lens_controller.h"
#include "interface/interface_button_options.h"
#include "interface/interface_controller.h"
#include "scenes/location_controller.h"

#include <algorithm>

namespace {

// The one place of the interface where a tool lies while the player is in a room: the lens where something was painted
// over, the older camera where it stands, and else the player's own.
class ToolPlace final : public Component {
    BOOST_DESCRIBE_CLASS(ToolPlace, (Component), (), (), (_lens, _oldCamera, _camera))

    void OnUpdate() override {
        const LensController& lens = *LensController::Instance;
        const bool isCameraOwned = CameraObelManager::Instance->IsReceived();
        SceneObject* shown = !IsInRoom()                                                          ? nullptr
                             : CameraManager::Instance->IsAvailable()                             ? _oldCamera.Get()
                             : lens.IsReceived() && (lens.HasSomethingToShow() || !isCameraOwned) ? _lens.Get()
                             : isCameraOwned                                                      ? _camera.Get()
                                                                                                  : nullptr;
        for (const auto& tool : {_lens, _oldCamera, _camera})
            if (tool->IsActive() != (tool == shown)) tool->SetActive(tool == shown);
    }
    static bool IsInRoom() {
        return PlayerInfo::Instance->IsStoryMode && !PlayerInfo::Instance->ActiveZone() &&
               LocationController::IsReady() && SceneKind::IsRoom(LocationController::Current->AreaName());
    }

    Ref<SceneObject> _lens, _oldCamera, _camera;
};

REGISTER_COMPONENT(ToolPlace);
REGISTER_COMPONENT(CameraManager);
REGISTER_COMPONENT(CameraObelManager);

}  // namespace

void CameraManager::SetCameraButtonActive(bool isActive) {
    _isAvailable = isActive;
    _cameraButton->SetActive(isActive);
}

void CameraManager::OnStartInteractive() {
    if (OnCameraButtonClick.IsEmpty()) return;
    InterfaceController::SetInterfaceVisibleRequest(false);
    OnCameraButtonClick();
}

void CameraManager::OnEndInteractive() { InterfaceController::SetInterfaceVisibleRequest(true); }

void CameraObelManager::OnCreated() {
    Instance = this;
    LocationController::OnLocationLoaded.Add(this, &CameraObelManager::OnLocationLoaded);
    InterfaceButtonOptions::CameraOpen.Add(this, &CameraObelManager::Open);
}

void CameraObelManager::OnLocationLoaded(const std::string&) {
    _isReceived = PlayerInfo::HasHappened(_receivedIn, _receivedBy);
}

void CameraObelManager::Open(SceneObject* root) {
    _isReceived = true;
    SceneObject* place = _cameraButton->Parent();
    place->SetPosition(Vec2(root->Position()));
    Tween::MoveLocal(place, {}, 1).Ease(Ease::SineInOut);
}

void CameraObelManager::SetCameraButtonActive(bool isActive) {
    _cameraBlocked->SetActive(!isActive);
    CameraManager::SetCameraButtonActive(isActive);
}

void CameraObelManager::OnAlbumButtonClick() {
    if (_albumView) _albumView->SetActive(true);
}
