#include "scenes/effects/camera_effects.h"

#include "core/camera_controller.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

namespace {

Camera* GameCamera() { return CameraController::Instance ? CameraController::Instance->GetCamera() : nullptr; }

}  // namespace

void OrthographicSizeScaler::OnCreated() {
    if (!_wasInited) Init();
}

void OrthographicSizeScaler::Init() {
    _wasInited = true;
    _mainCamera = GameCamera();
    if (!_mainCamera) return;
    _initialOffset = Object().Position() - _mainCamera->Object().Position();
    _initialOrthographicSize = _mainCamera->Size();
}

void OrthographicSizeScaler::OnLateUpdate() {
    if (!_mainCamera) return;
    const float zoom = _mainCamera->Size() / _initialOrthographicSize;
    const float scale = zoom * _scaleFactor;
    if (_scaleSize) Object().SetLocalScale({scale, scale, scale});
    if (_scalePosition) Object().SetPosition(_mainCamera->Object().Position() + _initialOffset * zoom);
}

void OverrideTransparencySortOrder::OnEnabled() {
    _savedCamera = GameCamera();
    if (!_savedCamera) return;
    _savedMode = _savedCamera->SortMode();
    _savedAxis = _savedCamera->SortAxis();
    _savedCamera->SetSort(_sortMode, _sortAxis);
}

void OverrideTransparencySortOrder::OnDisabled() {
    if (_savedCamera) _savedCamera->SetSort(_savedMode, _savedAxis);
}

REGISTER_COMPONENT(OrthographicSizeScaler);
REGISTER_COMPONENT(OverrideTransparencySortOrder);
