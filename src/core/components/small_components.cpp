#include "core/components/small_components.h"

#include "core/camera_controller.h"
#include "core/kept_objects.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/text/font.h"
#include "engine/ui/canvas.h"

void SetCameraOnAwake::OnCreated() {
    if (!_canvas) _canvas = Object().GetInParents<Canvas>(Search::WithInactive);
    if (CameraController::IsInitialized())
        SetCamera();
    else
        CameraController::OnInitialized.Add(this, &SetCameraOnAwake::SetCamera);
}

void SetCameraOnAwake::SetCamera() {
    CameraController::OnInitialized.Remove(this, &SetCameraOnAwake::SetCamera);
    if (_canvas && CameraController::Instance) _canvas->SetWorldCamera(CameraController::Instance->GetCamera());
}

void DestroyOnAwake::OnCreated() { World::Get().Destroy(Object()); }

void DontDestroyOnLoadComponent::OnCreated() { DontDestroyOnLoadObjectsHandler::Add(Object()); }

void Rotate::OnUpdate() { Object().SetLocalAngle(Object().LocalAngle() + rotationSpeed * Clock::Get().Delta()); }

void SpineAnimationController::OnStateEntered(Animator& animator) {
    auto* skeleton = animator.Object().Get<SkeletonAnimator>();
    if (const auto entry = skeleton ? skeleton->Play(animationName, false) : nullptr) entry->SetTimeScale(speed);
}

REGISTER_COMPONENT(SetCameraOnAwake);
REGISTER_COMPONENT(DestroyOnAwake);
REGISTER_COMPONENT(DontDestroyOnLoadComponent);
REGISTER_COMPONENT(Rotate);
REGISTER_COMPONENT(OptionsVolumeSet);
REGISTER_COMPONENT(CheckSoundDevices);
REGISTER_COMPONENT(CameraEffectsController);
REGISTER_RECORD(FontSettings);
REGISTER_RECORD(SpineAnimationController);
