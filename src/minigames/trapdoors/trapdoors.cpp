#include "minigames/trapdoors/trapdoors.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

// ---- a trapdoor

void MmgBypassTrapItem::SetState(bool isActive) { Object().Need<Image>().SetRaycastTarget(isActive); }

Tween MmgBypassTrapItem::MakeSpikeAnimation(float tweenTime) {
    SetState(false);
    return Tween::Move(*_spike, _spikeTopPosition->Position(), tweenTime)
        .Ease(Ease::BackOut)
        .Loops(2, Loop::PingPong)
        .TiedTo(_spike);
}

// ---- the state

void MmgBypassTrapStage::Init() {
    for (const auto& item : _clickItems) item->OnMouseClick.Add(this, &MmgBypassTrapStage::CheckClick);
}

void MmgBypassTrapStage::UpdateState(const State& state) {
    SetItemsState(!state.IsWon);
    _dangerScreen->SetAlpha(0);
    _back->SetLocalPosition(_backPlace->LocalPosition());
    Tween::KillAllOf(*_sleeper);
    _sleeper->SetParent(&Object());
    _sleeper->SetPosition(state.IsWon ? _landing->Position() : Object().Position());
    _sleeper->SetLocalAngle(state.IsWon && !_backMoved ? Lying : 0);
    _sleeper->SetLocalScale({1, 1, 1});
}

void MmgBypassTrapStage::SetItemsState(bool isActive) {
    for (const auto& item : _clickItems) item->SetState(isActive);
}

// ---- a press

bool MmgBypassTrapStage::IsNext(const Component& item) const {
    return static_cast<const MmgBypassTrapItem&>(item).IsCorrect();
}

Routine MmgBypassTrapStage::DoNext(const Component&) {
    _state.IsWon = true;
    SetItemsState(false);
    RaiseStateUpdateEvent();
    co_return;
}

Routine MmgBypassTrapStage::Miss(const Component&) {
    PlayIfSet(_doorSound);
    for (const auto& item : _clickItems) item->MakeSpikeAnimation(TWEEN_TIME);
    Tween::Jump(*_sleeper, _sleeper->Position(), 70, 1, 2 * TWEEN_TIME).TiedTo(Object());
    co_await Seconds(TWEEN_TIME);
    PlayIfSet(_dangerScreenSound);
    co_await Tween::Fade(_dangerScreen, 1, 0.1f).TiedTo(Object());
    co_await Tween::Fade(_dangerScreen, 0, TWEEN_TIME).TiedTo(Object());
    OnStageFailed();
}

Routine MmgBypassTrapStage::Skip(bool) {
    co_await DoNext(*this);
    CompleteIfWon();
}

// ---- down to the next floor

Routine MmgBypassTrapStage::GoDown() {
    const auto item = std::ranges::find_if(_clickItems, [](const auto& door) { return door->IsCorrect(); });
    const std::vector<Vec2>& way = (*item)->Way();
    co_await Tween::JumpLocal(*_sleeper, way.front(), 60, 1, 0.5f).TiedTo(Object());
    PlayIfSet(_doorSound);
    Tween::Scale(*_sleeper, 0.5f, 0.2f).TiedTo(Object());
    Path path{.type = PathType::CatmullRom, .points = {}};
    path.points.assign(way.begin() + 1, way.end());
    co_await Tween::FollowLocal(*_sleeper, path, 1.3f).Ease(Ease::SineIn).TiedTo(Object());
    PlayIfSet(_landingSound);
    Tween::Scale(*_sleeper, 1, 0.25f).TiedTo(Object());
    co_await Tween::Jump(*_sleeper, _landing->Position(), 50, 1, 0.5f).TiedTo(Object());
    if (_backMoved) {
        co_await Tween::MoveLocal(*_back, _backMoved->LocalPosition(), 0.6f).TiedTo(Object());
    } else {
        Tween::Turn(*_sleeper, Lying, 0.4f).TiedTo(Object());
        co_await Seconds(0.8f);
    }
}

REGISTER_COMPONENT(MmgBypassTrapItem);
REGISTER_COMPONENT(MmgBypassTrapStage);
