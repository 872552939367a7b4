#include "interactives/camera_interactive.h"

#include "core/camera_controller.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/drawing/particle_system.h"
#include "engine/input/input.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "kits/pictures.h"
#include "kits/track.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr Vec2 Picture{1366, 768};  // the whole place
constexpr float StillAround = 14;   // the middle, where the view comes to rest
constexpr float LongEnough = 0.3f;  // for a pointer that rests

// How far the middle of the view may go. From near it stays in the picture; from afar whatever lies in the picture has
// to come to the middle all the same.
Vec2 Reach(Vec2 seen) { return seen.x < Picture.x / 3 ? (Picture - seen) / 2 : Picture / 3; }

// Each time its object is switched on, its steps run.
void RunStepsOf(const Ref<SceneObject>& object) {
    if (!object) return;
    object->SetActive(false);
    object->SetActive(true);
}

}  // namespace

// ---- the button

void CameraInteractive::OnStarted() {
    ShowTarget(false);
    PutAwayView();
    if (IsInteractiveWon()) return;
    Manager()->SetCameraButtonActive(true);
    Manager()->OnCameraButtonClick.Add(this, &CameraInteractive::OnCameraButtonClick);
}

void CameraInteractive::OnDestroyed() {
    if (!Manager()) return;
    Manager()->OnCameraButtonClick.Remove(this, &CameraInteractive::OnCameraButtonClick);
    Manager()->SetCameraButtonActive(false);
}

bool CameraInteractive::IsHintable() { return !IsInteractiveWon(); }

std::vector<SceneObject*> CameraInteractive::GetHintTarget(bool& isResetHint) {
    isResetHint = true;
    return {Manager()->CameraButton()};
}

void CameraInteractive::OnCameraButtonClick() {
    if (!_isUp) RunStepsOf(_startObject);
}

// ---- the view

void CameraInteractive::StartInteractive() {
    _isUp = true;
    _isTaken = false;
    _hidden.emplace();
    InteractiveManager::OnEnabled();
    if (GameTaskController* task = InterfaceController::GameTask(); task && task->Object().IsActiveInHierarchy())
        task->Skip();
    for (ParticleSystem* particles : World::Get().FindAll<ParticleSystem>()) {
        if (World::Get().IsKept(particles->Object())) continue;  // of the interface, which is hidden and knows better
        _particles.emplace_back(particles->Object());
        particles->Object().SetActive(false);
    }
    if (_viewfinder) _viewfinder->SetActive(true);
    SwitchFocusState(false);
    ShowTarget(true);
    StartRoutine(Pan());
}

void CameraInteractive::ShowTarget(bool isShown) const {
    if (_targetObject) _targetObject->SetActive(isShown);
}

bool CameraInteractive::IsFramed() const {
    return _targetObject && _targetObject->IsActiveInHierarchy() &&
           _targetObject->Need<Collider2D>().Contains(View::Current().middle);
}

// A mouse leads the view to where it rests. A finger draws the picture along, as any photograph.
Routine CameraInteractive::Pan() {
    // The pointer has just pressed a button in the corner. It counts as soon as it comes to the middle, or to rest
    // somewhere else in the view.
    const Vec2 button = Input::Get().ScreenPosition();  // the view may still be coming nearer
    Vec2 last, finger;
    float rest = 0;
    bool hasLeft = false;
    for (bool counts = false;; co_await NextFrame()) {
        if (TimeManager::Pause()) continue;
        const Input& input = Input::Get();
        const View view = View::Current();
        const Vec2 offset = input.Position() - view.middle;
        const Vec2 seen = _opening * (view.size / CameraController::DEFAULT_SIZE);
        const bool isInside = Box::Around({}, seen).Contains(offset);  // and not on its way to a button beside it
        const float distance = offset.Length();
        hasLeft |= input.ScreenPosition() != button;
        rest = hasLeft && isInside && offset == std::exchange(last, offset) ? rest + Clock::Get().Delta() : 0;
        const Vec2 from = std::exchange(finger, input.ScreenPosition());
        if (input.IsTouch()) {
            if (input.IsHeld() && !input.WasPressed())
                LookAt(view.middle + input.ToWorld(from) - input.Position(), seen);
        } else if (counts |= distance < view.size / 2 || rest > LongEnough;
                   counts && isInside && distance > StillAround) {
            const float speed = 2 * std::min(distance - StillAround, _moveSpeed) / std::max(_moveTime, 0.1f);
            LookAt(view.middle + offset * (speed * Clock::Get().Delta() / distance), seen);
        }
        if (IsFramed() != _isTriggered) SwitchFocusState(!_isTriggered);
        ShowWhereItIs();
    }
}

void CameraInteractive::LookAt(Vec2 place, Vec2 seen) const {
    const auto within = [this](float way, float reach) {
        const float farthest = std::max(0.0f, reach - _maxStep);
        return std::clamp(way, -farthest, farthest);
    };
    const Vec2 reach = Reach(seen);
    SceneObject& camera = Ref(CameraController::Instance->GetCamera())->Object();
    camera.SetPosition({within(place.x, reach.x), within(place.y, reach.y), camera.Position().z});
}

void CameraInteractive::ShowWhereItIs() const {
    if (!_needle) return;
    const bool isElsewhere = _targetObject && _targetObject->IsActiveInHierarchy() && !_isTriggered;
    _needle->SetActive(isElsewhere);
    if (!isElsewhere) return;
    const Vec2 place = _targetObject->Need<Collider2D>().Bounds().Middle();
    _needle->SetLocalAngle(DirectionOf(place - View::Current().middle));
}

void CameraInteractive::SwitchFocusState(bool isTriggered) {
    _isTriggered = isTriggered;
    ShowIfSet(_focusImage, nullptr, !isTriggered);
    ShowIfSet(_focusImageTriggered, nullptr, isTriggered);
}

void CameraInteractive::PutAwayView() const {
    for (const auto& part : {_viewfinder, _focusImage, _focusImageTriggered, _needle, _winSpineAnim})
        if (part) part->SetActive(false);
}

// ---- the photograph

void CameraInteractive::OnCameraClick() {
    if (!_isUp || _isTaken) return;
    if (!_isTriggered) {
        if (_focusImage) Tween::PunchScale(_focusImage, {-0.1f, -0.1f, 0}, 0.3f).TiedTo(Object());
        return;
    }
    _isTaken = true;
    StopAllRoutines();
    Keep();
    if (_winSpineAnim && !(_viewfinder && _winSpineAnim->IsWithin(*_viewfinder))) {
        const Box seen = View::Current().World();
        _winSpineAnim->SetPosition(Vec2{seen.min.x, seen.max.y});
    }
    if (_winSpineAnim) _winSpineAnim->SetActive(true);
    if (_winAction) _winAction->SetActive(true);
}

void CameraInteractive::Win() {
    Close();
    Manager()->OnCameraButtonClick.Remove(this, &CameraInteractive::OnCameraButtonClick);
    Manager()->SetCameraButtonActive(false);
}

// ---- or none

void CameraInteractive::OnExitClick() {
    if (!_isUp || _isTaken) return;
    StopAllRoutines();
    ShowTarget(false);
    if (_viewfinder) _viewfinder->SetActive(false);
    if (!_exitObject) return Exit();
    RunStepsOf(_exitObject);
}

void CameraInteractive::Exit() { Close(); }

void CameraInteractive::Close() {
    _isUp = false;
    _hidden.reset();
    InteractiveManager::OnDisabled();
    ShowTarget(false);
    PutAwayView();
    for (const auto& particles : std::exchange(_particles, {}))
        if (particles) particles->SetActive(true);
    CameraManager::OnEndInteractive();
}

void CameraInteractive::OnDisabled() {
    _hidden.reset();
    if (std::exchange(_isUp, false)) CameraManager::OnEndInteractive();
    InteractiveManager::OnDisabled();
}

// ---- the player's own camera

void CameraObelCanvas::OnPointerClick(const PointerEvent& event) {
    PointerEventsHandler::OnPointerClick(event);
    if (++_tap == 1) {
        StartRoutine(WaitForSecond());
    } else {
        _tap = 0;
        StopAllRoutines();
        OnDoubleClick();
    }
}

Routine CameraObelCanvas::WaitForSecond() {
    constexpr float Interval = 0.3f;
    co_await Seconds(Interval);
    _tap = 0;
    OnSingleClick();
}

void CameraObelInteractive::OnStarted() {
    // What takes the taps lies over the whole place, which would be deaf if it stayed there.
    if (!_viewfinder && !Object().IsWithin(_canvas->Object())) _viewfinder = _canvas->Object();
    CameraInteractive::OnStarted();
    _canvas->OnSingleClick.Add<CameraObelInteractive, CameraInteractive>(this, &CameraInteractive::OnCameraClick);
    _canvas->OnDoubleClick.Add<CameraObelInteractive, CameraInteractive>(this, &CameraInteractive::OnExitClick);
}

bool CameraObelInteractive::IsHintable() {
    return CameraObelManager::Instance && CameraObelManager::Instance->IsReceived() && CameraInteractive::IsHintable();
}

void CameraObelInteractive::Keep() {
    ShowTarget(false);
    SaverAdapter::SetBool(KeyOf(PlayerInfo::Instance->GetCurrentScene()), true);
    SaverAdapter::Save();
}

REGISTER_COMPONENT(CameraInteractive);
REGISTER_COMPONENT(CameraObelCanvas);
REGISTER_COMPONENT(CameraObelInteractive);
