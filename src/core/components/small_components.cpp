#include "core/components/small_components.h"

#include "core/camera_controller.h"
#include "core/kept_objects.h"
#include "core/time_manager.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/base/report_printing.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/text/font.h"
#include "engine/ui/canvas.h"

#include <cmath>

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

void SetDefaultTimeScale::OnStarted() { TimeManager::SetTimeScale(1); }

void SetDebugLogState::OnCreated() {
#ifdef __ANDROID__
    Report::SetPrinted(false);
#endif
}

void Rotate::OnCreated() { _scale = Object().LocalScale(); }

void Rotate::OnUpdate() {
    const Vec3 turn = rotationSpeed * Clock::Get().Delta();
    Object().SetLocalAngle(Object().LocalAngle() + turn.z);
    if (rotationSpeed.x == 0 && rotationSpeed.y == 0) return;
    _wasTurned += Vec2(turn);
    const auto shortened = [](float degrees) { return std::cos(degrees * Pi / 180); };
    Object().SetLocalScale({_scale.x * shortened(_wasTurned.y), _scale.y * shortened(_wasTurned.x), _scale.z});
}

void SpineAnimationController::OnStateEntered(Animator& animator) {
    auto* skeleton = animator.Object().Get<SkeletonAnimator>();
    if (const auto entry = skeleton ? skeleton->Play(animationName, false) : nullptr) entry->SetTimeScale(speed);
}

REGISTER_COMPONENT(SetCameraOnAwake);
REGISTER_COMPONENT(DestroyOnAwake);
REGISTER_COMPONENT(DontDestroyOnLoadComponent);
REGISTER_COMPONENT(SetDefaultTimeScale);
REGISTER_COMPONENT(SetDebugLogState);
REGISTER_COMPONENT(Rotate);
REGISTER_COMPONENT(OptionsVolumeSet);
REGISTER_COMPONENT(CheckSoundDevices);
REGISTER_COMPONENT(CameraEffectsController);
REGISTER_RECORD(FontSettings);
REGISTER_RECORD(SpineAnimationController);
