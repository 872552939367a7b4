#include "minigames/boxing/boxing.h"

#include "core/camera_controller.h"
#include "core/spine_utils.h"
#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "kits/acting.h"
#include "kits/pictures.h"

#include <cmath>

namespace {

constexpr float HalfScreen = CameraController::DEFAULT_SIZE * 1366 / 768;
constexpr float SwingSeconds = 2;                      // of the drift, and of the mark, one way
constexpr float PushOfPress = 100, LargestPush = 180;  // in units of the board
constexpr float TugOfPress = 0.6f, TugSmoothing = 16;  // this part of it is seen at once, wherever it drifts to
constexpr float SwingOfPress = 0.12f;                  // degrees for each unit
constexpr float SecondsBetweenSaves = 1;

// The part of the way to a place that is covered, however long a frame takes.
float Share(float smoothing, float seconds) { return 1 - std::exp(-smoothing * seconds); }

}  // namespace

// ---- the fighters

void FightSkeletalAnimation::OnEnabled() {
    _setAnimation->Object().SetActive(true);
    IsAnimationPlaying = false;
    Rest(_staticName);
}

void FightSkeletalAnimation::Rest(const std::string& name) {
    _staticName = name;
    if (!IsAnimationPlaying) SpineUtils::TryPlayAnimation(Appear(_setAnimation), _staticName, true, &Object());
}

float FightSkeletalAnimation::PlayAnimation(const std::string& name) {
    if (IsAnimationPlaying) return 0;
    const SkeletonAnimation* animation = SpineUtils::FindAnimation(_setAnimation, name, &Object());
    if (!animation) return 0;
    _blow = StartRoutine(AnimationRoutine(name, animation->length));
    return animation->length;
}

void FightSkeletalAnimation::SetAnimation(const std::string& name) {
    if (SpineUtils::TryPlayAnimation(Appear(_setAnimation), name, false, &Object()))
        SpineUtils::TryAddAnimation(_setAnimation, _staticName, true, 0, &Object());
}

void FightSkeletalAnimation::ForcePlayAnimation(const std::string& name) {
    _blow.Stop();
    IsAnimationPlaying = false;
    PlayAnimation(name);
}

Routine FightSkeletalAnimation::AnimationRoutine(std::string name, float timeToSwitch) {
    IsAnimationPlaying = true;
    Appear(_setAnimation)->Play(name, false);
    co_await Seconds(timeToSwitch);
    _setAnimation->Play(_staticName, true);
    IsAnimationPlaying = false;
}

// ---- the first stage

void FirstStageFightController::Init() {
    _presses.push_back(_moveLeft->OnClick.Listen([this] { Push(-PushOfPress); }));
    _presses.push_back(_moveRight->OnClick.Listen([this] { Push(PushOfPress); }));
}

bool FirstStageFightController::IsValid(const State& state) const {
    return state.FillAmount >= 0 && state.HitCount >= 0 && state.HitCount <= BlowsToLand();
}

void FirstStageFightController::UpdateState(const State& state) {
    Appear(_beginAnimator);
    _timeFill->SetFillAmount(state.FillAmount);
    SetEnemyHealth(state.HitCount, 0);
}

void FirstStageFightController::BeginStage(Callback onComplete) {
    PlayOpening(_beginAnimator, _beginAnimation, _state.FillAmount > 0);
    _indicatorHolder->SetActive(true);
    _background->Object().SetActive(true);
    ObjectWith(*_timeFill).SetActive(true);
    FightStage::BeginStage(std::move(onComplete));
}

Routine FirstStageFightController::Run() {
    _drift = 1.1f * EdgeDistance();
    _push = _tug = 0;
    _damageCount = 0;
    for (float swung = 0, unsaved = 0;;) {
        co_await NextFrame();
        const float seconds = Clock::Get().Delta();
        if ((swung += seconds) >= SwingSeconds) {
            swung -= SwingSeconds;
            _drift = -_drift;
        }
        Movement(seconds);
        TouchEdge();
        FillTimer(seconds);
        if (CheckWin()) {
            StageComplete();
            co_return;
        }
        if (CheckHit() || (unsaved += seconds) >= SecondsBetweenSaves) {
            unsaved = 0;
            RaiseStateUpdateEvent();
        }
    }
}

// How far what lies behind can move before its end is seen. It fills the screen that it shares with the stage: a small
// board, or the whole one behind it.
float FirstStageFightController::EdgeDistance() const {
    const SceneObject& scenery = _background->Object();
    const SceneObject* screen = &Object();
    while (screen && !scenery.IsWithin(*screen)) screen = screen->Parent();
    const float width = SizeOf(scenery).x * std::abs(scenery.Scale().x);
    return std::abs(HalfScreen - width / (screen ? screen->Scale().y : 1) / 2);
}

void FirstStageFightController::Push(float way) {
    if (!IsActiveStage()) return;
    PlayIfSet(_clickSound);
    _push = std::clamp(_push + way, -LargestPush, LargestPush);
    if (!_indicatorSwings) return;
    _tug = TugOfPress * way;
    _swing.Complete();  // or it would hang askew ever after
    _swing = Tween::PunchAngle(_indicatorHolder, -SwingOfPress * way, 0.7f);
}

void FirstStageFightController::Movement(float seconds) {
    _push -= std::clamp(_push, -_pushFades * seconds, _pushFades * seconds);
    const auto glide = [&](SceneObject& thing, float target, float smoothing, float limit) {
        Vec2 place = Seen(thing);
        place.x = std::clamp(Lerp(place.x, target, Share(smoothing, seconds)), -limit, limit);
        Put(thing, place);
    };
    const float edge = EdgeDistance(), tug = _tug * Share(TugSmoothing, seconds);
    _tug -= tug;
    Put(*_indicatorHolder, Seen(*_indicatorHolder) + Vec2{tug, 0});
    glide(*_indicatorHolder, _drift + _push, _cursorMovementSmoothing, 3 * edge);
    if (_needBackgroundMovement) glide(_background->Object(), -(_drift + _push), _backgroundMovementSmoothing, edge);
}

// Never more than one blow ahead of the player.
void FirstStageFightController::TouchEdge() {
    constexpr float Near = 0.999f;  // on a smaller board it doesn't lie exactly where it was put
    if (std::abs(Seen(_background->Object()).x) < EdgeDistance() * Near || _damageCount > _state.HitCount) return;
    TakeHit();
    ++_damageCount;
}

void FirstStageFightController::FillTimer(float seconds) {
    const bool isInTheMiddle = std::abs(Seen(*_indicatorHolder).x) < _indicatorBounds;
    const float way = isInTheMiddle ? 1 / _fillTime : -1 / (_emptyTime > 0 ? _emptyTime : _fillTime);
    _timeFill->SetFillAmount(_timeFill->FillAmount() + way * seconds);
    _state.FillAmount = _timeFill->FillAmount();
}

// What was landed stays so when the bar falls again.
bool FirstStageFightController::CheckHit() {
    const int before = _state.HitCount;
    while (_state.HitCount < BlowsToLand() && _state.FillAmount > _hitPoints[_state.HitCount]) {
        StartRoutine(Hit());
        ++_state.HitCount;
    }
    return _state.HitCount > before;
}

void FirstStageFightController::StageComplete() {
    _state.FillAmount = 1;
    _timeFill->SetFillAmount(1);
    RaiseStateUpdateEvent();
    OnStageCompleted();
}

Routine FirstStageFightController::Skip(bool) {
    StageComplete();
    co_await Seconds(1);
}

// ---- the second stage

void SecondStageFightController::Init() {
    _press = _clickArea->OnClick.Listen([this] { PointCatch(); });
    _highest = Seen(*_targetPoint).y;
    PlayIfSet(_secondStageStart);
}

void SecondStageFightController::UpdateState(const State& state) {
    Appear(_animatorFromFirstStage);
    SetEnemyHealth(state.HitCount, 0);
}

void SecondStageFightController::BeginStage(Callback onComplete) {
    PlayOpening(_animatorFromFirstStage, _animationFromFirstStage, true);
    _targetPoint->SetActive(true);
    _clickArea->Object().SetActive(true);
    FightStage::BeginStage(std::move(onComplete));
}

Routine SecondStageFightController::Run() {
    constexpr float Lowest = -200;
    for (float swung = 0;; swung += Clock::Get().Delta() / SwingSeconds) {
        const float height = Lerp(Lowest, _highest, (1 + std::cos(swung * Pi)) / 2);
        Put(*_targetPoint, {Seen(*_targetPoint).x, height});
        co_await NextFrame();
    }
}

void SecondStageFightController::PointCatch() {
    if (!IsActiveStage() || _animation->IsAnimationPlaying) return;
    PlayIfSet(_clickSound);
    if (std::abs(Seen(*_targetPoint).y) >= _yClickBounds) return TakeHit();
    ++_state.HitCount;
    RaiseStateUpdateEvent();
    PlayOpen(Hit());
}

void SecondStageFightController::SetVisibleForReset(bool, Callback onComplete) {
    TakeHit();
    onComplete();
}

Routine SecondStageFightController::Skip(bool) {
    _state.HitCount = _hitsToWin;
    RaiseStateUpdateEvent();
    SetEnemyHealth(_hitsToWin, 0.4f);
    co_await Seconds(1);
    OnStageCompleted();
}

REGISTER_COMPONENT(FightSkeletalAnimation);
REGISTER_COMPONENT(FirstStageFightController);
REGISTER_COMPONENT(SecondStageFightController);
