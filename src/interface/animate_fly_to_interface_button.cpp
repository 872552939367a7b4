#include "interface/animate_fly_to_interface_button.h"

#include "core/tween_path.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"

void AnimateFlyToInterfaceButton::OnEnabled() {
    const SceneObject* button = InterfaceController::GetButton(_targetButtonName);
    if (!button) return Arrive();
    if (_needLock) _lock = InputLock::Get().Take(this);
    const Path way = TweenPathUtils::GetInvertBezierPath(Object().Position(), button->Position(), 0.7f, 3);
    _tween = Tween::Follow(Object(), way, _duration).Ease(_easeType).OnComplete([this] { Arrive(); });
}

void AnimateFlyToInterfaceButton::Arrive() {
    _lock.Release();
    _onCompleteEvent();
}

void AnimateFlyToInterfaceButton::OnDisabled() {
    _tween.Kill();
    _lock.Release();
}

REGISTER_COMPONENT(AnimateFlyToInterfaceButton);
