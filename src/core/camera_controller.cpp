#include "core/camera_controller.h"

#include "core/kept_objects.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/drawing/frame_rate.h"
#include "engine/drawing/screen.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"

int TargetFrameRateSetter::Get() const { return targetFrameRate >= 1 ? targetFrameRate : Screen::Get().RefreshRate(); }

void CameraController::Init() {
    if (Instance) return;
    Instance = this;
    if (const int rate = _targetFrameRateSetter.Get(); rate < Screen::Get().RefreshRate()) FrameRate::Most = rate;
    _defaults = {Pointer::Get().MaxHits(), GetCamera() ? GetCamera()->Object().Position().z : 0};
    DontDestroyOnLoadObjectsHandler::Add(Object());
    SceneTransition::OnSceneLoadBegun.Add(this, &CameraController::OnSceneLoadBegun);
    OnInitialized();
}

Camera* CameraController::GetCamera() const { return _camera ? _camera.Get() : Object().Get<Camera>(); }

void CameraController::SetSettings(const CameraControllerSettings& settings) {
    Pointer::Get().SetMaxHits(settings.MaxRayIntersections);
    if (Camera* camera = GetCamera()) camera->Object().SetPosition({camera->Object().Position(), settings.ZPosition});
}

void CameraController::ShowWhole() {
    Camera* camera = GetCamera();
    if (!camera) return;
    camera->SetSize(DEFAULT_SIZE);
    camera->Object().SetPosition({0, 0, camera->Object().Position().z});
}

void CameraController::OnSceneLoadBegun(const std::string&) {
    ShowWhole();
    if (Camera* camera = GetCamera()) camera->SetKeepsWidth(false);
}

void CameraController::SetScreenResolution(bool isWidescreen) {
    Camera* camera = GetCamera();
    if (!camera) return;
    if (isWidescreen) return camera->ResetViewport();
    const float tooWide = Screen::Get().Aspect() / View::Narrowest;
    camera->SetViewport(Box::Around({0.5f, 0.5f}, {std::min(1 / tooWide, 1.0f), std::min(tooWide, 1.0f)}));
}

void CameraSettingsTempSetter::OnEnabled() {
    if (CameraController::Instance)
        CameraController::Instance->SetTempSettings(_settings);
    else
        Report::Error("CameraController instance not found.");
}

void CameraSettingsTempSetter::OnDisabled() {
    if (CameraController::Instance) CameraController::Instance->ResetSettings();
}

REGISTER_COMPONENT(CameraController);
REGISTER_COMPONENT(CameraSettingsTempSetter);
