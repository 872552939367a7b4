#include "minigames/trapdoors/trapdoors.h"

#include "core/own_size.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

// ---- a trapdoor

void MmgBypassTrapItem::SetState(bool isActive) {
    TakePresses(_emptyGraphic ? *Appear(_emptyGraphic) : Object(), isActive);
    const bool isWhole = _holeActive && _spike->IsWithin(*_holeActive);  // the spike has to be seen
    ShowIfSet(_holeActive, {}, isActive || isWhole);
}

void MmgBypassTrapItem::PutSpikeBack() {
    Tween::KillAllOf(_spike);
    _spike->SetLocalPosition(_spikePosition);
    _spike->SetActive(_isSpikeSeen);
}

void MmgBypassTrapItem::MakeSpikeAnimation(float tweenTime) {
    SetState(false);
    _spike->SetActive(true);
    Tween::Move(_spike, _spikeTopPosition->Position(), tweenTime).Loops(2, Loop::PingPong).TiedTo(_spike);
}

// ---- the state

void MmgBypassTrapStage::Init() {
    for (const auto& item : _clickItems) {
        item->Init();
        item->OnMouseClick.Add(this, &MmgBypassTrapStage::CheckClick);
    }
}

void MmgBypassTrapStage::UpdateState(const State& state) {
    SetItemsState(!state.IsWon);
    for (const auto& item : _clickItems) item->PutSpikeBack();
    ShowIfSet(_dangerScreen, {}, false);
    if (!_sleeper) return;
    Tween::KillAllOf(_sleeper);
    const Vec3 size = OwnSize(*_sleeper);
    _sleeper->SetParent(&Object());
    _sleeper->SetPosition((state.IsWon ? *_landing : _standing ? *_standing : Object()).Position());
    _sleeper->SetLocalScale(size);
}

void MmgBypassTrapStage::SetOpen(bool isOpen) {
    OrderedStage::SetOpen(isOpen);
    SetItemsState(isOpen && !_state.IsWon);
}

void MmgBypassTrapStage::SetItemsState(bool isActive) {
    for (const auto& item : _clickItems) item->SetState(isActive);
}

// ---- a press

bool MmgBypassTrapStage::IsNext(const Component& item) const {
    return static_cast<const MmgBypassTrapItem&>(item).IsCorrect();
}

Routine MmgBypassTrapStage::DoNext(const Component& item) {
    _state.IsWon = true;
    SetItemsState(false);
    RaiseStateUpdateEvent();
    if (_sleeper) co_await GoDown(static_cast<const MmgBypassTrapItem&>(item).Way());
}

Routine MmgBypassTrapStage::Miss(const Component&) {
    PlayIfSet(_doorSound);
    for (const auto& item : _clickItems) item->MakeSpikeAnimation(TWEEN_TIME);
    if (_sleeper) Tween::JumpLocal(_sleeper, _sleeper->LocalPosition(), 70, 1, 2 * TWEEN_TIME).TiedTo(Object());
    co_await Seconds(2 * TWEEN_TIME);
    PlayIfSet(_dangerScreenSound);
    _dangerScreen->SetActive(true);
    co_await Seconds(TWEEN_TIME);
    _dangerScreen->SetActive(false);
    OnStageFailed();
}

Routine MmgBypassTrapStage::Skip(bool) {
    ChangeTo({.IsWon = true, .IsBackMoved = _state.IsBackMoved});
    CompleteIfWon();
    co_await NextFrame();
}

// ---- what lies behind

void MmgBypassTrapStage::MoveBack(SceneObject& endPosition) {
    Appear(_back);
    const Vec3 end = PlaceOn(endPosition, *_back).position;
    if (_state.IsBackMoved)
        _back->SetLocalPosition(end);
    else
        StartRoutine(MoveBackSlowly(end));
}

Routine MmgBypassTrapStage::MoveBackSlowly(Vec3 endPosition) {
    const InputLock::Token lock = InputLock::Get().Take(&_back);
    co_await Tween::MoveLocal(_back, endPosition, TWEEN_TIME);  // also if the game is left
    _state.IsBackMoved = true;
    RaiseStateUpdateEvent();
}

// ---- down the chute

Routine MmgBypassTrapStage::GoDown(const List<Vec2>& way) {
    co_await Tween::JumpLocal(_sleeper, way.front(), 60, 1, 0.5f).TiedTo(Object());
    PlayIfSet(_doorSound);
    Tween::Scale(_sleeper, OwnSize(*_sleeper) * 0.5f, 0.2f).TiedTo(Object());
    Path path{.type = PathType::CatmullRom, .points = {}};
    path.points.assign(way.begin() + 1, way.end());
    co_await Tween::FollowLocal(_sleeper, path, 1.3f).Ease(Ease::SineIn).TiedTo(Object());
    PlayIfSet(_landingSound);
    Tween::Scale(_sleeper, OwnSize(*_sleeper), 0.25f).TiedTo(Object());
    co_await Tween::Jump(_sleeper, _landing->Position(), 50 * Object().Scale().y, 1, 0.5f).TiedTo(Object());
}

REGISTER_COMPONENT(MmgBypassTrapItem);
REGISTER_COMPONENT(MmgBypassTrapStage);
