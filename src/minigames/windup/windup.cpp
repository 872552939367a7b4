#include "minigames/windup/windup.h"

#include "core/own_size.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/close_up.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::PastTwo {

// ---- the state

void MgPastTwoController::Init() {
    _startDirection = _player->GetDirection();
    _player->Object().SetPosition(_spawn->Position());
    _player->Init();
    _player->OnObstacle.Add(this, &MgPastTwoController::TriggerHendler);
    for (const auto& piece : _mapPices) {
        piece->Init();
        piece->OnStartDrag.Add(this, &MgPastTwoController::StartDragHendler);
        piece->OnSwap.Add(this, &MgPastTwoController::SwapHendler);
    }
}

State MgPastTwoController::GetDefaultState() {
    const Vec2 spawn = AuthoredWorld(Object()).InversePoint(_spawn->Position());
    return {.X = static_cast<int>(spawn.x),
            .Y = static_cast<int>(spawn.y),
            .Direction = static_cast<int>(_startDirection),
            .MapIndexes = InOrder(_mapPices.size()),
            .Loot = std::vector<bool>(_loot.size())};
}

// It also walks beside the house, where it starts or where its home is.
bool MgPastTwoController::IsValid(const State& state) const {
    if (state.MapIndexes.size() != _mapPices.size() || !IsArrangement(state.MapIndexes)) return false;
    Box ground = Box::Around(_spawn->Position(), {}).Including(_winObject->Position());
    for (const auto& slot : _slots) ground = ground.Including(slot->Position());
    const Vec2 room = _mapPices.front()->Collider().Bounds().Size();
    return Box{ground.min - room, ground.max + room}.Contains(PlaceIn(state));
}

Vec2 MgPastTwoController::PlaceIn(const State& state) const {
    return AuthoredWorld(Object()).Point({static_cast<float>(state.X), static_cast<float>(state.Y)});
}

void MgPastTwoController::UpdateState(const State& state) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    _carrying.Stop();
    _isWon = false;
    if (_message) _message->Object().SetActive(false);  // what it told is over
    for (const auto& piece : _mapPices) {
        Appear(piece)->Lay();
        piece->SetVisible(true, 0);
    }
    Appear(_winObject);
    Appear(_player)->Object().SetParent(&Object());
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        MapPiceController& piece = *_mapPices[state.MapIndexes[i]];
        piece.Object().SetParent(Appear(_slots[i]).Get());
        piece.Object().SetLocalPosition({});
    }
    ShowLoot();
    _player->SetPause(true);
    _player->Object().SetPosition(PlaceIn(state));
    _player->SetDirection(state.Direction == 0 ? Direction::left : Direction::right);
}

void MgPastTwoController::ShowLoot() {
    for (std::size_t i = 0; i < _loot.size(); ++i) _loot[i]->Object().SetActive(!_state.Loot[i]);
    _winObject->Need<Obstacle>().SetInteractable(IsAllFound());
}

bool MgPastTwoController::IsAllFound() const { return std::ranges::find(_state.Loot, false) == _state.Loot.end(); }

void MgPastTwoController::Remember() {
    const Vec2 place = AuthoredWorld(Object()).InversePoint(_player->Object().Position());
    _state.X = static_cast<int>(place.x);
    _state.Y = static_cast<int>(place.y);
    RaiseStateUpdateEvent();
}

// ---- the figure goes its way

Routine MgPastTwoController::Run() {
    _player->SetPause(false);
    for (;;) {
        co_await Seconds(3);
        if (_player->Object().Parent() == &Object()) Remember();  // else it is carried about
    }
}

void MgPastTwoController::TriggerHendler(Obstacle& obstacle) {
    switch (obstacle.Type()) {
        case ObstacleType::deathTrigger:
            if (_state.IsSkipped) return;
            _player->SetPause(true);
            return Play(Fail());
        case ObstacleType::loot:
            PlayIfSet(_lootSound);
            if (const int found = IndexOf(_loot, &obstacle); found != -1) _state.Loot[found] = true;
            ShowLoot();
            return Remember();
        case ObstacleType::winTrigger:
            StopRun();
            _player->SetPause(true);
            _isWon = true;
            Remember();
            if (_message) return _message->Show(_state.IsSkipped, [this] { StageComplete(); });
            return StageComplete();
        default:
            return;
    }
}

// It is worth a look, too.
Routine MgPastTwoController::Fail() {
    co_await Seconds(0.9f);
    OnStageFailed();
}

void MgPastTwoController::StageComplete() {
    _player->SetPause(true);
    _isWon = true;
    OnStageCompleted();
}

// ---- rooms trade places

// It stands still meanwhile, in its room if that is the one.
void MgPastTwoController::StartDragHendler(MapPiceController& piece) {
    if (!IsActiveStage() || _isWon || piece.IsLocked() || !BaseDragNDrop::StartDrag(piece, false)) return;
    _player->SetPause(true);
    const auto room = std::ranges::find_if(
        _mapPices, [this](const auto& room) { return room->Collider().Contains(_player->Object().Position()); });
    if (room != _mapPices.end()) _player->Object().SetParent(&(*room)->Object());
    piece.Lift();
    _carrying = StartRoutine(Carry(piece));
}

// A drag that was broken off leaves it in the air: it goes home.
Routine MgPastTwoController::Carry(Ref<MapPiceController> piece) {
    RoutineHandle looking = piece->StartRoutine(piece->CheckCondidate());
    while (BaseDragNDrop::IsDragging()) co_await NextFrame();
    looking.Stop();
    Play(Swap(piece, nullptr));
}

void MgPastTwoController::SwapHendler(MapPiceController& draged, MapPiceController* condidate) {
    _carrying.Stop();
    draged.StopAllRoutines();
    Play(Swap(draged, condidate ? Ref<MapPiceController>(*condidate) : nullptr));
}

Routine MgPastTwoController::Swap(Ref<MapPiceController> draged, Ref<MapPiceController> condidate) {
    constexpr float Time = 0.3f;
    if (condidate) {
        SceneObject* slot = draged->Object().Parent();
        draged->Object().SetParent(condidate->Object().Parent());
        condidate->Object().SetParent(slot);
        Tween::MoveLocal(condidate->Object(), {}, Time).Snapping().TiedTo(Object());
        PlayIfSet(_swapSound);
    }
    Tween::Scale(draged->Object(), OwnSize(draged->Object()), Time).TiedTo(Object());
    co_await Tween::MoveLocal(draged->Object(), {}, Time).Snapping().TiedTo(Object());
    draged->Lay();
    _player->Object().SetParent(&Object());
    if (condidate) {
        const auto placeOf = [this](const auto& piece) {
            return IndexOf(_state.MapIndexes, IndexOf(_mapPices, piece.Get()));
        };
        std::swap(_state.MapIndexes[placeOf(draged)], _state.MapIndexes[placeOf(condidate)]);
        Remember();
    }
    _player->SetPause(false);
}

// ---- the end

void MgPastTwoController::SkipFarewell() {
    for (const auto& piece : _mapPices) piece->SetVisible(false, 0);
}

// The house is left behind.
Routine MgPastTwoController::Farewell() {
    for (const auto& piece : _mapPices) piece->SetVisible(false, 0.5f);
    co_return;
}

// It flies to everything that there is to find, and then home.
Routine MgPastTwoController::Skip(bool /*isChained*/) {
    constexpr float Time = 1.5f;
    if (_message) _message->Object().SetActive(false);
    if (_isWon) {  // only the last word was left
        StageComplete();
        co_return;
    }
    _state.IsSkipped = true;
    RaiseStateUpdateEvent();
    _player->SetCarried();
    for (const auto& loot : _loot)
        co_await Tween::Move(_player->Object(), loot->Object().Position(), Time).Snapping().TiedTo(Object());
    Tween::Move(_player->Object(), _winObject->Position(), Time).Snapping().TiedTo(Object());
}

}  // namespace MG::PastTwo

REGISTER_COMPONENT(MG::PastTwo::MgPastTwoController);
