#include "interface/tutorial_controller.h"

#include "core/analytics.h"
#include "core/helpers.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "interface/pointer_enter_handler.h"
#include "interface/tutorial_canvas.h"

#include <algorithm>

namespace {

// A panel's own place may be its lower edge.
Vec2 MiddleOf(const SceneObject& target) {
    const auto* rect = target.Get<UiRect>();
    return rect ? rect->WorldBox().Middle() : Vec2(target.Position());
}

void TellChoice(const std::string& buttonName) { Analytics::Report("Tutorial", {{"name", buttonName}}); }

}  // namespace

// ---- pointing

void TutorialController::OnCreated() {
    if (TutorialCanvas* tutorials = InterfaceController::Tutorials()) {
        if (!Settings::IsOn(BOOLOPTIONS::TUTORIAL)) {
            tutorials->MarkAsRead(Object());
            return SetTutorialDone();
        }
        PrepareTargets();
    }
}

void TutorialController::PrepareTargets() {
    TutorialCanvas& tutorials = *InterfaceController::Tutorials();
    for (const TutorialTarget& target : _targets)
        for (SceneObject* object : tutorials.FindTargets(target)) {
            if (!object->IsActiveInHierarchy()) tutorials.MarkAsRead(Object());
            _objectToShow.push_back(object);
            PointAt(*object);
        }
}

void TutorialController::PointAt(SceneObject& target) {
    const TutorialContainer& patterns = InterfaceController::Tutorials()->Container();
    if (!_back || !patterns.Mask() || !patterns.Arrow()) return;
    auto* mask = Instantiate(*patterns.Mask(), _back.Get(), Vec3()).Get<MaskClickHandler>();
    auto* arrow = Instantiate(*patterns.Arrow(), _back.Get(), Vec3()).Get<TutorialArrowController>();
    if (!mask || !arrow) return;
    mask->Init(&target, [this] { Accept(); });
    _masks.push_back(mask);
    _arrows.push_back(arrow);
    FollowTargets();
}

void TutorialController::FollowTargets() {
    for (std::size_t i = 0; i < _masks.size(); ++i) {
        const SceneObject* target = _masks[i]->Follow();
        const auto* rect = _masks[i]->Object().Get<UiRect>();
        if (target && rect) _arrows[i]->Init(*rect, MiddleOf(*target), _back->Position());
    }
}

// The window may have been pulled into another shape, and what it speaks of be done with or left behind.
void TutorialController::OnUpdate() {
    const bool isGoing = _isFading && !_isComing;
    if (!isGoing && (!IsAnythingToTell() || SceneTransition::IsLoadingInProgress())) return Hide();
    const auto isLost = [](const Ref<MaskClickHandler>& mask) { return mask && mask->HasLostTarget(); };
    if (std::any_of(_masks.begin(), _masks.end(), isLost)) FollowTargets();
}

// ---- coming and going

void TutorialController::Accept() {
    Hide();
    if (TutorialCanvas* tutorials = InterfaceController::Tutorials()) tutorials->MarkAsRead(Object());
    TellChoice("yes");
}

void TutorialController::Skip() {
    Hide();
    if (TutorialCanvas* tutorials = InterfaceController::Tutorials()) tutorials->SkipAll();
    TellChoice("skip");
}

void TutorialController::Special() {
    Hide();
    if (TutorialCanvas* tutorials = InterfaceController::Tutorials()) tutorials->OnlySpecial();
    TellChoice("special_features");
}

void TutorialController::SetTutorialDone() {
    _isDone = true;
    OnDone(Object().Name());
}

bool TutorialController::CanBeShown() const {
    TutorialCanvas* tutorials = InterfaceController::Tutorials();
    return tutorials && !tutorials->IsTutorialRead(Object()) && IsAnythingToTell();
}

// A tip may have waited, and what it speaks of be gone by now.
bool TutorialController::IsAnythingToTell() const {
    const auto isThere = [](const Ref<SceneObject>& target) { return target && target->IsActive(); };
    return _targets.empty() || (!_objectToShow.empty() && std::ranges::all_of(_objectToShow, isThere));
}

void TutorialController::HoldTime(bool isHeld) {
    if (isHeld && (TimeManager::Pause() || !SceneKind::IsGame(SceneTransition::CurrentSceneName()))) return;
    if (std::exchange(_holdsTime, isHeld) != isHeld) TimeManager::SetPause(isHeld);
}

Routine TutorialController::Show(bool state, std::function<void()> onComplete) {
    InputLock::Token lock = InputLock::Get().Take(this);
    if (onComplete) _onComplete = std::move(onComplete);
    const bool isCutOff = std::exchange(_isFading, true);
    _isComing = state;
    if (auto* group = Object().Get<CanvasGroup>(); group && !isCutOff && CanBeShown()) {
        group->SetBlocksRaycasts(state);  // while it fades out, the player already means what lies behind it
        for (const auto& mask : _masks) mask->Object().SetActive(state);
        for (const auto& arrow : _arrows) arrow->Object().SetActive(state);
        if (state) {
            HoldTime(true);
            InterfaceController::HidePopup();  // it would lie over the tip, and has been read by now
        }
        do {
            if (state) FollowTargets();
            const float step = IgnorePause || _holdsTime ? Clock::Get().RealDelta() : 2 * Clock::Get().Delta();
            group->SetAlpha(std::clamp(group->Alpha() + (state ? step : -2 * step), 0.0f, 1.0f));
            co_await NextFrame();
        } while (state ? group->Alpha() < 1 : group->Alpha() > 0);
        _isFading = _isComing = false;
        if (state) co_return;
    }
    _isFading = false;
    HoldTime(false);
    const auto end = std::exchange(_onComplete, {});
    lock.Release();
    Object().SetActive(false);
    SetTutorialDone();
    if (end) end();
    constexpr float AMoment = 0.6f;
    UnansweredPresses::Get().TakeUp(AMoment);  // it was meant for what lay behind the fading window
}

// A press that comes while it still appears was meant for what it covers.
bool TutorialController::TakesHit(Vec2) const { return !_isComing || !Input::Get().WasPressed(); }

// ---- the mask

void MaskClickHandler::Init(SceneObject* pointTo, std::function<void()> acceptAction) {
    _pointTo = pointTo;
    _acceptAction = std::move(acceptAction);
    Follow();
    // Over it the pointer looks as over the thing itself.
    auto *own = Object().Get<PointerEnterHandler>(), *others = pointTo ? pointTo->Get<PointerEnterHandler>() : nullptr;
    if (!own || !others) return;
    own->SetCursorType(others->CursorType());
    own->SetFocusObject(others->FocusObject());
}

const SceneObject* MaskClickHandler::Follow() {
    constexpr float Margin = 14;
    if (!_pointTo || _doNotCalculatePosition) return _pointTo.Get();
    Object().SetPosition(MiddleOf(*_pointTo));
    const auto* targetRect = _pointTo->Get<UiRect>();
    auto* own = Object().Get<UiRect>();
    if (_coversTarget && own && targetRect)
        own->SetSize((targetRect->WorldBox().Size() + Vec2{2 * Margin, 2 * Margin}) / Object().Scale().x);
    return _pointTo.Get();
}

bool MaskClickHandler::HasLostTarget() const {
    return _pointTo && !_doNotCalculatePosition && (Vec2(Object().Position()) - MiddleOf(*_pointTo)).Length() > 1;
}

void MaskClickHandler::OnPointerDown(const PointerEvent& event) {
    const Ref<SceneObject> target = _pointTo;
    if (_acceptAction) _acceptAction();
    if (!target || target->Name() == "skip") return;
    Pointer::Send(*target, &IPointerDown::OnPointerDown, event);
    const Ref<Button> button = target ? target->Get<Button>() : nullptr;
    if (!button) return;
    Pointer::Send(*target, &IPointerUp::OnPointerUp, event);
    if (button) button->Click();
}

// ---- the arrow

void TutorialArrowController::Init(const UiRect& mask, const Vec3& targetPosition, const Vec3& backPosition) {
    const Vec2 half = mask.WorldBox().Size() / 2;
    _offsetX = half.x;
    _offsetY = half.y;
    _targetPosition = targetPosition;
    _backPosition = backPosition;
    if (!_doNotCalculatePosition && targetPosition != Vec3()) CalculatePosition(backPosition, targetPosition);
}

void TutorialArrowController::CalculatePosition(Vec2 back, Vec2 target) {
    _targetPosition = target;
    float way = (target - back).Length();
    Vec2 place = Helpers::MoveTowards(back, target, way - 10);
    while (back != target && IsIntersect(place)) place = Helpers::MoveTowards(back, target, way -= 15);
    Object().SetPosition(place);
    Object().SetAngle(std::atan2(back.y - target.y, back.x - target.x) * 180 / Pi);
}

bool TutorialArrowController::IsIntersect(Vec2 point) const {
    return std::abs(point.x - _targetPosition.x) < _offsetX && std::abs(point.y - _targetPosition.y) < _offsetY;
}

// Ten units to and fro, once a second.
Routine TutorialArrowController::ArrowAnimation() {
    for (int offset = 0, direction = 1;;) {
        co_await RealSeconds(0.1f);
        offset = (offset + direction) % 5;
        if (offset == 0) direction = -direction;
        Object().SetPosition(Helpers::MoveTowards(Object().Position(), _backPosition, static_cast<float>(offset)));
    }
}

REGISTER_COMPONENT(TutorialController);
REGISTER_COMPONENT(MaskClickHandler);
REGISTER_COMPONENT(TutorialArrowController);
